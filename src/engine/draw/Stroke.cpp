#include "engine/draw/Stroke.h"

#include "engine/templates/ComponentType.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

COMPONENT(Stroke);

namespace {

constexpr float kTurn = 10; // between two places where the line may turn

// A smooth line through all points, with places on it so close that it looks round.
std::vector<Vec2> Smooth(const std::vector<Vec2>& through, bool closed) {
    const int count = static_cast<int>(through.size()), ways = closed ? count : count - 1;
    const auto point = [&](int i) {
        return through[static_cast<std::size_t>(closed ? (i + count) % count : std::clamp(i, 0, count - 1))];
    };
    std::vector<Vec2> line{through.front()};
    for (int i = 0; i < ways; ++i) {
        const Vec2 a = point(i), b = point(i + 1);
        const Vec2 leaves = (b - point(i - 1)) * 0.5F, arrives = (point(i + 2) - a) * 0.5F;
        const int steps = std::max(1, static_cast<int>((b - a).Length() / kTurn));
        for (int step = 1; step <= steps; ++step) {
            const float t = static_cast<float>(step) / static_cast<float>(steps), left = 1 - t;
            line.push_back(a * (left * left * (1 + 2 * t)) + b * (t * t * (3 - 2 * t)) + leaves * (t * left * left) -
                           arrives * (t * t * left));
        }
    }
    return line;
}

} // namespace

void Stroke::Lay(const Picture& picture, std::vector<Vec2> through) {
    picture_ = &picture;
    through_ = std::move(through);
    Validate();
    LookChanged();
}

void Stroke::Validate() {
    corners_.clear();
    indices_.clear();
    if (picture_ == nullptr || through_.size() < 2) {
        return;
    }
    const Picture& picture = *picture_;
    const std::vector<Vec2> line = Smooth(through_, closed_);
    std::vector<float> way{0}; // from the beginning to each place
    for (std::size_t i = 1; i < line.size(); ++i) {
        way.push_back(way.back() + (line[i] - line[i - 1]).Length());
    }
    // Only whole pictures: each is a little longer or shorter than it was drawn.
    const float width = width_ > 0 ? width_ : picture.size.y, scale = width / picture.size.y;
    const float pictures = std::max(1.0F, std::round(way.back() / (picture.size.x * scale)));
    const int pieces = std::max(1, static_cast<int>(std::ceil(way.back() / pictures / kTurn)));
    const Rect& drawn = picture.drawn;
    const float left = (drawn.Top() - picture.size.y / 2) * scale, right = (drawn.y - picture.size.y / 2) * scale;

    const auto side = [&](std::size_t i) { // to the left of the line
        const bool joins = closed_ && (i == 0 || i + 1 == line.size());
        const Vec2 before = joins ? line[line.size() - 2] : line[i == 0 ? 0 : i - 1];
        const Vec2 after = joins ? line[1] : line[std::min(i + 1, line.size() - 1)];
        const Vec2 along = after - before;
        return Vec2{-along.y, along.x} / std::max(along.Length(), 0.001F);
    };
    std::size_t at = 0;
    for (int i = 0; i < static_cast<int>(pictures); ++i) {
        for (int piece = 0; piece <= pieces; ++piece) {
            const float part = static_cast<float>(piece) / static_cast<float>(pieces);
            const float shown = (drawn.x + drawn.width * part) / picture.size.x;
            const float goal = (static_cast<float>(i) + shown) / pictures * way.back();
            while (at + 2 < line.size() && way[at + 1] < goal) {
                ++at;
            }
            const float between = std::clamp((goal - way[at]) / std::max(way[at + 1] - way[at], 0.001F), 0.0F, 1.0F);
            const Vec2 middle = Lerp(line[at], line[at + 1], between), across = Lerp(side(at), side(at + 1), between);
            const float x = Lerp(picture.source.x, picture.source.Right(), part);
            const int first = static_cast<int>(corners_.size());
            corners_.push_back({middle + across * left, {x, picture.source.y}});
            corners_.push_back({middle + across * right, {x, picture.source.Top()}});
            if (piece > 0) { // in the order that says it has neighbours
                indices_.insert(indices_.end(), {first - 2, first, first + 1, first + 1, first - 1, first - 2});
            }
        }
    }
}

Rect Stroke::Bounds() const {
    if (corners_.empty()) {
        return {};
    }
    Vec2 low = corners_[0].at, high = low;
    for (const DrawList::Corner& corner : corners_) {
        low = {std::min(low.x, corner.at.x), std::min(low.y, corner.at.y)};
        high = {std::max(high.x, corner.at.x), std::max(high.y, corner.at.y)};
    }
    return Rect::Between(low, high);
}

void Stroke::Draw(DrawList& list, float alpha) const {
    if (corners_.empty()) {
        return;
    }
    list.Triangles(GetNode().ToWorld(), corners_, indices_, *picture_,
                   {color_.r, color_.g, color_.b, color_.a * alpha});
}

} // namespace engine
