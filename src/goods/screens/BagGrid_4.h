#pragma once

#include "ui/pages/ScrollViewItem.h"

namespace cafe {

// Goods side by side in rows of four. Behind them come empty places.
class BagGrid_4 final : public GameBase {
public:
    // Without a capacity there are as many places as the bag has.
    void SetData(ScrollViewDatas goods, int capacity = -1);
    void ToTop() { ScrollView->JumpTo(0); }

    void Validate() override;

private:
    void OnItemUpdated(int index, engine::Node& cell) { IScrollViewItem::Update(cell, index, Goods); }

    Ref<engine::RecyclingList> ScrollView; // the one on this node where nothing is said
    ScrollViewDatas Goods;

    FIELDS(BagGrid_4, GameBase, ScrollView)
};

} // namespace cafe
