#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/SortingGroup.h"

#include <optional>
#include <vector>

namespace engine {

// All live graphics from back to front. The list is made again only after something came, went or changed places, so
// drawing and tapping agree and a still scene costs nothing.
class DrawOrder : public Service<DrawOrder> {
public:
    struct Item {
        Graphic* graphic;
        float alpha;              // left by the groups above
        bool takesTaps;           // no group above forbids it
        std::optional<Rect> clip; // in the world
    };

    const std::vector<Item>& Items();
    void Draw(DrawList& list);

    // The frontmost touchable graphic at a point of the world. It covers what is behind it, whatever it does itself.
    Graphic* Pick(Vec2 world);
    // All of them, frontmost first.
    std::vector<Graphic*> PickAll(Vec2 world);

private:
    // What fades, clips or keeps taps from everything below its node.
    struct Cover {
        std::size_t above; // index of the next one further up; the first cover is none at all
        const AlphaGroup* group = nullptr;
        const ClipArea* area = nullptr;
        float alpha = 1;
        bool takesTaps = true;
        std::optional<Rect> clip = std::nullopt;
    };
    struct Leaf {
        Graphic* graphic;
        std::size_t cover;
    };
    // Leaves that stay together.
    struct Piece {
        int order;
        std::size_t begin, end;
    };
    // A piece that has its place in the world, not inside a group.
    struct Unit {
        Piece piece;
        SortingLayer layer;
        const Node* node;
        std::size_t tree; // how many were met before it
        float depth = 0;
    };
    struct Waiting {
        Node* node;
        const SortingGroup* group;
        std::size_t cover, tree;
    };

    void Collect();
    void Walk(Node& node, std::size_t cover, bool isGrouped);
    void WalkBelow(Node& node, std::size_t cover, bool isGrouped);
    Piece WalkGroup(Node& node, int order, std::size_t cover);
    void SortPieces(std::size_t first);
    void SortUnits();
    void UpdateCovers();
    // Asks all that take taps at a point, frontmost first, until one answers true.
    template <class F>
    void AskAt(Vec2 world, F&& answer);

    std::vector<Item> items_;
    std::uint64_t order_ = 0, look_ = 0; // the scene as `items_` shows it

    std::vector<Cover> covers_;
    std::vector<Leaf> leaves_; // those of a unit stand together, sorted
    std::vector<Unit> units_;

    // What the walk through the tree keeps while it lasts.
    std::vector<Piece> pieces_; // of the groups around the present node
    std::vector<Leaf> sorted_;
    std::vector<Waiting> waiting_; // groups inside others that sort for themselves
    std::size_t met_ = 0;
};

} // namespace engine
