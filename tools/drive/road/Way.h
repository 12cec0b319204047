#pragma once

#include "ui/names/GameViewSceneType.h"

#include <optional>
#include <string>
#include <vector>

namespace drive {

// Something to tap on the way to something else, by its name.
struct Stop {
    Stop(const char* name) : what(name) {}
    Stop(std::string name) : what(std::move(name)) {}
    Stop(std::string name, std::string inList, float howFar)
        : what(std::move(name)), list(std::move(inList)), part(howFar) {}

    std::string what;
    // For what may have to be scrolled into sight: the node of the list, and the place in it, from 0 to 1.
    std::string list;
    float part = 0;
};

// What is tapped one after the other to get something done. Whoever goes it needs no memory: he looks at the screen,
// and taps the last stop that his finger reaches. So it doesn't matter where he is, or what has come up meanwhile.
struct Way {
    std::optional<cafe::GameViewSceneType> room; // none: it begins in all of them
    std::vector<Stop> stops;

    // As lines for the driver. None: his finger reaches nothing of it.
    std::optional<std::string> StepInReach() const;
    // He gets there from anywhere, and closes what lies over it.
    std::string NextStep() const;
};

// A pop lies over the place where he is.
bool IsCovered();

} // namespace drive
