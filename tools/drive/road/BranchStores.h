#pragma once

#include "drive/road/BranchContests.h"

#include <functional>
#include <set>

namespace drive {

// What a sensible player does in the branch stores: he collects what they have earned, hires, wins contests, and buys
// what pays soonest until he can take over the next rival.
class BranchStores {
public:
    explicit BranchStores(bool likesFilms) : likesFilms_(likesFilms) {}

    // None when nothing is to be done there now, or he has been there a moment ago.
    std::optional<std::string> NextStep();
    // Diamonds buy something there that is worth its price.
    static bool CanBuy();
    static std::int64_t PriceOfAll(); // on sale, in diamonds
    // For the diary. The first two show whether anything has changed.
    static std::string Estate(); // what he has built and taken over
    static std::string Levels(); // of floors and managers
    static std::string Worth();  // his latest city, his managers and his diamonds

private:
    using Step = std::optional<std::string>;

    Step AnswerScreens(); // that have come up by themselves
    Step TakeContract() const;
    Step PlayContest();
    Step Fight(const BranchContest& contest);
    bool HasFilmForStamina() const;

    Step NextDeed();
    Step CollectIncome() const;
    Step DoubleIncome(int city) const;
    Step TrainForMission(int city);
    Step Challenge(int city);
    Step WinContracts();
    Step Train(int city, const std::string& id);
    Step Buy(int city, bool isLeaving);
    Step Lift(const std::string& what, const std::function<Step()>& go);

    const bool likesFilms_;
    double next_ = 0;               // when he looks in again
    double lastDeed_ = 0;           // when he last found something to do
    bool hasAppointed_ = false;     // a moment ago
    std::string lifting_;           // whose levels he looks at
    std::set<int> seen_;            // cities where he has bought all levels that pay, since he came
    std::vector<std::string> team_; // for the contest that he is in
    int searches_ = 0;              // for somebody of them
};

} // namespace drive
