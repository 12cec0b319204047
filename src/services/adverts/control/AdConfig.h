#pragma once

#include "core/Common.h"

#include <memory>

namespace cafe {

// Names of `ADTYPE` members, and at the same places their weights.
struct AdConfigItem {
    std::vector<std::string> key;
    std::vector<int> value;

    RECORD(AdConfigItem, key, value)
};

// The weights of the networks as settings and servers write them.
struct AdConfig {
    AdConfigItem cn, other;
    int oneAdPlayMaxCount = 2;
    int InterstitialAdTime = 240;
    std::unique_ptr<AdConfig> InterstitialAd; // the same once more, for interstitials

    RECORD(AdConfig, cn, other, oneAdPlayMaxCount, InterstitialAdTime, InterstitialAd)
};

} // namespace cafe
