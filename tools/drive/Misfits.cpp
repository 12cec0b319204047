#include "drive/Misfits.h"

#include "drive/Contrast.h"
#include "drive/Finder.h"
#include "drive/Patch.h"
#include "drive/Wording.h"
#include "engine/Engine.h"
#include "engine/anim/Particles.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/draw/Image.h"
#include "engine/draw/ShineSweep.h"
#include "engine/draw/Sprite.h"
#include "engine/files/Bundles.h"
#include "engine/input/Touch.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/SafeArea.h"
#include "engine/ui/ScrollArea.h"
#include "ui/widgets/UIFloatText.h"
#include "ui/widgets/UINotification.h"

#include <algorithm>
#include <span>

namespace drive {
namespace {

using namespace engine;
using Item = DrawOrder::Item;

constexpr std::size_t kMostCalls = 20;
constexpr float kSmallestLetters = 14; // reference pixels
constexpr float kSpeck = 2;            // reference pixels; what is smaller is nothing to look at
constexpr float kFaint = 0.3F;         // what is paler isn't read, and hides nothing

float Opacity(const Item& item) {
    return item.alpha * item.graphic->GetColor().a;
}

bool Holds(const Rect& outer, const Rect& inner) {
    constexpr float kSlack = Canvas::kUnit;
    return inner.x > outer.x - kSlack && inner.Right() < outer.Right() + kSlack && inner.y > outer.y - kSlack &&
           inner.Top() < outer.Top() + kSlack;
}

bool FillsScreen(const Node& node) {
    return Holds(node.WorldRect(), Camera::Main().View());
}

// What is behind it can't be tapped, so it belongs to something else than what is in front.
bool IsBarrier(const Item& item) {
    return item.graphic->IsTouchable() && FillsScreen(item.graphic->GetNode());
}

bool IsVeil(const Item& item) {
    return IsBarrier(item) && dynamic_cast<const Image*>(item.graphic) != nullptr && Opacity(item) >= kFaint;
}

bool IsScreenCanvas(const Node& node) {
    return node.Get<Canvas>() != nullptr && FillsScreen(node);
}

// The window or pop that a node is part of: these hang in the layers of the canvas. In the world it is the thing that
// is sorted as one.
const Node* ScreenOf(const Node& node) {
    for (const Node* each = &node; each->Parent() != nullptr; each = each->Parent()) {
        if (const Node* const canvas = each->Parent()->Parent(); canvas != nullptr && IsScreenCanvas(*canvas)) {
            return each;
        }
    }
    const auto* const group = node.GetAbove<SortingGroup>();
    return group != nullptr ? &group->GetNode() : &node;
}

// Scenes and lists reach under the notch, and can be moved out of it; what stands still on the screen can't.
bool IsUnderNotch(const Item& item, const Rect& seen) {
    constexpr float kNoticed = 4 * Canvas::kUnit; // more than the rim of a button
    const Rect view = Camera::Main().View();
    const float notch = SafeArea::Covered().top * view.height / Camera::ScreenSize().y;
    const auto* const canvas = item.graphic->GetNode().GetAbove<Canvas>();
    const Rect shown = item.clip ? Overlap(seen, *item.clip) : seen;
    const bool standsStill = canvas != nullptr && IsScreenCanvas(canvas->GetNode()) &&
                             item.graphic->GetNode().GetAbove<ScrollArea>() == nullptr;
    return notch > 0 && standsStill && shown.Overlaps(view) && shown.Top() > view.Top() - notch + kNoticed;
}

bool IsButtonUnderNotch(const Item& item) {
    const Node& node = item.graphic->GetNode();
    return item.graphic->IsTouchable() && Touch::FindTarget(node) != nullptr && !FillsScreen(node) &&
           IsUnderNotch(item, InWorld(node, item.graphic->Bounds()));
}

// ---- a message

// The ground of a line, or of a banner, that comes by itself and leaves again.
bool IsMessage(const Node& node) {
    return node.Get<cafe::UIFloatText>() != nullptr ||
           (node.Parent() != nullptr && node.Parent()->Get<cafe::UINotification>() != nullptr);
}

// What could be tapped on a screen, if a message didn't hide it. `below` are the items behind that.
const Node* HiddenBy(const Rect& message, std::span<const Item> below) {
    constexpr float kNoticed = 0.33F; // of what can be tapped
    const auto area = [](const Rect& rect) { return rect.width * rect.height; };
    for (const Item& item : below) {
        const Node& node = item.graphic->GetNode();
        const auto* const canvas = node.GetAbove<Canvas>();
        if (!item.graphic->IsTouchable() || !item.takesTaps || Opacity(item) < kFaint || FillsScreen(node) ||
            canvas == nullptr || !IsScreenCanvas(canvas->GetNode()) || Touch::FindTarget(node) == nullptr) {
            continue;
        }
        const Rect view = Camera::Main().View();
        const Rect seen = Overlap(InWorld(node, item.graphic->Bounds()), Overlap(item.clip.value_or(view), view));
        if (area(Overlap(seen, message)) > kNoticed * area(seen)) {
            return &node;
        }
    }
    return nullptr;
}

// ---- a picture

const Picture* PictureOf(const Graphic& graphic) {
    const auto* const image = dynamic_cast<const Image*>(&graphic);
    const auto* const sprite = dynamic_cast<const Sprite*>(&graphic);
    return image != nullptr ? image->GetPicture() : sprite != nullptr ? sprite->GetPicture() : nullptr;
}

// Below a canvas lengths are pixels. What has more of them in its own measure is just growing or shrinking.
bool IsSpeck(const Graphic& graphic, const Rect& seen) {
    const Rect own = graphic.Bounds();
    return graphic.GetNode().GetAbove<Canvas>() != nullptr && std::max(own.width, own.height) < kSpeck &&
           std::max(seen.width, seen.height) < kSpeck * Canvas::kUnit;
}

// Its kind; empty when all is well.
std::string MisfitOf(const Picture& picture, const Graphic& graphic) {
    const Rect seen = InWorld(graphic.GetNode(), graphic.Bounds());
    if (!seen.Overlaps(Camera::Main().View())) {
        return "";
    }
    return &picture == &Bundles::Get().Placeholder() ? "placeholder" : IsSpeck(graphic, seen) ? "speck" : "";
}

// ---- what clips a text

// The window of a list counts as large as all that can be scrolled into it.
Rect Reach(const Node& window) {
    const Rect own = window.WorldRect();
    const auto* const list = window.Get<ScrollArea>();
    if (list == nullptr) {
        return own;
    }
    const Vec2 scale = window.WorldScale(), before = list->Offset() * scale, more = list->MaxOffset() * scale;
    return {own.x - before.x, own.y + before.y - more.y, own.width + more.x, own.height + more.y};
}

bool IsClipped(const Node& node, Rect letters) {
    for (const Node* above = &node; above != nullptr; above = above->Parent()) {
        if (above->Get<ClipArea>() == nullptr) {
            continue;
        }
        if (!Holds(Reach(*above), letters)) {
            return true;
        }
        if (!letters.Overlaps(above->WorldRect())) {
            return false; // out of sight in its own list, so the lists around that one don't cut it
        }
        letters = Overlap(letters, above->WorldRect());
    }
    return false;
}

// ---- what covers a text

// For each pixel there, how little a graphic hides (`Patch::Clearness`).
std::vector<int> ClearnessOf(const Item& item, const Patch& patch) {
    DrawList list;
    patch.Begin(list);
    list.PushClip(item.clip.value_or(Camera::Main().View()));
    item.graphic->Draw(list, item.alpha);
    return patch.Clearness(list);
}

// Rectangles meet all the time; only pixels tell whether a letter is hidden.
bool Hides(const Item& cover, const Item& text, const Rect& letters) {
    constexpr int kNoticed = 8, kHalf = 0x80; // pixels; how clear one may be that still counts
    const Rect view = Camera::Main().View();
    const Patch patch(Overlap(letters, Overlap(text.clip.value_or(view), cover.clip.value_or(view))));
    if (patch.IsEmpty()) {
        return false;
    }
    const std::vector<int> above = ClearnessOf(cover, patch), below = ClearnessOf(text, patch);
    int hidden = 0;
    for (std::size_t i = 0; i < below.size(); ++i) {
        hidden += above[i] < kHalf && below[i] < kHalf ? 1 : 0;
    }
    return hidden >= kNoticed;
}

// Sparks and shines pass; the same words a second time are a glow or a shadow.
bool IsEffectOn(const Text& text, const Graphic& graphic) {
    const auto* const other = dynamic_cast<const Text*>(&graphic);
    return other != nullptr ? other->GetText() == text.GetText()
                            : dynamic_cast<const Particles*>(&graphic) != nullptr ||
                                  dynamic_cast<const ShineSweep*>(&graphic) != nullptr;
}

// `items` begin with the text's own.
const Node* CoverOf(const Text& text, const Rect& letters, std::span<const Item> items) {
    const Node* const screen = ScreenOf(text.GetNode());
    for (const Item& item : items.subspan(1)) {
        if (IsBarrier(item)) {
            break;
        }
        const Graphic& graphic = *item.graphic;
        const auto* const other = dynamic_cast<const Text*>(&graphic);
        const Rect bounds = InWorld(graphic.GetNode(), other != nullptr ? other->Measure().letters : graphic.Bounds());
        if (Opacity(item) >= kFaint && bounds.Overlaps(letters) && ScreenOf(graphic.GetNode()) == screen &&
            !IsEffectOn(text, graphic) && Hides(item, items.front(), letters)) {
            return &graphic.GetNode();
        }
    }
    return nullptr;
}

// ---- a text

// `items` begin with the text's own.
std::vector<std::string> MisfitsOf(const Text& text, std::span<const Item> items, Contrast& contrast) {
    const Node& node = text.GetNode();
    const std::string words = text.Legible();
    const Text::Measures measures = text.Measure();
    const Rect letters = InWorld(node, measures.letters), view = Camera::Main().View();
    const std::optional<Rect>& clip = items.front().clip;
    const auto* const canvas = node.GetAbove<Canvas>();
    const bool isInWorld = canvas == nullptr || !IsScreenCanvas(canvas->GetNode());
    if (words.empty() || (isInWorld && !letters.Overlaps(view))) {
        return {};
    }

    std::vector<std::string> kinds;
    if (!measures.fits || IsClipped(node, letters)) {
        kinds.emplace_back("cut");
    }
    const float size = measures.fontSize * node.ToWorld().Direction({0, 1}).Length() / Canvas::kUnit;
    if (std::round(size) < kSmallestLetters) {
        kinds.push_back(Format("small ({:.0f} px)", size));
    }
    const Rect seen = Overlap(letters, Overlap(clip.value_or(view), view));
    const bool canBeRead = seen.height > letters.height / 2 && seen.width > 0;
    if (canBeRead && items.front().alpha == 1) { // else it fades, with its ground
        if (std::string paleness = contrast.PalenessOf(items.front(), seen, size); !paleness.empty()) {
            kinds.push_back(std::move(paleness));
        }
    }
    if (clip ? letters.Overlaps(*clip) && !Holds(view, Overlap(letters, *clip)) : !Holds(view, letters)) {
        kinds.emplace_back("off screen");
    }
    if (IsUnderNotch(items.front(), letters)) {
        kinds.emplace_back("under notch");
    }
    if (const Node* const cover = CoverOf(text, letters, items)) {
        kinds.push_back("covered by " + cover->Name());
    }
    if (IsBareId(words)) {
        kinds.emplace_back("bare id");
    } else if (IsStrayChinese(words)) {
        kinds.emplace_back("Chinese");
    }
    return kinds;
}

} // namespace

std::vector<std::string> FindMisfits() {
    Layout::Get().Update();
    const std::vector<Item> all = DrawOrder::Get().Items();
    const auto veil = std::find_if(all.rbegin(), all.rend(), IsVeil);
    const auto front = veil == all.rend() ? all.begin() : veil.base() - 1;
    Contrast contrast(all);
    std::vector<std::string> misfits;
    for (auto item = front; item != all.end(); ++item) {
        const Graphic& graphic = *item->graphic;
        const Node& node = graphic.GetNode();
        const bool isFlat = node.ToWorld().Determinant() == 0; // folded away
        if (Opacity(*item) < kFaint || isFlat) {
            continue;
        }
        if (IsButtonUnderNotch(*item)) {
            misfits.push_back(Format("under notch: {}", node.Path()));
        }
        if (const auto* const text = dynamic_cast<const Text*>(&graphic)) {
            for (const std::string& kind : MisfitsOf(*text, {item, all.end()}, contrast)) {
                misfits.push_back(Format("{}: {} {}", kind, node.Path(), Quoted(text->Legible())));
            }
        } else if (const Picture* const picture = PictureOf(graphic)) {
            if (const std::string kind = MisfitOf(*picture, graphic); !kind.empty()) {
                misfits.push_back(Format("{}: {}", kind, node.Path()));
            }
            if (IsMessage(node)) {
                if (const Node* const hidden = HiddenBy(InWorld(node, graphic.Bounds()), {front, item})) {
                    misfits.push_back(Format("hides {}: {}", hidden->Name(), node.Path()));
                }
            }
        }
    }
    Engine::Get().TakePicture();
    if (const std::size_t calls = Engine::Get().GetWork().drawingCalls; calls > kMostCalls) {
        misfits.push_back(Format("calls: {} to draw this, {} at most", calls, kMostCalls));
    }
    return misfits;
}

} // namespace drive
