/*
 * Plays an advert network whose readiness a test sets by hand, and which appends a note to the
 * test's string instead of showing anything. Networks given the same string write into it in call
 * order, so it tells which of them was chosen.
 */
#pragma once

#include "services/adverts/networks/AdBase.h"

namespace cafe {

// Has an advert of every format, and writes down what it is told to show: "film:A_GDT ".
class TestNetwork final : public AdBase {
public:
    TestNetwork(ADTYPE kind, std::string& shown) : shown_(shown) { adType = kind; }

    bool isReady = true;
    // Kept apart from isReady, so a test can offer full-screen video alone or leave it out.
    bool hasFullScreenVideo = false;

    bool IsRewardAdReady(ADTYPE) override { return isReady; }
    bool IsInterAdReady(ADTYPE) override { return isReady; }
    bool IsBannerReady(ADTYPE) override { return isReady; }
    bool IsCubeReady(ADTYPE) override { return isReady; }
    bool IsExpressFeedReady(ADTYPE) override { return isReady; }
    bool IsFullScreenVideoAdReady() override { return hasFullScreenVideo; }

    void ShowRewardAd(ADTYPE) override { Note("film"); }
    void ShowInterstitialAd(ADTYPE) override { Note("interstitial"); }
    void ShowFullScreenVideoAd() override { Note("fullscreen"); }
    void ShowBannerAd(ADTYPE) override { Note("banner"); }
    void ShowClueAd(ADTYPE) override { Note("cube"); }
    void ShowExpressFeedAd(ADTYPE) override { Note("feed"); }
    void HideBannerAd() override { Note("-banner"); }
    void HideClueAd() override { Note("-cube"); }
    void HideExpressFeedAd() override { Note("-feed"); }
    void OnExitGame() override { Note("exit"); }

private:
    void Note(std::string_view what) { shown_ += Format("{}:{} ", what, engine::EnumName(adType)); }

    // Belongs to the test and has to outlive the network.
    std::string& shown_;
};

} // namespace cafe
