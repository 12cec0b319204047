#pragma once

#include "core/GameBase.h"
#include "engine/ui/RecyclingList.h"
#include "goods/Goods.h"

namespace cafe {

// Pieces of managers' contracts, in a list of any length.
class SubbranchShopManagerDebrisScrollView final : public GameBase {
public:
    void UpdateData(std::vector<DefaultAward> awards); // a count below 0 isn't shown

private:
    void FillCell(int index, engine::Node& cell);

    Ref<engine::RecyclingList> list_;
    Ref<engine::Node> nothing_; // shown instead of an empty list
    std::vector<DefaultAward> awards_;

    FIELDS(SubbranchShopManagerDebrisScrollView, GameBase, list_, nothing_)
};

} // namespace cafe
