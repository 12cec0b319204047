/*
 * Draws generated textures through the software renderer and checks the pixels, first for draw
 * lists on their own and then for components on a node. The two list tests feed the same shapes to
 * two lists that differ in how far they may join textures, then compare the pictures and count the
 * batches. The later tests share a fixture: a node gets a component and a picture, Draw collects
 * the draw order into a list and renders it, and At reads one pixel back relative to the node. A
 * change to a component shows in At after the next Draw, not before.
 */
#include "TestWorld.h"

#include "engine/draw/DrawOrder.h"
#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/ShineSweep.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Stroke.h"
#include "engine/files/Bundles.h"
#include "engine/templates/ComponentType.h"

#include <gtest/gtest.h>
#include <random>

namespace engine {
namespace {

// Red lies in the lowest byte and alpha in the highest, so 0xFF0000FF is opaque red. kNone is
// opaque black rather than transparent, because that is what an untouched pixel of the cleared
// picture reads as.
constexpr std::uint32_t kRed = 0xFF0000FF, kGreen = 0xFF00FF00, kBlue = 0xFFFF0000, kWhite = 0xFFFFFFFF,
                        kNone = 0xFF000000;

// A texture that a function paints.
template <class F>
std::shared_ptr<Texture> Paint(int width, int height, F&& pixel) {
    // Rows follow each other without a gap, so pixel (x, y) lies at y * width + x.
    auto texture = std::make_shared<Texture>(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            texture->OwnPixels()[y * width + x] = pixel(x, y);
        }
    }
    return texture;
}

// The same shapes in the same order give the same picture, however they are put together.
TEST(DrawListTest, BatchesNeverChangeThePicture) {
    constexpr int kSize = 96;
    // A fixed seed repeats the same rounds on each run, so the round named by a failure can be
    // found again.
    std::mt19937 random(5);
    const auto number = [&](float low, float high) { return std::uniform_real_distribution<float>(low, high)(random); };
    // One colour byte grows with x, the next one with y, and alpha with both, so a shifted or
    // swapped texture gives other pixels. With hue 16, x goes to bits 16 to 23 and y to bits 0 to
    // 7, as (16 + 8) % 24 is 0. The largest values, 31 * 8 and 62 * 4, are both 248 and stay
    // within their byte.
    const auto paint = [](int hue) {
        return Paint(32, 32, [&](int x, int y) {
            return static_cast<std::uint32_t>((x * 8) << hue | (y * 8) << (hue + 8) % 24 | ((x + y) * 4) << 24);
        });
    };
    const auto pages = {0, 8, 16};
    const auto renderer = MakeSoftwareRenderer(kSize, kSize);
    std::size_t together = 0, apart = 0;
    for (int round = 0; round < 300; ++round) {
        std::vector<std::shared_ptr<Texture>> shared;
        for (const int hue : pages) {
            shared.push_back(paint(hue));
        }
        DrawList batched(0), single(0); // no shared sheets: each texture stays apart
        for (DrawList* const list : {&batched, &single}) {
            // Turns y around: shapes count upwards from the lower edge, pixels downwards from the
            // top, so y = 0 lands at 96 and y = 96 at 0.
            list->Begin({1, 0, 0, -1, 0, kSize}, {kSize, kSize});
        }
        // Clips open at the moment, counted here for both lists together. It stays between 0 and
        // 3, so a list is never asked to pop a clip that it hasn't got.
        int clips = 0;
        for (int piece = 0; piece < 40; ++piece) {
            // The random numbers of a piece are drawn here, before the loop over the lists. Drawn
            // inside it, they would give the two lists different shapes.
            const auto page = random() % pages.size();
            const float angle = random() % 2 ? 0 : number(0, 6);
            // Upright pieces have s = 0 and are scaled by 0.5 to 1.5. For turned ones the factor
            // on c alone changes both angle and size, but the matrix below still doesn't skew.
            const float c = std::cos(angle) * number(0.5F, 1.5F), s = std::sin(angle);
            const Affine place{c, s, -s, c, number(0, kSize), number(0, kSize)};
            // The source ends at 2 + 20 = 22 and 3 + 25 = 28, inside the 32 pixels of the page.
            const Rect where{number(-20, 0), number(-20, 0), number(1, 25), number(1, 25)}, source{2, 3, 20, 25};
            const Color color{1, number(0, 1), 1, number(0.2F, 1)};
            const Rect clip{number(0, kSize / 2), number(0, kSize / 2), kSize / 2, kSize / 2};
            // 0 opens a clip, 1 closes one, 2 draws a triangle and the rest draw a quad. A 0 with
            // three clips open or a 1 with none falls through to the quad as well, so the list
            // still gets a call.
            const auto act = random() % 8;
            const std::vector<DrawList::Corner> corners{{{0, 0}, {2, 2}}, {{20, 3}, {30, 2}}, {{5, 17}, {9, 28}}};
            for (DrawList* const list : {&batched, &single}) {
                // A texture of its own keeps a piece from joining any other.
                const auto texture = list == &batched ? shared[page] : paint(*(pages.begin() + page));
                if (act == 0 && clips < 3) {
                    list->PushClip(clip);
                } else if (act == 1 && clips > 0) {
                    list->PopClip();
                } else if (act == 2) {
                    list->Triangles(place, corners, std::vector{0, 1, 2}, texture, color);
                } else {
                    list->Quad(place, where, texture, source, color);
                }
            }
            // Has to wait until both lists have had the piece. Changed within the loop, it could
            // send the second list into another branch: with one clip open and act 1, the first
            // would pop and the second would draw a quad.
            clips += act == 0 && clips < 3 ? 1 : act == 1 && clips > 0 ? -1 : 0;
        }
        renderer->Draw(batched, {});
        // A copy, since the next Draw paints over the renderer's pixels.
        const std::vector<std::uint32_t> picture = renderer->Pixels();
        renderer->Draw(single, {});
        ASSERT_EQ(picture, renderer->Pixels()) << "round " << round;
        together += batched.BatchCount();
        apart += single.BatchCount();
    }
    // Equal pictures alone would also come from a list that joins nothing. So the joined lists
    // need fewer than three quarters of the batches: with 1000 apart, at most 749 together.
    EXPECT_LT(together, apart * 3 / 4);
}

// Pictures of many pages, in all sizes, come and go on sheets that have room for only a few of them.
TEST(DrawListTest, AllPagesAreDrawnInOneCallHoweverLongTheGameRuns) {
    constexpr int kSize = 96, kSheet = 160, kPages = 60;
    std::vector<Picture> pictures(kPages);
    for (int i = 0; i < kPages; ++i) {
        // Red tells the column, green the row and blue the page, up to 59 * 4 = 236. A piece taken
        // from the wrong page or place therefore differs. Alpha is 0xC0 throughout, so what lies
        // beneath counts too.
        pictures[i].page = Paint(64, 64, [&](int x, int y) {
            return static_cast<std::uint32_t>(x * 4 | y * 4 << 8 | i * 4 << 16) | 0xC0000000;
        });
        // Offsets run from 2 to 26 across and from 2 to 18 down. The farthest source ends at 26 +
        // 28 = 54, within the 64 pixels of its page.
        pictures[i].source = {static_cast<float>(2 + i % 7 * 4), static_cast<float>(2 + i % 5 * 4), 28, 28};
    }
    const auto renderer = MakeSoftwareRenderer(kSize, kSize);
    DrawList shared(kSheet);
    // Counts the passes that End sent back, for both lists.
    int tidied = 0;
    for (int first = 0; first < 200; ++first) {
        const auto draw = [&](DrawList& list) {
            // End returns true when the pass has to be made again, so the list is begun and filled
            // anew until it returns false. Only then is it rendered. A caller that drew after the
            // first End would skip this repeat.
            for (;; ++tidied) {
                list.Begin({1, 0, 0, -1, 0, kSize}, {kSize, kSize});
                // Nine pages are in sight. Each step drops one and brings in the next, and the 200
                // steps go round the 60 pages more than three times, so pages come back after a
                // long absence.
                for (int i = first; i < first + 9; ++i) {
                    const Picture& picture = pictures[i % kPages];
                    // Sides go 28, 14, 7 in turn, and the places step by 5 from 0 to 40, so
                    // neighbours overlap and their order shows.
                    const auto side = static_cast<float>(28 >> i % 3), at = static_cast<float>(i % 9 * 5);
                    list.Quad({}, {at, at, side, side}, picture, picture.source, {1, 1, 0.5F, 1}, i % 4 == 0);
                }
                if (!list.End()) {
                    break;
                }
            }
            renderer->Draw(list, {});
            // The lambda returns a copy, not a reference to the renderer's pixels. Both calls in
            // the comparison below share one renderer, so references would compare the last
            // picture with itself.
            return renderer->Pixels();
        };
        // One that is in sight is painted on meanwhile.
        Texture& page = *pictures[(first + 4) % kPages].page;
        for (int y = 20; y < 24; ++y) {
            // The step goes into the green byte and is at most 199, so the stripe has a new colour
            // each time and an outdated copy of the page can be told from the present one.
            std::fill_n(page.OwnPixels() + y * page.Width() + 6, 15, kRed + first * 256);
        }
        // Names the columns and rows just written, with the ends left out: 6 + 15 = 21 and 20 + 4
        // = 24.
        page.Changed({{6, 21}, {20, 24}});

        // The yardstick: a new list each time, without shared sheets and so without anything kept
        // from earlier steps.
        DrawList apart(0);
        ASSERT_EQ(draw(shared), draw(apart)) << "from " << first;
        ASSERT_EQ(shared.BatchCount(), 1U) << "from " << first;
    }
    // Without a single repeated pass the test wouldn't have reached the case it is about.
    EXPECT_GT(tidied, 0);
}

// Draws one node, 100 pixels wide and high, in the middle of a black picture.
struct DrawPictureTest : testing::Test {
    static constexpr int kSize = 140;

    // Members are made from top to bottom and end in reverse, so the bundles and the draw order
    // exist before the world and outlast it.
    Bundles bundles{""};
    DrawOrder order;
    TestWorld world;
    std::unique_ptr<PictureRenderer> renderer = MakeSoftwareRenderer(kSize, kSize);
    // Held by pointer, so a picture keeps its address when the vector grows. Components are given
    // that address.
    std::vector<std::unique_ptr<Picture>> pictures;

    const Picture& MakePicture(std::shared_ptr<Texture> page, Vec2 size) {
        Picture& picture = *pictures.emplace_back(std::make_unique<Picture>());
        // Read from the page before the page is moved away in the next line. The source is in the
        // page's pixels while size is free to differ, as where a page of 8 x 8 stands for a
        // picture of 40 x 20.
        picture.source = {0, 0, static_cast<float>(page->Width()), static_cast<float>(page->Height())};
        picture.page = std::move(page);
        picture.size = size;
        picture.drawn = {0, 0, size.x, size.y};
        return picture;
    }
    // Writes a field by its name from text, the way a document would, for fields that the tests
    // don't set through a method. The name has to exist, as the result of FindField is used at
    // once.
    template <class T>
    static void Set(T& component, std::string_view field, std::string value) {
        const Filling filling{component.GetNode(), component.GetNode()};
        ComponentType::Of(component)->FindField(field)->read(component, Doc::MakeText(std::move(value)), filling);
    }
    void Draw() {
        DrawList list;
        // Puts the world's origin at pixel (70, 70) with y upwards, so a node at the origin is
        // drawn around the middle.
        list.Begin({1, 0, 0, -1, kSize / 2, kSize / 2}, {kSize, kSize});
        order.Draw(list);
        renderer->Draw(list, Color::Hex(0));
    }
    // Counted from the node's upper left.
    std::uint32_t At(int x, int y) const {
        // The margin is 20, so At(0, 0) is pixel (20, 20), at index 20 * 140 + 20 = 2820.
        // Coordinates from -20 to 119 are valid, which lets tests look just outside the node.
        constexpr int kMargin = (kSize - 100) / 2;
        return renderer->Pixels()[static_cast<std::size_t>((y + kMargin) * kSize + x + kMargin)];
    }
};

TEST_F(DrawPictureTest, AnImageIsFilledByItsAmount) {
    const Picture& white = MakePicture(Paint(8, 8, [](int, int) { return kWhite; }), {8, 8});
    Node& node = Node::Make("Image");
    node.SetSize({100, 100});
    Image& image = node.Add<Image>();
    // Points at the middle of each side and in each corner, clockwise from the top.
    constexpr int kPoints[][2] = {{52, 5}, {95, 5}, {95, 52}, {95, 95}, {48, 95}, {5, 95}, {5, 48}, {5, 5}};
    // One character of seen for each point, # where it is white. "Right" with 0.3 fills the left
    // 30 columns, which holds the last three points, and 0.3 * 100 * 100 = 3000 pixels. "Clock"
    // with 0.25 fills the upper right quarter, so the first two points and 2500 pixels. "None"
    // disregards the amount, and 7 fills no more than 1 does.
    const struct {
        const char* fill;
        float amount;
        std::string seen;
        int pixels;
    } cases[] = {
        {"None", 0.3F, "########", 10000},  {"Right", 0.3F, ".....###", 3000},  {"Left", 0.3F, ".###....", 3000},
        {"Up", 0.3F, "...###..", 3000},     {"Down", 0.3F, "##.....#", 3000},   {"Right", 0, "........", 0},
        {"Right", 7, "########", 10000},    {"Clock", 0.25F, "##......", 2500}, {"Clock", 0.5F, "####....", 5000},
        {"Clock", 0.75F, "######..", 7500}, {"Clock", 1, "########", 10000},    {"Clock", 0, "........", 0},
    };
    // Without a picture the image is a plain white area that fills in the same way.
    for (const Picture* const picture : {&white, static_cast<const Picture*>(nullptr)}) {
        image.SetPicture(picture);
        for (const auto& [fill, amount, seen, pixels] : cases) {
            Set(image, "fill", fill);
            image.SetAmount(amount);
            Draw();
            std::string found;
            for (const auto& [x, y] : kPoints) {
                found += At(x, y) == kWhite ? '#' : '.';
            }
            EXPECT_EQ(found, seen) << fill << " " << amount;
            const auto lit = std::count(renderer->Pixels().begin(), renderer->Pixels().end(), kWhite);
            // Pixels that an edge covers in part aren't pure white. The 120 leaves room for a
            // little more than one line of 100 of them.
            EXPECT_NEAR(static_cast<double>(lit), pixels, 120) << fill << " " << amount;
        }
    }
}

TEST_F(DrawPictureTest, ASlicedImageKeepsItsCorners) {
    // A blue frame of 10 pixels around a green middle, with red corners.
    const auto page = Paint(30, 30, [](int x, int y) {
        const bool isSide = x < 10 || x >= 20, isEnd = y < 10 || y >= 20;
        return isSide && isEnd ? kRed : isSide || isEnd ? kBlue : kGreen;
    });
    auto& picture = const_cast<Picture&>(MakePicture(page, {30, 30}));
    picture.sliceLeft = picture.sliceTop = picture.sliceRight = picture.sliceBottom = 10;
    Node& node = Node::Make("Image");
    Image& image = node.Add<Image>();
    image.SetPicture(&picture);
    // Corners keep their 10 pixels while two of them fit side by side. At a height of 10 they
    // would need 20, so they shrink to 5; at a width of 12, to 6.
    const struct {
        Vec2 size;
        int corner;
    } cases[] = {{{100, 100}, 10}, {{100, 10}, 5}, {{12, 100}, 6}};
    for (const auto& [size, corner] : cases) {
        node.SetSize(size);
        Draw();
        // The node is centred in the 100 pixels that At counts: a width of 12 gives left 44 and
        // right 55, both still inside the image.
        const int left = static_cast<int>(100 - size.x) / 2, top = static_cast<int>(100 - size.y) / 2;
        const int right = left + static_cast<int>(size.x) - 1, bottom = top + static_cast<int>(size.y) - 1;
        const int inside = corner - 2, outside = corner + 10; // in between they are mixed
        for (const auto& [x, y] :
             {std::pair{left, top}, {left + inside, top + inside}, {right, top}, {right - inside, bottom}}) {
            EXPECT_EQ(At(x, y), kRed) << size.x << " x " << size.y << " at " << x << ", " << y;
        }
        EXPECT_EQ(At(left - 1, top), kNone);
        EXPECT_EQ(At(right + 1, bottom), kNone);
        // At a width of 12 the two corners of 6 meet, so no blue is left along the top to look
        // for.
        if (size.x >= size.y) {
            EXPECT_EQ(At(left + outside, top), kBlue);
            EXPECT_EQ(At(right - outside, top), kBlue);
        }
        // Green needs room between the corners both across and down, which just the square size
        // has.
        if (size.x == size.y) {
            EXPECT_EQ(At(50, 50), kGreen);
            EXPECT_EQ(At(left + outside, top + outside), kGreen);
        }
    }
}

TEST_F(DrawPictureTest, AnImageWithoutASizeTakesThePictures) {
    const Picture& picture = MakePicture(Paint(8, 8, [](int, int) { return kWhite; }), {40, 20});
    Node& parent = Node::Make("Parent");
    parent.SetSize({100, 100});
    // Between equal anchors the given size is the size itself; between spread ones it is added to
    // the parent's. So the third node is 100 - 10 = 90 wide and, having no height, takes the
    // picture's 20. The picture's size is not taken for a width of 0 beside a height of 9.
    const struct {
        Vec2 anchorMin, anchorMax, given, wanted;
    } cases[] = {
        {{0.5F, 0.5F}, {0.5F, 0.5F}, {0, 0}, {40, 20}}, {{0.5F, 0.5F}, {0.5F, 0.5F}, {7, 9}, {7, 9}},
        {{0, 1}, {1, 1}, {-10, 0}, {90, 20}},           {{0, 0}, {1, 1}, {0, 0}, {100, 100}},
        {{0.5F, 0.5F}, {0.5F, 0.5F}, {0, 9}, {0, 9}}, // a bar that is empty so far
    };
    for (const auto& [anchorMin, anchorMax, given, wanted] : cases) {
        Node& node = Node::Make("Image", &parent);
        node.SetAnchors(anchorMin, anchorMax);
        node.SetSizeDelta(given);
        Image& image = node.Add<Image>();
        image.SetPicture(&picture);
        image.Validate();
        EXPECT_EQ(node.Size(), wanted) << given.x << " " << given.y;
    }
}

TEST_F(DrawPictureTest, ASpriteStandsOnItsPivot) {
    auto& picture =
        const_cast<Picture&>(MakePicture(Paint(20, 10, [](int x, int) { return x < 10 ? kRed : kBlue; }), {40, 20}));
    // The painted part begins 10 from the left of a picture that is 40 wide. With the pivot at 20
    // it reaches from -10 to 10 around the node and from 0 to 10 above it: columns 40 to 59 and
    // rows 40 to 49 for At. As that is even on both sides, flipping swaps the colours and leaves
    // the outline.
    picture.drawn = {10, 0, 20, 10};
    picture.pivot = {0.5F, 0};
    Node& node = Node::Make("Sprite");
    node.SetScale(100); // a pixel each
    Sprite& sprite = node.Add<Sprite>();
    sprite.SetPicture(&picture);
    sprite.SetTouchable(true);
    Set(sprite, "touchMargin", "5");
    for (const bool flipped : {false, true}) {
        sprite.SetFlipped(flipped);
        Draw();
        EXPECT_EQ(At(41, 41), flipped ? kBlue : kRed);
        EXPECT_EQ(At(58, 48), flipped ? kRed : kBlue);
        EXPECT_EQ(At(39, 45), kNone);
        EXPECT_EQ(At(50, 51), kNone) << "it stands above its node's place";
    }
    // In world units, with the margin of 5 the sprite reaches from -15 to 15 across and down to
    // -5. So (-14, -4) hits it and x = -16 misses.
    EXPECT_NE(order.Pick({-14, -4}), nullptr);
    EXPECT_EQ(order.Pick({-16, 0}), nullptr);
}

TEST_F(DrawPictureTest, AStrokeLaysItsPictureAlongTheLine) {
    // A dash, red to the left of the line and blue to the right, and then a gap as long again.
    auto& picture =
        const_cast<Picture&>(MakePicture(Paint(20, 20, [](int, int y) { return y < 10 ? kRed : kBlue; }), {40, 20}));
    // The painted 20 of a picture 40 long: the dash is the first half and the gap the second.
    picture.drawn = {0, 0, 20, 20};
    Stroke& stroke = Node::Make("Stroke").Add<Stroke>();
    struct Point {
        int x, y;
        std::uint32_t color;
    };
    // The second line is 80 long and holds two pictures of 40. Going up from row 100, the dashes
    // cover rows 100 to 80 and 60 to 40, so 95 and 55 are lit while 70 and 30 lie in gaps. Left of
    // an upward line is the smaller x, hence red at 45 and blue at 55.
    const struct {
        std::vector<Vec2> through;
        std::vector<Point> points;
    } cases[] = {
        {{{-50, 0}, {50, 0}}, // 100 long: two or three whole pictures, each a little longer or shorter
         {{5, 45, kRed}, {5, 55, kBlue}, {5, 35, kNone}, {5, 65, kNone}, {95, 45, kNone}}},
        {{{0, -50}, {0, 30}}, {{45, 95, kRed}, {55, 95, kBlue}, {45, 70, kNone}, {45, 55, kRed}, {45, 30, kNone}}},
        {{{-40, -40}, {-40, 40}, {40, 40}}, {{5, 85, kRed}, {15, 85, kBlue}, {50, 50, kNone}, {88, 10, kNone}}},
    };
    for (std::size_t i = 0; i < std::size(cases); ++i) {
        // One stroke is laid again and again, and each line has to replace the one before: (50,
        // 50) has to be empty for the third line, though a dash of the second lay there.
        stroke.Lay(picture, cases[i].through);
        Draw();
        for (const auto& [x, y, color] : cases[i].points) {
            EXPECT_EQ(At(x, y), color) << "line " << i << " at " << x << ", " << y;
        }
    }
}

TEST_F(DrawPictureTest, ASilhouetteHasOneColour) {
    const Picture& picture =
        MakePicture(Paint(8, 8, [](int x, int) { return x < 4 ? kRed : kBlue & 0x00FFFFFF; }), {8, 8});
    Node& node = Node::Make("Image");
    node.SetSize({100, 100});
    Image& image = node.Add<Image>();
    image.SetPicture(&picture);
    image.SetColor({0, 1, 0, 1});
    image.SetSilhouette(true);
    Draw();
    EXPECT_EQ(At(10, 10), kGreen);
    EXPECT_EQ(At(90, 10), kNone);
}

TEST_F(DrawPictureTest, AShineRunsOnceAcrossTheShape) {
    // The lower half has alpha 0, so light seen at (50, 80) would have left the shape.
    const Picture& picture = MakePicture(Paint(8, 8, [](int, int y) { return y < 4 ? kRed : 0; }), {8, 8});
    Node& node = Node::Make("Image");
    node.SetSize({100, 100});
    node.Add<Image>().SetPicture(&picture);
    ShineSweep& shine = node.Add<ShineSweep>();
    int ended = 0;
    shine.PlayOnce([&] { ++ended; });
    std::string middle; // R while it is plain, s while light lies on it
    for (int frame = 0; frame < 60; ++frame) {
        world.Frame();
        Draw();
        const char now = At(50, 20) == kRed ? 'R' : 's';
        // Notes changes only, so the number of frames that a stripe stays on the point doesn't
        // matter.
        if (middle.empty() || middle.back() != now) {
            middle += now;
        }
        EXPECT_EQ(At(50, 80), kNone);
    }
    EXPECT_EQ(middle, "RsRsR") << "two stripes";
    // The frames go on after the sweep is over, so a second call would be counted here.
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(shine.IsPlaying());
}

} // namespace
} // namespace engine
