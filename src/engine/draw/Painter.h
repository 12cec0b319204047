#pragma once

#include "engine/draw/DrawList.h"

namespace engine {

// Pixels in a row or column, the end not included.
struct Span {
    int first = 0, end = 0;

    // Those whose centres lie between two edges, so that neighbours neither overlap nor leave a gap.
    static Span Between(float from, float to) { return {Ceil(from - 0.5F), Ceil(to - 0.5F)}; }
    Span Within(Span limit) const { return {std::max(first, limit.first), std::min(end, limit.end)}; }
    bool IsEmpty() const { return first >= end; }
    std::size_t Count() const { return static_cast<std::size_t>(end - first); }
    bool Holds(Span other) const { return first <= other.first && other.end <= end; }

private:
    static int Ceil(float value) { // quicker than std::ceil
        const int whole = static_cast<int>(value);
        return whole + (static_cast<float>(whole) < value ? 1 : 0);
    }
};

// A rectangle of whole pixels.
struct Patch {
    Span columns, rows;

    Patch Within(const Patch& limit) const { return {columns.Within(limit.columns), rows.Within(limit.rows)}; }
    bool IsEmpty() const { return columns.IsEmpty() || rows.IsEmpty(); }
    bool Holds(const Patch& other) const { return columns.Holds(other.columns) && rows.Holds(other.rows); }
};

// Paints one patch of a picture after the other. A piece looks the same on however many patches it lies.
class Painter {
public:
    // What is painted at once: four corners, or the three of a triangle.
    struct Piece {
        enum class Shape : std::uint8_t { Upright, Turned, Triangle };

        Shape shape;
        const Texture* texture;
        std::array<const Vertex*, 4> corners; // a triangle's last is its first
        Patch clip;
        Patch reach; // all that it may change
    };
    // The pieces of a batch that are seen on a picture of this size. They point into the batch.
    static void Cut(const Batch& batch, int width, int height, std::vector<Piece>& pieces);

    void Begin(const Patch& patch); // with whatever it holds
    // All of it in one colour.
    void Fill(std::uint32_t color) {
        std::fill_n(pixels_.begin(), patch_.columns.Count() * patch_.rows.Count(), color);
    }
    // Only on these columns of the patch.
    void Paint(const Piece& piece, Span columns);
    // What has been painted, from a pixel on to the right.
    std::uint32_t* At(int x, int y) {
        return &pixels_[static_cast<std::size_t>(y - patch_.rows.first) * patch_.columns.Count() +
                        static_cast<std::size_t>(x - patch_.columns.first)];
    }

private:
    void PaintUpright(const Piece& piece);
    void PaintTurned(const Piece& piece);
    void PaintTriangle(const Piece& piece);

    Patch patch_;
    std::vector<std::uint32_t> pixels_;
    Patch open_; // the part of it that is being painted

    // Of the row that is being painted.
    std::vector<std::uint32_t> line_, mixed_, weights_;
    std::vector<std::int32_t> places_;
};

} // namespace engine
