#include "game/Words.h"

#include "engine/base/Log.h"
#include "engine/files/Bundles.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Text.h"

#include <cstdio>

namespace cafe {

COMPONENT(LanguageTextComponent);

std::string Words(std::string_view id) {
    const auto bytes = engine::Bundles::Get().Find("global", "text", id);
    if (!bytes) {
        return std::string(id);
    }
    const engine::Doc languages = engine::Doc::Unpack(*bytes);
    return languages.Items().empty() ? std::string(id) : languages.Items().front().Text();
}

std::string ShortNumber(std::int64_t number) {
    constexpr const char* kUnits[] = {"K", "M", "B", "T", "Q"};
    if (number < 1000) {
        return std::to_string(number);
    }
    std::size_t unit = 0;
    for (; number >= 1000000 && unit + 1 < std::size(kUnits); ++unit) {
        number /= 1000;
    }
    return engine::Format("{}.{}{}", number / 1000, number % 1000 / 100, kUnits[unit]);
}

std::string ShortTime(std::int64_t seconds) {
    char text[32];
    std::snprintf(text, sizeof text, "%02lld:%02lld", static_cast<long long>(seconds / 60),
                  static_cast<long long>(seconds % 60));
    return text;
}

void LanguageTextComponent::Created() {
    if (_LanguageID.empty()) {
        return;
    }
    // Shown as it is, a missing text can't be overlooked; the log says where it is missing.
    const std::string words = Words(_LanguageID);
    if (words == _LanguageID && !engine::Bundles::Get().Find("global", "text", _LanguageID)) {
        engine::log::Error("text", "no text {} for {}", _LanguageID, GetNode().Path());
    }
    GetNode().GetOrAdd<engine::Text>().SetText(words);
}

} // namespace cafe
