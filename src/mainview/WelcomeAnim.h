#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/text/Text.h"

namespace cafe {

// The first visit of a day: a board turns from yesterday's number to today's.
class WelcomeAnim final : public GameBase {
public:
    // `loginOrder` is today's number. Calls back when the board has gone.
    void PlayWelcome(int loginOrder, Callback<> onComplete);
    void SetDayText(int today);
    void ToggleVisible(bool visible) { GetNode().SetActive(visible); }

    void Step() override;

private:
    Ref<engine::Text> _Yestoday, _Today;
    Ref<engine::Animator> _Anim;
    float _Duration = 4;

    FIELDS(WelcomeAnim, GameBase, _Yestoday, _Today, _Anim, _Duration)
};

} // namespace cafe
