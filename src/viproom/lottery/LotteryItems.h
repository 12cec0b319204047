#pragma once

#include "goods/screens/GoodsItems.h"

namespace cafe {

// A place on the lottery wheel, with its prize.
class LotteryItems final : public GameBase {
public:
    void SetAward(const DefaultGoods& award); // an empty one leaves the place empty
    const DefaultGoods& Award() const { return award_; }
    bool HasAward() const { return !award_.GetGoodsID().empty(); }

    // The pointer is at it.
    void SetFocus() { ShowFocus(true); }
    void LoseFocus() { ShowFocus(false); }
    // It has been won, and can't be again.
    void SetClaimed(bool isClaimed);
    bool IsClaimed() const { return isClaimed_; }

private:
    void ShowFocus(bool isFocused);

    Ref<engine::Node> _ShowOnFocus, _ShowOnClaimed;
    Ref<GoodsItems_Award> GoodsItems; // a tap tells more about the prize
    DefaultGoods award_;
    bool isClaimed_ = false;

    FIELDS(LotteryItems, GameBase, _ShowOnFocus, _ShowOnClaimed, GoodsItems)
};

} // namespace cafe
