/*
 * Checks how texts are broken into lines, measured, shrunk and drawn. Some cases hand letters
 * straight to the line breaking, while others build a whole text on a node and look at its
 * measures or at the corners that it draws. Font size 10 makes a Chinese letter 10 units wide,
 * which is where most expected widths come from. Drawing goes through one shared list that is
 * begun anew each time, at a scale that the test chooses.
 */
#include "TextWorld.h"

#include "engine/templates/ComponentType.h"
#include "engine/text/Text.h"
#include "engine/text/Utf.h"

#include <cmath>
#include <gtest/gtest.h>

namespace engine {
namespace {

struct TextTest : testing::Test {
    TextWorld world;
    DrawList list;

    // A text as a template makes it. Its node has no scale, so that a unit is a pixel.
    using Fields = std::vector<std::pair<std::string_view, std::string>>;
    // The node is inactive while its size, fields and words are set, and is activated last, so the
    // text wakes up with everything in place. The names in fields must be those of fields that
    // Text declares, since what FindField returns is used at once.
    static Text& Write(std::string_view words, Vec2 size, const Fields& fields = {}) {
        Node& node = Node::Make("Text");
        node.SetSize(size);
        node.SetActive(false);
        auto& text = node.Add<Text>();
        for (const auto& [name, value] : fields) {
            ComponentType::Of(text)->FindField(name)->read(text, Doc::MakeText(value), {node, node});
        }
        text.SetFontSize(10);
        text.SetText(words);
        node.SetActive(true);
        return text;
    }

    // Corners of everything that is drawn, in pixels from the upper left.
    std::vector<Vertex> Draw(const std::vector<Text*>& texts, float scale = 1) {
        // The matrix puts the origin of the nodes in the middle of a view of 640 by 1138 units and
        // turns y downwards. At scale 4 the origin lands on pixel (1280, 2276), so a test gets
        // back to units from the middle with x / 4 - 320 and y / 4 - 569.
        list.Begin({scale, 0, 0, -scale, 320 * scale, 569 * scale}, Vec2{640, 1138} * scale);
        std::vector<Vertex> corners;
        for (const Text* text : texts) {
            text->Draw(list, 1);
        }
        for (const Batch& batch : list.Batches()) {
            // The corners are copied out, so a result stays valid when the next Draw begins the
            // list again. Each visible letter without an outline has four of them in a row, and
            // the tests below count on that.
            corners.insert(corners.end(), batch.vertices.begin(), batch.vertices.end());
        }
        return corners;
    }
};

TEST_F(TextTest, LinesEndWhereTheLanguageAllowsIt) {
    struct Case {
        std::string_view text;
        float room; // Chinese letters are 10 wide
        std::string_view lines;
        bool breaksWords = false;
    };
    // A room of 0 sets no limit. In the third case 网咖开门 would just fill the 40 units, but then the
    // full stop would begin a line, so 门 moves down with it. In the fourth, the opening bracket
    // would still fit into 30, yet it may not end a line.
    const Case cases[] = {
        {"网咖二十四小时", 30, "网咖二|十四小|时"},
        {"网咖二十四小时", 0, "网咖二十四小时"},
        {"网咖开门。好", 40, "网咖开|门。好"},
        {"去吧（网咖", 30, "去吧|（网咖"},
        {"パソコンゲーム", 50, "パソコン|ゲーム"},
        {"中古のゲーミングデスク", 80, "中古の|ゲーミングデスク"}, // a foreign word stays whole
        {"こっちを見る人", 50, "こっちを|見る人"},                 // a small letter ends no phrase
        {"회원이 되면 좋다", 40, "회원이 |되면 |좋다"},
        {"open the café", 30, "open |the |café"},
        {"das Getränk", 30, "das |Geträ|nk", true},
        {"会员达到120人", 45, "会员达|到120人"},
        {"每5 分钟恢复一次", 60, "每5 分钟|恢复一次"}, // no blank parts a number from its unit
        {"a long-term plan", 40, "a long-|term |plan"},
        {"needs a 3-o'clock tea", 75, "needs |a 3-o'clock tea"}, // not behind the hyphen, for it saves no line
        {"from -5 on", 30, "from |-5 on"},
        {"Он идёт (в дом)", 55, "Он идёт |(в дом)"}, // a word of one letter goes with the next one,
        {"at a computer", 48, "at a |computer"},     // but not where that costs a line
        {"reach level 8 without them", 90, "reach level 8 |without them"}, // and a number with both
        {"Ça va !", 27, "Ça |va !"},
        {"au « bar »", 36, "au |« bar »"}, // with no-break spaces
        {"会员 三", 30, "会|员 三"},       // nowhere beside a no-break space
        {"a\n\nb", 50, "a||b"},
        {"", 50, ""},
    };
    for (const Case& c : cases) {
        MarkedText marked;
        marked.Read(c.text, 10, false, true);
        TextLines lines;
        lines.Arrange(marked.letters, c.room, 1);
        std::string told;
        for (const TextLines::Line& line : lines.lines) {
            // Comparing addresses finds the first line even if it is empty. Looking at told alone
            // wouldn't do, as that also stays empty after an empty first line.
            told += told.empty() && &line == lines.lines.data() ? "" : "|";
            for (std::size_t i = line.begin; i < line.end; ++i) {
                utf::Append(told, marked.letters[i].code);
            }
            EXPECT_TRUE(c.room == 0 || line.width <= c.room + 0.01F) << c.text;
        }
        EXPECT_EQ(told, c.lines);
        // Set only where a single word is wider than the room and had to be cut, like Getränk in
        // 30 units.
        EXPECT_EQ(lines.breaksWords, c.breaksWords) << c.text;
        const std::size_t count = lines.lines.size();
        // A width that was measured once may come back as the room. Rounding must not push the
        // last letter into a new line then.
        lines.Arrange(marked.letters, lines.size.x, 1);
        EXPECT_EQ(lines.lines.size(), count) << c.text << " has the same lines in a room of just their width";
    }
}

TEST_F(TextTest, AMarkStandsCloseToTheSentenceThatItEnds) {
    for (const char* const words : {"网！网", "网？网"}) {
        // At scale 10 a letter is about 100 pixels wide, so that the gaps are large enough to
        // compare.
        const std::vector<Vertex> corners = Draw({&Write(words, {100, 20})}, 10);
        const auto edges = [&](std::size_t letter) {
            // Three corners of an upright rectangle always include both its left and its right
            // edge, so the fourth isn't needed.
            return std::minmax({corners[4 * letter].x, corners[4 * letter + 1].x, corners[4 * letter + 2].x});
        };
        // The gap before the mark must be smaller than the one after it by more than 5 pixels,
        // which is half a unit.
        EXPECT_LT(edges(1).first - edges(0).second + 5, edges(2).first - edges(1).second) << words;
    }
}

TEST_F(TextTest, NoWordIsLeftAloneInTheLastLine) {
    struct Case {
        std::string_view text;
        float room, width; // Chinese letters are 10 wide
    };
    const Case cases[] = {
        {"网咖二十四小时营业", 80, 50},      {"二十四小时", 80, 50},
        {"网咖\n二十四小时营业", 80, 70},    {"古いビデオデッキ", 70, 60}, // the last word stays whole
        {"网咖里，我们二十四小时", 100, 70},                               // the comma ends the line
    };
    for (const Case& c : cases) {
        const Text::Measures measures = Write(c.text, {c.room, 40}, {{"wrap", "true"}}).Measure();
        EXPECT_NEAR(measures.letters.width, c.width, 0.1F) << c.text;
        EXPECT_TRUE(measures.fits) << c.text;
    }
}

TEST_F(TextTest, TypingShowsLettersInTheirFinalPlaces) {
    ExpectError("no picture coin");
    Text& text = Write("<color=#ff0000>网</color>咖 <Sprite=coin/>a", {200, 20});
    EXPECT_EQ(text.LetterCount(), 5) << "marks don't count, a picture is one letter";
    const std::vector<Vertex> all = Draw({&text});
    // The number of drawn letters for each count from 0 to 5. The third letter is the blank, so 2
    // comes twice, and the picture adds one like any letter.
    const std::size_t seen[] = {0, 1, 2, 2, 3, 4}; // a blank shows nothing
    for (int count = 0; count <= 5; ++count) {
        text.SetVisibleLetters(count);
        const std::vector<Vertex> now = Draw({&text});
        ASSERT_EQ(now.size(), 4 * seen[count]) << count;
        // Without the first check, front would be called on an empty vector when count is 0.
        EXPECT_TRUE(now.empty() || now.front().x == all.front().x);
    }
}

TEST_F(TextTest, FittingLettersShrinkUntilTheyStayInside) {
    struct Case {
        std::string_view text;
        bool wraps;
        Vec2 room;
    };
    // In the first case nine letters of size 10 need 90 units but have 70 and may not wrap, so
    // they have to shrink below 8.
    const Case cases[] = {
        {"网咖二十四小时营业", false, {70, 20}},
        {"Geschwindigkeit", true, {50, 30}},
        {"Включает компьютеры для посетителей", true, {80, 30}},
        {"ok", false, {80, 20}},
    };
    for (const Case& c : cases) {
        Text& text = Write(c.text, c.room, {{"fit", "4"}, {"wrap", c.wraps ? "true" : "false"}});
        float width = 0;
        for (const Vertex& corner : Draw({&text}, 4)) {
            width = std::max(width, std::abs(corner.x / 4 - 320));
            EXPECT_LE(std::abs(corner.x / 4 - 320), c.room.x / 2 + 0.5F) << c.text;
            EXPECT_LE(std::abs(corner.y / 4 - 569), c.room.y / 2 + 0.5F) << c.text;
        }
        // Without this the test would also pass if nothing were drawn, since the loop above would
        // have no corners to check.
        EXPECT_GT(width, 5) << c.text;
    }
}

TEST_F(TextTest, LettersMeetThePixelsAndShareADrawingCall) {
    std::vector<Text*> texts;
    for (int i = 0; i < 10; ++i) {
        Text& text = Write("网咖 Café " + std::to_string(i), {200, 20});
        text.SetOutline(2, Color::Hex(0x4a2f27));
        // Neither coordinate is whole, so the corners meet the pixels only if drawing rounds them.
        // The rows are about 31 units apart.
        text.GetNode().SetPosition(Vec2{3.3F, 30.7F * static_cast<float>(i - 5)});
        texts.push_back(&text);
    }
    for (const float scale : {1.0F, 1.37F, 2.0F}) {
        // Taken anew for each scale, after the text was drawn at the one before, and compared
        // again after drawing at this one.
        const Vec2 size = texts[0]->PreferredSize();
        for (const Vertex& corner : Draw(texts, scale)) {
            EXPECT_NEAR(corner.x, std::round(corner.x), 0.01F);
            EXPECT_NEAR(corner.y, std::round(corner.y), 0.01F);
        }
        EXPECT_EQ(list.BatchCount(), 1U);
        EXPECT_EQ(texts[0]->PreferredSize(), size) << "the same on every screen";
    }
}

TEST_F(TextTest, IsLaidOutAgainOnlyAfterAChange) {
    Text& plain = Write("网咖", {200, 20});
    Text& wrapped = Write("Turns on computers for all customers", {60, 200}, {{"wrap", "true"}});
    // Gives the number of layouts that a change causes. Measuring and drawing three times at
    // scales 1, 1.1 and 1.2 shows that neither repetition nor another scale costs a further one.
    const auto layouts = [&](const std::function<void()>& change) {
        const std::size_t before = Text::LayoutCount();
        change();
        for (int i = 0; i < 3; ++i) {
            plain.PreferredSize();
            wrapped.PreferredSize();
            Draw({&plain, &wrapped}, 1 + static_cast<float>(i) / 10);
        }
        return Text::LayoutCount() - before;
    };
    // The texts are new here, so this counts their first layouts: one for plain and two for
    // wrapped.
    EXPECT_EQ(layouts([] {}), 3U) << "one measured without wrapping, too";
    EXPECT_EQ(layouts([] {}), 0U);
    EXPECT_EQ(layouts([&] { plain.SetText("网咖"); }), 0U);
    EXPECT_EQ(layouts([&] { plain.SetColor(Color::Hex(0xff0000)); }), 0U);
    EXPECT_EQ(layouts([&] { plain.SetText("24H"); }), 1U);
    // One and not two, because the measure without wrapping doesn't depend on the width of the
    // node.
    EXPECT_EQ(layouts([&] { wrapped.GetNode().SetWidth(90); }), 1U);
}

TEST_F(TextTest, ANodeThatHugsItsTextHasItsSize) {
    Text& text = Write("网咖", {200, 200}, {{"hugWidth", "true"}, {"hugHeight", "true"}});
    // Two letters of 10 replace the width of 200 that Write has set. The size is right as soon as
    // it is asked for, without a frame in between.
    EXPECT_NEAR(text.GetNode().Size().x, 20, 0.01F);
    text.SetText("网咖二\n十四");
    EXPECT_NEAR(text.GetNode().Size().x, 30, 0.01F);
    EXPECT_NEAR(text.GetNode().Size().y, 2 * 10 * (Fonts::kAscent + Fonts::kDescent), 0.01F);
}

} // namespace
} // namespace engine
