#pragma once

#include "drive/road/BranchStores.h"
#include "drive/road/Errands.h"

namespace drive {

// A sensible player. He has habits and no plan: each moment he looks at the game, and does the first of them that has
// something to do.
class Player {
public:
    static constexpr const char* kThinks = "step 0.6"; // between two taps

    Player(bool likesFilms, bool shopsAhead)
        : likesFilms_(likesFilms), shopsAhead_(shopsAhead), branches_(likesFilms) {}

    // What he does now, as a line for the driver.
    std::string NextStep();
    // For people to read.
    std::string Doing() const;
    // He only looks after his guests, or does what has no end.
    bool IsQuiet() const { return isQuiet_; }

private:
    using Step = std::optional<std::string>;
    enum class Visit { Worthwhile, Quiet, AsBefore }; // what it makes of his visit
    struct Habit {
        std::string_view name;
        Step (Player::*nextStep)(); // none when this isn't the time for it
        Visit visit = Visit::Worthwhile;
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
    Step DoubleCoins();
    Step LookAfterGuests();
    Step MendComputers();
    Step ShopAhead();
    Step TakeAward();
    Step PlayForMission();
    Step PlayForCup();
    Step Buy();

    // ---- when nothing else is to be done
    Step DoChores();
    Step GoHome();

    std::string Pursue(const Errand& errand, bool isForMission);
    // As they are in this moment.
    const std::vector<Purchase>& Wares();
    const std::vector<Errand>& Chores();

    const bool likesFilms_, shopsAhead_;
    const Habit* doing_ = nullptr; // null: he waits
    std::string step_;
    std::string errand_; // that he is out on
    bool isQuiet_ = false;
    double hadRoom_ = 0; // when the café last had room for one more guest
    BranchStores branches_;
    std::optional<std::vector<Purchase>> wares_; // none: he hasn't looked yet
    std::optional<std::vector<Errand>> chores_;
};

} // namespace drive
