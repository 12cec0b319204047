/*
 * Covers a rectangle of cells whose size follows from the goods, and reports itself once the last
 * of them breaks. The order matters: SetGoods fixes the size, SetGridBinding tries places, and
 * SetTreasurePositionFixed settles on one and starts listening to its cells.
 */
#include "hall/hunt/HardwareGameTreasure.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(HardwareGameTreasure);

bool HardwareGameTreasure::IsChip(std::string_view goodsID) {
    return goodsID == "item2001" || goodsID == "item2002" || goodsID == "item2003" || goodsID == "item2004";
}

// Width by height: item2002 is 1 by 2, item2003 is 2 by 1, item2004 is 2 by 2, and everything else
// is a single cell.
Vec2 HardwareGameTreasure::GetGoodsSize(std::string_view goodsID) {
    const bool isWide = goodsID == "item2003" || goodsID == "item2004";
    const bool isHigh = goodsID == "item2002" || goodsID == "item2004";
    return {isWide ? 2.0F : 1.0F, isHigh ? 2.0F : 1.0F};
}

// ---- what it is

// At scale 1 every treasure is as large as a slot.
void HardwareGameTreasure::SetGoods(const DefaultGoods& goods) {
    // Stored first, because GetLogicSize below reads it. The longer side gives the scale, so
    // item2003 gets 2.
    goodsAward_ = goods;
    GetNode().SetScale(std::max(GetLogicSize().x, GetLogicSize().y));
    SetGoodsIcon(goods.GetGoodsID());
}

void HardwareGameTreasure::SetGoodsIcon(std::string_view goodsID) {
    constexpr float kIconSide = 0.7F;
    engine::Node* const own = _overridesSpriteParent->Find(goodsID);
    _goodsIcon->GetNode().SetActive(own == nullptr);
    if (own != nullptr) {
        own->SetActive(true);
    } else {
        ShowGoodsIcon(*_goodsIcon, goodsAward_, kIconSide);
    }
}

void ShowGoodsIcon(engine::Sprite& sprite, const DefaultGoods& goods, float side) {
    const std::string icon = goods.GetIconResName();
    if (icon.empty()) {
        return;
    }
    sprite.SetPicture(icon);
    const Vec2 size = sprite.Bounds().Size();
    if (const float longer = std::max(size.x, size.y); longer > 0) {
        // Scaling by the longer side keeps the proportions: a side of 0.7 and a picture 2 units
        // long give 0.35. An empty picture is left unscaled, as it would divide by zero.
        sprite.GetNode().SetScale(side / longer);
    }
}

// ---- where it lies

void HardwareGameTreasure::SetGridBinding(HardwareGameGridMap& map, const HardwareGameGrid& cell) {
    gridMap_ = map;
    logicPos_ = cell.GetLogicPos();
}

void HardwareGameTreasure::SetTreasurePositionFixed() {
    // Needs a bound map and at least one cell below the treasure, since front and back are read
    // next. With cells at x 1 and 2, the treasure lies at 1.5.
    overlapsGrid_ = gridMap_->GetOverlapsGrid(*this);
    const Vec2 first = overlapsGrid_.front()->GetNode().WorldPosition();
    const Vec2 last = overlapsGrid_.back()->GetNode().WorldPosition();
    GetNode().SetWorldPosition(Vec3((first + last) * 0.5F, GetNode().WorldPosition().z));
    InitSelf();
}

void HardwareGameTreasure::InitSelf() {
    hasPicked_ = false;
    for (const Ref<HardwareGameGrid>& cell : overlapsGrid_) {
        // A cell holds one callback, so treasures must not share cells: the later one would
        // silence the earlier.
        cell->SetOnDamagedCallback({this, &HardwareGameTreasure::OnGridDamaged});
    }
}

void HardwareGameTreasure::OnGridDamaged(HardwareGameGrid& cell) {
    // A cell with 2 HP stays in the list after the first blow and leaves it after the second.
    std::erase_if(overlapsGrid_, [&](const Ref<HardwareGameGrid>& each) { return each == &cell && cell.CurHP() == 0; });
    if (overlapsGrid_.empty()) {
        SetTreasurePicked();
    }
}

void HardwareGameTreasure::SetTreasurePicked() {
    if (!std::exchange(hasPicked_, true)) {
        onPicked_(*this);
    }
}

} // namespace cafe
