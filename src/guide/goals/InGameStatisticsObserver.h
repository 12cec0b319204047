/*
 * Declares the observer that feeds the play statistics from timer, event and advert callbacks,
 * which live from Init to Clear. The claim handlers are static, since they touch only the saved
 * record and need no observer at hand.
 */
#pragma once

#include "core/GameBase.h"

namespace cafe {

class DefaultGoods;
struct OnPickUpDropNodeArgs;

// Keeps the play statistics.
class InGameStatisticsObserver final : public BaseObserver {
public:
    void Init() override;
    void Clear() override;

    static void OnClaimBringGoods(const std::vector<DefaultGoods>& goods);
    static void OnClaimMOBAGameGoods(std::string_view mobaID, const std::vector<DefaultGoods>& awards);

private:
    void HandlePlayTime();
    void OnPickUpDropNode(const OnPickUpDropNodeArgs& args);
    void DoOnAdsPlayComplete(const std::string& place);
    static void SendStatistics(std::string_view mobaID);

    double gameTimeTimerStart_ = 0; // real time at the last tick
};

} // namespace cafe
