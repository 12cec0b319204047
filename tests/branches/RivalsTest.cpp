/*
 * Follows the player along the rivals' stores: beating, buying, what the bought ones earn, and the
 * cards that a winner may choose from. Most tests write the state of the rivals straight into the
 * city's record with Beat, then open the map and compare what it shows or sells. The map reads
 * that record, so it has to be set before OpenMap. The tests of the card pool need no screen and
 * judge chance by counting many draws.
 */
#include "../game/SavedGame.h"

#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/map/SubbranchMapViewController.h"
#include "branches/rivals/DebrisPool.h"
#include "branches/rivals/PKDebrisAwardChose.h"
#include "branches/rivals/RivalStorePurchase.h"
#include "branches/rivals/SubbranchBuyEnemyStoreViewController.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "core/TimeHelper.h"
#include "engine/templates/Templates.h"
#include "goods/bag/BagGoodsOperation.h"
#include "ui/widgets/ViewController.h"

namespace cafe {
namespace {

// The map of Chengdu's rivals, with the player in front of it.
struct RivalsTest : SavedGame {
    // The purchase needs a known time, hence the clock. The diamonds start at 0, so a test can
    // give the exact price and find the exact rest.
    RivalsTest() {
        EXPECT_EQ(Enter(), "");
        Do("clock on");
        SubbranchMapViewController::CheckDeafultUnlock();
        GoodsBagUtility::Diamond().Set(0, MathOperator::SetValue);
    }

    static SubbranchEnemyStoreMapViewController& Map() { return SubbranchEnemyStoreMapViewController::Instance(); }
    static SubbranchUserData_City& City() { return *Subbranch::GetCityUserData(0); }
    static const SubbranchCfg_EnemyCfgs& Store(int index) { return *Subbranch::GetEnemyStore(0, index); }
    // Beat(1) leaves two entries: store 0 is bought and store 1 is beaten but still for sale. What
    // was there before is replaced.
    static void Beat(int index) {
        City().beatEnemys.assign(static_cast<std::size_t>(index + 1), {EnemyStoreState::Buy, "", true});
        City().beatEnemys.back() = {EnemyStoreState::NeedBuy, "", false};
    }
    static void GiveDiamonds(std::int64_t count) { GoodsBagUtility::Diamond().Add(count); }
    void OpenMap() const {
        Map().OpenView(0);
        Do("step 3");
        ASSERT_TRUE(Map().View());
    }
    static void DealCards() {
        DebrisPool::Deal("CDPool");
        PKDebrisAwardChose::OpenWaiting();
    }
    // Only the length of the prefix counts: "Subbranch_Map_Location_Button_Locked" becomes
    // "Locked". The map must be open and the place must be on it.
    static std::string StateOf(std::string_view place) {
        const std::string& state = Map().View()->GetView(place)->GetNode().Get<engine::Animator>()->StateName();
        return state.substr(std::string("Subbranch_Map_Location_Button_").size());
    }
};

TEST_F(RivalsTest, AStoreIsSoldToWhoHasBeatenItAndHasEverythingItTakes) {
    constexpr int kSecond = 1; // wants the ground floor on level 10
    Beat(kSecond);
    City().storefronts = {{.level = 9, .index = 0, .hasBuild = true, .id = "store_cafe"}};
    const std::int64_t price = Store(kSecond).Price;

    // Each refusal below lacks exactly one thing, so it can't come from another rule: first one
    // diamond, then one level, then the time.
    GiveDiamonds(price - 1);
    EXPECT_FALSE(RivalStorePurchase::MPurchase(0, kSecond)) << "a diamond is missing";
    GiveDiamonds(1);
    EXPECT_FALSE(RivalStorePurchase::MPurchase(0, kSecond)) << "a level is missing";
    EXPECT_EQ(RivalStorePurchase::MissingFloor(Store(kSecond))->floor, 0);
    City().storefronts[0].level = 10;
    EXPECT_FALSE(RivalStorePurchase::MissingFloor(Store(kSecond)));
    Do("clock off");
    EXPECT_FALSE(RivalStorePurchase::MPurchase(0, kSecond)) << "nobody knows since when it earns";
    Do("clock on");
    // Three refusals, and the whole price is still there: nothing is taken before all conditions
    // have been looked at.
    EXPECT_EQ(Count("goods_diamond"), price) << "nothing was paid so far";

    EXPECT_TRUE(RivalStorePurchase::MPurchase(0, kSecond));
    EXPECT_EQ(Count("goods_diamond"), 0);
    EXPECT_TRUE(Subbranch::User().IsEnemyBuy(0, kSecond));
    // He has the money again, so being the owner is the only reason left for a refusal.
    GiveDiamonds(price);
    EXPECT_FALSE(RivalStorePurchase::MPurchase(0, kSecond)) << "it is his already";
}

TEST_F(RivalsTest, WhatWasEarnedBeforeAPurchaseIsReckonedWithoutIt) {
    const std::int64_t now = TimeHelper::GetServerTime_Now();
    City().beatEnemys = {{EnemyStoreState::Buy, "", true}, {EnemyStoreState::NeedBuy, "", false}};
    // Settles the stores up to 100 seconds ago, when only the first one was his. The second is
    // bought later, with these 100 seconds still open.
    SubbranchPlaceAwardUtility::UpdateAllEnemyStoreBenifet(now - 100);
    City().storefronts = {{.level = 10, .index = 0, .hasBuild = true, .id = "store_cafe"}};
    GiveDiamonds(Store(1).Price);
    ASSERT_TRUE(RivalStorePurchase::MPurchase(0, 1));
    const auto waiting = [&](std::int64_t time) {
        return SubbranchPlaceAwardUtility::GetPerCityEnemyStoreAwardTargetTime(0, time);
    };
    const std::int64_t first = Store(0).BenefitDiamond, second = Store(1).BenefitDiamond;
    // The purchase has to close the account for the old stores first. Otherwise the second store
    // would be paid for 100 seconds in which it wasn't his; at now + 10 it has earned for 10 and
    // the first one for 110.
    EXPECT_EQ(waiting(now), 100 * first);
    EXPECT_EQ(waiting(now + 10), 110 * first + 10 * second);
}

TEST_F(RivalsTest, TheMapShowsHowFarHeIsAndWhatItTakesToGoOn) {
    OpenMap();
    EXPECT_EQ(StateOf(Store(0).Name), "Unlocked");
    EXPECT_EQ(StateOf(Store(1).Name), "Locked");
    Do("tap " + Store(1).Name);
    EXPECT_TRUE(Has("熊猫")) << "the first one has to be bought";
    City().beatEnemys.front().State = EnemyStoreState::Lock; // as a state that this version doesn't know
    // An entry that says Lock is read as a rival still to be beaten, so the way through the city
    // stays open.
    EXPECT_EQ(Map().GetState(0, 0), EnemyStoreState::NeedPK) << "or the city would be locked for good";

    // The store whose purchase opens the special place. It comes from the table, so the test goes
    // on working when the table moves it.
    const int opensGathering = Subbranch::GetCityConfig(0)->PkDebrisCfgs.front().UnLockIndex;
    Map().CloseView();
    Beat(opensGathering);
    OpenMap();
    EXPECT_EQ(StateOf(Store(0).Name), "TakeOver");
    EXPECT_EQ(StateOf(Store(opensGathering).Name), "PKWin");
    EXPECT_EQ(StateOf("SpecialPlace"), "Locked");
    // Two floors far up, so that no missing level stands in the way and the sale depends on the
    // diamonds alone.
    City().storefronts = {{.level = 50, .index = 0, .hasBuild = true, .id = "store_cafe"},
                          {.level = 50, .index = 1, .hasBuild = true, .id = "store_hotel"}};
    GiveDiamonds(Store(opensGathering).Price);
    Do("tap " + Store(opensGathering).Name);
    Do("step 1");
    Do("tap Buy");
    // The button must not take a second tap while the first purchase is still on its way.
    EXPECT_FALSE(Tap("Buy")) << "once";
    Do("step 4");
    EXPECT_EQ(StateOf(Store(opensGathering).Name), "TakeOver");
    EXPECT_EQ(StateOf(Store(opensGathering + 1).Name), "Unlocked");
    EXPECT_EQ(StateOf("SpecialPlace"), "Unlocked_SpecialPlace");
}

// The news of the house that Beijing may have now comes first, and would lie over it.
TEST_F(RivalsTest, TheLastRivalOfAllIsAnnouncedWhereNothingHidesIt) {
    Do("enter branches");
    Do("cause BeiJing");
    Do("cause contest_BeiJing_10");
    Do("enter");
    constexpr int kBeiJing = 6, kLast = 9;
    auto& rivals = Subbranch::GetCityUserData(kBeiJing)->beatEnemys;
    // The entries before the last are only filled up. What counts is that the last one is beaten
    // and can be bought.
    rivals.resize(kLast + 1);
    rivals.back() = {EnemyStoreState::NeedBuy, "", false};
    GiveDiamonds(Subbranch::GetEnemyStore(kBeiJing, kLast)->Price);
    Map().OpenView(kBeiJing);
    Do("step 3");
    SubbranchBuyEnemyStoreViewController::Instance().Open(kBeiJing, kLast);
    Do("step 1");
    Do("tap Buy");
    Do("step 1");
    // The purchase is done, but its pop still lies on top. The news has to wait until that is
    // closed and no screen is left over it.
    EXPECT_FALSE(Has("全国的对手店"));
    Do("tap PopClose");
    Do("step 0.5");
    EXPECT_EQ(ViewController::Instance().GetTop(), nullptr);
    EXPECT_TRUE(Has("全国的对手店"));
}

TEST_F(RivalsTest, AMissingLevelLeadsToItsFloor) {
    // The way leads into the flagship store, so he must have one. No floor is built in it, which
    // is why the offer has a line about a missing level to tap.
    City().hasBuyFlagShip = true;
    Beat(1);
    OpenMap();
    Do("tap " + Store(1).Name);
    Do("step 1");
    Do("tap Needs/Line");
    Do("step 4");
    EXPECT_FALSE(Map().View());
    EXPECT_TRUE(SubbranchFlagshipStoreViewController::Instance().View());
}

TEST_F(RivalsTest, EveryStoreHasItsPlaceOnTheMapOfItsCity) {
    Map().OpenView(0);
    Do("step 3");
    // Goes on until there is no configuration for a number, so a new city is tested without a
    // change here.
    for (int city = 0; Subbranch::GetCityConfig(city) != nullptr; ++city) {
        Map().View()->InitCity(
            engine::Templates::Get().Make(Format("SubbranchEnemyStoreMapCities_{}", Subbranch::CityName(city))));
        // The set finds both mistakes at once. A store without a place puts in a nullptr, and two
        // stores on one place make the set smaller than the stores and the special place together.
        std::set<const SubbranchEnemyStoreMapItemView*> places{Map().View()->GetView("SpecialPlace")};
        const int stores = Subbranch::GetEnemyStoreConfigCount(city);
        for (int index = 0; index < stores; ++index) {
            places.insert(Map().View()->GetView(Subbranch::GetEnemyStore(city, index)->Name));
        }
        EXPECT_FALSE(places.contains(nullptr)) << city;
        EXPECT_EQ(places.size(), static_cast<std::size_t>(stores + 1)) << city;
    }
}

TEST_F(RivalsTest, TheFirstChoiceHoldsAManagerOfHighRank) {
    const DebrisPool::List pool = DebrisPool::Of("CDPool");
    ASSERT_GT(pool.size(), 3U);
    const auto holdsHim = [](const DebrisPool::List& cards) {
        return std::ranges::find(cards, "itemShopMgr3001", &PKDebrisPoolCfg::DebrisID) != cards.end();
    };
    // The first draw is not left to chance: the manager must be in it. The 200 after it are, and
    // he may be in fewer than 60 of them.
    EXPECT_TRUE(holdsHim(DebrisPool::Draw(pool)));
    int often = 0;
    for (int i = 0; i < 200; ++i) {
        const DebrisPool::List cards = DebrisPool::Draw(pool);
        EXPECT_EQ(std::set(cards.begin(), cards.end()).size(), 3U);
        often += holdsHim(cards) ? 1 : 0;
    }
    EXPECT_LT(often, 60) << "he is a rare guest";
    // With exactly three cards there is nothing to choose, and they come back in the order in
    // which they went in.
    const DebrisPool::List three(pool.begin(), pool.begin() + 3);
    EXPECT_EQ(DebrisPool::Draw(three), three);
}

TEST_F(RivalsTest, ContractsThatHeHasEnoughOfBecomeRare) {
    const DebrisPool::List pool = DebrisPool::Of("CDPool");
    const auto drawn = [&](std::string_view contract) {
        int times = 0;
        for (int i = 0; i < 300; ++i) {
            const DebrisPool::List cards = DebrisPool::Draw(pool);
            times += std::ranges::find(cards, contract, &PKDebrisPoolCfg::DebrisID) != cards.end() ? 1 : 0;
        }
        return times;
    };
    // On level 5 the third piece makes the difference: with 2 he still needs the contract, with 3
    // he has enough. On level 6 he needs none, so even 0 pieces make it rare.
    const struct {
        int level; // 0: not met yet. The fifth one takes three pieces, the others none
        std::int64_t pieces;
        bool isRare;
    } cases[] = {{0, 0, false}, {1, 2, false}, {5, 2, false}, {5, 3, true}, {6, 0, true}};
    for (const auto& each : cases) {
        SCOPED_TRACE(Format("level {}, {} pieces", each.level, each.pieces));
        SubbranchShopManagerUtility::User().mgrs.clear();
        if (each.level > 0) {
            SubbranchShopManagerUtility::User().mgrs.push_back({"1001", each.level});
        }
        GoodsBagUtility::GetGoods("itemShopMgr1001").Set(each.pieces, MathOperator::SetValue);
        const int times = drawn("itemShopMgr1001");
        // Below a tenth of the 300 draws is rare, above a fifth is not. The gap between them keeps
        // luck from turning one into the other.
        EXPECT_TRUE(each.isRare ? times < 30 : times > 60) << times;
    }
}

TEST_F(RivalsTest, TheWinnerTakesOneCard) {
    OpenMap();
    DealCards();
    Do("step 0.5");
    EXPECT_FALSE(Tap("Cards/1")) << "the others are still coming";
    Do("step 4");
    // The choice is final at this tap: neither another card nor a new deal can be had afterwards,
    // though the cards are still on the screen.
    Do("tap Cards/1");
    EXPECT_FALSE(Tap("Cards/2"));
    EXPECT_FALSE(Tap("Refresh"));
    Do("pause");
    // The prize is given at once and not when the cards have gone. After the resume it is counted
    // again, as the end of the animation must not give it a second time.
    EXPECT_EQ(SubbranchShopManagerUtility::User().mgrs.size(), 1U) << "he may never come back";
    Do("resume");
    Do("step 2");
    EXPECT_EQ(SubbranchShopManagerUtility::User().mgrs.size(), 1U);
    EXPECT_FALSE(Has("Cards"));
}

TEST_F(RivalsTest, TheCardsOutliveTheGame) {
    // In the order of the cards and not sorted, so the comparison further down also notices if
    // they change places.
    const auto ids = [] {
        std::vector<std::string> all;
        std::ranges::transform(DebrisPool::GetWaiting(), std::back_inserter(all), &PKDebrisPoolCfg::ID);
        return all;
    };
    OpenMap();
    DealCards();
    const std::vector<std::string> cards = ids();
    EXPECT_EQ(cards.size(), 3U);
    // Starts the game again in the middle of the choice. The waiting cards must come back from the
    // saved game, the same three and not a new draw.
    EXPECT_EQ(Enter(), "");
    OpenMap();
    EXPECT_EQ(ids(), cards);
    Do("step 4");
    Do("tap Cards/1");
    Do("step 2");
    EXPECT_EQ(SubbranchShopManagerUtility::User().mgrs.size(), 1U);
    // Once one is taken nothing is waiting any more, or the next visit to the map would offer the
    // cards again.
    EXPECT_TRUE(ids().empty());
}

} // namespace
} // namespace cafe
