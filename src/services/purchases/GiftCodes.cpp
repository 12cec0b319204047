/*
 * Exchanges a typed code for goods through one web request. Exchange turns away hopeless calls
 * before asking, shows the loading dialog until the answer arrives, and lets Read turn the answer
 * into a gift with the help of IAPManager's product table. A refusal, a failed request and an
 * unusable answer all reach giftCall as null.
 */
#include "services/purchases/GiftCodes.h"

#include "engine/text/Utf.h"
#include "platform/HttpRequest.h"
#include "platform/NativeLoadingDialog.h"
#include "platform/Platform.h"
#include "platform/Settings.h"
#include "platform/Tools.h"
#include "services/purchases/IAPManager.h"

namespace cafe {
namespace {

struct GiftService {
    std::string address; // "https://…"

    RECORD(GiftService, address)
};

// What the service says: all of them texts.
struct GiftAnswer {
    std::string propType, num, status;

    RECORD(GiftAnswer, propType, num, status)
};

std::optional<GiftInfo> Read(const std::string& text) {
    const std::string json = Tools::Base64Decode(text);
    const auto answer = JsonValue::IsObject(json) ? JsonUtil::FromJson<GiftAnswer>(json, "gift code") : std::nullopt;
    if (!answer || answer->status == "-1") {
        return std::nullopt;
    }
    // num is a product's number, not an amount. With num "3" and a row 3 whose CN_BuyNum is 600,
    // the gift's value becomes "600"; an unknown product gives -1 and so no gift.
    const int count = IAPManager::Instance().GetBuyNumByID(ExtendMethods::ToInt(answer->num, -1));
    if (count <= 0) {
        return std::nullopt;
    }
    GiftInfo gift{std::to_string(count)};
    if (!answer->propType.empty()) {
        gift.propType = answer->propType;
    }
    return gift;
}

} // namespace

void GiftCodes::Exchange(const std::string& giftCode, Callback<const GiftInfo*> giftCall) {
    const std::string address = Settings::Read<GiftService>("GiftCodes").value_or(GiftService()).address;
    const std::size_t length = engine::utf::CountUnits(giftCode);
    if ((length != 5 && length != 6) || address.empty() || !Platform::IsAgreementAccepted()) {
        giftCall(nullptr);
        return;
    }
    NativeLoadingDialog::ShowLoading("", "Please Wait...");
    // The code may be typed twice: each asks for itself.
    WebRequest request;
    request.url = address + "?gameid=" + HttpRequest::Escape(giftCode) + "&exchange=yes";
    HttpRequest::Send(std::move(request), {[giftCall](bool ok, const WebRequest& answer) {
                          NativeLoadingDialog::HideLoading();
                          const std::optional<GiftInfo> gift = ok ? Read(answer.text) : std::nullopt;
                          // Points into this lambda's own gift, so the receiver must copy what it
                          // wants to keep.
                          giftCall(gift ? &*gift : nullptr);
                      }});
}

} // namespace cafe
