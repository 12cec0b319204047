/*
 * Lays its node behind the letters of a text, measured anew in each LateStep.
 */
#include "ui/widgets/TextPlate.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(TextPlate);

void TextPlate::LateStep() {
    const Rect letters = text_->Measure().letters;
    constexpr float kAboveAndBelow = 4;
    GetNode().SetSize({left_ + letters.width + right_, letters.height + kAboveAndBelow});
    // Unequal margins shift the centre: 20 on the left and 10 on the right move it by -5.
    GetNode().SetPosition(Vec2(text_->GetNode().Position()) + letters.Center() + Vec2{(right_ - left_) / 2, 0});
}

} // namespace cafe
