#pragma once

#include "drive/road/Way.h"

namespace drive {

// What a sensible player does in the branch stores of his latest city: he hires, wins contests, and buys what pays
// soonest until he can take over the next rival.
class BranchStores {
public:
    // None when nothing is to be done there now, or he has been there a moment ago.
    std::optional<std::string> NextStep();
    // For the diary: "ChengDu 3 floors, 4 rivals", and "levels 20 8 1, 5 managers, 120 diamonds, 12.5 a second".
    static std::string Estate();
    static std::string Worth();

private:
    using Step = std::optional<std::string>;

    Step AnswerScreens(); // that have come up by themselves
    Step PlayContest();
    Step NextDeed() const;

    double left_ = -1e9;                            // when he went home
    double lastDeed_ = 0;                           // when he last found something to do
    bool hasAppointed_ = false, hasLifted_ = false; // a moment ago
    std::size_t chosen_ = 0;                        // managers for the contest that begins
    int searches_ = 0;                              // for the next of them
};

} // namespace drive
