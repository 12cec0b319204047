#pragma once

#include "goods/screens/GoodsItems.h"
#include "hall/shop/StackPop_BuyFitment.h"

namespace cafe {

// For a decoration that also costs materials. It lists all effects, and leads to the branch store that it asks for.
class StackPop_BuyFitment2 final : public StackPop_BuyFitment {
public:
    void InitData(std::string_view targetID, HallDecElement* clickFrom) override;

private:
    void UpdateButton() override;
    void AddEffects(Lines& lines) const override;
    void AddRequirement(Lines& lines) override;
    void LeadToFloor();

    Ref<engine::Node> m_MaterialGo;
    Ref<GoodsItemsGroup> m_GoodsItem;

    FIELDS(StackPop_BuyFitment2, StackPop_BuyFitment, m_MaterialGo, m_GoodsItem)
};

} // namespace cafe
