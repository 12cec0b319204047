#pragma once

#include "core/GameBase.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

class RubbishFactory final : public GameFactory {
public:
    // Up to so many, anywhere where rubbish gathers.
    static void CreateRubbish(int createNumber);
    // So much lies there that the hall smells.
    static bool IsFullRubbishCount();
};

// Lets something drop now and then, once the player knows his hall.
class RubbishObserver final : public BaseObserver {
public:
    void Init();
    void Clear() override;

private:
    void CheckCreate();
};

} // namespace cafe
