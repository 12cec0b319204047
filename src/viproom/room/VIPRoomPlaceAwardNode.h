#pragma once

#include "hall/income/PlaceAwardNode.h"
#include "ui/names/PopName.h"

namespace cafe {

// Over the VIP room's bar: the VIP gold that the room has earned.
class VIPRoomPlaceAwardNode final : public BasePlaceAwardNode {
public:
    VIPRoomPlaceAwardNode() : BasePlaceAwardNode(PlaceAwardType::VIP, PopName::Pop_GetPlaceAwawdVip) {}

    FIELDS(VIPRoomPlaceAwardNode, BasePlaceAwardNode)
};

} // namespace cafe
