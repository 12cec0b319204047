#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/anim/Tween.h"
#include "engine/text/Text.h"

namespace cafe {

// What a member brings into a match. Rolls to each new number.
class TeamMemberBattlePointUI final : public GameBase {
public:
    void SetID(std::string_view memberID);
    void LevelUP();

private:
    void UpdateInfo();

    Ref<engine::Text> m_BattlePoint;
    Ref<engine::Animator> m_LevelUPEffecet;

    std::string m_ReadID;
    std::int64_t m_ReadedBattleP = 0; // as it is shown
    Ref<engine::Tween> rolling_;

    FIELDS(TeamMemberBattlePointUI, GameBase, m_BattlePoint, m_LevelUPEffecet)
};

} // namespace cafe
