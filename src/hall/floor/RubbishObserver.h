#pragma once

#include "core/GameBase.h"

namespace cafe {

// Lets something drop now and then, once the player knows his hall.
class RubbishObserver final : public BaseObserver {
public:
    void Init() override;
    void Clear() override;

private:
    void CheckCreate();
};

} // namespace cafe
