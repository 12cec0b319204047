/*
 * Turns pieces of the scene into batches of triangles in target pixels. `Begin` sets the camera
 * and empties the list. `Quad` and `Triangles` then carry their corners to the target, drop what
 * can't be seen, ask the sheets where the cutout lies and append to the batch that `BatchFor`
 * picks. That choice rests on a coarse grid of covered cells for each batch, so a piece moves to
 * an earlier call only where the order of drawing can't show.
 */
#include "engine/draw/DrawList.h"

#include "engine/draw/Sheets.h"

namespace engine {
namespace {

// Only so many batches are looked at for an earlier place, so that a picture of many textures stays quick to collect.
constexpr std::size_t kSearched = 64;

// Half is added because the cast cuts off: 0.5 becomes 127.5 + 0.5 = 128.
std::uint8_t ToByte(float part) {
    return static_cast<std::uint8_t>(std::clamp(part, 0.0F, 1.0F) * 255 + 0.5F);
}

struct Bounds {
    Vec2 low, high;

    explicit Bounds(Vec2 point) : low(point), high(point) {}
    void Add(Vec2 point) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    Rect Get() const { return {low.x, low.y, high.x - low.x, high.y - low.y}; }
};

bool Holds(const Rect& outer, const Rect& inner) {
    return inner.x >= outer.x && inner.y >= outer.y && inner.Right() <= outer.Right() && inner.Top() <= outer.Top();
}

// `density` is pixels of the page on each pixel of the target. There are two smaller sizes: in still smaller ones a
// picture's border would be lost.
Sheets::Look LookFor(float density, const Color& color, bool silhouette) {
    // Squared, because density compares areas. From 1.5 page pixels a side on each target pixel
    // (2.25) the first smaller size is taken, from 3 a side (9) the second.
    constexpr float kTooDense = 1.5F * 1.5F;
    const bool isBlack = color.r + color.g + color.b == 0; // then every picture is a silhouette
    return {density >= 4 * kTooDense ? 2 : density >= kTooDense ? 1 : 0, silhouette && !isBlack};
}

float Area(Vec2 a, Vec2 b, Vec2 c) {
    return std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2;
}

} // namespace

Rect Overlap(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::max(0.0F, std::min(a.Right(), b.Right()) - x), std::max(0.0F, std::min(a.Top(), b.Top()) - y)};
}

DrawList::DrawList(int largestSheet) : largestSheet_(largestSheet), sheets_(std::make_unique<Sheets>()) {}

DrawList::~DrawList() = default;

void DrawList::Begin(const Affine& camera, Vec2 targetSize) {
    camera_ = camera;
    target_ = {0, 0, targetSize.x, targetSize.y};
    // The root of the area's growth is the scale of a side. A camera with 100 and -100 on its axes
    // has the determinant -10000, which gives 100; the sign only tells that y is flipped.
    const float pixelsPerUnit = std::sqrt(std::abs(camera.Determinant()));
    constexpr float kHalvedUpTo = 133; // pixels a unit; pictures at half their size need less room
    sheets_->Begin(std::min(largestSheet_, pixelsPerUnit <= kHalvedUpTo ? 3072 : kLargestSheet));
    clips_.clear();
    for (std::size_t i = 0; i < count_; ++i) {
        // A batch kept for later would otherwise hold on to its texture.
        batches_[i].texture.reset();
    }
    count_ = 0;
}

bool DrawList::End() {
    return sheets_->Tidy();
}

void DrawList::PushClip(const Rect& world) {
    // The camera may flip y, so the two corners are sorted again before use.
    const Vec2 a = camera_ * world.Min(), b = camera_ * Vec2{world.Right(), world.Top()};
    const Vec2 low{std::round(std::min(a.x, b.x)), std::round(std::min(a.y, b.y))};
    const Vec2 high{std::round(std::max(a.x, b.x)), std::round(std::max(a.y, b.y))};
    const Rect clip{low.x, low.y, high.x - low.x, high.y - low.y};
    // An empty overlap is pushed too, so that each `PopClip` still meets its own `PushClip`.
    clips_.push_back(Overlap(clip, Clip()));
}

void DrawList::Quad(const Affine& place, const Rect& where, const Cutout& cutout, const Rect& source,
                    const Color& color, bool silhouette) {
    const Affine toTarget = camera_ * place;
    // `where` has y upwards and pages have it downwards. Starting at `Top` and going down makes
    // the first corner the upper left of both.
    const Vec2 right = toTarget.Direction({where.width, 0}), down = toTarget.Direction({0, -where.height});
    const Vec2 corner = toTarget * Vec2{where.x, where.Top()};
    const Vec2 corners[] = {corner, corner + right, corner + right + down, corner + down};
    Bounds bounds(corner);
    for (const Vec2 each : corners) {
        bounds.Add(each);
    }
    const float area = std::abs(right.x * down.y - right.y * down.x);
    // An area of 0 has to leave here, as it is divided by below.
    if (area == 0 || color.a <= 0 || !IsSeen(bounds.Get())) {
        return;
    }
    const float density = std::abs(source.width * source.height) / area;
    const auto& [sheet, scale, offset] = sheets_->Find(cutout.page, cutout.area, LookFor(density, color, silhouette));
    Batch& batch = BatchFor(sheet, bounds.Get());
    const float u[] = {source.x * scale.x + offset.x, source.Right() * scale.x + offset.x};
    const float v[] = {source.y * scale.y + offset.y, source.Top() * scale.y + offset.y};
    const std::uint8_t r = ToByte(color.r), g = ToByte(color.g), b = ToByte(color.b), a = ToByte(color.a);
    // Indices count from the start of the batch, which may hold other pieces already.
    const int first = static_cast<int>(batch.vertices.size());
    batch.vertices.insert(batch.vertices.end(), {{corners[0].x, corners[0].y, r, g, b, a, u[0], v[0]},
                                                 {corners[1].x, corners[1].y, r, g, b, a, u[1], v[0]},
                                                 {corners[2].x, corners[2].y, r, g, b, a, u[1], v[1]},
                                                 {corners[3].x, corners[3].y, r, g, b, a, u[0], v[1]}});
    // The run a b c, c d a that marks a piece with four corners.
    batch.indices.insert(batch.indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

void DrawList::Triangles(const Affine& place, std::span<const Corner> corners, std::span<const int> indices,
                         const Cutout& cutout, const Color& color, bool silhouette) {
    if (corners.empty() || color.a <= 0) {
        return;
    }
    const Affine toTarget = camera_ * place;
    Bounds bounds(toTarget * corners[0].at);
    points_.clear();
    for (const Corner& corner : corners) {
        points_.push_back(toTarget * corner.at);
        bounds.Add(points_.back());
    }
    if (!IsSeen(bounds.Get())) {
        return;
    }
    // The first part decides for all: it is a corner, which keeps its shape while the middle is stretched or squeezed.
    float density = 0;
    for (std::size_t i = 0; i + 2 < indices.size() && density == 0; i += 3) {
        const auto a = static_cast<std::size_t>(indices[i]), b = static_cast<std::size_t>(indices[i + 1]),
                   c = static_cast<std::size_t>(indices[i + 2]);
        const float area = Area(points_[a], points_[b], points_[c]);
        // Slivers would give a wild density, so the next triangle is tried. If none is large
        // enough, density stays 0 and the full size is used.
        if (area > 0.01F) {
            density = Area(corners[a].source, corners[b].source, corners[c].source) / area;
        }
    }
    const auto& [sheet, scale, offset] = sheets_->Find(cutout.page, cutout.area, LookFor(density, color, silhouette));
    Batch& batch = BatchFor(sheet, bounds.Get());
    const std::uint8_t r = ToByte(color.r), g = ToByte(color.g), b = ToByte(color.b), a = ToByte(color.a);
    const int first = static_cast<int>(batch.vertices.size());
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vec2 source = corners[i].source * scale + offset;
        batch.vertices.push_back({points_[i].x, points_[i].y, r, g, b, a, source.x, source.y});
    }
    for (const int index : indices) {
        batch.indices.push_back(first + index);
    }
}

// A piece that only touches the clip's edge, or has no width or height, counts as unseen.
bool DrawList::IsSeen(const Rect& bounds) const {
    const Rect visible = Overlap(bounds, Clip());
    return visible.width > 0 && visible.height > 0;
}

// Walks back from the newest batch and remembers the earliest one that fits. With batches of
// textures A and B, a new piece of A joins the first if it shares no cell with B's pieces;
// otherwise the walk ends at B and a third batch is made. Cells are coarse, so pieces that are
// merely close may also be kept apart, which costs a call but never the order.
Batch& DrawList::BatchFor(const std::shared_ptr<Texture>& texture, const Rect& bounds) {
    // A piece wholly inside the clip isn't cut by it, so it may join batches that have none.
    const Rect& clip = Holds(Clip(), bounds) ? target_ : Clip();
    // Any clip will do that leaves the same of the piece, smooth edges included.
    const Rect reach{bounds.x - 1, bounds.y - 1, bounds.width + 2, bounds.height + 2}, left = Overlap(reach, clip);
    const Cells cells = CellsOf(Overlap(bounds, clip));
    std::size_t found = count_;
    for (std::size_t i = count_; i > 0 && count_ - i < kSearched; --i) {
        const Batch& earlier = batches_[i - 1];
        // Tested before the cells: joining this batch puts the piece after all that it holds, so
        // touching its pieces does no harm.
        if (earlier.texture == texture && Overlap(reach, earlier.clip.value_or(target_)) == left) {
            found = i - 1; // an even earlier one leaves more room for what follows
        }
        std::uint64_t touched = 0;
        for (std::size_t row = cells.top; row < cells.bottom; ++row) {
            touched |= covered_[i - 1][row] & cells.columns;
        }
        if (touched != 0) {
            // Any batch before this one would draw the piece beneath something that it should
            // cover.
            break;
        }
    }
    if (found == count_) {
        // Batches and their cells grow together, so one index serves both.
        if (count_ == batches_.size()) {
            batches_.emplace_back();
            covered_.emplace_back();
        }
        Batch& fresh = batches_[count_];
        fresh.texture = texture;
        fresh.clip = clip != target_ ? std::optional(clip) : std::nullopt;
        fresh.vertices.clear();
        fresh.indices.clear();
        covered_[count_] = {};
        ++count_;
    }
    // Marked for a joined batch as well, or later pieces could slip beneath this one.
    for (std::size_t row = cells.top; row < cells.bottom; ++row) {
        covered_[found][row] |= cells.columns;
    }
    return batches_[found];
}

// Finds the rows and a mask of the columns that a rectangle touches. On a target 640 pixels wide a
// column is 10 pixels: x from 20 to 40 widens to 19 and 41, which fall in columns 1 and 4, so bits
// 1 to 4 are set.
DrawList::Cells DrawList::CellsOf(const Rect& bounds) const {
    // One pixel more on each side: smooth edges reach a little further than their shape.
    const auto cell = [](float place, float size, std::size_t count) {
        const auto cells = static_cast<float>(count);
        // The clamp keeps rows inside the array and columns at 63 or less, which the shifts below
        // need.
        return static_cast<std::size_t>(std::clamp(place / size * cells, 0.0F, cells - 1));
    };
    const std::size_t left = cell(bounds.x - 1, target_.width, 64), right = cell(bounds.Right() + 1, target_.width, 64);
    // Ones from bit 0 up to `right`; the shift to the left in the result then clears those below
    // `left`.
    const std::uint64_t upToRight = ~std::uint64_t{0} >> (63 - right);
    return {cell(bounds.y - 1, target_.height, kRows), cell(bounds.Top() + 1, target_.height, kRows) + 1,
            upToRight & ~std::uint64_t{0} << left};
}

} // namespace engine
