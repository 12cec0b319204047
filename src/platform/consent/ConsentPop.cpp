#include "platform/consent/ConsentPop.h"

#include "config/LanguageManager.h"
#include "engine/text/Text.h"

namespace cafe {

void TranslateBelow(engine::Node& top) {
    for (engine::Text* const text : top.GetAllBelow<engine::Text>(true)) {
        text->SetText(ExtendMethods::ToLanguage(text->GetText()));
    }
}

} // namespace cafe
