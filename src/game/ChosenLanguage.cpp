#include "game/ChosenLanguage.h"

#include "core/KeyValueTools.h"

namespace cafe {
namespace {

constexpr std::string_view kLanguageKey = "Language";

} // namespace

void ChosenLanguage::Choose(MultiLanguageType language) {
    KeyValueTools::SetString(kLanguageKey, engine::EnumName(language));
    Apply();
}

void ChosenLanguage::Apply() {
    MultiLanguageType language = MultiLanguageType::Chinese;
    if (engine::ParseEnum(KeyValueTools::GetString(kLanguageKey), language)) {
        LanguageManager::Instance().ChangeLanguage(language);
    }
}

} // namespace cafe
