/*
 * Checks the decoding of UTF-8 and the reading of marked text into letters that carry their own
 * size, weight, colour or picture. Decoded text is compared code by code, with U+FFFD in the place
 * of broken bytes. For the marks, a helper writes the letters back as a string in which a change
 * of look stands in braces, so that a case is just a pair of strings. The last test feeds random
 * mixes of marks and broken bytes to one reader and bounds the length of what comes out.
 */
#include "TextWorld.h"

#include "engine/text/Markup.h"
#include "engine/text/Utf.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(UtfTest, ReadsWholeCharactersAndMarksBrokenBytes) {
    struct Case {
        std::string_view bytes;
        std::u32string codes;
    };
    const Case cases[] = {
        {"aé网😀", U"aé网😀"},
        {"\xE7\xBD", U"\xFFFD\xFFFD"},                     // cut off
        {"\x80z", U"\xFFFDz"},                             // begins in the middle
        {"\xC0\xAF", U"\xFFFD\xFFFD"},                     // longer than needed: a hidden slash
        {"\xED\xA0\x80", U"\xFFFD\xFFFD\xFFFD"},           // half of a pair
        {"\xF4\x90\x80\x80", U"\xFFFD\xFFFD\xFFFD\xFFFD"}, // beyond the last character
        {"\xE7网", U"\xFFFD网"},                           // what follows isn't lost
        {"\xFF", U"\xFFFD"},
    };
    for (const Case& c : cases) {
        std::u32string codes;
        // The loop has no step of its own. Next moves at past what it has read, so it must take at
        // least one byte even from broken input, or this would never end.
        for (std::size_t at = 0; at < c.bytes.size();) {
            codes += utf::Next(c.bytes, at);
        }
        EXPECT_TRUE(codes == c.codes) << testing::PrintToString(c.bytes);
    }
}

TEST(UtfTest, CountsLikeTheTablesOfTheGame) {
    // The units are those of UTF-16: 网 takes three bytes but one unit, the emoji two. A cut at 2
    // therefore drops the emoji, which would need units 2 and 3.
    EXPECT_EQ(utf::CountUnits("a网é"), 3U);
    EXPECT_EQ(utf::CountUnits("😀"), 2U);
    EXPECT_EQ(utf::Cut("网😀b", 2), "网") << "never half a character";
    EXPECT_EQ(utf::Cut("网😀b", 3), "网😀");
    EXPECT_EQ(utf::WithoutEmoji("网✂😀b"), "网b");
    for (const char32_t code : std::u32string_view(U"aé网ж한ー0_")) {
        EXPECT_TRUE(utf::IsWord(code)) << static_cast<unsigned>(code);
    }
    for (const char32_t code : std::u32string_view(U" -。😀")) {
        EXPECT_FALSE(utf::IsWord(code)) << static_cast<unsigned>(code);
    }
}

struct MarkupTest : testing::Test {
    TextWorld world;

    // The letters, with what has changed before them: {#rrggbb 20 b}. {} is the text's own look.
    static std::string Told(std::string_view text, bool marks = true) {
        MarkedText marked;
        // 10 is the text's own size here. The comparison with letter.size below has to use the
        // same number, or unmarked letters would be told as changed.
        marked.Read(text, 10, false, marks);
        std::string told, look = "{}";
        for (const Letter& letter : marked.letters) {
            std::string now;
            // A negative index means that no mark has set a colour. Any other one points into the
            // colours that Read has collected.
            if (letter.color >= 0) {
                const Color& c = marked.colors[static_cast<std::size_t>(letter.color)];
                // Room for the hash, six digits and the closing zero.
                char hex[8];
                std::snprintf(hex, sizeof hex, "#%02lx%02lx%02lx", std::lround(c.r * 255), std::lround(c.g * 255),
                              std::lround(c.b * 255));
                now += hex;
            }
            if (letter.size != 10) {
                now += " " + std::to_string(std::lround(letter.size));
            }
            if (letter.bold) {
                now += " b";
            }
            now = "{" + now + "}";
            // Only a change is written. As look starts out as {}, text without marks comes back
            // without braces.
            if (now != look) {
                told += now;
                look = now;
            }
            if (letter.picture != nullptr) {
                told += "*";
            } else {
                utf::Append(told, letter.code);
            }
        }
        return told;
    }
};

TEST_F(MarkupTest, TakesMarksApartAndShowsBrokenOnesAsTheyAre) {
    ExpectError("no picture");
    struct Case {
        std::string_view text, told;
    };
    // A closing mark brings back the look around it, so red returns after the grey inside it. A
    // mark that can't be read, for its name, its value or its missing end, stays in the text
    // letter by letter.
    const Case cases[] = {
        {"a<Color=#FF0000>b</Color>c", "a{#ff0000}b{}c"},
        {"<color=#ff0000>a<COLOR=grey>b</color>c</Color>d", "{#ff0000}a{#808080}b{#ff0000}c{}d"},
        {"<size=20>a</size>b<b>c</b>", "{ 20}a{}b{ b}c"},
        {"<color=#00ff00>open", "{#00ff00}open"},
        {"one\ntwo\\nthree", "one\ntwo\nthree"},
        {"<Sprite=coin/>1<sprite = Add_Button/>", "*1*"},
        {"a < b > c", "a < b > c"},
        {"</color>a", "</color>a"},
        {"<color=#12>a", "<color=#12>a"},
        {"<color=nope>a", "<color=nope>a"},
        {"<color=#gg0000>a", "<color=#gg0000>a"},
        {"<size=>a<size=-3>b<size=1e9>c<size=nan>d", "<size=>a<size=-3>b<size=1e9>c<size=nan>d"},
        {"<Sprite=coin>a", "<Sprite=coin>a"},
        {"<color=#ff0000", "<color=#ff0000"},
        {"<username>", "<username>"},
        {"<", "<"},
    };
    for (const Case& c : cases) {
        EXPECT_EQ(Told(c.text), c.told);
    }
    EXPECT_EQ(Told("<b>Ann</b>", false), "<b>Ann</b>") << "a player's name is no mark";
}

TEST_F(MarkupTest, NoBytesAreTooStrange) {
    constexpr std::string_view kPieces[] = {"<",      ">",    "/",   "=",    "#",        "color", "size",
                                            "sprite", "b",    "\\n", "\xE7", "\xBD",     "网",    "“",
                                            "…",      "\xF0", "0",   " ",    "</color>", "<b>"};
    MarkedText marked;
    for (int i = 0; i < 3000; ++i) {
        std::string text;
        for (int j = 0; j < 12; ++j) {
            // Int has to leave out its upper bound, since that is the number of pieces and one
            // past the last index.
            text += kPieces[static_cast<std::size_t>(world.random.Int(0, std::size(kPieces)))];
        }
        marked.Read(text, 10, false, true);
        // No character has more UTF-16 units than UTF-8 bytes, and a broken byte gives one unit.
        // The bound also shows that Read starts afresh, for letters kept from earlier rounds would
        // soon exceed it.
        EXPECT_LE(marked.Units(), static_cast<int>(text.size()));
    }
}

} // namespace
} // namespace engine
