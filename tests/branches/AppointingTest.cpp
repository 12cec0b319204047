/*
 * Checks who may run which floor and what it takes to raise a manager's level, partly by direct
 * calls to the rules and partly by taps in the views. Each test begins with the fixture's city and
 * managers and overwrites just the fields and goods it is about. Tests with a view open it, let it
 * settle, tap, and then compare the records rather than what the view shows, except where the
 * offer itself is in question. Where a view is needed again for another case, it is closed in
 * between, so that it opens on the new numbers.
 */
#include "../game/SavedGame.h"

#include "branches/appointing/ShopManagerPlaces.h"
#include "branches/appointing/SubbranchPlacingShopManagerViewController.h"
#include "branches/appointing/SubbranchShopManagerLevelUpViewController.h"
#include "branches/appointing/lists/SubbranchShopManagerInfoListView.h"
#include "core/MEventCentre.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {
namespace {

using Places = ShopManagerPlaces;

// A flagship store with two floors, and four managers: two of the lowest rank, one of each above.
struct AppointingTest : SavedGame {
    AppointingTest() {
        EXPECT_EQ(Enter(), "");
        SubbranchUserData_City& city = Subbranch::User().cities.emplace_back(*Subbranch::GetCityConfig(0));
        city.hasBuyFlagShip = true;
        // The index is the floor number by which Appoint and the placing list speak of a floor, so
        // both floors have to be here, and built.
        city.storefronts = {{.level = 3, .index = 0, .hasBuild = true, .id = "store_cafe"},
                            {.level = 1, .index = 1, .hasBuild = true, .id = "store_hotel"}};
        // Each pair is an id and a level. 3001 is left out, and the test that tries to appoint
        // somebody who isn't hired relies on that.
        Staff().mgrs = {{"1001", 1}, {"1003", 5}, {"2002", 4}, {"4001", 2}};
    }

    static SubbranchShopManagerUserData& Staff() { return SubbranchShopManagerUtility::User(); }
    static int& FilmsLeft() { return Record<DailyUserData>()._DailySubbranch.adLevelUpShopManagerDayCount; }
    static void Have(std::string_view goods, std::int64_t count) {
        // Sets the count instead of adding to it, so a case has its own number whatever the one
        // before has left.
        GoodsBagUtility::GetGoods(goods).Set(count, MathOperator::SetValue);
    }
    // "ChengDu 0: 1001, ChengDu 1: 2002"
    static std::string WhoWorksWhere() {
        // Keeps the order of the placing list, so a comparison also covers that order: when 4001
        // takes over from 2002 on floor 0, the entry still stands before that of floor 1.
        std::string all;
        for (const auto& each : Staff().placing) {
            all += Format("{}{} {}: {}", all.empty() ? "" : ", ", each.city, each.floor, each.id);
        }
        return all;
    }
    // Gives a view that opens or closes 0.6 seconds before the next tap.
    void Settle() const { Do("step 0.6"); }
};

TEST_F(AppointingTest, AManagerHasOneFloorAndAFloorOneManager) {
    // The steps can't be reordered: each one begins with the placing that the one before has left.
    // A refused step therefore repeats the text of the step above it, which shows that nothing was
    // changed halfway.
    const struct {
        const char* name;
        std::function<bool()> change;
        bool happens;
        const char* after;
    } steps[] = {
        {"an empty floor", [] { return Places::Appoint("1001", 0, 0); }, true, "ChengDu 0: 1001"},
        {"a second floor for him", [] { return Places::Appoint("1001", 0, 1); }, false, "ChengDu 0: 1001"},
        {"his floor for another one", [] { return Places::Appoint("2002", 0, 0); }, true, "ChengDu 0: 2002"},
        {"somebody who isn't hired", [] { return Places::Appoint("3001", 0, 1); }, false, "ChengDu 0: 2002"},
        {"the next floor", [] { return Places::Appoint("1001", 0, 1); }, true, "ChengDu 0: 2002, ChengDu 1: 1001"},
        {"two change places", [] { return Places::Replace("2002", "1001"); }, false,
         "ChengDu 0: 2002, ChengDu 1: 1001"},
        {"a free one takes over", [] { return Places::Replace("2002", "4001"); }, true,
         "ChengDu 0: 4001, ChengDu 1: 1001"},
        {"the one who left", [] { return Places::Replace("2002", "1003"); }, false, "ChengDu 0: 4001, ChengDu 1: 1001"},
        {"one goes", [] { return Places::Dismiss("4001"); }, true, "ChengDu 1: 1001"},
        {"he is gone already", [] { return Places::Dismiss("4001"); }, false, "ChengDu 1: 1001"},
    };
    for (const auto& step : steps) {
        SCOPED_TRACE(step.name);
        EXPECT_EQ(step.change(), step.happens);
        EXPECT_EQ(WhoWorksWhere(), step.after);
    }
}

TEST_F(AppointingTest, WhoRunsAFloorWorksForThePlayer) {
    // The floor is given to 2002 while nobody is hired. The record is saved before the game is
    // entered again, since it is on entering that he has to be added to the managers.
    Staff().mgrs.clear();
    Staff().placing = {{"ChengDu", 0, "2002"}};
    Staff().SaveData();
    EXPECT_EQ(Enter(), "");
    EXPECT_TRUE(Staff().HasShopManagerByID("2002"));
}

// The fifth level of 1003 costs 3200 diamonds and three pieces of her contract.
TEST_F(AppointingTest, ALevelIsPaidAndAFilmMakesUpForThreeTenths) {
    // Seven tenths of 3200 are 2240, so the film is offered with 2240 diamonds and not with 2239.
    // With the full 3200 it isn't offered either, since nothing is missing. It makes up for
    // diamonds alone: with two pieces of the three there is no film. A level gained by film uses
    // up the diamonds that are there, the three pieces and one film of the day.
    const struct {
        const char* name;
        std::int64_t diamonds, pieces;
        int films;
        const char* button;
        bool isThere;
        const char* after; // level, diamonds, pieces, films
    } cases[] = {
        {"all is there", 3300, 4, 2, "Lift", true, "6 100 1 2"},
        {"then no film is needed", 3200, 3, 2, "Film", false, "5 3200 3 2"},
        {"a diamond too few", 3199, 3, 2, "Lift", true, "5 3199 3 2"},
        {"a film pays for it", 3199, 3, 2, "Film", true, "6 0 0 1"},
        {"seven tenths are there", 2240, 3, 1, "Film", true, "6 0 0 0"},
        {"nearly seven tenths", 2239, 3, 1, "Film", false, "5 2239 3 1"},
        {"no more films today", 3000, 3, 0, "Film", false, "5 3000 3 0"},
        {"a piece too few", 3300, 2, 2, "Lift", true, "5 3300 2 2"},
        {"no film brings pieces", 3000, 2, 2, "Film", false, "5 3000 2 2"},
    };
    Do("cause regulars");
    Do("advert watch");
    int levels = 0;
    // Added once, before the loop, so that one raise counts as one. The count goes back to 0 for
    // each case and must then equal the levels gained.
    MEventCentre::AddListener(MEventType::OnLvUpShopMgr, [&] { ++levels; });
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        // These names are bound to the stored manager, not to a copy: the level set here is what
        // the view works with, and the level compared below is what came of it.
        auto& [id, level] = *Staff().GetShopManagerByID("1003");
        level = 5;
        Have("goods_diamond", each.diamonds);
        Have("itemShopMgr1003", each.pieces);
        FilmsLeft() = each.films;
        levels = 0;

        SubbranchShopManagerLevelUpViewController::Instance().Open("1003");
        Settle();
        // Tap tells whether the button could be pressed, not whether that had any effect: with
        // 3199 diamonds Lift is there, yet the level stays 5.
        EXPECT_EQ(Tap(each.button), each.isThere);
        Do("step 10");
        EXPECT_EQ(Format("{} {} {} {}", level, Count("goods_diamond"), Count("itemShopMgr1003"), FilmsLeft()),
                  each.after);
        EXPECT_EQ(levels, level - 5);
        SubbranchShopManagerLevelUpViewController::Instance().Close();
    }
}

// The first level costs 200 diamonds, the second 400; when some are missing, a film for them comes up under the finger.
TEST_F(AppointingTest, ADoubleTapBringsOneLevel) {
    Do("advert watch");
    // With 1000 diamonds, 800 are left after the first level, enough for the next at 400, so Lift
    // stays. With 500, 300 are left: too few for 400 but more than seven tenths of it, 280, so
    // Film takes its place.
    for (const auto& [diamonds, button] : {std::pair(1000, "Lift"), {500, "Film"}}) {
        Staff().GetShopManagerByID("1001")->level = 1;
        Have("goods_diamond", diamonds);
        SubbranchShopManagerLevelUpViewController::Instance().Open("1001");
        Settle();
        EXPECT_TRUE(Tap("Lift"));
        // No time passes between the two taps. The second one does find a button, and still must
        // not bring a second level.
        EXPECT_TRUE(Tap(button));
        // Waits long enough for a film to run, so that a level wrongly gained by it would show in
        // the next line.
        Do("step 12");
        EXPECT_EQ(Staff().GetShopManagerByID("1001")->level, 2) << button;
        SubbranchShopManagerLevelUpViewController::Instance().Close();
        Settle();
    }
}

TEST_F(AppointingTest, TheBestManagersGrowWithTheCities) {
    auto& manager = *Staff().GetShopManagerByID("4001");
    manager.level = 10;
    // Diamonds and pieces are plentiful, so only the progress through the cities can stand in the
    // way.
    Have("goods_diamond", 1'000'000'000);
    Have("itemShopMgr4001", 8);
    // Cities count from 0, so 3 is the fourth and 4 the fifth. The refusal has to come first,
    // because the other round leaves the manager at level 11.
    for (const int city : {3, 4}) { // her tenth level waits for the fifth city
        Subbranch::User().unlockCityProgress = city;
        SubbranchShopManagerLevelUpViewController::Instance().Open("4001");
        Settle();
        Do("tap Lift");
        EXPECT_EQ(manager.level, city == 4 ? 11 : 10);
        SubbranchShopManagerLevelUpViewController::Instance().Close();
        Settle();
    }
}

TEST_F(AppointingTest, TheTopLevelOffersNothing) {
    // Level 10 is the end for 1003, while 4001 goes on to 11 in the test above: the top isn't the
    // same for all managers.
    Staff().GetShopManagerByID("1003")->level = 10;
    Have("goods_diamond", 1000000);
    SubbranchShopManagerLevelUpViewController::Instance().Open("1003");
    Settle();
    EXPECT_FALSE(Tap("Lift"));
    EXPECT_FALSE(Tap("Film"));
    EXPECT_TRUE(Has("已满级"));
}

TEST_F(AppointingTest, TheBestOfThoseWhoWorkHereComeFirst) {
    std::string order;
    const std::vector<SubbranchShopManagerViewModel> all = SubbranchShopManagerViewModel::MGetModels();
    // The list needs at least six entries for this. The four who are hired come before 4002 and
    // 4003, who aren't, and of the two lowest 1003 at level 5 stands before 1001 at level 1.
    for (const SubbranchShopManagerViewModel& manager : std::span(all).first(6)) {
        order += manager.characterID + " ";
    }
    EXPECT_EQ(order, "4001 2002 1003 1001 4002 4003 ");

    Have("itemShopMgr1003", 2);
    // The piece for 1001 comes and goes again. Goods whose count is back at 0 must not be listed,
    // so only the two pieces for 1003 remain.
    Have("itemShopMgr1001", 1);
    Have("itemShopMgr1001", 0);
    EXPECT_EQ(SubbranchShopManagerInfoListView::MGetDefaultAwardModels(),
              std::vector<DefaultAward>{DefaultAward("itemShopMgr1003", 2)});
}

// Through the card of whoever runs the floor, with fingers that tap twice.
TEST_F(AppointingTest, AFloorChangesHands) {
    Staff().placing = {{"ChengDu", 0, "1001"}, {"ChengDu", 1, "4001"}};
    int changes = 0;
    const auto open = [&] {
        // Asks anew at each opening who runs the floor, so the second time it is the card of 2002.
        // Somebody has to run it, as the result is dereferenced.
        SubbranchPlacingShopManagerViewController::Instance().Open(*SubbranchShopManagerUtility::GetUsing(0, 0),
                                                                   [&] { ++changes; });
        Settle();
    };
    open();
    ASSERT_TRUE(Tap("Change"));
    // Whether the second tap still meets a button is left open; what counts is that the floor
    // changes hands once.
    Tap("Change");
    Settle();
    ASSERT_TRUE(Tap("Card_4001")); // she has the other floor
    Settle();
    EXPECT_EQ(WhoWorksWhere(), "ChengDu 0: 1001, ChengDu 1: 4001");
    ASSERT_TRUE(Tap("Card_2002"));
    Settle();
    ASSERT_TRUE(Tap("Swap"));
    Tap("Swap");
    EXPECT_EQ(WhoWorksWhere(), "ChengDu 0: 2002, ChengDu 1: 4001");
    EXPECT_EQ(changes, 1);
    Do("step 2");
    ASSERT_TRUE(Tap("Close"));
    Settle();

    open();
    ASSERT_TRUE(Tap("Dismiss"));
    Tap("Dismiss");
    EXPECT_EQ(WhoWorksWhere(), "ChengDu 1: 4001");
    // The count goes on from the swap: one change for that and one for the dismissal, with none
    // for the second taps.
    EXPECT_EQ(changes, 2);
}

} // namespace
} // namespace cafe
