/*
 * Sends orders to a payment class of the phone's native layer and waits for the answer. BuyProduct
 * checks the numbers and fills in the order, Buy remembers product and receiver and sends it as
 * JSON, and OnPaySuc matches what comes back with the remembered product. There is room for one
 * order at a time, so a newer one replaces the older.
 */
#include "services/purchases/TolvexIAP.h"

#include "core/KeyValueTools.h"
#include "platform/AndroidJavaClassMgr.h"
#include "platform/NativeAnswers.h"
#include "platform/Settings.h"

namespace cafe {

NATIVE_ANSWER("TolvexIAP", TolvexIAP, OnPaySuc);

namespace {

struct PayService {
    std::string javaClass, appId, privateKey;

    RECORD(PayService, javaClass, appId, privateKey)
};

struct PayAnswer {
    // Only a payResult of 0 means paid, so the default of -1 counts as unpaid.
    int payResult = -1, productId = -1;
    std::string orderID;

    RECORD(PayAnswer, payResult, productId, orderID)
};

// False where there is no such service. What the call holds is never logged.
bool Call(const PayService& service, std::string_view method, const std::vector<std::string>& arguments) {
    AndroidJavaClassMgr& phone = AndroidJavaClassMgr::Instance();
    try {
        phone.CallStatic(service.javaClass, method, arguments);
        return phone.IsNative();
    } catch (const std::exception&) {
        return false;
    }
}

PayService Service() {
    return Settings::Read<PayService>("TolvexIAP").value_or(PayService());
}

} // namespace

void TolvexIAP::init() {
    const PayService service = Service();
    Call(service, "init", {service.appId, "", service.privateKey});
}

void TolvexIAP::BuyProduct(const std::string& s_ID, const std::string& productId, const std::string& s_price,
                           const std::string& des, PaySuccess callBackAction) {
    Log::i(Format("ID:{},productId:{},s_price{}元,des{}", s_ID, productId, s_price, des));
    if (ExtendMethods::ToInt(s_ID, -1) < 0 || ExtendMethods::ToInt(s_price, -1) < 0) {
        callBackAction(false, productId, "");
        return;
    }
    TolvexPayParams order;
    order.productId = productId;
    order.productName = order.productDesc = des;
    order.price = s_price;
    order.roleLevel = KeyValueTools::GetString("LevelNow", "1");
    Buy(order, std::move(callBackAction));
    Log::i("------发起支付");
}

void TolvexIAP::Buy(const TolvexPayParams& param, PaySuccess paySuccess) {
    // Stored before the call, because OnPaySuc finds the order only through these two members.
    productID_ = ExtendMethods::ToInt(param.productId, -1);
    onPaySuccess_ = std::move(paySuccess);
    if (!Call(Service(), "Pay", {encodePayParams(param)})) { // nobody will ever answer
        std::exchange(onPaySuccess_, {})(false, param.productId, "");
    }
}

std::string TolvexIAP::encodePayParams(const TolvexPayParams& param) {
    return JsonUtil::ToJson(param);
}

void TolvexIAP::OnPaySuc(const std::string& resultInfo) {
    const auto answer =
        JsonValue::IsObject(resultInfo) ? JsonUtil::FromJson<PayAnswer>(resultInfo, "payment") : std::nullopt;
    if (!answer) {
        // The receiver stays set here, so it may hear a false first and the real result later.
        onPaySuccess_(false, "-1", ""); // the payment may still be reported
    } else if (answer->productId == productID_) {
        // For product 12, payResult 0 and orderID "A1" the receiver gets true, "12" and "A1". It
        // is taken out of the member first, so it may start another order itself.
        std::exchange(onPaySuccess_, {})(answer->payResult == 0, std::to_string(productID_), answer->orderID);
    } else {
        Log::w(Format("===a payment for product {}, and {} was ordered", answer->productId, productID_));
    }
}

} // namespace cafe
