#pragma once

#include "goods/Goods.h"
#include "hall/hunt/HardwareGameGridMap.h"

namespace cafe {

// Something that lies under one to four cells, and is picked when all of them are broken.
class HardwareGameTreasure final : public GameBase, public ILogicRect {
public:
    // One of the four materials, which become chips.
    static bool IsChip(std::string_view goodsID);
    static Vec2 GetGoodsSize(std::string_view goodsID); // in cells

    void SetGoods(const DefaultGoods& goods);
    const DefaultGoods& GoodsAward() const { return goodsAward_; }

    Vec2 GetLogicPos() const override { return logicPos_; }
    Vec2 GetLogicSize() const override { return GetGoodsSize(goodsAward_.GetGoodsID()); }
    // Tries a place: its lower left corner on that cell.
    void SetGridBinding(HardwareGameGridMap& map, const HardwareGameGrid& cell);
    // Stays at the place that was tried last.
    void SetTreasurePositionFixed();

    void SetPickedCallback(Callback<HardwareGameTreasure&> callback) { onPicked_ = std::move(callback); }

private:
    void SetGoodsIcon(std::string_view goodsID);
    void InitSelf();
    void OnGridDamaged(HardwareGameGrid& cell);
    void SetTreasurePicked();

    Ref<engine::Node> _overridesSpriteParent; // pictures of their own, named after their goods
    Ref<engine::Sprite> _goodsIcon;           // for all others

    DefaultGoods goodsAward_;
    Vec2 logicPos_;
    Ref<HardwareGameGridMap> gridMap_;
    std::vector<Ref<HardwareGameGrid>> overlapsGrid_; // that still cover it
    bool hasPicked_ = false;
    Callback<HardwareGameTreasure&> onPicked_;

    FIELDS(HardwareGameTreasure, GameBase, _overridesSpriteParent, _goodsIcon)
};

// Shows the icon of some goods in the world, so many units wide or high.
void ShowGoodsIcon(engine::Sprite& sprite, const DefaultGoods& goods, float side);

} // namespace cafe
