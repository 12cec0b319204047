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

} // namespace

// ---- text

void TextField::SetText(std::string_view text) {
    const std::string kept(text); // it may be a part of our own
    text_.clear();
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

void TextField::Add(std::string_view typed) {
    std::size_t units = utf::CountUnits(text_);
    for (std::size_t at = 0; at < typed.size();) {
        const char32_t code = utf::Next(typed, at);
        if (!BelongsOnALine(code)) {
            continue;
        }
        units += utf::UnitsOf(code);
        if (limit_ > 0 && units > static_cast<std::size_t>(limit_)) {
            return;
        }
        utf::Append(text_, code);
    }
}

// Takes away what the player sees as the last letter, with the invisible marks on it.
void TextField::Erase() {
    bool isVisible = false;
    while (!text_.empty() && !isVisible) {
        std::size_t begin = text_.size() - 1;
        while (begin > 0 && (static_cast<unsigned char>(text_[begin]) & 0xC0U) == 0x80U) {
            --begin;
        }
        std::size_t at = begin;
        isVisible = Fonts::Get().Find(utf::Next(text_, at)).advance > 0;
        text_.resize(begin);
    }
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
        Show();
    }
    OpenKeyboard(GetNode().WorldRect());
}

void TextField::Leave() {
    if (!IsFocused()) {
        return;
    }
    // A Korean syllable is worked on until the next one begins, so the last one of a name counts as typed.
    const std::string last = std::exchange(composing_, "");
    Add(last);
    focused = nullptr;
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
        if (!composing_.empty() && (key.kind == Kind::Erase || key.kind == Kind::Enter)) {
            continue; // meant for the input method
        }
        const std::string before = text_;
        switch (key.kind) {
        case Kind::Text:
            composing_.clear();
            Add(key.text);
            break;
        case Kind::Composing:
            composing_ = key.text;
            break;
        case Kind::Erase:
            Erase();
            break;
        case Kind::Enter:
            onSubmitted(text_);
            Leave();
            return;
        }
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
        label_->SetTyping(blinks % 2 == 0 ? caret_ : -1, underlined_);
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
        color_ = label_->GetColor();
        label_->SetMarks(false);
    }
    SetText(text_);
}

void TextField::Show() {
    if (!label_) {
        return;
    }
    std::string shown;
    if (password_) {
        for (std::size_t at = 0; at < text_.size(); utf::Next(text_, at)) {
            utf::Append(shown, U'•');
        }
    } else {
        shown = text_;
    }
    shown += composing_;
    const bool isEmpty = shown.empty();
    const std::string_view seen = Fitting(isEmpty ? placeholder_ : shown);
    const auto units = static_cast<int>(utf::CountUnits(seen)), worked = static_cast<int>(utf::CountUnits(composing_));
    caret_ = isEmpty ? 0 : units;
    underlined_ = worked > 0 ? std::max(0, units - worked) : -1;
    label_->SetText(seen);
    label_->SetColor(isEmpty ? placeholderColor_ : color_);
    label_->SetTyping(IsFocused() ? caret_ : -1, underlined_);
}

// Of a text that is too long for the label: its end while the player types, else its start.
std::string_view TextField::Fitting(std::string_view shown) const {
    const float room = label_->GetNode().Size().x;
    if (room <= 0) {
        return shown;
    }
    const auto advance = [&](char32_t code) {
        return Fonts::Get().Advance(code, label_->FontSize(), label_->IsBold()).value_or(label_->FontSize());
    };
    float width = 0;
    for (std::size_t at = 0; at < shown.size();) {
        const std::size_t begin = at;
        width += advance(utf::Next(shown, at));
        if (width > room && !IsFocused()) {
            return shown.substr(0, begin);
        }
    }
    std::size_t hidden = 0;
    while (width > room) {
        width -= advance(utf::Next(shown, hidden));
    }
    return shown.substr(hidden);
}

} // namespace engine
