/*
 * Shows the player his first sponsor offer in three steps: the sponsor button, the main button of
 * the normal sponsor, and a closing word. CheckDue runs at the start and after completed matches,
 * and goes by the recorded win of match_1001. IsNeedless skips the lesson when no free offer is
 * left.
 */
#include "guide/tutorials/CGuide_Sponsor.h"

#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchUserData.h"
#include "esports/sponsors/NewSponsorController.h"
#include "esports/sponsors/Pop_NewSponsor.h"
#include "guide/tutorials/CGuideHelper.h"
#include "startup/GameDataManager.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(CGuide_Sponsor);

void CGuide_Sponsor::Started() {
    BaseGuidePoint::Started();
    CheckDue(); // the game may have ended before it was seen
}

void CGuide_Sponsor::Shown() {
    BaseGuidePoint::Shown();
    // The event's own data is ignored, since CheckDue reads the record; a later match can
    // therefore bring the guide too.
    MEventCentre::AddListener<OnESportsMatchCompleteArgs>(this, MEventType::OnESportsMatchComplete,
                                                          {this, [this](const auto&) { CheckDue(); }});
}

void CGuide_Sponsor::Hidden() {
    BaseGuidePoint::Hidden();
    MEventCentre::RemoveListener(this);
}

// Between two sponsors there is a pause, which only a film would end.
void CGuide_Sponsor::CheckDue() {
    if (GameDataManager::Record<ESportsMatchUserData>().MatchIsWin("match_1001")) {
        CGuideHelper::CheckAndReadyToGuide(Group(), true, [] {
            // True outside the esports scene or while the recovery time is still running. With 30
            // left the guide is held off, with 0 it isn't.
            return !CGuideHelper::IsIn(GameViewSceneType::ESports) ||
                   NewSponsorController::GetRecoverNextTimeRemain() > 0;
        });
    }
}

bool CGuide_Sponsor::IsNeedless() const {
    // One free offer is enough for the lesson; at 0 there is nothing to take.
    return NewSponsorController::GetCurrentFreeCount() < 1;
}

engine::Routine CGuide_Sponsor::OnStartGuide_Loop() {
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_Sponsor>(), "cguide_1801");
    co_await IWaitForPop(PopName::Pop_NewSponsor);
    const auto& sponsors = Pop<Pop_NewSponsor>(PopName::Pop_NewSponsor);
    co_await IWaitUntilClickButton(ButtonOf(sponsors.NormalSponsor()._MainButton.Get()), "cguide_1802");
    co_await IShowCharacterIfNeed("cguide_1803");
    SetNext();
}

} // namespace cafe
