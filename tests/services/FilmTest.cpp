#include "FilmWorld.h"
#include "TestNetwork.h"

#include "platform/EventCenter.h"
#include "platform/Settings.h"
#include "services/adverts/AdManager.h"
#include "services/adverts/AdsReward_WebGL.h"
#include "services/adverts/FilmScreen.h"
#include "services/adverts/NativeCallBack.h"
#include "services/adverts/mediation/PimrakAdSdk.h"
#include "startup/GameDataManager.h"
#include "startup/saves/TempUserData.h"

namespace cafe {
namespace {

// ---- what a network reports, and what the game makes of it

class FilmReportTest : public FilmWorld {
protected:
    FilmReportTest() {
        auto network = std::make_unique<TestNetwork>(ADTYPE::A_Auto, shown_);
        network_ = network.get();
        AdManager::Instance().Controller().RegisterAd(std::move(network));
        AdsPlayManager::Instance();
    }
    // v: seen, x: doesn't count, c: closed
    static void Report(std::string_view reports) {
        for (const char report : reports) {
            report == 'c' ? EventCenter::SendEvent(EventCenterName::RewardClose)
                          : EventCenter::SendEvent(EventCenterName::RewardComplete, std::any(report == 'v'));
        }
    }

    std::string shown_;
    TestNetwork* network_;
};

TEST_F(FilmReportTest, RewardsOnceAndOnlyWhatWasSeen) {
    ExpectError("回调参数为空");
    ExpectError("回调结果==false");
    ExpectError("m_CurrentRewardInfo==null");
    struct Case {
        const char *what, *reports;
        int rewards;
        bool hasEnd = true;
    };
    const Case cases[] = {
        {"seen", "vc", 1},
        {"left", "c", 0},
        {"doesn't count", "xc", 0},
        {"counts after all", "xvc", 1},
        {"everything twice", "vvcc", 1},
        {"counted only afterwards", "cv", 0},
        {"never closes", "v", 1, false},
        {"says nothing at all", "", 0, false},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        rewards_ = 0;
        ASSERT_EQ(Play(), AdsRewardPlayResult::Suc);
        EXPECT_FALSE(HasMusic());
        Report(each.reports);
        EXPECT_EQ(rewards_, 0) << "while the network still speaks";
        Frames(2);
        EXPECT_EQ(HasMusic(), each.hasEnd);
        Frames(each.hasEnd ? 0 : 121 * 60);
        EXPECT_EQ(rewards_, each.rewards);
        EXPECT_TRUE(HasMusic());
        Report("c"); // too late for anything
        Frames(2);
        EXPECT_EQ(rewards_, each.rewards);
    }
}

TEST_F(FilmReportTest, PlaysOneAtATime) {
    network_->isReady = false;
    EXPECT_EQ(Play(), AdsRewardPlayResult::NotReady);
    EXPECT_TRUE(HasMusic());

    network_->isReady = true;
    int others = 0;
    EXPECT_EQ(Play(), AdsRewardPlayResult::Suc);
    EXPECT_EQ(AdsPlayManager::Reward().Play([&] { ++others; }, kPlace), AdsRewardPlayResult::NotReady);
    Report("vc");
    Frames(2);
    EXPECT_EQ(rewards_, 1);
    EXPECT_EQ(others, 0);
    EXPECT_EQ(shown_, "film:A_Auto ");

    // A reward that is the next film.
    AdsPlayManager::Reward().Play([&] { Play(); }, kPlace);
    Report("vc");
    Frames(2);
    EXPECT_FALSE(HasMusic());
    Report("vc");
    Frames(2);
    EXPECT_EQ(rewards_, 2);
    EXPECT_TRUE(HasMusic());
}

TEST_F(FilmReportTest, CountsWhatWasSeen) {
    std::string counts;
    for (int i = 0; i < 7; ++i) {
        Play();
        Report(i == 3 ? "c" : "vc");
        Frames(2);
        counts += GameDataManager::Record<TempUserData>().Get("LookAdCount");
    }
    EXPECT_EQ(counts, "1233450");
}

TEST_F(FilmReportTest, TheNativeLayerReportsByName) {
    ExpectError("回调结果==false");
    for (const auto& [flag, rewards] : {std::pair("true", 1), {"", 1}, {"False", 0}, {"0", 0}}) {
        rewards_ = 0;
        Play();
        NativeCallBack& native = *engine::Scene::Get().Find("NativeCallBack")->Get<NativeCallBack>();
        native.InterstitialClose("");
        Frames(1);
        EXPECT_FALSE(HasMusic()) << "another advert's close isn't the film's";
        native.RewardCallBack(flag);
        native.RewardClose("");
        Frames(1);
        EXPECT_EQ(rewards_, rewards) << flag;
        EXPECT_TRUE(HasMusic());
    }
}

TEST_F(FilmReportTest, ABrowserHasNoFilms) {
    AdsReward_WebGL browser;
    EXPECT_EQ(browser.Play({}, kPlace), AdsRewardPlayResult::NotReady);
    EXPECT_EQ(shown_, "");
}

// ---- our own films

class HouseFilmTest : public FilmWorld {
protected:
    HouseFilmTest() { PimrakRegister::OnBeforeSceneLoadRuntimeMethod(); }

    static engine::Node* Screen() { return engine::Scene::Get().Find("FilmScreen"); }
    void TapOn(const char* button) { Tap(*Screen()->FindDeep(button)); }
    void Wait(double seconds) { Frames(static_cast<int>(seconds * 60)); }
};

TEST_F(HouseFilmTest, TakesAllTapsUntilItIsOver) {
    constexpr double kFilm = 8;
    struct Case {
        const char* what;
        std::function<void()> end;
        int rewards;
        std::optional<FilmEnd> script = {};
    };
    const Case cases[] = {
        {"left in the middle", [&] { Wait(3), TapOn("Leave"); }, 0},
        {"left in its last moment, which is too late", [&] { Wait(7.3), TapOn("Leave"); }, 1},
        {"seen", [&] { Wait(kFilm); }, 1},
        {"the screen is taken away", [&] { Screen()->Destroy(); }, 0},
        {"seen by a script", [&] { Wait(kFilm); }, 1, FilmEnd::Watch},
        {"left by a script", [&] { Wait(1); }, 0, FilmEnd::Skip},
    };
    EXPECT_EQ(Play(), AdsRewardPlayResult::NotReady) << "it has to be loaded first";
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        rewards_ = 0;
        Wait(1.5);
        if (each.script) {
            AdsPlayManager::EndFilmsWith(*each.script);
        }
        ASSERT_EQ(Play(), AdsRewardPlayResult::Suc);
        EXPECT_FALSE(IsHallFree());
        Wait(0.5);
        EXPECT_FALSE(IsHallFree());
        EXPECT_EQ(Play(), AdsRewardPlayResult::NotReady);
        each.end();
        Frames(3);
        EXPECT_EQ(rewards_, each.rewards);
        EXPECT_TRUE(HasMusic());
        const bool isGone = Screen() == nullptr; // before the tap, which takes its time
        EXPECT_EQ(IsHallFree(), isGone) << "a late tap isn't meant for what lies below";
        Wait(0.5);
        EXPECT_EQ(Screen(), nullptr);
        EXPECT_TRUE(IsHallFree());
    }
    AdsPlayManager::EndFilmsWith(FilmEnd::None);
    Wait(1.5);
    EXPECT_EQ(Play(), AdsRewardPlayResult::NotReady);
    EXPECT_EQ(TakeLog(), "");
}

TEST_F(HouseFilmTest, EachPlaysToItsEnd) {
    Wait(1);
    for (int film = 0; film < 4; ++film) {
        bool isSeen = false;
        ASSERT_TRUE(FilmScreen::Show(film, [&](bool seen) { isSeen = seen; }));
        Wait(6);
        EXPECT_FALSE(isSeen);
        Wait(2);
        EXPECT_TRUE(isSeen);
        EXPECT_EQ(TakeLog(), "") << film;
    }
}

TEST_F(HouseFilmTest, OneIsShownUntilTheLastHasFaded) {
    Wait(1);
    EXPECT_FALSE(FilmScreen::IsAnyShown());
    ASSERT_TRUE(FilmScreen::Show(0, [](bool) {}));
    Wait(1);
    TapOn("Leave");
    Wait(0.3);
    EXPECT_TRUE(FilmScreen::IsAnyShown()) << "it still fades";
    ASSERT_TRUE(FilmScreen::Show(1, [](bool) {}));
    Wait(0.5);
    EXPECT_TRUE(FilmScreen::IsAnyShown()) << "only the first has gone";
    Screen()->Destroy();
    EXPECT_FALSE(FilmScreen::IsAnyShown());
}

class NoFilmsTest : public FilmWorld {};

TEST_F(NoFilmsTest, TheSettingsNameNoSdk) {
    Settings::Instance().Set("Mediation", R"({"sdk": "", "rewardCodeId": "123456789"})");
    PimrakRegister::OnBeforeSceneLoadRuntimeMethod();
    Frames(120);
    EXPECT_EQ(Play(), AdsRewardPlayResult::NotReady);
    EXPECT_FALSE(Logged("123456789"));
}

} // namespace
} // namespace cafe
