/*
 * Answers questions about the device and the build. Some go on to the Java bridge, the tools or
 * the preferences; the network and the language are read from the system through getifaddrs and
 * SDL. It keeps no state of its own.
 */
#include "platform/Platform.h"

#include "engine/files/Preferences.h"
#include "platform/AndroidJavaClassMgr.h"
#include "platform/Tools.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <memory>
#include <net/if.h>

namespace cafe {

bool Platform::IsRuntimeAndroid() {
    return AndroidJavaClassMgr::Instance().IsNative();
}
bool Platform::IsGooglePlay() {
    return Tools::GetChannelID() == ChannelID::C_GooglePlay;
}
bool Platform::IsDebug() {
    return Tools::IsDev();
}

bool Platform::IsAgreementAccepted() {
    // Without an entry the default "0" is read, which counts as not accepted.
    return engine::Preferences::Get().GetText("IsAgreement", "0") != "0";
}

// A connection that is up and leads beyond the device.
bool Platform::IsNetworkReachable() {
    ifaddrs* found = nullptr;
    if (getifaddrs(&found) != 0) {
        return true; // those who ask will see
    }
    // getifaddrs allocates the whole list; this holder frees it on both returns below.
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> all(found, &freeifaddrs);
    for (const ifaddrs* one = found; one != nullptr; one = one->ifa_next) {
        const bool isUp = (one->ifa_flags & IFF_UP) != 0 && (one->ifa_flags & IFF_RUNNING) != 0;
        // An interface without an address has a null ifa_addr, so that is tested before the family
        // is read.
        const int family = one->ifa_addr != nullptr ? one->ifa_addr->sa_family : AF_UNSPEC;
        if (isUp && (one->ifa_flags & IFF_LOOPBACK) == 0 && (family == AF_INET || family == AF_INET6)) {
            return true;
        }
    }
    return false;
}

Platform::Language Platform::SystemLanguage() {
    // SDL hands out one block, the preferred locale first, and one SDL_free releases it. The views
    // below point into it.
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), &SDL_free);
    if (!locales || locales->language == nullptr) {
        return Language::Other;
    }
    const std::string_view language = locales->language;
    const std::string_view country = locales->country != nullptr ? locales->country : "";
    // "zh" with "HK" gives TraditionalChinese; "zh" with "CN" or without a country gives Chinese.
    if (language == "zh") {
        const bool isTraditional = country == "TW" || country == "HK" || country == "MO";
        return isTraditional ? Language::TraditionalChinese : Language::Chinese;
    }
    return language == "ja" ? Language::Japanese : Language::Other;
}

} // namespace cafe
