#pragma once

#include "characters/customers/behaviours/CustomerBehaviour_Base.h"
#include "hall/scene/HallSimpleConsumeNode.h"

namespace cafe {

// Perhaps buys a snack or a drink, perhaps another one; then goes home, or on to the VIP room.
class CustomerBehaviour_UseSimpleConsume final : public CustomerBehaviour_Base {
protected:
    void Enter() override;
    void Leave() override;

private:
    engine::Routine IConside();
    engine::Routine ITryUseSimpleConsume();
    engine::Routine IUseSimpleConsume();
    bool LineUp();
    float BuyChance() const; // 0 to 1
    void Pay();
    void PayTips();

    Ref<HallSimpleConsumeNode> counter_;        // in whose line he stands, or where he is served
    Ref<HallSimpleConsumeNode_Sites> freeSite_; // his place there, once he has one

    FIELDS(CustomerBehaviour_UseSimpleConsume, CustomerBehaviour_Base)
};

} // namespace cafe
