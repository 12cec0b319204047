/*
 * Holds the text commands that drive the game to their exact answers and effects: errors, the way
 * back to the hall, caused guests and the clock. Answer hands back the reply for comparison, even
 * a refusal, while Do is used for steps that are expected to work. Changing the wording of a reply
 * breaks these tests as it would break scripts.
 */
#include "../GameWorld.h"

#include "api/Matches.h"
#include "branches/managers/SubbranchFindShopManagerViewController.h"
#include "characters/customers/CustomerFactory.h"
#include "engine/scene/Node.h"
#include "viproom/games/MiniGameController.h"

namespace cafe {
namespace {

// Scripts and people lean on the answers.
using DriverTest = GameWorld;

// Throws from Step, so the error comes up while the engine runs a frame and not in the command's
// own code.
struct Thrower final : engine::Component {
    void Step() override { throw std::runtime_error("the fuse has blown"); }
    FIELDS(Thrower, engine::Component)
};

// Stepping, tapping and the monkey all let frames run, so each has to report the error. Once the
// node is gone, the next step answers ok: an error belongs to its command and doesn't stick to
// later ones.
TEST_F(DriverTest, AnErrorInTheLogFailsTheCommandDuringWhichItWasWritten) {
    Do("enter");
    ExpectError("the fuse has blown");
    engine::Node& node = engine::Node::Make("Fuse");
    node.Add<Thrower>();
    for (const char* const line : {"step 1", "tap 1 1", "monkey 1 1"}) {
        const std::string answer = Answer(line);
        EXPECT_TRUE(answer.starts_with("error: ") && answer.find("the fuse has blown") != std::string::npos) << answer;
    }
    // Destroyed at once, since a node that lived into the next step would throw again.
    node.DestroyNow();
    EXPECT_EQ(Answer("step 1"), "ok");
}

TEST_F(DriverTest, AWrongCommandSaysWhatIsWrongAndChangesNothing) {
    // What follows the # is a remark and takes no part in the command.
    ASSERT_EQ(Answer("enter   # into the hall"), "ok");
    // Missing, malformed and impossible arguments with their exact answers. The usual number
    // parsers of C++ accept inf and nan, so these need a refusal of their own.
    const std::pair<const char*, const char*> cases[] = {
        {"enter hall", "error: there is no way to hall"},
        {"step", "error: a number is missing"},
        {"step soon", "error: soon is not a number"},
        {"step -1", "error: time doesn't run backwards"},
        {"step inf", "error: inf is not a number"},
        {"step nan", "error: nan is not a number"},
        {"await", "error: what to wait for is missing"},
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
        {"cause rain", "error: no rain can be caused here"},
        {"advert", "error: advert watch or skip or none"},
        {"monkey", "error: a number is missing"},
    };
    const std::int64_t before = Coins();
    for (const auto& [line, answer] : cases) {
        EXPECT_EQ(Answer(line), answer) << line;
    }
    // An unknown command is answered with the list of commands, which ends with quit.
    EXPECT_TRUE(Answer("dance").ends_with("  quit ")) << "all commands there are";
    EXPECT_EQ(Coins(), before);
}

// Three places that enter has to find its way out of: a running match, a running mini game and an
// open card in the branches. The first two are seen to be running, or are waited for, before enter
// is sent.
TEST_F(DriverTest, TheWayToTheHallLeadsOutOfGamesAndPastTheJobFairsCard) {
    Do("enter club");
    Do("cause match_1001");
    Do("step 9");
    ASSERT_TRUE(api::Matches::Get().IsPlaying());
    ASSERT_EQ(Answer("enter"), "ok");
    EXPECT_FALSE(api::Matches::Get().IsPlaying());

    Do("cause Game1003");
    Do("await StartGameButton");
    Do("tap StartGameButton");
    Do("await ControlButton");
    ASSERT_EQ(Answer("enter"), "ok");
    EXPECT_FALSE(MiniGameController::Instance().IsMiniGameRun());

    Do("enter branches");
    SubbranchFindShopManagerViewController::Instance().Open();
    Do("step 1");
    Do("tap Who");
    ASSERT_EQ(Answer("enter"), "ok");
    // Shop can be tapped again, so the card no longer lies over the hall.
    EXPECT_TRUE(Tap("Shop"));
}

TEST_F(DriverTest, GuestsAreCausedAsLongAsTheLineAtTheBarHasAPlace) {
    // A bound, so that a line that never fills up fails the test instead of looping forever.
    constexpr int kMany = 50;
    Do("enter");
    int guests = 0;
    while (guests < kMany && Answer("cause cus_1008") == "ok") {
        // Gives the new guest a second to appear before he is looked for.
        Do("step 1");
        EXPECT_TRUE(Has("cus_1008"));
        ++guests;
    }
    EXPECT_GT(guests, 1);
    EXPECT_LT(guests, kMany);
    EXPECT_TRUE(CustomerFactory::IsCustomerQueueFull(false));
}

// While the player is away or the time isn't known, the game waits; the calendar doesn't.
TEST_F(DriverTest, TheClockGoesOnWhileThePlayerIsAway) {
    const auto now = [this] { return std::stoll(Do("clock")); };
    ASSERT_EQ(Answer("enter"), "ok");
    Do("clock 1700000000");
    for (const char* const line : {"pause", "step 100", "resume"}) {
        ASSERT_EQ(Answer(line), "ok");
    }
    // The 100 seconds stepped between pause and resume count in full.
    EXPECT_EQ(now(), 1'700'000'100);
    Do("clock +60");
    EXPECT_EQ(now(), 1'700'000'160);
    Do("clock off");
    // Refused while the time is unknown, and not made up for later: after clock on it is still 160
    // past the round number, not 220.
    EXPECT_EQ(Answer("clock +60"), "error: the time isn't known");
    Do("clock on");
    EXPECT_EQ(now(), 1'700'000'160);
}

// Time that passed while the game was paused has to outlast both a reopen and a fresh Start, to
// the second.
TEST_F(DriverTest, ACalendarNeverGoesBackWhenTheGameIsStartedAgain) {
    // Returns the clock's reading after the absence, which the restarted game must show again.
    const auto leaveFor = [this](int seconds) {
        Do("pause");
        Do(Format("step {}", seconds));
        Do("resume");
        return engine::Clock::Get().Utc();
    };
    std::int64_t left = leaveFor(5000);
    Do("reopen");
    EXPECT_EQ(engine::Clock::Get().Utc(), left);
    left = leaveFor(5000);
    Start();
    EXPECT_EQ(engine::Clock::Get().Utc(), left);
}

} // namespace
} // namespace cafe
