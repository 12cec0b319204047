/*
 * Turns a draw list into pixels while repainting only the square cells whose contents differ from
 * the last picture. Update cuts the batches into pieces from front to back, and Add folds each
 * piece into a hash for the cells it touches, until these are full. FindChanged compares the
 * hashes with those last shown and joins changed neighbours into patches, which the crew then
 * shares out. Paint builds a patch in a Painter, first the ground and then what lies before it,
 * and copies it to the paper. Pieces are known by their index in `pieces_`, which holds for one
 * Update only.
 */
#include "engine/draw/Painting.h"

#include "engine/draw/PixelRows.h"

#include <utility>

namespace engine {
namespace {

constexpr int kCell = 16;                          // pixels
// `kStays` has to be a multiple of `kSharing`: a hash picks one of 8192 / 4 = 2048 groups, and the
// four places of that group are searched.
constexpr std::size_t kStays = 8192, kSharing = 4; // places in `stays_`, and how many a piece may choose from

// The result depends on the order of the values, so swapping two overlapping pieces changes a
// cell's hash. Multiplying carries differences only upwards; the shift brings them back into the
// low bits, from which StayOf picks a place.
std::uint64_t Hash(std::uint64_t hash, std::uint64_t value) {
    hash = (hash ^ value) * 0x9E3779B97F4A7C15;
    return hash ^ hash >> 32;
}

// Takes the bits of both values as they are, so floats count as different as soon as one bit
// differs.
template <class A, class B>
std::uint64_t Hash(std::uint64_t hash, A first, B second) {
    static_assert(sizeof first == 4 && sizeof second == 4);
    return Hash(hash, std::bit_cast<std::uint32_t>(first) | std::uint64_t{std::bit_cast<std::uint32_t>(second)} << 32);
}

// The texture isn't part of this hash; Add mixes in its number. The colour is read from the first
// corner alone. The reach counts too, so a piece that is cut differently is another piece.
std::uint64_t HashOf(const Painter::Piece& piece) {
    std::uint64_t hash = 0;
    for (const Vertex* const corner : piece.corners) {
        hash = Hash(hash, corner->x, corner->y);
        hash = Hash(hash, corner->u, corner->v);
    }
    const Vertex& first = *piece.corners[0];
    hash = Hash(hash, static_cast<std::uint64_t>(first.r | first.g << 8 | first.b << 16) << 8 | first.a);
    hash = Hash(hash, piece.reach.columns.first, piece.reach.columns.end);
    return Hash(hash, piece.reach.rows.first, piece.reach.rows.end);
}

// The cells that lie on these pixels of a row or column.
Span CellsOf(Span pixels) {
    // Rounds outwards: pixels 10 to 33 give cells 0 to 3, the end not included.
    return {pixels.first / kCell, (pixels.end + kCell - 1) / kCell};
}

// The part of its texture that a piece is made of, with all that is mixed in.
Patch SourceArea(const Painter::Piece& piece) {
    const auto [a, b, c, d] = piece.corners;
    const auto [left, right] = std::minmax({a->u, b->u, c->u, d->u});
    const auto [top, bottom] = std::minmax({a->v, b->v, c->v, d->v});
    // Half a pixel is added on both sides for the neighbours that get mixed in. With a size of 64,
    // 0.25 to 0.5 gives 15.5 and 32.5, so pixels 15 to 33, the end not included.
    const auto read = [](float from, float to, int size) {
        const auto length = static_cast<float>(size);
        return Span{static_cast<int>(from * length - 0.5F), static_cast<int>(to * length + 0.5F) + 1}.Within({0, size});
    };
    return {read(left, right, piece.texture->Width()), read(top, bottom, piece.texture->Height())};
}

} // namespace

// The calling thread paints too, so the crew gets one thread less than there are painters.
// `worthWaking` is divided by and must not be 0.
Painting::Painting(int threads, std::size_t worthWaking)
    : stays_(kStays), worthWaking_(worthWaking), painters_(static_cast<std::size_t>(std::max(threads, 1))),
      crew_(threads - 1) {}

// The answer points into `changed_` and holds until the next call. The list has to outlive the
// call, as the pieces point into its batches.
std::span<const Patch> Painting::Update(const Paper& paper, const DrawList& list, Color background) {
    const auto part = [](float value) {
        return static_cast<std::uint32_t>(std::clamp(value, 0.0F, 1.0F) * 255 + 0.5F);
    };
    const std::uint32_t plain = 0xFF000000 | part(background.b) << 16 | part(background.g) << 8 | part(background.r);

    // Rounded up: a width of 100 gives 7 columns, the last of them 4 pixels wide.
    const int columns = (paper.width + kCell - 1) / kCell, rows = (paper.height + kCell - 1) / kCell;
    if (columns != columns_ || rows != rows_ || plain != background_) {
        Forget();
        columns_ = columns;
        rows_ = rows;
        background_ = plain;
        // May stay uninitialised: the cells are new as well, and a ground is read only after its
        // look has been noted in `kept`.
        grounds_ =
            std::make_unique_for_overwrite<std::uint32_t[]>(static_cast<std::size_t>(columns * rows) * kCell * kCell);
    }
    whole_ = {{0, paper.width}, {0, paper.height}};
    cells_.resize(static_cast<std::size_t>(columns * rows));
    inRow_.resize(static_cast<std::size_t>(rows));
    // Only what describes the last picture is carried over. `wanted` starts from the background,
    // which is never 0 because of its alpha, so a new cell with `shown` 0 gets painted even if no
    // piece touches it.
    for (Cell& cell : cells_) {
        cell = {cell.shown, plain, {}, cell.kept, cell.isPainted};
    }
    open_ = cells_.size();
    for (auto& row : inRow_) {
        row.clear();
    }
    pieces_.clear();
    ++picture_;
    // Has to come before SourceOf: a new texture at the address of a dead one would otherwise be
    // taken for it and inherit its number.
    std::erase_if(sources_, [](const auto& each) { return each.second.texture.expired(); });
    for (auto& [texture, source] : sources_) {
        source.changed.clear();
    }
    const std::span<const Batch> batches = list.Batches();
    // The last batch lies in front, so it comes first. Once no cell is open, whatever is left is
    // hidden and isn't even cut.
    for (auto batch = batches.rbegin(); batch != batches.rend() && open_ > 0; ++batch) {
        Source& source = SourceOf(batch->texture);
        std::size_t i = pieces_.size();
        Painter::Cut(*batch, paper.width, paper.height, pieces_);
        // Cut appends in the order of the batch; only the new pieces are turned round, so that a
        // higher index always lies further back.
        std::reverse(pieces_.begin() + static_cast<std::ptrdiff_t>(i), pieces_.end());
        for (; i < pieces_.size() && open_ > 0; ++i) {
            Add(static_cast<std::uint32_t>(i), source);
        }
    }

    FindChanged();
    std::size_t pixels = 0;
    for (const Patch& patch : changed_) {
        pixels += patch.columns.Count() * patch.rows.Count();
    }
    // With 100'000 pixels for each helper, 250'000 wake two and 99'999 none; the caller then
    // paints alone.
    const int helpers = std::min(crew_.Helpers(), static_cast<int>(pixels / worthWaking_));
    // No two patches share a cell, so the threads write to separate cells, grounds and pixels
    // without a lock.
    crew_.Share(changed_.size(), helpers, [&](int who, std::size_t job) {
        Paint(painters_[static_cast<std::size_t>(who)], changed_[job], paper);
    });
    return changed_;
}

Painting::Source& Painting::SourceOf(const std::shared_ptr<Texture>& texture) {
    Source& source = sources_[texture.get()];
    if (source.number == 0) {
        source.texture = texture;
        // The changes stay listed until the next Update, so further batches with this texture see
        // them too. What was found solid may no longer be, and is looked up afresh.
        source.number = ++lastSource_;
    } else if (source.version != texture->Version()) {
        texture->ForChangesSince(source.version, [&](const Patch& patch) { source.changed.push_back(patch); });
        source.solid.clear();
    }
    source.version = texture->Version();
    return source;
}

bool Painting::IsSolid(const Painter::Piece& piece, Source& source) {
    if (piece.shape != Painter::Piece::Shape::Upright || piece.corners[0]->a != 255) {
        return false;
    }
    const auto [columns, rows] = SourceArea(piece);
    const std::uint64_t place = Hash(Hash(0, columns.first, columns.end), rows.first, rows.end);
    // The pixels of an area are read just once until the texture changes; after that the stored
    // answer serves. A single pixel whose alpha isn't 255 ends the search.
    const auto [found, isNew] = source.solid.try_emplace(place, true);
    for (int row = rows.first; row < rows.end && isNew && found->second; ++row) {
        const std::uint32_t* const pixels =
            piece.texture->Pixels() + static_cast<std::ptrdiff_t>(row) * piece.texture->Width();
        found->second = std::all_of(pixels + columns.first, pixels + columns.end,
                                    [](std::uint32_t pixel) { return pixel >> 24 == 255; });
    }
    return found->second;
}

Patch Painting::CellAt(int column, int row) const {
    return Patch{{column * kCell, (column + 1) * kCell}, {row * kCell, (row + 1) * kCell}}.Within(whole_);
}

// Where there is no room, the piece that came last is forgotten: most likely it moves, and won't be there again.
const Painting::Stay& Painting::StayOf(std::uint64_t piece, bool isRepainted) {
    const std::size_t place = piece % (stays_.size() / kSharing) * kSharing;
    const std::span<Stay> stays(&stays_[place], kSharing);
    // Missing from one whole picture is enough: in picture 10, a stay last seen in 8 is gone, one
    // seen in 9 is not. A piece that returns later starts its rest anew.
    const auto isGone = [&](const Stay& stay) { return stay.seen + 1 < picture_; };
    auto found = std::ranges::find_if(stays, [&](const Stay& stay) { return stay.piece == piece && !isGone(stay); });
    if (found == stays.end()) {
        // Gone stays rank above all others and are replaced first; failing those, the one with the
        // latest `since` goes.
        found = std::ranges::max_element(stays, {},
                                         [&](const Stay& stay) { return isGone(stay) ? picture_ + 1 : stay.since; });
        *found = {piece, picture_, picture_, picture_};
    }
    found->seen = picture_;
    if (isRepainted) {
        found->painted = picture_;
    }
    return *found;
}

void Painting::Add(std::uint32_t index, Source& source) {
    const Painter::Piece& piece = pieces_[index];
    const std::uint64_t hash = Hash(HashOf(piece), source.number);
    const bool isRepainted = std::ranges::any_of(
        source.changed, [read = SourceArea(piece)](const Patch& changed) { return !changed.Within(read).IsEmpty(); });
    const Stay& stay = StayOf(hash, isRepainted);
    constexpr std::uint64_t kAtRest = 20; // pictures; what stops for a moment would only cost another ground
    const bool isAtRest = picture_ - stay.since >= kAtRest;
    // A whole cell needs 16 pixels each way, so for a piece under 8 it isn't worth reading the
    // texture.
    const bool mayHide = piece.reach.columns.Count() >= kCell / 2 && piece.reach.rows.Count() >= kCell / 2;
    const bool isSolid = mayHide && IsSolid(piece, source);
    const Span columns = CellsOf(piece.reach.columns), rows = CellsOf(piece.reach.rows);
    for (int row = rows.first; row < rows.end; ++row) {
        bool isSeen = false;
        for (int column = columns.first; column < columns.end; ++column) {
            Cell& cell = cells_[static_cast<std::size_t>(row * columns_ + column)];
            // What lies behind a full cell stays out of its hash, so changes there cause no
            // painting.
            if (cell.isFull) {
                continue;
            }
            isSeen = true;
            cell.wanted = Hash(cell.wanted, hash);
            // Indices grow towards the back, so the last one written is the furthest piece still
            // seen.
            cell.lowest = index;
            // A ground may hold only pieces behind everything that moves, so a moving one starts
            // it over. If 0 rests, 1 moves, and 2 and 3 rest, the ground is 2 and 3 with `top` 2.
            // `painted` is mixed in because a changed texture leaves the piece's hash as it was.
            cell.ground = isAtRest
                              ? Ground{Hash(cell.ground.look, hash + stay.painted), std::min(cell.ground.top, index)}
                              : Ground{}; // it begins further back
            // The hash doesn't tell that the texture's pixels changed; 0 forces the cell to be
            // painted.
            if (isRepainted) {
                cell.shown = 0;
            }
            if (isSolid && piece.reach.Holds(CellAt(column, row))) {
                cell.isFull = true;
                --open_;
            }
        }
        if (isSeen) {
            inRow_[static_cast<std::size_t>(row)].push_back(index);
        }
    }
}

// Neighbours in a row of cells are painted together.
void Painting::FindChanged() {
    changed_.clear();
    // Also notes the cell as shown, so it may be asked only once for each cell. The loops below
    // keep to that: the cell that ends a run has been tested, and the outer step passes over it.
    const auto isChanged = [](Cell& cell) {
        if (cell.shown == cell.wanted) {
            return false;
        }
        if (!std::exchange(cell.isPainted, true)) {
            cell.ground = {}; // only what is painted again is worth keeping
        }
        cell.shown = cell.wanted;
        return true;
    };
    for (int row = 0; row < rows_; ++row) {
        Cell* const cells = &cells_[static_cast<std::size_t>(row * columns_)];
        for (int column = 0; column < columns_; ++column) {
            const int first = column;
            while (column < columns_ && isChanged(cells[column])) {
                ++column;
            }
            if (first < column) {
                const Patch last = CellAt(column - 1, row);
                changed_.push_back({{first * kCell, last.columns.end}, last.rows});
            }
        }
    }
}

void Painting::Paint(Painter& painter, const Patch& patch, const Paper& paper) {
    // The painter still holds old pixels, so PaintGround has to cover the whole patch before
    // anything is painted on top. It also has to save new grounds before the pieces in front are
    // added.
    painter.Begin(patch);
    PaintGround(painter, patch);
    PaintPieces(painter, patch, [](const Cell& cell, std::uint32_t piece) { return piece < cell.ground.top; });
    for (int y = patch.rows.first; y < patch.rows.end; ++y) {
        const std::uint32_t* const from = painter.At(patch.columns.first, y);
        std::uint32_t* const to = paper.pixels + static_cast<std::ptrdiff_t>(y) * paper.step + patch.columns.first;
        if (paper.hasBlueFirst) {
            rows::SwapRedAndBlue(to, from, patch.columns.Count());
        } else {
            std::copy_n(from, patch.columns.Count(), to);
        }
    }
}

// Where it is as it was, its pixels are taken from last time.
void Painting::PaintGround(Painter& painter, const Patch& patch) {
    const auto isNew = [](const Cell& cell) { return cell.ground.top != kNone && cell.ground.look != cell.kept; };
    const Span columns = CellsOf(patch.columns);
    const int row = patch.rows.first / kCell;
    Cell* const cells = &cells_[static_cast<std::size_t>(row * columns_)];
    const auto isAny = [&](auto&& what) { return std::any_of(cells + columns.first, cells + columns.end, what); };
    // If every cell has a kept ground, copying covers the patch and filling would be wasted.
    if (isAny([&](const Cell& cell) { return cell.ground.top == kNone || isNew(cell); })) {
        painter.Fill(background_);
    }
    if (isAny(isNew)) {
        PaintPieces(painter, patch,
                    [&](const Cell& cell, std::uint32_t piece) { return isNew(cell) && piece >= cell.ground.top; });
    }
    for (int column = columns.first; column < columns.end; ++column) {
        Cell& cell = cells[column];
        if (cell.ground.top == kNone) {
            continue;
        }
        const Patch here = CellAt(column, row);
        const std::size_t width = here.columns.Count();
        std::uint32_t* kept = &grounds_[static_cast<std::size_t>(row * columns_ + column) * kCell * kCell];
        // A kept row takes 16 places even in a cell cut off by the picture's edge.
        for (int y = here.rows.first; y < here.rows.end; ++y, kept += kCell) {
            std::uint32_t* const painted = painter.At(here.columns.first, y);
            isNew(cell) ? std::copy_n(painted, width, kept) : std::copy_n(kept, width, painted);
        }
        // Only after the rows are copied, since isNew compares with `kept`.
        cell.kept = cell.ground.look;
    }
}

// Neighbours are painted at once.
template <class F>
void Painting::PaintPieces(Painter& painter, const Patch& patch, F&& isWanted) {
    const Span columns = CellsOf(patch.columns);
    const int row = patch.rows.first / kCell;
    const Cell* const cells = &cells_[static_cast<std::size_t>(row * columns_)];
    const std::vector<std::uint32_t>& pieces = inRow_[static_cast<std::size_t>(row)];
    // Backwards through the list means from back to front, so nearer pieces cover those behind.
    for (auto i = pieces.rbegin(); i != pieces.rend(); ++i) {
        const Painter::Piece& piece = pieces_[*i];
        const Span touched = CellsOf(piece.reach.columns).Within(columns);
        for (int column = touched.first; column < touched.end; ++column) {
            const int first = column;
            // The list is for the whole row of cells, so a piece may be seen in one cell and
            // hidden in the next; `lowest` leaves out the latter.
            while (column < touched.end && *i <= cells[column].lowest && isWanted(cells[column], *i)) {
                ++column;
            }
            if (first < column) {
                painter.Paint(piece, {first * kCell, column * kCell});
            }
        }
    }
}

} // namespace engine
