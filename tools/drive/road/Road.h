#pragma once

#include "drive/Driver.h"
#include "drive/road/Diary.h"
#include "drive/road/Player.h"

namespace drive {

// A player's first weeks: two hours on the first day, then an hour a day in three visits, while the clock runs on
// between them. He has nothing but his finger, and tells how long everything took.
class Road {
public:
    Road(Driver& driver, std::ostream& out) : driver_(driver), diary_(out) {}

    // Up to that day's evening (0.1: for a tenth of the first one), or to the last mission of the chain. Throws
    // Refusal when he is stuck before.
    void Walk(double days);

private:
    void Visit(double minutes);
    void Leave(double hours);
    void Act();
    void Tell(const std::string& line); // the driver

    Driver& driver_;
    Player player_;
    Diary diary_;
};

} // namespace drive
