#pragma once

#include "characters/customers/CustomerFactory.h"
#include "characters/special/SpecialCustomerNode.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_Thief.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "goods/GoodsID.h"
#include "goods/drops/DropAward.h"

#include <map>

namespace cafe {

// On the node of the hall's view: counts what is put on the floor, what lands at the counter, and what thieves take.
class Bookkeeper final : public engine::Component {
public:
    std::map<DropAbleAwardType, std::int64_t> paid;
    std::int64_t landed = 0, stolen = 0; // coins

    void Created() override {
        floor_ = GetNode().Find("DropAward");
        MEventCentre::AddListener<OnPickUpDropNodeArgs>(MEventType::OnPickUpDropNode, {this, &Bookkeeper::OnLanded});
    }
    void LateStep() override {
        for (const DropAward* const drop : DropAward::All()) {
            Book(*drop);
        }
        // While another view hides the counter, a coin lands as it is picked up, and that may be in the frame in which
        // it fell. `DropAward::All` never shows that one, but its node stays to the frame's end.
        for (const auto& node : floor_->Children()) {
            for (const auto& component : node->Components()) {
                const auto* const drop = component->IsGone() ? dynamic_cast<DropAward*>(component.get()) : nullptr;
                if (drop != nullptr && drop->HasPicked()) { // otherwise it has joined another one
                    Book(*drop);
                }
            }
        }
        for (const Ref<SpecialCustomerNode>& visitor :
             GameFactoryManager::Find<CustomerFactory>()->SpecialCustomers()) {
            if (const auto* const thief =
                    visitor ? dynamic_cast<SpecialCustomer_Overwrite_Thief*>(visitor->BehaviourImplement()) : nullptr) {
                stolen += Growth(thief->Id(), thief->HasThiefAmount());
            }
        }
    }

private:
    std::int64_t Growth(std::uint64_t id, std::int64_t count) { return count - std::exchange(counts_[id], count); }
    void Book(const DropAward& drop) { paid[drop.AwardType()] += Growth(drop.Id(), drop.GoodsAward().Count()); }
    void OnLanded(const OnPickUpDropNodeArgs& args) {
        landed += args.goods.GetGoodsID() == GoodsID::ID_GOLD ? args.goods.Count() : 0;
    }

    Ref<engine::Node> floor_;
    std::map<std::uint64_t, std::int64_t> counts_;

    FIELDS(Bookkeeper, engine::Component)
};

} // namespace cafe
