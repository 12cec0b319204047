#pragma once

#include "goods/conditions/DefaultConditioin.h"
#include "goods/purchases/ConsumeHelper.h"

#include <functional>

namespace cafe {

// Something that has a price: buying, building, levelling up. An operation is made for one purchase and says what it
// needs, what it costs and what happens:
//
//     if (HallDecPurchaseOperation(id).Purchase()) { ... }
//
// First everything is asked for, then it happens, and only what has happened is paid.
class BasePurchaseOperation {
public:
    virtual ~BasePurchaseOperation() = default;

    bool Purchase();
    // After a film that makes up for missing coins, diamonds or experience: nothing is asked, and of these he pays what
    // he has.
    bool PurchaseWithFilm();
    // Could it run now? Without `showMessage` nobody is told what is missing.
    bool IsMeetConditions() const { return IsPossible(showMessage); }
    // The same for who only shows a price: `SetWouldBuy([id] { return HallDecPurchaseOperation(id).IsPossible(); })`.
    bool IsPossible(bool tell = false) const;

    virtual std::vector<ICondition> GetPurchaseCondition() const = 0;
    virtual std::vector<DefaultConsume> GetPurchaseConsume() const = 0;
    // Does it, and nothing else: also for who pays another way, with a film. False when it didn't take place.
    virtual bool SetClaimGoods() = 0;

    // Tells the player what is missing.
    static bool IsMeetCondition(const std::vector<ICondition>& conditions, bool showMessage);
    static bool IsMeetConsume(const std::vector<DefaultConsume>& consumes, bool showMessage);

    bool showMessage = true;

protected:
    virtual bool IsMeetExtractConditions(bool /*showMessage*/) const { return true; }
    // Called when the purchase is done and paid.
    virtual void OnClaim() {}
};

// A purchase put together on the spot.
class CallbackPurchaseOperation final : public BasePurchaseOperation {
public:
    CallbackPurchaseOperation(std::vector<DefaultConsume> costs, std::vector<ICondition> conditions,
                              std::function<bool()> tryClaim, std::function<void()> claimed = {})
        : consume(std::move(costs)), cond(std::move(conditions)), m_TryClaim(std::move(tryClaim)),
          onClaim(std::move(claimed)) {}

    std::vector<ICondition> GetPurchaseCondition() const override { return cond; }
    std::vector<DefaultConsume> GetPurchaseConsume() const override { return consume; }
    bool SetClaimGoods() override { return m_TryClaim && m_TryClaim(); }

protected:
    void OnClaim() override {
        if (onClaim) {
            onClaim();
        }
    }

private:
    std::vector<DefaultConsume> consume;
    std::vector<ICondition> cond;
    std::function<bool()> m_TryClaim;
    std::function<void()> onClaim;
};

} // namespace cafe
