#pragma once

#include "engine/text/Text.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

enum class AwardButtonStyleEnum { Null = 0, Disable = 100, Able = 110, Hide = 120 };
BOOST_DESCRIBE_ENUM(AwardButtonStyleEnum, Null, Disable, Able, Hide)

// Takes an award, in a list of them.
class AwardButton final : public GameBase {
public:
    // The label changes with the style only.
    void SetButton(AwardButtonStyleEnum style, std::string_view textID);
    bool IsAble() const { return CurrentStyle == AwardButtonStyleEnum::Able; }
    Listeners<>& OnClick() { return Button->onClick; }

private:
    Ref<engine::Text> Text;
    Ref<engine::Text> PlainText; // for the style `Disable`, where that has no plate
    Ref<UIButton> Button;
    Ref<DisplayObjectGroup> ButtonStyles;
    AwardButtonStyleEnum CurrentStyle = AwardButtonStyleEnum::Null;

    FIELDS(AwardButton, GameBase, Text, PlainText, Button, ButtonStyles)
};

} // namespace cafe
