/*
 * Finds the item of an area among the nodes below this page; an item whose node is inactive is
 * passed over, and the first match wins.
 */
#include "esports/areas/ESports_AreaSelect_SubPage1.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ESports_AreaSelect_SubPage1);

ESports_AreaSelect_Page1_Item* ESports_AreaSelect_SubPage1::Find(ESportsAreaTypeEnum areatype) const {
    for (auto* const item : GetNode().GetAllBelow<ESports_AreaSelect_Page1_Item>()) {
        if (item->AreaType() == areatype && item->GetNode().IsActive()) {
            return item;
        }
    }
    return nullptr;
}

} // namespace cafe
