#pragma once

#include "drive/road/BranchStores.h"
#include "drive/road/Errands.h"

namespace drive {

// A sensible player. He has habits and no plan: each moment he looks at the game, and does the first of them that has
// something to do.
class Player {
public:
    static constexpr const char* kThinks = "step 0.6"; // between two taps

    // What he does now, as a line for the driver.
    std::string NextStep();
    // For people to read.
    std::string Doing() const;
    // He has only his guests to look after.
    bool IsQuiet() const { return doing_ == nullptr || doing_->nextStep == &Player::LookAfterGuests; }

private:
    using Step = std::optional<std::string>;
    struct Habit {
        std::string_view name;
        Step (Player::*nextStep)(); // none when this isn't the time for it
    };
    static const Habit kHabits[];

    // ---- what he is in the middle of
    Step FollowTutorial();
    Step PlayMatch();
    Step PlayArcade();
    Step AcceptOffer();
    Step HandOutFlyers();

    Step MindBranches() { return branches_.NextStep(); }

    // ---- the hall, the mission, the shop
    Step LookAfterGuests();
    Step TakeAward();
    Step PlayForMission();
    Step PlayForCup();
    Step Buy();

    // ---- when nothing else is to be done
    Step DoChores();
    Step GoHome();

    std::string Pursue(const Errand& errand, bool isForMission);

    const Habit* doing_ = nullptr; // null: he waits
    std::string step_;
    std::string errand_; // that he is out on
    BranchStores branches_;
};

} // namespace drive
