/*
 * Keeps the café's clock and lets animations follow it. The saved record holds the running total
 * of seconds, and now_ is the same moment split into day, hour, minute and second. Changes go
 * through AddInGameSecond, which brings the two into step and then broadcasts; SetTime writes the
 * record first and adds zero to get there. Lights listen for that broadcast and ask the clock
 * which part of the day it is, so ShowTime or another change has to come before now_ can be relied
 * on.
 */
#include "hall/time/InGameTime.h"

#include "config/tables/GameSettings.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"

#include <limits>

namespace cafe {

COMPONENT(AnimFadeWithInGameTime);

InGameTime InGameTime::Convert(int totalSecond) {
    constexpr int kHour = 3600, kMinute = 60;
    // For example 100000 gives day 1 with 13600 seconds left over, which is 03:46:40. Meant for
    // totals from zero up.
    const int ofDay = totalSecond % kDay;
    return {totalSecond / kDay, ofDay / kHour, ofDay % kHour / kMinute, ofDay % kMinute, totalSecond};
}

// ---- the clock

int InGameTimeController::NowSecondUserData() const {
    return GameDataManager::Record<UserDataModel>().InGameSecondOfDay;
}

void InGameTimeController::ShowTime() {
    // Zero stands for a record whose clock has never run.
    if (NowSecondUserData() == 0) { // a new café opens in the morning
        SetTime(static_cast<int>(InGameTimeKeySecondsEnum::Second_Morning));
    }
    UpdateInGameSecond();
}

void InGameTimeController::StartPassTime() {
    // A second call while the timer runs must not start the clock again.
    if (TimerManager::Instance().IsRunning(TIMER_KEY)) {
        return;
    }
    ShowTime();
    TimerManager::Instance().AddTimerRepeat(TIMER_KEY, 1, {this, &InGameTimeController::Persecond});
}

void InGameTimeController::Persecond() {
    constexpr int kSaveEach = 900; // of its own seconds: whoever kills the game loses a quarter of an hour at most
    // Read before the step, because AddInGameSecond overwrites the record.
    const int before = NowSecondUserData();
    AddInGameSecond(GameDataManager::GameSetting().ingametimeconvertmul());
    // Saves when a border of 900 is crossed, not when one is hit exactly: 890 plus 15 is 905, so
    // the quotient goes from 0 to 1.
    if (before / kSaveEach != now_.TotalSecond / kSaveEach) {
        GameDataManager::Record<UserDataModel>().SaveData();
    }
}

void InGameTimeController::AddInGameSecond(int passSecond) {
    // Added in 64 bits, so that the sum can't overflow before it is checked.
    std::int64_t total = std::int64_t{NowSecondUserData()} + passSecond;
    if (total < 0 || total > std::numeric_limits<int>::max()) { // the days have been counted for long enough
        // The remainder of a negative number is negative in C++, hence the second step: -100
        // becomes 86300. The count of days starts again at 0.
        total = (total % InGameTime::kDay + InGameTime::kDay) % InGameTime::kDay;
    }
    // Record and now_ are both written before the broadcast, as listeners read the clock at once.
    GameDataManager::Record<UserDataModel>().InGameSecondOfDay = static_cast<int>(total);
    now_ = InGameTime::Convert(static_cast<int>(total));
    MEventCentre::Broadcast(MEventType::OnInGameTimeChanged_NoArgs);
}

void InGameTimeController::SetTime(int secondOfDay) {
    // Replaces the whole total, so days counted so far are dropped: 100000 set to 28800 is day 0
    // again.
    GameDataManager::Record<UserDataModel>().InGameSecondOfDay = secondOfDay;
    UpdateInGameSecond();
}

void InGameTimeController::SetTimeMorning() {
    SetTime(static_cast<int>(InGameTimeKeySecondsEnum::Second_Morning));
    // Comes after the change of time, so whoever hears of the new day already finds it morning.
    MEventCentre::Broadcast(MEventType::OnInGameTimePassDay_NoArgs);
}

void InGameTimeController::TimePause(bool isPause) {
    if (isPause) {
        TimerManager::Instance().BreakTimer(TIMER_KEY);
    } else {
        TimerManager::Instance().ResumeTimer(TIMER_KEY);
    }
}

// ---- parts of the day

float InGameTimeController::RateOf(int from, int to) const {
    if (from >= to) {
        LLog::e("", "InGameTime RateOf 时间参数异常");
        return 0;
    }
    // Clamped, so a moment before the part gives 0 and one after it gives 1; from 28800 to 43200,
    // 36000 gives 0.5.
    return std::clamp(static_cast<float>(now_.SecondOfDay() - from) / static_cast<float>(to - from), 0.0F, 1.0F);
}

bool InGameTimeController::IsRateOf(int from, int to) const {
    if (from >= to) {
        LLog::e("", "InGameTime RateOf 时间参数异常");
        return false;
    }
    // Both ends belong to the part, so two parts that touch share one second.
    return from <= now_.SecondOfDay() && now_.SecondOfDay() <= to;
}

// ---- light

void AnimFadeWithInGameTime::Validate() {
    BaseMonoClass::Validate();
    if (!Animator_) {
        Animator_ = GetNode().Get<engine::Animator>();
    }
}

void AnimFadeWithInGameTime::Shown() {
    BaseMonoClass::Shown();
    MEventCentre::AddListener(MEventType::OnInGameTimeChanged_NoArgs, {this, &AnimFadeWithInGameTime::UpdateAnim});
    // Sets the light at once, without waiting for the next change of time.
    UpdateAnim();
}

void AnimFadeWithInGameTime::Hidden() {
    MEventCentre::RemoveListener(MEventType::OnInGameTimeChanged_NoArgs, {this, &AnimFadeWithInGameTime::UpdateAnim});
    BaseMonoClass::Hidden();
}

void AnimFadeWithInGameTime::UpdateAnim() {
    const InGameTimeController& clock = InGameTimeController::Instance();
    for (const AnimFadeWithInGameTimeSetting& part : Settings_) {
        const int from = static_cast<int>(part.TimeStart), to = static_cast<int>(part.TimeEnd);
        // The first part in the list that holds the moment wins, also on a shared border. Outside
        // all parts the animator is left alone.
        if (!clock.IsRateOf(from, to)) {
            continue;
        }
        const bool isValid = part.StartNormalized < part.EndNormalized;
        if (!isValid) {
            LLog::e("", Format("AnimFadeWithInGameTimeSetting参数不合规 {} > {}", part.StartNormalized,
                               part.EndNormalized));
        }
        const float rate = clock.RateOf(from, to);
        // The share of the time becomes a place in the clip: from 0.2 to 0.6 at a rate of 0.5 is
        // 0.4. A setting whose start isn't below its end shows the beginning.
        Animator_->Play(part.ClipName, 0,
                        isValid ? part.StartNormalized + (part.EndNormalized - part.StartNormalized) * rate : 0);
        return;
    }
}

} // namespace cafe
