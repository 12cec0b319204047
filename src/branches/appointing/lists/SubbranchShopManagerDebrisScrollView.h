#pragma once

#include "core/GameBase.h"
#include "engine/ui/RecyclingList.h"
#include "goods/Goods.h"

namespace cafe {

// Pieces of managers' contracts, in a list of any length.
class SubbranchShopManagerDebrisScrollView final : public GameBase {
public:
    void UpdateData(std::vector<DefaultAward> awards); // a count below 0 isn't shown
    // What its window lacks to show all of it; below 0: how much is empty.
    float MissingHeight() const { return list_->Content().Size().y - list_->GetNode().Size().y; }

private:
    void FillCell(int index, engine::Node& cell);

    Ref<engine::RecyclingList> list_;
    Ref<engine::Node> nothing_; // shown instead of an empty list
    std::vector<DefaultAward> awards_;

    FIELDS(SubbranchShopManagerDebrisScrollView, GameBase, list_, nothing_)
};

} // namespace cafe
