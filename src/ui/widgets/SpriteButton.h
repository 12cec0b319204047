#pragma once

#include "core/GameBase.h"
#include "engine/time/Routine.h"
#include "ui/InputManager.h"

namespace cafe {

// Something to tap in the world: a coin, a seat, a thought over somebody's head. It belongs beside a touchable picture.
// While the player drags the scene nothing is tapped.
class SpriteButton final : public GameBase, public ISortingInput2D {
public:
    Listeners<> onClick;
    Listeners<> onOver; // a finger that went down beside it came over it

    // `co_await coin->IWaitUntilClick()`
    engine::Until IWaitUntilClick();

    void OnClick() override;
    void OnOver() override { onOver(); }

private:
    Listeners<> onClick_; // bound by the template
    std::uint32_t clicks_ = 0;

    FIELDS(SpriteButton, GameBase, onClick_)
};

} // namespace cafe
