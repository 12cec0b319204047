#pragma once

#include "core/MonoSingleton.h"
#include "engine/time/Routine.h"
#include "services/purchases/IIAP.h"
#include "services/purchases/PaidOrders.h"

namespace cafe {

// Sells for money, through the store that a port registers, and sees to it that what was paid for arrives.
// No screen of the game sells anything yet.
//
//     IAPManager::Instance().BuyProduct(1, {this, &X::Bought});    void Bought(bool isPaid, const IAPResult& result)
class IAPManager final : public MonoSingleton<IAPManager> {
public:
    static constexpr bool kOutlivesGame = true;
    static constexpr const char* PathInHierarchy = "Vex_SDK/IAPManager";

    using PaySuccess = Callback<bool, const IAPResult&>;

    static void Create() { Instance().Init(); }
    void Init();
    bool IsInit() const;
    void RegisterIAP(IAPTYPE iAPtype, std::unique_ptr<IIAP> iap);
    static IAPTYPE IAPtype() { return Instance().iapType_; }

    // Answers once. Whoever buys something else meanwhile gets what is paid later through `OnExtraGameData`.
    void BuyProduct(int ID, PaySuccess paySuccess);
    void RestoreTransaction(Callback<bool> restoreCall);
    // Who hands out what was paid late, by a player who had left the shop or the game. The first one stays. One order
    // comes every 3 s, the latest first; it has to be given and saved at once.
    void SetOnExtraGameData(PaySuccess onExtraGameData);
    // Has this player ever paid?
    static bool IsIAPBuy();

    // Null for a code that brings nothing.
    void GiftExchange(const std::string& giftCode, Callback<const GiftInfo*> giftCall);

    // ---- the products; none without a configuration
    const IAPConfig& Config() const { return config_; }
    std::string GetProdectPrice(int ID) const; // yuan
    int GetBuyNumByID(int ID) const;           // of the last with that number; -1 when there is none
    const IAPItem* GetIAPItemByID(int ID) const;
    const IAPItem* GetIAPItemByProductID(const std::string& productId) const;
    const IAPItem* GetIAPItemByCnDescribe(const std::string& text) const;

    void Started() override { StartRoutine(DeliverLate()); }

private:
    template <class T>
    const IAPItem* Find(T IAPItem::*member, const T& value) const;
    bool ReadConfig();

    void BuyResult(bool isPaid, int ID, const std::string& name);
    void PaidLate(bool isPaid, const std::string& product, const std::string& name);
    std::optional<PaidOrders::Order> Note(const std::string& name, int ID);
    void ExtraGameData(const PaidOrders::Order& order);
    void Deliver(const PaidOrders::Order& order, const PaySuccess& receiver);
    engine::Routine DeliverLate();

    bool isInit_ = false; // there is a configuration
    IAPConfig config_;
    IAPTYPE iapType_ = IAPTYPE::Free;
    std::unique_ptr<IIAP> iap_;

    int buyID_ = 0; // the purchase under way
    PaySuccess onPaySuccess_;

    PaidOrders orders_;
    std::vector<PaidOrders::Order> buyResultStack_; // wait for somebody to hand them out
    PaySuccess extraGameData_;
};

} // namespace cafe
