#pragma once

#include "core/Common.h"
#include "engine/ui/Button.h"

namespace cafe {

// How a button moves while it waits for a finger, and when it is shown.
enum class UIStandby { None, Breath, ShakeRotate };
BOOST_DESCRIBE_ENUM(UIStandby, None, Breath, ShakeRotate)
enum class UIAppear { None, Expand };
BOOST_DESCRIBE_ENUM(UIAppear, None, Expand)

// The button of the game's screens. `onDown` and `onUp` come when the movement under the finger is over, `onClick` at
// once; also while the button is grey, so that it can say what is missing.
class UIButton final : public engine::Button {
public:
    // The part that moves. The tutorial's hand points there.
    engine::Node& TweenNode() const { return PressNode(); }
    // `co_await m_Next->IWaitUntilClick()`. With `completeIfInvisible` it also ends when the button is hidden.
    engine::Until IWaitUntilClick(bool completeIfInvisible = false);

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Pressed() override;
    void Clicked() override;

private:
    void TellDown() override;
    void TellUp() override;
    void Appear();
    void Standby();
    void Rest();

    UIStandby StandbyEffect = UIStandby::None;
    UIAppear AppearEffect = UIAppear::None;

    Vec3 restScale_;
    float restAngle_ = 0;
    Ref<engine::Tween> moving_; // by itself
    Ref<engine::Tween> down_, up_;

    FIELDS(UIButton, Button, StandbyEffect, AppearEffect)
};

} // namespace cafe
