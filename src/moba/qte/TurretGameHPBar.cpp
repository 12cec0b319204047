/*
 * Shows health as a filled share and in whole numbers.
 */
#include "moba/qte/TurretGameHPBar.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(TurretGameHPBar);

void TurretGameHPBar::SetAmount(float current, float maximum) {
    // Damage beyond the last point shows as 0. The maximum must be above zero.
    current = std::clamp(current, 0.0F, maximum);
    m_FillImage->SetValue(current / maximum);
    m_Text->SetText(Format("{}/{}", static_cast<int>(current), static_cast<int>(maximum)));
}

} // namespace cafe
