#pragma once

#include <cstdint>
#include <string>

namespace cafe {

// A pause that a record keeps: staff rest, goods are on their way, a match series is closed. It ends at a moment on the
// game's clock, also while the game is closed.
class IUserDataCD {
public:
    virtual ~IUserDataCD() = default;

    virtual std::int64_t GetCompleteTimestamp() const = 0; // unix seconds; 0: none
    virtual void SetCompleteTimestamp(std::int64_t value) = 0;
    virtual std::int64_t GetCDRecoverCycle() const = 0; // how long the last one was
    virtual void SetCDRecoverCycle(std::int64_t value) = 0;
    // The whole record that holds it.
    virtual void SaveData() = 0;
};

struct UserDataCDExtendMethod {
    // Starts a pause, as long as the last one when no length is given. Refused while one runs and while the game's
    // clock isn't agreed on.
    static bool SetIntoCD(IUserDataCD* userData, std::int64_t cdRecoverCycle);
    // Whole seconds; the largest int while nobody knows the time. Nobody waits longer than the whole pause takes: when
    // the clock was put back, its end moves closer. A clock that was put back by more than a month ends it.
    static int GetCDTimeRemain(IUserDataCD* userData);
    static std::string ToMinSecond(int timeRemain); // "01:15"; "--:--" while nobody knows the time
    static void SetClearnCD(IUserDataCD* userData);
    static void SetReleaseCD(IUserDataCD* userData, int release);
};

} // namespace cafe
