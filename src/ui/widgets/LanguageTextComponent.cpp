/*
 * Keeps a text component in step with the chosen language by looking its id up again. It listens
 * for language changes only between Shown and Hidden, and catches up in Shown on what it missed.
 * UpdateLanguage remembers the words it wrote last and writes again only when the lookup gives
 * others.
 */
#include "ui/widgets/LanguageTextComponent.h"

#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

namespace cafe::Language {

COMPONENT(LanguageTextComponent);
// The constant exists for its initialiser, which registers the template word before any of these
// components is made.
[[maybe_unused]] static const bool kHasWord =
    engine::Templates::AddWord("words", "LanguageTextComponent", "_LanguageID");

void LanguageTextComponent::Validate() {
    BaseMonoClass::Validate();
    if (!Text) {
        Text = GetNode().GetOrAdd<engine::Text>();
    }
}

// Shown as it is, a missing text can't be overlooked; the log says where it is missing.
void LanguageTextComponent::Created() {
    BaseMonoClass::Created();
    const LanguageManager& texts = LanguageManager::Instance();
    // Before a language is loaded every id would seem to be missing, and the log would fill with
    // false reports.
    const bool areLoaded = texts.Language() != MultiLanguageType::None;
    if (!_LanguageID.empty() && areLoaded && texts.Find(_LanguageID) == nullptr) {
        LLog::e("多语言", Format("no text {} for {}", _LanguageID, GetNode().Path()));
    }
}

void LanguageTextComponent::Shown() {
    BaseMonoClass::Shown();
    MEventCentre::AddListener(MEventType::OnLanguageChanged_NoArgs, {this, &LanguageTextComponent::UpdateLanguage});
    UpdateLanguage(); // the language may have changed meanwhile
}

void LanguageTextComponent::Hidden() {
    BaseMonoClass::Hidden();
    // Takes the same object and method as AddListener did, for that pair tells which listener is
    // meant.
    MEventCentre::RemoveListener(MEventType::OnLanguageChanged_NoArgs, {this, &LanguageTextComponent::UpdateLanguage});
}

void LanguageTextComponent::UpdateLanguage() {
    if (_LanguageID.empty()) {
        return;
    }
    std::string words = ExtendMethods::ToLanguage(_LanguageID);
    // Compared with what was written here last, not with what the text holds now. So hiding and
    // showing in the same language doesn't overwrite words that other code has set.
    if (words != shownLanguage_ && Text) {
        Text->SetText(words);
        shownLanguage_ = std::move(words);
    }
}

} // namespace cafe::Language
