#pragma once

#include "services/adverts/AdBase.h"

namespace cafe {

// All networks that there are, one of a kind.
class AdCtr final {
public:
    // The first one of a kind stays.
    void RegisterAd(std::unique_ptr<AdBase> ad);

    bool IsRewardAdReady(ADTYPE kind) const { return Ready(kind) != nullptr; }
    // By the first network that has a film. False when none has.
    bool ShowRewardAd(ADTYPE kind);

private:
    AdBase* Ready(ADTYPE kind) const;

    std::vector<std::unique_ptr<AdBase>> m_AdDic;
};

} // namespace cafe
