#pragma once

#include "characters/special/roles/Troublemaker.h"

namespace cafe {

class DropAwardNode;

// Sneaks from one heap of coins to the next, and runs when he is found out.
class SpecialCustomer_Overwrite_Thief final : public Troublemaker {
public:
    static constexpr std::string_view THIEF_ID = "special_cus_2001";
    std::string_view ID() const override { return THIEF_ID; }

    std::int64_t HasThiefAmount() const { return hasThiefAmount_; } // coins in his sack

private:
    void OnBorn() override;
    void OnExit() override;
    engine::Node* FindRunawayEffects() const;
    engine::Routine IThiefCoins(float lifeTime);
    DropAwardNode* FindNearestCoins() const;

    static constexpr float kMoveSpeed = 1;

    Ref<engine::Node> runawayEffects_;
    std::int64_t hasThiefAmount_ = 0;
};

} // namespace cafe
