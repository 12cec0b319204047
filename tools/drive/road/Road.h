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

    // To the last mission of the chain, or for three weeks. Throws Refusal when he is stuck, or something comes later
    // than he is promised.
    void WalkToEnd();
    // Up to that day's evening (0.1: for a tenth of the first one), however many missions there are.
    void Walk(double days);

private:
    void Walk(double days, bool toEnd);
    void Visit(double minutes);
    bool IsDone() const { return toEnd_ && diary_.IsAtEnd(); }
    void Leave(double hours);
    void Act();
    void Tell(const std::string& line); // the driver

    Driver& driver_;
    Player player_;
    Diary diary_;
    bool toEnd_ = false;
};

} // namespace drive
