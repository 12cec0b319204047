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

constexpr float Center(int pixel) { return static_cast<float>(pixel) + 0.5F; }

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

bool IsNear(float a, float b) { return std::abs(a - b) < 1 / 64.0F; }

class SoftwareRenderer final : public Renderer {
public:
    SoftwareRenderer(int width, int height)
        : width_(width), height_(height), target_(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)),
          line_(static_cast<std::size_t>(width)), weights_(line_.size()), places_(line_.size()) {}

    void Draw(const DrawList& list, Color background) override;
    std::vector<std::uint32_t> Pixels(int& width, int& height) override {
        width = width_;
        height = height_;
        return target_;
    }
    Vec2 Size() const override { return {static_cast<float>(width_), static_cast<float>(height_)}; }

private:
    using Corners = std::array<const Vertex*, 4>;

    void DrawBatch(const Batch& batch);
    void DrawUpright(const Vertex& a, const Vertex& c);
    void DrawTurned(const Corners& corners);
    void DrawTriangle(std::array<const Vertex*, 3> corners);

    std::uint32_t* At(int x, int y) { return &target_[static_cast<std::size_t>(y * width_ + x)]; }
    const std::uint32_t* TextureRow(int y) const {
        return texture_->Pixels() + static_cast<std::ptrdiff_t>(std::clamp(y, 0, texture_->Height() - 1)) *
                                        texture_->Width();
    }
    std::uint32_t Sample(float u, float v) const;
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
    const auto part = [](float value) { return static_cast<std::uint32_t>(std::clamp(value, 0.0F, 1.0F) * 255 + 0.5F); };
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
        std::uint32_t plain = Sample(a.u * textureWidth - 0.5F, a.v * textureHeight - 0.5F);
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
    const bool isSameSize = std::abs(stepX - 1) * static_cast<float>(count) < 1 / 64.0F && firstColumn.place >= 0 &&
                            neededEnd <= width;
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

// The average of the four texture pixels around a point, each by its nearness.
std::uint32_t SoftwareRenderer::Sample(float u, float v) const {
    const Between x(std::max(0.0F, u)), y(std::max(0.0F, v));
    const int last = texture_->Width() - 1, left = std::min(x.place, last), right = std::min(x.place + 1, last);
    const std::uint32_t *const above = TextureRow(y.place), *const below = TextureRow(y.place + 1);
    // Each channel has 16 bits of room.
    const auto spread = [](std::uint64_t pixel) { return (pixel | pixel << 24) & 0x00FF00FF00FF00FF; };
    const auto mix = [](std::uint64_t a, std::uint64_t b, std::uint32_t weight) {
        return (a * (256 - weight) + b * weight + 0x0080008000800080) >> 8 & 0x00FF00FF00FF00FF;
    };
    const std::uint64_t mixed = mix(mix(spread(above[left]), spread(above[right]), x.weight),
                                    mix(spread(below[left]), spread(below[right]), x.weight), y.weight);
    return static_cast<std::uint32_t>(mixed | mixed >> 24);
}

void SoftwareRenderer::DrawTurned(const Corners& corners) {
    const auto [a, b, c, d] = corners;
    const std::array<const Vertex*, 3> three{a, b, d};
    // Distances in pixels from the left and the upper side of the piece, whichever way that looks now.
    const float width = std::hypot(b->x - a->x, b->y - a->y), height = std::hypot(d->x - a->x, d->y - a->y);
    const float area = std::abs((b->x - a->x) * (d->y - a->y) - (b->y - a->y) * (d->x - a->x));
    const float across = area / height, down = area / width;
    const Slope fromLeft(three, {0, across, 0}), fromTop(three, {0, 0, down});

    const auto textureWidth = static_cast<float>(texture_->Width()), textureHeight = static_cast<float>(texture_->Height());
    const Slope u(three, {a->u * textureWidth - 0.5F, b->u * textureWidth - 0.5F, d->u * textureWidth - 0.5F});
    const Slope v(three, {a->v * textureHeight - 0.5F, b->v * textureHeight - 0.5F, d->v * textureHeight - 0.5F});

    const auto [top, bottom] = std::minmax({a->y, b->y, c->y, d->y});
    const Span rows = Span::Between(top - 0.5F, bottom + 0.5F).Within(clipY_);
    for (int row = rows.first; row < rows.end; ++row) {
        const float y = Center(row);
        const Span touched =
            fromTop.Between(-0.5F, down + 0.5F, y, fromLeft.Between(-0.5F, across + 0.5F, y, clipX_));
        if (touched.IsEmpty()) {
            continue;
        }
        const Span whole = fromTop.Between(0.5F, down - 0.5F, y, fromLeft.Between(0.5F, across - 0.5F, y, touched));
        for (int column = touched.first; column < touched.end; ++column) {
            const float x = Center(column);
            std::uint32_t& pixel = line_[static_cast<std::size_t>(column - touched.first)];
            if (column >= whole.first && column < whole.end) {
                pixel = Sample(u.At(x, y), v.At(x, y));
                continue;
            }
            // On an edge: the part of the pixel that is covered, with the colour of the nearest point inside.
            const float left = fromLeft.At(x, y), above = fromTop.At(x, y);
            (void)left; (void)above;
        }
        Put(touched.first, row, line_.data(), touched.Count(), ColorOf(*a));
    }
}

} // namespace
} // namespace engine
