/*
 * Plays each offer of a film three ways, with no film, a skipped one and a watched one, and checks
 * that only the last gives what was promised. An Offer carries the commands that bring it about
 * and a function that measures the promise, so one test body serves them all. A further test
 * covers a film that mustn't start at all.
 */
#include "../GameWorld.h"

#include "goods/bag/InBagItemUserData.h"
#include "hall/boosts/ExtraCoinsUserData.h"
#include "hall/boosts/GameAccelUserData.h"
#include "startup/GameDataManager.h"
#include "viproom/VipRoomUserData.h"

namespace cafe {
namespace {

template <class T>
T& Saved() {
    return GameDataManager::Record<T>();
}

// Adds up all kinds of items, so the test needn't know which one an offer gives.
std::int64_t InBag() {
    std::int64_t count = 0;
    for (const auto& [id, item] : Saved<InBagItemUserData>().Items) {
        count += item.Count;
    }
    return count;
}

// Turns the digits of the id into a number, Game1002 into 1002, so that another game shows as a
// changed value. The id must contain a digit.
std::int64_t GameOfTheDay() {
    const std::string& id = Saved<VipRoomUserData>().VipGameID;
    return std::stoll(id.substr(id.find_first_of("0123456789")));
}

// A film that the player is offered, and what it promises him.
struct Offer {
    const char* place; // as reports name it
    // Commands separated by commas: before runs once, open ahead of each of the three films. The
    // button is what starts the film.
    const char *before, *open, *button;
    // Read before and after the film. Only whether the value has changed counts, not by how much.
    std::function<std::int64_t()> promised;
    // Preparation in code after the before commands. The default does nothing; the offer of more
    // games uses it to spend those that are left.
    std::function<void()> given = [] {};
};
// GoogleTest finds this by the argument's type and prints the place instead of the object's bytes.
void PrintTo(const Offer& offer, std::ostream* out) {
    *out << offer.place;
}

// Most open texts start with enter, which leaves behind whatever the previous round has opened.
// The last one is empty, because its rounds all go on at the wheel.
const Offer kOffers[] = {
    {"额外金币", "enter, cause regulars, visitors off, goods goods_vip +30, step 2", "enter, tap ExtraCoin, step 0.5",
     "Film", [] { return Saved<ExtraCoinsUserData>().benefitEndTimestamp; }},
    {"大厅加速", "enter, cause regulars, visitors off", "enter, hold Accel 60, await Pop_AddAccel, step 0.5", "Film",
     [] { return Saved<GameAccelUserData>().CurrentValue > 50 ? 1 : 0; }}, // a little comes back by itself
    {"大厅收益翻倍", "enter, visitors off, clock +86400, restart, enter, cause regulars",
     "enter, await PlaceAward/Bubble, enter, tap PlaceAward/Bubble, step 0.5", "Double", InBag},
    {"包间收益翻倍", "enter viproom, enter, cause VIPDec_TV_1, clock +3600",
     "enter, await Income/Bubble, tap Income/Bubble, step 0.5", "Double", InBag},
    {"增加包间游戏次数", "enter viproom, enter", "enter, tap VipGames, step 0.5", "Film",
     [] { return std::int64_t{Saved<VipRoomUserData>().SurplusPlayGameNum}; },
     [] { Saved<VipRoomUserData>().CutPlayGameCount(Saved<VipRoomUserData>().SurplusPlayGameNum); }},
    // It was drawn before the game was closed.
    {"刷新包间游戏", "enter viproom, enter, cause Game1001, step 1, enter, cause Game1002, restart",
     "enter viproom, enter, tap VipGames, step 3", "Another", GameOfTheDay},
    {"再抽一次",
     "enter viproom, enter, cause Game1002, await StartGameButton, tap StartGameButton, await "
     "MiniGameCommonStartIntro, "
     "step 4.3, hold 320 700 3, await MiniGameCommonResultPanel, step 1, tap Next, await Pop_VipGameLottery, step 1, "
     "tap Spin, step 7",
     "", "Spin", InBag},
};

struct FilmsTest : GameWorld, testing::WithParamInterface<Offer> {
    // Splits at commas and drops the spaces in front: "enter, tap Film" runs enter and then tap
    // Film. An empty text runs nothing, and a command can't contain a comma itself.
    void DoAll(const std::string& commands) const {
        std::istringstream all(commands);
        for (std::string command; std::getline(all >> std::ws, command, ',');) {
            Do(command);
        }
    }
};

TEST_P(FilmsTest, OnlyAWholeOneKeepsItsPromise) {
    const Offer& offer = GetParam();
    DoAll(offer.before);
    offer.given();
    // The two endings that give nothing come first, so the offer is still unused when the watched
    // one has its turn.
    for (const char* const end : {"none", "skip", "watch"}) {
        SCOPED_TRACE(end);
        DoAll(offer.open);
        const std::int64_t had = offer.promised();
        Do("events");
        Do(Format("advert {}", end));
        Do(Format("tap {}", offer.button));
        Do("step 20"); // with what it brings about
        // The report is expected for all three endings, even when there was no film.
        EXPECT_NE(Do("events").find(Format("触发方式={}", offer.place)), std::string::npos);
        EXPECT_EQ(offer.promised() != had, end == std::string("watch"));
    }
}

// The boost ends at a time stamp, so it can't begin while the clock is off. The tap must then
// neither report a film nor close the pop.
TEST_F(GameWorld, NoFilmPlaysForDoubleCoinsThatCouldNotBegin) {
    for (const char* const command : {"enter", "cause regulars", "goods goods_vip +30", "enter", "tap ExtraCoin",
                                      "step 0.5", "clock off", "advert watch", "events", "tap Film", "step 5"}) {
        Do(command);
    }
    EXPECT_EQ(Do("events").find("额外金币"), std::string::npos);
    EXPECT_TRUE(Has("Pop_ExtraCoins"));
}

// With an empty prefix the tests are listed as FilmsTest, without a leading slash.
INSTANTIATE_TEST_SUITE_P(, FilmsTest, testing::ValuesIn(kOffers));

} // namespace
} // namespace cafe
