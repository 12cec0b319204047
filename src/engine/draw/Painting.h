#pragma once

#include "engine/draw/Crew.h"
#include "engine/draw/Painter.h"

#include <memory>
#include <unordered_map>

namespace engine {

// Keeps a picture up to date. It knows what each of its cells was made of, and paints only those that would look
// different now; threads share them. The result is the same, pixel for pixel, as when one thread paints everything.
//
// What lies still below all that moves, like the floor under the guests, is the ground of a cell. Its pixels are kept.
class Painting {
public:
    // So many threads paint at most, the caller's among them: one for each so many pixels, since fewer are painted
    // before a thread is awake.
    explicit Painting(int threads, std::size_t worthWaking = 100'000);

    // Where the picture lies, row by row from the top, 32 bits a pixel.
    struct Paper {
        std::uint32_t* pixels;
        int width, height;
        int step;          // pixels from one row to the next
        bool hasBlueFirst; // or red
    };
    // The paper still shows what was painted last. Answers what has changed.
    std::span<const Patch> Update(const Paper& paper, const DrawList& list, Color background);
    // Nothing is on the paper any more.
    void Forget() { cells_.clear(); }

private:
    static constexpr std::uint32_t kNone = ~std::uint32_t{0};
    struct Ground {
        std::uint64_t look = 0;    // hash of its pieces
        std::uint32_t top = kNone; // its frontmost piece
    };
    struct Cell {
        std::uint64_t shown = 0, wanted = 0; // hashes of the pieces that are seen in it; 0: unknown
        Ground ground;
        std::uint64_t kept = 0;   // the look of the ground whose pixels are kept; 0: none are
        bool isPainted = false;   // at some time
        bool isFull = false;      // nothing further back is seen
        std::uint32_t lowest = 0; // piece that is seen
    };
    struct Stay {
        std::uint64_t piece;   // its hash
        std::uint64_t since;   // the picture in which it came to its place
        std::uint64_t painted; // that in which its texture changed
        std::uint64_t seen;    // the last one with it
    };
    struct Source {
        std::weak_ptr<Texture> texture;
        std::uint64_t number = 0; // another texture may get the same address later
        std::uint32_t version = 0;
        std::vector<Patch> changed;                    // since the last picture
        std::unordered_map<std::uint64_t, bool> solid; // areas, by their places
    };
    Source& SourceOf(const std::shared_ptr<Texture>& texture);
    const Stay& StayOf(std::uint64_t piece, bool isRepainted);
    void Add(std::uint32_t index, Source& source);
    // Nothing is seen through it.
    static bool IsSolid(const Painter::Piece& piece, Source& source);
    Patch CellAt(int column, int row) const;
    void FindChanged();
    void Paint(Painter& painter, const Patch& patch, const Paper& paper);
    void PaintGround(Painter& painter, const Patch& patch);
    // In each cell the pieces for which `isWanted(cell, piece)`.
    template <class F>
    void PaintPieces(Painter& painter, const Patch& patch, F&& isWanted);

    Patch whole_;
    int columns_ = 0, rows_ = 0; // of cells
    std::uint32_t background_ = 0;
    std::vector<Cell> cells_;
    std::unique_ptr<std::uint32_t[]> grounds_; // pixels, one cell after the other
    std::size_t open_ = 0;                     // cells that aren't full
    std::unordered_map<const Texture*, Source> sources_;
    std::uint64_t lastSource_ = 0;

    std::vector<Painter::Piece> pieces_; // from front to back
    std::vector<Stay> stays_;            // of these pieces, by their hashes
    std::uint64_t picture_ = 0;
    std::vector<std::vector<std::uint32_t>> inRow_; // the pieces that touch each row of cells
    std::vector<Patch> changed_;
    std::size_t worthWaking_;
    std::vector<Painter> painters_; // one for each thread
    Crew crew_;
};

} // namespace engine
