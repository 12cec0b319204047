#include "drive/Wording.h"

#include "config/LanguageManager.h"
#include "engine/text/Utf.h"

#include <iconv.h>
#include <regex>

namespace drive {
namespace {

using cafe::LanguageManager;
using cafe::MultiLanguageType;

// Only the characters that come from China.
std::string HanOf(const std::string& words) {
    constexpr char32_t kFirst = 0x4E00, kLast = 0x9FFF;
    std::string han;
    for (std::size_t at = 0; at < words.size();) {
        if (const char32_t code = engine::utf::Next(words, at); code >= kFirst && code <= kLast) {
            engine::utf::Append(han, code);
        }
    }
    return han;
}

// Japanese shares many characters with Chinese, but not the simplified ones: its own encoding has no place for them.
bool AreUsedInJapan(std::string han) {
    const iconv_t encoder = iconv_open("CP932", "UTF-8");
    if (encoder == reinterpret_cast<iconv_t>(-1)) {
        return true; // this system can't tell
    }
    std::string encoded(han.size(), '\0');
    char *from = han.data(), *to = encoded.data();
    std::size_t left = han.size(), room = encoded.size();
    iconv(encoder, &from, &left, &to, &room);
    iconv_close(encoder);
    return left == 0;
}

// The tables would have said it differently.
bool IsUntranslated(const std::string& words) {
    const LanguageManager& texts = LanguageManager::Instance();
    return texts.Find(words) != nullptr && texts.GetText(words) != words;
}

} // namespace

bool IsBareId(const std::string& words) {
    static const std::regex kIdOrPlace(R"([A-Za-z]{2}_\w|\{\d\})");
    return std::regex_search(words, kIdOrPlace) || (HanOf(words).empty() && IsUntranslated(words));
}

bool IsStrayChinese(const std::string& words) {
    const MultiLanguageType language = LanguageManager::Instance().Language();
    const std::string han = HanOf(words);
    if (han.empty() || language <= MultiLanguageType::Chinese) {
        return false;
    }
    return language != MultiLanguageType::Japanese || IsUntranslated(words) || !AreUsedInJapan(han);
}

} // namespace drive
