/*
 * Sizes a plate to its hint, puts it at its home place, and from there StandBy can move it next to
 * a target, on the side where there is room.
 */
#include "guide/tips/GuideTextTips.h"

#include "engine/draw/Camera.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "guide/GuideHandTips.h"

#include <algorithm>

namespace cafe {

COMPONENT(GuideTextTips);

void GuideTextTips::SetText(std::string_view newText) {
    constexpr Vec2 kBorder{64, 48};
    GetNode().SetActive(true);
    _GuideText->SetText(newText);
    // A preferred width of 200.3 gives 203, and one of 700 is cut to widest_, so the height must
    // be asked for that width.
    const float width = std::min(std::ceil(_GuideText->PreferredSize().x) + 2, widest_);
    const Vec2 words{width, _GuideText->PreferredHeight(width)};
    _GuideText->GetNode().SetSize(words);
    GetNode().SetSize(words + kBorder);
    GetNode().SetAnchored(home_);
    _GuideTextAnim->Play("Play", 0, 0);
}

void GuideTextTips::HideText() {
    _GuideText->SetText("");
    _GuideTextAnim->Play("Idle", 0, 0);
    GetNode().SetActive(false);
}

void GuideTextTips::StandBy(const engine::Node& target, Vec2 middle, const Rect& hand) {
    constexpr float kSmallThing = 0.5F, kGap = 0.1F; // of the world
    const Rect view = engine::Camera::Main().View();
    const Vec2 half = GetNode().Size() * (engine::Canvas::kUnit / 2);
    const float reach = std::max(GuideHandTips::AreaOf(target).height / 2, kSmallThing);
    const float above = std::max(middle.y + reach, hand.Top()) + kGap + half.y;
    // These are heights of the plate's middle. With the target's lower edge at -0.5, the hand's at
    // -1 and half a plate of 0.4, it is -1.5.
    const float below = std::min(middle.y - reach, hand.y) - kGap - half.y;
    const float x = std::max(std::min(middle.x, view.x + view.width - half.x), view.Min().x + half.x);
    // Above a pop's button stands what it is about.
    GetNode().SetWorldPosition(Vec3(x, below - half.y - kGap > view.y ? below : above, 0));
}

} // namespace cafe
