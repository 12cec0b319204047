#pragma once

#include "core/Singleton.h"

namespace cafe {

// An order as the makers' payment service for phones takes it.
struct TolvexPayParams {
    std::string productId, productName, productDesc, price;
    std::string buyNum = "1", coinNum = "1", serverId = "1", serverName = "全平台", roleId = "ftq_67217090",
                roleName = "角色1", roleLevel, payNotifyUrl = "0", vip = "0", extension = "0";

    RECORD(TolvexPayParams, productId, productName, productDesc, price, buyNum, coinNum, serverId, serverName, roleId,
           roleName, roleLevel, payNotifyUrl, vip, extension)
};

// The way to that service, a class of the phone's native layer. Settings "TolvexIAP".
class TolvexIAP final : public Singleton<TolvexIAP> {
public:
    static constexpr bool kOutlivesGame = true;

    // Was it paid, the product's number, and the service's name for the order.
    using PaySuccess = Callback<bool, const std::string&, const std::string&>;

    void init();
    // The product's number in the game and at the service, and its price in yuan. What is no number isn't sold.
    void BuyProduct(const std::string& s_ID, const std::string& productId, const std::string& s_price,
                    const std::string& des, PaySuccess callBackAction);
    void Buy(const TolvexPayParams& param, PaySuccess paySuccess);
    static std::string encodePayParams(const TolvexPayParams& param);

    // What the service answered, as JSON. Only for the product that was ordered, and once; anything else is no payment.
    void OnPaySuc(const std::string& resultInfo);

private:
    int productID_ = -1; // that is being paid
    PaySuccess onPaySuccess_;
};

} // namespace cafe
