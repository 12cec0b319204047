#pragma once

#include "core/Base64.h"
#include "core/ExtendLists.h"
#include "core/Singleton.h"
#include "core/TimeHelper.h"
#include "platform/AndroidJavaClassMgr.h"

#include <filesystem>

namespace cafe {

// Where the game was handed out.
enum class ChannelID {
    C_None = 0,
    C_OPPO = 1,
    C_VIVO = 2,
    C_HuaWei = 3,
    C_MI = 4,
    C_TX = 5,
    C_UC = 6,
    C_MZ = 7,
    C_M4399 = 8,
    C_Samsung = 9,
    C_Baidu = 10,
    C_Nubia = 11,
    C_Qihoo360 = 12,
    C_YYH = 13,
    C_TapTap = 14,
    C_M3839 = 15,
    C_YLH = 16,
    C_IOS = 30,
    C_GooglePlay = 40,
    C_ZPL = 50,
    C_Other = 90,
};
BOOST_DESCRIBE_ENUM(ChannelID, C_None, C_OPPO, C_VIVO, C_HuaWei, C_MI, C_TX, C_UC, C_MZ, C_M4399, C_Samsung, C_Baidu,
                    C_Nubia, C_Qihoo360, C_YYH, C_TapTap, C_M3839, C_YLH, C_IOS, C_GooglePlay, C_ZPL, C_Other)

// Questions to the device and to the game's clock. What can't change during a run is asked once.
class Tools final : public Singleton<Tools> {
public:
    static constexpr bool kOutlivesGame = true;

    // ---- the channel
    static ChannelID GetChannelID();
    static std::string GetChannelStr() { return std::string(engine::EnumName(GetChannelID())); }
    // By the name in the settings, or by the app's package: ".vivo" anywhere in it.
    static ChannelID DetectChannel(std::string_view channelName, const std::string& packageName);

    static bool IsGooglePlayOrIOS();
    static bool IsShowLuckyBtn(); // some shops allow no games of chance

    // ---- the device
    static const std::string& GetAppVersion();
    static const std::string& GetAppVersionCode();
    static std::string_view GetPlatformName() { return "Android"; } // the folder of its settings; also on a desktop
    static bool IsDev();
    static const std::string& GetPermisions();
    static void RequestPermissions(const std::string& permissions);
    static bool IsNotificationOpen() { return Device().IsMessageNotificationServiceOpen(); }
    static void OpenNotificationSetting() { Device().OpenNotification(); }
    static std::string GetIdfa() { return Device().GetUUID(); }
    static void CopyToClipboard(const std::string& input) { Device().CopyTextToClipboard(input); }
    static void InitSelfCrash() { Device().InitSelfCrash(); }
    static void TestCrash() { Device().TestCrash(); }
    static void ExitGame() { Device().ExitGame(); }
    static void ReStart() { Device().ReStart(); }
    static int GetDiskFreeSpace() { return ExtendMethods::ToInt(Device().GetFreeSpace()); }
    // A new alert takes the place of one that isn't answered yet, whose buttons then do nothing.
    static void ShowNativeAlert(const std::string& sTitle, const std::string& sMsg, const std::string& sOneBtn,
                                const std::string& sTwoBtn, Callback<> btnOneCall, Callback<> btnTwoCall);
    static bool IsChinese();
    // This copy of the game on this device. A copied or broken note of it makes a new one.
    static std::string GetDeviceID();
    static std::string GetTkID() { return GetDeviceID(); } // by which analytics know this device
    std::string IOSADFA;

    // ---- the clock
    static std::int64_t GetNowTimeStamp() { return GetServerTime::Now(); }
    static bool IsGetServerTime() { return GetServerTime::IsGetServerTime(); }
    static std::int64_t GetNow24TimeStamp() { return GetServerTime::GetNow24TimeStamp(); }
    static std::int64_t GetNow24OverTimeStamp() { return GetNow24TimeStamp() - GetNowTimeStamp(); } // seconds left
    static std::int64_t GetAfterTime(int hour) { return GetNowTimeStamp() + std::int64_t{hour} * 3600; }
    static std::int64_t GetNextWeekMondayTime() { return GetServerTime::GetNextWeekMondayTime(); }
    static std::int64_t GetTotalDay(bool isLocal = true) { return GetServerTime::GetTotalDay(isLocal); }
    static std::int64_t GetDayFormTimeStamp(std::int64_t timestamp);
    // A moment that no calendar has is the beginning of 1970.
    static std::tm GetDateTime(std::int64_t timeStamp, bool toLocal);
    // The player's date and time in so many seconds: "2026-12-27 09:30:00"; or now, in a pattern of `strftime`.
    static std::string GetStringTime(std::int64_t offsetTime) { return StringTime(offsetTime, "%Y-%m-%d %H:%M:%S"); }
    static std::string GetStringTime(const std::string& format) { return StringTime(0, format); }
    // Days since the clock was right for the first time.
    static std::int64_t InstallDay();
    // "1:00:05", "01:05"; with `isHMSFomart` always with hours: "00:01:05". Whole days aren't shown.
    static std::string FormatTime1(std::int64_t value, bool isHMSFomart = false);

    static std::string FormatTime(std::int64_t time); // "01:00:05", "2.00:00:00" for two days

    // ---- texts, colours, lists
    static std::string md5(std::string_view source);
    static std::string md5file(const std::filesystem::path& file); // throws when it can't be read
    static std::string Base64Encode(std::string_view message) { return Base64::Encode(message); }
    static std::string Base64Decode(std::string_view message) { return Base64::Decode(message).value_or(""); }
    static std::string RandomString(int size, bool lowerCase);
    static Color GetColorHex(std::string_view strHexColor); // "#00A2FF"; transparent when it can't be read
    static Color GetColor255(float r, float g, float b, float a = 255) { return {r / 255, g / 255, b / 255, a / 255}; }
    template <class List>
    static std::vector<ExtendMethods::ItemOf<List>> RandomSortList(const List& list) {
        std::vector<ExtendMethods::ItemOf<List>> sorted;
        for (const auto& item : list) {
            sorted.insert(sorted.begin() + engine::Random::Get().Int(0, ExtendMethods::CountOf(sorted) + 1), item);
        }
        return sorted;
    }
    template <class List>
    static auto RandomSort(const List& array) {
        return RandomSortList(array);
    }

private:
    static std::string StringTime(std::int64_t offsetTime, const std::string& format);
    static AndroidJavaClassMgr& Device() { return AndroidJavaClassMgr::Instance(); }

    ChannelID channelID_ = ChannelID::C_None;
    std::optional<std::string> appVersion_, appVersionCode_, permisions_;
    std::optional<bool> isDev_;
};

} // namespace cafe
