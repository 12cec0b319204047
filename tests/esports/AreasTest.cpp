/*
 * Buys levels for the club's areas, first through the purchase operation and then by tapping
 * through the pop and the office. The tests set state and goods with Build and Have, buy, and
 * compare the record, the goods left and the events heard. A level within a state keeps the area's
 * ID, while the step beyond its last level brings a new ID at level 1, and each of the two raises
 * its own event. Other tests look at timing: double taps, a film offered right after a purchase,
 * and a game killed just after saving.
 */
#include "ClubWorld.h"

#include "api/Club.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "esports/areas/StackPop_ESports_AreaBuild.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"

namespace cafe {
namespace {

struct AreasTest : ClubWorld {
    static std::string State(Area area) { return Format("{} {}", Entry(area).ID, Entry(area).Level); }
    std::string Paid() const { return Format("{} {}", Count("goods_gold"), Count("goods_chip")); }
};

TEST_F(AreasTest, ALevelCostsWhatItsRowSaysAndNothingWhenItIsRefused) {
    // The prices follow from what is left: level 2 of ReplayArea_1 costs 4000 - 600 = 3400 coins
    // and no chips, and rebuilding from level 5 costs 10000 - 200 = 9800 coins and 40 - 10 = 30
    // chips. The 600 members are needed for rebuilding too, so 599 are refused.
    const struct {
        const char *name, *state;
        int level;
        std::int64_t coins, chips, members;
        const char *after, *left; // the state, and coins and chips
        bool isUsed = false;
    } cases[] = {
        {"an empty corner is built", "ReplayArea_0", 1, 3000, 0, 0, "ReplayArea_1 1", "0 0"},
        {"a coin too few", "ReplayArea_0", 1, 2999, 0, 0, "ReplayArea_0 1", "2999 0"},
        {"a level within the state", "ReplayArea_1", 2, 4000, 7, 0, "ReplayArea_1 3", "600 7"},
        {"somebody trains there", "ReplayArea_1", 2, 4000, 7, 0, "ReplayArea_1 2", "4000 7", true},
        {"rebuilding costs chips as well", "ReplayArea_1", 5, 10000, 40, 600, "ReplayArea_2 1", "200 10"},
        {"a chip too few", "ReplayArea_1", 5, 10000, 29, 600, "ReplayArea_1 5", "10000 29"},
        {"a member too few", "ReplayArea_1", 5, 10000, 40, 599, "ReplayArea_1 5", "10000 40"},
        {"the top", "ReplayArea_3", 10, 9000000, 999, 99999, "ReplayArea_3 10", "9000000 999"},
    };
    std::string heard;
    MEventCentre::AddListener<OnESportsAreaLevelUpArgs>(
        MEventType::OnESportsAreaLevelUp, [&](const auto& args) { heard = Format("level {}", args._CurLevel); });
    MEventCentre::AddListener<OnESportsAreaChangedArgs>(MEventType::OnESportsAreaChanged,
                                                        [&](const auto& args) { heard = args._CurAreaID; });
    Build(Area::SponsorArea, "SponsorArea_1"); // others ask for it
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        Build(Area::ReplayArea, each.state, each.level);
        Have("goods_gold", each.coins);
        Have("goods_chip", each.chips);
        Have("goods_vip", each.members);
        // The cases share one game, so the trainee of an earlier case has to be cleared here.
        Member(0).TrainInfo.trainTargetType = each.isUsed ? "ReplayArea" : "";
        const std::string before = State(Area::ReplayArea);
        heard.clear();

        // Both are made before either buys, like two presses on the same button. The second must
        // notice that the level it was made for has been bought.
        ESportsAreaLevelUpPurchaseOperation first(Area::ReplayArea), second(Area::ReplayArea);
        // A case whose state doesn't change is one that expects a refusal, so the expected answer
        // is derived from the states.
        EXPECT_EQ(first.Purchase(), before != each.after);
        EXPECT_EQ(State(Area::ReplayArea), each.after);
        EXPECT_EQ(Paid(), each.left);
        // A changed ID means rebuilding, which is heard as the new ID. Otherwise the new level is
        // heard, and after a refusal nothing.
        const bool isRebuilt = Entry(Area::ReplayArea).ID != each.state;
        EXPECT_EQ(heard, before == each.after ? ""
                         : isRebuilt          ? Entry(Area::ReplayArea).ID
                                              : Format("level {}", Entry(Area::ReplayArea).Level));

        // The second press of an impatient player comes too late, whatever he has.
        if (before != each.after) {
            EXPECT_FALSE(second.SetClaimGoods());
            EXPECT_EQ(State(Area::ReplayArea), each.after);
        }
    }
}

TEST_F(AreasTest, AFilmMakesUpForTheLastCoins) {
    using Pop = StackPop_ESports_AreaBuild;
    Build(Area::ReplayArea, "ReplayArea_1", 2); // 3400 coins, of which he needs 80 %
    Do("advert watch");
    // 80 % of 3400 is 2720: one coin less is too few, and with 3400 he can pay in full and needs
    // no film. The offered case stands last because its tap starts the film and so raises the
    // level.
    const struct {
        std::int64_t coins;
        bool isOffered;
    } cases[] = {{2719, false}, {3400, false}, {2720, true}};
    for (const auto& each : cases) {
        Have("goods_gold", each.coins);
        Pop::Show(Area::ReplayArea);
        Do("step 0.3");
        EXPECT_EQ(Tap("Buttons/Film"), each.isOffered) << each.coins;
    }
    Do("await \"升级成功！\"");
    EXPECT_EQ(State(Area::ReplayArea), "ReplayArea_1 3");
    // The film covers only the missing 680 coins; the 2720 he had are spent.
    EXPECT_EQ(Count("goods_gold"), 0);
}

// The film for the next level comes up beside the finger.
TEST_F(AreasTest, ADoubleTapStartsNoFilm) {
    Build(Area::ReplayArea, "ReplayArea_1", 1);
    // The first 2400 pay for the level at hand. The 2800 left over lie between 2720 and 3400, so
    // the film for the next level is offered at once.
    Have("goods_gold", 2400 + 2800);
    StackPop_ESports_AreaBuild::Show(Area::ReplayArea);
    Do("step 0.5");
    Do("tap Buttons/Buy");
    Do("step 0.5");
    // The button is there and takes the tap, but so soon after the purchase no film may start. The
    // same tap works 0.6 seconds later.
    EXPECT_TRUE(Tap("Buttons/Film"));
    Do("step 0.5");
    EXPECT_FALSE(Has("FilmScreen"));
    Do("step 0.1");
    Do("tap Buttons/Film");
    Do("await FilmScreen");
}

// What is saved in one frame reaches the files together, and so do level and price.
TEST_F(AreasTest, AKilledGameHasNeitherBuiltForNothingNorPaidForNothing) {
    Build(Area::ReplayArea, "ReplayArea_1", 2);
    Have("goods_gold", 10000);
    // Puts the prepared state and coins into an earlier frame than the purchase, so that the kill
    // tests the purchase alone.
    Do("step 0.1");
    ASSERT_TRUE(ESportsAreaLevelUpPurchaseOperation(Area::ReplayArea).Purchase());
    GameDataSaveBufferHelper::WriteAll(); // what was saved in this frame, and no later one
    Kill();
    Do("enter");
    EXPECT_EQ(State(Area::ReplayArea), "ReplayArea_1 3");
    EXPECT_EQ(Count("goods_gold"), 10000 - 3400);
}

// Rebuilding closes the pop and the office below it; a level within the state leaves both open.
TEST_F(AreasTest, TheOfficeClosesWhenThereIsSomethingNewToSee) {
    Build(Area::PTArea, "PTArea_1", 1);
    Have("goods_gold", 100000);
    api::Club::Get().OpenAreaPage();
    Do("step 0.5");
    Do("tap View/PTArea");
    Do("step 0.5");
    Do("tap Buttons/Buy");
    Do("tap Buttons/Buy"); // a double tap means one level, not the next, dearer one
    Do("step 0.5");
    EXPECT_EQ(State(Area::PTArea), "PTArea_1 2");
    EXPECT_EQ(Count("goods_gold"), 100000 - 3000);
    EXPECT_EQ(api::Club::Get().AreaTotalLevel(Area::PTArea), 2);
    Do("tap 20 1000");
    Do("step 0.5");

    // The item can still be found, so the office has stayed open after a level within the state.
    EXPECT_NE(api::Club::Get().AreaItem(Area::TacticArea), nullptr);
    Do("tap View/TacticArea");
    Do("step 0.5");
    Do("tap Buttons/Buy");
    Do("step 0.5");
    EXPECT_EQ(State(Area::TacticArea), "TacticArea_1 1");
    EXPECT_TRUE(StackPopManager::Instance().IsCloseAll());
    EXPECT_FALSE(PopManager::Instance().HasOpenedPop());
    // Here the ID went from one state to the next, so the office has closed and its item is gone
    // with it.
    EXPECT_EQ(api::Club::Get().AreaItem(Area::TacticArea), nullptr);
}

} // namespace
} // namespace cafe
