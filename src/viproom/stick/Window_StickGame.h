#pragma once

#include "ui/WindowBase.h"
#include "viproom/stick/StickGameMap.h"
#include "viproom/stick/StickGamePillar.h"
#include "viproom/stick/StickGamePlayer.h"
#include "viproom/stick/StickGameStick.h"

#include <deque>

namespace cafe {

// Pillars in the mist, the player and his sticks. It is made anew for each play, and knows no rules.
class Window_StickGame final : public WindowBase {
public:
    StickGameMap& Map() const { return *m_Map; }
    StickGamePlayer& stickGamePlayerInstance() const { return *player_; }
    StickGameStick& Stick() const { return *stick_; } // the newest one
    StickGamePillar& nextPillar() const { return *pillars_.back(); }

    void CreatePlayer(float posFromStart);
    void CreateStickByPlayer(float posFromStart);
    StickGamePillar& CreatePillar(const StickGameModel::Pillar& pillar); // those far behind are gone
    void PlayCrit();                                                     // on the next pillar

private:
    template <class T>
    T* Create(std::string_view name, const Ref<engine::Node>& parent, float posFromStart);

    Ref<StickGameMap> m_Map;
    Ref<engine::Node> m_PillarParent, m_PlayerParent, m_StickParent, m_EffectParent;
    Ref<StickGamePlayer> player_;
    Ref<StickGameStick> stick_;
    std::deque<Ref<StickGamePillar>> pillars_;

    FIELDS(Window_StickGame, WindowBase, m_Map, m_PillarParent, m_PlayerParent, m_StickParent, m_EffectParent)
};

} // namespace cafe
