/*
 * Plays a player's days on the driver's clock and stops with a Refusal when he is stuck or a
 * promise is broken. Walk sets the clock to a morning and spends day after day; a day alternates
 * visits with absences, and a visit repeats Act until its minutes are over. Act asks the player
 * for one step and passes it to the driver through Tell, as every other command here is passed.
 * The diary is told after each act how long it took, and its count of minutes is what ends a
 * visit.
 */
#include "drive/road/Road.h"

#include "core/GetServerTime.h"
#include "drive/stage/Cafe.h"
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/time/Clock.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/UserDataModel.h"

#include <algorithm>
#include <cmath>
#include <sstream>

namespace drive {
namespace {

using namespace cafe;
using engine::Clock;

constexpr std::int64_t kHour = 3600, kDay = 24 * kHour;
constexpr std::int64_t kFirstMorning = 1799049600; // a Monday at eight: the same weeks each time

std::int64_t MorningOf(int day) {
    // Days count from 1, so day 3 begins 172800 seconds after the first morning. Taking off the
    // offset makes it eight o'clock by local time.
    return kFirstMorning - GetServerTime::UTC_Offset() + (day - 1) * kDay;
}

// 1 for a new player, or the day after the one on which he last left the game.
int NextDay() {
    if (!GameDataManager::HasData()) {
        return 1;
    }
    constexpr double kStillThatMorning = 0.1; // of a day
    // A day ends by leaving until the next morning, so a save from the end of day 3 gives about
    // 3.0; less 0.1 and rounded up that is 3, and he goes on with day 4. Without the 0.1, a few
    // seconds past that morning would skip a day.
    const auto left = static_cast<double>(SLTools::Load<UserDataModel>().LastAFKTimeStamp - MorningOf(1)) / kDay;
    return std::max(1, static_cast<int>(std::ceil(left - kStillThatMorning))) + 1;
}

} // namespace

Road::Road(Driver& driver, std::ostream& out, bool likesFilms, Leisure leisure)
    : driver_(driver), leisure_(std::move(leisure)), player_(likesFilms, leisure_.shopsAhead),
      diary_(out, likesFilms, leisure_.pace) {}

void Road::WalkAsNewcomer() {
    constexpr double kThreeWeeks = 21;
    asNewcomer_ = true;
    Walk(kThreeWeeks * leisure_.pace);
}

void Road::Walk(double days) {
    Tell("step 0.1");
    int day = NextDay();
    Tell(Format("clock {}", MorningOf(day)));
    Tell("advert watch");
    Tell("enter guided");
    Tell("visitors on");
    if (day == 1) {
        // A fraction shortens this visit: 0.1 of 120 minutes is 12. A full day or more leaves it
        // as it is.
        SpendDay(day++, leisure_.firstVisit * std::min(days, 1.0), leisure_.laterOnFirstDay);
    }
    for (; day <= days && !IsDone(); ++day) {
        SpendDay(day, leisure_.longestVisit, leisure_.later);
    }
    diary_.Close();
    if (!diary_.BrokenPromises().empty()) {
        throw Refusal(diary_.BrokenPromises());
    }
}

void Road::SpendDay(int day, double firstVisit, const std::vector<int>& later) {
    diary_.BeginDay(day);
    Visit(firstVisit, day > 1);
    for (const int hours : later) {
        LeaveUntil(MorningOf(day) + hours * kHour);
        Visit(leisure_.longestVisit, true);
    }
    LeaveUntil(MorningOf(day + 1));
}

bool Road::IsDone() const {
    return asNewcomer_ ? !Diary::IsNewcomer() : Diary::IsAtEnd();
}

// It ends early when for a while he could only watch his guests.
void Road::Visit(double minutes, bool mayEndEarly) {
    constexpr double kWatchesOn = 1.5;
    const double end = diary_.Minute() + minutes;
    double busy = diary_.Minute();
    while (diary_.Minute() < end && !IsDone()) {
        const double before = Clock::Get().Now();
        Act();
        diary_.Note((Clock::Get().Now() - before) / 60, player_.IsQuiet());
        if (diary_.IsStuck()) {
            diary_.Close();
            throw Refusal(Format("he is stuck: he {}", player_.Doing()));
        }
        // The last minute in which he did more than look after guests. If that was minute 10 and
        // he has been quiet since, the visit ends once minute 11.5 is past, provided that it may
        // end early.
        busy = player_.IsQuiet() ? busy : diary_.Minute();
        if (mayEndEarly && diary_.Minute() - busy > kWatchesOn) {
            break;
        }
    }
}

void Road::Act() {
    const std::string step = player_.NextStep();
    engine::log::Info("road", "he {}", player_.Doing()); // for the driver's `log`
    try {
        Tell(step);
    } catch (const Miss&) { // something without a name lies over it: he taps it away
        // The missed step isn't repeated here; the next Act asks the player afresh, who then sees
        // what the tap has changed.
        Tell("tap " + Cafe::PlaceOnScreen(engine::Camera::Main().View().Center()));
    }
    // A step that is itself a wait needs no pause for thinking after it.
    if (!step.starts_with("step")) {
        Tell(Player::kThinks);
    }
}

void Road::LeaveUntil(std::int64_t moment) {
    if (IsDone()) {
        return;
    }
    diary_.EndVisit();
    Tell("pause");
    // A visit may have run past the moment, and then the clock stands still instead of being sent
    // back.
    Tell(Format("step {}", std::max<std::int64_t>(0, moment - GameDataManager::NowTimeStamp())));
    Tell("resume");
}

void Road::Tell(const std::string& line) {
    std::ostringstream answer;
    driver_.LetFilesCome();
    driver_.Do(line, answer);
}

} // namespace drive
