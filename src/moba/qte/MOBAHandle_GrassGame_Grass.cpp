/*
 * Shows one bush of the grass game and reports the tap on it. The shaking flag of the bound model
 * bush drives the background track, while the outcome of a tap plays on tracks of its own.
 */
#include "moba/qte/MOBAHandle_GrassGame_Grass.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBAHandle_GrassGame_Grass);

void MOBAHandle_GrassGame_Grass::Init(Grass& grass, Callback<const Grass&> onClick) {
    // Bound before the listeners are added, as both of them read the bush through this pointer.
    GrassModel = &grass;
    m_Button->onClick.Add(this, [this, onClick] { onClick(*GrassModel); });
    grass.isShaking.onValueChanged.Add(this, &MOBAHandle_GrassGame_Grass::MDoShaking);
}

void MOBAHandle_GrassGame_Grass::MDoShaking() {
    m_Graphic->Play(GrassModel->isShaking.Value() ? "GrassShaking" : "GrassIdle", Bg);
}

void MOBAHandle_GrassGame_Grass::PlayWhenPlayerClick(bool isChosen, bool isRight) {
    if (isChosen) {
        m_Graphic->Play("WardShow", Ward);
    }
    if (isRight) {
        m_Graphic->Play(isChosen ? "AmbusherWin" : "AmbusherFail", Ambusher);
    }
}

} // namespace cafe
