#pragma once

#include "engine/draw/Texture.h"

#include <array>
#include <optional>
#include <span>
#include <vector>

namespace engine {

struct Vertex {
    float x, y; // pixels of the target, from its upper left
    std::uint8_t r, g, b, a;
    float u, v; // 0..1 on the texture
};

// Triangles of one texture and one clipping rectangle: one drawing call.
// Six indices that run a b c, c d a are a piece with four corners; all its corners have the same colour.
struct Batch {
    std::shared_ptr<Texture> texture;
    std::optional<Rect> clip; // whole pixels of the target, from its upper left
    std::vector<Vertex> vertices;
    std::vector<int> indices;
};

// Collects what one picture of the scene consists of. A piece joins an earlier batch of its texture when nothing that
// it covers has come in between, so a whole hall needs a handful of calls.
class DrawList {
public:
    // `camera` leads from the world to pixels of the target.
    void Begin(const Affine& camera, Vec2 targetSize);

    // Draws `source` (pixels of the texture, from its upper left) into `where`, a rectangle in the units of `place`.
    // A source without a size is one plain colour.
    void Quad(const Affine& place, const Rect& where, const std::shared_ptr<Texture>& texture, const Rect& source,
              const Color& color);
    // Any other shape: corners in the units of `place`, with their points on the texture in its pixels.
    struct Corner {
        Vec2 at, source;
    };
    void Triangles(const Affine& place, std::span<const Corner> corners, std::span<const int> indices,
                   const std::shared_ptr<Texture>& texture, const Color& color);

    // What follows is drawn only inside this rectangle of the world; nested ones overlap.
    void PushClip(const Rect& world);
    void PopClip() { clips_.pop_back(); }

    // Pixels of the target that one world unit covers.
    float PixelsPerUnit() const { return pixelsPerUnit_; }
    // From the world to pixels of the target, and its size.
    const Affine& ToTarget() const { return camera_; }
    Vec2 TargetSize() const { return target_.Size(); }

    std::span<const Batch> Batches() const { return {batches_.data(), count_}; }
    std::size_t BatchCount() const { return count_; }

private:
    // What pieces cover, on a grid of 64 x 64 cells over the target.
    struct Cells {
        std::size_t top = 0, bottom = 0; // rows; the bottom one lies outside
        std::uint64_t columns = 0;       // one bit each
    };
    using Covered = std::array<std::uint64_t, 64>;

    // The batch for a piece with these bounds; none when it can't be seen.
    Batch* BatchFor(const std::shared_ptr<Texture>& texture, const Rect& bounds);
    Cells CellsOf(const Rect& bounds) const;

    Affine camera_;
    Rect target_;
    float pixelsPerUnit_ = 100;
    std::vector<Rect> clips_;    // each lies inside the one before
    std::vector<Batch> batches_; // the first `count_` are in use; the others keep their memory for the next picture
    std::vector<Covered> covered_; // by each batch
    std::size_t count_ = 0;
    std::vector<Vec2> points_; // of the shape that is being added
};

} // namespace engine
