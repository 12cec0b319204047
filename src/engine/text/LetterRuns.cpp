/*
 * Turns lines that are already laid out into textured quads, gathered so that one draw covers many
 * letters. Begin sets the look and empties the runs, then Add is called for one line after
 * another. A line is walked once for each layer that shows; its letters become pieces, which go
 * into runs by layer, colour, page and picture. Places are worked out in the screen's pixels, so
 * that letters meet them, and stored in the text's units.
 */
#include "engine/text/LetterRuns.h"

#include <algorithm>
#include <cmath>

namespace engine {

void LetterRuns::Begin(const Look& look) {
    look_ = look;
    runs_.clear();
}

void LetterRuns::Add(const std::vector<Letter>& letters, const TextLines& lines, const TextLines::Line& line,
                     Vec2 start) {
    // From here on `start` is in whole pixels. The baseline stays on a pixel, since the letters
    // add nothing to its height.
    start = {std::round(start.x * look_.pixels), std::round(start.y * look_.pixels)};
    for (const Layer layer : {Layer::Shadow, Layer::Outline, Layer::Letters}) {
        if ((layer == Layer::Shadow && look_.shadow == Vec2{}) || (layer == Layer::Outline && look_.outline <= 0)) {
            continue;
        }
        // The piece before is held back for one turn, because Part may still cut its right side.
        // Blanks and pictures leave it waiting.
        Piece before;
        for (std::size_t i = line.begin; i < line.end; ++i) {
            // A sign of two units stays away until both are counted. This leaves only the loop, so
            // the piece held back is still added below.
            if (look_.visible >= 0 && letters[i].end > look_.visible) {
                break;
            }
            const Vec2 pen = start + Vec2{lines.x[i] * look_.scale * look_.pixels, 0};
            if (letters[i].picture != nullptr) {
                if (layer == Layer::Letters) {
                    Add(Layer::Pictures, PictureOf(letters[i], pen));
                }
                // Pictures are added once, in the pass for the letters, and get no shadow or
                // outline.
                continue;
            }
            Piece piece = PieceOf(layer, letters[i], pen);
            if (piece.page == nullptr) {
                continue;
            }
            if (layer == Layer::Shadow && before.page != nullptr) {
                Part(before, piece);
            }
            Add(layer, before);
            before = std::move(piece);
        }
        Add(layer, before);
    }
}

// `pen` is where the letter begins on the baseline, in pixels.
LetterRuns::Piece LetterRuns::PieceOf(Layer layer, const Letter& letter, Vec2 pen) const {
    if (!letter.glyph->isVisible) {
        return {};
    }
    constexpr float kFine = 32; // pixels: in larger letters nobody sees a quarter of a pixel
    const float size = letter.size * look_.scale * look_.pixels * 64;
    // Sizes are in 64ths of a pixel here. Above the largest size that the pages hold, the glyph is
    // drawn at that size and its quad stretched.
    const float drawn = std::min(size, static_cast<float>(GlyphPages::kLargest));
    const float stretch = size / drawn;
    const float steps = size < kFine * 64 && letter.code < 0x2E80 ? 4 : 1;
    // Small letters that aren't wide may stand on quarters of a pixel: 10.3 becomes 41 / 4 =
    // 10.25, so `whole` is 10 and the glyph is drawn for part 1. With one step the part is 0.
    pen.x = std::round((pen.x + letter.glyph->shift * size / 64) * steps) / steps;
    const float whole = std::floor(pen.x);

    GlyphPages::Look look{letter.glyph->index, static_cast<int>(std::lround(drawn)), letter.bold};
    look.part = static_cast<int>((pen.x - whole) * 4);
    if (layer != Layer::Letters) {
        // Divided by the stretch, since the quad is stretched again later. The shadow takes the
        // outline as well, so it is as thick as the outlined letter.
        const float outline = look_.outline * look_.scale * look_.pixels * 64 / stretch;
        look.outline = static_cast<int>(std::lround(std::min(outline, drawn / 4)));
    }
    const GlyphPages::Drawn& glyph = Fonts::Get().Pages().Find(look);
    const Vec2 extent = glyph.source.Size() * stretch;
    Vec2 corner = Vec2{whole, pen.y} + glyph.corner * stretch;
    if (layer == Layer::Shadow) {
        corner += {std::round(look_.shadow.x * look_.pixels), std::round(look_.shadow.y * look_.pixels)};
    }
    const Rect where{corner.x / look_.pixels, (corner.y - extent.y) / look_.pixels, extent.x / look_.pixels,
                     extent.y / look_.pixels};
    // Shadows and outlines carry no colour of their own, so letters of different colours share one
    // run there.
    return {where, glyph.source, glyph.page, layer == Layer::Letters ? letter.color : -1};
}

LetterRuns::Piece LetterRuns::PictureOf(const Letter& letter, Vec2 pen) const {
    const Picture& picture = *letter.picture;
    // The lower limit of 1 keeps a picture without height from dividing by zero.
    const float height = Letter::kPicture * letter.size * look_.scale, scale = height / std::max(picture.size.y, 1.0F);
    const Vec2 side = pen / look_.pixels + Vec2{Letter::kBesidePicture, Fonts::kMiddle} * (letter.size * look_.scale);
    const Vec2 corner = side - Vec2{0, height / 2} + picture.drawn.Min() * scale;
    const Vec2 extent = picture.drawn.Size() * scale;
    return {{corner.x, corner.y, extent.x, extent.y}, picture.source, picture.page, -1, &picture};
}

// A shadow lets the ground through, so it would be darker where two letters overlap. They meet in the middle instead.
void LetterRuns::Part(Piece& left, Piece& right) const {
    const float both = left.where.Right() - right.where.x;
    // An overlap wider than the narrower piece can't be shared out by cutting one edge of each.
    if (both <= 0 || both > std::min(left.where.width, right.where.width)) {
        return;
    }
    // The cut falls on a whole pixel. At 2 pixels a unit, an overlap of 1.5 units takes 1 from the
    // left and 0.5 from the right.
    const float fromLeft = std::round(both / 2 * look_.pixels) / look_.pixels, fromRight = both - fromLeft;
    // The source shrinks in the same proportion, which needs the width from before the cut.
    left.source.width *= 1 - fromLeft / left.where.width;
    left.where.width -= fromLeft;
    const float cut = right.source.width * fromRight / right.where.width;
    right.source.x += cut;
    right.source.width -= cut;
    right.where.x += fromRight;
    right.where.width -= fromRight;
}

void LetterRuns::Add(Layer layer, const Piece& piece) {
    if (piece.page == nullptr) {
        return;
    }
    // Runs stay sorted by layer, so the search ends at a run that matches or at the first one of a
    // later layer. A new run goes in there, and the shadows of later lines still lie behind the
    // letters of earlier ones.
    auto run = std::find_if(runs_.begin(), runs_.end(), [&](const Run& r) {
        return r.layer > layer ||
               (r.layer == layer && r.color == piece.color && r.page == piece.page && r.picture == piece.picture);
    });
    if (run == runs_.end() || run->layer > layer) {
        run = runs_.insert(run, Run{layer, piece.color, piece.page, piece.picture, {}, {}});
    }
    const Rect &where = piece.where, &source = piece.source;
    const int first = static_cast<int>(run->corners.size());
    // Places count upwards and sources downwards, so the top of the quad takes source.y.
    run->corners.push_back({{where.x, where.Top()}, {source.x, source.y}});
    run->corners.push_back({{where.Right(), where.Top()}, {source.Right(), source.y}});
    run->corners.push_back({{where.Right(), where.y}, {source.Right(), source.Top()}});
    run->corners.push_back({{where.x, where.y}, {source.x, source.Top()}});
    // Two triangles share four corners: the second piece of a run starts at 4 and gives 4, 5, 6
    // and 6, 7, 4.
    for (const int corner : {0, 1, 2, 2, 3, 0}) {
        run->indices.push_back(first + corner);
    }
}

} // namespace engine
