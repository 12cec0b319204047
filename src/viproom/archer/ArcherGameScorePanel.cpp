/*
 * Keeps the combo text in step with the model's hitCombo. Created subscribes ShowCombo, which
 * reads the value afresh: 3 gives "X3" and an animation, zero empties the text and plays nothing.
 */
#include "viproom/archer/ArcherGameScorePanel.h"

#include "engine/templates/ComponentType.h"
#include "viproom/archer/ArcherGameController.h"

namespace cafe {

COMPONENT(ArcherGameScorePanel);

void ArcherGameScorePanel::Created() {
    ArcherGameController::Instance().GetModel().hitCombo.onValueChanged.Add(this, &ArcherGameScorePanel::ShowCombo);
}

void ArcherGameScorePanel::ShowCombo() {
    const int hits = ArcherGameController::Instance().GetModel().hitCombo.Value();
    m_ComboText->SetText(hits > 0 ? Format("X{}", hits) : "");
    if (hits > 0) {
        m_ComboAnimator->Play("ArcherGame_Combo");
    }
}

} // namespace cafe
