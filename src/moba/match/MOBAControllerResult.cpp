/*
 * Books the outcome of a match, shows it, and acts on what the player does next. MFinishGame sends
 * a win or a defeat down its own path, which changes goods, rank and records at once and keeps the
 * goods in `awards_`. Leave and MRetryGame come later, from a button or after a film, and both
 * pass through TakeResult, so a result is answered once. What a defeat took is held in
 * `lostSeries_`, `lostStep_`, `isTrySpent_` and `feeSpent_`, from which TakeBackDefeat puts it
 * back.
 */
#include "api/Goals.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "goods/AwardHelper.h"
#include "goods/bag/BagGoodsOperation.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/GetCurrentESportsMOBAGameAwardsOperation.h"
#include "moba/match/MOBAController.h"
#include "moba/match/MOBAFactory.h"
#include "moba/match/Window_MOBA.h"
#include "moba/results/MOBAResult.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/UIManager.h"

// How a match ends. Won or lost, it is settled in the frame that decides it, so the player may close the game from then
// on. The result only tells him, and offers a film: for as much again, or to take a defeat back.
namespace cafe {

void MOBAController::MFinishGame() {
    // A second call finds the race already stopped and leaves, so nothing is booked twice.
    if (!model.isGameRunning.Value()) {
        return;
    }
    model.isGameRunning.SetValue(false);
    isResultOpen_ = true;
    auto& series = GameDataManager::Record<ESportsMatchUserData>();
    // The fee is no longer owed once the match is played out, but its amount is kept: with 50
    // owed, the record goes to 0 and `feeSpent_` to 50, which TakeBackDefeat writes back.
    feeSpent_ = std::exchange(series.practiceFeeOwed, 0);
    series.SaveData();
    m_Window->ShowResult();
    if (!model.GetIfBlueProgressBigger()) {
        Lose();
    } else if (model.GetCurrentGameType() == MOBAModel::GameTyep::Ladder) {
        WinLadderMatch();
    } else {
        WinSeriesMatch();
    }
}

// ---- what it changes

void MOBAController::WinSeriesMatch() {
    GetCurrentESportsMOBAGameAwardsOperation match;
    awards_ = match.GetCurrentAward();
    match.ClaimAwards();
    const ESportsMatchCfg* const series = model.GetMOBAConfig();
    // The trophy is for the last step of a real series; practice, earlier steps and a series
    // without a config row get the ordinary win.
    if (MOBAModel::isPractice() || !match.IsLastMatch() || series == nullptr) {
        return ShowWin();
    }
    MOBATrophyResult& view = m_Window->ResultView()->TrophyAnim();
    view.SetAnim(GameFactoryManager::LoadIcon(series->trophyanimiconresname(), MOBAFactory::MOBAAssetbundle), awards_);
    view.PlayAnim({this, &MOBAController::Leave});
}

void MOBAController::WinLadderMatch() {
    EndLadderMatch(true);
    // A smaller rank is better, so beating 40 from 55 moves the player to 40, while beating 60
    // leaves him at 55.
    if (model.ladderEnemy->rank < model.MOBALadderRank.Value()) {
        model.MOBALadderRank.SetValue(model.ladderEnemy->rank);
    }
    ShowWin();
}

void MOBAController::Lose() {
    // A lost series step brings nothing, and an empty list keeps Leave from showing a message; the
    // ladder fills it again with its consolation.
    awards_.clear();
    if (model.GetCurrentGameType() == MOBAModel::GameTyep::Ladder) {
        EndLadderMatch(false);
    }
    auto& series = GameDataManager::Record<ESportsMatchUserData>();
    // Read before ResetMatch, as SetEnroll needs both to bring the player back to this step.
    lostSeries_ = series.GetExcutingMatcheID();
    lostStep_ = series.GetOrderTimes();
    series.ResetMatch();
    ShowDefeat();
}

void MOBAController::EndLadderMatch(bool isWin) {
    awards_ = model.GetLadderAwards(isWin);
    AwardHelper::GetAwardsByGoods(awards_);
    auto& today = GameDataManager::Record<DailyUserData>();
    isTrySpent_ = std::exchange(today._DailyESportsMatch.isLadderTryOwed, false);
    today.SaveData();
    auto& ladder = GameDataManager::Record<MOBAUserData>();
    ladder.isMatchUntold = true;
    ladder.SaveData();
}

// ---- what the player sees

void MOBAController::ShowWin() {
    MOBANormalResult& view = m_Window->ResultView()->NormalAnim();
    view.PlayAnimWinner();
    view.SetGoods(true, awards_);
    const auto offerFilm = [this] {
        AdsPlayManager::Reward().Play({this, [this] { Leave(true); }}, "Ads_Reward_DoubleMatchReward");
    };
    view.SetAdsButton(true, "UI_PopHardwareResultMaterial_AdsButton", {this, offerFilm});
    view.SetNormalButton(true, "UI_Button_getNormalAwards", {this, [this] { Leave(false); }});
}

void MOBAController::ShowDefeat() {
    const bool isLadder = model.GetCurrentGameType() == MOBAModel::GameTyep::Ladder;
    MOBANormalResult& view = m_Window->ResultView()->NormalAnim();
    view.PlayAnimDefeat();
    view.SetGoods(false, awards_);
    view.SetFailTips(isLadder ? "UI_MOBALadderLoseTips" : "UI_MOBANormalLoseTips");
    const auto offerFilm = [this] {
        AdsPlayManager::Reward().Play({this, &MOBAController::MRetryGame}, "Ads_Reward_Resurgence");
    };
    view.SetAdsButton(false, "UI_ESportsMatch_Resurgence_Button", {this, offerFilm});
    view.SetNormalButton(false, "UI_ExitMatch", {this, [this] { Leave(false); }});
}

// ---- what he does with it

bool MOBAController::TakeResult() {
    // The flag is cleared as it is read: a film that ends after the player has left by the other
    // button finds false, and neither gives goods nor restarts the match.
    if (!std::exchange(isResultOpen_, false)) {
        return false;
    }
    m_Window->ResultView()->NormalAnim().Hide();
    return true;
}

void MOBAController::Leave(bool isDouble) {
    if (!TakeResult()) {
        return;
    }
    if (isDouble) {
        // The goods were booked once when the match ended, so the same list again makes it double:
        // 100 then and 100 now. `awards_` is doubled only afterwards, for the message, which reads
        // 200.
        AwardHelper::GetAwardsByGoods(awards_);
        if (model.GetCurrentGameType() != MOBAModel::GameTyep::Ladder) {
            api::Goals::Get().OnClaimMOBAGameGoods(model.matchingID, awards_);
        }
        awards_ = GetGoodsAwardsOperation::GetMul(awards_, 2);
    }
    if (!awards_.empty()) {
        UIManager::ShowMessageCenter(AwardHelper::ConvertToMsgListByGoods(awards_));
    }
    CloseView();
}

void MOBAController::MRetryGame() {
    if (TakeResult()) {
        TakeBackDefeat();
        model.ResetBeforeStart();
        m_Window->ResetScene();
    }
}

void MOBAController::TakeBackDefeat() {
    if (model.GetCurrentGameType() == MOBAModel::GameTyep::Ladder) {
        // The consolation goes back, or a retry would leave the player with it on top of what the
        // new end brings.
        for (const DefaultGoods& consolation : awards_) {
            GoodsBagUtility::GetGoods(consolation.GetGoodsID()).ReleaseItem(consolation.Count());
        }
        auto& today = GameDataManager::Record<DailyUserData>();
        today._DailyESportsMatch.isLadderTryOwed = isTrySpent_; // not one of yesterday
        today.SaveData();
        auto& ladder = GameDataManager::Record<MOBAUserData>();
        ladder.isMatchUntold = false;
        ladder.SaveData();
    }
    auto& series = GameDataManager::Record<ESportsMatchUserData>();
    series.practiceFeeOwed = feeSpent_;
    series.SaveData();
    if (!lostSeries_.empty()) {
        series.SetEnroll(lostSeries_, lostStep_);
    }
}

} // namespace cafe
