#pragma once

#include "core/Singleton.h"
#include "services/adverts/AdsRewardBase.h"
#include "services/adverts/FilmEnd.h"

namespace cafe {

// The one door through which features offer a film for a reward:
//
//     AdsPlayManager::Reward().Play({this, &Pop_Skin::GetSkin}, "Ads_Reward_BuySkin");
class AdsPlayManager final : public Singleton<AdsPlayManager> {
public:
    static constexpr bool kOutlivesGame = true;

    static AdsRewardBase& Reward() { return Instance()._Reward; }

    // From now on, until the game ends. Unless a script says so, the player decides.
    static void EndFilmsWith(FilmEnd end) { Instance().scriptedEnd_ = end; }
    static std::optional<FilmEnd> ScriptedEnd() { return Instance().scriptedEnd_; }

    void OnSingletonInit() override;

private:
    friend class Singleton<AdsPlayManager>;
    AdsPlayManager() = default;

    AdsRewardBase _Reward;
    std::optional<FilmEnd> scriptedEnd_;
};

} // namespace cafe
