/*
 * Checks the text of a field against a list of forbidden words and against the characters that the
 * engine counts as part of a word. WhyNoName runs both checks in turn and makes one message of the
 * first that fails. The list is read once, in Created, while the text is fetched from the field at
 * each call, so nobody has to report that the player typed on.
 */
#include "ui/widgets/InputFieldHelp.h"

#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Fonts.h"
#include "engine/text/Utf.h"
#include "platform/Settings.h"

#include <algorithm>

namespace cafe {

COMPONENT(InputFieldHelp);

namespace {

struct SensitiveWords {
    std::vector<std::string> words;
    RECORD(SensitiveWords, words)
};

// What nobody can see between the quotes has a word instead.
std::string Named(const std::string& letter) {
    // A glyph with an advance takes up room like a space, one without can't be noticed at all; so
    // the two get different words.
    std::size_t at = 0;
    const engine::Glyph& glyph = engine::Fonts::Get().Find(engine::utf::Next(letter, at));
    return glyph.isVisible ? letter
                           : ExtendMethods::ToLanguage(glyph.advance > 0 ? "UI_SetName_Space" : "UI_SetName_Invisible");
}

} // namespace

void InputFieldHelp::Validate() {
    BaseMonoClass::Validate();
    if (!InputField) {
        InputField = GetNode().Get<engine::TextField>();
    }
}

void InputFieldHelp::Created() {
    BaseMonoClass::Created();
    // Without the setting the list is empty, and no word is refused.
    words_ = Settings::Read<SensitiveWords>("SensitiveWords").value_or(SensitiveWords{}).words;
}

std::string InputFieldHelp::GetSensitiveWords() const {
    // The order of the list decides, not the place in the text: if the list is "b", "a", the text
    // "ab" gives "b".
    const auto found = std::ranges::find_if(
        words_, [&](const std::string& word) { return InputField->GetText().find(word) != std::string::npos; });
    return found == words_.end() ? "" : *found;
}

std::string InputFieldHelp::GetNotNameWords() const {
    const std::string text = ExtendMethods::FilterEmoji(InputField->GetText());
    for (std::size_t at = 0; at < text.size();) {
        // Next moves `at` behind the character, which may take several bytes, so start to `at` is
        // the whole of it. In "Al b" the space gives start 2 and `at` 3.
        const std::size_t start = at;
        if (!engine::utf::IsWord(engine::utf::Next(text, at))) {
            return text.substr(start, at - start);
        }
    }
    return "";
}

std::string InputFieldHelp::WhyNoName() const {
    using ExtendMethods::ToLanguage;
    if (!GetSensitiveWords().empty()) {
        return ToLanguage("UI_SetName_Sensitive");
    }
    if (const std::string bad = GetNotNameWords(); !bad.empty()) {
        return ToLanguage("UI_SetName_Invalid_Format1", Named(bad));
    }
    // An empty text passes both checks above, so it needs a question of its own.
    return InputField->GetText().empty() ? ToLanguage("UI_SetName_Empty") : "";
}

} // namespace cafe
