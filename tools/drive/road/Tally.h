#pragma once

#include <array>
#include <cstdint>
#include <iosfwd>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace drive {

struct Purchase;

// What a walk comes to, for two people who compare theirs: goals that were none, long waits, visits without a purchase,
// and money that lies about.
class Tally {
public:
    // After everything that he does. Minutes are those that he has played in all.
    void Note(int day, double minute);
    // What he would still have to pay for, a few times a visit.
    void NoteOnSale(const std::vector<Purchase>& wares);
    void EndVisit(int purchases);
    void Tell(std::ostream& out) const;

    int Goals() const { return static_cast<int>(goals_.size()); }
    int IdleGoals() const; // that were done when they appeared

private:
    struct Goal {
        int order = 0;
        double minute = 0;  // when it appeared,
        double minutes = 0; // and how long it stood until it was done
        bool isIdle = false, isDone = false;
    };
    // Something that he is after, one thing at a time: the next rival, the next cup.
    struct Aim {
        std::string thing;
        double since = 0;
        int day = 0;
    };
    struct Wait {
        std::string thing;
        int day = 0;
        double days = 0;
    };
    struct Purse {
        std::int64_t held = -1;               // -1: not looked at yet
        std::array<std::int64_t, 3> gained{}; // today, and on the days before
        std::int64_t asked = 0;               // by all that is on sale
        std::vector<int> idle;                // days on whose evening nothing was left to spend it on
    };

    void NoteGoal();
    void NoteAims();
    void NotePurses();
    void EndDay();

    void TellGoals(std::ostream& out) const;
    void TellWaits(std::ostream& out) const;

    int day_ = 0, days_ = 0; // the present one, and how many are over
    double minute_ = 0;
    std::vector<Goal> goals_;
    std::map<std::string, Aim> aims_; // by their kind
    std::vector<Wait> waits_;
    std::map<std::string, int> cities_; // the day on which he came to each; 0: before this walk
    int end_ = 0;                       // the day of the last rival
    std::map<std::string_view, Purse> purses_;
    int visits_ = 0;
    std::vector<int> vainVisits_; // their days
};

} // namespace drive
