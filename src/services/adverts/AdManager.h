#pragma once

#include "core/Singleton.h"
#include "services/adverts/AdCtr.h"

#include <any>

namespace cafe {

// Between the game and the networks. What a network reports is heard in the next frame, in the order in which it came:
// never in the middle of asking for a film.
class AdManager final : public Singleton<AdManager> {
public:
    static constexpr bool kOutlivesGame = true;

    AdCtr m_AdCtr;

    // The network has said whether the film that is running counts.
    Callback<bool> OnAdRewarded;
    // A film has closed, seen or not.
    Listeners<> OnAdClose;

    void OnSingletonInit() override;

private:
    friend class Singleton<AdManager>;
    AdManager() = default;

    void OnRewardComplete(const std::any& isVerified);
    void OnAdRewardClose(const std::any&);
    void InNextFrame(std::function<void()> report);
};

} // namespace cafe
