#include "../TestFolder.h"

#include "drive/Driver.h"
#include "game/Game.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <sstream>

namespace cafe {
namespace {

// Scripts and people lean on the answers.
struct DriverTest : testing::Test {
    std::unique_ptr<drive::Driver> game;

    DriverTest() {
        engine::EngineOptions options;
        options.content = ContentFolder();
        options.saves = TestFolder("driver");
        options.seed = 3;
        options.sound = false;
        game = std::make_unique<drive::Driver>(options);
    }
    // The answer's last line.
    std::string Answer(const std::string& line) const {
        std::istringstream in(line);
        std::ostringstream out;
        game->Run(in, out);
        const std::string text = out.str();
        return text.substr(text.rfind('\n', text.size() - 2) + 1, text.size() - text.rfind('\n', text.size() - 2) - 2);
    }
};

TEST_F(DriverTest, AWrongCommandSaysWhatIsWrongAndChangesNothing) {
    ASSERT_EQ(Answer("enter   # into the hall"), "ok");
    const std::pair<const char*, const char*> cases[] = {
        {"enter hall", "error: enter [gallery]"},
        {"step", "error: a number is missing"},
        {"step soon", "error: soon is not a number"},
        {"step -1", "error: time doesn't run backwards"},
        {"step inf", "error: inf is not a number"},
        {"step nan", "error: nan is not a number"},
        {"tap", "error: what to tap is missing"},
        {"tap Nobody", "error: nothing here is called Nobody"},
        {"hold Shop", "error: hold WHAT SECONDS"},
        {"drag 1 2 3", "error: a number is missing"},
        {"type", "error: a text is missing"},
        {"tree Nobody", "error: nothing here is called Nobody"},
        {"shot", "error: a file is missing"},
        {"shot /no/such.png", "error: /no/such.png: No such file or directory"},
        {"record", "error: a name is missing"},
        {"record Nothing", "error: no record Nothing"},
        {"goods", "error: an id is missing"},
        {"goods goods_nothing", "error: no goods goods_nothing"},
        {"goods goods_gold +many", "error: +many is not a number"},
        {"goods goods_gold -1000000", "error: goods_gold can't change by -1000000"},
        {"clock noon", "error: noon is not a number"},
        {"advert", "error: advert watch or skip or none"},
        {"monkey", "error: a number is missing"},
    };
    std::ostringstream before, after;
    game->Do("goods goods_gold", before);
    for (const auto& [line, answer] : cases) {
        EXPECT_EQ(Answer(line), answer) << line;
    }
    EXPECT_EQ(Answer("dance"), "  quit ") << "all commands there are";
    game->Do("goods goods_gold", after);
    EXPECT_EQ(after.str(), before.str());
}

// While the player is away or the time isn't known, the game waits; the calendar doesn't.
TEST_F(DriverTest, TheClockGoesOnWhileThePlayerIsAway) {
    const auto now = [this] {
        std::ostringstream out;
        game->Do("clock", out);
        return std::stoll(out.str());
    };
    ASSERT_EQ(Answer("enter"), "ok");
    ASSERT_EQ(Answer("clock 1700000000"), "ok");
    for (const char* const line : {"pause", "step 100", "resume"}) {
        ASSERT_EQ(Answer(line), "ok");
    }
    EXPECT_EQ(now(), 1'700'000'100);
    ASSERT_EQ(Answer("clock +60"), "ok");
    EXPECT_EQ(now(), 1'700'000'160);
    ASSERT_EQ(Answer("clock off"), "ok");
    EXPECT_EQ(Answer("clock +60"), "error: the time isn't known");
    ASSERT_EQ(Answer("clock on"), "ok");
    EXPECT_EQ(now(), 1'700'000'160);
}

} // namespace
} // namespace cafe
