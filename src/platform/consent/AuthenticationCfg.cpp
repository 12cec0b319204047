/*
 * Fetches a list of credentials from the settings host and copies one entry into the
 * Authentication singleton. Request lets the first call of a run through to Ask, which tries two
 * HTTP ways in turn and hands the first good answer to Apply. Apply parses the text, picks an
 * entry by the asset's netCfg and overwrites the service's fields.
 */
#include "platform/consent/AuthenticationCfg.h"

#include "core/JsonUtil.h"
#include "platform/DelayCallAction.h"
#include "platform/HttpRequest.h"
#include "platform/consent/Authentication.h"
#include "platform/consent/DefaultAuthentication.h"

namespace cafe {

// The first of several equal names wins. The pointer leads into data, so it holds just as long as
// the list isn't changed.
const AuthenticationCfg::DataItem* AuthenticationCfg::RootName::GetByName(std::string_view name) const {
    const auto found = std::find_if(data.begin(), data.end(), [&](const DataItem& item) { return item.name == name; });
    return found == data.end() ? nullptr : &*found;
}

void AuthenticationCfg::Request() {
    // The flag is set before Ask runs, so a second call does nothing even while the first answer
    // is pending. Retries therefore go to Ask directly.
    if (!std::exchange(Instance().isAsked_, true)) {
        Instance().Ask();
    }
}

// By the direct way first, then by the device's own; then once more a little later.
void AuthenticationCfg::Ask() {
    const auto asset = AuthenticationAsset::GetConfig();
    // Checked again on each retry, so the retries end once a pi is stored.
    if (!asset || asset->settingsHost.empty() || !DefaultAuthentication().GetPi().empty()) {
        return;
    }
    const std::string url = asset->settingsHost + "/api/get_authentication_setting.php";
    HttpRequest::GetReq(url, {this, [this, url](const HttpRet& direct) {
                                  if (direct.code == 0) {
                                      Apply(direct.text);
                                      return;
                                  }
                                  HttpRequest::Get(
                                      url, {this, [this](bool ok, const WebRequest& answer) {
                                                if (ok) {
                                                    Apply(answer.text);
                                                } else {
                                                    // Starts over with both ways, and does so again
                                                    // after each round in which both fail.
                                                    DelayCallAction::DelayStart(3, {this, &AuthenticationCfg::Ask});
                                                }
                                            }});
                              }});
}

void AuthenticationCfg::Apply(const std::string& text) {
    RootName root;
    try {
        JsonValue::Parse(text, [&](JsonValue parsed) { detail::Read(parsed, root); });
    } catch (const std::exception&) { // whose words may hold a part of the keys
        Log::w("authentication", Format("settings of {} bytes can't be read", text.size()));
        return;
    }
    const AuthenticationAsset asset = AuthenticationAsset::GetConfig().value_or(AuthenticationAsset());
    // netCfg counts from 1: 1 means titles[0]. 0 wraps round to a huge index, fails the size test
    // and falls through to the first entry. A title that has no entry of its name gives null, not
    // the first entry.
    const auto title = static_cast<std::size_t>(asset.netCfg - 1);
    const DataItem* item = asset.netCfg == 99            ? root.GetByName("universal")
                           : title < asset.titles.size() ? root.GetByName(asset.titles[title])
                           : root.data.empty()           ? nullptr
                                                         : &root.data.front();
    // Without a match the service keeps the credentials that it had.
    if (item != nullptr) {
        Authentication& service = Authentication::Instance();
        service.appID = item->appID;
        service.secretKey = item->secretKey;
        service.bizId = item->bizId;
    }
}

} // namespace cafe
