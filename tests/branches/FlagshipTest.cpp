/*
 * Drives a flagship store through its screen, by taps, drags, steps of time and clock changes, and
 * compares the city's record, the floors' view states and the diamonds with what should follow.
 * The fixture writes the city's record directly and then opens the store, so a test can begin at
 * any number of floors and any level. Where a test changes the record while the store is open, it
 * calls RefreshView before it goes on. Expected prices and incomes come from SubbranchFormula, so
 * the tests hold when the tables change, while levels and waiting times are written out.
 */
#include "../GameWorld.h"

#include "api/Branches.h"
#include "branches/assets/SubbranchAssetsListView.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/flagship/SubbranchStorefrontStyleSelectViewModel.h"
#include "branches/income/SubbranchFormula.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/map/SubbranchMapViewController.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"
#include "ui/widgets/ViewController.h"

namespace cafe {
namespace {

using Store = SubbranchFlagshipStoreViewController;
using State = SubbranchStorefrontViewStateEnum;

// Chengdu's flagship store, with so many floors built and 0 diamonds.
struct FlagshipTest : GameWorld {
    void Open(int built, int level = 1) {
        Do("enter");
        SubbranchMapViewController::CheckDeafultUnlock();
        City().hasBuyFlagShip = true;
        // The time away begins now, so the store has no absence to pay for when it opens and the
        // diamonds stay at 0.
        City().offlineTime = Now();
        for (int floor = 0; floor < built; ++floor) {
            // The index equals the place in the list, which is how Floor() finds it. at() throws
            // if more floors are asked for than the city has kinds of store.
            City().storefronts.push_back(
                {level, floor, true, Subbranch::GetCityConfig(0)->AllowStorefrontID.at(floor), 0, 0});
        }
        SetDiamonds(0);
        Show();
    }
    void Show() {
        Store::Instance().OpenView(0);
        Do("step 2");
    }

    static SubbranchUserData_City& City() { return *Subbranch::GetCityUserData(0); }
    static SubbranchUserData_City_Storefront& Floor(int floor) { return City().storefronts.at(floor); }
    static State StateOf(int floor) { return Store::Instance().GetStorefrontCtrl(floor)->View().State(); }
    static std::int64_t Now() { return GameDataManager::NowTimeStamp(); }
    static std::int64_t Diamonds() { return GoodsBagUtility::Diamond().GetGoodsCount(); }
    static void SetDiamonds(std::int64_t count) {
        // The whole balance is released first, so the count is set and not added to.
        GoodsBagUtility::Diamond().ReleaseItem(Diamonds());
        GoodsBagUtility::Diamond().Add(count);
    }
    static void BuyRivals(int count) {
        // The list is replaced, so a later call states the new total and not an increase.
        City().beatEnemys.assign(static_cast<std::size_t>(count), {EnemyStoreState::Buy, "", true});
    }
};

TEST_F(FlagshipTest, AFloorIsBuiltWorksAndIsCollected) {
    Open(0);
    EXPECT_EQ(StateOf(0), State::Build);
    EXPECT_EQ(StateOf(1), State::Lock);
    Do("tap StorefrontsView_0/Floor/Room/Free/Button/Build");
    Do("step 1");
    Do("tap Kinds/6/Build"); // free of charge
    EXPECT_EQ(StateOf(0), State::Building);
    // The work ends within these nine seconds, and the first cycle only begins then, so there is
    // nothing to claim yet.
    Do("step 9");
    EXPECT_EQ(StateOf(0), State::Normal);
    EXPECT_FALSE(Has("ClaimHint"));

    Do("step 20");
    EXPECT_TRUE(Has("ClaimHint"));
    Do("tap ClaimHint/Bubble");
    // The balance began at 0 and building was free, so it must be exactly one cycle's income.
    EXPECT_EQ(Diamonds(), SubbranchFormula::GetPerAwardWithBuff(0, 0));
    Do("step 2");
    EXPECT_FALSE(Has("ClaimHint"));
}

TEST_F(FlagshipTest, AManagerCollectsByHimself) {
    Open(2);
    SubbranchShopManagerUtility::User().AddShopManager("1001");
    SubbranchShopManagerUtility::User().placing = {{"ChengDu", 0, "1001"}};
    Store::Instance().RefreshView();
    Do("step 21");
    // Both floors have finished a cycle, but only floor 0 has a manager. A sum of two floors would
    // mean that the other was collected without a tap.
    EXPECT_EQ(Diamonds(), SubbranchFormula::GetPerAwardWithBuff(0, 0)); // the other floor waits for a tap
}

TEST_F(FlagshipTest, ALevelCostsDiamondsOnlyWhenItComes) {
    Open(1);
    const std::int64_t price = SubbranchFormula::GetlevelupPrice(*Subbranch::GetCityStorefrontConfig(0, 0), 1);
    struct Case {
        const char* name;
        int level;
        std::int64_t diamonds;
        bool knowsTime;
        int then;
    };
    // The price is that of level 1, so the first and third cases stand on either side of the exact
    // sum. The later ones have plenty of diamonds, so that only the rivals or the last level can
    // stop them.
    for (const Case& each : {Case{"one diamond too few", 1, price - 1, true, 1},
                             {"nobody knows the time", 1, price, false, 1},
                             {"just enough", 1, price, true, 2},
                             {"two rivals must be bought first", 20, 1'000'000, true, 20},
                             {"the last level", 99, 1'000'000'000'000, true, 100},
                             {"there is no other", 100, 1'000'000'000'000, true, 100}}) {
        SCOPED_TRACE(each.name);
        Floor(0).level = each.level;
        SetDiamonds(each.diamonds);
        Store::Instance().RefreshView();
        Do(each.knowsTime ? "clock on" : "clock off");
        Do("tap StorefrontsView_0/Signs/Button");
        EXPECT_EQ(Floor(0).level, each.then);
        // Diamonds stay the same exactly when the level does: a refused tap costs nothing, and a
        // granted one is not free.
        EXPECT_EQ(Diamonds() == each.diamonds, each.then == each.level);
        // The case without the time would otherwise leave the clock off for those after it.
        Do("clock on");
        Do("step 2");
    }
    Floor(0).level = 1;
    Store::Instance().RefreshView();
    // The balance is still the 1'000'000'000'000 of the last case, so a button that repeated while
    // held could pay for further levels. Three seconds must still give just one.
    Do("hold StorefrontsView_0/Signs/Button 3");
    EXPECT_EQ(Floor(0).level, 2) << "a touch, a level";
}

TEST_F(FlagshipTest, AFilmEndsTheWorkOnAFloor) {
    Open(1);
    Floor(0).buildEndTime = Now() + 3600;
    Floor(0).buildTimeMax = 3600;
    Store::Instance().RefreshView();
    EXPECT_EQ(StateOf(0), State::Building);
    EXPECT_TRUE(Has("60:00")) << "in minutes, however many";
    // The skipped film comes first, because the watched one ends the work and leaves nothing to
    // shorten. Both use the sign's button, which offers a film while the floor is closed.
    for (const auto& [end, then] : {std::pair{"skip", State::Building}, {"watch", State::Normal}}) {
        Do(Format("advert {}", end));
        Do("tap StorefrontsView_0/Signs/Button");
        Do("step 12");
        EXPECT_EQ(StateOf(0), then);
    }
    EXPECT_LE(Floor(0).buildEndTime, Now());
}

TEST_F(FlagshipTest, AFloorThatRisesTakesAManagerButNoHastyTapForAFilm) {
    Open(4, 10); // the fourth one closes for ten seconds
    SubbranchShopManagerUtility::User().AddShopManager("1001");
    SetDiamonds(1'000'000);
    Do("advert watch");
    Do("tap StorefrontsView_3/Signs/Button");
    // The button under the finger has turned into the one for a film. Were this tap taken, the
    // film, which is set to be watched, would end the work, and the floor would not be found
    // Building below.
    Do("tap StorefrontsView_3/Signs/Button");
    EXPECT_EQ(Floor(3).level, 11);
    Do("step 0.5");
    EXPECT_EQ(StateOf(3), State::Building);
    Do("tap StorefrontsView_3/Floor/Site/Building/Manager"); // no film has covered it
    // The short steps let each view open and still add up to less than the ten seconds for which
    // the floor is closed, so the manager is appointed during the work.
    Do("step 0.6");
    Do("tap Card_1001");
    Do("step 0.6");
    Do("tap Appoint");
    ASSERT_NE(SubbranchShopManagerUtility::GetUsing(0, 3), nullptr);
}

// The next one is far dearer, and has come under the finger.
TEST_F(FlagshipTest, ADoubleTapBuysOneAsset) {
    Open(1);
    Do("cause XiAn"); // two are on sale from then on
    // Enough for several purchases, so the second tap is not stopped by a lack of diamonds.
    SetDiamonds(1'000'000'000);
    SubbranchAssetsListViewController::Instance().Open();
    Do("step 1");
    // The second tap comes a quarter of a second after the first and must buy nothing. The third
    // comes half a second after it and buys the next asset, so the pause is short and doesn't lock
    // the list.
    for (const std::size_t owned : {1, 1, 2}) {
        Do("tap AssetCard/Buy");
        EXPECT_EQ(Subbranch::User().assets.size(), owned);
        Do("step 0.25");
    }
}

TEST_F(FlagshipTest, FloorsOpenInTheirOrderWithReputation) {
    Open(1);
    Do("tap StorefrontsView_2/Floor/Room/Locked");
    EXPECT_EQ(City().storefronts.size(), 1U);
    GoodsBagUtility::Reputation().Add(1);
    EXPECT_TRUE(Has("口碑还不够"));
    // With the 1 from before, this makes exactly NeedReputation, so reaching the number is enough.
    GoodsBagUtility::Reputation().Add(Subbranch::GetCityStorefrontConfig(0, 2)->NeedReputation - 1);
    // The record grows at once with the reputation, from one floor to three. The view follows
    // after a step, which is why the states are read later.
    EXPECT_EQ(City().storefronts.size(), 3U);
    Do("step 0.1");
    EXPECT_EQ(StateOf(2), State::Build);
    EXPECT_EQ(StateOf(3), State::Lock);
    Do("tap StorefrontsView_2/Floor/Room/Free/Button/Build"); // the one below isn't built
    EXPECT_FALSE(Has("Kinds"));
}

TEST_F(FlagshipTest, EachKindOfStoreStandsOnceInACity) {
    Open(2);
    const auto states = [] {
        std::vector<EFloorStatus> found;
        for (const auto& kind : SubbranchStorefrontStyleSelectViewModel::GetChildModels(0, 2)) {
            found.push_back(kind.floorStatus);
        }
        return found;
    };
    using enum EFloorStatus;
    // One rival short of all: the sixth kind is the only one that depends on them. The first two
    // kinds stand on floors 0 and 1 and can't be chosen again for floor 2.
    BuyRivals(Subbranch::GetEnemyStoreConfigCount(0) - 1);
    EXPECT_EQ(states(), (std::vector{AreadyBuild, AreadyBuild, CanBuild, CanBuild, CanBuild, Locked}));
    BuyRivals(Subbranch::GetEnemyStoreConfigCount(0));
    EXPECT_EQ(states(), (std::vector{AreadyBuild, AreadyBuild, CanBuild, CanBuild, CanBuild, CanBuild}));
}

TEST_F(FlagshipTest, TheSixthFloorWaitsForTheCitysOwnHouse) {
    Open(5);
    const auto canBuild = [](int floor) { return SubbranchStorefrontStyleSelectViewModel::CanBuildAny(0, floor); };
    // Floors 0 to 4 have used up the first five kinds, so whether floor 5 can be built hangs on
    // the sixth alone, and that asks for all rivals.
    BuyRivals(Subbranch::GetEnemyStoreConfigCount(0) - 1);
    EXPECT_FALSE(canBuild(5));
    BuyRivals(Subbranch::GetEnemyStoreConfigCount(0));
    EXPECT_TRUE(canBuild(5));
    // This also sets a kind free, yet floor 5 must stay shut, since the order of floors counts
    // before the choice of kinds.
    Floor(4).hasBuild = false;
    EXPECT_FALSE(canBuild(5)) << "the one below comes first";
}

TEST_F(FlagshipTest, TheTopFloorOfAnOldGameMovesDown) {
    Open(5);
    City().storefronts.push_back({1, 5, true, "store_ChengDu", 0, 0});
    // The move is made when the store opens, so it is closed before its record is changed and
    // shown again after that.
    Store::Instance().CloseView();
    Floor(5).level = 30;
    // Floor 3 is the only gap among the floors below, and the place into which the top floor has
    // to move.
    Floor(3) = {1, 3, false, "", 0, 0};
    // Three placings tell apart what must go and what must stay: only "a" is both in this city and
    // on the floor that moves. "b" shares the floor number in another city, and "c" the city on
    // another floor.
    SubbranchShopManagerUtility::User().placing = {{"ChengDu", 5, "a"}, {"XiAn", 5, "b"}, {"ChengDu", 2, "c"}};
    Show();
    EXPECT_EQ(Floor(3).level, 30);
    EXPECT_TRUE(Floor(3).hasBuild);
    // The index has to be written anew. Copied along with the level it would still be 5 and no
    // longer match the place in the list.
    EXPECT_EQ(Floor(3).index, 3);
    EXPECT_FALSE(Floor(5).hasBuild);
    EXPECT_EQ(Floor(5).level, 1);
    const auto& placing = SubbranchShopManagerUtility::User().placing;
    // An ASSERT, because the lines below read both entries by their place.
    ASSERT_EQ(placing.size(), 2U);
    EXPECT_EQ(placing[0].id + placing[1].id, "bc");
}

TEST_F(FlagshipTest, ItsSignBearsTheNameThatThePlayerGives) {
    Open(0);
    // The sign is out of reach until the view has been dragged to it.
    Do("drag 320 300 320 1100 0.2");
    Do("drag 320 300 320 1100 0.2");
    Do("step 1");
    const auto rename = [this](const char* name) {
        Do("tap Sign/Rename");
        Do("step 1");
        Do(Format("type {}", name));
        Do("tap Confirm");
        Do("step 1");
        return City().flagshipName;
    };
    const std::string before = City().flagshipName;
    // A refused name leaves the old one and the dialog open, so it has to be closed by a tap
    // beside it before the sign can be tapped again.
    EXPECT_EQ(rename("A B"), before); // no name has a gap
    Do("tap 320 1100");               // beside it
    Do("step 1");
    EXPECT_EQ(rename("AB"), "AB");
    EXPECT_TRUE(Has("AB"));
}

// Only as long as its store is on the screen does leaving the game begin a city's time away.
TEST_F(FlagshipTest, TheTimeAwayBeginsWhenThePlayerLooksElsewhere) {
    Open(1);
    const auto leave = [this](const char* seconds) {
        Do(Format("clock +{}", seconds));
        // Read before the pause, since this is the moment that the city must remember.
        const std::int64_t left = Now();
        Do("pause");
        Do("resume");
        return left;
    };
    const std::int64_t left = leave("10");
    EXPECT_EQ(City().offlineTime, left);
    Do("tap ToHall");
    Do("step 2");
    // Closing the store has stamped the time away. The second leave happens ten seconds later in
    // the hall, and would show as a later stamp if it were counted.
    const std::int64_t closed = City().offlineTime;
    leave("10");
    EXPECT_EQ(City().offlineTime, closed);
}

TEST_F(FlagshipTest, WhatAStoreMakesWaitsForHimHoweverHeLeft) {
    Open(1);
    SubbranchShopManagerUtility::User().AddShopManager("1001");
    SubbranchShopManagerUtility::User().placing = {{"ChengDu", 0, "1001"}};
    // Each case starts the game again from its save, and without the manager in it the floor would
    // earn nothing while he is away.
    SubbranchShopManagerUtility::User().SaveData();
    struct Case {
        const char* name;
        bool isInStore = false, minimises = false, isKilled = false;
    };
    constexpr int kAway = 20000;
    for (const Case& each : {Case{"closed", true, false, false}, Case{"minimised, then closed", true, true, false},
                             Case{"minimised, then killed", true, true, true}, Case{"closed in the hall"},
                             Case{"minimised in the hall, then closed", false, true},
                             Case{"minimised in the hall, then killed", false, true, true}}) {
        SCOPED_TRACE(each.name);
        if (!each.isInStore) {
            Do("tap ToHall");
            Do("step 2");
        }
        // In the hall the time away began up to two seconds earlier, when the store closed.
        // Against 20000 seconds that is 0.01 percent, far within the tolerance of one percent.
        const std::int64_t left = Now(), before = Diamonds();
        if (each.minimises) {
            Do("pause");
            Do(Format("clock +{}", kAway));
            Do("step 1");
        }
        each.isKilled ? Kill() : Start();
        // The clock is set to the same moment in every case. Where the game was minimised, 20000
        // seconds had already passed before it ended, and they must be paid once, not lost and not
        // counted twice.
        Do(Format("clock {}", left + kAway));
        Do("enter");
        Show();
        Do("tap Take");
        Do("step 2");
        const float made = SubbranchFormula::GetPerSecOfflineAwardWithBuff(0, 0) * kAway;
        EXPECT_NEAR(static_cast<double>(Diamonds() - before), made, made / 100);
    }
}

TEST_F(FlagshipTest, TheWayToItsListsWaitsUntilThePlayerHasHisIncome) {
    Open(1);
    Do("cause regulars");
    SubbranchShopManagerUtility::User().AddShopManager("1001");
    SubbranchShopManagerUtility::User().placing = {{"ChengDu", 0, "1001"}};
    Store::Instance().RefreshView();
    Do("tap ToHall");
    Do("step 3");
    Do("clock +20000");
    // He is led to the managers' list while the store still owes him for 20000 seconds. The
    // welcome has to come first and the list has to wait behind it, not be dropped: it opens once
    // the pop is closed.
    api::Branches::Get().LeadToManagers(0);
    Do("step 5");
    EXPECT_TRUE(PopManager::Instance().IsOpening(PopName::SubbranchClaimPlaceAwardOfflineView));
    EXPECT_EQ(ViewController::Instance().GetTop(), nullptr);
    Do("tap SubbranchClaimPlaceAwardOfflineView/Panel/Close");
    Do("step 2");
    EXPECT_NE(ViewController::Instance().GetTop(), nullptr);
}

} // namespace
} // namespace cafe
