/*
 * Starts and closes the arcade games through a table of ids that each game fills by registering
 * itself. StartGame loads the shared bundle, looks up the controller and opens its view; the
 * view's answer clears the running flag and goes on to the caller. In between, a game uses the
 * helpers here for its intro, for booking what was earned and for showing it. The view started or
 * closed last is remembered, for the ranking and for the question whether a view is open.
 */
#include "viproom/games/MiniGameController.h"

#include "config/tables/VipGameCfgs.h"
#include "core/MAudioManager.h"
#include "core/kinds/AffectTypeEnum.h"
#include "engine/base/Wiring.h"
#include "goods/AwardHelper.h"
#include "hall/decorations/HallDecController.h"
#include "startup/AssetBundleManager.h"
#include "startup/BundleNames.h"
#include "startup/GameDataManager.h"
#include "viproom/VipRoomUserData.h"
#include "viproom/games/MiniGameCommonResultPanel.h"
#include "viproom/games/MiniGameCommonStartIntro.h"
#include "viproom/games/MiniGameFactory.h"
#include "viproom/games/Pop_VipRoomRanking.h"
#include "viproom/games/VipGameRankUserData.h"

#include <algorithm>

namespace cafe {
namespace {

constexpr std::string_view kCommonBundle = "minigamecommon";

template <class Panel>
Panel* MakePanel(std::string_view name, engine::Node& parent) {
    return GameFactoryManager::CreateGameObject<Panel>(name, &parent, MMCustomResManifest::minigamecommon);
}

// Ends with its panel, however that goes.
template <class Panel>
Callback<> ThenDestroy(Panel& panel, Callback<> work) {
    return {&panel, [&panel, work] {
                work();
                panel.GetNode().Destroy();
            }};
}

} // namespace

// ---- there and back

void MiniGameController::StartGame(const std::string& gameID, OnComplete onComplete, Callback<> onFail) {
    // Set before the bundle loads, so the loading time counts as part of the run.
    isMiniGameRun_ = true;
    const OnComplete complete(this, [this, onComplete](const MiniGamePlayResultModel& result) {
        // Cleared before the caller is told, so that a new game started from the callback keeps
        // its own flag.
        isMiniGameRun_ = false;
        onComplete(result);
    });
    const Callback<> fail(this, [this, gameID, onFail] {
        LLog::e("mini游戏", Format("无法开始{}游戏", gameID));
        isMiniGameRun_ = false;
        onFail();
    });
    // Everything is captured by value, because loading may finish after StartGame has returned.
    const auto start = [this, gameID, complete, fail] {
        currentView_ = GetController(gameID);
        if (currentView_ == nullptr) {
            fail();
            return;
        }
        MPlayDefaultMiniGameBGM();
        currentView_->OpenView(complete, fail);
    };
    AssetBundleManager::Instance().LoadAssetbundleAsync(kCommonBundle, {this, start});
}

void MiniGameController::CloseGame(const std::string& gameID) {
    currentView_ = GetController(gameID);
    if (currentView_ != nullptr) {
        // The view closes before the bundle with the shared panels is unloaded.
        currentView_->CloseView();
    }
    AssetBundleManager::Instance().Unload(kCommonBundle);
}

std::map<std::string, MiniGameController::Find, std::less<>>& MiniGameController::Games() {
    // Made on first use: games register while static objects are being set up, and the order
    // between .cpp files is not fixed.
    static std::map<std::string, Find, std::less<>> games;
    return games;
}

bool MiniGameController::Register(std::string_view gameID, Find find) {
    // A second game with the same id does not replace the first; it is reported instead.
    return Games().emplace(gameID, find).second || engine::Wiring::Twice("game", gameID);
}

ISubMiniGameController* MiniGameController::GetController(std::string_view gameID) {
    const auto found = Games().find(gameID);
    if (found == Games().end()) {
        LLog::e("mini游戏", Format("未实现{}的获取", gameID));
        return nullptr;
    }
    // The table holds functions, so a game's controller is asked for here and not at registration.
    return &found->second();
}

// ---- for the games

MiniGameCommonStartIntro* MiniGameController::OpenStartPanel(const std::string& gameID, engine::Node& parent,
                                                             Callback<> onStart) {
    auto* const intro = MakePanel<MiniGameCommonStartIntro>("MiniGameCommonStartIntro", parent);
    if (intro == nullptr) {
        // Without the panel the play starts at once, instead of waiting for an intro that can't
        // end.
        onStart();
        return nullptr;
    }
    intro->PlayStartAnim(ThenDestroy(*intro, std::move(onStart)), gameID);
    return intro;
}

MiniGamePlayResultModel MiniGameController::ClaimAwards(const ISubMiniGameModel& model) {
    constexpr std::int64_t kMost = std::numeric_limits<int>::max();
    GameDataManager::Record<VipGameRankUserData>().UpdateUserGameScore(
        model.GetGameID(), static_cast<int>(std::min(model.GetScore(), kMost)));
    AwardHelper::GetAwardsByGoods(model.GetAwards());
    auto& room = GameDataManager::Record<VipRoomUserData>();
    room.isPlayOwed = false;
    room.ResetGameID();
    MiniGamePlayResultModel result(model);
    // Needs the result filled first, as the wheel depends on its game id and number of turns.
    result.wheel = VipGameLottery::GenerateItem(result.gameID, result.lotteryBonus);
    return result;
}

MiniGameCommonResultPanel* MiniGameController::OpenResultPanel(const ISubMiniGameModel& model, engine::Node& parent,
                                                               Callback<> onMakeSure) {
    const std::int64_t score = model.GetScore();
    auto* const panel = MakePanel<MiniGameCommonResultPanel>("MiniGameCommonResultPanel", parent);
    if (panel == nullptr) {
        // The awards don't hang on this panel, so without it the game simply goes on.
        onMakeSure();
        return nullptr;
    }
    panel->ShowHero(model.GetGameID());
    panel->Play(ThenDestroy(*panel, std::move(onMakeSure)), model.GetAwards(), std::to_string(score),
                GetIfBestScore(model.GetGameID(), score), model.GetIsWin(), model.GetLotteryCount());
    return panel;
}

void MiniGameController::OpenRankView() const {
    if (currentView_ != nullptr && !currentView_->GameID().empty()) {
        if (auto* const ranking = Pop_VipRoomRanking::OpenPop()) {
            ranking->OpenSubPageByName(currentView_->GameID());
        }
    }
}

bool MiniGameController::GetIfBestScore(const std::string& gameID, std::int64_t score) {
    // Equality counts, because ClaimAwards may already have written this score to the record: a
    // new best of 150 then meets a maximum of 150. Zero is no best score, even on a first play.
    return score > 0 && score >= GameDataManager::Record<VipGameRankUserData>().GetGameMaxScoreByID(gameID);
}

int MiniGameController::GetVipCoinsBonusConfig(std::string_view gameID) {
    const VipGameCfg* const cfg = GameDataManager::VipGameCfgs().FindConfig(gameID);
    if (cfg == nullptr) {
        return 1;
    }
    const auto perMinute = static_cast<float>(HallDecController::GetPurchasedAwardTotal(AffectTypeEnum::vipPlaceAward));
    constexpr float kMost = 1e9F;
    // A coin value of 2 and a total of 1200 give 2400; a total of 0 still gives 1. The upper limit
    // keeps the float within what an int can hold.
    return static_cast<int>(std::clamp(cfg->coinvalue() * perMinute, 1.0F, kMost));
}

int MiniGameController::GetDefaultLotteryAmount(std::string_view gameID) {
    const VipGameCfg* const cfg = GameDataManager::VipGameCfgs().FindConfig(gameID);
    return cfg != nullptr ? cfg->startlottertime() : 1;
}

MiniGameFactory* MiniGameController::GetFactory() {
    return GameFactoryManager::Find<MiniGameFactory>();
}

void MiniGameController::MPlayDefaultMiniGameBGM() {
    MAudioManager::Instance().PlayBGM("BGM_MiniGames");
}

} // namespace cafe
