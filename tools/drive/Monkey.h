#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <random>
#include <string>

namespace drive {

// A player without a plan: mostly taps on what can be tapped, sometimes anywhere, sometimes something else.
// The same seed in the same game gives the same moves. If the game crashes, the last words are seed and step.
class Monkey {
public:
    explicit Monkey(std::uint32_t seed);
    ~Monkey();

    struct Move {
        enum class Kind { Tap, Drag, Back, Type, Leave } kind = Kind::Tap;
        engine::Vec2 from, to; // pixels of the screen
        double seconds = 0;
        std::string text;
    };
    Move Next();
    // Seconds until the next move.
    double Rest();
    int Steps() const;

private:
    float Part() { return static_cast<float>(chance_() >> 8) / static_cast<float>(1U << 24U); }
    engine::Vec2 Anywhere();
    engine::Vec2 SomethingToTap();

    std::mt19937 chance_;
};

} // namespace drive
