#pragma once

#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "goods/screens/GoodsItems.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Victory or defeat at the end of a match: a show first, then what it brings and how to go on. Texts are ids.
class MOBANormalResult final : public GameBase {
public:
    void PlayAnimWinner();
    void PlayAnimDefeat();

    void SetGoods(bool isWin, const std::vector<DefaultGoods>& goods);
    void SetFailTips(std::string_view lanID);
    // Who taps before the show is over isn't heard.
    void SetAdsButton(bool isWin, std::string_view adsButtonTextID, Callback<> onClick);
    void SetNormalButton(bool isWin, std::string_view buttonTextID, Callback<> onClick);

    void Hide(); // and forgets what its buttons were to do

    void Hidden() override;

private:
    struct Show {
        std::string_view sound, enter, loop;
        float length; // seconds, until there are buttons
        std::array<Ref<engine::Node>, 2> buttons;
    };
    void Play(const Show& show);
    engine::Routine IPlay(Show show);
    void Listen(Listeners<>& clicks, Callback<> onClick);
    void ForgetClicks();

    Ref<engine::Animator> m_ResultAnim; // what can be seen
    Ref<PreinstallButton> m_WinAdsButton, m_FailAdsButton;
    Ref<UIButton> m_WinNormaltButton, m_FailNormaltButton;
    Ref<engine::Text> m_WinNormaltButtonText, m_FailNormaltButtonText;
    Ref<GoodsItemsGroup> m_WinGoods, m_FailGoods;
    std::vector<Ref<engine::Node>> m_GoodsVisible; // what stands around the goods of a defeat
    Ref<engine::Text> m_TipsText;
    bool m_ReadyToClick = false;
    Ref<engine::RoutineRun> show_;

    FIELDS(MOBANormalResult, GameBase, m_ResultAnim, m_WinAdsButton, m_FailAdsButton, m_WinNormaltButton,
           m_FailNormaltButton, m_WinNormaltButtonText, m_FailNormaltButtonText, m_WinGoods, m_FailGoods,
           m_GoodsVisible, m_TipsText)
};

} // namespace cafe
