/*
 * Turns the aiming line and fills the circle by the same angle: 70 degrees fill about 0.19 of it.
 */
#include "viproom/archer/ArcherGameSlight.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ArcherGameSlight);

void ArcherGameSlight::SetAngle(float degrees) {
    constexpr float kCircle = 360;
    m_Line->SetRotation(degrees);
    m_Circle->SetAmount(degrees / kCircle);
}

void ArcherGameSlight::SetVisible(bool isVisible) {
    m_Circle->GetNode().SetActive(isVisible);
    m_LineImg->GetNode().SetActive(isVisible);
}

} // namespace cafe
