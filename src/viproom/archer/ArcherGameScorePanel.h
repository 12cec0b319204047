#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/text/Text.h"

namespace cafe {

// Hits in a row, below the points.
class ArcherGameScorePanel final : public GameBase {
public:
    void Created() override;

private:
    void ShowCombo();

    Ref<engine::Text> m_ComboText;
    Ref<engine::Animator> m_ComboAnimator;

    FIELDS(ArcherGameScorePanel, GameBase, m_ComboText, m_ComboAnimator)
};

} // namespace cafe
