/*
 * Displays the controller's taps while enabled; the owner sets the callback for zero, then calls
 * StartCountDown, and Step does the rest.
 */
#pragma once

#include "engine/anim/Animator.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {

// Shows how many taps are left, and offers more for a film.
class HardwareGameHandleTimes final : public GameBase {
public:
    void StartCountDown();
    // The last number stays on show.
    void BreakCountDown() { isEnable_ = false; }
    void SetOnCountZeroCallback(Callback<> callback) { onCountZero_ = std::move(callback); }
    void SetNumber(int number);

    void Created() override;
    void Step() override;

private:
    void OnTimesUpdate();
    const engine::Picture* GetSpriteByNumber(int digit) const;
    void OfferMore();

    // Indexed by digit, so the picture for 0 must come first.
    std::vector<const engine::Picture*> sprite_0_10; // the digits
    Ref<engine::Sprite> number1, number2;            // tens and units
    Ref<engine::Animator> warningTimeAnimator;
    Ref<SpriteButton> adsButtonAddHandleTimes;

    bool isEnable_ = false;
    // No real count is -1, so the first step after the start draws the number.
    int currentRenderNumber_ = -1;
    Callback<> onCountZero_;

    FIELDS(HardwareGameHandleTimes, GameBase, sprite_0_10, number1, number2, warningTimeAnimator,
           adsButtonAddHandleTimes)
};

} // namespace cafe
