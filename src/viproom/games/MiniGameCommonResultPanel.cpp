/*
 * Fills the result panel, holds back taps for a moment, and runs the caller's callback when the
 * player goes on. Play only displays what it is given; awards and scores are booked elsewhere. The
 * ranking button leaves the callback waiting, so the panel can still be confirmed afterwards.
 */
#include "viproom/games/MiniGameCommonResultPanel.h"

#include "config/LanguageManager.h"
#include "config/tables/VipGameCfgs.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"
#include "viproom/games/MiniGameController.h"

namespace cafe {

COMPONENT(MiniGameCommonResultPanel);

void MiniGameCommonResultPanel::Created() {
    GameBase::Created();
    m_Button1->onClick.Add(this, [] { MiniGameController::Instance().OpenRankView(); });
    m_Button2->onClick.Add(this, &MiniGameCommonResultPanel::MMakeSure);
}

void MiniGameCommonResultPanel::Play(Callback<> onMakeSure, const std::vector<DefaultGoods>& goodsAwards,
                                     const std::string& score, bool isBestScore, bool isWin, int lotteryCount) {
    GetNode().SetActive(true);
    onMakeSure_ = std::move(onMakeSure);
    const bool isFeat = isWin && score != "0"; // an evening at the lake is always won, also without a fish
    m_TitleText->SetText(ExtendMethods::ToLanguage(isFeat ? "MiniGames_Result_Won" : "MiniGames_Result_Over"));
    m_ItemsGroup->SetGoods(goodsAwards);
    // An empty list also counts as all empty, so the group is hidden for it too.
    m_ItemsGroup->GetNode().SetActive(!std::ranges::all_of(goodsAwards, &DefaultGoods::IsEmptyGoods));
    m_Button1->SetNormalText("ArcherGame_Result_Button1");
    m_Button2->SetNormalText("ArcherGame_Result_Button2");
    m_ScoreText->SetText(score);
    m_Animator->Play("MiniGames_Result_Enter");
    m_ShowIfBestScore->SetActive(isBestScore);
    m_LotteryCount->SetText(ExtendMethods::ToLanguage("UI_GetDraw_Format1", lotteryCount));
    // The sound goes by the win alone: a win with score "0" has the title for a finished game but
    // the victory sound.
    MAudioManager::Instance().PlaySound(isWin ? "SoundEffect_MiniGames_Victory" : "SoundEffect_MiniGames_Failure");
    StartRoutine(TakeTapsSoon());
}

// An id without a config leaves the picture as it was.
void MiniGameCommonResultPanel::ShowHero(std::string_view gameID) {
    if (const VipGameCfg* const cfg = GameDataManager::VipGameCfgs().FindConfig(gameID)) {
        hero_->SetPicture(GameFactoryManager::LoadIcon(cfg->gamestarttitlewordspic()));
    }
}

// The player may still be tapping, and would leave unseen what he has won.
engine::Routine MiniGameCommonResultPanel::TakeTapsSoon() {
    m_Panel->SetTakesTaps(false);
    co_await engine::Seconds(0.5F);
    m_Panel->SetTakesTaps(true);
}

void MiniGameCommonResultPanel::MMakeSure() {
    // Taken out of the field before it runs, so a second tap has no work left to repeat.
    // MiniGameController's callback also destroys this panel, and so should not run from a field
    // inside it.
    std::exchange(onMakeSure_, {})();
}

} // namespace cafe
