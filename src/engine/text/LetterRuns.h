#pragma once

#include "engine/draw/DrawList.h"
#include "engine/text/TextLines.h"

#include <memory>
#include <optional>
#include <vector>

namespace engine {

// The letters of a text as pieces of the glyph pages, for one size of the screen's pixels.
class LetterRuns {
public:
    // What lies behind comes first.
    enum class Layer { Shadow, Outline, Letters, Pictures };

    // Pieces of one page or picture, in one colour: drawn at once.
    struct Run {
        Layer layer;
        int color; // in the text's list of colours; -1 is its own
        std::shared_ptr<Texture> page;
        const Picture* picture;                // none for letters
        std::vector<DrawList::Corner> corners; // in the text's units
        std::vector<int> indices;
    };

    struct Look {
        float pixels = 0; // of the screen, a unit
        float scale = 1;  // of the letters, when they were shrunk to fit
        float outline = 0;
        Vec2 shadow;      // how far it falls
        int visible = -1; // letters, in UTF-16 units; -1: all
    };
    void Begin(const Look& look);
    // `start` is the left end of the baseline.
    void Add(const std::vector<Letter>& letters, const TextLines& lines, const TextLines::Line& line, Vec2 start);

    const std::vector<Run>& All() const { return runs_; }

private:
    struct Piece {
        Rect where, source;
        std::shared_ptr<Texture> page; // none for a blank
        int color = -1;
        const Picture* picture = nullptr;
    };
    Piece PieceOf(Layer layer, const Letter& letter, Vec2 pen) const;
    Piece PictureOf(const Letter& letter, Vec2 pen) const;
    void Part(Piece& left, Piece& right) const;
    void Add(Layer layer, const Piece& piece);

    Look look_;
    std::vector<Run> runs_;
};

} // namespace engine
