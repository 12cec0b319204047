#pragma once

#include "services/adverts/AdBase.h"

namespace cafe {

// Films of our own, for as long as no network brings others. The next one is ready a moment after the last.
class HouseFilms final : public IAdInterface {
public:
    HouseFilms();

    bool IsRewardAdReady(ADTYPE kind) override;
    void ShowRewardAd(ADTYPE kind) override;

private:
    void Closed(bool isSeen);

    double readyFrom_;
    bool isRunning_ = false;
    int film_ = -1;
};

} // namespace cafe
