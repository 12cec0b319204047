/*
 * Holds the hall and greets the player once the view opens; others reach the hall through
 * GetHall() and ask IsFristOpen() whether the greeting is done.
 */
#pragma once

#include "engine/time/Routine.h"
#include "game/hall/Customer.h"
#include "game/hall/Hall.h"
#include "ui/GameViewBase.h"

namespace cafe {

// The café itself.
class GameView_Main final : public GameViewBase {
public:
    // Everything that greets the player is over.
    bool IsFristOpen() const { return isFristOpen_; }
    Hall* GetHall() const { return _HallScene.Get(); }

protected:
    void SetGameViewEnable(bool isEnable) override;
    void Opened() override;
    void Closed() override;

private:
    engine::Routine IOpenSchedule();
    engine::Routine ISetNameIfNeed();
    engine::Routine ICheckWelCome();

    // Becomes true at the end of IOpenSchedule(); closing the view doesn't take it back.
    bool isFristOpen_ = false;
    Ref<Hall> _HallScene;

    FIELDS(GameView_Main, GameViewBase, _HallScene)
};

} // namespace cafe
