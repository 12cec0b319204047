/*
 * Takes the player from the hall into a match and back, drives the race and keeps the ladder's
 * counts and rank saved. Both ways in meet in Enter, which plays the transition, loads the window,
 * resets the model and starts the timer in MInitGame. MTick then moves the race until the model
 * reports a full bar. Every way out ends in MCloseWindow, which undoes MInitGame, settles what is
 * owed and calls back whoever opened the match. The flags isAway_ and isLeaving_ keep a second
 * entry or exit from starting in between.
 */
#include "moba/match/MOBAController.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "esports/series/ESportsMatchSteps.h"
#include "esports/series/ESportsMatchUserData.h"
#include "goods/bag/BagGoodsOperation.h"
#include "moba/ladder/MOBARankRiseViewController.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAFactory.h"
#include "moba/match/Window_MOBA.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/daily/DailyUserData.h"
#include "ui/GameRootManager.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/names/WindowName.h"

// There and back, and the race between. Choices and quick games are in MOBAControllerTactics.cpp, the end is in
// MOBAControllerResult.cpp.
namespace cafe {

AT_MOMENT(Ready, [] { MOBAController::Instance().InitCtrl(); });

namespace {

constexpr const char* kTickTimer = "MOBATick";
constexpr float kTick = 0.01F; // seconds by the timer, which rings once a frame at most

DailyESportsMatch& Today() {
    return GameDataManager::Record<DailyUserData>()._DailyESportsMatch;
}

} // namespace

// ---- the ladder's counts and rank

void MOBAController::InitCtrl() {
    // Ties a count of the model to its field in the daily record: each change is written there and
    // saved at once. Today() is asked anew each time instead of keeping a reference to the record.
    const auto keep = [this](ModelProperty<int>& shown, int DailyESportsMatch::*saved) {
        shown.onValueChanged.Add(this, [&shown, saved] {
            Today().*saved = shown.Value();
            GameDataManager::Record<DailyUserData>().SaveData();
        });
    };
    keep(model.MOBALadderRremainTimes, &DailyESportsMatch::MOBALadderRemainTimes);
    keep(model.MOBALadderRremainAdsTimes, &DailyESportsMatch::MOBALadderRemainAdsTimes);
    model.MOBALadderRank.onValueChanged.Add(this, &MOBAController::OnRankChanged);
    // The order matters here. With 3 tries saved and one owed, this loads 3, GiveBack makes it 4
    // and the listener above saves that. If GiveBack came first, it would add to a count not yet
    // loaded and save the result over the 3.
    MInitModel();
    GiveBack(); // the game may have ended in the middle of it
    TellMissions();
    Today().onResetMOBALadder = {this, &MOBAController::MInitModel};
    const auto beginSeason = [this] {
        MInitModel();
        model.ladderEnemyInPop.reset();
        model.RefreshEnemyInPop();
        MOBARankRiseViewController::Instance().Clear();
    };
    model.onResetLadderInGame = {this, beginSeason};
}

void MOBAController::MInitModel() {
    isTrySpent_ = false; // a new day has given all of them back
    model.MOBALadderRremainTimes.SetValue(Today().MOBALadderRemainTimes);
    model.MOBALadderRremainAdsTimes.SetValue(Today().MOBALadderRemainAdsTimes);
    // Set past the listeners, since OnRankChanged would mark the player as ranked and might
    // prepare a rise that never happened.
    model.MOBALadderRank.SetValueNotListenter(GameDataManager::Record<MOBAUserData>().ranking);
}

void MOBAController::GiveBack() {
    // The debt is struck off before the count changes, so the save set off by the new count holds
    // both. A second call finds nothing owed.
    if (std::exchange(Today().isLadderTryOwed, false)) {
        model.MOBALadderRremainTimes.SetValue(model.MOBALadderRremainTimes.Value() + 1);
    }
    auto& series = GameDataManager::Record<ESportsMatchUserData>();
    // The fee is set to zero as it is read, so it is paid back once. The record is saved only
    // after the coins are in the bag.
    if (const std::int64_t fee = std::exchange(series.practiceFeeOwed, 0); fee > 0) {
        BagGoodsOperation coins = GoodsBagUtility::Coin();
        coins.isEarned = false;
        coins.Add(fee);
        series.SaveData();
    }
}

void MOBAController::TellMissions() {
    auto& record = GameDataManager::Record<MOBAUserData>();
    // Cleared and saved before the broadcast, so a listener that gets back here doesn't cause a
    // second one.
    if (std::exchange(record.isMatchUntold, false)) {
        record.SaveData();
        MEventCentre::Broadcast(MEventType::OnMOBALadderComplete_NoArgs);
    }
}

void MOBAController::OnRankChanged() {
    auto& record = GameDataManager::Record<MOBAUserData>();
    const int rank = model.MOBALadderRank.Value();
    // A smaller number is a better rank. Going from 500 to 400 with a best of 300 is a rise but no
    // best: the rise is prepared, the best stays 300 and no statistics are sent.
    const bool isBest = rank < record.bestRanking;
    if (rank < record.ranking || record.bestRanking == MOBAUserData::kNoRank) {
        // As he is before it.
        MOBARankRiseViewController::Instance().PrepareToShowRankRise(isBest, MOBAModel::GetPlayerInifo(),
                                                                     model.ladderEnemy);
    }
    record.bestRanking = std::min(record.bestRanking, rank);
    record.ranking = rank;
    record.isRanking = true;
    record.SaveData();
    if (isBest) {
        TrySendStatistics(record.bestRanking);
    }
}

// Reports the narrowest band the best rank has reached as complete, and the next one as begun.
void MOBAController::TrySendStatistics(int bestRank) {
    using Main = MStatistics::Main;
    // Must run from wide to narrow, with the enumerators of Main following one another in the same
    // order, because a band's place here is added to the first enumerator.
    constexpr std::array kBands{40000, 20000, 10000, 5000, 2000, 100, 10};
    constexpr int kFirst = static_cast<int>(Main::天梯赛排名进入前40000);
    // A best rank of 4000 lies within the first four bands, so reached is 4: the enumerator at
    // kFirst + 3 is complete and the one at kFirst + 4 begins.
    const auto reached = std::ranges::count_if(kBands, [bestRank](int band) { return bestRank <= band; });
    if (reached == 0 || bestRank < 1) {
        return;
    }
    const int band = kFirst + static_cast<int>(reached) - 1;
    MStatistics::OnMission_Main_Complete(static_cast<Main>(band));
    // Within the top 10 all seven are reached and there is no next one to begin.
    if (reached < std::ssize(kBands)) {
        MStatistics::OnMission_Main_Start(static_cast<Main>(band + 1));
    }
}

// ---- there and back

void MOBAController::OpenView(std::string_view id, Callback<> onComplete) {
    // The id is copied into a string because the reset runs only when the window has loaded, and
    // by then the caller's text may be gone.
    Enter({this, [this, series = std::string(id)] { model.ResetBeforeStart_Normal(series); }}, std::move(onComplete));
}

void MOBAController::OpenLadderView(const MOBALadderPersonModel& enemy, float awardMul, Callback<> onComplete) {
    MStatistics::OnEnterLadder();
    Enter({this, [this, enemy, awardMul] { model.ResetBeforeStart_Ladder(enemy, awardMul); }}, std::move(onComplete));
}

void MOBAController::Enter(Callback<> reset, Callback<> onComplete) {
    // Set here and taken back in MCloseWindow. A call in between is dropped together with its
    // onComplete.
    if (std::exchange(isAway_, true)) {
        return;
    }
    m_CompleteCallbackThisGameLifeTime = std::move(onComplete);
    const Callback<Window_MOBA*> begin(this, [this, reset](Window_MOBA* window) {
        // Without a window the way back is taken at once, so the player doesn't stay outside and
        // onComplete is still called.
        if (window == nullptr) {
            CloseView();
            return;
        }
        MAudioManager::Instance().PlayBGM("BGM_EsportsPK");
        m_Window = window;
        // Comes before MInitGame, which adds the listener for turns. Whatever the reset does to
        // the turn therefore doesn't reach MOnTurnChanged.
        reset();
        MInitGame();
    });
    // Handed to the transition to run, rather than called here. The hall is closed before the
    // window is loaded.
    const auto leaveHall = [begin] {
        GameRootManager::Instance()->MainViewMoveCameraOutside();
        if (GameViewBase* const hall = GameViewManager::Instance().GetActive(GameViewName::GameView_Main)) {
            hall->Close();
        }
        WindowManager::Instance().LoadAndOpen<Window_MOBA>(WindowName::Window_MOBA, MOBAFactory::MOBAAssetbundle,
                                                           begin);
    };
    TransitionTool::Instance()->Play(TransitionType::Music, {this, leaveHall});
}

void MOBAController::MInitGame() {
    m_Window->ResetScene();
    TimerManager::Instance().AddTimerRepeat(kTickTimer, kTick, {this, &MOBAController::MTick});
    model.gameTurn.onValueChanged.Add(this, &MOBAController::MOnTurnChanged);
    model.onProgressFull = {this, &MOBAController::MFinishGame};
}

void MOBAController::CloseView() {
    if (std::exchange(isLeaving_, true)) {
        return;
    }
    // With the hall there, the match's window is left to the callback of its opening. Without it
    // nothing would call back, so the window is closed directly.
    if (GameViewBase* const hall = GameViewManager::Instance().GetActive(GameViewName::GameView_Main)) {
        hall->Open({this, &MOBAController::MCloseWindow}, true);
    } else {
        MCloseWindow();
    }
}

void MOBAController::MCloseWindow() {
    // Takes back what MInitGame has set up. After a failed load there was no MInitGame and
    // m_Window is empty, so the unloading below is skipped.
    TimerManager::Instance().Destroy(kTickTimer);
    model.onProgressFull = {};
    model.gameTurn.onValueChanged.Remove(this, &MOBAController::MOnTurnChanged);
    model.isGameRunning.SetValue(false);
    if (std::exchange(m_Window, {})) {
        WindowManager::Instance().CloseAndUnload(WindowName::Window_MOBA, MOBAFactory::MOBAAssetbundle);
    }
    // Has to come before the callbacks: one that opens the next match would otherwise be turned
    // away by Enter.
    isAway_ = isLeaving_ = false;
    GiveBack();
    // Taken out of the member before it is called, so a match opened from within can store its own
    // callback there without losing it.
    std::exchange(m_CompleteCallbackThisGameLifeTime, {})();
    TellMissions();
    onCloseGameView();
}

void MOBAController::OpenSelectPop() {
    const auto& series = GameDataManager::Record<ESportsMatchUserData>();
    // Offers the choice of a series when none is under way, otherwise the popup of the present
    // one, which needs its id.
    if (!series.IsMatching()) {
        PopManager::Instance().Open(PopName::Pop_ESportsSelectMatch);
    } else if (PopBase* const pop = PopManager::Instance().Open(PopName::Pop_ESportsInMatch)) {
        pop->SetID(series.GetExcutingMatcheID());
    }
}

// ---- the race

void MOBAController::MTick() {
    // The timer goes on ringing while the race is halted, and such rings change nothing.
    if (!model.isGameRunning.Value() || !m_Window) {
        return;
    }
    constexpr float kStep = 0.19999999F; // all speeds are tuned on it
    model.AddProgress(kStep);
    // The model counts in hundredths: 45 is passed on as 0.45.
    m_Window->SetProgress(model.blueProgress.Value() * 0.01F, model.redProgress.Value() * 0.01F);
    // Counts rings rather than time: from 1 it loses 0.01 at each, so about a hundred rings lie
    // between two lines. The wait starts again even if the model has no line to give.
    if (model.showTextInterval > 0) {
        model.showTextInterval -= kTick;
        return;
    }
    model.showTextInterval = 1;
    if (const std::string line = model.GetRandTextByGameTurn(); !line.empty()) {
        m_Window->Dialogue()->AddText(line);
    }
}

void MOBAController::MOnTurnChanged() {
    using Turn = MOBAModel::GameTurnState;
    const Turn turn = model.gameTurn.Value();
    // Only the three turns in which tactics are chosen need anything here. The others pass without
    // touching the window.
    if (turn != Turn::Turn1_Tactics && turn != Turn::Turn2_Tactics && turn != Turn::Turn3_Tactics) {
        return;
    }
    m_Window->ShowCasters(false);
    switch (model.GetCurrentGameType()) {
    case MOBAModel::GameTyep::Ladder:
        return MTurnChanged_Ladder();
    case MOBAModel::GameTyep::Normal:
    case MOBAModel::GameTyep::Practice:
        return MTurnChanged_Normal();
    case MOBAModel::GameTyep::Nil:
        return;
    }
}

MOBATeamColorEnum MOBAController::GetCurrentFrontTeam() const {
    // Never Nil: whenever blue isn't reported as ahead, red counts as the leader.
    return model.GetIfBlueProgressBigger() ? MOBATeamColorEnum::Blue : MOBATeamColorEnum::Red;
}

const ESportsMatchCfg_Matches* MOBAController::GetCurrentMatch() const {
    auto& record = GameDataManager::Record<ESportsMatchUserData>();
    // Practice keeps its own series and step, so replaying an old match leaves the place in the
    // running series alone.
    std::string id = record.isPractice ? record._PracticeMatcheID : record.GetExcutingMatcheID();
    const int order = record.isPractice ? record._PracticeOrderTimes : record.GetOrderTimes();
    // The record may name no series, and then the id the model was started with is used, still
    // with the step from the record.
    if (id.empty()) {
        id = model.matchingID;
    }
    const ESportsMatchCfg* const series = GameDataManager::ESportsMatchCfgs().FindConfig(id);
    const ESportsMatchCfg_Matches* const step =
        series != nullptr ? ESportsMatchSteps::FindMatch(*series, order) : nullptr;
    // An unknown series and an unknown step both end here, and callers have to be ready for null.
    if (step == nullptr) {
        LLog::e("MOBA", Format("获取比赛 {} {} 失败", id, order));
    }
    return step;
}

} // namespace cafe
