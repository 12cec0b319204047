#pragma once

#include "drive/Driver.h"
#include "drive/road/Diary.h"
#include "drive/road/Player.h"

namespace drive {

// A player's weeks: two hours on the first day, then three short visits a day, while the clock runs on between them. He
// has nothing but his finger, and tells how long everything took. Where he has walked before, he goes on with the next
// morning.
class Road {
public:
    // Whoever likes films watches each that brings him on.
    Road(Driver& driver, std::ostream& out, bool likesFilms);

    // Until he is no newcomer any more, or for three weeks. Throws Refusal when he is stuck, or something comes later
    // than he is promised.
    void WalkAsNewcomer();
    // Up to that day's evening (0.1: for a tenth of the first one), or until there is no rival left.
    void Walk(double days);

private:
    void Visit(double minutes, bool mayEndEarly);
    bool IsDone() const;
    void LeaveUntil(std::int64_t moment);
    void Act();
    void Tell(const std::string& line); // the driver

    Driver& driver_;
    Player player_;
    Diary diary_;
    bool asNewcomer_ = false;
};

} // namespace drive
