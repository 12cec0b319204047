#pragma once

#include "hall/shop/HallDecElement.h"
#include "ui/pages/ScrollViewItem.h"

namespace cafe {

// A decoration's card as an entry of a list. Its node is named after the decoration's id.
class MenuItemHallDec final : public GameBase, public IScrollViewItem {
public:
    Ref<HallDecElement> _HallDecElement;

    void UpdateItem(int index, const std::any& data) override; // a `const HallDecorateCfg*`

    FIELDS(MenuItemHallDec, GameBase, _HallDecElement)
};

} // namespace cafe
