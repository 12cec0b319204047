#include "../game/HallPlayer.h"
#include "FilmWorld.h"

#include "core/KeyValueTools.h"
#include "services/adverts/AdManager.h"
#include "services/adverts/mediation/EcpmMilestones.h"
#include "services/adverts/mediation/PimrakAdSdkAdapter.h"
#include "ui/PopBase.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {
namespace {

// Says nothing by itself: the test speaks for it.
struct ScriptedSdk final : MediationSdk {
    void LoadRewardVideoAd(const AdUnit&, Ref<RewardVideoListener> to) override {
        ++loads;
        listener = to;
    }
    bool IsReady() const override { return true; }
    void ShowRewardVideoAd(Ref<RewardVideoListener>) override {}
    std::string GetPreEcpm() const override { return "25000"; }
    std::string GetAdNetworkRitId() const override { return "7"; }
    std::string GetAdNetworkName() const override { return "scripted"; }

    int loads = 0;
    Ref<RewardVideoListener> listener;
};

class MediationTest : public FilmWorld {
protected:
    struct Network final : AdBase {
        using AdBase::SetAdapter;
    };

    MediationTest() {
        auto sdk = std::make_unique<ScriptedSdk>();
        sdk_ = sdk.get();
        auto adapter = std::make_unique<PimrakAdSdkAdapter>(std::move(sdk), "123456789");
        adapter->Init();
        auto network = std::make_unique<Network>();
        network->SetAdapter(std::move(adapter));
        AdManager::Instance().Controller().RegisterAd(std::move(network));
    }

    // The SDK's callbacks, by a word each.
    void Say(const std::string& words) const {
        RewardVideoListener& to = *sdk_->listener;
        const std::map<std::string, std::function<void()>> callbacks = {
            {"cached", [&] { to.OnRewardVideoCached(); }},
            {"load-error", [&] { to.OnRewardError(1, "no"); }},
            {"shown", [&] { to.OnAdShow(); }},
            {"clicked", [&] { to.OnAdVideoBarClick(); }},
            {"complete", [&] { to.OnVideoComplete(); }},
            {"verified", [&] { to.OnRewardVerify(true); }},
            {"not-verified", [&] { to.OnRewardVerify(false); }},
            {"verify-fail", [&] { to.OnRewardVerifyFail(); }},
            {"closed", [&] { to.OnAdClose(); }},
            {"render-fail", [&] { to.OnViewRenderFail(1, "no"); }},
            {"video-error", [&] { to.OnVideoError(1, "no"); }},
            {"no-fill", [&] { to.OnWaterfallRitFillFail("no"); }},
            {"show-fail", [&] { to.OnAdShowFailed(1, "no"); }},
        };
        std::istringstream each(words);
        for (std::string word; each >> word;) {
            callbacks.at(word)();
        }
    }
    int FramesUntilLoad() {
        const int before = sdk_->loads;
        int frames = 0;
        for (; sdk_->loads == before && frames < 200 * 60; ++frames) {
            Frames(1);
        }
        return frames;
    }

    ScriptedSdk* sdk_;
};

TEST_F(MediationTest, LoadsInTheNextFrameAndEveryThirtySecondsUntilItHasAFilm) {
    EXPECT_EQ(FramesUntilLoad(), 1);
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(Play(), AdsRewardPlayResult::NotReady);
        EXPECT_TRUE(HasMusic());
        Say("load-error");
        EXPECT_EQ(FramesUntilLoad(), 30 * 60);
    }
    Say("load-error cached");
    Frames(31 * 60);
    EXPECT_EQ(sdk_->loads, 4) << "a film is there already";
    EXPECT_EQ(Play(), AdsRewardPlayResult::Suc);
    EXPECT_FALSE(Logged("123456789"));
}

TEST_F(MediationTest, HoweverAFilmEndsTheMusicReturnsAndTheNextOneIsLoaded) {
    ExpectError("回调结果==false");
    struct Case {
        const char* callbacks;
        int rewards;
        int secondsUntilLoad;
    };
    const Case cases[] = {
        {"shown complete verified closed", 1, 1},
        {"shown closed", 0, 1},
        {"shown complete verified closed closed", 1, 1},
        {"shown closed closed", 0, 1},
        {"shown complete not-verified closed", 0, 1},
        {"shown complete verify-fail closed", 0, 1},
        {"shown no-fill complete verified closed", 1, 1},
        {"render-fail", 0, 10},
        {"shown video-error", 0, 30},
        {"shown video-error closed", 0, 1},
        {"no-fill", 0, 30},
        {"show-fail", 0, 30},
        {"shown verify-fail", 0, 30},
        {"", 0, 120},
    };
    int closes = 0;
    AdsPlayManager::Reward().onAdsComplete.Add(&owner_, [&](const std::string&) { ++closes; });
    Frames(1);
    Say("cached");
    for (const Case& each : cases) {
        SCOPED_TRACE(each.callbacks);
        rewards_ = closes = 0;
        ASSERT_EQ(Play(), AdsRewardPlayResult::Suc);
        EXPECT_FALSE(HasMusic());
        Say(each.callbacks);
        EXPECT_EQ(FramesUntilLoad(), each.secondsUntilLoad * 60);
        EXPECT_EQ(HasMusic(), std::string_view(each.callbacks) != "shown verify-fail") << "that one is still running";
        Say("cached");
        Frames(121 * 60); // all other reloads find a film
        EXPECT_TRUE(HasMusic());
        EXPECT_EQ(rewards_, each.rewards);
        EXPECT_EQ(closes, 1);
        EXPECT_FALSE(Logged("回调参数为空"));
    }
}

TEST_F(MediationTest, AFilmsWorthIsAHundredthOfWhatTheSdkSays) {
    Frames(1);
    Say("cached");
    Play();
    Say("shown complete verified closed");
    EXPECT_EQ(KeyValueTools::GetInt("event_3"), 1) << "250 is 200 or more";
    EXPECT_EQ(KeyValueTools::GetInt("event_5"), 0) << "and less than 300";
}

// ---- in the whole game

struct FilmInTheHallTest : HallPlayer {
    AdsRewardPlayResult Play() {
        return AdsPlayManager::Reward().Play([this] { ++rewards; }, "Ads_Reward_BuySkin");
    }
    void Restart() const {
        Do("restart");
        Do("step 2");
        Do("enter");
    }

    int rewards = 0;
};

TEST_F(FilmInTheHallTest, AfterARestartOneFilmGivesOneReward) {
    Do("advert watch");
    ASSERT_EQ(Play(), AdsRewardPlayResult::Suc);
    Restart();
    Do("step 10");
    EXPECT_EQ(rewards, 0) << "that film was the old game's";

    Restart();
    ASSERT_EQ(Play(), AdsRewardPlayResult::Suc);
    Do("step 12");
    EXPECT_EQ(rewards, 1);
}

TEST_F(FilmInTheHallTest, TheDriverSaysHowFilmsEnd) {
    for (const auto& [command, total] : {std::pair("none", 0), {"watch", 1}, {"skip", 1}, {"none", 1}, {"watch", 2}}) {
        Do(Format("advert {}", command));
        EXPECT_EQ(Play() == AdsRewardPlayResult::Suc, std::string_view(command) != "none");
        Do("step 12");
        EXPECT_EQ(rewards, total) << command;
    }
}

TEST_F(FilmInTheHallTest, AFilmIsReportedFromOfferToClose) {
    Do("advert watch");
    Do("events");
    Play();
    Do("step 12");
    const std::string events = Do("events");
    std::size_t at = 0;
    for (const char* const part : {"ad_start", "view_reason=解锁店面主题", "view_ecpm=0.00", "ad_end"}) {
        at = events.find(part, at);
        ASSERT_NE(at, std::string::npos) << part << " in " << events;
    }
}

TEST_F(FilmInTheHallTest, TheTrackerHearsEachMilestoneOfWorthOnce) {
    struct Case {
        int films, ecpm;
        const char* milestones;
    };
    const Case story[] = {{1, 99, ""},  {1, 250, "13"}, {1, 100, "2"}, {1, 300, "45"}, {7, 0, ""},  {1, 0, "8"},
                          {6, 999, ""}, {1, 100, "6"},  {4, 100, ""},  {1, 100, "7"},  {5, 999, ""}};
    for (const Case& each : story) {
        for (int i = 0; i < each.films; ++i) {
            EcpmMilestones::TrackingEvent(each.ecpm);
        }
        Do("step 0.1");
        const std::string events = Do("events");
        const std::string mark = "event=event_";
        std::string milestones;
        for (std::size_t at = events.find(mark); at != std::string::npos; at = events.find(mark, at + 1)) {
            milestones += events[at + mark.size()];
        }
        EXPECT_EQ(milestones, each.milestones) << &each - story;
    }
}

TEST_F(FilmInTheHallTest, ScreensRaiseTheBannerFlag) {
    for (const PopName name : {PopName::Pop_Bag, PopName::Pop_GetPlaceAwawd, PopName::Pop_Settings}) {
        SCOPED_TRACE(static_cast<int>(name));
        const Ref<PopBase> pop = PopManager::Instance().Open(name);
        ASSERT_TRUE(pop);
        Do("step 1");
        EXPECT_TRUE(AdsPlayManager::Banner().IsShowBanner_H5());
        pop->Close();
        Do("enter"); // a new guest may introduce himself meanwhile
        EXPECT_FALSE(AdsPlayManager::Banner().IsShowBanner_H5());
    }
}

} // namespace
} // namespace cafe
