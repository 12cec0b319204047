#pragma once

#include "core/ExtendMethods.h"
#include "engine/text/Text.h"
#include "engine/ui/LayoutItem.h"

namespace cafe {

// Words with icons among them: "<Sprite=cash_icon/> 120". Every text of the engine knows how.
using CustomImageText = engine::Text;

struct CustomImageTextUtility {
    // Room for at least so many lines, so that neighbours in a row are equally high.
    static void SetFlexAbleRowCount(CustomImageText& text, int rows) {
        const float line = (engine::Fonts::kAscent + engine::Fonts::kDescent) * text.FontSize();
        text.GetNode().GetOrAdd<engine::LayoutItem>().SetMin({0, static_cast<float>(rows) * line});
    }
};

} // namespace cafe
