/*
 * Checks the reading and writing of numbers, durations, colours and decimals of any length. The
 * tests are mostly tables of an input with its expected output, run through one loop that often
 * names the input when a row fails. They need neither a scene nor a clock. Many rows mark the
 * point where a text stops being accepted or a unit changes, so a changed rule shows up in just a
 * few of them.
 */
#include "core/BigNumbers.h"
#include "core/ExtendMethods.h"

#include <gtest/gtest.h>

namespace cafe {
namespace {

using namespace ExtendMethods;

TEST(TextTest, NumbersAreReadOrTheDefault) {
    // The default passed in is 7, so a 7 in a column means that this function refused the text.
    struct Case {
        const char* text;
        int whole;
        std::int64_t large;
        float fraction;
    };
    // The three differ on purpose. ToInt cuts the fraction of "12.7", ToLong refuses it, and only
    // ToFloat takes ".5", thousands commas and exponents. Something too large for its type gives
    // the default, not the nearest limit: 9223372036854775808 is one more than a 64-bit integer
    // holds, and 1e99 is beyond a float.
    const Case cases[] = {
        {"42", 42, 42, 42},
        {" -42 ", -42, -42, -42},
        {"+5", 5, 5, 5},
        {"12.7", 12, 7, 12.7F},
        {"12.", 12, 7, 12},
        {".5", 7, 7, 0.5F},
        {"1.2.3", 7, 7, 7},
        {"", 7, 7, 7},
        {"abc", 7, 7, 7},
        {"12x", 7, 7, 7},
        {"+-3", 7, 7, 7},
        {"1,234.5", 7, 7, 1234.5F},
        {"99999999999", 7, 99999999999, 99999999999.0F},
        {"1e2", 7, 7, 100},
        {"nan", 7, 7, 7},
        {"9223372036854775808", 7, 7, 9223372036854775808.0F},
        {"1e99", 7, 7, 7},
    };
    for (const Case& each : cases) {
        EXPECT_EQ(ToInt(each.text, 7), each.whole) << each.text;
        EXPECT_EQ(ToLong(each.text, 7), each.large) << each.text;
        EXPECT_EQ(ToFloat(each.text, 7), each.fraction) << each.text;
    }
}

TEST(TextTest, LargeNumbersAreShort) {
    // One decimal is kept and the rest is cut, so 999999 stays 999.9K and doesn't become 1000.0K.
    // Anything below zero is "0". The units last for 33 digits; one more gives an empty text.
    const std::pair<std::string, const char*> cases[] = {
        {"0", "0"},
        {"999", "999"},
        {"1000", "1.0K"},
        {"1999", "1.9K"},
        {"999999", "999.9K"},
        {"1000000", "1.0M"},
        {"1234567", "1.2M"},
        {"9223372036854775807", "9.2Aa"},
        {"-5", "0"},
        {std::string(33, '7'), "777.7Ae"},
        {std::string(34, '7'), ""},
    };
    for (const auto& [digits, text] : cases) {
        EXPECT_EQ(ToBigNumStr(digits), text) << digits;
    }
    EXPECT_EQ(ToBigNumStr(std::int64_t{-1999}), "0");
}

TEST(TextTest, Durations) {
    // Minutes aren't carried into hours: 90061 = 1501 * 60 + 1. Division rounds towards zero, so
    // -5 leaves 0 minutes and -5 seconds.
    const std::pair<std::int64_t, const char*> cases[] = {
        {5, "00:05"},     {59, "00:59"},      {60, "01:00"},      {75, "01:15"}, {3600, "60:00"},
        {6000, "100:00"}, {86400, "1440:00"}, {90061, "1501:01"}, {-5, "00:-5"},
    };
    for (const auto& [seconds, text] : cases) {
        EXPECT_EQ(ToMinSecond(seconds), text);
    }
}

TEST(TextTest, ColoursAndMarks) {
    EXPECT_EQ(ToColor("FF8000"), Color::Hex(0xFF8000));
    // The last two of eight digits are the opacity, 0x80 = 128 of 255.
    EXPECT_EQ(ToColor("#FF800080"), Color::Hex(0xFF8000, 128.0F / 255));
    // Three digits are doubled one by one, F80 to FF8800.
    EXPECT_EQ(ToColor("#F80"), Color::Hex(0xFF8800));
    EXPECT_EQ(ToColor("orange"), Color::Hex(0xFFA500));
    for (const char* unreadable : {"", "#", "reddish", "12345", "GG0000"}) {
        EXPECT_EQ(ToColor(unreadable), Color()) << unreadable;
    }
    // Parts are limited to 0 to 1 before they are written, so -3 becomes 00, and 0.5 * 255 = 127.5
    // rounds to 80 in hex. The opacity is left out.
    EXPECT_EQ(GameExtends::SurroundWithRichTextColor("a", Color{1, 0.5F, -3, 0}), "<Color=#FF8000>a</Color>");
    EXPECT_EQ(GameExtends::ToSpriteText("coin"), "<Sprite=coin/>");
    EXPECT_EQ(SplitLast("a/b/c", '/'), "c");
    // Without the separator this returns the whole text, whereas GetLastSuffix below returns
    // nothing.
    EXPECT_EQ(SplitLast("abc", '/'), "abc");
    EXPECT_EQ(SubString("a/b/c", '/'), "a");
    EXPECT_EQ(EngineExtensions::GetLastSuffix("a/b/c", '/'), "c");
    EXPECT_EQ(EngineExtensions::GetLastSuffix("abc", '/'), "");
    EXPECT_EQ(EngineExtensions::Split_Regex("1, 2;3,", "[,;] *"), (std::vector<std::string>{"1", "2", "3", ""}));
}

TEST(TextTest, NumbersOfAnySize) {
    using Vex_SDKInt::Float;
    using Vex_SDKInt::Int;
    // A division that doesn't end is cut after 50 decimals.
    const std::string thirds(50, '3');
    // Results come out in one form, without leading zeros, closing zeros or a minus before zero.
    // Whole division cuts towards zero and the remainder has the sign of the dividend: -7 = -3 * 2
    // - 1.
    const std::pair<std::string, std::string> cases[] = {
        {Int(" +007 ").ToString(), "7"},
        {Int("-000").ToString(), "0"},
        {(Int("99999999999999999999") + 1).ToString(), "100000000000000000000"},
        {(Int(-7) / 2).ToString(), "-3"},
        {(Int(-7) % 2).ToString(), "-1"},
        {(Int(7) % -2).ToString(), "1"},
        {Float("-0.0").ToString(), "0"},
        {Float("007.50").ToString(), "7.5"},
        {Float("100").ToString(), "100"},
        {(Float("0.1") + "0.2").ToString(), "0.3"},
        {(Float("1.5") - "1.50").ToString(), "0"},
        {(Float("-1.5") * "0.05").ToString(), "-0.075"},
        {(Float(1) / 3).ToString(), "0." + thirds},
        {(Float(-1) / 3).ToString(), "-0." + thirds},
        {(Float("1.5") / "0.25").ToString(), "6"},
        {Float("-3.99").ToInt().ToString(), "-3"},
        {Float(0.1F).ToString(), "0.1"},
        {Float(-1.5e10F).ToString(), "-15000000000"},
        {Float("-12.05").Absolute().ToString(), "12.05"},
    };
    for (const auto& [result, expected] : cases) {
        EXPECT_EQ(result, expected);
    }
    // Digits are counted from the left without the sign.
    EXPECT_EQ(Int("-407")[2], 7);
    struct Parts {
        const char *number, *whole, *fraction;
        std::size_t decimals;
        std::int64_t dotIndex;
        const char* digits;
    };
    // The dot index is the place of the point relative to the digits without leading zeros: "125"
    // with 2 is 12.5, and "5" with -1 is 0.05. A whole number has the fraction "0" but a length of
    // 0.
    for (const Parts& each : {Parts{"-12.5", "12", "5", 1, 2, "125"}, Parts{"0.05", "0", "05", 2, -1, "5"},
                              Parts{"100", "100", "0", 0, 3, "100"}, Parts{"0", "0", "0", 0, 1, "0"}}) {
        const Float number(each.number);
        EXPECT_EQ(number.IntPart(), each.whole) << each.number;
        EXPECT_EQ(number.FloatPart(), each.fraction) << each.number;
        EXPECT_EQ(number.FloatPartLength(), each.decimals) << each.number;
        EXPECT_EQ(number.DotIndex(), each.dotIndex) << each.number;
        EXPECT_EQ(number.BodyNoDotNoSignal(), each.digits) << each.number;
    }
    // Below zero the larger amount is the smaller number, and 1.5 against 1.25 can't be decided by
    // the count of digits.
    EXPECT_LT(Float("-1.5"), Float("-1.25"));
    EXPECT_LT(Int(-10), Int(9));
    // The longer number is greater although it begins with the smaller digit.
    EXPECT_GT(Int("10000000000000000000000"), Int("9999999999999999999999"));
    EXPECT_THROW(Int(1) / 0, std::runtime_error);
    EXPECT_THROW(Float(1) / "0.0", std::runtime_error);
}

} // namespace
} // namespace cafe
