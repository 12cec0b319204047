#include "engine/draw/PixelRows.h"
#include "engine/draw/Renderer.h"

#include <array>

namespace engine {
namespace {

// Pixels in a row or column, the end not included.
struct Span {
    int first, end;

    // Those whose centres lie between two edges, so that neighbours neither overlap nor leave a gap.
    static Span Between(float from, float to) {
        return {static_cast<int>(std::ceil(from - 0.5F)), static_cast<int>(std::ceil(to - 0.5F))};
    }
    Span Within(Span limit) const { return {std::max(first, limit.first), std::min(end, limit.end)}; }
    bool IsEmpty() const { return first >= end; }
    std::size_t Count() const { return static_cast<std::size_t>(end - first); }
};

constexpr float Center(int pixel) {
    return static_cast<float>(pixel) + 0.5F;
}

// A value that changes evenly over the target.
struct Slope {
    float dx, dy, start;

    // The one that has these values at these three corners.
    Slope(const std::array<const Vertex*, 3>& corners, const std::array<float, 3>& values) {
        const auto [a, b, c] = corners;
        const float bx = b->x - a->x, by = b->y - a->y, cx = c->x - a->x, cy = c->y - a->y, area = bx * cy - by * cx;
        const float toB = (values[1] - values[0]) / area, toC = (values[2] - values[0]) / area;
        dx = toB * cy - toC * by;
        dy = toC * bx - toB * cx;
        start = values[0] - a->x * dx - a->y * dy;
    }
    float At(float x, float y) const { return start + x * dx + y * dy; }

    // The pixels of a row on which the value lies between two limits.
    Span Between(float low, float high, float y, Span span) const {
        const float left = At(0, y);
        if (std::abs(dx) < 1e-6F) {
            return left > low && left < high ? span : Span{0, 0};
        }
        const float a = (low - left) / dx, b = (high - left) / dx;
        const auto first = static_cast<float>(span.first), end = static_cast<float>(span.end);
        return Span::Between(std::clamp(std::min(a, b), first, end), std::clamp(std::max(a, b), first, end));
    }
};

// Where a value between two neighbours lies: the first one, and the weight of the second (0 to 256).
struct Between {
    int place;
    std::uint32_t weight;

    explicit Between(float at) {
        const float floor = std::floor(at + 1 / 512.0F);
        place = static_cast<int>(floor);
        weight = static_cast<std::uint32_t>(std::max(0.0F, at - floor) * 256 + 0.5F);
    }
};

std::uint32_t ColorOf(const Vertex& corner) {
    return static_cast<std::uint32_t>(corner.r) | static_cast<std::uint32_t>(corner.g) << 8 |
           static_cast<std::uint32_t>(corner.b) << 16 | static_cast<std::uint32_t>(corner.a) << 24;
}

bool IsNear(float a, float b) {
    return std::abs(a - b) < 1 / 64.0F;
}

class SoftwareRenderer final : public PictureRenderer {
public:
    SoftwareRenderer(int width, int height)
        : width_(width), height_(height), target_(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)),
          line_(static_cast<std::size_t>(width)), weights_(line_.size()), places_(line_.size()) {}

    void Draw(const DrawList& list, Color background) override;
    const std::vector<std::uint32_t>& Pixels() const override { return target_; }
    Vec2 Size() const override { return {static_cast<float>(width_), static_cast<float>(height_)}; }

private:
    using Corners = std::array<const Vertex*, 4>;

    void DrawBatch(const Batch& batch);
    void DrawUpright(const Vertex& a, const Vertex& c);
    void DrawTurned(const Corners& corners);
    void DrawTriangle(std::array<const Vertex*, 3> corners);

    std::uint32_t* At(int x, int y) { return &target_[static_cast<std::size_t>(y * width_ + x)]; }
    const std::uint32_t* TextureRow(int y) const {
        return texture_->Pixels() +
               static_cast<std::ptrdiff_t>(std::clamp(y, 0, texture_->Height() - 1)) * texture_->Width();
    }
    rows::Page Page() const { return {texture_->Pixels(), texture_->Width(), texture_->Height()}; }
    // Lays a row of texture pixels over the target.
    void Put(int x, int y, const std::uint32_t* pixels, std::size_t count, std::uint32_t color);

    int width_, height_;
    std::vector<std::uint32_t> target_;

    // Of the batch that is being drawn.
    const Texture* texture_ = nullptr;
    Span clipX_{}, clipY_{};

    // Of the row that is being drawn.
    std::vector<std::uint32_t> line_, mixed_, weights_;
    std::vector<std::int32_t> places_;
};

void SoftwareRenderer::Draw(const DrawList& list, Color background) {
    const auto part = [](float value) {
        return static_cast<std::uint32_t>(std::clamp(value, 0.0F, 1.0F) * 255 + 0.5F);
    };
    std::fill(target_.begin(), target_.end(),
              0xFF000000 | part(background.b) << 16 | part(background.g) << 8 | part(background.r));
    for (const Batch& batch : list.Batches()) {
        const Rect clip = batch.clip.value_or(Rect{0, 0, Size().x, Size().y});
        texture_ = batch.texture.get();
        clipX_ = Span::Between(clip.x, clip.Right()).Within({0, width_});
        clipY_ = Span::Between(clip.y, clip.Top()).Within({0, height_});
        DrawBatch(batch);
    }
}

void SoftwareRenderer::DrawBatch(const Batch& batch) {
    const std::vector<int>& indices = batch.indices;
    const auto corner = [&](std::size_t i) { return &batch.vertices[static_cast<std::size_t>(indices[i])]; };
    for (std::size_t i = 0; i + 3 <= indices.size(); i += 3) {
        const Vertex *const a = corner(i), *const b = corner(i + 1), *const c = corner(i + 2);
        if (i + 6 <= indices.size() && corner(i + 3) == c && corner(i + 5) == a) {
            const Vertex* const d = corner(i + 4);
            if (IsNear(a->y, b->y) && IsNear(c->y, d->y) && IsNear(a->x, d->x) && IsNear(b->x, c->x) && a->v == b->v &&
                c->v == d->v && a->u == d->u && b->u == c->u) {
                DrawUpright(*a, *c);
                i += 3;
                continue;
            }
            // Only a piece on its own gets smooth edges: between neighbours they would let the background through.
            const bool isAlone = b == a + 1 && c == a + 2 && d == a + 3;
            if (isAlone && IsNear(a->x + c->x, b->x + d->x) && IsNear(a->y + c->y, b->y + d->y)) {
                DrawTurned({a, b, c, d});
                i += 3;
                continue;
            }
        }
        DrawTriangle({a, b, c});
    }
}

void SoftwareRenderer::Put(int x, int y, const std::uint32_t* pixels, std::size_t count, std::uint32_t color) {
    if (color != 0xFFFFFFFF) {
        rows::Tint(line_.data(), pixels, color, count);
        pixels = line_.data();
    }
    rows::Blend(At(x, y), pixels, count);
}

void SoftwareRenderer::DrawUpright(const Vertex& a, const Vertex& c) {
    const Span columns = Span::Between(std::min(a.x, c.x), std::max(a.x, c.x)).Within(clipX_);
    const Span rows = Span::Between(std::min(a.y, c.y), std::max(a.y, c.y)).Within(clipY_);
    if (columns.IsEmpty() || rows.IsEmpty()) {
        return;
    }
    const std::size_t count = columns.Count();
    const std::uint32_t color = ColorOf(a);
    const int width = texture_->Width();
    const auto textureWidth = static_cast<float>(width), textureHeight = static_cast<float>(texture_->Height());
    if (a.u == c.u && a.v == c.v) {
        std::uint32_t plain = 0;
        rows::Sample(&plain, Page(), {a.u * textureWidth - 0.5F, a.v * textureHeight - 0.5F, 0, 0}, 1);
        rows::Tint(&plain, &plain, color, 1);
        for (int y = rows.first; y < rows.end; ++y) {
            rows::Fill(At(columns.first, y), plain, count);
        }
        return;
    }

    const float stepX = (c.u - a.u) * textureWidth / (c.x - a.x), stepY = (c.v - a.v) * textureHeight / (c.y - a.y);
    const float startX = a.u * textureWidth - 0.5F + (Center(columns.first) - a.x) * stepX;
    const float startY = a.v * textureHeight - 0.5F - a.y * stepY;

    // Most pictures are shown at the size of their texture: then a row of it is a row of the target, perhaps moved by
    // a part of a pixel.
    const Between firstColumn(startX);
    const int neededEnd = firstColumn.place + static_cast<int>(count) + (firstColumn.weight != 0 ? 1 : 0);
    const bool isSameSize =
        std::abs(stepX - 1) * static_cast<float>(count) < 1 / 64.0F && firstColumn.place >= 0 && neededEnd <= width;
    int low = firstColumn.place, needed = neededEnd - firstColumn.place;
    if (!isSameSize) {
        const float endX = startX + static_cast<float>(count - 1) * stepX;
        low = std::clamp(static_cast<int>(std::floor(std::min(startX, endX))), 0, width - 1);
        needed = std::clamp(static_cast<int>(std::floor(std::max(startX, endX))) + 2, low + 1, width) - low;
        for (std::size_t i = 0; i < count; ++i) {
            const Between column(std::max(0.0F, startX + static_cast<float>(i) * stepX));
            places_[i] = std::min(column.place - low, needed - 1);
            weights_[i] = column.weight;
        }
    }
    const auto length = static_cast<std::size_t>(needed);
    if (mixed_.size() <= length) {
        mixed_.resize(length + 1);
    }

    for (int y = rows.first; y < rows.end; ++y) {
        const Between row(startY + Center(y) * stepY);
        const std::uint32_t* pixels = TextureRow(row.place) + low;
        if (row.weight != 0) {
            rows::Mix(mixed_.data(), pixels, TextureRow(row.place + 1) + low, row.weight, length);
            pixels = mixed_.data();
        }
        if (!isSameSize) {
            if (row.weight == 0) {
                std::copy_n(pixels, length, mixed_.data());
            }
            if (std::all_of(mixed_.begin() + 1, mixed_.begin() + needed, [&](auto p) { return p == mixed_[0]; })) {
                rows::Tint(mixed_.data(), mixed_.data(), color, 1); // the plain middle of a panel
                rows::Fill(At(columns.first, y), mixed_[0], count);
                continue;
            }
            mixed_[length] = mixed_[length - 1]; // beyond the edge its last pixel goes on
            rows::Resample(line_.data(), mixed_.data(), places_.data(), weights_.data(), count);
            pixels = line_.data();
        } else if (firstColumn.weight != 0) {
            rows::Mix(line_.data(), pixels, pixels + 1, firstColumn.weight, count);
            pixels = line_.data();
        }
        Put(columns.first, y, pixels, count, color);
    }
}

void SoftwareRenderer::DrawTurned(const Corners& corners) {
    const auto [a, b, c, d] = corners;
    const std::array<const Vertex*, 3> three{a, b, d};
    // Distances in pixels from the left and the upper side of the piece, whichever way that looks now.
    const float width = std::hypot(b->x - a->x, b->y - a->y), height = std::hypot(d->x - a->x, d->y - a->y);
    const float area = std::abs((b->x - a->x) * (d->y - a->y) - (b->y - a->y) * (d->x - a->x));
    if (area < 1 / 64.0F) {
        return;
    }
    const float across = area / height, down = area / width;
    const Slope fromLeft(three, {0, across, 0}), fromTop(three, {0, 0, down});

    // Places on the texture, and how they change with each of the two distances.
    const Vec2 size{static_cast<float>(texture_->Width()), static_cast<float>(texture_->Height())};
    const Vec2 start = Vec2{a->u, a->v} * size - Vec2{0.5F, 0.5F};
    const Vec2 eachAcross = Vec2{b->u - a->u, b->v - a->v} * size / across;
    const Vec2 eachDown = Vec2{d->u - a->u, d->v - a->v} * size / down;
    const Vec2 step = eachAcross * fromLeft.dx + eachDown * fromTop.dx;
    const auto line = [&](float left, float above) {
        const Vec2 place = start + eachAcross * left + eachDown * above;
        return rows::Line{place.x, place.y, step.x, step.y};
    };
    // What a pixel around a place covers of a side.
    const auto covered = [](float place, float length) {
        return std::max(0.0F, std::min(place + 0.5F, length) - std::max(place - 0.5F, 0.0F));
    };

    const auto [top, bottom] = std::minmax({a->y, b->y, c->y, d->y});
    const Span rows = Span::Between(top - 0.5F, bottom + 0.5F).Within(clipY_);
    for (int row = rows.first; row < rows.end; ++row) {
        const float y = Center(row);
        const Span touched = fromTop.Between(-0.5F, down + 0.5F, y, fromLeft.Between(-0.5F, across + 0.5F, y, clipX_));
        if (touched.IsEmpty()) {
            continue;
        }
        Span whole = fromTop.Between(0.5F, down - 0.5F, y, fromLeft.Between(0.5F, across - 0.5F, y, touched));
        if (whole.IsEmpty()) {
            whole = {touched.end, touched.end};
        }
        std::uint32_t* const pixels = line_.data() - touched.first;
        // On an edge: as much as is covered, in the colour of the nearest point inside.
        const auto putEdge = [&](int column) {
            const float x = Center(column), left = fromLeft.At(x, y), above = fromTop.At(x, y);
            std::uint32_t pixel = 0;
            rows::Sample(&pixel, Page(), line(std::clamp(left, 0.0F, across), std::clamp(above, 0.0F, down)), 1);
            const float part = covered(left, across) * covered(above, down);
            const auto alpha = static_cast<std::uint32_t>(static_cast<float>(pixel >> 24) * part + 0.5F);
            pixels[column] = (pixel & 0x00FFFFFF) | alpha << 24;
        };
        for (int column = touched.first; column < whole.first; ++column) {
            putEdge(column);
        }
        if (!whole.IsEmpty()) {
            const float x = Center(whole.first);
            rows::Sample(pixels + whole.first, Page(), line(fromLeft.At(x, y), fromTop.At(x, y)), whole.Count());
        }
        for (int column = whole.end; column < touched.end; ++column) {
            putEdge(column);
        }
        Put(touched.first, row, line_.data(), touched.Count(), ColorOf(*a));
    }
}

void SoftwareRenderer::DrawTriangle(std::array<const Vertex*, 3> corners) {
    std::sort(corners.begin(), corners.end(), [](const Vertex* p, const Vertex* q) { return p->y < q->y; });
    const auto [a, b, c] = corners;
    const float area = (b->x - a->x) * (c->y - a->y) - (b->y - a->y) * (c->x - a->x);
    if (std::abs(area) < 1 / 64.0F) {
        return;
    }
    const auto textureWidth = static_cast<float>(texture_->Width()),
               textureHeight = static_cast<float>(texture_->Height());
    const Slope u(corners, {a->u * textureWidth - 0.5F, b->u * textureWidth - 0.5F, c->u * textureWidth - 0.5F});
    const Slope v(corners, {a->v * textureHeight - 0.5F, b->v * textureHeight - 0.5F, c->v * textureHeight - 0.5F});
    // Neighbours share an edge and reckon it alike, so each pixel belongs to one of them.
    const auto edge = [](const Vertex& from, const Vertex& to, float y) {
        return from.x + (to.x - from.x) * (y - from.y) / (to.y - from.y);
    };
    const Span rows = Span::Between(a->y, c->y).Within(clipY_);
    for (int row = rows.first; row < rows.end; ++row) {
        const float y = Center(row);
        const float longSide = edge(*a, *c, y), otherSide = y < b->y ? edge(*a, *b, y) : edge(*b, *c, y);
        const Span columns = Span::Between(std::min(longSide, otherSide), std::max(longSide, otherSide)).Within(clipX_);
        if (columns.IsEmpty()) {
            continue;
        }
        const float x = Center(columns.first);
        rows::Sample(line_.data(), Page(), {u.At(x, y), v.At(x, y), u.dx, v.dx}, columns.Count());
        Put(columns.first, row, line_.data(), columns.Count(), ColorOf(*a));
    }
}

} // namespace

std::unique_ptr<PictureRenderer> MakeSoftwareRenderer(int width, int height) {
    return std::make_unique<SoftwareRenderer>(std::max(width, 1), std::max(height, 1));
}

} // namespace engine
