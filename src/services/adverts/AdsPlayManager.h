#pragma once

#include "core/Singleton.h"
#include "services/adverts/AdsBanner.h"
#include "services/adverts/AdsRewardBase.h"
#include "services/adverts/FilmEnd.h"

#include <memory>

namespace cafe {

// The one door through which features offer a film for a reward:
//
//     AdsPlayManager::Reward().Play({this, &Pop_Skin::GetSkin}, "Ads_Reward_BuySkin");
class AdsPlayManager final : public Singleton<AdsPlayManager> {
public:
    static constexpr bool kOutlivesGame = true; // a film may still be running when the game begins anew

    static AdsRewardBase& Reward() { return *Instance()._Reward; }
    static AdsBanner& Banner() { return Instance().banner_; }

    // For our own films, from now on. Unless a script says so, the player decides.
    static void EndFilmsWith(FilmEnd end) { Instance().scriptedEnd_ = end; }
    static std::optional<FilmEnd> ScriptedEnd() { return Instance().scriptedEnd_; }

    void OnSingletonInit() override;

private:
    friend class Singleton<AdsPlayManager>;
    AdsPlayManager() = default;

    std::unique_ptr<AdsRewardBase> _Reward;
    AdsBanner banner_;
    std::optional<FilmEnd> scriptedEnd_;
};

} // namespace cafe
