/*
 * Checks which network gets to show an advert, first by AdCtr's fixed order, then by the weights
 * of AdRandomCtr, then through AdManager with its waiting times. The test networks write each call
 * into one shared text such as "film:A_GDT ", and TakeShown empties it, so a check sees only what
 * came since the last one. Two clocks matter: the gap between interstitials follows the server
 * time, which PassOnTheClock moves, while the manager's waiting time follows the frames.
 */
#include "../core/CoreWorld.h"
#include "TestNetwork.h"

#include "core/GetServerTime.h"
#include "engine/files/Bundles.h"
#include "engine/input/Input.h"
#include "platform/EventCenter.h"
#include "services/adverts/AdManager.h"

#include <SDL_hints.h>
#include <map>
#include <set>
#include <thread>

namespace cafe {
namespace {

using enum ADTYPE;

class AdControllerTest : public CoreWorld {
protected:
    AdControllerTest() {
        engine::Bundles::Get().LoadNow("resources");
        GetServerTime::Instance().Agree(1'700'000'000);
        // The same seed gives the same draws in each run, so the checks on shares below don't fail
        // by chance.
        AdRandomCtr::Instance().Seed(1);
        Speak("en_US");
    }
    // The hint belongs to the process and not to the fixture; without this, the last language
    // would reach later tests.
    ~AdControllerTest() override { Speak(""); }

    static void Speak(const char* locale) {
        SDL_SetHintWithPriority(SDL_HINT_PREFERRED_LOCALES, locale, SDL_HINT_OVERRIDE);
    }
    // The controller owns the network after the move, so the reference is good only while the
    // controller lives and keeps it. Register each kind once per controller.
    TestNetwork& Register(AdCtr& controller, ADTYPE kind) {
        auto network = std::make_unique<TestNetwork>(kind, shown_);
        TestNetwork& kept = *network;
        controller.RegisterAd(std::move(network));
        return kept;
    }
    std::string TakeShown() { return std::exchange(shown_, {}); }
    // Runs no frames, so nothing that counts frames moves. A negative number sets the clock back.
    static void PassOnTheClock(int seconds) { GetServerTime::Instance().Agree(GetServerTime::Now() + seconds); }

    std::string shown_;
};

// ---- the fixed order

// Each network runs out after its turn, so the turns spell the order.
TEST_F(AdControllerTest, AsksTheNetworksInTheOrderOfTheSystemLanguage) {
    struct Case {
        const char* locale;
        void (AdCtr::*show)(ADTYPE);
        std::vector<ADTYPE> order;
    };
    // For films zh_TW goes with the rest of the world: only zh_CN has an order of its own here.
    const std::vector kFilmsElsewhere{A_Admob, A_FaceBook, A_EngineAd, A_MTGAD, A_VungleAd, A_OPPO, A_GDT, A_TTAd};
    const Case cases[] = {
        {"zh_CN", &AdCtr::ShowRewardAd, {A_TTAd, A_GDT, A_Admob, A_EngineAd, A_VungleAd, A_OPPO, A_MTGAD, A_FaceBook}},
        {"zh_TW", &AdCtr::ShowRewardAd, kFilmsElsewhere},
        {"de_DE", &AdCtr::ShowRewardAd, kFilmsElsewhere},
        {"zh_CN",
         &AdCtr::ShowInterstitialAd,
         {A_TTAd, A_Admob, A_GDT, A_EngineAd, A_VungleAd, A_OPPO, A_MTGAD, A_FaceBook}},
        {"de_DE",
         &AdCtr::ShowInterstitialAd,
         {A_Admob, A_GDT, A_TTAd, A_EngineAd, A_VungleAd, A_OPPO, A_MTGAD, A_FaceBook}},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(&each - cases);
        Speak(each.locale);
        AdCtr controller;
        std::map<ADTYPE, TestNetwork*> networks;
        // Registered in an order that none of the cases expects, so the order of registration
        // can't pass for the right one.
        for (const ADTYPE kind : {A_OPPO, A_VungleAd, A_MTGAD, A_EngineAd, A_FaceBook, A_GDT, A_Admob, A_TTAd}) {
            networks[kind] = &Register(controller, kind);
        }
        for (const ADTYPE kind : each.order) {
            (controller.*each.show)(A_Auto);
            const std::string shown = TakeShown();
            EXPECT_EQ(shown.substr(shown.find(':')), Format(":{} ", engine::EnumName(kind)));
            networks[kind]->isReady = false;
            // Interstitials need six seconds between them; without the step the second turn would
            // show nothing.
            PassOnTheClock(6);
        }
        (controller.*each.show)(A_Auto);
        EXPECT_EQ(TakeShown(), "");
    }
}

TEST_F(AdControllerTest, ANamedNetworkComesFirstAndAnotherStandsInForIt) {
    struct Case {
        std::string format;
        bool (AdCtr::*isReady)(ADTYPE);
        void (AdCtr::*show)(ADTYPE);
        bool hasStandIn;
    };
    const Case cases[] = {
        {"film", &AdCtr::IsRewardAdReady, &AdCtr::ShowRewardAd, true},
        {"interstitial", &AdCtr::IsInterAdReady, &AdCtr::ShowInterstitialAd, true},
        {"banner", &AdCtr::IsBannerReady, &AdCtr::ShowBannerAd, false},
        {"cube", &AdCtr::IsCubeReady, &AdCtr::ShowClueAd, true},
        {"feed", &AdCtr::IsExpressFeedReady, &AdCtr::ShowExpressFeedAd, true},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.format);
        AdCtr controller;
        EXPECT_FALSE((controller.*each.isReady)(A_Auto));
        Register(controller, A_Admob);
        TestNetwork& named = Register(controller, A_VIVO);
        // Asking about a named network is about that one alone, so a ready A_Admob doesn't help.
        // Showing is more generous: further down A_VIVO has nothing, IsReady says no, and A_Admob
        // still stands in, except for banners.
        EXPECT_FALSE((controller.*each.isReady)(A_GDT)) << "it isn't registered";
        EXPECT_TRUE((controller.*each.isReady)(A_VIVO));
        (controller.*each.show)(A_VIVO);
        EXPECT_EQ(TakeShown(), each.format + ":A_VIVO ");

        PassOnTheClock(6);
        named.isReady = false;
        EXPECT_FALSE((controller.*each.isReady)(A_VIVO));
        EXPECT_TRUE((controller.*each.isReady)(A_Config));
        (controller.*each.show)(A_VIVO);
        EXPECT_EQ(TakeShown(), each.hasStandIn ? each.format + ":A_Admob " : "");
    }
}

TEST_F(AdControllerTest, BannersComeFromAnyReadyNetworkAndAreHiddenOnAll) {
    AdCtr controller;
    Register(controller, A_TTAd);
    Register(controller, A_GDT).isReady = false;
    Register(controller, A_OPPO);
    std::set<std::string> shown;
    for (int i = 0; i < 30; ++i) {
        controller.ShowBannerAd(A_Auto);
        shown.insert(TakeShown());
    }
    EXPECT_EQ(shown, (std::set<std::string>{"banner:A_TTAd ", "banner:A_OPPO "}));
    // Hiding goes to all networks, A_GDT included, though it has nothing ready.
    controller.HideClueAd();
    EXPECT_EQ(TakeShown(), "-cube:A_TTAd -cube:A_GDT -cube:A_OPPO ");
}

TEST_F(AdControllerTest, InterstitialsKeepSixSecondsApartAndPreferAFullScreenFilm) {
    AdCtr controller;
    TestNetwork& network = Register(controller, A_GDT);
    controller.ShowInterstitialAd(A_Auto);
    PassOnTheClock(5);
    EXPECT_FALSE(controller.IsInterAdReady(A_Auto));
    // Five seconds after the first advert this shows nothing, even for a named network. One second
    // later the gap of six is over, which is why only two entries are in the text.
    controller.ShowInterstitialAd(A_GDT);
    PassOnTheClock(1);
    network.hasFullScreenVideo = true;
    controller.ShowInterstitialAd(A_Auto);
    EXPECT_EQ(TakeShown(), "interstitial:A_GDT fullscreen:A_GDT ");
    // The last advert now lies an hour ahead. The gap has to count as over, or the player would
    // see no interstitial until the clock caught up.
    PassOnTheClock(-3600);
    EXPECT_TRUE(controller.IsInterAdReady(A_Auto)) << "a clock set back";
}

TEST_F(AdControllerTest, KeepsTheFirstNetworkOfAKind) {
    AdCtr controller;
    Register(controller, A_Auto);
    controller.RegisterAd(AdBase::CreateObj<AdBase>(A_Auto));
    controller.RegisterAd(nullptr);
    EXPECT_TRUE(Logged("==  已经创建过了:A_Auto"));
    EXPECT_TRUE(controller.IsRewardAdOk2(A_Auto));
}

// ---- the weights

TEST_F(AdControllerTest, EachEntryOwnsItsShareOfTheRolls) {
    AdRandomCtr& weights = AdRandomCtr::Instance();
    weights.InitRandomConfig(R"({"cn": {"key": ["A_TTAd", "A_GDT"], "value": [3, 5]}})");
    // Weights are multiplied by 100, so 3 and 5 make the ranges 0 to 300 and 300 to 800. The
    // bounds themselves belong to nobody: rolls 0 and 300 find no entry, and ItemAt returns null.
    const std::pair<int, const char*> cases[] = {{0, ""},   {1, "A_TTAd"},  {299, "A_TTAd"},
                                                 {300, ""}, {301, "A_GDT"}, {799, "A_GDT"}};
    for (const auto& [roll, name] : cases) {
        const ItemRandomObject* const hit = AdRandomCtr::ItemAt(weights.cn, roll);
        EXPECT_EQ(hit != nullptr ? hit->name : "", name) << roll;
    }
    int byFirstDraw = 0, bySecondDraw = 0;
    for (int i = 0; i < 800; ++i) {
        byFirstDraw += weights.GetItemRandom3(weights.cn).adtype == A_TTAd ? 1 : 0;
        bySecondDraw += weights.GetRandomItem2(weights.cn).adtype == A_TTAd ? 1 : 0;
    }
    EXPECT_NEAR(byFirstDraw, 300, 50);
    EXPECT_NEAR(bySecondDraw, 300, 50);
    EXPECT_EQ(weights.GetRandomList(weights.cn, 1).size(), 1U);
    // 0 sets no limit and gives the whole list.
    EXPECT_EQ(weights.GetRandomList(weights.cn, 0).size(), 2U);
}

TEST_F(AdControllerTest, DrawsByTheWeightsOfLanguageAndFormat) {
    // Only ready networks share the rolls: A_VIVO's 50 drops out, which leaves 3 of 4, or 75
    // percent, for A_TTAd. The limit of 1000 in a row lies above the 500 turns, so it can't bend
    // the shares. InterstitialAd has no "other" weights, and in the fixed order A_GDT comes before
    // A_TTAd, hence 0 percent for fr_FR.
    AdRandomCtr::Instance().InitRandomConfig(R"({
        "cn":    {"key": ["A_TTAd", "A_GDT", "A_VIVO"], "value": [3, 1, 50]},
        "other": {"key": ["A_TTAd", "A_GDT"], "value": [1, 3]},
        "oneAdPlayMaxCount": 1000,
        "InterstitialAd": {"cn": {"key": ["A_TTAd", "A_GDT"], "value": [1, 9]}, "oneAdPlayMaxCount": 1000}})");
    struct Case {
        const char* locale;
        void (AdCtr::*show)(ADTYPE);
        int percentOfTT;
    };
    const Case cases[] = {
        {"zh_CN", &AdCtr::ShowRewardAd, 75}, // the heaviest isn't ready
        {"fr_FR", &AdCtr::ShowRewardAd, 25},
        {"zh_CN", &AdCtr::ShowInterstitialAd, 10},
        {"fr_FR", &AdCtr::ShowInterstitialAd, 0}, // no weights: the fixed order
    };
    for (const Case& each : cases) {
        Speak(each.locale);
        AdCtr controller;
        Register(controller, A_TTAd);
        Register(controller, A_GDT);
        Register(controller, A_VIVO).isReady = false;
        std::map<bool, int> turns;
        for (int i = 0; i < 500; ++i) {
            (controller.*each.show)(A_Config);
            ASSERT_NE(shown_, "");
            ++turns[TakeShown().ends_with("A_TTAd ")];
            PassOnTheClock(6);
        }
        EXPECT_NEAR(turns[true] / 5, each.percentOfTT, 6) << &each - cases;
    }
}

TEST_F(AdControllerTest, ANetworkDrawnTooOftenInARowGivesWay) {
    AdRandomCtr::Instance().InitRandomConfig(R"({"other": {"key": ["A_Admob"], "value": [1]}})");
    AdCtr controller;
    Register(controller, A_GDT);
    Register(controller, A_Admob);
    // Without a limit in the settings, two draws in a row are allowed. A_Admob then gives way to
    // A_GDT, which has no weight at all. The show in the fixed order obeys the limit but doesn't
    // lift it, as the next draw still goes to A_GDT; after that draw A_Admob is free again, and
    // the next round begins alike.
    for (int round = 0; round < 10; ++round) {
        controller.ShowRewardAdConfig();
        controller.ShowRewardAdConfig();
        EXPECT_EQ(TakeShown(), "film:A_Admob film:A_Admob ");
        controller.ShowRewardAd(A_Auto);
        EXPECT_EQ(TakeShown(), "film:A_GDT ") << "in the fixed order, too";
        controller.ShowRewardAdConfig();
        EXPECT_EQ(TakeShown(), "film:A_GDT ");
    }
}

TEST_F(AdControllerTest, TakesOnlyWeightsThatMakeSense) {
    AdRandomCtr& weights = AdRandomCtr::Instance();
    weights.InitRandomConfig();
    EXPECT_FALSE(weights.cn.empty() || weights.otherInterstitialAd.empty());
    EXPECT_EQ(TakeLog(), "");
    // One entry survives. A_Nobody is no known network, -1 is negative, 2000000000 times 100 would
    // not fit an int, and A_TTAd has no value because the second list is shorter. A_GDT's 4
    // becomes 400.
    weights.InitRandomConfig(
        R"({"cn": {"key": ["A_Nobody", "A_OPPO", "A_VIVO", "A_GDT", "A_TTAd"], "value": [1, -1, 2000000000, 4]}})");
    ASSERT_EQ(weights.cn.size(), 1U);
    EXPECT_EQ(weights.cn[0].adtype, A_GDT);
    EXPECT_EQ(weights.cn[0].Weight, 400);
    // Text that isn't JSON leaves the weights as they were.
    weights.InitRandomConfig("<html>");
    EXPECT_EQ(weights.cn.size(), 1U);
}

// ---- the manager

TEST_F(AdControllerTest, PacesInterstitials) {
    AdManager& manager = AdManager::Instance();
    Register(manager.Controller(), A_GDT);
    int closes = 0;
    // The six seconds on the server clock satisfy the controller's gap, so only the manager's wait
    // is tested. The wait is asked for before the show, since a show starts it anew; a refused try
    // doesn't, so 29.5 s and 1 s more add up to the 30.
    const auto isShownAfter = [&](double seconds) {
        Frames(static_cast<int>(seconds * 60));
        PassOnTheClock(6);
        const bool isOk = manager.IsInterAd_WaitTimeOk();
        manager.ShowInterstitialAd_WaitTime([&] { ++closes; });
        EXPECT_EQ(isOk, !shown_.empty());
        return !TakeShown().empty();
    };
    EXPECT_FALSE(isShownAfter(179.5));
    EXPECT_TRUE(isShownAfter(1));
    EXPECT_FALSE(isShownAfter(4.5));
    EXPECT_TRUE(isShownAfter(1));
    manager.SetInterstitialAdWaitTime(30);
    for (int i = 0; i < 2; ++i) {
        EXPECT_FALSE(isShownAfter(29.5));
        EXPECT_TRUE(isShownAfter(1));
    }
    manager.SetInterstitialAdWaitTime(0);
    EXPECT_TRUE(isShownAfter(0.1));

    EventCenter::SendEvent(EventCenterName::InterstitialClose);
    Frames(1);
    // Five adverts were shown, each with a callback, but one close runs only one of them.
    EXPECT_EQ(closes, 1);
}

TEST_F(AdControllerTest, ReportsOfOtherThreadsRunInTheirOrderInTheNextFrame) {
    AdManager& manager = AdManager::Instance();
    std::string heard;
    manager.OnAdRewarded = [&](bool counts) { heard += counts ? "v" : "x"; };
    manager.OnAdClose.Add([&] { heard += "c"; });
    // The reports are made on another thread and kept until a frame runs on this one. A report
    // without a value counts as a film seen to the end, so {} gives "v" where false gives "x".
    std::thread([&] {
        manager.OnRewardComplete(false);
        manager.OnRewardComplete({});
        manager.OnAdRewardClose({});
    }).join();
    EXPECT_EQ(heard, "");
    Frames(1);
    EXPECT_EQ(heard, "xvc");
}

TEST_F(AdControllerTest, TheBackKeyReachesEveryNetwork) {
    Register(AdManager::Instance().Controller(), A_GDT);
    engine::Input::Get().PutBack();
    Frames(2);
    EXPECT_EQ(TakeShown(), "exit:A_GDT ");
}

} // namespace
} // namespace cafe
