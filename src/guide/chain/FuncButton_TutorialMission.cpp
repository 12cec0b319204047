/*
 * Draws the chain's current mission on a button when it is shown, and again on each progress event
 * until it is hidden. Whether the button is there at all is a separate matter: events only redraw,
 * while UpdateActive goes by HasMission() and is also called from outside once an award has been
 * taken.
 */
#include "guide/chain/FuncButton_TutorialMission.h"

#include "config/LanguageManager.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "cvgame/TutorialMissionCfg.pb.h"
#include "engine/templates/ComponentType.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "guide/goals/GoalPicture.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_TutorialMission);
COMPONENT(FuncButton_TutorialMission2);

void TutorialMissionButton::Shown() {
    BaseFuncButton::Shown();
    MEventCentre::AddListener<OnTutorialMissionUpdateProgressArgs>(
        this, MEventType::OnTutorialMissionUpdateProgress,
        {this, &TutorialMissionButton::OnTutorialMissionUpdateProgress});
    ShowMission();
    UpdateActive();
}

void TutorialMissionButton::Hidden() {
    BaseFuncButton::Hidden();
    MEventCentre::RemoveListener(this);
}

void TutorialMissionButton::UpdateActive() {
    GetNode().SetActive(GameDataManager::Record<TutorialMissionUserData>().HasMission());
}

void TutorialMissionButton::ShowMission() {
    const auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    const TutorialMissionCfg* const mission = chain.Mission();
    // With no mission left the old content stays as it is, and it is up to UpdateActive to take
    // the button away.
    if (mission == nullptr) {
        return;
    }
    title_->SetText(ExtendMethods::ToLanguage(mission->nameid()));
    picture_->SetPicture(GoalPicture(mission->actiontype(), mission->value1()));
    // Handed over without a limit: with 7 done of 5, the bar gets 7 and 5.
    progress_->SetProgress(static_cast<float>(chain.ActionProgress),
                           static_cast<float>(TutorialMissionUserData::TargetOf(*mission)));
    SetMissionIfDone(chain.HasDone());
}

void TutorialMissionButton::SetMissionIfDone(bool hasDone) {
    // The two nodes are opposites, so one of them is on after each call.
    _ShowIfHasDone->SetActive(hasDone);
    _ShowIfNotDone->SetActive(!hasDone);
    _Animator->Play(hasDone ? "Idle" : "GuideButton_active");
}

void TutorialMissionButton::OnClickButton() {
    PopManager::Instance().Open(PopName::Pop_TutorialMission);
}

} // namespace cafe
