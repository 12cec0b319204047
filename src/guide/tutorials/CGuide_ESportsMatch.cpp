/*
 * Starts its own group when the pop for choosing a match opens, then guides the player through
 * enrolling and entering the match, and stays until it has been played. Pop events are heard only
 * between Shown and Hidden. The coroutine follows two pops in turn, then takes the mask away and
 * watches MOBAController for the start and the end of play.
 */
#include "guide/tutorials/CGuide_ESportsMatch.h"

#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchUserData.h"
#include "moba/match/MOBAController.h"
#include "moba/series/ESportsMOBAGameEnrollPurchaseOperation.h"
#include "moba/series/Pop_ESportsInMatch.h"
#include "moba/series/Pop_ESportsSelectMatch.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(CGuide_ESportsMatch);

using enum MStatisticsEnum::Fresh;

void CGuide_ESportsMatch::Shown() {
    BaseGuidePoint::Shown();
    MEventCentre::AddListener<OnPopStateChangedArgs>(this, MEventType::OnPopStateChanged,
                                                     {this, &CGuide_ESportsMatch::OnPopStateChanged});
}

void CGuide_ESportsMatch::Hidden() {
    BaseGuidePoint::Hidden();
    MEventCentre::RemoveListener(this);
}

void CGuide_ESportsMatch::OnPopStateChanged(const OnPopStateChangedArgs& args) {
    // IsNeedless is asked first, so a match under way or already in the history gets through
    // without the enrolment test. While the manager is busy nothing is started.
    if (args.changeState == OnPopStateChangedArgs::ChangeState::Open && args.popInstance &&
        args.popInstance->Name() == PopName::Pop_ESportsSelectMatch && (IsNeedless() || CanEnroll()) &&
        !GuideManager::Instance().IsBusy()) {
        GuideManager::Instance().StartGuide(Group());
    }
}

bool CGuide_ESportsMatch::IsNeedless() const {
    auto& series = GameDataManager::Record<ESportsMatchUserData>();
    return series.IsMatching() || series.FindHistory(Value("cguide_1401")) != nullptr;
}

// Otherwise it comes the next time.
bool CGuide_ESportsMatch::CanEnroll() {
    ESportsMOBAGameEnrollPurchaseOperation enrolment(Value("cguide_1401"));
    // This test runs unasked whenever the pop opens, so a failed condition must stay silent. The
    // operation is only asked here, not carried out.
    enrolment.showMessage = false;
    std::int64_t now = 0;
    return GameDataManager::GetServerTimeStamp(now) && enrolment.IsMeetConditions();
}

engine::Routine CGuide_ESportsMatch::OnStartGuide_Loop() {
    constexpr float kLongestMatch = 3600; // seconds; a lost one may be played again
    co_await engine::NextFrame{};
    MStatistics::OnMission_Fresh_Start(开始比赛引导);
    co_await IWaitForPop(PopName::Pop_ESportsSelectMatch);
    const auto findPage = [] {
        return Pop<Pop_ESportsSelectMatch>(PopName::Pop_ESportsSelectMatch).Find(Value("cguide_1401"));
    };
    // An open pop need not have its page yet, so findPage looks it up anew each time.
    co_await IWaitFor([findPage] { return findPage() != nullptr; });
    co_await IWaitUntilClickButton(ButtonOf(&findPage()->ButtonArea().PreButton()), "cguide_1401");

    co_await IWaitForPop(PopName::Pop_ESportsInMatch);
    co_await engine::Seconds(0.5F); // its button ignores the second half of a double tap
    const auto& inMatch = Pop<Pop_ESportsInMatch>(PopName::Pop_ESportsInMatch);
    co_await IWaitUntilClickButton(ButtonOf(&inMatch.ButtonArea().PreButton()), "cguide_1401", 1, false);

    ReportStage(开始比赛引导, 完成比赛);
    Mask().ToggleMaskColor(true);
    // Play must be seen to begin before its end is waited for. IsPlaying is false beforehand too,
    // and the second wait would be over at once.
    co_await IWaitFor([] { return MOBAController::Instance().IsPlaying(); });
    Mask().ToggleMaskVisible(false);
    co_await engine::Seconds(3);
    // The limit of 3600 seconds gives the match a full hour.
    co_await IWaitFor([] { return !MOBAController::Instance().IsPlaying(); }, kLongestMatch);

    MStatistics::OnMission_Fresh_Complete(完成比赛);
    co_await engine::Seconds(1);
    Mask().ToggleMaskVisible(true);
    co_await IShowCharacterIfNeed("cguide_1404");
    SetNext();
}

} // namespace cafe
