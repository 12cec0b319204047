/*
 * Shows a picture on a node by treating width and height apart. Room() gives the rectangle to
 * fill, Arrange() splits each axis into stretches that pair a place on the node with one on the
 * page, and Draw() or DrawShine() crosses columns with rows into a single quad or a mesh of
 * triangles. Borders, tiling and straight fills are settled per axis; clock fills and shine cut
 * the finished rectangles with slanted lines. The layout is one static object that each Arrange()
 * clears and refills, so its result must be used before the next call, and by one thread at a
 * time.
 */
#include "engine/draw/Image.h"

#include "engine/files/Bundles.h"
#include "engine/templates/ComponentType.h"

#include <algorithm>
#include <numbers>

namespace engine {

COMPONENT(Image);

namespace {

using Corner = DrawList::Corner;

// A part of one axis: where it lies on the node, and on the page.
struct Stretch {
    float from, to, sourceFrom, sourceTo;
};

// One axis of a picture, and the stretches that show it.
struct Axis {
    // The page holds the picture only from `drawnFrom` to `drawnTo`; what `size` has beyond that
    // stays empty on the node.
    float size, drawnFrom, drawnTo;  // pixels of the picture
    float sourceFrom, sourceTo;      // pixels of the page
    float borderBefore, borderAfter; // keep their shape
    std::vector<Stretch>& stretches;

    // Shows the picture from `first` to `last` on the node from `from` to `to`.
    void Add(float first, float last, float from, float to) {
        // A picture of size 100 that is drawn from 10 to 90, shown whole on 0 to 200, has scale 2
        // and gives one stretch from 20 to 180 with all of its source. The check below also keeps
        // the divisions from zero, as low < high means that both ranges have a length.
        const float low = std::max(first, drawnFrom), high = std::min(last, drawnTo);
        if (low >= high || from >= to) {
            return;
        }
        const float scale = (to - from) / (last - first);
        const auto source = [&](float at) {
            return Lerp(sourceFrom, sourceTo, (at - drawnFrom) / (drawnTo - drawnFrom));
        };
        stretches.push_back({from + (low - first) * scale, from + (high - first) * scale, source(low), source(high)});
    }

    // Shows all of it, the borders in their own shape.
    void AddSliced(float from, float to, float scale) {
        // Size 30 with borders of 10, on a node from 0 to 100 at scale 1, gives 0 to 10, 10 to 90
        // and 90 to 100. Without borders the outer calls add nothing and the middle shows the
        // whole picture; where the borders use up the room, the middle falls away.
        const float before = borderBefore * scale, after = borderAfter * scale;
        Add(0, borderBefore, from, from + before);
        Add(borderBefore, size - borderAfter, from + before, to - after);
        Add(size - borderAfter, size, to - after, to);
    }

    // Leaves only what lies between two places.
    void Cut(float low, float high) {
        for (Stretch& each : stretches) {
            const float length = each.to - each.from, sourceLength = each.sourceTo - each.sourceFrom;
            const float from = std::clamp(low, each.from, each.to), to = std::clamp(high, each.from, each.to);
            // Kept, because `sourceFrom` is overwritten before `sourceTo` is worked out from it.
            // Cutting 0 to 100 with source 0 to 50 down to 0 to 25 leaves source 0 to 12.5.
            const float start = each.sourceFrom;
            each.sourceFrom = start + sourceLength * (from - each.from) / length;
            each.sourceTo = start + sourceLength * (to - each.from) / length;
            each.from = from;
            each.to = to;
        }
        // Stretches wholly outside were clamped to no length, and would divide by zero in a
        // further cut.
        std::erase_if(stretches, [](const Stretch& each) { return each.from >= each.to; });
    }
};

// The pieces of an image.
struct Mesh {
    std::vector<Corner> corners;
    std::vector<int> indices;

    // The corners don't go round, which tells that the piece has neighbours.
    void Add(const Stretch& column, const Stretch& row) {
        const int first = static_cast<int>(corners.size());
        for (const auto& [x, sourceX] : {std::pair(column.from, column.sourceFrom), {column.to, column.sourceTo}}) {
            corners.push_back({{x, row.to}, {sourceX, row.sourceTo}});
            corners.push_back({{x, row.from}, {sourceX, row.sourceFrom}});
        }
        // Two triangles on the diagonal 0 to 3. The second begins with the last corner of the
        // first and ends with its first one, which is how Painter::Cut() knows two triangles as
        // one piece with four corners.
        for (const int corner : {0, 2, 3, 3, 1, 0}) {
            indices.push_back(first + corner);
        }
    }

    // Only what lies on the right side of some lines.
    struct Line {
        Vec2 point, side;
    };
    void AddCut(const Stretch& column, const Stretch& row, std::initializer_list<Line> lines) {
        shape_.assign({{{column.from, row.to}, {column.sourceFrom, row.sourceTo}},
                       {{column.to, row.to}, {column.sourceTo, row.sourceTo}},
                       {{column.to, row.from}, {column.sourceTo, row.sourceFrom}},
                       {{column.from, row.from}, {column.sourceFrom, row.sourceFrom}}});
        for (const Line& line : lines) {
            Cut(line);
        }
        const int first = static_cast<int>(corners.size());
        corners.insert(corners.end(), shape_.begin(), shape_.end());
        // A rectangle cut by straight lines stays convex, so a fan from its first corner fills it:
        // five corners give three triangles. If nothing is left, no index is added.
        for (int i = 2; i < static_cast<int>(shape_.size()); ++i) {
            indices.insert(indices.end(), {first, first + i - 1, first + i});
        }
    }

private:
    void Cut(const Line& line) {
        const auto distance = [&](const Corner& corner) {
            const Vec2 way = corner.at - line.point;
            return way.x * line.side.x + way.y * line.side.y;
        };
        left_.clear();
        for (std::size_t i = 0; i < shape_.size(); ++i) {
            const Corner &a = shape_[i], &b = shape_[(i + 1) % shape_.size()];
            const float fromA = distance(a), fromB = distance(b);
            if (fromA >= 0) {
                left_.push_back(a);
            }
            if ((fromA < 0) != (fromB < 0)) {
                // Distances 3 and -1 put the new corner three quarters of the way from `a` to `b`.
                // The signs differ here, so the divisor isn't zero, and only the ratio counts, so
                // `side` needn't have length 1.
                const float part = fromA / (fromA - fromB);
                left_.push_back({Lerp(a.at, b.at, part), Lerp(a.source, b.source, part)});
            }
        }
        shape_.swap(left_);
    }

    std::vector<Corner> shape_, left_;
};

// Which way a clock's hand looks that will move on from a time; 1 is a full turn.
Vec2 Ahead(float time) {
    const float angle = time * 2 * std::numbers::pi_v<float>;
    return {std::cos(angle), -std::sin(angle)};
}

} // namespace

// Where the parts of the picture lie, and the shapes made of them. One for all images, for its memory.
struct Image::Layout {
    std::vector<Stretch> columns, rows;
    Mesh mesh;
};

// ---- changes

void Image::SetPicture(const Picture* picture) {
    if (picture != picture_) {
        picture_ = picture;
        LookChanged();
    }
}

void Image::SetPicture(std::string_view name) {
    // Only the address is kept, so the picture has to stay where it is for as long as the image
    // shows it.
    SetPicture(&Bundles::Get().GetPicture(name));
}

void Image::SetAmount(float amount) {
    // Kept as given, even outside 0 to 1; Arrange() and Draw() deal with such values.
    if (amount != amount_) {
        amount_ = amount;
        LookChanged();
    }
}

void Image::SetSilhouette(bool silhouette) {
    if (silhouette != silhouette_) {
        silhouette_ = silhouette;
        LookChanged();
    }
}

void Image::Validate() {
    Node& node = GetNode();
    const Vec2 anchored = node.AnchorMax() - node.AnchorMin(), size = node.SizeDelta();
    // An axis whose anchors lie apart keeps its size delta. The others must all be 0, or nothing
    // is changed: anchors apart in x only, size (-20, 0) and a picture 64 high give (-20, 64).
    if (picture_ != nullptr && (anchored.x != 0 || size.x == 0) && (anchored.y != 0 || size.y == 0)) {
        node.SetSizeDelta({anchored.x != 0 ? size.x : picture_->size.x, anchored.y != 0 ? size.y : picture_->size.y});
    }
}

// ---- drawing

const Picture& Image::PictureOrWhite() const {
    return picture_ != nullptr ? *picture_ : Bundles::Get().White();
}

Rect Image::Room() const {
    const Rect all = GetNode().LocalRect();
    if (!preserveAspect_ || picture_ == nullptr) {
        return all;
    }
    const Vec2 natural = picture_->size, pivot = GetNode().Pivot();
    // A picture of 100 by 50 on a node of 200 by 200 is scaled by min(2, 4) to 200 by 100. With
    // the pivot at (0.5, 0.5) it begins at (-100, -50), since the node's units count from its
    // pivot.
    const Vec2 size = natural * std::min(all.width / natural.x, all.height / natural.y);
    return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y};
}

Image::Layout& Image::Arrange(const Rect& room) const {
    static Layout layout;
    auto& [columns, rows, mesh] = layout;
    columns.clear();
    rows.clear();
    mesh.corners.clear();
    mesh.indices.clear();
    // Columns and rows stay empty then, so the callers' loops add nothing to the mesh.
    if (room.width <= 0 || room.height <= 0 || (fill_ != ImageFill::None && amount_ <= 0)) {
        return layout;
    }
    const Picture& picture = PictureOrWhite();
    const Rect &drawn = picture.drawn, &source = picture.source;
    Axis x{picture.size.x, drawn.x,           drawn.Right(),      source.x,
           source.Right(), picture.sliceLeft, picture.sliceRight, columns};
    // The node counts upwards and the page downwards, so this axis begins at the source's Top()
    // and ends at its y, with the lower border first.
    Axis y{picture.size.y, drawn.y, drawn.Top(), source.Top(), source.y, picture.sliceBottom, picture.sliceTop, rows};

    if (picture_ == nullptr) { // one point of it is as good as all
        // Source places that are equal at both ends let Painter fill the rectangle with a single
        // colour.
        const Vec2 point = source.Center();
        columns.push_back({room.x, room.Right(), point.x, point.x});
        rows.push_back({room.y, room.Top(), point.y, point.y});
    } else if (tiled_) {
        // Where it has borders it is stretched as ever: a wall with a skirting is repeated to the side only.
        if (picture.sliceLeft + picture.sliceRight > 0) {
            x.AddSliced(room.x, room.Right(), 1);
        } else {
            // A tile of 40 in a room of 100 begins at 0, 40 and 80; the last has a length of 20
            // and shows only the picture's first 20.
            for (float at = 0; at < room.width; at += x.size) {
                const float length = std::min(x.size, room.width - at);
                x.Add(0, length, room.x + at, room.x + at + length);
            }
        }
        if (picture.sliceTop + picture.sliceBottom > 0) {
            y.AddSliced(room.y, room.Top(), 1);
        } else {
            for (float at = 0; at < room.height; at += y.size) {
                const float length = std::min(y.size, room.height - at);
                // Rows go down from the top, so a lowest row without enough room shows the upper
                // part of the picture.
                y.Add(y.size - length, y.size, room.Top() - at - length, room.Top() - at);
            }
        }
    } else {
        // Corners get smaller, all alike, on a node that has no room for them.
        const float wide = picture.sliceLeft + picture.sliceRight, high = picture.sliceTop + picture.sliceBottom;
        // Borders are never enlarged. An axis without them still limits the other: borders of 10
        // at left and right on a picture 40 high, shown 20 high, get scale 0.5 and become 5 wide,
        // in keeping with the height.
        const float scaleX = wide > 0 ? std::min(1.0F, room.width / wide) : room.width / x.size;
        const float scaleY = high > 0 ? std::min(1.0F, room.height / high) : room.height / y.size;
        const float scale = std::min(scaleX, scaleY);
        x.AddSliced(room.x, room.Right(), scale);
        y.AddSliced(room.y, room.Top(), scale);
    }

    // The fill is measured on the whole room, so empty margins of the picture count too. `Clock`
    // isn't handled below, as it can't be cut along one axis.
    const float amount = std::min(amount_, 1.0F);
    switch (fill_) {
    case ImageFill::Right:
        x.Cut(room.x, room.x + room.width * amount);
        break;
    case ImageFill::Left:
        x.Cut(room.Right() - room.width * amount, room.Right());
        break;
    case ImageFill::Up:
        y.Cut(room.y, room.y + room.height * amount);
        break;
    case ImageFill::Down:
        y.Cut(room.Top() - room.height * amount, room.Top());
        break;
    default:
        break;
    }
    return layout;
}

void Image::Draw(DrawList& list, float alpha) const {
    const Rect room = Room();
    auto& [columns, rows, mesh] = Arrange(room);
    const Affine& place = GetNode().ToWorld();
    const Color color{color_.r, color_.g, color_.b, color_.a * alpha};
    const bool isClock = fill_ == ImageFill::Clock && amount_ < 1;
    if (columns.size() == 1 && rows.size() == 1 && !isClock) {
        const auto& [left, right, sourceLeft, sourceRight] = columns.front();
        const auto& [bottom, top, sourceBottom, sourceTop] = rows.front();
        list.Quad(place, {left, bottom, right - left, top - bottom}, PictureOrWhite(),
                  {sourceLeft, sourceTop, sourceRight - sourceLeft, sourceBottom - sourceTop}, color, silhouette_);
        return;
    }
    const Vec2 center = room.Center();
    for (const Stretch& row : rows) {
        for (const Stretch& column : columns) {
            if (!isClock) {
                mesh.Add(column, row);
                continue;
            }
            // Two lines through the centre bound at most half a turn, so more than that takes a
            // second wedge. Amount 0.75 gives the right half first, then the part from 0.5 to
            // 0.75, which is the lower left quarter.
            mesh.AddCut(column, row, {{center, Ahead(0)}, {center, -Ahead(std::min(amount_, 0.5F))}});
            if (amount_ > 0.5F) {
                mesh.AddCut(column, row, {{center, Ahead(0.5F)}, {center, -Ahead(amount_)}});
            }
        }
    }
    list.Triangles(place, mesh.corners, mesh.indices, PictureOrWhite(), color, silhouette_);
}

void Image::DrawShine(DrawList& list, const Color& color, float way) const {
    // Two stripes, one wide and one thin, for a picture that is 60 high.
    constexpr Vec2 kStripes[] = {{-16, 6}, {10, 16}}, kSide{0.94F, -0.34F};
    const Rect room = Room();
    auto& [columns, rows, mesh] = Arrange(room);
    // Half of the room's extent along `kSide`, plus the 16 units that the stripes reach to either
    // side, so at 0 and 1 they are just out of sight. A room of 100 by 60 gives (94 + 20.4) / 2 +
    // 16 = 73.2.
    const float unit = room.height / 60, outside = (room.width * kSide.x - room.height * kSide.y) / 2 + 16 * unit;
    const Vec2 middle = room.Center() + kSide * Lerp(-outside, outside, way);
    for (const Stretch& row : rows) {
        for (const Stretch& column : columns) {
            for (const auto& [from, to] : kStripes) {
                // Two lines that face each other leave the band between them.
                mesh.AddCut(column, row,
                            {{middle + kSide * (from * unit), kSide}, {middle + kSide * (to * unit), -kSide}});
            }
        }
    }
    list.Triangles(GetNode().ToWorld(), mesh.corners, mesh.indices, PictureOrWhite(), color, true);
}

} // namespace engine
