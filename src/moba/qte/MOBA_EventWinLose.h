#pragma once

#include "core/GameBase.h"
#include "core/kinds/MOBARuneEnum.h"
#include "engine/anim/Animator.h"
#include "engine/text/Text.h"

namespace cafe {

// Lies over a quick game that is over, and tells how it went. A tap lets the match go on.
class MOBA_EventWinLose final : public GameBase {
public:
    enum class AnimState {
        MakeSure, // the player has tapped
        Complete, // the board may go
    };

    void PlayResultAnim(bool isWin, MOBARuneEnum runeType, Callback<AnimState> onStateChanged);

    void Shown() override;
    void Hidden() override;

private:
    engine::Routine ShowResult();
    void OnTap();

    Ref<engine::Animator> m_Animaotr;
    Ref<engine::Text> m_Text;

    Callback<AnimState> onStateChanged_;
    bool m_IsWin = false;
    bool m_IsReadyToClick = false;
    bool m_HasClick = false;

    FIELDS(MOBA_EventWinLose, GameBase, m_Animaotr, m_Text)
};

} // namespace cafe
