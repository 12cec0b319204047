#pragma once

#include "core/GameBase.h"
#include "engine/draw/Sprite.h"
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

    // Of the world, what its picture covers. Those that are shown stand in the `LiveList`.
    Rect Area() const { return picture_ ? picture_->WorldBounds() : Rect{}; }

    void Shown() override;
    void Hidden() override;
    void OnClick() override;
    void OnOver() override { onOver(); }
    bool IsOfPile() const override { return true; } // coins, guests' bubbles: whatever crowds the floor

private:
    Listeners<> onClick_; // bound by the template
    Ref<engine::Sprite> picture_;
    std::uint32_t clicks_ = 0;

    FIELDS(SpriteButton, GameBase, onClick_)
};

} // namespace cafe
