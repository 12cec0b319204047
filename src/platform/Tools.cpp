/*
 * Answers questions about the channel, the device and the clock with the help of the Java bridge
 * and GetServerTime, and adds helpers for time texts, MD5, random letters and colours. The
 * channel, the version texts, the development flag and the permissions are asked at first use and
 * kept in the singleton for the run. The device's id and the install day lie in the preferences
 * and so outlast it; the id is also written to files, against which GetDeviceID checks it.
 */
#include "platform/Tools.h"

#include "core/FileUtil.h"
#include "core/KeyValueTools.h"
#include "engine/files/Files.h"
#include "platform/VexSDK.h"

#include <boost/algorithm/hex.hpp>
#include <cctype>
#include <chrono>
#include <openssl/evp.h>
#include <random>

namespace cafe {
namespace {

constexpr std::string_view kDevicePreference = "tolvex_device", kInstallDay = "tolvInstallDay";

struct ChannelMark {
    std::string_view part; // of the package's name
    ChannelID channel;
};
// Searched from the top, and the first part found wins: "com.a.mi.tt" is C_MI, not C_TapTap. A new
// mark's place matters when a package's name can hold two of them.
constexpr ChannelMark kMarks[] = {
    {".nearme.gamecenter", ChannelID::C_OPPO},
    {".vivo", ChannelID::C_VIVO},
    {".huawei", ChannelID::C_HuaWei},
    {".mi", ChannelID::C_MI},
    {".tx", ChannelID::C_TX},
    {".uc", ChannelID::C_UC},
    {".mz", ChannelID::C_MZ},
    {".m4399", ChannelID::C_M4399},
    {".m3839", ChannelID::C_M3839},
    {".samsung", ChannelID::C_Samsung},
    {".baidu", ChannelID::C_Baidu},
    {".nubia", ChannelID::C_Nubia},
    {".qihoo", ChannelID::C_Qihoo360},
    {".yyh", ChannelID::C_YYH},
    {".ylh", ChannelID::C_YLH},
    {".aibei", ChannelID::C_TapTap},
    {".tt", ChannelID::C_TapTap},
    {".quick", ChannelID::C_TapTap},
};

std::string Digest(std::string_view source) {
    // MD5 gives 16 bytes, which become 32 lower-case digits.
    std::array<unsigned char, 16> digest{};
    EVP_Digest(source.data(), source.size(), digest.data(), nullptr, EVP_md5(), nullptr);
    std::string digits;
    boost::algorithm::hex_lower(digest, std::back_inserter(digits));
    return digits;
}

// Asked the first time only.
template <class T, class F>
const T& Once(std::optional<T>& kept, F ask) {
    // The optional tells "not asked yet" from an answer that is empty or false, so such an answer
    // isn't asked for again either.
    if (!kept) {
        kept = ask();
    }
    return *kept;
}

} // namespace

ChannelID Tools::DetectChannel(std::string_view channelName, const std::string& packageName) {
    if (channelName == "GooglePlay") {
        return ChannelID::C_GooglePlay;
    }
    if (channelName == "TapTap") {
        return ChannelID::C_TapTap;
    }
    std::string name = packageName;
    // The marks are in lower case, so the name has to be too. The letters pass as unsigned char
    // because tolower isn't defined for negative values.
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
    for (const ChannelMark& mark : kMarks) {
        if (name.find(mark.part) != std::string::npos) {
            return mark.channel;
        }
    }
    return name == "&ios&" ? ChannelID::C_IOS : ChannelID::C_Other;
}

ChannelID Tools::GetChannelID() {
    ChannelID& channel = Instance().channelID_;
    // C_None means not detected yet. DetectChannel doesn't return it, since an unknown package
    // ends as C_Other, so the detection runs once.
    if (channel == ChannelID::C_None) {
        channel = DetectChannel(VexSDK::ChannelName(), Device().GetPackageName());
    }
    return channel;
}

bool Tools::IsGooglePlayOrIOS() {
    return GetChannelID() == ChannelID::C_GooglePlay || GetChannelID() == ChannelID::C_IOS;
}
bool Tools::IsShowLuckyBtn() {
    return GetChannelID() != ChannelID::C_HuaWei && GetChannelID() != ChannelID::C_MI;
}

const std::string& Tools::GetAppVersion() {
    return Once(Instance().appVersion_, [] { return Device().GetAppVer(); });
}
const std::string& Tools::GetAppVersionCode() {
    return Once(Instance().appVersionCode_, [] { return Device().GetAppVersionCode(); });
}
bool Tools::IsDev() {
    return Once(Instance().isDev_, [] { return Device().IsDev(); });
}
const std::string& Tools::GetPermisions() {
    return Once(Instance().permisions_, [] {
        std::string names = Device().GetPermisions();
        Log::i("GetPermisions", names);
        return names;
    });
}

void Tools::RequestPermissions(const std::string& permissions) {
    if (!permissions.empty()) {
        Device().RequestPermissions(permissions);
    }
}

void Tools::ShowNativeAlert(const std::string& sTitle, const std::string& sMsg, const std::string& sOneBtn,
                            const std::string& sTwoBtn, Callback<> btnOneCall, Callback<> btnTwoCall) {
    // Set before the alert is shown, so that a quick answer finds its callbacks. They are captured
    // by value, as the answer comes after this method has returned. A choice other than "1" or "2"
    // calls neither.
    VexSDK::Instance().OnAlertCallBack = {[btnOneCall, btnTwoCall](const std::string& choice) {
        if (choice == "1") {
            btnOneCall();
        } else if (choice == "2") {
            btnTwoCall();
        }
    }};
    Device().ShowAlert(sTitle, sMsg, sOneBtn, sTwoBtn);
}

bool Tools::IsChinese() {
    // Simplified Chinese alone counts; for TraditionalChinese this is false.
    return Platform::SystemLanguage() == Platform::Language::Chinese;
}

// Kept in the preferences and beside the saves: only both together are this device's.
std::string Tools::GetDeviceID() {
    const std::string folder = Device().GetInternalPath();
    const std::string known = KeyValueTools::GetString(kDevicePreference);
    std::string copy = FileUtil::ReadFile("device");
    // The file in the internal folder is read when the first copy is missing or empty.
    if (copy.empty() && !folder.empty()) {
        copy = FileUtil::ReadFileByPath(FileUtil::Path(folder) / "device");
    }
    if (!known.empty() && copy == known) {
        return known;
    }
    // Reached when the two notes don't match. Preference "a" with copy "b", or no preference at
    // all, gives a new id; preference "a" without a copy stays "a", and the lines below write its
    // copies again.
    const std::string id = known.empty() || !copy.empty() ? md5(RandomString(24, true)) : known;
    KeyValueTools::SetString(kDevicePreference, id);
    FileUtil::WriteFile("device", id);
    if (!folder.empty()) {
        FileUtil::WriteFileByPath(FileUtil::Path(folder) / "device", id);
    }
    return id;
}

std::int64_t Tools::GetDayFormTimeStamp(std::int64_t timestamp) {
    // floor rounds down before 1970 as well: 86400 is day 1, and -1 is day -1, where a plain
    // division would give 0.
    return std::chrono::floor<std::chrono::days>(std::chrono::seconds(timestamp)).count();
}

std::tm Tools::GetDateTime(std::int64_t timeStamp, bool toLocal) {
    return DateTimeExtension::ToDateTime(timeStamp, toLocal).value_or(*DateTimeExtension::ToDateTime(0));
}

std::string Tools::StringTime(std::int64_t offsetTime, const std::string& format) {
    // The stamp is already moved by the UTC offset, so GetDateTime is told not to convert it to
    // local time again.
    const std::tm date = GetDateTime(GetNowTimeStamp() + GetServerTime::UTC_Offset() + offsetTime, false);
    return DateTimeExtension::ToText(date, format.c_str());
}

std::string Tools::FormatTime(std::int64_t time) {
    // 93784 seconds are 1 day, 2 hours, 3 minutes and 4 seconds: "1.02:03:04". Without a whole day
    // the part before the dot is left out.
    const std::int64_t days = time / 86400;
    return (days > 0 ? std::to_string(days) + "." : "") +
           Format("{:02}:{:02}:{:02}", time / 3600 % 24, time / 60 % 60, time % 60);
}

std::int64_t Tools::InstallDay() {
    const std::int64_t first = KeyValueTools::GetLong(kInstallDay);
    // 0 stands for "no day stored". The first call stores today and returns 0; with 20000 stored,
    // day 20003 gives 3. ServerTimeQuery calls this right after the clock is set, so that the
    // stored day comes from the right time.
    if (first == 0) {
        KeyValueTools::SetLong(kInstallDay, GetTotalDay());
        return 0;
    }
    return GetTotalDay() - first;
}

std::string Tools::FormatTime1(std::int64_t value, bool isHMSFomart) {
    value = std::max<std::int64_t>(value, 0);
    // 90005 seconds are a day, an hour and 5 seconds. The day falls away by the remainder of 24,
    // which leaves "1:00:05". A negative value has become 0 above.
    const std::int64_t hours = value / 3600 % 24;
    const std::string rest = ExtendMethods::ToMinSecond(value % 3600);
    if (hours > 0) {
        return std::to_string(hours) + ":" + rest;
    }
    return (isHMSFomart ? "00:" : "") + rest;
}

std::string Tools::md5(std::string_view source) {
    // An empty source is logged and gets no digest, so a caller can tell it from a real one by its
    // length.
    if (source.empty()) {
        Log::e("需要 MD5 的字符串为空");
        return "";
    }
    return Digest(source);
}

std::string Tools::md5file(const std::filesystem::path& file) {
    const std::optional<std::string> bytes = engine::ReadFile(file);
    if (!bytes) {
        throw std::runtime_error("md5file() fail, error:" + file.string() + " can't be read");
    }
    // Goes to Digest directly, because md5 would turn an empty file away; here it gets a digest
    // like other files.
    return Digest(*bytes);
}

// Not from the game's own chance, which can be repeated.
std::string Tools::RandomString(int size, bool lowerCase) {
    std::random_device chance;
    // Both ends are included, which makes 26 letters. A size of 0 or less gives an empty text.
    std::uniform_int_distribution<int> letter(0, 25);
    std::string text;
    for (int i = 0; i < size; ++i) {
        text += static_cast<char>((lowerCase ? 'a' : 'A') + letter(chance));
    }
    return text;
}

Color Tools::GetColorHex(std::string_view strHexColor) {
    // The digits and the length are checked first, so ToColor gets nothing but "#" with 6 or 8 hex
    // digits. "#00A2FF" passes; "#FFF" and "00A2FF" give the transparent colour.
    const bool isHex = strHexColor.starts_with('#') &&
                       strHexColor.find_first_not_of("0123456789abcdefABCDEF", 1) == std::string_view::npos;
    return isHex && (strHexColor.size() == 7 || strHexColor.size() == 9) ? ExtendMethods::ToColor(strHexColor)
                                                                         : Color{0, 0, 0, 0};
}

} // namespace cafe
