#pragma once

#include "drive/Driver.h"
#include "drive/road/Diary.h"
#include "drive/road/Player.h"

#include <vector>

namespace drive {

// How much of his day is for the game, and how he spends it. Hours are those after the first visit of a day, which is
// in the morning.
struct Leisure {
    double firstVisit = 120, longestVisit = 20; // minutes
    std::vector<int> laterOnFirstDay, later{5, 11};
    double pace = 1;         // so many days may he take for what he is promised in one
    bool shopsAhead = false; // forgets the missions for minutes, and buys what he likes

    static Leisure Little() { return {45, 12, {11}, {11}, 1.7, true}; }
};

// A player's weeks: a long visit on the first day, then short ones, while the clock runs on between them. He has
// nothing but his finger, and tells how long everything took. Where he has walked before, he goes on with the next
// morning.
class Road {
public:
    // Whoever likes films watches each that brings him on.
    Road(Driver& driver, std::ostream& out, bool likesFilms, Leisure leisure);

    // Until he is no newcomer any more, or for three weeks; with little time, for longer. Throws Refusal when he is
    // stuck, or something comes later than he is promised.
    void WalkAsNewcomer();
    // Up to that day's evening (0.1: for a tenth of the first one), or until there is no rival left.
    void Walk(double days);

private:
    void SpendDay(int day, double firstVisit, const std::vector<int>& later);
    void Visit(double minutes, bool mayEndEarly);
    bool IsDone() const;
    void LeaveUntil(std::int64_t moment);
    void Act();
    void Tell(const std::string& line); // the driver

    Driver& driver_;
    const Leisure leisure_;
    Player player_;
    Diary diary_;
    bool asNewcomer_ = false;
};

} // namespace drive
