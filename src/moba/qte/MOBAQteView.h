#pragma once

#include "engine/anim/Animator.h"
#include "moba/qte/MOBAQTEHandle_TemplateBackground.h"

namespace cafe {

// What the screens of the four quick games have in common. Each shows what its game says and reports taps; it knows no
// rules.
class MOBAQteView : public GameBase {
public:
    virtual void SetHideHandle(); // the game is over, and the player has nothing more to do

protected:
    // A sound that lasts. May also be stopped when the whole game ends.
    static void PlayWhile(bool isOn, const std::string& sound);

    std::vector<Ref<engine::Node>> m_PlayerHandle; // what he plays with
    Ref<MOBAQTEHandle_TemplateBackground> m_Background;
    Ref<engine::Animator> m_Graphic; // the scene, with a layer for each that moves by itself

    FIELDS(MOBAQteView, GameBase, m_PlayerHandle, m_Background, m_Graphic)
};

} // namespace cafe
