/*
 * Judges whether letters can be read by drawing again what lies behind them and comparing colours.
 * The constructor works out where each item stands in the world, PalenessOf weighs each colour of
 * a text, and GroundOf renders the items below that text with the software renderer and takes
 * their mean. The items are held as a span, so the caller's list must outlive the object and stay
 * unchanged.
 */
#include "drive/Contrast.h"

#include "drive/Finder.h"
#include "drive/Patch.h"
#include "engine/anim/Particles.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/ShineSweep.h"
#include "engine/text/Text.h"

namespace drive {
namespace {

using namespace engine;

// The contrast ratios that WCAG asks for, with less demanded of large letters.
constexpr float kEnough = 4.5F, kEnoughForLarge = 3;
constexpr float kLarge = 24, kLargeBold = 19; // pixels
constexpr float kOutline = 1.5F;              // pixels; a thinner one doesn't set letters off

// Undoes the sRGB curve, since luminance is a sum of linear light and not of stored values.
float Linear(float part) {
    return part <= 0.04045F ? part / 12.92F : std::pow((part + 0.055F) / 1.055F, 2.4F);
}

float Luminance(const Color& color) {
    return 0.2126F * Linear(color.r) + 0.7152F * Linear(color.g) + 0.0722F * Linear(color.b);
}

// Symmetric in its colours. The 0.05 keeps black from dividing by zero: white on black is 1.05 /
// 0.05 = 21.
float Between(const Color& a, const Color& b) {
    const float p = Luminance(a), q = Luminance(b);
    return (std::max(p, q) + 0.05F) / (std::min(p, q) + 0.05F);
}

Color Mix(const Color& below, const Color& above) {
    const auto part = [&](float p, float q) { return p + (q - p) * above.a; };
    return {part(below.r, above.r), part(below.g, above.g), part(below.b, above.b)};
}

std::string HexOf(const Color& color) {
    const auto part = [](float value) { return std::lround(value * 255); };
    return Format("#{:02x}{:02x}{:02x}", part(color.r), part(color.g), part(color.b));
}

// Of its letters.
std::vector<Color> InksOf(const Text& text) {
    const MarkedText& marked = text.Marked();
    // Slot 0 stands for letters of colour -1, which take the text's own colour; slot i stands for
    // marked colour i - 1.
    std::vector<bool> isUsed(marked.colors.size() + 1);
    for (const Letter& letter : marked.letters) {
        if (letter.picture == nullptr && letter.code != ' ' && letter.code != '\n') {
            isUsed[static_cast<std::size_t>(letter.color + 1)] = true;
        }
    }
    std::vector<Color> inks;
    for (std::size_t i = 0; i < isUsed.size(); ++i) {
        if (isUsed[i]) {
            inks.push_back(i == 0 ? text.GetColor() : marked.colors[i - 1]);
            // Marked colours fade with the text, so its alpha replaces theirs.
            inks.back().a = text.GetColor().a;
        }
    }
    return inks;
}

// Words and sparks aren't a ground to stand on.
bool IsGround(const Graphic& graphic) {
    return dynamic_cast<const Text*>(&graphic) == nullptr && dynamic_cast<const Particles*>(&graphic) == nullptr &&
           dynamic_cast<const ShineSweep*>(&graphic) == nullptr;
}

} // namespace

Contrast::Contrast(std::span<const DrawOrder::Item> items) : items_(items) {
    for (const DrawOrder::Item& item : items) {
        const Graphic& graphic = *item.graphic;
        // What isn't ground gets an empty rectangle rather than none, so that bounds_ and items_
        // share their indices.
        bounds_.push_back(IsGround(graphic) ? InWorld(graphic.GetNode(), graphic.Bounds()) : Rect{});
    }
}

std::string Contrast::PalenessOf(const DrawOrder::Item& item, const Rect& letters, float size) {
    const auto& text = dynamic_cast<const Text&>(*item.graphic);
    const float enough = size >= (text.IsBold() ? kLargeBold : kLarge) ? kEnoughForLarge : kEnough;
    std::optional<Color> found;
    // Rendering is costly, so the ground is drawn only when a colour needs it, and once for all
    // colours of the text.
    const auto ground = [&] {
        if (!found) {
            found = GroundOf(item, letters);
        }
        return *found;
    };
    std::string palest;
    // Starts at the limit, so only colours below it are noted, and each later one must be paler
    // still.
    float least = enough;
    const Color& edge = text.OutlineColor();
    for (const Color& color : InksOf(text)) {
        // A thick outline that contrasts with the letters makes them readable on whatever is
        // behind. A translucent one is first mixed with the ground.
        if (text.Outline() >= kOutline && Between(color, edge.a < 1 ? Mix(ground(), edge) : edge) >= enough) {
            continue;
        }
        if (const float contrast = Between(Mix(ground(), color), ground()); contrast < least) {
            least = contrast;
            palest = Format("pale ({:.1f}, {} on {})", contrast, HexOf(color), HexOf(ground()));
        }
    }
    return palest;
}

// The mean of what lies behind the letters. Lines are higher than their letters, and may reach over the edge of a
// plate.
Color Contrast::GroundOf(const DrawOrder::Item& item, const Rect& letters) {
    // Only the middle half of the height counts: a line from y 100 to 140 is measured from 110 to
    // 130.
    const Patch patch({letters.x, letters.y + letters.height / 4, letters.width, letters.height / 2});
    if (patch.IsEmpty()) {
        return {};
    }
    patch.Begin(list_);
    const float around = letters.height / 4;
    list_.PushClip({letters.x - around, letters.y, letters.width + 2 * around, letters.height}); // spares the rest
    // Stops at the text itself by its address, so `item` must be an element of items_ and not a
    // copy. What comes after it lies in front and doesn't count.
    for (std::size_t i = 0; &items_[i] != &item; ++i) {
        if (bounds_[i].Overlaps(letters)) {
            list_.PushClip(items_[i].clip.value_or(Camera::Main().View()));
            items_[i].graphic->Draw(list_, items_[i].alpha);
            list_.PopClip();
        }
    }
    const auto renderer = MakeSoftwareRenderer(static_cast<int>(patch.size.x), static_cast<int>(patch.size.y));
    // Over opaque black, so where nothing was drawn the mean darkens.
    renderer->Draw(list_, {0, 0, 0, 1});
    double red = 0, green = 0, blue = 0;
    for (const std::uint32_t pixel : renderer->Pixels()) {
        red += pixel & 0xffU;
        green += pixel >> 8 & 0xffU;
        blue += pixel >> 16 & 0xffU;
    }
    // The largest sum a channel can reach, which brings the means to 0 to 1.
    const double all = 255 * static_cast<double>(renderer->Pixels().size());
    return {static_cast<float>(red / all), static_cast<float>(green / all), static_cast<float>(blue / all)};
}

} // namespace drive
