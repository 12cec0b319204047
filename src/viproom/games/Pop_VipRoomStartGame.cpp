/*
 * Takes the player from the draw of a mini game to the prize wheel. Opened calls UpdateUI, which
 * shows the stored game while it is still available, or else draws one, saves it and lets ShowDraw
 * lead up to ShowGame. The start button takes one play and goes through a transition to EnterGame;
 * control comes back by GameCallBack with a result, or by GiveBackPlay when the game couldn't be
 * opened. The ID in VipRoomUserData links these steps.
 */
#include "viproom/games/Pop_VipRoomStartGame.h"

#include "config/LanguageManager.h"
#include "config/tables/VipGameCfgs.h"
#include "core/ExtendLists.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "engine/templates/ComponentType.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"
#include "ui/GameRootManager.h"
#include "ui/PopManager.h"
#include "ui/ScenesNavigation.h"
#include "ui/TransitionTool.h"
#include "ui/names/PopName.h"
#include "ui/widgets/TypedText.h"
#include "viproom/VipRoomUserData.h"
#include "viproom/games/MiniGameController.h"
#include "viproom/games/VipGames.h"
#include "viproom/lottery/Pop_VipGameLottery.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(Pop_VipRoomStartGame);

namespace {

VipRoomUserData& Room() {
    return GameDataManager::Record<VipRoomUserData>();
}

// Both ways out of a game come through here; it undoes the drag lock and the camera move of
// EnterGame.
void BackToMainView() {
    ScenesNavigation::SetDragEnable(true);
    GameRootManager::Instance()->ResetMainView();
    MAudioManager::Instance().ResumeBGM("BGM_InGame");
}

} // namespace

Pop_VipRoomStartGame* Pop_VipRoomStartGame::OpenPop() {
    return PopManager::Instance().Open<Pop_VipRoomStartGame>(PopName::Pop_VipRoomStartGame);
}

void Pop_VipRoomStartGame::Created() {
    PopBase::Created();
    m_StartBtn->SetNormalText("UI_VipGame_Start");
    m_StartBtn->onClick.Add(this, &Pop_VipRoomStartGame::Btn_StartGame);
    m_AdBtnGo->SetRewardText("UI_VipGame_Another");
    m_AdBtnGo->onClick.Add(this, &Pop_VipRoomStartGame::Btn_LockAdRefresh);
}

void Pop_VipRoomStartGame::Opened() {
    TKAnalytics::show_button("包间游戏挑战");
    UpdateUI();
}

// ---- the game of the day

void Pop_VipRoomStartGame::UpdateUI() {
    Room().CheckAutoResetGameID();
    if (IsGameStillThere()) {
        ShowGame();
        return;
    }
    m_SelectGameObj->SetActive(true);
    m_GameInfoObj->SetActive(false);
    // Without the buttons nobody can start or swap a game while the pictures pass; ShowGame brings
    // them back.
    m_BtnGruop->SetActive(false);
    lastGame_ = DrawGame();
    if (lastGame_ == nullptr) {
        Log::w("==当前没有开放的vip小游戏");
        return;
    }
    // Saved before the pictures run, so that closing the pop halfway doesn't lose the choice: the
    // next opening finds this ID stored.
    Room().VipGameID = lastGame_->id();
    Room().SaveData();
    StartRoutine(ShowDraw());
}

bool Pop_VipRoomStartGame::IsGameStillThere() const {
    const VipGameCfg* const game = GameDataManager::VipGameCfgs().FindConfig(Room().VipGameID);
    return game != nullptr && VipGames::IsOn(*game) && VipGames::IsOwned(*game);
}

const VipGameCfg* Pop_VipRoomStartGame::DrawGame() const {
    std::vector<const VipGameCfg*> games = VipGames::GetIsOnCfg();
    // The last game is left out when there is a choice: with A, B and C on and B the last, A or C
    // comes. A single game may come again.
    if (games.size() > 1) {
        std::erase(games, lastGame_);
    }
    return games.empty() ? lastGame_ : ExtendMethods::GetRandElement(games);
}

// All games pass by, and the drawn one stays.
engine::Routine Pop_VipRoomStartGame::ShowDraw() {
    constexpr int kPictures = 10;
    constexpr float kEach = 0.2F;
    const std::vector<const VipGameCfg*> games = VipGames::GetIsOnCfg();
    TypeText(*m_SelectGameText, "...", 1).Loop();
    for (std::size_t i = 0; i < kPictures; ++i) {
        if (!games.empty()) {
            // Ten pictures of 0.2 seconds take two seconds. With three games the index goes 0, 1,
            // 2, 0 and so on and ends on 0, whichever was drawn; ShowGame then puts up the right
            // one.
            m_GameIllusionImg->SetPicture(GameFactoryManager::LoadIcon(games[i % games.size()]->illustrationimgname()));
        }
        co_await engine::Seconds(kEach);
    }
    ShowGame();
}

void Pop_VipRoomStartGame::ShowGame() {
    const VipGameCfg* const game = GameDataManager::VipGameCfgs().FindConfig(Room().VipGameID);
    if (game == nullptr) {
        return;
    }
    m_SelectGameObj->SetActive(false);
    m_GameInfoObj->SetActive(true);
    m_BtnGruop->SetActive(true);
    // Another draw needs a second game; with one on, DrawGame would bring the same again.
    m_AdBtnGo->GetNode().SetActive(VipGames::GetIsOnCfg().size() > 1);
    m_GameIllusionImg->SetPicture(GameFactoryManager::LoadIcon(game->illustrationimgname()));
    m_GameNameText->SetText(ToLanguage(game->name()));
    m_UIDescriptionLines->SetText(std::vector<std::string>(game->des().begin(), game->des().end()));

    std::vector<DefaultGoods> prizes;
    for (const VipGamePractice& prize : game->practice()) {
        // Prizes without an amount are left out, and with none remaining the heading goes too.
        if (prize.value() > 0) {
            prizes.emplace_back(prize.goodsid(), prize.value());
        }
    }
    m_GoodsItems->SetGoods(prizes);
    m_GetItemText->GetNode().SetActive(!prizes.empty());
}

void Pop_VipRoomStartGame::Btn_LockAdRefresh() {
    const auto drawAnother = [this] {
        // Has to be read before ResetGameID, while the stored ID still names the game to avoid.
        lastGame_ = GameDataManager::VipGameCfgs().FindConfig(Room().VipGameID); // it may be one of an earlier start
        Room().ResetGameID();
        // The reward may come after the pop has closed; then the reset is enough, as the next
        // opening calls UpdateUI.
        if (IsOpening()) {
            UpdateUI();
        }
    };
    AdsPlayManager::Reward().Play({this, drawAnother}, "Ads_Reward_VipGameRefresh");
}

// ---- into the game and out again

void Pop_VipRoomStartGame::Btn_StartGame() {
    Room().RecoverTimeRemain(); // with the plays that are back by now
    // A second press during the transition would cost another play.
    if (Room().SurplusPlayGameNum <= 0 || TransitionTool::Instance()->IsCovering()) {
        return;
    }
    Room().isPlayOwed = true;
    Room().CutPlayGameCount(1);
    // The lambda keeps its own copy of the ID, so the game chosen at the press is started even if
    // the stored one changes meanwhile.
    TransitionTool::Instance()->Play({this, [this, game = Room().VipGameID] { EnterGame(game); }}, false);
}

void Pop_VipRoomStartGame::EnterGame(const std::string& gameID) {
    ScenesNavigation::SetDragEnable(false);
    GameRootManager::Instance()->MainViewMoveCameraOutside();
    MEventCentre::Broadcast(MEventType::OnVipRoomPlayGame);
    MiniGameController::Instance().StartGame(gameID, {this, &Pop_VipRoomStartGame::GameCallBack},
                                             {this, &Pop_VipRoomStartGame::GiveBackPlay});
    Close();
    TransitionTool::Instance()->Hide({});
}

void Pop_VipRoomStartGame::GameCallBack(const MiniGamePlayResultModel& result) {
    // Copies the result, since the transition may call this after the reference has gone.
    const auto leave = [result] {
        BackToMainView();
        MiniGameController::Instance().CloseGame(result.gameID);
        if (auto* const lottery = Pop_VipGameLottery::OpenPop()) {
            lottery->SetWheel(result.wheel);
        }
    };
    TransitionTool::Instance()->Play(TransitionType::Music, {this, leave});
}

void Pop_VipRoomStartGame::GiveBackPlay() {
    BackToMainView();
    Room().isPlayOwed = false;
    Room().AddPlayGameCount(1);
}

} // namespace cafe
