#pragma once

#include "startup/GameFactoryManager.h"

namespace cafe {

class RubbishFactory final : public GameFactory {
public:
    // Up to so many, anywhere where rubbish gathers.
    static void CreateRubbish(int createNumber);
    // So much lies there that the hall smells.
    static bool IsFullRubbishCount();
};

} // namespace cafe
