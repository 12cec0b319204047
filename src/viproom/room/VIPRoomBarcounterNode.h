#pragma once

#include "characters/customers/CustomerNode.h"
#include "hall/scene/BaseUseableDecorateNode.h"

namespace cafe {

// The VIP room's bar. Guests come to it first, and it sees to it that each of them finds something to do.
class VIPRoomBarcounterNode final : public BaseUseableDecorateNode {
public:
    // The guest has his turn at one device and goes home; also when he has waited too long for one.
    void CustomerMoveArrive(CustomerNode& guest) { StartRoutine(Entertain(guest)); }

protected:
    void OnBeforeUpdatePrefab() override;
    void OnAfterUpdateConfig() override;

private:
    engine::Routine Entertain(Ref<CustomerNode> guest);

    Ref<engine::Node> m_PlaceAward; // the bubble with the room's income
    Ref<engine::Node> m_VipPubGirl; // who works here

    FIELDS(VIPRoomBarcounterNode, BaseUseableDecorateNode, m_PlaceAward, m_VipPubGirl)
};

} // namespace cafe
