#pragma once

#include "core/JsonUtil.h"

namespace cafe {

enum class IAPProductType { NonConsumable = 0, Consumable = 1, Subscription = 3 };
BOOST_DESCRIBE_ENUM(IAPProductType, NonConsumable, Consumable, Subscription)

// Something that is sold for money. What begins with CN is for China.
struct IAPItem {
    int ID = 0;             // the game's number for it
    std::string Product_ID; // the store's name
    int BuyNum = 0;         // how much the player gets
    std::string Describe, Price;
    IAPProductType ProductType = IAPProductType::Consumable;
    int SubscriptionTime = 0;
    std::string CN_Product_ID;
    int CN_Price = 0; // yuan
    int CN_BuyNum = 0;
    std::string CN_Describe;
    int CN_FirstBuyGiveNum = 0; // on top, the first time

    RECORD(IAPItem, ID, Product_ID, BuyNum, Describe, Price, ProductType, SubscriptionTime, CN_Product_ID, CN_Price,
           CN_BuyNum, CN_Describe, CN_FirstBuyGiveNum)
};

// All that is sold. Settings "VexSDK/IAP/<channel>/IAPConfig"; without it nothing is sold.
struct IAPConfig {
    std::vector<IAPItem> iAPConfig;

    std::vector<IAPItem> GetSubscriptionItems() const;

    RECORD(IAPConfig, iAPConfig)
};

// What a purchase came to: so much of that product, or nothing.
struct IAPResult {
    int ID = 0;
    int BuyNum = 0;
};

// What a code brought.
struct GiftInfo {
    std::string value;              // how much
    std::string propType = "golds"; // of what

    // The product that gives as much; -1 when there is none.
    int ProductId(const IAPConfig& config) const;
};

} // namespace cafe
