#pragma once

#include "ui/WindowBase.h"
#include "viproom/jumping/JumpingGameModel.h"

namespace cafe {

// The night market, the player and his tower. It is made anew for each play, and knows no rules.
class Window_JumpingGame final : public WindowBase {
public:
    void CreateBox(JumpingGameModel::Box& box);

private:
    Ref<engine::Node> m_BoxParent;

    FIELDS(Window_JumpingGame, WindowBase, m_BoxParent)
};

} // namespace cafe
