#pragma once

#include "api/Feature.h"

namespace cafe::api {

// The program that the café runs in.
struct Program : Feature<Program> {
    // The game that the player has in the cloud takes the place of this one.
    virtual void ReStartGame() const = 0;
};

} // namespace cafe::api
