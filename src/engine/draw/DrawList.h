#pragma once

#include "engine/draw/Picture.h"

#include <array>
#include <optional>
#include <span>
#include <vector>

namespace engine {

class Sheets;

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

// What a piece is cut out of: a picture, or a whole texture.
struct Cutout {
    const std::shared_ptr<Texture>& page;
    Rect area;

    Cutout(const Picture& picture) : page(picture.page), area(picture.source) {}
    Cutout(const std::shared_ptr<Texture>& whole)
        : page(whole), area{0, 0, static_cast<float>(whole->Width()), static_cast<float>(whole->Height())} {}
};

// Collects what one picture of the scene consists of. All pieces are drawn from the `Sheets`, and a piece joins an
// earlier batch when nothing that it covers has come in between, so only clipping leads to more than one call.
class DrawList {
public:
    static constexpr int kLargestSheet = 4096; // pixels, a side
    explicit DrawList(int largestSheet = kLargestSheet);
    ~DrawList();

    // `camera` leads from the world to pixels of the target.
    void Begin(const Affine& camera, Vec2 targetSize);
    // True when the sheets have been put in order, so that collecting the same again takes fewer calls.
    bool End();

    // Draws `source` (pixels of the page, from its upper left) into `where`, a rectangle in the units of `place`.
    // A source without a size is one plain colour. Of a silhouette only the shape is seen, in one colour.
    void Quad(const Affine& place, const Rect& where, const Cutout& cutout, const Rect& source, const Color& color,
              bool silhouette = false);
    // Any other shape: corners in the units of `place`, with their points on the page in its pixels.
    struct Corner {
        Vec2 at, source;
    };
    void Triangles(const Affine& place, std::span<const Corner> corners, std::span<const int> indices,
                   const Cutout& cutout, const Color& color, bool silhouette = false);

    // What follows is drawn only inside this rectangle of the world; nested ones overlap.
    void PushClip(const Rect& world);
    void PopClip() { clips_.pop_back(); }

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

    const Rect& Clip() const { return clips_.empty() ? target_ : clips_.back(); }
    bool IsSeen(const Rect& bounds) const;
    Batch& BatchFor(const std::shared_ptr<Texture>& texture, const Rect& bounds);
    Cells CellsOf(const Rect& bounds) const;

    int largestSheet_;
    std::unique_ptr<Sheets> sheets_;
    Affine camera_;
    Rect target_;
    std::vector<Rect> clips_;      // each lies inside the one before
    std::vector<Batch> batches_;   // the first `count_` are in use; the others keep their memory for the next picture
    std::vector<Covered> covered_; // by each batch
    std::size_t count_ = 0;
    std::vector<Vec2> points_; // of the shape that is being added
};

} // namespace engine
