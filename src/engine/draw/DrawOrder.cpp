/*
 * Turns the scene's tree into one list of graphics from back to front, which drawing reads
 * forwards and tapping backwards. Items() compares two versions of the scene: a new order version
 * has Collect() walk the tree again, while a new look version alone keeps the leaves, units and
 * covers of the last walk and only works out depths, sorting, alpha and clips anew. Each group is
 * one unbroken range of leaves, so sorting moves it as a whole. Draw() and AskAt() both begin with
 * Items(), so neither needs a call before it.
 */
#include "engine/draw/DrawOrder.h"

#include "engine/scene/Scene.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <tuple>
#include <typeinfo>

namespace engine {
namespace {

enum class Kind : std::uint8_t { Other, Graphic, SortingGroup, AlphaGroup, ClipArea };

Kind LookAt(const Component& component) {
    return dynamic_cast<const Graphic*>(&component) != nullptr        ? Kind::Graphic
           : dynamic_cast<const SortingGroup*>(&component) != nullptr ? Kind::SortingGroup
           : dynamic_cast<const AlphaGroup*>(&component) != nullptr   ? Kind::AlphaGroup
           : dynamic_cast<const ClipArea*>(&component) != nullptr     ? Kind::ClipArea
                                                                      : Kind::Other;
}

// Asked for every component that there is, so what is known of its class is kept. Classes that share a place push each
// other out.
Kind KindOf(const Component& component) {
    struct Known {
        const std::type_info* type = nullptr;
        Kind kind = Kind::Other;
    };
    static std::array<Known, 4096> places;
    const std::type_info* const type = &typeid(component);
    // An empty place holds a null type, which no component has, so the first question fills it.
    // Two classes on one place only cost another LookAt(), as the whole pointer is compared.
    Known& known = places[(reinterpret_cast<std::uintptr_t>(type) >> 3) % places.size()];
    if (known.type != type) {
        known = {type, LookAt(component)};
    }
    return known.kind;
}

} // namespace

const std::vector<DrawOrder::Item>& DrawOrder::Items() {
    const Scene& scene = Scene::Get();
    if (order_ != scene.OrderVersion()) {
        Collect();
    } else if (look_ == scene.LookVersion()) {
        return items_;
    }
    order_ = scene.OrderVersion();
    look_ = scene.LookVersion();
    SortUnits();
    UpdateCovers();
    items_.clear();
    for (const Unit& unit : units_) {
        for (std::size_t i = unit.piece.begin; i < unit.piece.end; ++i) {
            const Cover& cover = covers_[leaves_[i].cover];
            items_.push_back({leaves_[i].graphic, cover.alpha, cover.takesTaps, cover.clip});
        }
    }
    return items_;
}

// ---- the tree

void DrawOrder::Collect() {
    leaves_.clear();
    units_.clear();
    // Cover 0 changes nothing: alpha 1, taps allowed, no clip. Nodes below no other cover point to
    // it, and UpdateCovers() leaves it alone.
    covers_.assign(1, Cover{0});
    met_ = 0;
    Walk(Scene::Get().Root(), 0, false);
    for (std::size_t i = 0; i < waiting_.size(); ++i) { // more may be found inside
        // Copied, and reached by index, because WalkGroup() may add to `waiting_` and move its
        // memory.
        const Waiting next = waiting_[i];
        const Piece piece = WalkGroup(*next.node, next.group->Order(), next.cover);
        units_.push_back({piece, next.group->Layer(), next.node, next.tree});
    }
    waiting_.clear();
}

void DrawOrder::Walk(Node& node, std::size_t cover, bool isGrouped) {
    if (!node.IsActiveSelf() || node.IsGone()) {
        return;
    }
    const std::size_t tree = met_++;
    const SortingGroup* group = nullptr;
    for (const auto& component : node.Components()) {
        if (component->IsEnabled() && !component->IsGone() && KindOf(*component) == Kind::SortingGroup) {
            group = static_cast<const SortingGroup*>(component.get());
        }
    }
    if (group == nullptr) {
        WalkBelow(node, cover, isGrouped);
    } else if (!isGrouped) {
        const Piece piece = WalkGroup(node, group->Order(), cover);
        units_.push_back({piece, group->Layer(), &node, tree});
    } else if (group->SortsForItself()) {
        // Walked now, its leaves would land in the middle of the outer group's range. It keeps the
        // cover and number it has here, so the outer alpha and clip still reach it and ties are
        // still settled by its place in the tree.
        waiting_.push_back({&node, group, cover, tree});
    } else {
        const Piece piece = WalkGroup(node, group->Order(), cover);
        pieces_.push_back(piece);
    }
}

// `pieces_` works as a stack: what this group adds from `firstPiece` on is sorted and dropped
// again, so the caller can add the whole group as one piece. A group that shows nothing returns an
// empty range.
DrawOrder::Piece DrawOrder::WalkGroup(Node& node, int order, std::size_t cover) {
    const std::size_t firstPiece = pieces_.size(), begin = leaves_.size();
    WalkBelow(node, cover, true);
    SortPieces(firstPiece);
    pieces_.resize(firstPiece);
    return {order, begin, leaves_.size()};
}

// What the node shows itself, then its children.
void DrawOrder::WalkBelow(Node& node, std::size_t cover, bool isGrouped) {
    // Covers are gathered before graphics, so an alpha group also fades the graphics of its own
    // node, whichever component comes first. The clip area joins only after them and so cuts the
    // children, not the node's own graphics. Of several areas the last enabled one counts.
    const ClipArea* area = nullptr;
    for (const auto& component : node.Components()) {
        if (!component->IsEnabled() || component->IsGone()) {
            continue;
        }
        const Kind kind = KindOf(*component);
        if (kind == Kind::AlphaGroup) {
            covers_.push_back({cover, static_cast<const AlphaGroup*>(component.get())});
            cover = covers_.size() - 1;
        } else if (kind == Kind::ClipArea) {
            area = static_cast<const ClipArea*>(component.get());
        }
    }
    for (const auto& component : node.Components()) {
        if (!component->IsEnabled() || component->IsGone() || KindOf(*component) != Kind::Graphic) {
            continue;
        }
        auto* const graphic = static_cast<Graphic*>(component.get());
        const Piece piece{graphic->Order(), leaves_.size(), leaves_.size() + 1};
        leaves_.push_back({graphic, cover});
        if (isGrouped) {
            pieces_.push_back(piece);
        } else {
            // A number of its own for each graphic keeps those of one node in the order of their
            // components when all else is equal.
            units_.push_back({piece, SortingLayer::Default, &node, met_++});
        }
    }
    if (area != nullptr) {
        covers_.push_back({cover, nullptr, area});
        cover = covers_.size() - 1;
    }
    for (const auto& child : node.Children()) {
        Walk(*child, cover, isGrouped);
    }
}

// Puts the innermost group's leaves in the order of its pieces, which begin at `first`.
void DrawOrder::SortPieces(std::size_t first) {
    const auto begin = pieces_.begin() + static_cast<std::ptrdiff_t>(first);
    const auto isEarlier = [](const Piece& a, const Piece& b) {
        return std::tie(a.order, a.begin) < std::tie(b.order, b.begin);
    };
    if (std::is_sorted(begin, pieces_.end(), isEarlier)) {
        return;
    }
    // Pieces with orders 1 and 0 on leaves 5 to 7 and 7 to 8 (ends excluded) give leaves 7, 5, 6,
    // written back from leaf 5. An empty group doesn't get here, since an empty range counts as
    // sorted.
    const std::size_t firstLeaf = begin->begin; // the pieces stand in the order of the tree until they are sorted
    std::sort(begin, pieces_.end(), isEarlier);
    sorted_.clear();
    for (auto piece = begin; piece != pieces_.end(); ++piece) {
        sorted_.insert(sorted_.end(), leaves_.begin() + static_cast<std::ptrdiff_t>(piece->begin),
                       leaves_.begin() + static_cast<std::ptrdiff_t>(piece->end));
    }
    std::copy(sorted_.begin(), sorted_.end(), leaves_.begin() + static_cast<std::ptrdiff_t>(firstLeaf));
}

// ---- what changes while things move

void DrawOrder::SortUnits() {
    for (Unit& unit : units_) {
        // A larger z lies further back: z 5 gives -5 and is drawn before z 0.
        unit.depth = -unit.node->WorldPosition().z;
    }
    const auto isEarlier = [](const Unit& a, const Unit& b) {
        // Tree numbers differ from unit to unit, so no two are equal and std::sort has only one
        // possible result.
        return std::tie(a.layer, a.piece.order, a.depth, a.tree) < std::tie(b.layer, b.piece.order, b.depth, b.tree);
    };
    if (!std::is_sorted(units_.begin(), units_.end(), isEarlier)) {
        std::sort(units_.begin(), units_.end(), isEarlier);
    }
}

// A cover is added after the one above it, so `above` is the smaller index and one pass forward is
// enough. Alpha 0.5 below alpha 0.5 leaves 0.25, and a clip below another is cut down to what both
// share.
void DrawOrder::UpdateCovers() {
    for (std::size_t i = 1; i < covers_.size(); ++i) {
        Cover& cover = covers_[i];
        const Cover& above = covers_[cover.above];
        cover.alpha = above.alpha;
        cover.takesTaps = above.takesTaps;
        cover.clip = above.clip;
        if (cover.group != nullptr) {
            cover.alpha *= cover.group->Alpha();
            cover.takesTaps = cover.takesTaps && cover.group->TakesTaps();
        }
        if (cover.area != nullptr) {
            const Rect own = cover.area->GetNode().WorldRect();
            cover.clip = cover.clip ? Overlap(*cover.clip, own) : own;
        }
    }
}

// ---- drawing and tapping

void DrawOrder::Draw(DrawList& list) {
    std::optional<Rect> clip;
    for (const Item& item : Items()) {
        if (item.alpha <= 0 || item.graphic->IsGone()) {
            continue;
        }
        // An item's clip already includes those above it, so at most one is pushed at a time, and
        // neighbours that share it need no change.
        if (item.clip != clip) {
            if (clip) {
                list.PopClip();
            }
            clip = item.clip;
            if (clip) {
                list.PushClip(*clip);
            }
        }
        item.graphic->Draw(list, item.alpha);
    }
    if (clip) {
        list.PopClip();
    }
}

template <class F>
void DrawOrder::AskAt(Vec2 world, F&& answer) {
    const std::vector<Item>& items = Items();
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        Graphic& graphic = *item->graphic;
        // Asked of the graphic itself, since SetTouchable() doesn't renew the list. Alpha isn't
        // looked at: a graphic faded to nothing still takes taps.
        if (!item->takesTaps || !graphic.IsTouchable() || graphic.IsGone() ||
            (item->clip && !item->clip->Contains(world))) {
            continue;
        }
        const Node& node = graphic.GetNode();
        // Without an inverse a point of the world has no single place on the node, so this is
        // tested before FromWorld().
        const bool isFlat = node.ToWorld().Determinant() == 0; // shrunk to nothing
        if (!isFlat && graphic.IsHit(node.FromWorld(world)) && answer(graphic)) {
            return;
        }
    }
}

Graphic* DrawOrder::Pick(Vec2 world) {
    Graphic* front = nullptr;
    AskAt(world, [&](Graphic& graphic) {
        front = &graphic;
        return true;
    });
    return front;
}

std::vector<Graphic*> DrawOrder::PickAll(Vec2 world) {
    std::vector<Graphic*> all;
    AskAt(world, [&](Graphic& graphic) {
        all.push_back(&graphic);
        return false;
    });
    return all;
}

} // namespace engine
