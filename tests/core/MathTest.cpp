/*
 * Compares integer arithmetic, weighted drawing, rectangle tests and list helpers with fixed
 * expected results. Draws are compared exactly where the weights leave a single outcome, and
 * within a tolerance over thousands of tries where they don't. Calls that log an error are
 * announced with ExpectError at the start of their test, so a new failing call needs its message
 * announced there too.
 */
#include "../TestLog.h"

#include "core/MathTools.h"

#include <gtest/gtest.h>

#include <limits>
#include <set>

namespace cafe {
namespace {

constexpr std::int64_t kMost = std::numeric_limits<std::int64_t>::max();
constexpr std::int64_t kOdd = (std::int64_t{1} << 53) + 1; // a double can't hold it

struct MathTest : testing::Test {
    // Seeded with 1 and built anew with the fixture for each test, so one test's draws don't shift
    // another's. No test names it.
    engine::Random random{1};
};

TEST_F(MathTest, CountsChangeExactly) {
    using enum MathOperator;
    struct Case {
        std::int64_t a, b;
        MathOperator op;
        std::int64_t result;
    };
    // Add and Div work on amounts without sign: -5 and 3 give 8, -7 / 3 gives 2. Div rounds to the
    // nearest whole and a half to the even one, so 3.5 becomes 4 and 2.5 becomes 2. Results too
    // large stop at kMost, yet adding kMost itself leaves the first operand as it was. An operator
    // without a meaning returns the first operand.
    const Case cases[] = {
        {5, 3, Release, 2},
        {3, 5, Release, -2},
        {-5, 3, Add, 8},
        {5, -3, Add, 8},
        {kMost, 1, Add, kMost},
        {10, kMost, Add, 10},
        {4, 9, SetValue, 9},
        {4, kOdd, SetValue, kOdd},
        {4, 9, Reset, 1},
        {7, 2, Div, 4},
        {5, 2, Div, 2},
        {-7, 3, Div, 2},
        {5, 0, Div, kMost},
        {0, 0, Div, 0},
        {kOdd, 1, Mul, kOdd},
        {kMost / 2, 3, Mul, kMost},
        {-kMost - 1, 1, Div, kMost},
        {5, 3, static_cast<MathOperator>(7), 5},
    };
    for (const Case& each : cases) {
        // The last argument is what Reset answers: its row expects 1 although the operands are 4
        // and 9.
        EXPECT_EQ(MathTools::Calculate(each.a, each.b, each.op, 1), each.result)
            << each.a << " " << engine::EnumName(each.op) << " " << each.b;
    }
    // Fractions drop the sign as well: 1.5 + 2 is 3.5.
    EXPECT_EQ(MathTools::Calculate(1.5, -2, Add), 3.5);
}

TEST_F(MathTest, ItemsAreDrawnByWeight) {
    // Tallies 4000 draws by item. The items are themselves the indexes of their weights, so the
    // list passed in needs three entries.
    const auto draw = [](std::vector<int> weights) {
        std::vector<int> drawn(weights.size());
        for (int i = 0; i < 4000; ++i) {
            ++drawn[static_cast<std::size_t>(MathTools::ChooseDataByWeight(
                std::vector<int>{0, 1, 2}, [&](int item) { return weights[static_cast<std::size_t>(item)]; }))];
        }
        return drawn;
    };
    EXPECT_EQ(draw({0, 0, 5}), (std::vector{0, 0, 4000}));
    // With no weight at all the last item is taken, rather than none.
    EXPECT_EQ(draw({0, 0, 0}), (std::vector{0, 0, 4000}));
    EXPECT_EQ(draw({0, 5, 0}), (std::vector{0, 4000, 0}));
    const std::vector<int> mixed = draw({1, 0, 3});
    // One part in four of 4000 is 1000. The standard deviation is about 27, so 120 leaves more
    // than four of them on either side.
    EXPECT_NEAR(mixed[0], 1000, 120);
    EXPECT_EQ(mixed[1], 0);
    EXPECT_THROW(MathTools::ChooseDataByWeight(std::vector<DefaultWeight>{}), std::runtime_error);
}

TEST_F(MathTest, SeveralItemsAreDifferent) {
    ExpectError("随机数量小于想要获得的数量");
    ExpectError("==数组长度不够或者为空");
    const std::vector<int> items{1, 2, 3, 4, 5};
    const auto weight = [](int item) { return item; };
    // Taking as many as there are returns the list in its own order, so it can be compared
    // unsorted.
    EXPECT_EQ(MathTools::ChooseDataByWeight(items, 5, weight), items);
    // Asking for 6 of 5 gives nothing here, while RandSelect below gives the whole list.
    EXPECT_TRUE(MathTools::ChooseDataByWeight(items, 6, weight).empty());
    for (int i = 0; i < 100; ++i) {
        std::vector<int> four = MathTools::ChooseDataByWeight(items, 4, weight);
        // Sorting brings equal items together, so adjacent_find would notice one drawn twice.
        std::ranges::sort(four);
        EXPECT_EQ(four.size(), 4U);
        EXPECT_EQ(std::ranges::adjacent_find(four), four.end());

        four = MathTools::RandSelect(items, 4);
        std::ranges::sort(four);
        EXPECT_EQ(four.size(), 4U);
        EXPECT_EQ(std::ranges::adjacent_find(four), four.end());
    }
    EXPECT_EQ(MathTools::RandSelect(items, 6), items);

    std::set<std::int64_t> drawn;
    for (int i = 0; i < 100; ++i) {
        drawn.insert(EngineExtensions::ToRandomValue(std::vector<std::string>{"-1", "1"}));
    }
    // Both limits can be drawn, even when they arrive as texts.
    EXPECT_EQ(drawn, (std::set<std::int64_t>{-1, 0, 1}));
    // Equal limits at the very top must not overflow while the size of the range is worked out.
    EXPECT_EQ(EngineExtensions::ToRandomValue(std::vector{kMost, kMost}), kMost);
    // A single number is no range and gives 0.
    EXPECT_EQ(EngineExtensions::ToRandomValue(std::vector<std::int64_t>{3}), 0);
}

// Every prize weighs 1, so only the limits tell them apart. Equality includes max, which matters
// when drawn prizes are counted.
struct Prize {
    std::string name;
    int max;
    std::string GetKey() const { return name; }
    int GetMax() const { return max; }
    int GetPow() const { return 1; }
    bool operator==(const Prize&) const = default;
};

TEST_F(MathTest, PrizesRepeatUpToTheirLimit) {
    std::vector<Prize> drawn;
    // The limit counts repeats after the first draw, so two prizes with limit 0 yield one each.
    // The third can't be had: the answer is false, but the two stay in the list.
    EXPECT_FALSE(MathTools::ChooseDataByWeightAndLimit(std::vector<Prize>{{"a", 0}, {"b", 0}}, 3, drawn));
    EXPECT_EQ(drawn.size(), 2U);
    EXPECT_TRUE(MathTools::ChooseDataByWeightAndLimit(std::vector<Prize>{{"a", 2}, {"b", 0}}, 4, drawn));
    // "a" may come 1 + 2 times and "b" once, which is exactly the 4 asked for, so the result
    // doesn't depend on chance.
    EXPECT_EQ(std::ranges::count(drawn, Prize{"a", 2}), 3);
}

TEST_F(MathTest, Chances) {
    int times = 0;
    for (int i = 0; i < 4000; ++i) {
        EXPECT_FALSE(MathTools::Simulation(0));
        times += MathTools::Simulation(0.25F) ? 1 : 0;
    }
    EXPECT_NEAR(times, 1000, 120);
}

// The place is the corner with the smallest coordinates, not the centre: a square of 3 at 0
// contains one of 1 at 2, as 2 + 1 = 3.
struct Square final : ILogicRect {
    Square(float x, float y, float size = 1) : place{x, y}, width(size) {}
    Vec2 GetLogicPos() const override { return place; }
    Vec2 GetLogicSize() const override { return {width, width}; }
    Vec2 place;
    float width;
};

TEST_F(MathTest, FieldsOfABoard) {
    using Board = LogicRectExtendMethod;
    // A shared strip of 0.05 still counts as touching, one of 0.2 as overlapping.
    EXPECT_FALSE(Board::IsOverlaps(Square(0, 0), Square(0.95F, 0)));
    EXPECT_TRUE(Board::IsOverlaps(Square(0, 0), Square(0.8F, 0)));
    EXPECT_TRUE(Board::IsContains(Square(0, 0, 3), Square(2, 2)));
    EXPECT_FALSE(Board::IsContains(Square(0, 0, 3), Square(2.5F, 2)));
    // A rectangle contains its equal only when some tolerance is given.
    EXPECT_TRUE(ExtendMethods::Contains({0, 0, 1, 1}, {0, 0, 1, 1}, 0.01F));
    EXPECT_FALSE(ExtendMethods::Contains({0, 0, 1, 1}, {0, 0, 1, 1}));
}

// Declared out of numerical order on purpose of the test below, which steps through the values as
// 0, 10, 20, 30.
enum class Rank { Gold = 20, Nil = 0, Bronze = 10, King = 30 };
BOOST_DESCRIBE_ENUM(Rank, Gold, Nil, Bronze, King)

TEST_F(MathTest, Lists) {
    ExpectError("orderList.Count==0");
    using namespace ExtendMethods;
    const std::vector<std::tuple<Rank, int, Rank>> ranks{{Rank::Bronze, 1, Rank::Gold},
                                                         {Rank::Bronze, 2, Rank::King},
                                                         {Rank::Bronze, 3, Rank::Bronze},
                                                         {Rank::King, 1, Rank::King}};
    // Steps follow the values, not the declaration: Bronze (10) goes to Gold (20), then King (30).
    // A step past the last one returns the starting value instead of going round.
    for (const auto& [from, steps, to] : ranks) {
        EXPECT_EQ(GetNextEnum(from, steps), to);
    }

    const auto itself = [](int key) { return key; };
    const std::vector<int> rising{1, 3, 5};
    // The place is that of the first element not below the key: 4 lands on 5 at index 2, and 6 is
    // past the end at 3.
    for (const auto& [key, place] : std::map<int, int>{{0, 0}, {1, 0}, {3, 1}, {4, 2}, {6, 3}}) {
        EXPECT_EQ(GetIndex(rising, key, itself), place) << key;
    }
    EXPECT_EQ(GetIndex(std::vector<int>{}, 1, itself), -1);

    // Next gives the first element above the value, the last one if there is none, and a plain 0
    // for an empty list.
    EXPECT_EQ(Next(rising, 2, std::less<>()), 3);
    EXPECT_EQ(Next(rising, 9, std::less<>()), 5);
    EXPECT_EQ(Next(std::vector<int>{}, 9, std::less<>()), 0);

    using Rows = std::vector<std::vector<int>>;
    // The flag fills the last row up with zeros; a list that divides evenly gets no extra row.
    EXPECT_EQ(CastSplit(std::vector{1, 2, 3, 4, 5}, 2, true), (Rows{{1, 2}, {3, 4}, {5, 0}}));
    EXPECT_EQ(CastSplit(std::vector{1, 2, 3, 4}, 2, true), (Rows{{1, 2}, {3, 4}}));
    EXPECT_EQ(CastSplit(std::vector{1, 2, 3}, 2), (Rows{{1, 2}, {3}}));

    for (int i = 0; i < 50; ++i) {
        // The limits may come in either order and the upper one is left out, so 3 and 1 give 1 or
        // 2. Equal limits give that number.
        const int drawn = RandStr2Int(std::vector<std::string>{"3", "1"});
        EXPECT_TRUE(drawn == 1 || drawn == 2);
    }
    EXPECT_EQ(RandStr2Int(std::vector<std::string>{"5", "5"}), 5);
    EXPECT_EQ(Last(rising), 5);
    EXPECT_EQ(Last(std::vector<int>{}, 7), 7);
    // Empty texts inside keep their separator, those at the end lose it.
    EXPECT_EQ(GetString(std::vector<std::string>{"a", "", "b", ""}, ','), "a,,b");
    std::map<std::string, int, std::less<>> dic;
    // The result is a reference into the map: the new 5 becomes 6 in place, and the second call
    // finds it without using its own maker.
    ++TryGetOrNewDicValue(dic, "a", [] { return 5; });
    EXPECT_EQ(TryGetOrNewDicValue(dic, "a", [] { return 0; }), 6);
    EXPECT_EQ(GetRandElement(std::vector<int>{}), 0);
    EXPECT_EQ(GetRandElement(rising, 3).size(), 3U);
}

} // namespace
} // namespace cafe
