#pragma once

#include "hall/hunt/HardwareGameView.h"
#include "ui/GameViewBase.h"

namespace cafe {

// The flea market. Each visit is one hunt.
class GameView_HardwareGame final : public GameViewBase {
public:
    HardwareGameView& View() const { return *_view; }

    void Destroyed() override;

private:
    void Opened() override;
    void Closed() override;

    Ref<HardwareGameView> _view;

    FIELDS(GameView_HardwareGame, GameViewBase, _view)
};

} // namespace cafe
