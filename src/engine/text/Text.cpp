/*
 * Lays out and draws a text in its node's rectangle, and keeps what it made in three stages: the
 * marked letters, the lines and the runs. A change throws away only the stages that depend on it:
 * new words or sizes drop all three, while alignment, outline and the number of visible letters
 * drop just the runs. The stages are made again when measuring or drawing asks for them. Arrange
 * has to come before whatever reads the lines, the room or the shrinking, and Draw makes new runs
 * when the pixel size differs from theirs.
 */
#include "engine/text/Text.h"

#include "engine/files/Bundles.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Utf.h"

#include <algorithm>
#include <cmath>

namespace engine {

COMPONENT(Text);

namespace {

// Counts the layouts that were really made; lines that could be used again don't add to it.
std::size_t layoutCount = 0;

// Letters are drawn at the size at which they rest on the screen. One that grows and shrinks for a moment is stretched,
// so that it moves smoothly and doesn't fill the pages with a picture for each size.
float RestingScale(float scale) {
    constexpr float kScales[] = {0.22F, 0.36F, 0.6F, 1, 1.5F, 2, 3, 4, 6};
    constexpr float kStretch = 1.2F;
    for (const float resting : kScales) {
        // The first step that is large enough wins: 1.1 rests at 1, and 1.3 at 1.5. Whatever is
        // above 7.2 gets 8.
        if (scale <= resting * kStretch) {
            return resting;
        }
    }
    return 8;
}

// Moves `place` by less than a pixel, so that letters drawn for this size meet the pixels exactly.
void Snap(Affine& place, const Affine& toTarget, float pixels) {
    constexpr float kSame = 0.001F;
    const Affine all = toTarget * place;
    // The target counts downwards, hence the minus. Texts that are turned, or stretched for a
    // moment, are left alone, so their movement stays smooth.
    const bool isResting = std::abs(all.xx - pixels) < kSame * pixels && std::abs(-all.yy - pixels) < kSame * pixels &&
                           std::abs(all.xy) + std::abs(all.yx) < kSame;
    if (isResting) {
        // The missing part of a pixel is turned back into units: at 100.3 pixels, with 2 pixels a
        // unit, the text moves by -0.15.
        place.dx += (std::round(all.dx) - all.dx) / toTarget.xx;
        place.dy += (std::round(all.dy) - all.dy) / toTarget.yy;
    }
}

} // namespace

std::size_t Text::LayoutCount() {
    return layoutCount;
}

// ---- changes

void Text::SetText(std::string_view text) {
    // Setting the same text again costs no new layout.
    if (text != text_) {
        text_ = text;
        Change();
    }
}

void Text::SetFontSize(float size) {
    if (size != fontSize_) {
        fontSize_ = size;
        Change();
    }
}

void Text::SetBold(bool bold) {
    if (bold != bold_) {
        bold_ = bold;
        Change();
    }
}

void Text::SetMarks(bool marks) {
    if (marks != marks_) {
        marks_ = marks;
        Change();
    }
}

void Text::SetWrap(bool wrap) {
    if (wrap != wrap_) {
        wrap_ = wrap;
        Change();
    }
}

void Text::SetAlign(TextAlign align) {
    align_ = align;
    // Zero is no size that Draw asks for, so the runs are made anew. The lines stay, since
    // alignment only moves where they start.
    pixels_ = 0;
    LookChanged();
}

void Text::SetOutline(float width, const Color& color) {
    outline_ = width;
    outlineColor_ = color;
    pixels_ = 0;
    LookChanged();
}

void Text::SetVisibleLetters(int count) {
    if (count != visible_) {
        visible_ = count;
        // The lines are still those of the whole text, so letters don't move while more of them
        // appear.
        pixels_ = 0;
        LookChanged();
    }
}

// Caret and underline are drawn straight from these numbers, so no stage has to be made again.
void Text::SetTyping(int caret, int underlined) {
    if (caret != caret_ || underlined != underlined_) {
        caret_ = caret;
        underlined_ = underlined;
        LookChanged();
    }
}

void Text::Created() {
    Change();
}

void Text::Change() {
    isRead_ = isArranged_ = false;
    // No real width is negative, so the next LinesFor arranges anew. This has to happen before the
    // node is measured below.
    linesWidth_ = naturalWidth_ = -1;
    if (hugWidth_ || hugHeight_) {
        Vec2 size = GetNode().Size();
        if (hugWidth_) {
            // The new width is kept in `size` too, because the height below depends on it.
            GetNode().SetWidth(size.x = PreferredSize().x);
        }
        if (hugHeight_) {
            GetNode().SetHeight(PreferredHeight(size.x));
        }
    }
    GetNode().ContentChanged();
    LookChanged();
}

// ---- layout

const MarkedText& Text::Marked() const {
    if (!isRead_) {
        isRead_ = true;
        marked_.Read(text_, fontSize_, bold_, marks_);
    }
    return marked_;
}

std::string Text::Legible() const {
    std::string legible;
    for (const Letter& letter : Marked().letters) {
        if (letter.picture == nullptr) {
            utf::Append(legible, letter.code);
        }
    }
    return legible;
}

int Text::LetterCount() const {
    return Marked().Units();
}

// Lines that were made to measure the text serve for drawing, too.
const TextLines& Text::LinesFor(float width) const {
    // A text that is narrower than its room needs no wrapping: with a natural width of 120, a room
    // of 200 uses the same lines as no limit at all.
    if (!wrap_ || (naturalWidth_ >= 0 && width >= naturalWidth_)) {
        width = 0;
    }
    if (width != linesWidth_) {
        ++layoutCount;
        linesWidth_ = width;
        // There is one set of lines. Measuring for another width replaces those that were arranged
        // for the room, so Arrange has to run again before drawing.
        isArranged_ = false;
        lines_.Arrange(Marked().letters, width, lineSpacing_);
    }
    return lines_;
}

void Text::Arrange() const {
    const Rect room = GetNode().LocalRect();
    if (room != room_) {
        isArranged_ = false;
        room_ = room;
    }
    if (isArranged_) {
        return;
    }
    shrunk_ = 1;
    LinesFor(room.width);
    if (fit_ > 0 && room.width > 0) {
        // Tries one size less each time, down to fit_. If none fits, the last one tried remains.
        for (float size = fontSize_ - 1; !Fits(room.Size()) && size >= fit_; size -= 1) {
            shrunk_ = size / fontSize_;
            // Lines are made at the full font size, so the room grows instead: at 20 of 24, a
            // width of 120 becomes 144, and everything is shrunk later.
            LinesFor(room.width / shrunk_);
        }
    }
    // Set last, because LinesFor clears it when it makes new lines.
    isArranged_ = true;
    pixels_ = 0;
}

// A single line may be higher than its room.
bool Text::Fits(Vec2 room) const {
    const Vec2 size = lines_.size * shrunk_;
    // The small allowance keeps rounding from shrinking a text that fits exactly.
    return size.x <= room.x + 0.01F && !lines_.breaksWords && (lines_.lines.size() == 1 || size.y <= room.y + 0.01F);
}

Text::Measures Text::Measure() const {
    Arrange();
    const Vec2 size = lines_.size * shrunk_;
    const auto place = static_cast<int>(align_);
    // The order of TextAlign is a grid of three columns and three rows. Right is 5: column 2 gives
    // 1 across, and row 1 gives half the height.
    const Vec2 align{static_cast<float>(place % 3) / 2, 1 - static_cast<float>(place / 3) / 2};
    const Vec2 corner = room_.Min() + (room_.Size() - size) * align;
    const Vec2 room{room_.width > 0 ? room_.width : size.x, room_.height > 0 ? room_.height : size.y}; // 0: no limit
    return {{corner.x, corner.y, size.x, size.y}, fontSize_ * shrunk_, Fits(room)};
}

Vec2 Text::PreferredSize() const {
    if (naturalWidth_ < 0) {
        naturalWidth_ = LinesFor(0).size.x;
    }
    // A node that has no width yet gets the height of the unwrapped text.
    const float width = GetNode().Size().x;
    return {naturalWidth_, PreferredHeight(width > 0 ? width : naturalWidth_)};
}

float Text::PreferredHeight(float width) const {
    return LinesFor(width).size.y;
}

// The left end of a line's baseline.
Vec2 Text::LineStart(const TextLines::Line& line) const {
    const auto place = static_cast<int>(align_);
    const float right = static_cast<float>(place % 3) / 2, down = static_cast<float>(place / 3) / 2;
    const float top = room_.Top() - (room_.height - lines_.size.y * shrunk_) * down;
    // Each line is moved by its own width, so short lines are centred or set to the right on their
    // own. Lines are kept unshrunk, hence the factor.
    return {room_.x + (room_.width - line.width * shrunk_) * right, top - line.baseline * shrunk_};
}

Rect Text::Bounds() const {
    Arrange();
    Vec2 low = room_.Min(), high{room_.Right(), room_.Top()};
    // Deliberately generous: outline, shadow and a quarter of the font size for parts of letters
    // that reach beyond their line.
    const float around = outline_ + std::max(std::abs(shadow_.x), std::abs(shadow_.y)) + fontSize_ / 4;
    for (const TextLines::Line& line : lines_.lines) {
        const Vec2 start = LineStart(line);
        low = {std::min(low.x, start.x - around), std::min(low.y, start.y - around)};
        high = {std::max(high.x, start.x + line.width * shrunk_ + around),
                std::max(high.y, start.y + line.baseline * shrunk_ + around)};
    }
    return Rect::Between(low, high);
}

// ---- drawing

void Text::Draw(DrawList& list, float alpha) const {
    if (text_.empty() && caret_ < 0) {
        return;
    }
    Arrange();
    Affine place = GetNode().ToWorld();
    const Affine& toTarget = list.ToTarget();
    const Vec2 target = list.TargetSize();
    // The tighter side decides: a target of 1280 by 2276 has 2 pixels for a reference pixel.
    const float reference = std::min(target.x / 640, target.y / 1138); // pixels of the target, a reference pixel
    const Vec2 up = toTarget.Direction(place.Direction({0, 1}));
    constexpr float kLegible = 3; // pixels: a window that begins to open shows no letters yet
    if (fontSize_ * up.Length() < kLegible) {
        return;
    }
    // If a unit covers 2.2 pixels and the reference is 2, the scale of 1.1 rests at 1. The runs
    // are made for 2 pixels, and `place` stretches them to 2.2.
    const float pixels = reference * RestingScale(up.Length() / reference);
    if (pixels != pixels_) {
        MakeRuns(pixels);
    }
    Snap(place, toTarget, pixels);

    // The text's own transparency fades shadow, outline and coloured letters as well. `own`
    // therefore has an alpha of 1, or it would count twice.
    alpha *= color_.a;
    const auto faded = [&](const Color& color) { return Color{color.r, color.g, color.b, color.a * alpha}; };
    const Color own{color_.r, color_.g, color_.b, 1};
    const auto colorOf = [&](const LetterRuns::Run& run) {
        switch (run.layer) {
        case LetterRuns::Layer::Shadow:
            return shadowColor_;
        case LetterRuns::Layer::Outline:
            return outlineColor_;
        case LetterRuns::Layer::Letters:
            return run.color < 0 ? own : marked_.colors[static_cast<std::size_t>(run.color)];
        default:
            return Color{};
        }
    };
    for (const LetterRuns::Run& run : runs_.All()) {
        const Cutout cutout = run.picture != nullptr ? Cutout(*run.picture) : Cutout(run.page);
        list.Triangles(place, run.corners, run.indices, cutout, faded(colorOf(run)));
    }
    if (caret_ >= 0 || underlined_ >= 0) {
        DrawTyping(list, place, faded(own));
    }
}

void Text::MakeRuns(float pixels) const {
    // Remembered so that the next Draw at this size can use the runs again. Lines, room and
    // shrinking have to be up to date, so Arrange comes first.
    pixels_ = pixels;
    runs_.Begin({pixels, shrunk_, outline_, shadow_, visible_});
    for (const TextLines::Line& line : lines_.lines) {
        runs_.Add(marked_.letters, lines_, line, LineStart(line));
    }
}

void Text::DrawTyping(DrawList& list, const Affine& place, const Color& color) const {
    constexpr float kThick = 2;
    // Typing goes on in the last line. back() needs at least one line, for an empty text as well.
    const TextLines::Line& line = lines_.lines.back();
    const float size = fontSize_ * shrunk_;
    Vec2 start = LineStart(line);
    if (marked_.letters.empty()) {
        // Without letters, the baseline is set so that the middle of a letter would be at the
        // middle of the room.
        start.y = room_.Center().y - Fonts::kMiddle * size;
    }
    // The place behind so many letters.
    const auto behind = [&](int letters) {
        float x = 0;
        // Ends at the right side of the last letter that is counted in full, or at the start of
        // the line if there is none.
        for (std::size_t i = line.begin; i < line.end && marked_.letters[i].end <= letters; ++i) {
            x = lines_.x[i] + marked_.letters[i].Advance();
        }
        return start.x + x * shrunk_;
    };
    const Picture& white = Bundles::Get().White();
    if (caret_ >= 0) {
        list.Quad(place, {behind(caret_), start.y - size * 0.15F, kThick, size}, white, white.source, color);
    }
    if (underlined_ >= 0) {
        // The line reaches to the caret, so caret_ has to be set as well: behind(-1) is the start
        // of the line.
        const float from = behind(underlined_), to = behind(caret_);
        list.Quad(place, {from, start.y - size * 0.2F, to - from, kThick / 2}, white, white.source, color);
    }
}

} // namespace engine
