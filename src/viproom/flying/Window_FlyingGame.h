#pragma once

#include "ui/WindowBase.h"
#include "viproom/flying/FlyingGameMap.h"
#include "viproom/flying/FlyingGameModel.h"
#include "viproom/flying/FlyingGamePlayer.h"

namespace cafe {

// The sky with its pillars, and the flyer. It is made anew for each play, and knows no rules.
class Window_FlyingGame final : public WindowBase {
public:
    FlyingGamePlayer& Player() const { return *m_Player; }

    void CreatePillars(std::deque<FlyingGameModel::PillarPairInfo>& row);
    void Show(const FlyingGameModel& model);
    void Crash();

private:
    Ref<FlyingGameMap> m_Map;
    Ref<FlyingGamePlayer> m_Player;

    FIELDS(Window_FlyingGame, WindowBase, m_Map, m_Player)
};

} // namespace cafe
