#pragma once

#include "../ui/ScreensWorld.h"

#include "core/MAudioManager.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/saves/SLTools.h"

namespace cafe {

// Screens, music, and a feature that offers a film.
class FilmWorld : public ScreensWorld {
protected:
    static constexpr const char* kPlace = "Ads_Reward_BuySkin";

    FilmWorld() {
        engine::Bundles::Get().LoadNow("resources");
        SLTools::Init(engine::Engine::Get().Options().saves);
    }

    AdsRewardPlayResult Play() {
        return AdsPlayManager::Reward().Play({&owner_, [this] { ++rewards_; }}, kPlace);
    }
    static bool HasMusic() {
        return !MAudioManager::Instance().GetNode().Find("BGM")->Get<engine::SoundSource>()->mute;
    }

    Object owner_;
    int rewards_ = 0;
};

} // namespace cafe
