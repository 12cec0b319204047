#pragma once

#include "core/Singleton.h"

#include <limits>

namespace cafe {

// Points that come back one by one while time passes: flyers, plays, stamina.
class IUserDataRecoverPointByTime {
public:
    static constexpr std::int64_t kFull = std::numeric_limits<std::int64_t>::max();

    virtual ~IUserDataRecoverPointByTime() = default;

    virtual float GetRecoverCycle() const = 0; // seconds a point
    virtual float GetRecoverMax() const = 0;   // so many come back by themselves,
    virtual float GetStoreMax() const = 0;     // and so many can be held: rewards may lift them above
    virtual float GetCurrentValue() const = 0;
    virtual void SetCurrentValue(float value) = 0;
    // When the last point came back, in unix seconds. 0: never yet; `kFull`: nothing is missing, the clock stands.
    virtual std::int64_t GetLastRecoverTimestamp() const = 0;
    virtual void SetLastRecoverTimestamp(std::int64_t value) = 0;
    virtual void SaveData() = 0;
};

class UserDataRecoverPointByTimeExtendMethods final : public Singleton<UserDataRecoverPointByTimeExtendMethods> {
public:
    static constexpr bool kOutlivesGame = true;

    using Points = IUserDataRecoverPointByTime;

    // Adds what came back since the last look. To be called before the points are read; the clock of a spent point
    // starts here. Nothing comes back while the game's clock isn't agreed on.
    static void UpdateInfo(Points& userData);
    // When the clock went back, the next point is on its way from now on, and not only from the next look. For each
    // second.
    static void GoOnAfterWrongClock(Points& userData);
    // A reward. Whoever gives it saves the record.
    static bool AddCurrentValue(Points& userData, float appendValue);
    static bool CanReleasePoint(const Points& userData, float need);
    static bool ReleasePoint(Points& userData, float need);

    // Seconds to the next point, and until all are back; the largest int while nobody knows the time. A screen that
    // counts down asks the first every frame, and the record is saved now and then meanwhile.
    static int RecoverTimeRemain(Points& userData);
    static int RecoverFullTimeRemain(const Points& userData);

private:
    float tempTime_ = 0; // until the next of those saves, whichever record it is
};

} // namespace cafe
