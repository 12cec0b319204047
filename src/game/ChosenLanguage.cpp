/*
 * Holds the language asked for at the start in a singleton, apart from the stored preference, so
 * that it can be spoken at once and written later by Remember.
 */
#include "game/ChosenLanguage.h"

#include "core/KeyValueTools.h"

namespace cafe {
namespace {

constexpr std::string_view kLanguageKey = "Language";

struct LanguageChoice final : Singleton<LanguageChoice> {
    static constexpr bool kOutlivesGame = true;

    std::optional<MultiLanguageType> language;
};

} // namespace

void ChosenLanguage::Choose(MultiLanguageType language) {
    LanguageChoice::Instance().language = language;
    Apply();
}

void ChosenLanguage::Remember() {
    if (const auto chosen = LanguageChoice::Instance().language) {
        KeyValueTools::SetString(kLanguageKey, engine::EnumName(*chosen));
    }
}

void ChosenLanguage::Apply() {
    const auto chosen = LanguageChoice::Instance().language;
    // Chinese is only the initial value. With neither a choice nor a stored name that can be
    // parsed, ChangeLanguage isn't called at all.
    MultiLanguageType language = chosen.value_or(MultiLanguageType::Chinese);
    if (chosen || engine::ParseEnum(KeyValueTools::GetString(kLanguageKey), language)) {
        LanguageManager::Instance().ChangeLanguage(language);
    }
}

} // namespace cafe
