#pragma once

#include "branches/managers/SubbranchShopManagerUtility.h"
#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// A manager's next level. It costs diamonds, and sometimes pieces of his own contract.
class ShopManagerLevelUpPurchaseOperation final : public BasePurchaseOperation {
public:
    explicit ShopManagerLevelUpPurchaseOperation(std::string_view id);

    bool HasNextLevel() const { return next != nullptr; }
    std::int64_t GetDiamondPrice() const { return now != nullptr ? now->LvUpDiamondPrice : 0; }
    std::vector<DefaultConsume> GetRankupGoods() const; // all but the diamonds

    // There is a next level, and all goods for it but the diamonds are there.
    bool IsReadyForLevel() const;
    // Nothing but diamonds is missing, and today a film may still make up for them.
    bool CanUseFilm() const;
    static int TodayADLevelUpRemainCount();
    static void ReleaseADLevelUpShopManagerRemainCount(); // one was watched
    // Tells the player what is missing, if anything.
    bool CheckAndTell() const;

    std::vector<ICondition> GetPurchaseCondition() const override;
    std::vector<DefaultConsume> GetPurchaseConsume() const override;
    bool SetClaimGoods() override;

    const ShopManagerCfg_Lv* now = nullptr; // null for somebody who doesn't work for the player
    const ShopManagerCfg_Lv* next = nullptr;

protected:
    void OnClaim() override;

private:
    std::string id_;
};

} // namespace cafe
