#pragma once

#include "startup/saves/UserDataModel.h"

#include <algorithm>
#include <optional>

namespace cafe {

// Income that gathers by itself, also while the game is closed, until somebody takes it.
class IPlaceAward {
public:
    virtual ~IPlaceAward() = default;

    virtual PlaceAwardUserData& Data() const = 0;
    virtual float GetPerSecondAward() const = 0;
    // So much waits at most; -1: there is no limit.
    virtual std::int64_t GetLimitAwardCount() const = 0;
    // So many seconds count at a time; -1: all.
    virtual std::int64_t GetLimitPlaceSecond() const { return -1; }
    virtual void SaveData() const = 0;
};

// The coins of the hall. What its furniture brings a minute, its records say.
struct HallPlaceAward final : IPlaceAward {
    PlaceAwardUserData& Data() const override;
    float GetPerSecondAward() const override;
    std::int64_t GetLimitAwardCount() const override;
    void SaveData() const override;
};

// The VIP gold of the VIP room.
struct VIPPlaceAward final : IPlaceAward {
    PlaceAwardUserData& Data() const override;
    float GetPerSecondAward() const override;
    std::int64_t GetLimitAwardCount() const override;
    void SaveData() const override;
};

// While the game's clock isn't agreed on, nothing is counted and nothing taken.
struct PlaceAwardExtendMethod {
    static constexpr std::int64_t kSilence = 60; // seconds after a claim in which nothing new is shown

    // What waits now. None: ask later.
    static std::optional<std::int64_t> CheckAwardCount(const IPlaceAward& award,
                                                       std::int64_t needMinClaimDelaySecond = kSilence);
    // Notes that all that waits is taken. False: nothing has changed.
    static bool SetClaim(const IPlaceAward& award);
    // Who has never taken any is counted from now on. 0 while nobody knows the time.
    static std::int64_t GetLastClaimPlaceAwardTimeStamp(const IPlaceAward& award);
    // Until nothing more can gather; -1: never.
    static int GetSecondToFull(const IPlaceAward& award);
};

enum class PlaceAwardType { Hall = 0, VIP = 1 };
BOOST_DESCRIBE_ENUM(PlaceAwardType, Hall, VIP)

// Gives the player what has gathered, with a message. A film makes it twice as much.
class GetPlaceAwardOperation {
public:
    using AwardType = PlaceAwardType;

    explicit GetPlaceAwardOperation(AwardType awardType) : m_AwardType(awardType) {}

    void SetMul(int mul) { m_MulAward = mul; }
    const IPlaceAward& Award() const;
    // False, and nothing is paid, while nobody can say when it was taken.
    bool ClaimAwards();

private:
    AwardType m_AwardType;
    int m_MulAward = 1;
};

} // namespace cafe
