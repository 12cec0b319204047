#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/text/Text.h"

namespace cafe {

// The short line that says what to do, on a plate as wide as its words.
class GuideTextTips final : public GameBase {
public:
    // A finished text. It stands in the lower part of the screen, until it is given another place.
    void SetText(std::string_view newText);
    void HideText();
    // Close to what is to be tapped, whose middle is there, and clear of that and of what the hand covers.
    void StandBy(const engine::Node& target, Vec2 middle, const Rect& hand);

private:
    Ref<engine::Text> _GuideText;
    Ref<engine::Animator> _GuideTextAnim;
    Vec2 home_;
    float widest_ = 540; // of the words

    FIELDS(GuideTextTips, GameBase, _GuideText, _GuideTextAnim, home_, widest_)
};

} // namespace cafe
