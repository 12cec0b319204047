#pragma once

#include "core/GameBase.h"
#include "core/Singleton.h"
#include "engine/anim/Animator.h"

namespace cafe {

// A moment on the café's own clock, counted in its seconds.
struct InGameTime {
    static constexpr int kDay = 86400;

    static InGameTime Convert(int totalSecond);
    int SecondOfDay() const { return TotalSecond % kDay; }

    void FixData() { *this = Convert(TotalSecond); } // after `TotalSecond` was written
    friend InGameTime operator+(const InGameTime& time, int seconds) { return Convert(time.TotalSecond + seconds); }
    friend InGameTime operator-(const InGameTime& time, int seconds) { return Convert(time.TotalSecond - seconds); }

    int Day = 0, Hour = 0, Minus = 0, Second = 0;
    int TotalSecond = 0;
};

// Times of day that have a name
enum class InGameTimeKeySecondsEnum {
    Zero = 0,
    Second_Morning = 28800,
    Hightnoon = 43200,
    Second_Afternoon = 57600,
    Second_Night = 72000,
};
BOOST_DESCRIBE_ENUM(InGameTimeKeySecondsEnum, Zero, Second_Morning, Hightnoon, Second_Afternoon, Second_Night)

// Day and night in the café. A day takes some minutes, and goes on where the player left it.
class InGameTimeController final : public Singleton<InGameTimeController> {
public:
    static constexpr const char* TIMER_KEY = "InGameTimeOperation_PerSecond";

    const InGameTime& Now() const { return now_; }
    int NowSecondUserData() const;

    // Sets it to where the player left it.
    void ShowTime();
    // The clock stands until this is called for the first time.
    void StartPassTime();
    void Persecond();
    void AddInGameSecond(int passSecond);
    void UpdateInGameSecond() { AddInGameSecond(0); }
    void SetTime(int secondOfDay);
    void SetTimeMorning(); // a new day begins
    void TimePause(bool isPause);

    // How much of a part of the day is over, from 0 to 1. A part can't run across midnight.
    float RateOf(int from, int to) const;
    bool IsRateOf(int from, int to) const;

private:
    friend class Singleton<InGameTimeController>;
    InGameTimeController() = default;

    InGameTime now_;
};

// From one time of day to another a part of a clip is shown, where 0 is its beginning and 1 its end.
struct AnimFadeWithInGameTimeSetting {
    std::string ClipName;
    InGameTimeKeySecondsEnum TimeStart = InGameTimeKeySecondsEnum::Zero;
    InGameTimeKeySecondsEnum TimeEnd = InGameTimeKeySecondsEnum::Zero;
    float StartNormalized = 0, EndNormalized = 1;

    RECORD(AnimFadeWithInGameTimeSetting, ClipName, TimeStart, TimeEnd, StartNormalized, EndNormalized)
};

// Light that goes with the café's clock.
class AnimFadeWithInGameTime final : public BaseMonoClass {
public:
    void Validate() override;
    void Shown() override;
    void Hidden() override;

private:
    void UpdateAnim();

    Ref<engine::Animator> Animator_; // the one on this node where nothing is said
    std::vector<AnimFadeWithInGameTimeSetting> Settings_;

    FIELDS(AnimFadeWithInGameTime, BaseMonoClass, Animator_, Settings_)
};

} // namespace cafe
