/*
 * Answers two questions about the product table: which rows are subscriptions, and which product
 * matches a gift.
 */
#include "services/purchases/IAPConfig.h"

#include "core/ExtendMethods.h"

namespace cafe {

std::vector<IAPItem> IAPConfig::GetSubscriptionItems() const {
    std::vector<IAPItem> subscriptions = iAPConfig;
    std::erase_if(subscriptions, [](const IAPItem& item) { return item.ProductType != IAPProductType::Subscription; });
    return subscriptions;
}

int GiftInfo::ProductId(const IAPConfig& config) const {
    // The first row wins: a value of "600" finds the first BuyNum of 600.
    const auto item = std::ranges::find(config.iAPConfig, ExtendMethods::ToInt(value), &IAPItem::BuyNum);
    return propType == "golds" && item != config.iAPConfig.end() ? item->ID : -1;
}

} // namespace cafe
