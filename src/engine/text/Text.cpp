#include "engine/text/Text.h"

#include "engine/files/Bundles.h"
#include "engine/templates/ComponentType.h"

#include <algorithm>
#include <cmath>

namespace engine {

COMPONENT(Text);

namespace {

std::size_t layoutCount = 0;

// Letters are drawn at the size at which they rest on the screen. One that grows and shrinks for a moment is stretched,
// so that it moves smoothly and doesn't fill the pages with a picture for each size.
float RestingScale(float scale) {
    constexpr float kScales[] = {0.22F, 0.36F, 0.6F, 1, 1.5F, 2, 3, 4, 6};
    constexpr float kStretch = 1.2F;
    for (const float resting : kScales) {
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
    const bool isResting = std::abs(all.xx - pixels) < kSame * pixels && std::abs(-all.yy - pixels) < kSame * pixels &&
                           std::abs(all.xy) + std::abs(all.yx) < kSame;
    if (isResting) {
        place.dx += (std::round(all.dx) - all.dx) / toTarget.xx;
        place.dy += (std::round(all.dy) - all.dy) / toTarget.yy;
    }
}

} // namespace

std::size_t Text::LayoutCount() { return layoutCount; }

// ---- changes

void Text::SetText(std::string_view text) {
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

void Text::SetAlign(TextAlign align) {
    align_ = align;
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
        pixels_ = 0;
        LookChanged();
    }
}

void Text::SetCaret(int letters, int composing) {
    if (letters != caret_ || composing != composing_) {
        caret_ = letters;
        composing_ = composing;
        LookChanged();
    }
}

void Text::Created() { Change(); }

void Text::Change() {
    isRead_ = isArranged_ = false;
    if (hugWidth_ || hugHeight_) {
        Vec2 size = GetNode().Size();
        if (hugWidth_) {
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

void Text::Read() const {
    if (!isRead_) {
        isRead_ = true;
        marked_.Read(text_, fontSize_, bold_, marks_);
    }
}

int Text::LetterCount() const {
    Read();
    return marked_.Units();
}

void Text::ArrangeIn(TextLines& lines, float width) const {
    ++layoutCount;
    lines.Arrange(marked_.letters, wrap_ ? width : 0, lineSpacing_);
}

void Text::Arrange() const {
    const Rect room = GetNode().LocalRect();
    if (room != room_) {
        const bool dependsOnRoom = fit_ > 0 || (wrap_ && room.width != room_.width);
        isArranged_ = isArranged_ && !dependsOnRoom;
        room_ = room;
        pixels_ = 0;
    }
    if (isArranged_) {
        return;
    }
    Read();
    isArranged_ = true;
    pixels_ = 0;
    shrunk_ = 1;
    ArrangeIn(lines_, room.width);
    const auto fits = [&] {
        return lines_.size.x * shrunk_ <= room.width + 0.01F &&
               (lines_.lines.size() == 1 || lines_.size.y * shrunk_ <= room.height + 0.01F);
    };
    if (fit_ > 0 && room.width > 0) {
        for (float size = fontSize_ - 1; !fits() && size >= fit_; size -= 1) {
            shrunk_ = size / fontSize_;
            ArrangeIn(lines_, room.width / shrunk_);
        }
    }
}

Vec2 Text::PreferredSize() const {
    Read();
    TextLines natural;
    ArrangeIn(natural, 0);
    const float width = GetNode().Size().x;
    return {natural.size.x, wrap_ && width > 0 && width < natural.size.x ? PreferredHeight(width) : natural.size.y};
}

float Text::PreferredHeight(float width) const {
    Read();
    TextLines lines;
    ArrangeIn(lines, width);
    return lines.size.y;
}

// The left end of a line's baseline.
Vec2 Text::LineStart(const TextLines::Line& line) const {
    const auto place = static_cast<int>(align_);
    const float right = static_cast<float>(place % 3) / 2, down = static_cast<float>(place / 3) / 2;
    const float top = room_.Top() - (room_.height - lines_.size.y * shrunk_) * down;
    return {room_.x + (room_.width - line.width * shrunk_) * right, top - line.baseline * shrunk_};
}

Rect Text::Bounds() const {
    Arrange();
    Vec2 low = room_.Min(), high{room_.Right(), room_.Top()};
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
    const float reference = std::min(target.x / 640, target.y / 1138); // pixels of the target, a reference pixel
    const Vec2 up = toTarget.Direction(place.Direction({0, 1}));
    const float pixels = reference * RestingScale(up.Length() / reference);
    if (pixels != pixels_) {
        MakeRuns(pixels);
    }
    Snap(place, toTarget, pixels);

    alpha *= color_.a;
    const auto faded = [&](const Color& color) { return Color{color.r, color.g, color.b, color.a * alpha}; };
    if (shadow_ != Vec2{}) {
        const Vec2 fall = place.Direction(shadow_);
        Affine below = place;
        below.dx += fall.x;
        below.dy += fall.y;
        for (const Run& run : runs_) {
            if (run.layer == (outline_ > 0 ? Run::Layer::Outline : Run::Layer::Letters)) {
                list.Triangles(below, run.corners, run.indices, run.page, faded(shadowColor_));
            }
        }
    }
    const Color own{color_.r, color_.g, color_.b, 1};
    for (const Run& run : runs_) {
        const Color color = run.layer == Run::Layer::Outline    ? outlineColor_
                            : run.layer == Run::Layer::Pictures ? Color{}
                            : run.color < 0                     ? own
                                                                : marked_.colors[static_cast<std::size_t>(run.color)];
        list.Triangles(place, run.corners, run.indices, run.page, faded(color));
    }
    if (caret_ >= 0) {
        DrawCaret(list, place, faded(own));
    }
}

void Text::MakeRuns(float pixels) const {
    pixels_ = pixels;
    runs_.clear();
    for (const Run::Layer layer : {Run::Layer::Outline, Run::Layer::Letters}) {
        if (layer == Run::Layer::Outline && outline_ <= 0) {
            continue;
        }
        for (const TextLines::Line& line : lines_.lines) {
            Vec2 start = LineStart(line) * pixels;
            start = {std::round(start.x), std::round(start.y)};
            for (std::size_t i = line.begin; i < line.end; ++i) {
                if (visible_ < 0 || marked_.letters[i].end <= visible_) {
                    AddLetter(layer, i, start + Vec2{lines_.x[i] * shrunk_ * pixels, 0}, pixels);
                }
            }
        }
    }
}

// `pen` is where the letter begins on the baseline, in pixels.
void Text::AddLetter(Run::Layer layer, std::size_t index, Vec2 pen, float pixels) const {
    const Letter& letter = marked_.letters[index];
    const float size = letter.size * shrunk_;
    if (letter.picture != nullptr) {
        if (layer == Run::Layer::Letters && letter.picture->size.y > 0) {
            const Picture& picture = *letter.picture;
            const float scale = size / picture.size.y;
            const Vec2 corner = pen / pixels + Vec2{0, (Fonts::kMiddle - 0.5F) * size} + picture.drawn.Min() * scale;
            const Vec2 extent = picture.drawn.Size() * scale;
            AddQuad(Run::Layer::Pictures, -1, picture.page, {corner.x, corner.y, extent.x, extent.y}, picture.source);
        }
        return;
    }
    if (!letter.glyph->isVisible) {
        return;
    }
    constexpr float kFine = 32; // pixels: in larger letters nobody sees a quarter of a pixel
    const float wanted = size * pixels * 64;
    const float drawn = std::min(wanted, static_cast<float>(GlyphPages::kLargest));
    const float stretch = wanted / drawn;
    const bool isFine = wanted < kFine * 64 && letter.code < 0x2E80;
    const float steps = isFine ? 4 : 1;
    pen.x = std::round((pen.x + letter.glyph->shift * size * pixels) * steps) / steps;
    const float whole = std::floor(pen.x);

    GlyphPages::Look look{letter.glyph->index, static_cast<int>(std::lround(drawn)), letter.bold};
    look.part = static_cast<int>((pen.x - whole) * 4);
    if (layer == Run::Layer::Outline) {
        look.outline = static_cast<int>(std::lround(std::min(outline_ * shrunk_ * pixels * 64 / stretch, drawn / 4)));
    }
    const GlyphPages::Drawn& glyph = Fonts::Get().Pages().Find(look);
    if (glyph.page != nullptr) {
        const Vec2 extent = glyph.source.Size() * (stretch / pixels);
        const Vec2 corner = (Vec2{whole, pen.y} + glyph.corner * stretch) / pixels;
        AddQuad(layer, layer == Run::Layer::Letters ? letter.color : -1, glyph.page,
                {corner.x, corner.y - extent.y, extent.x, extent.y}, glyph.source);
    }
}

void Text::AddQuad(Run::Layer layer, int color, const std::shared_ptr<Texture>& page, const Rect& where,
                   const Rect& source) const {
    auto run = std::find_if(runs_.begin(), runs_.end(), [&](const Run& r) {
        return r.layer == layer && r.color == color && r.page == page;
    });
    if (run == runs_.end()) {
        run = runs_.insert(run, Run{layer, color, page, {}, {}});
    }
    const int first = static_cast<int>(run->corners.size());
    run->corners.push_back({{where.x, where.Top()}, {source.x, source.y}});
    run->corners.push_back({{where.Right(), where.Top()}, {source.Right(), source.y}});
    run->corners.push_back({{where.Right(), where.y}, {source.Right(), source.Top()}});
    run->corners.push_back({{where.x, where.y}, {source.x, source.Top()}});
    for (const int corner : {0, 1, 2, 2, 3, 0}) {
        run->indices.push_back(first + corner);
    }
}

void Text::DrawCaret(DrawList& list, const Affine& place, const Color& color) const {
    constexpr float kThick = 2;
    const TextLines::Line& line = lines_.lines.back();
    Vec2 start = LineStart(line);
    if (marked_.letters.empty()) {
        start.y = room_.Center().y - Fonts::kMiddle * fontSize_;
    }
    const auto behind = [&](int letters) {
        float x = 0;
        for (std::size_t i = line.begin; i < line.end && marked_.letters[i].end <= letters; ++i) {
            x = lines_.x[i] + marked_.letters[i].Advance();
        }
        return start.x + x * shrunk_;
    };
    const Picture& white = Bundles::Get().White();
    const float end = behind(caret_), size = fontSize_ * shrunk_;
    list.Quad(place, {end, start.y - size * 0.15F, kThick, size}, white.page, white.source, color);
    if (composing_ < caret_) {
        const float begin = behind(composing_);
        list.Quad(place, {begin, start.y - size * 0.2F, end - begin, kThick / 2}, white.page, white.source, color);
    }
}

} // namespace engine
