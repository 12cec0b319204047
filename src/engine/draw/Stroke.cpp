/*
 * Bends copies of a picture along a smooth line and keeps them as triangles. `Validate` does all
 * the work: `Smooth` turns the given points into a fine line, `Way` finds places on it by
 * distance, and each picture becomes a strip of narrow pieces. `Bounds` and `Draw` only read the
 * finished corners, so a change of points, width or picture shows after the next `Validate`.
 */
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
    // A closed line has one more way, from the last point back to the first.
    const int count = static_cast<int>(through.size()), ways = closed ? count : count - 1;
    const auto point = [&](int i) {
        // `i` runs from -1 to two past the last way's start. A closed line wraps around; an open
        // one repeats its end points. Needs at least one point.
        return through[static_cast<std::size_t>(closed ? (i + count) % count : std::clamp(i, 0, count - 1))];
    };
    std::vector<Vec2> line{through.front()};
    for (int i = 0; i < ways; ++i) {
        const Vec2 a = point(i), b = point(i + 1);
        // The direction at a point is half the step between its two neighbours. Both ways that
        // meet there use the same one, so the line has no kink.
        const Vec2 leaves = (b - point(i - 1)) * 0.5F, arrives = (point(i + 2) - a) * 0.5F;
        // A way of 35 units gets 3 steps, and one shorter than 20 a single one.
        const int steps = std::max(1, static_cast<int>((b - a).Length() / kTurn));
        for (int step = 1; step <= steps; ++step) {
            const float t = static_cast<float>(step) / static_cast<float>(steps), left = 1 - t;
            line.push_back(a * (left * left * (1 + 2 * t)) + b * (t * t * (3 - 2 * t)) + leaves * (t * left * left) -
                           arrives * (t * t * left));
        }
    }
    return line;
}

// That line, and how far along it something lies.
class Way {
public:
    struct Place {
        Vec2 middle, left; // `left` of the way as one follows it
    };

    Way(const std::vector<Vec2>& through, bool closed) : line_(Smooth(through, closed)), closed_(closed) {
        for (std::size_t i = 1; i < line_.size(); ++i) {
            // `passed_[i]` belongs to `line_[i]` and never falls, which the search in `At` relies
            // on.
            passed_.push_back(passed_.back() + (line_[i] - line_[i - 1]).Length());
        }
    }

    float Length() const { return passed_.back(); }

    Place At(float distance) const {
        // The search leaves out the first and last entry, so `i` is at least 1 and at most the
        // last index. Distances beyond either end then stop at that end.
        const auto next = std::lower_bound(passed_.begin() + 1, passed_.end() - 1, distance);
        const auto i = static_cast<std::size_t>(next - passed_.begin());
        // Points that coincide make a piece of no length; this keeps the division finite.
        const float piece = std::max(passed_[i] - passed_[i - 1], 0.001F);
        const float part = std::clamp((distance - passed_[i - 1]) / piece, 0.0F, 1.0F);
        return {Lerp(line_[i - 1], line_[i], part), Lerp(Left(i - 1), Left(i), part)};
    }

private:
    Vec2 Left(std::size_t i) const {
        const std::size_t last = line_.size() - 1;
        // A closed line has its first point again at the end. Both take their neighbours across
        // the seam, so the edges meet there.
        const bool joins = closed_ && (i == 0 || i == last);
        const Vec2 before = line_[joins ? last - 1 : i == 0 ? 0 : i - 1];
        const Vec2 after = line_[joins ? 1 : std::min(i + 1, last)];
        const Vec2 along = after - before;
        return Vec2{-along.y, along.x} / std::max(along.Length(), 0.001F);
    }

    std::vector<Vec2> line_;
    std::vector<float> passed_{0}; // from the beginning to each place
    bool closed_;
};

} // namespace

void Stroke::Lay(const Picture& picture, std::vector<Vec2> through) {
    // Only the address is kept, so the picture has to outlive its use here.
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
    const Rect& drawn = picture.drawn;
    const float scale = width_ > 0 ? width_ / picture.size.y : 1;
    // The line runs through the middle of the picture's height: at scale 1, a picture 40 high that
    // is drawn from 5 to 35 reaches from -15 to 15.
    const float top = (drawn.Top() - picture.size.y / 2) * scale, bottom = (drawn.y - picture.size.y / 2) * scale;
    // Only whole pictures: each is a little longer or shorter than it was drawn.
    const Way way(through_, closed_);
    // With pictures 100 wide, a way of 240 gets 2 of 120 each, and one of 260 gets 3 of about 87.
    const int pictures = std::max(1, static_cast<int>(std::round(way.Length() / (picture.size.x * scale))));
    const float length = way.Length() / static_cast<float>(pictures);
    const int pieces = std::max(1, static_cast<int>(std::ceil(length / kTurn)));
    for (int i = 0; i < pictures; ++i) {
        for (int piece = 0; piece <= pieces; ++piece) {
            const float part = static_cast<float>(piece) / static_cast<float>(pieces);
            // Counted in the whole picture's width, so that empty margins cut from `drawn` still
            // leave their gap.
            const float shown = (drawn.x + drawn.width * part) / picture.size.x;
            const auto [middle, left] = way.At((static_cast<float>(i) + shown) * length);
            const float x = Lerp(picture.source.x, picture.source.Right(), part);
            const int first = static_cast<int>(corners_.size());
            corners_.push_back({middle + left * top, {x, picture.source.y}});
            corners_.push_back({middle + left * bottom, {x, picture.source.Top()}});
            // Each place adds two corners, and `first - 2` and `first - 1` are those before it.
            // The first place of a picture joins nothing, as the source jumps back to its left
            // edge there.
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
