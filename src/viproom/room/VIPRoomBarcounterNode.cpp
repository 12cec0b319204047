/*
 * Finds each guest at the bar a device, and keeps the bar's worker and income bubble in place when
 * the bar's piece is replaced. Entertain is a routine for one guest: he walks to the bar, gets a
 * free device from VIPRoomSceneNode, and the routine waits for what UseDec reports.
 */
#include "viproom/room/VIPRoomBarcounterNode.h"

#include "characters/walkers/AStarAgentForCharacter.h"
#include "engine/templates/ComponentType.h"
#include "viproom/room/VIPRoomSceneNode.h"

namespace cafe {

COMPONENT(VIPRoomBarcounterNode);

using engine::Node;
using engine::Seconds;
using engine::Until;

// ---- guests

// While everything is taken he strolls about, and then asks again.
engine::Routine VIPRoomBarcounterNode::Entertain(Ref<CustomerNode> guest) {
    constexpr float kPrepareTime = 0.5F;
    constexpr int kMostStrolls = 4;
    co_await guest->NavAgent()->GoTo(GetArriveDecPosition());
    for (int strolls = 0;; ++strolls) {
        co_await Seconds(kPrepareTime);
        if (!guest || !guest->BehaviorState()->IsPlaying("GotoVIPRoom")) { // he was called away
            co_return;
        }
        VIPRoomDecorateBase* const device = VIPRoomSceneNode::GetUnUseDevice();
        // On passes 0 to 3 he strolls if nothing is free, and on pass 4 he leaves instead. A
        // device he couldn't reach uses up a pass too, so on pass 5 he leaves even if one is free.
        if (strolls > kMostStrolls || (strolls == kMostStrolls && device == nullptr)) {
            guest->SetBehaviourTransition_Bool(CustomerBehaviorCondition::Exit);
            co_return;
        }
        if (device == nullptr) {
            co_await guest->VipRoomWander();
            continue;
        }
        guest->Bubbles().SetLockBubble(false);
        guest->Bubbles().HideBubble();
        // Shared by routine and callback, as the routine may end first when the guest is gone.
        // Empty means no answer yet.
        const auto isServed = std::make_shared<std::optional<bool>>();
        device->UseDec(*guest, {this, [isServed](bool result) { *isServed = result; }});
        const Until isOver([guest, isServed] { return !guest || isServed->has_value(); });
        co_await isOver;
        // The guest is tested first: without him there may be no answer to read. False sends him
        // round the loop again.
        if (!guest || **isServed) {
            co_return;
        }
    }
}

// ---- the bar itself. Who works here outlives it.

void VIPRoomBarcounterNode::OnBeforeUpdatePrefab() {
    BaseUseableDecorateNode::OnBeforeUpdatePrefab();
    // She stands below a slot of the old piece and would go with it.
    m_VipPubGirl->SetParent(GetNode());
}

void VIPRoomBarcounterNode::OnAfterUpdateConfig() {
    BaseUseableDecorateNode::OnAfterUpdateConfig();
    if (!IsPurchased()) {
        return;
    }
    if (const Node* const point = Instance()->FindDeep("Slot_Bubble")) {
        m_PlaceAward->SetWorldPosition(Vec3(point->WorldPosition().x, point->WorldPosition().y, 0));
    }
    Node* const behindBar = Instance()->FindDeep("Slot_Action_Idle");
    if (behindBar != nullptr) {
        m_VipPubGirl->SetParent(*behindBar);
        m_VipPubGirl->SetPosition(Vec3());
    }
    // A piece without that slot has no place for her, so she is hidden.
    m_VipPubGirl->SetActive(behindBar != nullptr);
}

} // namespace cafe
