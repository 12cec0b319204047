/*
 * Adapts a decoration card to a list: the entry's record pointer goes to the card, or null when
 * the entry holds another type.
 */
#include "hall/shop/MenuItemHallDec.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MenuItemHallDec);

void MenuItemHallDec::UpdateItem(int index, const std::any& data) {
    const auto* const piece = std::any_cast<const HallDecorateCfg*>(&data);
    _HallDecElement->UpdateItem(index, piece != nullptr ? *piece : nullptr);
    GetNode().SetName("Card_" + _HallDecElement->_ReadID);
}

} // namespace cafe
