#pragma once

#include "engine/anim/Animator.h"
#include "engine/draw/SortingGroup.h"
#include "goods/screens/GoodsItems.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// What a play has come to: points, VIP gold, turns of the lottery wheel. Leads to the ranking, and on.
class MiniGameCommonResultPanel final : public GameBase {
public:
    void Play(Callback<> onMakeSure, const std::vector<DefaultGoods>& goodsAwards, const std::string& score,
              bool isBestScore, bool isWin, int lotteryCount);
    void ShowHero(std::string_view gameID);
    void MMakeSure(); // once

    void Created() override;

private:
    engine::Routine TakeTapsSoon();

    Ref<engine::Image> hero_;
    Ref<engine::Text> m_ScoreText, m_LotteryCount, m_TitleText;
    Ref<GoodsItemsGroup> m_ItemsGroup;
    Ref<PreinstallButton> m_Button1, m_Button2; // to the ranking; go on
    Ref<engine::Animator> m_Animator;
    Ref<engine::AlphaGroup> m_Panel;
    Ref<engine::Node> m_ShowIfBestScore;
    Callback<> onMakeSure_;

    FIELDS(MiniGameCommonResultPanel, GameBase, hero_, m_ScoreText, m_LotteryCount, m_TitleText, m_ItemsGroup,
           m_Button1, m_Button2, m_Animator, m_Panel, m_ShowIfBestScore)
};

} // namespace cafe
