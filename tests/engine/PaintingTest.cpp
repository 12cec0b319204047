/*
 * Checks two ways of painting against a reference, with random collages as the subject. A Collage
 * makes pages and pieces from a seed, changes one thing at a time and writes itself into a
 * DrawList. The first test keeps one buffer up to date through Painting and compares it with a
 * picture painted from nothing after each change. The second draws the same collage with a
 * graphics driver and in software and compares the two with some tolerance.
 */
#include "engine/draw/Painting.h"

#include "engine/draw/Renderer.h"

#include <SDL.h>
#include <gtest/gtest.h>
#include <random>

namespace engine {
namespace {

// Pieces of all kinds in a picture of no round size, which change little by little.
class Collage {
public:
    static constexpr int kWidth = 203, kHeight = 150;

    // The seed decides the whole collage and its later changes. Pages come before pieces, as both
    // take numbers from the same generator.
    explicit Collage(std::uint32_t seed) : random_(seed) {
        for (int page = 0; page < 3; ++page) {
            pages_.push_back(MakePage());
        }
        for (int i = 0; i < 40; ++i) {
            pieces_.push_back(MakePiece());
        }
    }

    void Change() {
        // Returns a reference, so the cases can replace or swap the element itself. Two calls may
        // pick the same one, and then the swap changes nothing.
        const auto any = [&](auto& list) -> auto& {
            return list[random_() % list.size()];
        };
        // Half of the changes replace a piece, the default for 3, 4 and 5. The others exchange a
        // page, paint on one in place, or swap two pieces and with them what lies on top.
        switch (random_() % 6) {
        case 0:
            any(pages_) = MakePage();
            break;
        case 1: { // painted on
            Texture& page = *any(pages_);
            // At most 27, so the spot of 4 x 4 ends at 31 and stays on the page of 32.
            const int left = static_cast<int>(random_() % 28), top = static_cast<int>(random_() % 28);
            const std::uint32_t color = random_() | 0xFF000000;
            for (int y = top; y < top + 4; ++y) {
                std::fill_n(page.OwnPixels() + y * page.Width() + left, 4, color);
            }
            // The page stays the same object, so this call is what tells of the new pixels. The
            // ends of both ranges are left out.
            page.Changed({{left, left + 4}, {top, top + 4}});
            break;
        }
        case 2:
            std::swap(any(pieces_), any(pieces_));
            break;
        default:
            any(pieces_) = MakePiece();
        }
    }

    // Takes no random numbers and changes nothing, so drawing twice gives the same list. The first
    // test relies on this when it asks for an update without a change.
    void Draw(DrawList& list) const {
        list.Begin({1, 0, 0, -1, 0, kHeight}, {kWidth, kHeight});
        for (const Piece& piece : pieces_) {
            // Opened and closed around a single piece, so swapping pieces carries their clips
            // along and can't unbalance the list.
            if (piece.clip) {
                list.PushClip(*piece.clip);
            }
            if (piece.isTriangle) {
                const std::vector<DrawList::Corner> corners{{{0, 0}, {2, 2}}, {{40, 3}, {30, 2}}, {{5, 37}, {9, 28}}};
                list.Triangles(piece.place, corners, std::vector{0, 1, 2}, pages_[piece.page], piece.color);
            } else {
                list.Quad(piece.place, piece.where, pages_[piece.page], piece.source, piece.color);
            }
            if (piece.clip) {
                list.PopClip();
            }
        }
    }

private:
    // MakePiece fills the members by position, so their order here has to match the order there.
    struct Piece {
        Affine place;
        Rect where, source;
        Color color;
        std::size_t page;
        bool isTriangle;
        std::optional<Rect> clip;
    };

    float Number(float low, float high) { return std::uniform_real_distribution<float>(low, high)(random_); }

    std::shared_ptr<Texture> MakePage() {
        auto page = std::make_shared<Texture>(32, 32);
        // The shift puts the x gradient in one of three colour bytes and the y gradient in the
        // next. An alpha of 0 makes the page opaque, while 2 lets it fade from 255 to 193 at the
        // right edge, so both blended and covering pages occur.
        const auto hue = random_() % 3 * 8, alpha = random_() % 2 * 2;
        for (std::uint32_t y = 0; y < 32; ++y) {
            for (std::uint32_t x = 0; x < 32; ++x) {
                page->OwnPixels()[y * 32 + x] =
                    (100 + x * 2) << hue | (90 + y) << (hue + 8) % 24 | (255 - x * alpha) << 24;
            }
        }
        return page;
    }
    Piece MakePiece() {
        // Half of the pieces are upright and a third keep their size; the others are scaled by 0.5
        // to 5.
        const float angle = random_() % 2 != 0 ? 0 : Number(0, 6), size = random_() % 3 != 0 ? Number(0.5F, 5) : 1;
        const float c = std::cos(angle) * size, s = std::sin(angle) * size;
        // Braces evaluate from left to right, so the random numbers are drawn in a fixed order.
        // Moving an entry changes what a seed gives.
        Piece piece{{c, s, -s, c, Number(0, kWidth), Number(0, kHeight)},
                    {Number(-20, 0), Number(-20, 0), Number(1, 28), Number(1, 28)},
                    {2, 3, 28, 25},
                    {1, Number(0, 1), 1, random_() % 2 != 0 ? 1 : Number(0.2F, 1)},
                    random_() % 3,
                    random_() % 5 == 0,
                    {}};
        // 28 x 25 is also the size of the source. Upright and at size 1, such a piece takes one
        // pixel of the page for each pixel of the picture, a case that random sizes would hardly
        // ever hit.
        if (random_() % 2 != 0) { // the size of its texture
            piece.where.width = 28;
            piece.where.height = 25;
        }
        if (random_() % 4 == 0) {
            piece.clip = Rect{Number(0, kWidth / 2), Number(0, kHeight / 2), kWidth / 2, kHeight / 2};
        }
        return piece;
    }

    std::mt19937 random_;
    std::vector<std::shared_ptr<Texture>> pages_;
    std::vector<Piece> pieces_;
};

// The reference picture: cuts the batches to the size of the picture, gathers the pieces in
// drawing order and paints them over the full area, with nothing kept from before. The fill is the
// opaque black that the test hands to Painting as Color::Hex(0).
std::vector<std::uint32_t> PaintWhole(const DrawList& list) {
    std::vector<Painter::Piece> pieces;
    for (const Batch& batch : list.Batches()) {
        Painter::Cut(batch, Collage::kWidth, Collage::kHeight, pieces);
    }
    Painter painter;
    painter.Begin({{0, Collage::kWidth}, {0, Collage::kHeight}});
    painter.Fill(0xFF000000);
    for (const Painter::Piece& piece : pieces) {
        painter.Paint(piece, {0, Collage::kWidth});
    }
    // Reads the area as one run from its first pixel, which relies on the rows following each
    // other without a gap.
    return {painter.At(0, 0), painter.At(0, 0) + Collage::kWidth * Collage::kHeight};
}

TEST(PaintingTest, WhatChangesIsPaintedAsIfAllWere) {
    constexpr int kWidth = Collage::kWidth, kHeight = Collage::kHeight;
    for (const int threads : {1, 4}) {
        Collage collage(7);
        Painting painting(threads, 100); // pixels: this picture is small
        // Lives through the rounds, so whatever an update fails to repaint stays visible as an old
        // pixel. It begins as zeros, not opaque black, so the first update has to paint the
        // background too.
        std::vector<std::uint32_t> kept(kWidth * kHeight);
        DrawList list(0);
        // Puts the collage into the list, brings the kept picture up to date and returns how many
        // pixels the reported patches cover.
        const auto update = [&] {
            collage.Draw(list);
            std::size_t pixels = 0;
            for (const Patch& patch :
                 painting.Update({kept.data(), kWidth, kHeight, kWidth, false}, list, Color::Hex(0))) {
                pixels += patch.columns.Count() * patch.rows.Count();
            }
            return pixels;
        };
        std::size_t painted = 0;
        constexpr std::size_t kRounds = 400;
        for (std::size_t round = 0; round < kRounds; ++round) {
            painted += update();
            ASSERT_TRUE(kept == PaintWhole(list)) << "round " << round;
            // The list has been filled anew with equal content, so unchanged has to be judged by
            // what is drawn and not by the list having been rebuilt.
            ASSERT_EQ(update(), 0U) << "nothing has changed";
            collage.Change();
        }
        // Painting everything each round would be correct but pointless. The bound is half of
        // that: 400 * 30450 / 2 = 6,090,000 pixels.
        EXPECT_LT(painted, kRounds * kept.size() / 2);
    }
}

// A window shows the same whether a graphics driver draws it or we do. Needs a driver, though no display.
TEST(WindowRendererTest, BothWaysLookAlike) {
#if defined(__SANITIZE_ADDRESS__) || defined(__SANITIZE_THREAD__)
    GTEST_SKIP() << "the driver isn't ours to examine";
#endif
    constexpr int kWidth = Collage::kWidth, kHeight = Collage::kHeight;
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE); // whatever the environment says
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
    const auto draw = [&](const char* driver, const Collage& collage, auto&& read) {
        // Has to come before the renderer is made, as SDL looks at the hint when it creates one.
        SDL_SetHintWithPriority(SDL_HINT_RENDER_DRIVER, driver, SDL_HINT_OVERRIDE);
        SDL_Window* const window = SDL_CreateWindow("", 0, 0, kWidth, kHeight, 0);
        std::vector<std::uint32_t> pixels(kWidth * kHeight);
        {
            const auto renderer = MakeWindowRenderer(window);
            DrawList list;
            collage.Draw(list);
            renderer->Draw(list, Color::Hex(0x2d2440));
            if (!read(window, pixels.data())) {
                // An empty result stands for a failed read. The loop below takes it as a sign that
                // there is no driver and stops.
                pixels.clear();
            }
        }
        SDL_DestroyWindow(window);
        return pixels;
    };
    int compared = 0;
    for (std::uint32_t seed = 1; seed <= 20; ++seed) {
        const Collage collage(seed);
        const auto theirs = draw("opengl", collage, [](SDL_Window* window, std::uint32_t* to) {
            SDL_Renderer* const renderer = SDL_GetRenderer(window);
            return renderer != nullptr &&
                   SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, to, kWidth * 4) == 0;
        });
        if (theirs.empty()) {
            break;
        }
        // Software drawing ends up in the window's surface, whose format is up to SDL. It is
        // converted to the byte order of the other picture, so the bytes can be compared one by
        // one.
        const auto ours = draw("software", collage, [](SDL_Window* window, std::uint32_t* to) {
            const SDL_Surface* const surface = SDL_GetWindowSurface(window);
            return SDL_ConvertPixels(kWidth, kHeight, surface->format->format, surface->pixels, surface->pitch,
                                     SDL_PIXELFORMAT_RGBA32, to, kWidth * 4) == 0;
        });
        ASSERT_EQ(ours.size(), theirs.size());
        // An edge may lie a pixel further, so each colour has to be found next to its place.
        int wrong = 0;
        // Leaves out the outermost pixels, as the comparison looks at the eight neighbours of
        // each.
        for (int y = 1; y + 1 < kHeight; ++y) {
            for (int x = 1; x + 1 < kWidth; ++x) {
                for (const int shift : {0, 8, 16}) {
                    const auto part = [&](const std::vector<std::uint32_t>& of, int right, int down) {
                        return static_cast<int>(of[static_cast<std::size_t>((y + down) * kWidth + x + right)] >> shift &
                                                255U);
                    };
                    int low = 255, high = 0;
                    // Goes over the 3 x 3 pixels around the place, from (-1, -1) at i = 0 to (1,
                    // 1) at i = 8, and finds the range of this colour in our picture.
                    for (int i = 0; i < 9; ++i) {
                        low = std::min(low, part(ours, i % 3 - 1, i / 3 - 1));
                        high = std::max(high, part(ours, i % 3 - 1, i / 3 - 1));
                    }
                    const int seen = part(theirs, 0, 0);
                    // Two steps beyond the range are allowed for rounding: with 100 to 120 around
                    // the place, 98 to 122 pass. Each colour counts on its own, so one pixel can
                    // add up to three.
                    wrong += seen < low - 2 || seen > high + 2 ? 1 : 0;
                }
            }
        }
        // The bound is 203 * 150 / 100 = 304.
        EXPECT_LT(wrong, kWidth * kHeight / 100) << "seed " << seed; // sharp corners
        ++compared;
    }
    // The hints hold for the whole process, so they are taken back for later tests.
    SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    // Without a comparison the loop has checked nothing, so the test reports itself as skipped and
    // not as passed.
    if (compared == 0) {
        GTEST_SKIP() << "no graphics driver here";
    }
}

} // namespace
} // namespace engine
