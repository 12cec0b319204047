#pragma once

#include "drive/Driver.h"
#include "engine/base/Math.h"

#include <cstdint>
#include <map>
#include <random>
#include <string>

namespace drive {

// A player without a plan: mostly taps on what can be tapped, and rather on what he has seldom tapped. Now and then
// something happens to his phone: a call, a wrong clock, an empty battery.
// The same seed in the same game does the same. If the game crashes, the last words are seed, step and what he did.
class Monkey {
public:
    Monkey(Driver& driver, std::uint32_t seed);
    ~Monkey();

    // For so many seconds of game time. Throws Refusal at the first error or broken rule.
    void Play(double seconds);
    // How long he was on each screen, in steps.
    void Tell(std::ostream& out) const;

private:
    void Act();
    void SufferMishap();
    void Do(const std::string& line);
    void NoteScreens();

    float Part() { return static_cast<float>(chance_() >> 8) / static_cast<float>(1U << 24U); }
    // In reference pixels, as the driver is told places.
    std::string Anywhere();
    std::string SomethingToTap();

    Driver& driver_;
    std::mt19937 chance_;
    std::uint32_t seed_;
    double now_ = 0;                   // seconds that he has played
    double nextMishap_ = 120;          // whoever wants to see only a finger plays for less
    std::map<std::string, int> taps_;  // on things of that name
    std::map<std::string, int> steps_; // on each screen
};

} // namespace drive
