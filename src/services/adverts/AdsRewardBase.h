#pragma once

#include "core/Common.h"

#include <optional>

namespace cafe {

enum class AdsRewardPlayResult { Nil = 0, NotReady = 10, Suc = 100 };

// A film, and what the player gets for watching it.
class AdsRewardBase final : public Object {
public:
    // With the name of the place where the film was offered.
    Listeners<const std::string&> onAdsStart;
    Listeners<const std::string&> onAdsComplete; // it is over, seen or not

    // Once a run, however often it is called.
    void Init();

    bool IsRewardReady() const;
    // `Suc` only says that a film begins. The reward comes after it has closed, once, and only for a film that was
    // seen. Where there is no film the player is told so. `adsNameID` says who offers it: "Ads_Reward_BuySkin".
    AdsRewardPlayResult Play(Callback<> onCompleteReward, std::string_view adsNameID);

private:
    enum class Verdict { None, Rewarded, Failed };
    struct RewardInfo {
        Callback<> onCompleteReward;
        std::string AdsName;
        double latestEnd;
        Verdict playResult = Verdict::None;
    };

    void SetCurrentRewardMarkPlaySuc(bool isSuc);
    void OnRewardClosed();
    void GiveUpWaiting();
    static void CountSeenFilm();

    std::optional<RewardInfo> m_CurrentRewardInfo; // of the film that is running
};

} // namespace cafe
