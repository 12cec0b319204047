#pragma once

#include "drive/road/Way.h"

namespace drive {

// What a sensible player does in the branch stores of his latest city: he hires, wins contests, and buys what pays
// soonest until he can take over the next rival.
class BranchStores {
public:
    // None when nothing is to be done there now, or he has been there a moment ago.
    std::optional<std::string> NextStep();
    // Diamonds buy something there that is worth its price.
    static bool CanBuy();
    // For the diary: "ChengDu 3 floors, 4 rivals", "20 8 1; managers 3 1", and that with his diamonds.
    static std::string Estate();
    static std::string Levels();
    static std::string Worth();

private:
    using Step = std::optional<std::string>;

    Step AnswerScreens(); // that have come up by themselves
    Step PlayContest();
    Step NextDeed() const;

    double left_ = -1e9;                            // when he went home
    double lastDeed_ = 0;                           // when he last found something to do
    bool hasAppointed_ = false, hasLifted_ = false; // a moment ago
    int searches_ = 0;                              // for a manager who shall fight
};

} // namespace drive
