#pragma once

#include "engine/input/Touch.h"
#include "engine/text/Text.h"

namespace engine {

// One line that the player types: a tap begins, a tap elsewhere or Enter ends it. One field at a time is typed in.
//
//     m_Name->SetLimit(12);
//     m_Name->onEnded.Add(this, &Pop_SetName::Check);
class TextField final : public Component, public TouchTarget {
public:
    // They hear of the player only, not of `SetText`.
    Listeners<const std::string&> onChanged;
    Listeners<const std::string&> onSubmitted; // with Enter
    Listeners<const std::string&> onEnded;     // in whatever way; after `onSubmitted`

    const std::string& GetText() const { return text_; }
    // What doesn't belong on a line or goes beyond the limit is left out.
    void SetText(std::string_view text);
    // In UTF-16 units, like the lengths in the game's tables; 0: none.
    void SetLimit(int units);
    // Shown as long as there is no text.
    const std::string& Placeholder() const { return placeholder_; }
    void SetPlaceholder(std::string_view text);

    bool IsFocused() const;
    void Focus();
    void Leave();

    void Validate() override;
    void Created() override;
    void Hidden() override { Leave(); }
    void Step() override;
    void Clicked() override { Focus(); }

private:
    void Add(std::string_view typed);
    void Erase();
    void Enter();
    void LeaveForOthers();
    void Show();
    std::string_view Fitting(std::string_view shown) const;

    std::string text_;
    std::string placeholder_;
    Color placeholderColor_ = Color::Hex(0xb39a85);
    int limit_ = 0;
    bool password_ = false; // shows dots
    Ref<Text> label_;       // the first text on this node or below where nothing is said

    std::string composing_; // an input method still works on this; it stands behind the text
    Color color_;           // of the label when it isn't the placeholder
    int caret_ = 0, underlined_ = -1;
    double keyAt_ = 0; // the caret blinks since then

    FIELDS(TextField, Component, text_, placeholder_, placeholderColor_, limit_, password_, label_)
};

} // namespace engine
