/*
 * Paints batches of textured triangles into memory, a row at a time. Cut() sorts a batch into
 * upright, turned and triangular pieces, each with the pixels it can reach; Begin() chooses a
 * patch of the target and makes room for it; Paint() then draws a piece into the open columns of
 * that patch. Begin() has to come before Paint(). Pieces point to the batch's vertices and
 * texture, so the batch must stay unchanged until they are painted. Each piece is tinted with the
 * colour of a single corner, and places are reckoned from the piece itself, so patches side by
 * side fit together.
 */
#include "engine/draw/Painter.h"

#include "engine/draw/PixelRows.h"

namespace engine {
namespace {

// Pixel 3 covers 3 to 4 and is judged at 3.5.
constexpr float Center(int pixel) {
    return static_cast<float>(pixel) + 0.5F;
}

// A value that changes evenly over the target.
struct Slope {
    float dx, dy, start;

    // The one that has these values at these three corners.
    Slope(const std::array<const Vertex*, 3>& corners, const std::array<float, 3>& values) {
        // Callers must rule out corners on one line first, as `area` divides. Corners (0, 0), (4,
        // 0) and (0, 2) with values 0, 8 and 0 have area 8 and give dx 2 and dy 0, so At(3, 1) is
        // 6.
        const auto [a, b, c] = corners;
        const float bx = b->x - a->x, by = b->y - a->y, cx = c->x - a->x, cy = c->y - a->y, area = bx * cy - by * cx;
        const float toB = (values[1] - values[0]) / area, toC = (values[2] - values[0]) / area;
        dx = toB * cy - toC * by;
        dy = toC * bx - toB * cx;
        start = values[0] - a->x * dx - a->y * dy;
    }
    template <class T> // for one place in a row, or for several
    T At(T x, float y) const {
        return start + x * dx + y * dy;
    }
};

// Four values at once.
using Floats = float __attribute__((vector_size(16)));
using Integers = std::int32_t __attribute__((vector_size(16)));

Floats Least(Floats a, Floats b) {
    return a < b ? a : b;
}
Floats Greatest(Floats a, Floats b) {
    return a > b ? a : b;
}

// Where each row of a turned piece begins and ends: what it touches, and what it covers wholly. That depends on the
// distances from two of its sides, so four limits are reckoned together.
class TurnedRows {
public:
    // The lanes are left, top, left, top: the first two limit what is touched, the last two what
    // is wholly covered. For `across` 10 that is a distance from -0.5 to 10.5, and from 0.5 to
    // 9.5. A side along the row has a slope near 0 and so a huge or infinite `pixelsPerUnit_`,
    // which `isLevel_` marks.
    TurnedRows(const Slope& fromLeft, const Slope& fromTop, float across, float down, Span columns)
        : start_(Twice(fromLeft.start, fromTop.start)), dy_(Twice(fromLeft.dy, fromTop.dy)),
          pixelsPerUnit_(1 / Twice(fromLeft.dx, fromTop.dx)), low_{-0.5F, -0.5F, 0.5F, 0.5F},
          high_(Twice(across, down) - low_), first_(Floats{} + static_cast<float>(columns.first)),
          end_(Floats{} + static_cast<float>(columns.end)),
          isLevel_((pixelsPerUnit_ > 1e6F) | (pixelsPerUnit_ < -1e6F)), hasLevel_((isLevel_[0] | isLevel_[1]) != 0) {}

    struct Row {
        Span touched, whole;
    };
    Row At(float y) const {
        const Floats at = start_ + y * dy_;
        // Solves for the x at which each distance reaches its limits. A negative slope swaps the
        // two, so they are put in order below.
        const Floats a = (low_ - at) * pixelsPerUnit_, b = (high_ - at) * pixelsPerUnit_;
        Floats from = Least(a, b), to = Greatest(a, b);
        if (hasLevel_) { // a side that runs along the row: all of it lies within, or nothing
            const Integers isWithin = (at > low_) & (at < high_);
            // The quotients are of no use for a level side. Outside its limits the range runs from
            // end to first, which leaves it empty.
            from = isLevel_ ? (isWithin ? first_ : end_) : from;
            to = isLevel_ ? (isWithin ? end_ : first_) : to;
        }
        const Integers first = Rounded(from), end = Rounded(to);
        // A pixel must lie within the limits of both sides, so the later beginning and the earlier
        // end count.
        const Span touched{std::max(first[0], first[1]), std::min(end[0], end[1])};
        return {touched, Span{std::max(first[2], first[3]), std::min(end[2], end[3])}.Within(touched)};
    }

private:
    static Floats Twice(float left, float top) { return Floats{left, top, left, top}; }
    // As `Span::Between` does it.
    Integers Rounded(Floats edge) const {
        // Limited to the piece's columns before the conversion, because huge quotients don't fit
        // an integer.
        const Floats value = Least(Greatest(edge, first_), end_) - 0.5F;
        const Integers whole = __builtin_convertvector(value, Integers);
        // The conversion cuts off towards zero, and a true comparison is -1, so subtracting it
        // rounds up. Edge 3.2 becomes 2.7, then 2, then 3: the first pixel whose centre is at or
        // after the edge.
        return whole - (__builtin_convertvector(whole, Floats) < value);
    }

    Floats start_, dy_, pixelsPerUnit_, low_, high_, first_, end_;
    Integers isLevel_;
    bool hasLevel_;
};

// Where a value between two neighbours lies: the first one, and the weight of the second (0 to 256).
struct Between {
    int place;
    std::uint32_t weight;

    explicit Between(float at) {
        // A place less than half a weight step below a whole number counts as that number: 2.999
        // gives place 3 and weight 0, which spares mixing. 2.25 gives place 2 and weight 64.
        const float floor = std::floor(at + 1 / 512.0F);
        place = static_cast<int>(floor);
        weight = static_cast<std::uint32_t>(std::max(0.0F, at - floor) * 256 + 0.5F);
    }
};

// Red is the lowest byte and alpha the highest, which PaintTurned() relies on when it changes the
// alpha of a pixel.
std::uint32_t ColorOf(const Vertex& corner) {
    return static_cast<std::uint32_t>(corner.r) | static_cast<std::uint32_t>(corner.g) << 8 |
           static_cast<std::uint32_t>(corner.b) << 16 | static_cast<std::uint32_t>(corner.a) << 24;
}

bool IsNear(float a, float b) {
    return std::abs(a - b) < 1 / 64.0F;
}

rows::Page PageOf(const Texture& texture) {
    return {texture.Pixels(), texture.Width(), texture.Height()};
}

// Beyond a texture's edge its outermost row goes on.
const std::uint32_t* TextureRow(const Texture& texture, int y) {
    return texture.Pixels() + static_cast<std::ptrdiff_t>(std::clamp(y, 0, texture.Height() - 1)) * texture.Width();
}

} // namespace

void Painter::Cut(const Batch& batch, int width, int height, std::vector<Piece>& pieces) {
    using Shape = Piece::Shape;
    Patch clip{{0, width}, {0, height}};
    if (batch.clip) {
        clip = Patch{Span::Between(batch.clip->x, batch.clip->Right()), Span::Between(batch.clip->y, batch.clip->Top())}
                   .Within(clip);
    }
    const auto add = [&](Shape shape, const std::array<const Vertex*, 4>& corners) {
        const auto [a, b, c, d] = corners;
        const auto [left, right] = std::minmax({a->x, b->x, c->x, d->x});
        const auto [top, bottom] = std::minmax({a->y, b->y, c->y, d->y});
        // A smooth edge also colours pixels whose centre lies just outside the piece.
        const float edge = shape == Shape::Turned ? 1 : 0; // it is smooth, and reaches a little further
        const Patch reach{Span::Between(left - edge, right + edge), Span::Between(top - edge, bottom + edge)};
        if (const Patch seen = reach.Within(clip); !seen.IsEmpty()) {
            pieces.push_back({shape, batch.texture.get(), corners, seen});
        }
    };
    const std::vector<int>& indices = batch.indices;
    const auto corner = [&](std::size_t i) { return &batch.vertices[static_cast<std::size_t>(indices[i])]; };
    for (std::size_t i = 0; i + 3 <= indices.size(); i += 3) {
        const Vertex *const a = corner(i), *const b = corner(i + 1), *const c = corner(i + 2);
        // Two triangles that share the side from `a` to `c` may form one piece with `d` as its
        // fourth corner. When they do, `i` moves on past the second triangle as well.
        if (i + 6 <= indices.size() && corner(i + 3) == c && corner(i + 5) == a) {
            const Vertex* const d = corner(i + 4);
            // The texture must lie upright too, with equal u or v along each side. Then two
            // opposite corners tell everything, and `a` and `c` are simply given twice.
            if (IsNear(a->y, b->y) && IsNear(c->y, d->y) && IsNear(a->x, d->x) && IsNear(b->x, c->x) && a->v == b->v &&
                c->v == d->v && a->u == d->u && b->u == c->u) {
                add(Shape::Upright, {a, a, c, c});
                i += 3;
                continue;
            }
            // Only a piece on its own gets smooth edges: between neighbours they would let the background through.
            const bool isAlone = b == a + 1 && c == a + 2 && d == a + 3;
            // The diagonals of a parallelogram have the same middle, so a + c equals b + d.
            // PaintTurned() needs that, as it reckons from `a`, `b` and `d` alone.
            if (isAlone && IsNear(a->x + c->x, b->x + d->x) && IsNear(a->y + c->y, b->y + d->y)) {
                add(Shape::Turned, {a, b, c, d});
                i += 3;
                continue;
            }
        }
        // The fourth corner repeats `a`, which leaves the reach as it is. A pair that fitted
        // neither shape above gives its second triangle in the next round.
        add(Shape::Triangle, {a, b, c, a});
    }
}

void Painter::Begin(const Patch& patch) {
    patch_ = patch;
    const std::size_t width = patch.columns.Count();
    // The buffers only grow, so smaller patches use them again. Pixels of an earlier patch aren't
    // cleared here.
    pixels_.resize(std::max(pixels_.size(), width * patch.rows.Count()));
    // The three are resized together, so the size of one speaks for all.
    if (line_.size() < width) {
        line_.resize(width);
        weights_.resize(width);
        places_.resize(width);
    }
}

void Painter::Paint(const Piece& piece, Span columns) {
    // Every painter cuts its rows and columns with `open_`, which keeps it inside the patch's
    // memory whatever columns are asked for.
    open_ = Patch{columns, patch_.rows}.Within(patch_);
    if (piece.reach.Within(open_).IsEmpty()) {
        return;
    }
    switch (piece.shape) {
    case Piece::Shape::Upright:
        return PaintUpright(piece);
    case Piece::Shape::Turned:
        return PaintTurned(piece);
    case Piece::Shape::Triangle:
        return PaintTriangle(piece);
    }
}

// All is reckoned from where the piece begins, not the patch.
void Painter::PaintUpright(const Piece& piece) {
    const Vertex &a = *piece.corners[0], &c = *piece.corners[2];
    const Texture& texture = *piece.texture;
    const auto [columns, rows] = piece.reach.Within(open_);
    const Span all = piece.reach.columns;
    // A piece that begins at column 10, opened from 20 on, skips 10 columns but keeps the places
    // it would have without the cut.
    const int skipped = columns.first - all.first;
    const std::size_t count = columns.Count();
    const std::uint32_t color = ColorOf(a);
    const int width = texture.Width();
    const auto textureWidth = static_cast<float>(width), textureHeight = static_cast<float>(texture.Height());
    // A rectangle with a single point of the texture has one colour, so it is sampled and tinted
    // once.
    if (a.u == c.u && a.v == c.v) {
        const std::uint32_t plain =
            rows::Tint(rows::Sample(PageOf(texture), a.u * textureWidth - 0.5F, a.v * textureHeight - 0.5F), color);
        for (int y = rows.first; y < rows.end; ++y) {
            rows::Fill(At(columns.first, y), plain, count);
        }
        return;
    }

    const float stepX = (c.u - a.u) * textureWidth / (c.x - a.x), stepY = (c.v - a.v) * textureHeight / (c.y - a.y);
    // Half a pixel is taken off so that whole numbers mean the centres of texture pixels. A
    // texture 8 wide shown on x 2 to 10 has step 1 and -0.5 + (2.5 - 2) * 1 = 0, so the first
    // column shows pixel 0 exactly. `startY` is the value for y 0, to which each row adds its own
    // centre.
    const float startX = a.u * textureWidth - 0.5F + (Center(all.first) - a.x) * stepX;
    const float startY = a.v * textureHeight - 0.5F - a.y * stepY;

    // Most pictures are shown at the size of their texture: then a row of it is a row of the target, perhaps moved by
    // a part of a pixel.
    const Between firstColumn(startX);
    // With a weight, each pixel is mixed with its right neighbour, so one more has to be read.
    const int oneMore = firstColumn.weight != 0 ? 1 : 0, length = static_cast<int>(all.Count());
    // The error of the step is added up over the whole width and must stay below 1/64 of a pixel.
    // Rows that would read outside the texture go the slower way, which clamps. `all` is used
    // rather than the open columns, so every patch decides alike.
    const bool isSameSize = std::abs(stepX - 1) * static_cast<float>(length) < 1 / 64.0F && firstColumn.place >= 0 &&
                            firstColumn.place + length + oneMore <= width;
    int low = firstColumn.place + skipped, needed = static_cast<int>(count) + oneMore;
    if (!isSameSize) {
        const auto place = [&](std::size_t i) {
            return startX + static_cast<float>(skipped + static_cast<int>(i)) * stepX;
        };
        // A mirrored piece has a negative step, so either end may be the smaller one.
        const auto [left, right] = std::minmax({place(0), place(count - 1)});
        low = std::clamp(static_cast<int>(std::floor(left)), 0, width - 1);
        // One for the right neighbour and one because the end is excluded: places from 0.3 to 3.6
        // need pixels 0 to 4, which are 5. At least one is kept, even beyond the texture's edge.
        needed = std::clamp(static_cast<int>(std::floor(right)) + 2, low + 1, width) - low;
        for (std::size_t i = 0; i < count; ++i) {
            const Between column(std::max(0.0F, place(i)));
            // Counted from `low`, as `mixed_` holds only the part that is read. The limit leaves a
            // right neighbour for each place, at the latest the extra pixel at `mixed_[read]`.
            places_[i] = std::min(column.place - low, needed - 1);
            weights_[i] = column.weight;
        }
    }
    const auto read = static_cast<std::size_t>(needed);
    if (mixed_.size() <= read) {
        mixed_.resize(read + 1);
    }

    for (int y = rows.first; y < rows.end; ++y) {
        const Between row(startY + Center(y) * stepY);
        const std::uint32_t* pixels = TextureRow(texture, row.place) + low;
        if (row.weight != 0) {
            rows::Mix(mixed_.data(), pixels, TextureRow(texture, row.place + 1) + low, row.weight, read);
            pixels = mixed_.data();
        }
        if (!isSameSize) {
            if (row.weight == 0) {
                // Copied although nothing is mixed, because a pixel is added behind the row below
                // and the texture itself can't be written.
                std::copy_n(pixels, read, mixed_.data());
            }
            if (std::all_of(mixed_.begin() + 1, mixed_.begin() + needed, [&](auto p) { return p == mixed_[0]; })) {
                rows::Fill(At(columns.first, y), rows::Tint(mixed_[0], color), count); // the plain middle of a panel
                continue;
            }
            mixed_[read] = mixed_[read - 1]; // beyond the edge its last pixel goes on
            rows::Resample(line_.data(), mixed_.data(), places_.data(), weights_.data(), count);
            pixels = line_.data();
        } else if (firstColumn.weight != 0) {
            rows::Mix(line_.data(), pixels, pixels + 1, firstColumn.weight, count);
            pixels = line_.data();
        }
        rows::Blend(At(columns.first, y), pixels, color, count);
    }
}

void Painter::PaintTurned(const Piece& piece) {
    const auto [a, b, c, d] = piece.corners;
    const rows::Page page = PageOf(*piece.texture);
    const std::array<const Vertex*, 3> three{a, b, d};
    // Distances in pixels from the left and the upper side of the piece, whichever way that looks now.
    const float width = std::hypot(b->x - a->x, b->y - a->y), height = std::hypot(d->x - a->x, d->y - a->y);
    const float area = std::abs((b->x - a->x) * (d->y - a->y) - (b->y - a->y) * (d->x - a->x));
    if (area < 1 / 64.0F) {
        return;
    }
    // The distance between two opposite sides, measured square to them. A rectangle of 10 by 4
    // gives 10 and 4; sides of 10 and 5 with area 40 give 8 and 4, as the piece is skewed.
    const float across = area / height, down = area / width;
    // `fromLeft` is 0 along the side from `a` to `d` and `across` at `b`; `fromTop` is 0 along the
    // side from `a` to `b` and `down` at `d`. The check of the area above keeps both from dividing
    // by zero.
    const Slope fromLeft(three, {0, across, 0}), fromTop(three, {0, 0, down});

    // Places on the texture, and how they change with each of the two distances.
    const Vec2 size{static_cast<float>(page.width), static_cast<float>(page.height)};
    const Vec2 start = Vec2{a->u, a->v} * size - Vec2{0.5F, 0.5F};
    const Vec2 eachAcross = Vec2{b->u - a->u, b->v - a->v} * size / across;
    const Vec2 eachDown = Vec2{d->u - a->u, d->v - a->v} * size / down;
    // How far the place on the texture moves from one pixel of a row to the next.
    const Vec2 step = eachAcross * fromLeft.dx + eachDown * fromTop.dx;
    // What the pixels around some places cover of a side.
    const auto covered = [](Floats place, float length) {
        // The overlap of a pixel, taken as one wide around its place, with the side from 0 to
        // `length`. Place 0.25 on a length of 10 gives 0.75, place 0 gives a half, and -0.5 or
        // less gives nothing.
        return Greatest(Floats{}, Least(place + 0.5F, Floats{} + length) - Greatest(place - 0.5F, Floats{}));
    };
    const auto nearest = [](Floats place, float length) { return Least(Greatest(place, Floats{}), Floats{} + length); };

    const auto [top, bottom] = std::minmax({a->y, b->y, c->y, d->y});
    const Span rows = Span::Between(top - 0.5F, bottom + 0.5F).Within(piece.reach.rows).Within(open_.rows);
    const TurnedRows turned(fromLeft, fromTop, across, down, piece.reach.columns);
    for (int row = rows.first; row < rows.end; ++row) {
        const float y = Center(row);
        const auto [touched, whole] = turned.At(y);
        const Span here = touched.Within(open_.columns);
        if (here.IsEmpty()) {
            continue;
        }
        std::uint32_t* const pixels = line_.data() - here.first;
        Span inside = whole.Within(here);
        if (inside.IsEmpty()) {
            // With nothing wholly covered, an empty span at the end makes `before` the whole row,
            // so every pixel is treated as an edge.
            inside = {here.end, here.end};
        } else {
            // Starts from the first whole pixel of the piece, not of the open columns, and passes
            // the difference as pixels to skip.
            const float x = Center(whole.first);
            const Vec2 place = start + eachAcross * fromLeft.At(x, y) + eachDown * fromTop.At(x, y);
            rows::Sample(pixels + inside.first, page, {place.x, place.y, step.x, step.y}, inside.first - whole.first,
                         inside.Count());
        }
        // On the edges at both ends: as much as is covered, in the colour of the nearest point inside.
        const int before = inside.first - here.first, between = inside.end - inside.first;
        // Both ends are counted through as one, jumping over the inside. With `here` from 10 to 20
        // and `inside` from 12 to 17 there are 5 edge pixels: 10, 11, 17, 18 and 19.
        const int edges = here.end - here.first - between;
        for (int i = 0; i < edges; i += 4) {
            const Integers each = i + Integers{0, 1, 2, 3};
            const Integers columns = here.first + each + (each < before ? Integers{} : Integers{} + between);
            const Floats x = __builtin_convertvector(columns, Floats) + 0.5F;
            const Floats left = fromLeft.At(x, y), above = fromTop.At(x, y);
            const Floats part = covered(left, across) * covered(above, down);
            const Floats nearLeft = nearest(left, across), nearAbove = nearest(above, down);
            const Floats u = start.x + eachAcross.x * nearLeft + eachDown.x * nearAbove;
            const Floats v = start.y + eachAcross.y * nearLeft + eachDown.y * nearAbove;
            // The last four may be more than are left, and only the real ones are written.
            for (int j = 0; j < std::min(edges - i, 4); ++j) {
                const std::uint32_t pixel = rows::Sample(page, u[j], v[j]);
                // Coverage lowers the alpha byte alone: alpha 200 covered by a quarter becomes 50.
                const auto alpha = static_cast<std::uint32_t>(static_cast<float>(pixel >> 24) * part[j] + 0.5F);
                pixels[columns[j]] = (pixel & 0x00FFFFFF) | alpha << 24;
            }
        }
        rows::Blend(At(here.first, row), line_.data(), ColorOf(*a), here.Count());
    }
}

void Painter::PaintTriangle(const Piece& piece) {
    std::array<const Vertex*, 3> corners{piece.corners[0], piece.corners[1], piece.corners[2]};
    // From top to bottom, so the side from `a` to `c` spans all rows and the other two meet at
    // `b`. Only this copy of the pointers is sorted.
    std::sort(corners.begin(), corners.end(), [](const Vertex* p, const Vertex* q) { return p->y < q->y; });
    const auto [a, b, c] = corners;
    const float area = (b->x - a->x) * (c->y - a->y) - (b->y - a->y) * (c->x - a->x);
    // Sorting may turn the corners the other way round, so the sign is ignored. Thin triangles are
    // left out before Slope divides by the same area.
    if (std::abs(area) < 1 / 64.0F) {
        return;
    }
    const rows::Page page = PageOf(*piece.texture);
    const auto width = static_cast<float>(page.width), height = static_cast<float>(page.height);
    const Slope u(corners, {a->u * width - 0.5F, b->u * width - 0.5F, c->u * width - 0.5F});
    const Slope v(corners, {a->v * height - 0.5F, b->v * height - 0.5F, c->v * height - 0.5F});
    // Neighbours share an edge and reckon it alike, so each pixel belongs to one of them.
    const auto edge = [](const Vertex& from, const Vertex& to, float y) {
        return from.x + (to.x - from.x) * (y - from.y) / (to.y - from.y);
    };
    const Span rows = piece.reach.rows.Within(open_.rows);
    for (int row = rows.first; row < rows.end; ++row) {
        const float y = Center(row);
        // Where `a` and `b` are level, no row at or below them is smaller than b->y, so the side
        // that would divide by zero isn't asked.
        const float longSide = edge(*a, *c, y), otherSide = y < b->y ? edge(*a, *b, y) : edge(*b, *c, y);
        const Span columns =
            Span::Between(std::min(longSide, otherSide), std::max(longSide, otherSide)).Within(piece.reach.columns);
        const Span here = columns.Within(open_.columns);
        if (here.IsEmpty()) {
            continue;
        }
        // Sampling starts at the triangle's own first column in this row and skips to the open
        // part, so the colours don't depend on how the target is divided.
        const float x = Center(columns.first);
        rows::Sample(line_.data(), page, {u.At(x, y), v.At(x, y), u.dx, v.dx}, here.first - columns.first,
                     here.Count());
        rows::Blend(At(here.first, row), line_.data(), ColorOf(*a), here.Count());
    }
}

} // namespace engine
