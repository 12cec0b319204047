#pragma once

#include "services/purchases/IAPConfig.h"

namespace cafe {

enum class IAPTYPE { None = 0, Free = 1, EngineIAP = 2, TolvexIAP = 3, Zelpovan = 4 };
BOOST_DESCRIBE_ENUM(IAPTYPE, None, Free, EngineIAP, TolvexIAP, Zelpovan)

// A store that takes the money. The game comes with none; a port registers its own with `IAPManager::RegisterIAP`.
class IIAP : public Object {
public:
    // Was it paid, the product's number, and the store's own name for the order. An order may be reported again, also
    // in another run: it is delivered once. A store that has no names for them leaves that empty.
    using BuyResult = Callback<bool, const std::string&, const std::string&>;

    virtual void Init(const IAPConfig& config) = 0;
    virtual void BuyProduct(const IAPItem& item, BuyResult buyResult) = 0;
    virtual void RestoreTransaction(Callback<bool> restoreCall) = 0;
    virtual void GiftExchange(const std::string& giftCode, Callback<const GiftInfo*> giftCall) = 0;
    // For orders that are paid later, or were when the game had ended.
    virtual void SetExtraGameData(BuyResult call) = 0;
};

} // namespace cafe
