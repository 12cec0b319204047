/*
 * Notes the time when a ranked player leaves, and later turns the whole hours since then into
 * attacks on his rank. The saved time stamp ties both halves together: leaving writes it, the
 * count of attacks reads it, and it is written again once they have been fought out. A stamp of 0
 * means that no time away is running.
 */
#include "moba/ladder/MOBAOfflineController.h"

#include "core/MEventCentre.h"
#include "core/Saturating.h"
#include "core/events/AppEvents.h"
#include "engine/Engine.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/ladder/StackPop_MOBALadderOffline.h"
#include "moba/match/MOBAController.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

AT_MOMENT(Ready, [] { MOBAOfflineController::Instance(); });
// Who closes the game leaves, too, unless he had left before.
AT_MOMENT(Keep, [] {
    // While the app is away the stamp is already set, and a new one would swallow the hours since.
    if (!engine::Engine::Get().IsAway()) {
        MOBAOfflineController::Instance().MSyncOfflineTime();
    }
});

namespace {
constexpr int kHour = 3600;
}

void MOBAOfflineController::OnSingletonInit() {
    MEventCentre::AddListener<OnAppAFKArgs>(this, MEventType::OnAppAFK, {this, [](const OnAppAFKArgs& args) {
                                                                             // Coming back leaves the stamp alone, since the
                                                                             // hours are counted only when somebody asks for the
                                                                             // attacks.
                                                                             if (args.IsLeave) {
                                                                                 MSyncOfflineTime();
                                                                             }
                                                                         }});
}

// ---- the time away

void MOBAOfflineController::MSyncOfflineTime() {
    auto& ladder = GameDataManager::Record<MOBAUserData>();
    std::int64_t now = 0;
    // Without a rank the clock isn't asked, and the 0 in now clears the stamp. With a rank but no
    // server time, the old stamp stays.
    if (ladder.isRanking && !GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    if (ladder.ladderOfflineTimestamp != now) {
        ladder.ladderOfflineTimestamp = now;
        ladder.SaveData();
    }
}

int MOBAOfflineController::GetOfflineTimesFormula(std::int64_t hour) {
    // Two hours give 0, three give 1, and seven or more give 5. No hours at all give -2, so
    // callers must test for less than 1.
    return static_cast<int>(std::min<std::int64_t>(5, hour - 2));
}

int MOBAOfflineController::GetSimulateBeattackTimes() {
    const auto& ladder = GameDataManager::Record<MOBAUserData>();
    std::int64_t now = 0;
    if (!ladder.isRanking || ladder.ladderOfflineTimestamp == 0 || !GameDataManager::GetServerTimeStamp(now)) {
        return 0;
    }
    // A stamp that lies ahead of the clock counts as no time away. Started hours don't count:
    // 14340 seconds are 3 hours and bring one attack.
    return GetOfflineTimesFormula(std::max<std::int64_t>(Minus(now, ladder.ladderOfflineTimestamp), 0) / kHour);
}

int MOBAOfflineController::GetMinAttackDelaySecond() {
    // Asks the formula itself, so the two can't drift apart. Three hours are the first to give 1,
    // which makes 10800 seconds.
    int hours = 2;
    while (GetOfflineTimesFormula(hours) < 1) {
        ++hours;
    }
    return hours * kHour;
}

// ---- the attacks

void MOBAOfflineController::OpenPopIfOfflineTimeFit() {
    if (const int attacks = GetSimulateBeattackTimes(); attacks > 0) {
        OpenPop(attacks);
        MSyncOfflineTime(); // nobody attacks twice for the same hours
    }
}

void MOBAOfflineController::OpenPop(int simulateTimes) {
    const int before = GameDataManager::Record<MOBAUserData>().ranking;
    const auto attacks = MOBAOfflineModel::Simulates(simulateTimes, before);
    int after = before;
    // Only the last attack can be a lost defence. The rank never improves by it: at rank 50, a
    // winner from 57 pushes the player down to 57, and one from 45 changes nothing.
    if (!attacks.empty() && attacks.back().isEnemyWin && attacks.back().enemy.rank > before) {
        after = attacks.back().enemy.rank;
        MOBAController::Instance().model.MOBALadderRank.SetValue(after);
    }
    auto* const pop =
        StackPopManager::Instance().Open<StackPop_MOBALadderOffline>(StackPopEnum::StackPop_MOBALadderOffline);
    if (pop != nullptr) {
        pop->SetPersons(attacks);
        pop->SetRank(before, after);
    }
}

} // namespace cafe
