#pragma once

#include "core/Common.h"

#include <optional>

namespace cafe {

enum class AdsRewardPlayResult { Nil = 0, NotReady = 10, Suc = 100 };

// A film, and what the player gets for watching it.
class AdsRewardBase : public Object {
public:
    // Seconds after which a film counts as closed, even if its network never says so.
    static constexpr float kLongestFilm = 120;

    // Both tell the name of the place where the film was offered.
    Listeners<const std::string&> onAdsStart;
    Listeners<const std::string&> onAdsComplete; // it is over, seen or not

    // Once a run, however often it is called.
    virtual void Init();

    virtual bool IsRewardReady() const;
    // `Suc` only says that a film begins. The reward comes after it has closed, once, and only for a film that was
    // seen. Where there is no film the player is told so. `adsNameID` says who offers it: "Ads_Reward_BuySkin".
    virtual AdsRewardPlayResult Play(Callback<> onCompleteReward, std::string_view adsNameID);
    // Where the latest film was offered, in the player's language.
    const std::string& AdsNameID() const { return m_adsNameID; }

    // Ends the running film as if it had been seen.
    void SetSimulateCompleteReward();
    // The game that offered the running film is over: the film closes as usual, but the next game gets nothing for it.
    void ForfeitReward();

protected:
    static AdsRewardPlayResult Refuse();

private:
    enum class Verdict { Pending = 0, Rewarded = 1, Failed = 2, Forfeited };
    struct RewardInfo {
        Callback<> onCompleteReward;
        std::string AdsName;
        std::string TD_RequestID;
        double latestEnd;
        Verdict playResult = Verdict::Pending;
    };

    void SetCurrentRewardMarkPlaySuc(bool isSuc);
    void OnRewardClosed();
    void GiveUpWaiting();
    static void CountSeenFilm();
    static void LogE(std::string_view info);

    std::optional<RewardInfo> m_CurrentRewardInfo; // of the film that is running
    std::string m_adsNameID;
};

} // namespace cafe
