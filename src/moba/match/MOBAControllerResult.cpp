#include "config/tables/ESportsMatchCfgs.h"
#include "moba/match/MOBAController.h"
#include "moba/match/MOBAFactory.h"
#include "moba/match/Window_MOBA.h"
#include "moba/results/MOBAResult.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

// How a match ends: with awards, or with another try.
namespace cafe {

void MOBAController::MFinishGame() {
    if (!model.isGameRunning.Value()) {
        return;
    }
    model.isGameRunning.SetValue(false);
    isResultOpen_ = true;
    m_Window->ShowResult();
    const bool isLadder = model.GetCurrentGameType() == MOBAModel::GameTyep::Ladder;
    if (!model.GetIfBlueProgressBigger()) {
        ShowDefeat();
    } else if (isLadder) {
        ShowLadderWin();
    } else {
        ShowSeriesWin();
    }
}

// ---- what the player sees

void MOBAController::ShowSeriesWin() {
    seriesAwards_.emplace();
    MOBAResult& view = *m_Window->ResultView();
    const ESportsMatchCfg* const series = model.GetMOBAConfig();
    if (!MOBAModel::isPractice() && seriesAwards_->IsLastMatch() && series != nullptr) {
        view.TrophyAnim().SetAnim(
            GameFactoryManager::LoadIcon(series->trophyanimiconresname(), MOBAFactory::MOBAAssetbundle),
            seriesAwards_->GetCurrentAward());
        view.TrophyAnim().PlayAnim({this, &MOBAController::ClaimSeries});
        return;
    }
    ShowWin(seriesAwards_->GetCurrentAward(), {this, &MOBAController::ClaimSeries});
}

void MOBAController::ShowLadderWin() {
    ladderAwards_.emplace(model.GetLadderAwards(true));
    ShowWin(ladderAwards_->Goods(), {this, &MOBAController::ClaimLadder});
}

void MOBAController::ShowWin(const std::vector<DefaultGoods>& awards, Callback<bool> claim) {
    MOBANormalResult& view = m_Window->ResultView()->NormalAnim();
    view.PlayAnimWinner();
    view.SetGoods(true, awards);
    const auto offerFilm = [this, claim] {
        AdsPlayManager::Reward().Play({this, [claim] { claim(true); }}, "Ads_Reward_DoubleMatchReward");
    };
    view.SetAdsButton(true, "UI_PopHardwareResultMaterial_AdsButton", {this, offerFilm});
    view.SetNormalButton(true, "UI_Button_getNormalAwards", {this, [claim] { claim(false); }});
}

void MOBAController::ShowDefeat() {
    const bool isLadder = model.GetCurrentGameType() == MOBAModel::GameTyep::Ladder;
    if (isLadder) {
        ladderAwards_.emplace(model.GetLadderAwards(false));
    }
    MOBANormalResult& view = m_Window->ResultView()->NormalAnim();
    view.PlayAnimDefeat();
    view.SetGoods(false, isLadder ? ladderAwards_->Goods() : std::vector<DefaultGoods>());
    view.SetFailTips(isLadder ? "UI_MOBALadderLoseTips" : "UI_MOBANormalLoseTips");
    const auto offerFilm = [this] {
        AdsPlayManager::Reward().Play({this, &MOBAController::MRetryGame}, "Ads_Reward_Resurgence");
    };
    view.SetAdsButton(false, "UI_ESportsMatch_Resurgence_Button", {this, offerFilm});
    view.SetNormalButton(false, "UI_ExitMatch", {this, &MOBAController::LeaveDefeated});
}

// ---- what he does with it

bool MOBAController::TakeResult() {
    if (!std::exchange(isResultOpen_, false)) {
        return false;
    }
    m_Window->ResultView()->NormalAnim().Hide();
    return true;
}

void MOBAController::ClaimSeries(bool isDouble) {
    if (TakeResult()) {
        seriesAwards_->ClaimAwards(isDouble);
        CloseView();
    }
}

void MOBAController::ClaimLadder(bool isDouble) {
    if (!TakeResult()) {
        return;
    }
    ClaimLadderAwards(isDouble ? 2 : 1);
    if (model.ladderEnemy->rank < model.MOBALadderRank.Value()) {
        model.MOBALadderRank.SetValue(model.ladderEnemy->rank);
    }
    CloseView();
}

// All in one frame: a try is spent once it has brought its awards.
void MOBAController::ClaimLadderAwards(int mul) {
    ladderAwards_->mul = mul;
    ladderAwards_->ClaimAwards();
    auto& today = GameDataManager::Record<DailyUserData>();
    today._DailyESportsMatch.isLadderTryOwed = false;
    today.SaveData();
}

void MOBAController::LeaveDefeated() {
    if (!TakeResult()) {
        return;
    }
    if (model.GetCurrentGameType() == MOBAModel::GameTyep::Ladder) {
        ClaimLadderAwards(1);
    }
    GameDataManager::Record<ESportsMatchUserData>().ResetMatch();
    CloseView();
}

void MOBAController::MRetryGame() {
    if (TakeResult()) {
        model.ResetBeforeStart();
        m_Window->ResetScene();
    }
}

} // namespace cafe
