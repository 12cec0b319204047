#pragma once

#include "engine/draw/DrawList.h"

namespace engine {

// Paints one patch of a picture after the other. A piece looks the same on however many patches it lies.
class Painter {
public:
    // What is painted at once: four corners, or the three of a triangle.
    struct Piece {
        enum class Shape : std::uint8_t { Upright, Turned, Triangle };

        Shape shape;
        const Texture* texture;
        std::array<const Vertex*, 4> corners; // a triangle's last is its first
        Patch reach;                          // all that it may change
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
