#pragma once

#include "engine/anim/Tween.h"
#include "engine/text/Text.h"

namespace cafe {

// Types a text letter by letter at an even pace, behind its first `typed` letters. It takes the place of whatever was
// moving on that node.
inline engine::NewTween TypeText(engine::Text& text, std::string_view words, float seconds, int typed = 0) {
    engine::KillTweens(&text);
    text.SetText(words);
    text.SetVisibleLetters(typed);
    const int all = text.LetterCount();
    const auto show = [&text, all](int count) { text.SetVisibleLetters(count < all ? count : -1); };
    return engine::Animate(&text, typed, all, seconds, show).Eased(engine::Ease::Linear);
}

} // namespace cafe
