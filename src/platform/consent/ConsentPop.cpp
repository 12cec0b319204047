/*
 * Looks up the texts and placeholders below a node as language ids and writes the results back.
 * ConsentPop::Make calls it before the dialog's maker sets texts of its own.
 */
#include "platform/consent/ConsentPop.h"

#include "config/LanguageManager.h"
#include "engine/text/Text.h"
#include "engine/text/TextField.h"

namespace cafe {

void TranslateBelow(engine::Node& top) {
    for (engine::Text* const text : top.GetAllBelow<engine::Text>(true)) {
        text->SetText(ExtendMethods::ToLanguage(text->GetText()));
    }
    for (engine::TextField* const field : top.GetAllBelow<engine::TextField>(true)) {
        field->SetPlaceholder(ExtendMethods::ToLanguage(field->Placeholder()));
    }
}

} // namespace cafe
