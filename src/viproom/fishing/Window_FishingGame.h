#pragma once

#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "ui/WindowBase.h"
#include "ui/widgets/UIButton.h"
#include "viproom/fishing/FishingGamePlayer.h"
#include "viproom/fishing/FishingGameProgressBar.h"

namespace cafe {

// The lake at evening. It shows what the model says, and lines up the catch. It is made anew for each play.
class Window_FishingGame final : public WindowBase {
public:
    void Created() override;

    UIButton& controlButton() const { return *m_ControlButton; }

private:
    void ShowCountdown();
    void ShowAction();
    void ShowTaps();
    void ShowTimer();
    void AnswerTap();

    // The fish on the line flies to its place in the row.
    void PlayNewFishAnim(int coins);
    engine::Routine FlyToRow(bool withCoins);

    Ref<engine::Text> m_Countdown;
    Ref<UIButton> m_ControlButton;
    Ref<engine::Animator> m_ButtonLook;
    Ref<engine::Node> m_GotFishParent, m_PlaceScoreFloat;
    Ref<FishingGamePlayer> m_Player;
    Ref<FishingGameProgressBar> m_Progress;

    FIELDS(Window_FishingGame, WindowBase, m_Countdown, m_ControlButton, m_ButtonLook, m_GotFishParent,
           m_PlaceScoreFloat, m_Player, m_Progress)
};

} // namespace cafe
