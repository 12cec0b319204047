#pragma once

#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/text/Text.h"

#include <optional>

namespace engine {

// One line that the player types: a tap begins, a tap elsewhere or Enter ends it. One field at a time is typed in.
// What is typed stands at the caret, or in place of everything while all is marked.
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
    void MarkAll(); // of a field that is typed in: the next letter replaces a text that was only suggested

    void Validate() override;
    void Created() override;
    void Hidden() override { Leave(); }
    void Step() override;
    void Clicked() override;

private:
    void Add(std::string_view typed);
    void Erase(std::size_t from, std::size_t to);
    void Take(const Input::Key& key);
    std::size_t Before(std::size_t place) const;
    std::size_t Behind(std::size_t place) const;
    void LeaveForOthers();
    void Show();
    void ShowMark();
    std::string Seen(std::string_view text) const;

    std::string text_;
    std::string placeholder_;
    Color placeholderColor_ = Color::Hex(0xb39a85);
    int limit_ = 0;
    bool password_ = false; // shows dots
    Ref<Text> label_;       // the first text on this node or below where nothing is said
    Ref<Node> mark_;        // lies over the letters while all is marked; below the label

    std::size_t place_ = 0;      // in the text, where the next letter goes
    bool isMarked_ = false;      // all of it
    bool isSuggested_ = false;   // and not tapped since it was marked
    std::string composing_;      // an input method still works on this; it stands there, too
    std::optional<Color> color_; // of the label when it isn't the placeholder
    int caret_ = 0, underlined_ = -1;
    double keyAt_ = 0; // the caret blinks since then

    FIELDS(TextField, Component, text_, placeholder_, placeholderColor_, limit_, password_, label_, mark_)
};

} // namespace engine
