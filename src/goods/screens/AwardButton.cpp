#include "goods/screens/AwardButton.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(AwardButton);

void AwardButton::SetButton(AwardButtonStyleEnum style, std::string_view textID) {
    if (style == CurrentStyle) {
        return;
    }
    CurrentStyle = style;
    ButtonStyles->Display(style);
    Text->SetText(ExtendMethods::ToLanguage(textID));
    Button->SetEnabled(style == AwardButtonStyleEnum::Able);
}

} // namespace cafe
