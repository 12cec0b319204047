#pragma once

#include "services/adverts/AdsRewardBase.h"

namespace cafe {

// A browser has no films. It only counts who would have watched one.
class AdsReward_WebGL final : public AdsRewardBase {
public:
    void Init() override {}
    bool IsRewardReady() const override { return false; }
    AdsRewardPlayResult Play(Callback<> onCompleteReward, std::string_view adsNameID) override;
};

} // namespace cafe
