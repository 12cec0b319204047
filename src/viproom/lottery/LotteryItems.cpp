/*
 * Shows one place of the wheel: its prize, whether that has been won, and whether the pointer is
 * at it.
 */
#include "viproom/lottery/LotteryItems.h"

#include "engine/draw/SortingGroup.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(LotteryItems);

void LotteryItems::SetAward(const DefaultGoods& award) {
    award_ = award;
    GoodsItems->GetNode().SetActive(HasAward());
    if (HasAward()) {
        GoodsItems->SetGoods(award);
    }
}

void LotteryItems::SetClaimed(bool isClaimed) {
    isClaimed_ = isClaimed;
    _ShowOnClaimed->SetActive(isClaimed);
    GoodsItems->GetNode().GetOrAdd<engine::AlphaGroup>().SetAlpha(isClaimed ? 0.45F : 1);
}

void LotteryItems::ShowFocus(bool isFocused) {
    // An empty or claimed place doesn't light up when the pointer passes.
    _ShowOnFocus->SetActive(isFocused && HasAward() && !isClaimed_);
}

} // namespace cafe
