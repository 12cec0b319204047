/*
 * Walks through the shop as a player does, from locked cards, purchases and films to deliveries,
 * hints and trophies, and checks what the screen shows against what the records hold. Tests set
 * the purse with Hold, open a pop or the shop, tap, and read the state afterwards. Deliveries run
 * on a clock that the tests move, stop or put back, and a short step follows where the screen has
 * to catch up. Hear collects events from the moment it is called, so it comes before the deed it
 * should notice.
 */
#include "../QuietCafe.h"
#include "Shopper.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "core/MEventCentre.h"
#include "core/TimeHelper.h"
#include "core/events/HallEvents.h"
#include "hall/games/HallPCGamePurchaseOperation.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"
#include "ui/redpoint/RedPointManager.h"
#include "ui/widgets/UINotification.h"

#include <ranges>

namespace cafe {
namespace {

struct ShopTest : Shopper {
    ShopTest() { Do("visitors off"); }

    // Doesn't promise a purchase: the tap may be refused, and the callers check the state for
    // that.
    void Buy(const std::string& id) const {
        OpenPop(id);
        Do(std::string("tap ") + kBuy);
    }
    void OpenShop() const {
        Do("enter");
        Do("tap Shop");
        Do("step 0.5");
    }
    static bool HasBanner(const std::string& id) {
        return UIManager::Instance()->UINotification->HasNeedInfo([&](const auto& each) { return each.id == id; },
                                                                  true);
    }
    // The ids that an event tells from now on.
    template <class Args>
    static std::shared_ptr<std::vector<std::string>> Hear(MEventType type, std::string Args::*id) {
        // The listener shares the list with the test, so it can still write to it after the test's
        // own pointer is gone. The type of event and Args have to belong together.
        const auto heard = std::make_shared<std::vector<std::string>>();
        MEventCentre::AddListener<Args>(type, [=](const Args& args) { heard->push_back(args.*id); });
        return heard;
    }
    // The id has to be in the table, as the result is dereferenced unchecked.
    static const HallDecorateCfg& Piece(std::string_view id) {
        return *GameDataManager::HallDecoratCfgs().FindConfig(id);
    }
    // The first thing a piece costs is its coins; materials, if it takes some, come after them.
    static std::int64_t Price(std::string_view id) { return Piece(id).buyconsumes(0).goodscount(); }
};

TEST_F(ShopTest, APieceGoesFromUnknownToItsPlace) {
    const std::string desk = "Dec_Desk2_2";
    Hold("goods_gold", 100'000);
    Hold("goods_vip", 60);
    OpenShop();
    EXPECT_TRUE(Shows("Card_Dec_Desk1_2/States/NeedBuy/Lock"));
    // The coins would do, so the refusal can come from the 60 members alone.
    Buy("Dec_Desk1_2");
    EXPECT_EQ(State("Dec_Desk1_2"), HallDecStateEnum::NeedBuy) << "too few members";

    OpenShop();
    Do("tap Card_" + desk);
    // A locked card opens no pop but names the condition instead.
    EXPECT_FALSE(Has("StackPop_"));
    EXPECT_TRUE(Has(ExtendMethods::ToLanguage("Common_Condition_UnlockHallDec_Prefix")));

    Hold("goods_vip", 93); // or the shop wouldn't show it yet
    const auto found = Hear(MEventType::OnDecIsFinded, &OnDecIsFindedArgs::Id);
    Buy("Dec_Desk2_1");
    EXPECT_EQ(State("Dec_Desk2_1"), HallDecStateEnum::Using) << "it needs no delivery";
    EXPECT_FALSE(Shows("Card_" + desk + "/States/NeedBuy/Lock")) << "what is news can be had";
    EXPECT_TRUE(Shows("Card_" + desk + "/New"));
    EXPECT_TRUE(HasBanner("DIF_Dec_PC2_1"));
    for (const char* const known : {"Dec_Wall_1", "Dec_Wall_2", "Dec_Plants_1", "Dec_Desk2_1"}) {
        EXPECT_FALSE(HasBanner(std::string("DIF_") + known)) << "a new café has it or could buy it: " << known;
    }
    Buy(desk);
    EXPECT_EQ(State(desk), HallDecStateEnum::Deliver);
    // One purchase brings the news of this desk, and buying the desk itself must not tell it
    // again.
    EXPECT_EQ(std::ranges::count(*found, desk), 1);
    EXPECT_FALSE(HasBanner("DELRDec_Desk2_1"));
    // Moves the clock on by exactly the time of the delivery; the short step after it lets the
    // game notice.
    Do("clock +" + std::to_string(Piece(desk).deliversecond()));
    Do("step 0.2");
    EXPECT_TRUE(HasBanner("DELR" + desk));
    EXPECT_TRUE(Shows("Card_" + desk + "/Arrived"));
    // Putting the new desk to use clears the mark of its arrival and sends the other desk back
    // among the things that are merely owned.
    Do("tap Buttons/Use");
    EXPECT_FALSE(Has("StackPop_"));
    EXPECT_FALSE(Shows("Card_" + desk + "/Arrived"));
    EXPECT_TRUE(Shows("Card_" + desk + "/States/Using"));
    EXPECT_TRUE(Shows("Card_Dec_Desk2_1/States/HasBuy"));

    // Both earn, whichever stands there.
    EXPECT_TRUE(Has("每分钟收益 +42"));
    // Puts the first desk back in the place. The income must not move, since it counts what is
    // owned and not what stands there.
    EXPECT_TRUE(Pieces().UseDecoration("Dec_Desk2_1"));
    EXPECT_TRUE(Has("每分钟收益 +42"));
}

TEST_F(ShopTest, AFilmIsOfferedToWhoLacksOnlyAPartOfTheCoins) {
    Pieces().AddDec("Dec_Desk1_3", false);
    const struct {
        const char* id;
        int percent, members, materials; // so many times what it takes of each
        // Of the coins 70 % are enough for a film, 50 % are too few, and with 100 % no film is
        // needed. Missing members or materials rule it out whatever the coins are.
        bool isOffered;
    } cases[] = {
        {"Dec_Desk1_2", 70, 0, 0, false},      {"Dec_Desk1_2", 70, 900000, 0, true},
        {"Dec_Desk1_2", 50, 900000, 0, false}, {"Dec_Desk1_2", 100, 900000, 0, false},
        {"Dec_Desk1_4", 70, 900000, 0, false}, {"Dec_Desk1_4", 70, 900000, 2, true},
    };
    // Leaves out the coins, which are the first entry.
    const auto materials = Piece("Dec_Desk1_4").buyconsumes() | std::views::drop(1);
    for (const auto& each : cases) {
        OpenPop(each.id); // it follows the purse while it is open
        Hold("goods_gold", Price(each.id) * each.percent / 100);
        Hold("goods_vip", each.members);
        for (const CfgAwards& material : materials) {
            Hold(material.goodsid(), each.materials * material.goodscount());
        }
        EXPECT_EQ(Shows(kFilm), each.isOffered) << each.id << " " << each.percent << " " << each.members;
    }
    // The pop of the last case is still open, with 70 % of the coins and twice the materials. The
    // film takes all the coins and the materials once, so one portion of them remains.
    Do("advert watch");
    Do(std::string("tap ") + kFilm);
    SitThroughFilm();
    EXPECT_EQ(State("Dec_Desk1_4"), HallDecStateEnum::Deliver);
    EXPECT_EQ(Coins(), 0);
    for (const CfgAwards& material : materials) {
        EXPECT_EQ(GoodsBagUtility::GetGoods(material.goodsid()).GetGoodsCount(), material.goodscount());
    }
    OpenPop("Dec_Desk1_4");
    EXPECT_FALSE(Has("StackPop_BuyFitment2")) << "its materials are paid";
}

TEST_F(ShopTest, OfSeveralRequirementsTheMissingOneIsNamed) {
    Pieces().AddDec("Dec_Sign_3", false);
    OpenPop("Dec_Sign_4");
    Hold("goods_vip", 0);
    // With both missing, the members are named and the city isn't; it gets its turn once there are
    // members enough.
    EXPECT_TRUE(Has("位会员"));
    EXPECT_FALSE(Has("成都"));
    Hold("goods_vip", 1'000'000);
    EXPECT_FALSE(Has("位会员"));
    EXPECT_TRUE(Has("成都")) << "its first floor has to be built up";
}

TEST_F(ShopTest, DeliveriesOutlastARestartAndAClockThatIsTakenAwayOrPutBack) {
    Pieces().AddDec("Dec_Desk1_3", true); // twenty minutes
    Pieces().AddDec("Dec_PC1_2", true);   // one
    Open();
    const auto arrived = Hear(MEventType::OnDeliverComplete, &OnDeliverCompleteArgs::ID);
    Do("step 0.7");
    // Minutes that begin with 0 can only belong to the delivery of one minute, as the other still
    // has more than ten to go.
    EXPECT_NE(Do("tree Deliver").find("\"0"), std::string::npos) << "it shows the nearer one: " << Do("tree Deliver");
    Do("tap Deliver");
    Do("step 0.5");

    // The reference follows the record, while end below keeps the value from before the clock is
    // touched.
    const auto& slow = Pieces().FindDec("Dec_Desk1_3")->DeliverCD;
    const std::int64_t end = slow.CompleteTimestamp;
    Do("clock off");
    Do("step 0.2");
    EXPECT_TRUE(Has("--:--"));
    EXPECT_EQ(slow.CompleteTimestamp, end);
    Do("clock on");
    // Going back 5000 seconds would leave the twenty minutes with some 6200 seconds to wait. The
    // end is moved so that no more than one full delivery lies ahead.
    Do("clock -5000");
    Do("step 0.2");
    EXPECT_LE(slow.CompleteTimestamp, TimeHelper::GetServerTime_Now() + Piece("Dec_Desk1_3").deliversecond());
    EXPECT_TRUE(arrived->empty());

    // The first row's piece arrives by itself while its film runs: the one that moves up gets nothing for that.
    Do("advert watch");
    Do("tap Hurry");
    // More than the computer's minute and far less than the desk's twenty, so just one of them
    // arrives during the film.
    Do("clock +100");
    SitThroughFilm();
    EXPECT_EQ(*arrived, std::vector<std::string>{"Dec_PC1_2"});
    // The desk needs a film of its own, and this one is for it.
    Do("tap Hurry");
    SitThroughFilm();
    EXPECT_EQ(*arrived, (std::vector<std::string>{"Dec_PC1_2", "Dec_Desk1_3"}));
    EXPECT_TRUE(Shows("None"));
    EXPECT_FALSE(Shows("Deliver/Truck"));
}

TEST_F(ShopTest, WhatHasArrivedNeverSetsOutAgain) {
    Pieces().AddDec("Dec_Desk1_3", true); // arrives while the game is closed
    Pieces().AddDec("Dec_PC1_2", true);   // and this one before
    Do("clock +100");
    Do("step 0.1");
    // Without a clock no time can be compared, so the state has to rest on the arrival that was
    // noted before.
    Do("clock off");
    EXPECT_EQ(State("Dec_PC1_2"), HallDecStateEnum::HasBuy);
    Do("clock on");
    // No step follows before the restart, so the desk's arrival is found by the game that starts
    // next and not by this one.
    Do("clock +2000");
    Do("restart");
    Do("enter");
    EXPECT_TRUE(RedPointManager::Instance().IsRedPointActive(RedPointGroup::DeliverComplete, "Dec_Desk1_3"));
    EXPECT_TRUE(RedPointManager::Instance().IsHaveRedPointByGroup(RedPointGroup::ButtonMenuAny));
    // The clock now stands before both purchases. Judged by their times alone, both would be on
    // their way again.
    Do("clock -5000");
    EXPECT_EQ(State("Dec_PC1_2"), HallDecStateEnum::HasBuy);
    EXPECT_EQ(State("Dec_Desk1_3"), HallDecStateEnum::HasBuy);
}

TEST_F(ShopTest, ATutorialsPresentEndsOneDeliveryWithoutAFilm) {
    Pieces().AddDec("Dec_PC1_2", true);
    // Without adverts to watch, the tap on Hurry can succeed through the free flag alone.
    Do("advert none");
    OpenPop("Dec_PC1_2");
    UIDeliverInfo& delivery =
        *StackPopManager::Instance().GetInstance<StackPop_BuyFitment>(StackPopEnum::StackPop_BuyFitment)->_DeliverText;
    delivery.freeAdFlag = true;
    Do("tap Hurry");
    Do("step 0.1");
    EXPECT_TRUE(Shows("Buttons/Use"));
    // The present is used up with the one delivery it ended.
    EXPECT_FALSE(delivery.freeAdFlag);
}

TEST_F(ShopTest, AGameLeadsToTheNextAndOnlyWhatWasBoughtIsReported) {
    const auto reported = Hear(MEventType::OnPurchaseGameLvUp, &OnPurchaseGameLvUpArgs::goodsID);
    Hold("goods_gold", 100'000);
    OpenShop();
    Do("tap GamesTab");
    Do("tap Card_pcgame_1003");
    EXPECT_FALSE(Has("StackPop_"));
    // Made while the game is still at level 0. By the time it is carried out, the purchase below
    // has raised the level, so it has to refuse, or one wish would buy two levels.
    HallPCGamePurchaseOperation late("pcgame_1002"); // as that of a film
    Buy("pcgame_1002");
    EXPECT_FALSE(late.PurchaseWithFilm());
    EXPECT_EQ(Games().GetBuyLv("pcgame_1002"), 1);
    EXPECT_TRUE(HasBanner("FG_pcgame_1003"));

    OpenCard("pcgame_1003");
    Do("tap Facts/Lines/Line/Marks/Style_NotMeetCondition"); // it needs members, and decorations bring them
    EXPECT_FALSE(Has("StackPop_"));
    EXPECT_TRUE(Shows("HallPieces"));

    // Buys at the record itself until that refuses at the top level; the body is empty because the
    // condition does the work.
    while (Games().BuyLevelUp("pcgame_1002")) {
    }
    EXPECT_EQ(PcGameUserData::GetState("pcgame_1002"), PCGameStateEnum::MaxLevel);
    EXPECT_FALSE(HallPCGamePurchaseOperation("pcgame_1002").SetClaimGoods());
    // Neither the levels bought at the record nor the two refused operations are reported, so the
    // one purchase made by a tap remains.
    EXPECT_EQ(*reported, std::vector<std::string>{"pcgame_1002"});
}

TEST_F(ShopTest, NoFilmIsOfferedForAGameAtItsTopLevel) {
    const std::string game = "pcgame_1001";
    Hold("goods_vip", 1'000'000);
    OpenShop();
    // The level below the top comes first because levels only rise; the loop inside then needs a
    // single purchase for the second round.
    for (const int level : {PcGameLevels::GetMaxLevel(game) - 1, PcGameLevels::GetMaxLevel(game)}) {
        while (Games().GetBuyLv(game) < level) {
            Games().BuyLevelUp(game);
        }
        // One coin short, which below the top level is the best case for a film.
        Hold("goods_gold", PCGameDataGroup(game).GetCurrentLevelUpNeedCoins() - 1);
        OpenPop(game);
        EXPECT_EQ(Shows(kFilm), level < PcGameLevels::GetMaxLevel(game));
    }
}

TEST_F(ShopTest, AGameThatNeedsFasterComputersLeadsToThem) {
    std::string demanding;
    // Buys the games in the order of the list until the first that asks for a range of scores, so
    // what stands before it in the list is no longer missing.
    for (const PcGameCfg& game : GameDataManager::PcGameCfgs().DesList()) {
        if (game.gamelvs(0).leveluptype() == "needScoreRange") {
            demanding = game.id();
            break;
        }
        Games().BuyItem(game.id());
    }
    // Without members the tap must not lead to the computers; with 1000 it opens their pop.
    for (const int members : {0, 1000}) {
        Hold("goods_vip", members);
        OpenShop();
        OpenPop(demanding);
        Do("tap Facts/Lines/Line/Marks/Style_NotMeetCondition");
        Do("step 0.6");
        EXPECT_EQ(PopManager::Instance().IsOpening(PopName::Pop_PCLevelUp), members > 0);
    }
}

TEST_F(ShopTest, TheHandPointsAtTheGameOfAFreshHintOnly) {
    struct Hint : quiet::Guide {
        // Worked out anew at each question, so the hint keeps its age however long the shop takes
        // to open.
        std::int64_t MenuHintTime() const override { return TimeHelper::GetServerTime_Now() - age; }
        std::string_view HintedGameID() const override { return "pcgame_1002"; }
        void ShowHandTip(Vec2, int times) const override { taps += times; }
        int age = 0;
        mutable int taps = 0;
    };
    api::StandIn<Hint> hint;
    // The stale hint has to come first: the taps add up and aren't reset, so 0 after the first
    // round and 2 after the second prove that just the fresh one was pointed at.
    for (const int age : {3, 0}) {
        hint.age = age;
        OpenShop();
        Do("tap GamesTab");
        Do("step 0.5");
        EXPECT_EQ(hint.taps, age == 0 ? 2 : 0);
    }
}

TEST_F(ShopTest, ItOpensOnTheHallsFurnitureWhateverWasLookedAtLast) {
    OpenShop();
    Do("tap VipTab");
    // Makes sure that another tab was really open, or the second opening would prove nothing.
    EXPECT_FALSE(Has("Card_Dec_"));
    OpenShop();
    EXPECT_TRUE(Has("Card_Dec_"));
}

TEST_F(ShopTest, ScrollingThroughEverythingMakesNoCards) {
    // Sixty owned pieces make a list far longer than the screen.
    for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().HallDecorates().first(60)) {
        Pieces().AddDec(piece.id(), false);
    }
    OpenShop();
    const auto cards = [] {
        return PopManager::Instance().GetActive(PopName::Pop_Menu)->GetNode().GetAllBelow<HallDecElement>(true).size();
    };
    // Counted before the scrolling. With 20 cards at first, up to 25 are allowed afterwards, which
    // leaves no room for one card for each piece.
    const std::size_t atFirst = cards();
    OpenCard("Dec_Wall_1");
    EXPECT_LE(cards(), atFirst + atFirst / 4) << "a row of more than four shows the edge of a fifth";
}

TEST_F(ShopTest, TheCollectionHasATrophyForEachMatchWon) {
    struct Winner : quiet::Matches {
        std::vector<Won> History() const override {
            // The first time is the last second of its day in UTC, so a date worked out for a zone
            // ahead of UTC would be a day late.
            return {{"match_1001", 1'688'601'599}, {"match_1002", 1'700'000'000}, {"match_1003", 1'710'000'000}};
        }
    };
    const api::StandIn<Winner> winner;
    PopManager::Instance().Open(PopName::Pop_Collection);
    Do("step 0.5");
    Do("tap TrophiesTab");
    Do("step 0.2");
    EXPECT_TRUE(Has("\"2023-7-5\""));
    EXPECT_TRUE(Has(" 3/7\""));
    EXPECT_FALSE(Shows("List/None"));
    EXPECT_EQ(Answer("misfits"), "ok");
}

} // namespace
} // namespace cafe
