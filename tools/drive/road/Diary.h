#pragma once

#include "drive/road/Tally.h"

#include <iosfwd>
#include <string>
#include <vector>

namespace drive {

// What a player reached when, and where the game kept him waiting. Minutes are those that he has played in all.
class Diary {
public:
    Diary(std::ostream& out, bool likesFilms, double pace) : out_(out), likesFilms_(likesFilms), pace_(pace) {}

    void BeginDay(int day) { day_ = day; }
    // After everything that he does. `isQuiet`: he had only his guests to look after.
    void Note(double minutes, bool isQuiet);
    void EndVisit();
    void Close(); // tells what it comes to

    double Minute() const { return minute_; }
    static bool IsNewcomer(); // until he has done the mission that opens the second city
    static bool IsAtEnd();    // he has bought the last rival of the last city
    // For an hour he has bought nothing, and no mission has come to its end.
    bool IsStuck() const;
    // What came later than a new player is promised. Empty when nothing did.
    const std::string& BrokenPromises() const { return broken_; }

private:
    struct Wait {
        int day = 0, mission = 0;
        double begin = 0, minutes = 0;
    };
    struct Waits {
        const char* what;
        bool isWaiting = false;
        std::vector<Wait> all;
    };

    enum class Noted { Nothing, Late, Reached };

    void Write(const std::string& line);
    void NoteMission();
    void NoteMilestones();
    void Break(const std::string& promise);
    void LookIntoShop();
    void LookAtBranches();
    void Count(Waits& waits, double minutes, bool isWaiting) const;

    std::ostream& out_;
    const bool likesFilms_;
    const double pace_;
    int day_ = 1;
    double minute_ = 0;
    Tally tally_;

    std::vector<Noted> noted_; // of the milestones
    std::string broken_;
    int mission_ = 0;
    double missionSince_ = 0;
    double nextLook_ = 0, lastSuccess_ = 0;
    std::string branches_; // what he has built there, and taken over
    std::string onSale_;   // all that he could buy next, and what he has in the branch stores
    bool canBuy_ = false;
    int bought_ = 0; // so many looks have found something new since the visit began
    Waits quiet_{"only guests to look after", false, {}}, poor_{"nothing to buy", false, {}};
};

} // namespace drive
