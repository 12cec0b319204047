/*
 * Switches a button between styles, so that its look, its label and whether it can be tapped
 * change together.
 */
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
    // PlainText is optional: without it, the disabled style writes to Text like the others.
    const bool isPlain = style == AwardButtonStyleEnum::Disable && PlainText;
    (isPlain ? PlainText : Text)->SetText(ExtendMethods::ToLanguage(textID));
    Text->GetNode().SetActive(!isPlain);
    Button->SetEnabled(style == AwardButtonStyleEnum::Able);
}

} // namespace cafe
