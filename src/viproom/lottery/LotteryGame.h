#pragma once

#include "engine/anim/Animator.h"
#include "ui/widgets/PreinstallButton.h"
#include "viproom/lottery/LotteryItems.h"
#include "viproom/lottery/VipGameLottery.h"

namespace cafe {

// The lottery wheel: it turns, slows down, and brings the prize at the pointer. After the free turns each one costs a
// film. What has been won is never drawn again.
class LotteryGame final : public GameBase {
public:
    // One prize a place; where there are fewer, places stay empty.
    void SetWheel(const LotteryWheel& wheel);
    // Draws the free turns, too. A negative count of them is that of a night through which the café stays open.
    void SetAwards(const std::vector<DefaultGoods>& awards, int RemainFreeTimes);

    void Created() override;
    void Shown() override;

private:
    void OnClickLottery();
    void StartLottery(LotteryItems& prize);
    void Turn(float angle);
    void OnComplete();
    void UpdateUI();
    void ToggleBottomVisible(bool visible);

    std::vector<LotteryItems*> Remaining() const; // can still be won

    std::vector<Ref<LotteryItems>> _LotteryItems; // clockwise, from the top
    Ref<engine::Node> m_Wheel;
    Ref<engine::Animator> m_Pointer, m_Lamps;
    Ref<PreinstallButton> _StartLottery;
    Ref<engine::Text> _LotteryFreeTimesText;
    Ref<engine::Node> _PopCloseBtn;

    std::vector<Ref<LotteryItems>> coming_; // what the free turns bring, in their order
    Ref<LotteryItems> focus_;
    bool isTurning_ = false;
    float angle_ = 0;

    FIELDS(LotteryGame, GameBase, _LotteryItems, m_Wheel, m_Pointer, m_Lamps, _StartLottery, _LotteryFreeTimesText,
           _PopCloseBtn)
};

} // namespace cafe
