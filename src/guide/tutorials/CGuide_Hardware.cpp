/*
 * Introduces the upgrading of computers: the player opens its pop, runs the benchmark and goes on
 * to the hardware page. The tutorial falls due once the feature is unlocked in the save, which is
 * checked again whenever the controller reports an unlock between Shown and Hidden. The benchmark
 * reports its end through a callback that sets isScored_, and the coroutine polls this together
 * with the pop's own state, so that a closed pop can't hold it up.
 */
#include "guide/tutorials/CGuide_Hardware.h"

#include "engine/templates/ComponentType.h"
#include "hall/computers/FuncButton_PCLevelUp.h"
#include "hall/computers/PCComponentController.h"
#include "hall/computers/Pop_PCLevelUp.h"
#include "hall/computers/StackPop_RunScore.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(CGuide_Hardware);

// Who has them already was asked in an earlier game. The hall's buttons may unlock them as soon as they are there.
AT_MOMENT(Prepare, [] {
    constexpr GuideGroupType kGroup = GuideGroupType::Hardware;
    if (GameDataManager::Record<PcComponentUserData>().isFuncUnlock && !GuideManager::HasGuide(kGroup)) {
        GuideManager::SetGuideComplete(kGroup);
    }
});

void CGuide_Hardware::Shown() {
    GoodsGuidePoint::Shown();
    // The unlock can happen while the hall is open, so it must be looked at right then.
    // Registering under this is what lets Hidden remove it by owner.
    PCComponentController::Instance().onUnlockFunc.Add(this, [this] { CheckDue(); });
}

void CGuide_Hardware::Hidden() {
    GoodsGuidePoint::Hidden();
    // The controller may be gone already when this is hidden, and there is then nothing to remove
    // the callback from.
    if (PCComponentController::Exists()) {
        PCComponentController::Instance().onUnlockFunc.RemoveOwner(this);
    }
}

bool CGuide_Hardware::IsDue() const {
    return GameDataManager::Record<PcComponentUserData>().isFuncUnlock;
}

engine::Button* CGuide_Hardware::FirstButton() const {
    return ButtonOf<FuncButton_PCLevelUp>();
}

engine::Routine CGuide_Hardware::OnStartGuide_Loop() {
    using enum MStatistics::Fresh;
    constexpr float kLongestBenchmark = 40;

    MStatistics::OnLevel(MStatisticsEnum::TalkingDataLevel::开始硬件引导);
    // CGuide_FirstHall started this stage at its end, so the two tutorials hand it over between
    // them.
    MStatistics::OnMission_Main_Complete(MStatistics::Main::硬件功能);
    MStatistics::OnMission_Main_Start(MStatistics::Main::参加县内比赛);
    MStatistics::OnMission_Fresh_Start(开始硬件引导1);
    co_await IWaitUntilClickButton(FirstButton(), "cguide_1201");

    ReportStage(开始硬件引导1, 性能跑分);
    co_await IWaitForPop(PopName::Pop_PCLevelUp);
    co_await IWaitUntilClickButton(Pop<Pop_PCLevelUp>(PopName::Pop_PCLevelUp)._RunScoreButton.Get(), "cguide_1202");

    ReportStage(性能跑分, 淘硬件);
    co_await IWaitForPop(StackPopEnum::StackPop_RunScore);
    // Held as a Ref because he may close the benchmark during the wait; the checks below then see
    // it as gone.
    const Ref<StackPop_RunScore> benchmark = Pop<StackPop_RunScore>(StackPopEnum::StackPop_RunScore);
    benchmark->onRunscoreComplete.Add(this, [this] { isScored_ = true; });
    Mask().ToggleMaskColor(true);
    // Three ways out: the score is complete, the pop is closed or gone, or 40 seconds have passed.
    co_await IWaitFor([this, benchmark] { return isScored_ || !benchmark || !benchmark->IsOpen(); }, kLongestBenchmark);
    co_await engine::Seconds(1.5F); // the score is still being counted up
    Mask().ToggleMaskColor(false);
    // If he has closed it himself, there is no button left to point at and the step is passed
    // over.
    if (benchmark && benchmark->IsOpen()) {
        co_await IWaitUntilClickButton(benchmark->closeButton.Get(), "cguide_1203");
    }

    // The pop is waited for and fetched anew, since the benchmark came in between and nothing was
    // kept from the first time.
    co_await IWaitForPop(PopName::Pop_PCLevelUp);
    co_await IWaitUntilClickButton(Pop<Pop_PCLevelUp>(PopName::Pop_PCLevelUp).m_HardwareButtonEntry.Get(),
                                   "cguide_1204");
    SetNext();
}

} // namespace cafe
