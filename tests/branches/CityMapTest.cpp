/*
 * Walks over the map of the cities by taps and steps of game time, and compares the stored cities,
 * the diamonds and the states of the city buttons. A test reaches the map from the hall through
 * OpenMap, and has to go back to the hall before it can use OpenMap again. Buying all rivals of a
 * city is what lets the next one open, so BuyAllRivals writes that straight into the record
 * instead of playing the contests. Purchases, films and animations take time, hence the steps
 * before a result is read.
 */
#include "../game/SavedGame.h"

#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/map/SubbranchMapViewController.h"
#include "branches/map/SubbranchUnlockCityViewModel.h"
#include "goods/bag/BagGoodsOperation.h"
#include "guide/missions/AchievementUserData.h"
#include "ui/GameViewManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {
namespace {

// The map of the cities, as the player walks over it.
struct CityMapTest : SavedGame {
    CityMapTest() {
        EXPECT_EQ(Enter(), "");
        Do("advert watch");
    }

    static SubbranchMapViewController& Map() { return SubbranchMapViewController::Instance(); }
    static bool IsHallOpen() { return GameViewManager::IsOpen(GameViewName::GameView_Main); }

    void OpenMap() {
        // Without a won series the button in the hall leads nowhere, as the first test shows.
        Do("cause won_match_1004");
        Do("enter");
        Do("tap WallButtons/Subbranch");
        Do("step 4");
        // A failed ASSERT leaves only this function, not the test that called it, so the test
        // would go on without a map.
        ASSERT_TRUE(Map().OpenOK());
    }
    void BuyAllRivals(int city) {
        // The city must be open already, since its data is dereferenced. The old list is replaced
        // by one entry for each store in the city's table.
        SubbranchUserData_City& data = *Subbranch::GetCityUserData(city);
        data.beatEnemys.assign(static_cast<std::size_t>(Subbranch::GetEnemyStoreConfigCount(city)),
                               {EnemyStoreState::Buy, "", true});
    }
    static std::string StateOf(int city) {
        const std::string& state = Map().GetItem(city)->GetNode().Get<engine::Animator>()->StateName();
        // Cuts off the part that all these states share: "Subbranch_Map_City_Button_Locked"
        // becomes "Locked". Only the length is used, and substr throws if the name is shorter than
        // that.
        return state.substr(std::string("Subbranch_Map_City_Button_").size());
    }
};

TEST_F(CityMapTest, TheFirstVisitBringsACityAndWhatItTakesToBegin) {
    Do("tap WallButtons/Subbranch");
    Do("step 2");
    EXPECT_TRUE(IsHallOpen()) << "a series has to be won first";

    OpenMap();
    EXPECT_FALSE(IsHallOpen());
    EXPECT_EQ(Subbranch::User().cities.size(), 1U);
    EXPECT_EQ(Subbranch::User().hp.current, 10);
    EXPECT_EQ(Count("goods_diamond"), 1000);
    EXPECT_EQ(SubbranchShopManagerUtility::User().spClaimNeedNormal, 5);

    Do("tap ToHall");
    Do("step 3");
    EXPECT_TRUE(IsHallOpen());
    EXPECT_EQ(Map().View(), nullptr);
    OpenMap();
    EXPECT_EQ(Count("goods_diamond"), 1000) << "only once";
}

TEST_F(CityMapTest, EachCityKeepsItsPlace) {
    for (const int city : {0, 1, 2}) {
        // A city can only be opened after the one before it, so they go in order. Each gets its
        // number as a name, by which it is known again after loading.
        SubbranchUnlockCityViewModel::SetUnlockCity(city);
        Subbranch::GetCityUserData(city)->flagshipName = std::to_string(city);
    }
    Subbranch::User().cities[1].ID = "atlantis"; // of another version
    Subbranch::User().SaveData();
    // The first run replaces the unknown city by a new one in the same place. The second loads
    // what the first has saved, and must find nothing more to change.
    for (int run = 0; run < 2; ++run) {
        EXPECT_EQ(Enter(), "");
        ASSERT_EQ(Subbranch::User().cities.size(), 3U);
        EXPECT_EQ(Subbranch::GetCityUserData(0)->flagshipName, "0");
        EXPECT_EQ(Subbranch::GetCityUserData(1)->ID, Subbranch::GetCityConfig(1)->ID);
        EXPECT_FALSE(Subbranch::GetCityUserData(1)->hasBuyFlagShip);
        EXPECT_EQ(Subbranch::GetCityUserData(2)->flagshipName, "2");
        Subbranch::User().SaveData();
    }
}

TEST_F(CityMapTest, AStoreIsBoughtOnceForItsPrice) {
    OpenMap();
    Do("tap ChengDu");
    Do("step 1");
    Do("clock off");
    Do("tap Purchase");
    EXPECT_EQ(Count("goods_diamond"), 1000) << "its income is counted from a moment that nobody knows";
    Do("clock on");
    Do("step 3");
    // Two taps in a row pay once: 1000 less the price of 200 leaves 800.
    Do("tap Purchase");
    Answer("tap Purchase");
    EXPECT_EQ(Count("goods_diamond"), 800);
    EXPECT_EQ(StateOf(0), "BuildFlagShip_Animation");
    // With 1.2 seconds, at least one of those looks falls into the animation.
    Do("step 1.2");
    EXPECT_EQ(StateOf(0), "BuildFlagShip_Animation") << "the look once a second doesn't cut it short";
    Do("step 2");
    EXPECT_EQ(StateOf(0), "Unlocked_FlagShip");
    // The same tap that offered the purchase before now leads into the store, and the map closes.
    Do("tap ChengDu");
    Do("step 3");
    EXPECT_TRUE(SubbranchFlagshipStoreViewController::Instance().IsOpen());
    EXPECT_EQ(Map().View(), nullptr);
}

// The second city asks for a floor at level 25 in the first one.
TEST_F(CityMapTest, NobodyWatchesAFilmInVain) {
    OpenMap();
    BuyAllRivals(0);
    Map().CheckNewUnlockCity();
    // The first visit has brought 1000 diamonds, so the player is now exactly 1000 short of the
    // price. What stops the film is the missing floor level, and it must do so before the film
    // begins.
    GoodsBagUtility::Diamond().Add(Subbranch::GetCityConfig(1)->UnlockPrice - 2000);
    Do("step 3");
    Do("tap XiAn");
    Do("step 1");
    Do("tap Film");
    Do("step 8");
    EXPECT_TRUE(Has("Pop_SubbranchUnlockCity"));
    EXPECT_FALSE(Subbranch::GetCityUserData(1)->hasBuyFlagShip);
    EXPECT_EQ(Do("events").find("ad_start"), std::string::npos);
}

// Price 200: a film makes up for what is missing from 160 on, and takes no more than the price.
TEST_F(CityMapTest, AFilmPaysTheRest) {
    OpenMap();
    const auto setDiamonds = [this](int count) {
        // The command takes a difference with its sign: from 1000 to 159 it is "-841".
        Do(Format("goods goods_diamond {:+}", count - Count("goods_diamond")));
    };
    struct Case {
        int diamonds;
        bool isFilmOffered;
    };
    // The case with the film has to be the last: its window stays open, and the tap after the loop
    // needs it.
    for (const Case& each : {Case{159, false}, Case{200, false}, Case{160, true}}) {
        SCOPED_TRACE(each.diamonds);
        setDiamonds(each.diamonds);
        Do("tap ChengDu");
        Do("step 1");
        EXPECT_EQ(Has("Film"), each.isFilmOffered);
        if (!each.isFilmOffered) {
            Do("tap Pop_SubbranchUnlockCity/Panel/Close");
            Do("step 1");
        }
    }
    Do("tap Film");
    setDiamonds(500); // while it runs
    Do("step 8");
    EXPECT_TRUE(Subbranch::GetCityUserData(0)->hasBuyFlagShip);
    // The price is taken from what is there when the film ends: 500 less 200, not everything.
    EXPECT_EQ(Count("goods_diamond"), 300);
    EXPECT_EQ(Record<AchievementUserData>().Find("city_1")->ProgressValue, 1) << "a store like any other";
}

TEST_F(CityMapTest, CitiesOpenInTheirOrder) {
    EXPECT_FALSE(SubbranchUnlockCityViewModel::SetUnlockCity(1));
    OpenMap();
    // City 0 is open already, and city 2 would leave out city 1.
    EXPECT_FALSE(SubbranchUnlockCityViewModel::SetUnlockCity(0));
    EXPECT_FALSE(SubbranchUnlockCityViewModel::SetUnlockCity(2));
    EXPECT_EQ(StateOf(1), "Locked");

    Do("tap ToHall");
    Do("step 3");
    BuyAllRivals(0);
    // The progress is set too high on purpose of the check: the map has to bring it back to what
    // the bought rivals allow.
    Subbranch::User().unlockCityProgress = 5;
    OpenMap();
    EXPECT_EQ(Subbranch::User().cities.size(), 2U) << "the third needs the second one's rivals";
    EXPECT_EQ(Subbranch::User().unlockCityProgress, 1);
    Do("step 3");
    EXPECT_EQ(StateOf(1), "Unlocked_NoFlagShip");
    EXPECT_TRUE(Subbranch::GetCityUserData(1)->isPlayUnlockAnim) << "and the lock doesn't burst again";
}

TEST_F(CityMapTest, AFilmBringsTheIncomeOfAllCitiesDoubled) {
    OpenMap();
    BuyAllRivals(0);
    const std::int64_t before = Count("goods_diamond");
    SubbranchUserData_City& city = *Subbranch::GetCityUserData(0);
    city.curEnemyStoreAward = 100;
    // The income is counted from now on and at a rate of 0, so nothing is added to the 100 during
    // the steps and the doubled sum is exactly 200.
    city.lastGetEnemysAwardTime = GameDataManager::NowTimeStamp();
    city.curEnemyStoreAwardPerSec = 0;
    Do("tap Income");
    Do("step 1");
    Do("tap Awards/Panel/Film");
    Do("step 8");
    EXPECT_EQ(Count("goods_diamond"), before + 200);
    EXPECT_EQ(city.curEnemyStoreAward, 0);
    EXPECT_TRUE(Tap("Awards/Panel/Film")) << "nothing waits any more, and it is still offered";
}

} // namespace
} // namespace cafe
