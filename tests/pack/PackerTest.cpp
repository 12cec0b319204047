/*
 * Packs a small content folder made for each test and looks at the bundles that come out, down to
 * single pixels. A test writes its sources, packs them, and opens the result either as a bare file
 * or through the game's own bundle loader. The mistakes of packing come back as text, so an empty
 * string means success and has to be checked before a bundle is opened. Packing again in the same
 * folder works with what the last run left in the output and the cache, which several tests rely
 * on.
 */
#include "../TestFolder.h"
#include "../TestLog.h"

#include "engine/draw/Renderer.h"
#include "engine/files/Bundles.h"
#include "pack/Packer.h"

#include <cmath>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <string>

namespace fs = std::filesystem;

namespace {

// A small content folder of its own for each test.
class PackerTest : public testing::Test {
protected:
    // The icons are made so that a place tells which one was drawn: the box fills 8 to 24 of its
    // 32 units, "left" is a stripe from 0 to 8, and "right" is the same stripe mirrored to 24 to
    // 32.
    PackerTest() {
        Write("font.ttc", "letters");
        Write("icons.json", R"({"width": 32, "height": 32, "icons": {
            "box": {"body": "<path fill=\"#0000ff\" d=\"M8 8h16v16h-16z\"/>"},
            "left": {"body": "<clipPath id=\"a\"><path d=\"M0 0h8v32h-8z\"/></clipPath><g clip-path=\"url(#a)\"><path fill=\"#00ff00\" d=\"M0 0h32v32h-32z\"/></g>"}
            }, "aliases": {"right": {"parent": "left", "hFlip": true}}})");
    }

    // Replaces a file that is already there, so a test changes a source by writing it again.
    void Write(const std::string& name, const std::string& text) const {
        fs::create_directories((folder_ / name).parent_path());
        std::ofstream(folder_ / name, std::ios::binary) << text;
    }

    // Gives the mistakes, a line each.
    std::string Pack() const {
        std::string lines;
        for (const auto& mistake :
             pack::Pack({folder_ / "content", folder_ / "out", folder_ / "icons.json", folder_ / "font.ttc"})) {
            lines += mistake.what() + std::string("\n");
        }
        return lines;
    }

    // Gives null when the file can't be opened, and the expectation then shows the reason.
    std::shared_ptr<const engine::BundleFile> Open(const std::string& bundle) const {
        std::string error;
        auto file = engine::BundleFile::Open(folder_ / "out/Linux" / (bundle + ".pack"), error);
        EXPECT_EQ(error, "");
        return file;
    }

    // Files that were packed or kept for the next time, and when they were written.
    std::map<std::string, fs::file_time_type> Written() const {
        std::map<std::string, fs::file_time_type> files;
        for (const char* folder : {"out", "out.cache"}) {
            for (const auto& entry : fs::recursive_directory_iterator(folder_ / folder)) {
                if (entry.is_regular_file()) {
                    // Paths are kept relative to the test's folder, so that two of these maps can
                    // be compared and a file that was written again differs by its time.
                    files[entry.path().lexically_relative(folder_)] = entry.last_write_time();
                }
            }
        }
        return files;
    }

    const fs::path folder_ = TestFolder("packer");
};

// The entry belongs to the bundle and is gone with it. Tests that go on to use it after packing
// again therefore take a copy or open the bundle anew. A missing name throws, which fails the test
// at once.
const engine::PictureEntry& Find(const engine::BundleFile& bundle, std::string_view name) {
    for (const auto& picture : bundle.Pictures()) {
        if (picture.name == name) {
            return picture;
        }
    }
    throw std::out_of_range(std::string(name));
}

// As red, green, blue, alpha: 0xff0000ff is red. The place counts from the drawn part's upper left corner.
std::uint32_t Pixel(const engine::BundleFile& bundle, std::string_view name, int x, int y) {
    const auto& picture = Find(bundle, name);
    const auto& page = bundle.Pages().at(picture.page);
    const auto* pixel = reinterpret_cast<const unsigned char*>(page.pixels.data()) +
                        4 * ((static_cast<int>(picture.pageY) + y) * page.width + static_cast<int>(picture.pageX) + x);
    // Put together byte by byte, so the result reads the same whatever the machine's byte order.
    // Places before 0 or behind the end are allowed, as they show the border around the picture.
    return std::uint32_t{pixel[0]} << 24 | std::uint32_t{pixel[1]} << 16 | std::uint32_t{pixel[2]} << 8 | pixel[3];
}

TEST_F(PackerTest, PicturesAreDrawnTrimmedAndBordered) {
    Write("content/art/defs.svg",
          R"(<svg><linearGradient id="sky"><stop stop-color="#ff0000"/></linearGradient></svg>)");
    Write(
        "content/art/hall/deep/down/desk.svg",
        R"(<svg width="20" height="10" pivot="0.5 0.25" slice="1 2 3 4"><rect x="4" y="2" width="8" height="5" fill='url(#sky)'/></svg>)");
    Write("content/art/hall/floor.svg", R"(<svg width="6" height="6"><rect width="6" height="6" fill="#00f"/></svg>)");
    Write("content/art/hall/glow.svg",
          R"(<svg width="40" height="20" density="0.5"><rect x="8" width="8" height="20"/></svg>)");
    Write("content/art/hall/tile.svg",
          R"(<svg width="10" height="10" density="1.3"><rect width="10" height="10" fill="#00f"/></svg>)");
    Write("content/art/hall/pair.svg",
          R"(<svg width="64" height="32"><icon name="left" flip="1" opacity="0.5"/><icon name="right" x="32"/></svg>)");
    Write("content/art/hall/some.icons.yaml", "cube: box\nbig: {icon: box, size: 128}\n");
    ASSERT_EQ(Pack(), "");

    const auto hall = Open("hall");
    const engine::PictureEntry desk = Find(*hall, "desk");
    // Only the drawn part is kept: the rectangle at 4, 2 with its 8 x 5 units. The full size of 20
    // x 10 stays in the entry, since the game still places the picture by it.
    EXPECT_EQ(std::tuple(desk.width, desk.height, desk.trimLeft, desk.trimTop, desk.trimWidth, desk.trimHeight),
              std::tuple(20, 10, 4, 2, 8, 5));
    // Without a density of its own a picture gets two pixels for a unit, so 8 x 5 units make 16 x
    // 10 pixels. Pivot and slices are passed on in the picture's units.
    EXPECT_EQ(std::tuple(desk.pageWidth, desk.pageHeight, desk.pivotX, desk.pivotY), std::tuple(16, 10, 0.5F, 0.25F));
    EXPECT_EQ(std::tuple(desk.sliceLeft, desk.sliceTop, desk.sliceRight, desk.sliceBottom), std::tuple(1, 2, 3, 4));
    EXPECT_EQ(Pixel(*hall, "desk", 0, 0), 0xff0000ffU);
    EXPECT_EQ(Pixel(*hall, "desk", 15, 9), 0xff0000ffU);

    // A soft one does with fewer pixels, and is as large as ever.
    const engine::PictureEntry glow = Find(*hall, "glow");
    EXPECT_EQ(std::tuple(glow.width, glow.trimLeft, glow.trimWidth), std::tuple(40, 8, 8));
    // At half a pixel for a unit, the drawn 8 x 20 units need just 4 x 10 pixels.
    EXPECT_EQ(std::tuple(glow.pageWidth, glow.pageHeight), std::tuple(4, 10));

    // A tile is full to its last pixel, also where its density doesn't go into its size.
    const engine::PictureEntry tile = Find(*hall, "tile");
    EXPECT_EQ(std::tuple(tile.pageWidth, tile.pageHeight), std::tuple(14, 14));
    // The 14 pixels still stand for 10 units. If the size followed the rounded number of pixels,
    // tiles laid side by side would overlap.
    EXPECT_FLOAT_EQ(tile.trimWidth, 10);
    EXPECT_EQ(Pixel(*hall, "tile", 13, 13), 0x0000ffffU);

    // Drawn at half or a quarter of their size, pictures stay sharp and keep their neighbours out.
    for (const auto& picture : hall->Pictures()) {
        // A picture starts two pixels behind a multiple of four. The block of 4 x 4 pixels that
        // holds its corner therefore begins with two pixels of its border, and no neighbour is
        // mixed in when a block becomes one pixel.
        EXPECT_EQ(std::tuple(std::fmod(picture.pageX, 4), std::fmod(picture.pageY, 4)), std::tuple(2, 2));
    }
    EXPECT_EQ(hall->Pages().at(0).width % 4, 0);
    EXPECT_EQ(hall->Pages().at(0).height % 4, 0);

    // Around it: nothing to see, but its colour. A picture that reaches its own end goes on there, so that tiles join.
    EXPECT_EQ(Pixel(*hall, "desk", -1, -1), 0xff000000U);
    // The drawn part ends at 15, 9, so this is the first pixel behind its corner. It is red
    // without any alpha, which keeps a dark rim away when the edge is smoothed.
    EXPECT_EQ(Pixel(*hall, "desk", 16, 10), 0xff000000U);
    EXPECT_EQ(Pixel(*hall, "floor", -1, -1), 0x0000ffffU);
    // The floor's 6 units are 12 pixels, numbered 0 to 11, so 12 is already the border. Here it is
    // opaque, because the drawing reaches the picture's own edge.
    EXPECT_EQ(Pixel(*hall, "floor", 12, 12), 0x0000ffffU);

    // Both show the icon's stripe at their right edge, the first half transparent.
    EXPECT_EQ(Find(*hall, "pair").trimLeft, 24);
    // The flipped "left" has its stripe at 24 to 32, and "right" starts at 32 and has its own at
    // 56 to 64. Together they reach from 24 to 64, which is 40 units.
    EXPECT_EQ(Find(*hall, "pair").trimWidth, 40);
    EXPECT_EQ(Pixel(*hall, "pair", 8, 8), 0x00ff0080U);
    // Pixel 70 is unit 35 of the drawn part, or 24 + 35 = 59 in the picture, inside the second
    // stripe.
    EXPECT_EQ(Pixel(*hall, "pair", 70, 8), 0x00ff00ffU);

    // The box fills half of its icon. A width of 32 thus means that an icon is 64 large unless a
    // size is given, and with 128 it becomes 64.
    EXPECT_EQ(Find(*hall, "cube").trimWidth, 32);
    EXPECT_EQ(Find(*hall, "big").trimWidth, 64);
    // No source draws this one: the global bundle has a white picture in any case.
    EXPECT_EQ(Pixel(*Open("global"), "white", 3, 3), 0xffffffffU);
}

TEST_F(PackerTest, PicturesAreComposedOfParts) {
    Write("content/screens/people/looks.yaml",
          "Base: {use: Person, shirt: '#00ff00', shoes: dot}\nPerson:\n  eyes: dot\n\n"
          "Child: {use: Base, shirt: '#ff0000', children: {}}\n");
    Write("content/art/hall/stripe.svg",
          "<svg width='4' height='8' pivot='0.5 0'><clipPath id='cut'><rect width='2' height='8'/></clipPath>"
          "<rect width='4' height='8' fill='#fff' clip-path='url(#cut)'/></svg>");
    Write("content/art/hall/dot.svg", "<svg width='2' height='2'><rect width='2' height='2' fill='#808080'/></svg>");
    // The view box puts 0, 0 at the middle of the lower edge, which is also the pivot. The
    // attributes shirt, sleeve and eyes are values that whoever uses the part may replace. Sleeve
    // takes the shirt's colour unless it gets its own, and empty eyes draw nothing.
    Write("content/art/people/person.part.svg",
          "<svg width='10' height='10' viewBox='-5 -10 10 10' pivot='0.5 0' shirt='#0000ff' sleeve='{shirt}' eyes=''>"
          "<part name='stripe' color='{shirt}'/><part name='stripe' x='3' color='{sleeve}'/>"
          "<part name='{eyes}' x='1' y='-9'/></svg>");
    // This picture has an id "cut" as well, and a far smaller one than the stripe's. If ids were
    // shared, the stripes would be clipped to a single unit.
    Write("content/art/hall/plain.svg",
          "<svg width='20' height='10'><clipPath id='cut'><rect width='1' height='1'/></clipPath>"
          "<part name='person' x='5' y='10'/><part name='dot' x='15' y='5' scale='2' color='#ffff00'/></svg>");
    Write("content/art/hall/alike.svg",
          "<svg width='20' height='10'><part name='person' x='5' y='10' like='Child' sleeve='#ffffff'/></svg>");
    ASSERT_EQ(Pack(), "");

    // Its pivot says where a part lies, and its ids mean what they mean in its own picture.
    auto hall = Open("hall");
    const engine::PictureEntry plain = Find(*hall, "plain");
    // The first stripe covers 3 to 5 across and 2 to 10 down, the second starts at 6, and the dot
    // at 15, 5, scaled to 4 x 4, ends at 17. So the drawn part starts at 3, 2 and is 14 x 8.
    EXPECT_EQ(std::tuple(plain.trimLeft, plain.trimTop, plain.trimWidth, plain.trimHeight), std::tuple(3, 2, 14, 8));
    EXPECT_EQ(Pixel(*hall, "plain", 1, 8), 0x0000ffffU);
    // Half a unit behind the first stripe's end, where its clipped half would be. It has to stay
    // empty.
    EXPECT_EQ(Pixel(*hall, "plain", 5, 8) & 255U, 0U);
    EXPECT_EQ(Pixel(*hall, "plain", 7, 8), 0x0000ffffU);
    // The middle of the dot. A colour given to a part is multiplied with what is drawn: grey 0x80
    // with yellow leaves 0x808000.
    EXPECT_EQ(Pixel(*hall, "plain", 24, 6), 0x808000ffU);

    // The template and those it uses say what the picture doesn't say itself.
    EXPECT_EQ(Pixel(*hall, "alike", 1, 8), 0xff0000ffU);
    // The picture's own sleeve goes before the template, while the red shirt above comes from
    // Child and not from Base, which it uses.
    EXPECT_EQ(Pixel(*hall, "alike", 7, 8), 0xffffffffU);
    // The eyes come from Person, two templates further up. Their dot reaches the upper edge, while
    // the stripes alone would start at 2.
    EXPECT_EQ(Find(*hall, "alike").trimTop, 0); // it has eyes

    // Nobody sees the person by itself. What others show of it is drawn anew when anything in it changes.
    EXPECT_TRUE(Open("people")->Pictures().empty());
    // Child no longer uses Base, so it loses its eyes and the stripes are the highest thing again.
    // The picture's own source hasn't changed, so only the knowledge of what it was made from can
    // cause the new drawing.
    Write("content/screens/people/looks.yaml", "Child: {shirt: '#00ffff'}\n");
    ASSERT_EQ(Pack(), "");
    hall = Open("hall");
    EXPECT_EQ(Pixel(*hall, "alike", 1, 8), 0x00ffffffU);
    EXPECT_EQ(Find(*hall, "alike").trimTop, 2);
    // The stripe is two steps away: the picture shows the person, and the person shows the stripe.
    // Standing on its pivot with a height of 2, it now starts at 8.
    Write("content/art/hall/stripe.svg", "<svg width='4' height='2' pivot='0.5 0'><rect width='4' height='2'/></svg>");
    ASSERT_EQ(Pack(), "");
    EXPECT_EQ(Find(*Open("hall"), "alike").trimTop, 8);
}

// Its pixels are copied out of the file a few rows at a time, whatever the size in which it is shown.
TEST_F(PackerTest, APictureInAFileLooksLikeOneInTheMemory) {
    Write("content/art/kit/sky.svg",
          R"(<svg width="300" height="160"><circle cx="120" cy="80" r="79" fill="#f80"/><path d="M9 3l270 150"
             stroke="#04f" stroke-width="7"/></svg>)");
    ASSERT_EQ(Pack(), "");
    engine::Bundles bundles(folder_ / "out/Linux");
    ASSERT_TRUE(bundles.LoadNow("kit"));
    const engine::Picture& packed = bundles.GetPicture("sky");
    const int width = packed.page->Width(), height = packed.page->Height();
    // Makes sure that the page is large enough to be copied in many pieces, as a small one would
    // prove nothing.
    ASSERT_GT(width * height, 100'000);
    // The copy has the same entry, but its page is a texture in memory that owns its pixels. Any
    // difference in the drawing can then come only from where the pixels were read.
    engine::Picture copy = packed;
    copy.page = std::make_shared<engine::Texture>(width, height);
    std::copy_n(packed.page->Pixels(), width * height, copy.page->OwnPixels());

    const auto renderer = engine::MakeSoftwareRenderer(width, height);
    for (const int part : {1, 2, 4}) {
        const auto draw = [&](const engine::Picture& picture) {
            const engine::Vec2 size{static_cast<float>(width), static_cast<float>(height)};
            const engine::Vec2 shown = picture.source.Size() / static_cast<float>(part);
            engine::DrawList list;
            // The transform turns the vertical axis around and moves it by the height, so that y
            // counts upwards from the lower edge.
            list.Begin({1, 0, 0, -1, 0, size.y}, size);
            list.Quad({}, {0, 0, shown.x, shown.y}, picture, picture.source, {});
            renderer->Draw(list, {});
            return renderer->Pixels();
        };
        EXPECT_EQ(draw(packed), draw(copy)) << "1/" << part;
    }
}

TEST_F(PackerTest, TheGameFindsWhatWasPacked) {
    // Both errors are caused on purpose below, by a bundle that doesn't exist and a picture that
    // nobody drew.
    ExpectError("nothing.pack");
    ExpectError("no picture nobody drew this");
    Write("content/art/kit/frame.svg", R"(<svg width="20" height="10"><rect x="2" width="4" height="10"/></svg>)");
    // One file may hold several templates, and each name at its outer level becomes an entry of
    // its own.
    Write("content/screens/kit/Panel.yaml", "Panel:\n  image: frame\nRow: {use: Panel}\n");
    Write("content/animations/kit/Walk.yaml", "walk: {seconds: 1}\n");
    Write("content/sounds/kit/Click.fx.yaml", "voices:\n  - {notes: [A4], decay: 0.05}\n");
    Write("content/texts/ui.yaml", "\nUI_Yes: [好, Yes, Ja, Да, Oui, はい, 예]\nUI_24: 24 H\n");
    ASSERT_EQ(Pack(), "");

    engine::Bundles bundles(folder_ / "out/Linux");
    EXPECT_FALSE(bundles.LoadNow("nothing"));
    ASSERT_TRUE(bundles.LoadNow("kit"));
    const engine::Picture& frame = bundles.GetPicture("frame");
    EXPECT_EQ(std::tuple(frame.size.x, frame.size.y, frame.drawn.x, frame.drawn.width), std::tuple(20, 10, 2, 4));
    // Read as one number, the pixel has its alpha in the highest byte, unlike in Pixel above. The
    // rectangle names no fill, and SVG then draws it black.
    EXPECT_EQ(
        frame.page->Pixels()[static_cast<int>(frame.source.y) * frame.page->Width() + static_cast<int>(frame.source.x)],
        0xff000000U);
    // An unknown name gives the one placeholder, so the game goes on with something to show. The
    // addresses are compared, because a copy that looks the same wouldn't do.
    EXPECT_EQ(&bundles.GetPicture("nobody drew this"), &bundles.Placeholder());

    EXPECT_EQ(bundles.Names("screen"), (std::vector<std::string>{"Panel", "Row"}));
    EXPECT_EQ(bundles.Names("animation"), std::vector<std::string>{"walk"});
    // Names count within their kind: "walk" is there as an animation, but not as a screen.
    EXPECT_FALSE(bundles.Find("kit", "screen", "walk"));
    const auto panel = engine::Doc::Unpack(bundles.Find("kit", "screen", "Panel").value());
    EXPECT_EQ(panel.Find("image")->Text(), "frame");
    // File and line survive the packing, so the game can still say where a value was written.
    EXPECT_EQ(panel.Find("image")->Place(), "content/screens/kit/Panel.yaml:2");

    const auto click = bundles.Find("", "sound", "Click").value();
    // The notes are turned into a sound when they are packed. An Ogg stream starts with these four
    // letters.
    EXPECT_EQ(std::string_view(reinterpret_cast<const char*>(click.data()), 4), "OggS");

    // Texts belong to all of the game.
    EXPECT_FALSE(bundles.Find("", "text", "UI_Yes"));
    // Loading the kit doesn't bring the texts along. They are found only after the global bundle
    // is loaded too.
    ASSERT_TRUE(bundles.LoadNow("global"));
    const auto yes = engine::Doc::Unpack(bundles.Find("global", "text", "UI_Yes").value());
    EXPECT_EQ(yes.Items().at(1).Text(), "Yes");
    EXPECT_EQ(yes.Place(), "content/texts/ui.yaml:2");
    const auto same = engine::Doc::Unpack(bundles.Find("global", "text", "UI_24").value());
    // A text without a list is stored as a list as well, so the reader needn't tell the two forms
    // apart.
    EXPECT_EQ(same.Items().at(0).Text(), "24 H");
}

TEST_F(PackerTest, OnlyWhatChangedIsBuilt) {
    Write("content/art/hall/a.svg", R"(<svg width="8" height="8"><circle r="4"/></svg>)");
    Write("content/screens/hall/A.yaml", "A: {image: a}");
    Write("content/screens/gone/B.yaml", "B: {image: a}");
    ASSERT_EQ(Pack(), "");
    const auto first = Written();
    ASSERT_EQ(Pack(), "");
    // The times are compared too, so a file that was written again with the same bytes would fail
    // here.
    EXPECT_EQ(Written(), first);

    // Only the template changes, so the drawn picture must be taken from the cache although its
    // bundle is written anew. The packer doesn't mind that no picture is called "b".
    Write("content/screens/hall/A.yaml", "A: {image: b}");
    fs::remove_all(folder_ / "content/screens/gone");
    ASSERT_EQ(Pack(), "");
    int kept = 0, changed = 0;
    for (const auto& [name, time] : Written()) {
        const auto before = first.find(name);
        // A file that wasn't there before counts as changed. One that has vanished isn't counted
        // at all, which is why the lost bundle is checked by itself below.
        ++(before != first.end() && before->second == time ? kept : changed);
    }
    // Kept and changed files make five. A template left in the cache from the removed folder would
    // be a sixth and show up among the kept ones.
    EXPECT_EQ(kept, 3);    // the font, the global bundle and the drawn picture
    EXPECT_EQ(changed, 2); // the bundle and the read template
    EXPECT_FALSE(fs::exists(folder_ / "out/Linux/gone.pack"));
    EXPECT_EQ(engine::Doc::Unpack(Open("hall")->Find("screen", "A").value()).Find("image")->Text(), "b");
}

TEST_F(PackerTest, SameContentGivesTheSameBytes) {
    const auto pack = [&] {
        EXPECT_EQ(Pack(), "");
        std::ifstream in(folder_ / "out/Linux/hall.pack", std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(in), {});
    };
    // Five pictures of the same size and look leave their order on the page open to chance, unless
    // the packer settles it by something that stays the same.
    for (const char* name : {"a", "b", "c", "d", "e"}) {
        Write("content/art/hall/" + std::string(name) + ".svg",
              R"(<svg width="9" height="9"><icon name="box" size="9"/></svg>)");
    }
    const std::string first = pack();
    // Output and cache both have to go. Otherwise the second run would find everything done, and
    // the bytes would be equal without any work.
    fs::remove_all(folder_ / "out");
    fs::remove_all(folder_ / "out.cache");
    EXPECT_EQ(pack(), first);
}

// Each case adds one wrong file to a folder that packs well and expects exactly one mistake, with
// file and line. The bundle from before must stay as it was, so that a slip in the content never
// takes away a game that works.
TEST_F(PackerTest, MistakesAreShownWhereTheyWereMade) {
    const struct {
        std::string file, text, mistake; // the mistake as it starts, behind "content/"
    } cases[] = {
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<icon name='x'/></svg>",
         "art/hall/a.svg:2: unknown icon \"x\""},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<part name='x'/></svg>",
         "art/hall/a.svg:2: no picture is called \"x\""},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<part name='a'/></svg>", "art/hall/a.svg:2: a contains itself"},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<part name='old' color='#12'/></svg>",
         "art/hall/a.svg:2: color=\"#12\" isn't one like \"#4aa8ff\""},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<part name='old' size='2'/></svg>",
         "art/hall/a.svg:2: old has no \"size\" to set"},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<part name='figure' shirt='blue'/></svg>",
         "art/hall/a.svg:2: color=\"blue\" isn't one like"},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<part name='figure' like='Nobody'/></svg>",
         "art/hall/a.svg:2: no template is called \"Nobody\""},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<part name='figure' like='Child'/></svg>",
         "art/hall/a.svg:2: no picture is called \"cap\", the hat of Child"},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<part name='{hat}'/></svg>",
         "art/hall/a.svg:2: {hat} stands for nothing"},
        {"art/hall/a.svg", "<svg width='9' height='9' hat='red'>\n<rect fill='{hat}'/></svg>",
         "art/hall/a.svg:2: fill=\"{hat}\": only an icon or a part takes a word"},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n\n<g></svg>", "art/hall/a.svg:3: mismatched tag"},
        {"art/hall/a.svg", "<svg width='9' height='9'>\n<rect fill='url(#red)'/></svg>",
         "art/hall/a.svg:2: nothing has the id \"red\""},
        {"art/hall/a.svg", "<!-- -->\n<svg width='9'><g/></svg>", "art/hall/a.svg:2: the picture needs a width and"},
        {"art/hall/a.svg", "<svg width='9' height='9' slice='1 2'><g/></svg>", "art/hall/a.svg:1: slice=\"1 2\""},
        {"art/hall/a.svg", "<svg width='9' height='9' slice='5 0 5 0'><g/></svg>",
         "art/hall/a.svg:1: slice=\"5 0 5 0\" doesn't fit into 9 x 9"},
        {"art/hall/a.svg", "<svg width='9' height='9' density='0'><g/></svg>", "art/hall/a.svg:1: density=\"0\""},
        {"art/hall/a.svg", "<svg width='9' height='3000'><g/></svg>", "art/hall/a.svg:1: 9 x 3000 is too large"},
        {"art/hall/a.svg", "<svg width='9' height='9'><g/></svg>", "art/hall/a.svg:1: nothing is drawn"},
        {"art/hall/a.svg", "<svg width='9' height='9'/>", "art/hall/a.svg:1: nothing is drawn"},
        {"art/a.svg", "<svg/>", "art/a.svg: belongs into a folder"},
        {"art/hall/a.png", "", "art/hall/a.png: nothing in art/ has this ending"},
        {"art/hall/a.icons.yaml", "a: box\nb:\n  icon: x\n", "art/hall/a.icons.yaml:2: unknown icon \"x\""},
        {"art/hall/a.icons.yaml", "- a\n", "art/hall/a.icons.yaml:1: names with values are expected"},
        {"art/hall/deep/old.svg", "<svg width='9' height='9'><rect width='9' height='9'/></svg>",
         "art/hall/old.svg:1: the bundle has a picture \"old\" already, from content/art/hall/deep/old.svg:1"},
        {"screens/hall/a.yaml", "A: {x: 1}\nB: {\n", "screens/hall/a.yaml:"},
        {"screens/hall/a.yaml", "A:\n  x: 1\n  y: 1\n  x: 2\n", "screens/hall/a.yaml:4: \"x\" stands here twice"},
        {"screens/hall/a.yaml", "- A\n", "screens/hall/a.yaml:1: names with values are expected"},
        {"texts/a.yaml", "A: x\nB: [1, 2, 3, 4, 5, 6]", "texts/a.yaml:2: B has 6 texts for 7 languages\n"},
        {"texts/a.yaml", "A: x\nB: [1, 2, 3, 4, 5, 6, 7, 8]",
         "texts/a.yaml:2: B has 8 texts for 7 languages; one with a comma needs quotes"},
        {"texts/a.yaml", "A: x\nB: [1, 2, 3,\n 4, 5: 6, 6, 7]",
         "texts/a.yaml:3: B needs a text for each language; one with a colon needs quotes"},
        {"texts/a.yaml", "A: x\nB: y\nA: z", "texts/a.yaml:3: \"A\" stands here twice, first in line 1"},
        {"screens/hall/b.yaml", "B: 1\nOld: 1\n",
         "screens/hall/old.yaml:3: the bundle has a screen \"Old\" already, from content/screens/hall/b.yaml:2"},
    };
    // The cases build on these three files. "old" is there to be used or doubled, "figure" has a
    // shirt and a hat to set, and Child names a hat that nobody drew, which does no harm until a
    // picture uses it.
    Write("content/art/hall/old.svg", "<svg width='9' height='9'><rect width='9' height='9'/></svg>");
    Write("content/art/hall/figure.part.svg", "<svg width='9' height='9' shirt='#ff0000' hat=''>\n\n<part name='old' "
                                              "color='{shirt}'/><part name='{hat}'/></svg>");
    Write("content/screens/hall/old.yaml", "\n\nOld: 1\nChild: {hat: cap}\n");
    ASSERT_EQ(Pack(), "");
    const auto before = Written();
    for (const auto& c : cases) {
        Write("content/" + c.file, c.text);
        const std::string mistakes = Pack();
        // The 8 is the length of "content/". Only the beginning is compared, as some messages go
        // on with details that the table leaves out.
        EXPECT_EQ(mistakes.substr(0, 8 + c.mistake.size()), "content/" + c.mistake);
        // One wrong file must not cause further mistakes, for example in pictures that have
        // nothing to do with it.
        EXPECT_EQ(std::count(mistakes.begin(), mistakes.end(), '\n'), 1) << mistakes;
        EXPECT_EQ(Written().at("out/Linux/hall.pack"), before.at("out/Linux/hall.pack"));
        // The next case needs a folder without this mistake, or it would find two.
        fs::remove(folder_ / "content" / c.file);
    }
    // With the last wrong file gone, packing works again, so no failed run has left anything
    // behind that disturbs it.
    ASSERT_EQ(Pack(), "");
}

} // namespace
