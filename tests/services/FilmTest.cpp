#include "../ui/ScreensWorld.h"

#include "core/MAudioManager.h"
#include "platform/EventCenter.h"
#include "services/adverts/AdManager.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/adverts/FilmScreen.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/TempUserData.h"

namespace cafe {
namespace {

constexpr const char* kPlace = "Ads_Reward_BuySkin";

class FilmTest : public ScreensWorld {
protected:
    FilmTest() { SLTools::Init(engine::Engine::Get().Options().saves); }

    AdsRewardPlayResult Play() {
        return AdsPlayManager::Reward().Play({&owner_, [this] { ++rewards_; }}, kPlace);
    }
    static bool HasMusic() {
        return !MAudioManager::Instance().GetNode().Find("BGM")->Get<engine::SoundSource>()->mute;
    }

    struct Owner final : Object {};
    Owner owner_;
    int rewards_ = 0;
};

// ---- what a network reports, and what the game makes of it

// Has always a film, which does what the test says.
class TestNetwork final : public IAdInterface {
public:
    bool isReady = true;
    int shown = 0;

    bool IsRewardAdReady(ADTYPE) override { return isReady; }
    void ShowRewardAd(ADTYPE) override { ++shown; }
};

class FilmReportTest : public FilmTest {
protected:
    FilmReportTest() {
        auto network = std::make_unique<TestNetwork>();
        network_ = network.get();
        AdManager::Instance().m_AdCtr.RegisterAd(std::make_unique<AdBase>(ADTYPE::A_Auto, std::move(network)));
        AdsPlayManager::Instance();
    }
    // v: seen, x: doesn't count, c: closed
    static void Report(std::string_view reports) {
        for (const char report : reports) {
            report == 'c' ? EventCenter::SendEvent(EventCenterName::RewardClose)
                          : EventCenter::SendEvent(EventCenterName::RewardComplete, std::any(report == 'v'));
        }
    }

    TestNetwork* network_;
};

TEST_F(FilmReportTest, RewardsOnceAndOnlyWhatWasSeen) {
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
    EXPECT_EQ(network_->shown, 1);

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

TEST_F(FilmReportTest, KeepsTheFirstNetworkOfAKind) {
    AdCtr& networks = AdManager::Instance().m_AdCtr;
    networks.RegisterAd(std::make_unique<AdBase>(ADTYPE::A_Auto, nullptr));
    EXPECT_TRUE(networks.IsRewardAdReady(ADTYPE::A_Auto));
    EXPECT_FALSE(networks.IsRewardAdReady(ADTYPE::A_GDT));
    EXPECT_FALSE(networks.ShowRewardAd(ADTYPE::A_GDT));
    EXPECT_EQ(network_->shown, 0);
}

// ---- our own films

class HouseFilmTest : public FilmTest {
protected:
    HouseFilmTest() { AdsPlayManager::Instance(); }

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
        {"seen", [&] { Wait(kFilm), TapOn("Finish"); }, 1},
        {"nobody closes it", [&] { Wait(kFilm + 11); }, 1},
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
        EXPECT_EQ(Screen(), nullptr);
        EXPECT_TRUE(IsHallFree());
        EXPECT_EQ(rewards_, each.rewards);
        EXPECT_TRUE(HasMusic());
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
        EXPECT_FALSE(Screen()->FindDeep("Finish")->IsActive());
        Wait(2);
        TapOn("Finish");
        EXPECT_TRUE(isSeen);
        EXPECT_EQ(TakeLog(), "") << film;
    }
}

} // namespace
} // namespace cafe
