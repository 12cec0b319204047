/*
 * Buttons that lead to the club's members, to the second page of the collection and to the
 * matches. The one for matches also shows how the series stands: from Shown to Hidden it listens
 * for enrolling and for finished matches, and each of these events leads to UpdateButton, which
 * reads the records again and renews text and countdown.
 */
#include "esports/ClubButtons.h"

#include "api/Matches.h"
#include "characters/collection/Pop_Collection.h"
#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/areas/Pop_ESports_AreaAndTeamMember.h"
#include "esports/series/ESportsMatchSteps.h"
#include "esports/series/ESportsMatchUserData.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_ESportsTeamManagement);
COMPONENT(FuncButton_Trophy);
COMPONENT(FuncButton_Match);

void FuncButton_ESportsTeamManagement::OnClickButton() {
    Pop_ESports_AreaAndTeamMember::ShowMembers();
}

void FuncButton_Trophy::OnClickButton() {
    // The pop arrives as a PopBase. The cast is to a reference, so it throws std::bad_cast should
    // another class be opened under this name.
    PopManager::Instance().Open(PopName::Pop_Collection,
                                [](PopBase& pop) { dynamic_cast<Pop_Collection&>(pop)._Page_2->Focus(); });
}

// ---- matches

void FuncButton_Match::Shown() {
    FuncButton::Shown();
    // The function looks up the record each time it is called, so a new countdown in the record
    // needs no second Init.
    m_CDInfo->Init([] {
        return static_cast<float>(
            UserDataCDExtendMethod::GetCDTimeRemain(&GameDataManager::Record<ESportsMatchUserData>()._NextMatchCD));
    });
    MEventCentre::AddListener<OnESportsMatchEnrollArgs>(this, MEventType::OnESportsMatchEnroll,
                                                        {this, [this](const auto&) { UpdateButton(); }});
    MEventCentre::AddListener<OnESportsMatchCompleteArgs>(this, MEventType::OnESportsMatchComplete,
                                                          {this, [this](const auto&) { UpdateButton(); }});
    MEventCentre::AddListener(this, MEventType::OnESportsMatchComplete1, {this, &FuncButton_Match::UpdateButton});
    // Events aren't heard while the button is hidden, so it catches up here.
    UpdateButton();
}

void FuncButton_Match::Hidden() {
    FuncButton::Hidden();
    // All three listeners were added under `this`, which is why one call without an event type is
    // enough.
    MEventCentre::RemoveListener(this);
}

void FuncButton_Match::UpdateButton() {
    using ExtendMethods::ToLanguage;
    auto& matches = GameDataManager::Record<ESportsMatchUserData>();
    // Null means that no series is under way, and the text offers to enroll. Otherwise it shows
    // the progress: with GetOrderTimes at 2 in a series of 5 matches, "2/5".
    const ESportsMatchCfg* const series = GameDataManager::ESportsMatchCfgs().FindConfig(matches.GetExcutingMatcheID());
    _BtnText->SetText(series == nullptr
                          ? ToLanguage("UI_FuncBtn_Match_Enroll")
                          : ToLanguage("UI_FuncBtn_Match_Next", Format("{}/{}", matches.GetOrderTimes(),
                                                                       ESportsMatchSteps::MatchesCount(*series))));
    // The event that led here may have come with another countdown, so it is renewed together with
    // the text.
    m_CDInfo->ForceUpdate();
}

void FuncButton_Match::OnClickButton() {
    api::Matches::Get().OpenSelectPop();
}

} // namespace cafe
