#pragma once

#include "core/Common.h"

namespace cafe {

enum class PlatformEnum { ZLP = 0, IOS_cn = 1, IOS_GP = 2, Vorn_cn = 3, Other = 4 };
BOOST_DESCRIBE_ENUM(PlatformEnum, ZLP, IOS_cn, IOS_GP, Vorn_cn, Other)

// What the game is built for, and where it runs.
struct Platform {
    static constexpr bool IsEditor = false;
    static constexpr bool IsAndroid = true; // the phone's layout, also on a desktop
    static constexpr bool IsiOS = false;
    static constexpr bool IsWebGL = false;
    static constexpr bool IsBugly = false, IsTalkingData = false, IsUmeng = false, IsBeacon = false;

    static bool IsRuntimeAndroid(); // a phone's native layer is there to be asked
    static bool IsGooglePlay();
    static bool IsDebug();

    // Before the player has accepted the agreement nothing that he does or has leaves the device.
    static bool IsAgreementAccepted();
    static bool IsNetworkReachable();

    enum class Language { Chinese, TraditionalChinese, Japanese, Other };
    static Language SystemLanguage();
};

} // namespace cafe
