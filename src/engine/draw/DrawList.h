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
// Six indices that run a b c, c d a are a piece with four corners; all its corners have the same colour. Where these
// are neighbours in the list, in that order, the piece stands alone and gets smooth edges when it is turned.
struct Batch {
    std::shared_ptr<Texture> texture;
    std::optional<Rect> clip; // whole pixels of the target, from its upper left
    std::vector<Vertex> vertices;
    std::vector<int> indices;
};

// What both cover; without a size where they don't meet.
Rect Overlap(const Rect& a, const Rect& b);

// Collects what one picture of the scene consists of. A piece joins an earlier batch of its texture when nothing that
// it covers has come in between, so a whole hall needs a handful of calls.
class DrawList {
public:
    // `camera` leads from the world to pixels of the target.
    void Begin(const Affine& camera, Vec2 targetSize);

    // Draws `source` (pixels of the texture, from its upper left) into `where`, a rectangle in the units of `place`.
    // A source without a size is one plain colour. Of a silhouette only the shape is seen, in one colour.
    void Quad(const Affine& place, const Rect& where, const std::shared_ptr<Texture>& texture, const Rect& source,
              const Color& color, bool silhouette = false);
    // Any other shape: corners in the units of `place`, with their points on the texture in its pixels.
    struct Corner {
        Vec2 at, source;
    };
    void Triangles(const Affine& place, std::span<const Corner> corners, std::span<const int> indices,
                   const std::shared_ptr<Texture>& texture, const Color& color, bool silhouette = false);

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
    // What pieces cover, on a grid over the target of 64 columns and twice as many rows.
    struct Cells {
        std::size_t top = 0, bottom = 0; // rows; the bottom one lies outside
        std::uint64_t columns = 0;       // one bit each
    };
    static constexpr std::size_t kRows = 128;
    using Covered = std::array<std::uint64_t, kRows>;

    // The batch for a piece with these bounds; none when it can't be seen.
    Batch* BatchFor(const std::shared_ptr<Texture>& texture, const Rect& bounds);
    Cells CellsOf(const Rect& bounds) const;

    Affine camera_;
    Rect target_;
    float pixelsPerUnit_ = 100;
    float plainDensity_ = 1;     // what a plain colour pretends to have, so that it goes with the pictures of its page
    std::vector<Rect> clips_;    // each lies inside the one before
    std::vector<Batch> batches_; // the first `count_` are in use; the others keep their memory for the next picture
    std::vector<Covered> covered_; // by each batch
    std::size_t count_ = 0;
    std::vector<Vec2> points_; // of the shape that is being added
};

} // namespace engine
