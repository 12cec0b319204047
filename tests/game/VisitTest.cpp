/*
 * Plays longer visits to the café and checks what a player would notice: something to do in the
 * first minutes, a full hall, a broken computer and a smell. The helpers work on the text of the
 * tree command, in which names are searched with a space before them, and often after them, to
 * match a whole name or its beginning. Pops can open at many moments, so the tests close them
 * before they tap something in the hall.
 */
#include "HallPlayer.h"
#include "config/LanguageManager.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "hall/seats/HallPCController.h"

namespace cafe {
namespace {

// The café as a player meets it, from the first guest to a bad day.
struct VisitTest : HallPlayer {
    int Count(const std::string& what) const {
        const std::string seen = Do("tree");
        int count = 0;
        // Goes on one character after each find, so overlapping matches would count as well.
        for (std::size_t at = seen.find(what); at != std::string::npos; at = seen.find(what, at + 1)) {
            ++count;
        }
        return count;
    }
    void ClosePops() const {
        // Enter closes the pops one after another, and the loop ends only when none is left. The
        // space before Pop_ keeps a StackPop_ from counting, which Buy puts away by itself.
        while (Has(" Pop_")) {
            Do("enter");
            Do("step 0.5");
        }
    }
    void Buy(const std::string& page, const std::vector<std::string>& ids) const {
        ClosePops();
        Do("tap Shop");
        Do("step 0.5");
        Do("tap " + page);
        Do("step 0.1");
        for (const std::string& id : ids) {
            OpenCard(id);
            Do("tap Buy");
            if (id == "Dec_Desk5_1") { // it is delivered
                Do("clock +60");
                Do("step 1.5");
                Do("tap Buttons/Use");
            }
            if (Has("StackPop_")) {
                Do("tap 4 1100");
            }
        }
        ClosePops();
    }
};

TEST_F(VisitTest, TheFirstMinutesNeverLeaveThePlayerWithoutSomethingToDo) {
    constexpr double kTurn = 0.5;
    double firstGuest = -1, firstCoins = -1, idle = 0, longest = 0;
    for (double now = 0; now < 180; now += kTurn) {
        // Keeps the first moment: once it is no longer -1, later sightings leave it alone.
        firstGuest = firstGuest < 0 && Has(" cus_") ? now : firstGuest;
        firstCoins = firstCoins < 0 && Has(" Drop_coins") ? now : firstCoins;
        bool hasDone = false;
        for (const char* const what : {"Close", "PlayGameBubble", "Drop_coins", "Rubbish"}) {
            // Tap stands before the ||, so all four things are tried in each turn even if an
            // earlier one was there.
            hasDone = Tap(what) || hasDone;
        }
        // Counts the time without anything to tap. Twenty empty turns in a row make 10 seconds and
        // fail the test.
        idle = hasDone ? 0 : idle + kTurn;
        longest = std::max(longest, idle);
        Do("step 0.45");
    }
    EXPECT_GE(firstGuest, 0);
    EXPECT_LT(firstGuest, 10);
    EXPECT_GE(firstCoins, 0);
    EXPECT_LT(firstCoins, 40);
    EXPECT_LT(longest, 10);
}

// It takes the place of half a wall, and all taps beside it.
TEST_F(VisitTest, TheSidePanelOpensOnlyWhenItIsWanted) {
    ClosePops();
    EXPECT_FALSE(Has(" Settings "));
    Do("tap Menu");
    Do("step 0.5");
    EXPECT_TRUE(Has(" Settings "));
}

TEST_F(VisitTest, AFullHallHasAGuestOnEachOfItsTwelveSeats) {
    Do("goods goods_gold +2000000");
    Do("goods goods_vip +2000");
    // Desks 2 to 6 and their computers join the first desk, which makes six desks for the twelve
    // seats.
    Buy("DecorTab", {"Dec_Desk2_1", "Dec_PC2_1", "Dec_Desk3_1", "Dec_PC3_1", "Dec_Desk4_1", "Dec_PC4_1", "Dec_Desk5_1",
                     "Dec_PC5_1", "Dec_Desk6_1", "Dec_PC6_1"});
    Buy("GamesTab", {"pcgame_1002", "pcgame_1003", "pcgame_1004", "pcgame_1005", "pcgame_1006", "pcgame_1007",
                     "pcgame_1008", "pcgame_1009"});
    for (int i = 0; i < 120 && Count(" PlayGameBubble ") < 12; ++i) {
        Do("step 1");
        ClosePops();
    }
    EXPECT_EQ(Count(" PlayGameBubble "), 12);
    const std::string stats = Do("stats");
    // The searched words are 13 characters long, so the number is read from right behind them.
    EXPECT_LE(std::stoi(stats.substr(stats.find("drawing calls") + 13)), 20) << stats;
}

TEST_F(VisitTest, ABrokenComputerIsUsedByNobodyUntilItIsRepaired) {
    const auto isFree = [] { return HallPCController::Instance().GetUseablePCs().size(); };
    const std::size_t seats = isFree();
    ASSERT_GT(seats, 0U);
    HallPCController::Instance().SetIsDamaged(HallDecorateTypeEnum::PC1, HallPCOrientationEnum::Top, true);
    // One side of one desk is broken, so exactly one seat drops out.
    EXPECT_EQ(isFree(), seats - 1);
    ClosePops();
    Do("tap Mark");
    Do("step 0.6");
    Do("advert watch");
    Do("tap Film");
    // Waits at most 50 seconds for the film to end and the pop to close.
    for (int i = 0; i < 100 && Has(" Pop_ReparePC"); ++i) {
        Do("step 0.5");
    }
    EXPECT_FALSE(HallPCController::Instance().GetIsDamaged(HallDecorateTypeEnum::PC1, HallPCOrientationEnum::Top));
    EXPECT_FALSE(Has(" Mark "));
}

TEST_F(VisitTest, NobodyStaysInASmellyHallUntilItIsSwept) {
    // Looks once a second for a minute. A complaint that stays on show is counted several times,
    // so the number only tells none from some.
    const auto complaints = [this] {
        int heard = 0;
        for (int i = 0; i < 60; ++i) {
            ClosePops();
            Do("step 1");
            for (const char* const words : {"Smell1", "Smell2", "Smell3", "Smell4"}) {
                heard += Has(ExtendMethods::ToLanguage(std::string("Chat_") + words)) ? 1 : 0;
            }
        }
        return heard;
    };
    EXPECT_EQ(complaints(), 0);
    // Lets rubbish pile up to twelve pieces, with an upper bound in case it doesn't.
    for (int i = 0; i < 50 && Count(" Rubbish ") < 12; ++i) {
        Do("step 15");
        ClosePops();
    }
    EXPECT_GT(complaints(), 0);
    // Tap returns false when no rubbish is left, which ends the sweeping.
    for (int i = 0; i < 100 && Tap("Rubbish"); ++i) {
        Do("step 1.6");
        ClosePops();
    }
    Do("step 20"); // those who had smelled it are gone
    EXPECT_EQ(complaints(), 0);
}

} // namespace
} // namespace cafe
