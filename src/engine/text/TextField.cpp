#include "engine/text/TextField.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Utf.h"
#include "engine/time/Clock.h"
#include "engine/ui/TouchArea.h"

#include <SDL.h>

namespace engine {

COMPONENT(TextField);

namespace {

Ref<TextField> focused;
// What was added when a field was left. Its input method may hand it in as well, as soon as somebody types again.
std::string addedLast;

// Input methods and the keyboards of phones open beside the field. Without a window there are none.
void OpenKeyboard(const Rect& field) {
    SDL_Window* const window = SDL_GetKeyboardFocus();
    if (window == nullptr) {
        return;
    }
    int width = 0, height = 0; // in points of the desktop, which may be several pixels wide
    SDL_GetWindowSize(window, &width, &height);
    const float points = static_cast<float>(width) / Camera::ScreenSize().x;
    const Vec2 from = Camera::Main().ToScreen({field.x, field.Top()}) * points;
    const Vec2 to = Camera::Main().ToScreen({field.Right(), field.y}) * points;
    const SDL_Rect place{static_cast<int>(from.x), static_cast<int>(from.y), static_cast<int>(to.x - from.x),
                         static_cast<int>(to.y - from.y)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void CloseKeyboard() {
    if (SDL_GetKeyboardFocus() != nullptr) {
        SDL_StopTextInput();
    }
}

bool BelongsOnALine(char32_t code) {
    constexpr char32_t kBroken = 0xFFFD, kLineEnd = 0x2028, kParagraphEnd = 0x2029;
    const bool isControl = code < 0x20 || (code >= 0x7F && code < 0xA0);
    return !isControl && code != kBroken && code != kLineEnd && code != kParagraphEnd;
}

// Marks on a letter take no room of their own.
bool IsVisible(std::string_view text, std::size_t place) {
    return Fonts::Get().Find(utf::Next(text, place)).advance > 0;
}

// The part of a long text that has room. While somebody types, the letter before the caret is in it, else the first.
std::string_view Fitting(const Text& label, std::string_view shown, std::size_t caret) {
    const float room = label.GetNode().Size().x;
    if (room <= 0) {
        return shown;
    }
    const auto advance = [&](std::size_t& at) {
        const char32_t code = utf::Next(shown, at);
        return Fonts::Get().Advance(code, label.FontSize(), label.IsBold()).value_or(label.FontSize());
    };
    float width = 0;
    std::size_t begin = 0, end = 0;
    while (end < caret) {
        width += advance(end);
    }
    while (width > room) {
        width -= advance(begin);
    }
    for (std::size_t next = end; next < shown.size() && (width += advance(next)) <= room;) {
        end = next;
    }
    return shown.substr(begin, end - begin);
}

} // namespace

// ---- text

void TextField::SetText(std::string_view text) {
    const std::string kept(text); // it may be a part of our own
    text_.clear();
    place_ = 0;
    isMarked_ = false;
    Add(kept);
    Show();
}

void TextField::SetLimit(int units) {
    limit_ = units;
    SetText(text_);
}

void TextField::SetPlaceholder(std::string_view text) {
    placeholder_ = text;
    Show();
}

// At the caret.
void TextField::Add(std::string_view typed) {
    std::size_t units = utf::CountUnits(text_);
    std::string added;
    for (std::size_t at = 0; at < typed.size();) {
        const char32_t code = utf::Next(typed, at);
        if (!BelongsOnALine(code)) {
            continue;
        }
        units += utf::UnitsOf(code);
        if (limit_ > 0 && units > static_cast<std::size_t>(limit_)) {
            break;
        }
        utf::Append(added, code);
    }
    text_.insert(place_, added);
    place_ += added.size();
}

void TextField::Erase(std::size_t from, std::size_t to) {
    text_.erase(from, to - from);
    place_ = from;
}

// The place before what the player sees as the letter on the left; the invisible marks on it go with it.
std::size_t TextField::Before(std::size_t place) const {
    bool isVisible = false;
    while (place > 0 && !isVisible) {
        --place;
        while (place > 0 && (static_cast<unsigned char>(text_[place]) & 0xC0U) == 0x80U) {
            --place;
        }
        isVisible = IsVisible(text_, place);
    }
    return place;
}

std::size_t TextField::Behind(std::size_t place) const {
    if (place < text_.size()) {
        utf::Next(text_, place);
    }
    while (place < text_.size() && !IsVisible(text_, place)) {
        utf::Next(text_, place);
    }
    return place;
}

// ---- typing

bool TextField::IsFocused() const {
    return focused == this;
}

void TextField::Focus() {
    if (!IsLive()) {
        return;
    }
    if (!IsFocused()) {
        if (focused) {
            focused->Leave();
        }
        focused = this;
        Touch::Get().onAnyDown.Add(this, &TextField::LeaveForOthers);
        keyAt_ = Clock::Get().Now();
        place_ = text_.size();
        Show();
    }
    OpenKeyboard(GetNode().WorldRect());
}

// Whoever taps a suggested text first means to type, and it stays marked. His next tap goes into it.
void TextField::Clicked() {
    isMarked_ = std::exchange(isSuggested_, false) && isMarked_;
    Focus();
    Show();
}

void TextField::MarkAll() {
    isMarked_ = IsFocused() && !text_.empty();
    isSuggested_ = true;
    place_ = text_.size();
    Show();
}

void TextField::Leave() {
    if (!IsFocused()) {
        return;
    }
    // A Korean syllable is worked on until the next one begins, so the last one of a name counts as typed.
    const std::string last = std::exchange(composing_, "");
    Add(last);
    addedLast = last;
    focused = nullptr;
    isMarked_ = false;
    Touch::Get().onAnyDown.Remove(this, &TextField::LeaveForOthers);
    CloseKeyboard();
    Show();
    if (!last.empty()) {
        onChanged(text_);
    }
    onEnded(text_);
}

void TextField::LeaveForOthers() {
    const Vec2 finger = Camera::Main().ToWorld(Input::Get().DownScreen());
    const Graphic* const front = DrawOrder::Get().Pick(finger);
    if (front == nullptr || Touch::FindTarget(front->GetNode()) != this) {
        Leave();
    }
}

void TextField::Step() {
    if (!IsFocused()) {
        return;
    }
    for (const Input::Key& key : Input::Get().Keys()) {
        using Kind = Input::Key::Kind;
        if (!composing_.empty() && key.kind != Kind::Text && key.kind != Kind::Composing) {
            continue; // meant for the input method
        }
        if (key.kind == Kind::Enter) {
            onSubmitted(text_);
            Leave();
            return;
        }
        const std::string before = text_;
        Take(key);
        keyAt_ = Clock::Get().Now();
        Show();
        if (text_ != before) {
            onChanged(text_);
        }
        if (!IsFocused()) {
            return;
        }
    }
    if (label_) {
        constexpr double kBlink = 0.5;
        const auto blinks = static_cast<int>((Clock::Get().Now() - keyAt_) / kBlink);
        label_->SetTyping(blinks % 2 == 0 || !composing_.empty() ? caret_ : -1, underlined_);
    }
}

void TextField::Take(const Input::Key& key) {
    using Kind = Input::Key::Kind;
    if (key.kind == Kind::Composing && key.text == composing_) {
        return; // input methods also tell that nothing has changed
    }
    if (const std::string added = std::exchange(addedLast, ""); key.kind == Kind::Text && key.text == added) {
        return;
    }
    const bool wasMarked = std::exchange(isMarked_, false);
    switch (key.kind) {
    case Kind::Text:
    case Kind::Composing:
        if (wasMarked) {
            Erase(0, text_.size());
        }
        composing_ = key.kind == Kind::Composing ? key.text : "";
        if (key.kind == Kind::Text) {
            Add(key.text);
        }
        break;
    case Kind::Erase:
        Erase(wasMarked ? 0 : Before(place_), wasMarked ? text_.size() : place_);
        break;
    case Kind::Delete:
        Erase(wasMarked ? 0 : place_, wasMarked ? text_.size() : Behind(place_));
        break;
    case Kind::Left:
        place_ = wasMarked ? 0 : Before(place_);
        break;
    case Kind::Right:
        place_ = wasMarked ? text_.size() : Behind(place_);
        break;
    case Kind::Home:
        place_ = 0;
        break;
    case Kind::End:
        place_ = text_.size();
        break;
    case Kind::All:
        MarkAll();
        isSuggested_ = false; // he has marked it himself
        break;
    case Kind::Enter:
        break;
    }
}

// ---- looks

void TextField::Validate() {
    if (!label_) {
        label_ = GetNode().GetBelow<Text>(true);
    }
}

void TextField::Created() {
    Validate();
    TouchArea::Ensure(GetNode());
    if (label_) {
        label_->SetMarks(false);
    }
    SetText(text_);
}

// As it may be read.
std::string TextField::Seen(std::string_view text) const {
    if (!password_) {
        return std::string(text);
    }
    std::string dots;
    for (std::size_t at = 0; at < text.size(); utf::Next(text, at)) {
        utf::Append(dots, U'•');
    }
    return dots;
}

void TextField::Show() {
    if (!label_) {
        return;
    }
    if (!color_) {
        color_ = label_->GetColor();
    }
    const std::string_view text = text_;
    const std::string before = Seen(text.substr(0, place_)) + composing_;
    const std::string shown = before + Seen(text.substr(place_));
    const bool isEmpty = shown.empty();
    const std::string_view all = isEmpty ? placeholder_ : shown;
    const std::string_view seen = Fitting(*label_, all, IsFocused() ? before.size() : 0);
    const auto hidden = static_cast<std::size_t>(seen.data() - all.data());
    const auto units = [](std::string_view part) { return static_cast<int>(utf::CountUnits(part)); };
    caret_ = units(seen.substr(0, before.size() - hidden));
    underlined_ = composing_.empty() ? -1 : std::max(0, caret_ - units(composing_));
    label_->SetText(seen);
    label_->SetColor(isEmpty ? placeholderColor_ : *color_);
    label_->SetTyping(IsFocused() ? caret_ : -1, underlined_);
    ShowMark();
}

void TextField::ShowMark() {
    if (!mark_) {
        return;
    }
    mark_->SetActive(isMarked_);
    if (isMarked_) {
        const Rect letters = label_->Measure().letters;
        mark_->SetPosition(letters.Center());
        mark_->SetSize(letters.Size());
    }
}

} // namespace engine
