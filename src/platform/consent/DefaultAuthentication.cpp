/*
 * Connects the consent dialogs to the game's preferences, device permissions, clock and messages.
 * Name, ID number and pi pass through Hide on the way in and Reveal on the way out, which encrypt
 * and decrypt them with one key from a file. An empty string stands for a missing value
 * throughout, so callers needn't tell "never saved" from "can't be read".
 */
#include "platform/consent/DefaultAuthentication.h"

#include "core/AesGcm.h"
#include "core/FileUtil.h"
#include "core/KeyValueTools.h"
#include "platform/AndroidJavaClassMgr.h"
#include "platform/Tools.h"
#include "platform/consent/Authentication_Flow.h"

#include <boost/algorithm/hex.hpp>
#include <openssl/rand.h>

namespace cafe {
namespace {

constexpr std::string_view kName = "AuthenticationName", kIdNumber = "AuthenticationIdNumber", kPi = "AuthenticationPi",
                           kIsAgreement = "IsAgreement";

// Made the first time that there is something to hide.
std::string SecretKey(bool makes) {
    const FileUtil::Path folder = FileUtil::Persistent("identity"), file = folder / "key";
    std::string key = FileUtil::ReadFileByPath(file);
    // Reading passes false: a fresh key couldn't open what an earlier one had encrypted, so none
    // is made for it.
    if (!key.empty() || !makes) {
        return key;
    }
    unsigned char bytes[16];
    if (RAND_bytes(bytes, sizeof bytes) != 1) {
        throw std::runtime_error("no random bytes");
    }
    // The 16 bytes become 32 hex characters, and this text itself is what gets stored and handed
    // to AesGcm.
    boost::algorithm::hex_lower(std::begin(bytes), std::end(bytes), std::back_inserter(key));
    using std::filesystem::perms;
    std::filesystem::create_directories(folder);
    std::filesystem::permissions(folder, perms::owner_all); // before there is anything to read in it
    // Has to succeed before the key is used, or the value would be encrypted with a key that is
    // gone in the next run.
    if (!FileUtil::WriteFileByPath(file, key)) {
        throw std::runtime_error("the key can't be kept");
    }
    std::filesystem::permissions(file, perms::owner_read | perms::owner_write);
    return key;
}

// What can't be hidden isn't kept; then the player is asked again next time.
void Hide(std::string_view preference, const std::string& value) {
    std::string hidden;
    try {
        // An empty value is stored as it is, without making a key.
        hidden = value.empty() ? "" : AesGcm::Encrypt(value, SecretKey(true));
    } catch (const std::exception& e) {
        Log::e("authentication", e.what());
    }
    // Written after a failure too: hidden is still empty then and replaces the older value, so no
    // outdated identity stays behind.
    KeyValueTools::SetString(preference, hidden);
}

std::string Reveal(std::string_view preference) {
    const std::string hidden = KeyValueTools::GetString(preference);
    if (hidden.empty()) {
        return "";
    }
    try {
        return AesGcm::Decrypt(hidden, SecretKey(false));
    } catch (const std::exception&) {
        Log::w("authentication", Format("{} belongs to another copy of the game", preference));
        return "";
    }
}

} // namespace

void DefaultShowMsg::ShowMsg(const std::string& msg) {
    Authentication_Flow::ShowMsg(msg);
}

void DefaultAuthentication::SaveAuthentication(const std::string& name, const std::string& idNumber) {
    Hide(kName, name);
    Hide(kIdNumber, idNumber);
}
void DefaultAuthentication::SavePi(const std::string& pi) {
    Hide(kPi, pi);
}
std::string DefaultAuthentication::GetName() {
    return Reveal(kName);
}
std::string DefaultAuthentication::GetIDNumber() {
    return Reveal(kIdNumber);
}
// Anything but an empty result marks the player as identified: AuthenticationCfg::Ask and
// Pop_Authentication::IfNeedOpen both stop on it. If it can't be decrypted, the identity dialog
// comes back.
std::string DefaultAuthentication::GetPi() {
    return Reveal(kPi);
}

std::string DefaultPermission::GetIsAgreement() {
    return KeyValueTools::GetString(kIsAgreement, "0");
}
void DefaultPermission::SaveAgreement(const std::string& status) {
    KeyValueTools::SetString(kIsAgreement, status);
}
bool DefaultPermission::IsGranted(const std::string& permission) {
    return AndroidJavaClassMgr::Instance().IsGranted(permission);
}

// Pop_NonageTip waits for Tools::IsGetServerTime before it reads this.
std::int64_t DefaultServerTime::GetServerTime() {
    return Tools::GetNowTimeStamp();
}

} // namespace cafe
