/*
 * Shows a member's battle points: SetID writes the number at once, while LevelUP rolls from the
 * last one to the new and plays an effect.
 */
#include "esports/members/TeamMemberBattlePointUI.h"

#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "esports/members/TeamMemberDataGroup.h"

namespace cafe {

COMPONENT(TeamMemberBattlePointUI);

void TeamMemberBattlePointUI::SetID(std::string_view memberID) {
    m_ReadID = memberID;
    // Stored beforehand so that UpdateInfo finds no difference and writes without rolling from
    // another member's number.
    m_ReadedBattleP = TeamMemberDataGroup(memberID).BattlePoints();
    UpdateInfo();
}

void TeamMemberBattlePointUI::UpdateInfo() {
    constexpr float kSeconds = 1;
    // A roll still under way would go on writing into the same text as the new one.
    if (rolling_) {
        rolling_->Kill();
    }
    // Takes the old number and stores the new in one step: with 120 stored and 150 due, the text
    // rolls from 120 to 150.
    const std::int64_t shown = std::exchange(m_ReadedBattleP, TeamMemberDataGroup(m_ReadID).BattlePoints());
    const auto write = [this](std::int64_t points) {
        m_BattlePoint->SetText(ExtendMethods::ToLanguage("UI_PopESPortsMemberBattlePoint_Format1", points));
    };
    if (shown == m_ReadedBattleP) {
        write(shown);
    } else {
        rolling_ = ExtendMethods::DoTextNumber(this, shown, m_ReadedBattleP, write, kSeconds);
    }
}

void TeamMemberBattlePointUI::LevelUP() {
    UpdateInfo();
    m_LevelUPEffecet->Play("BattleScoreLevelUP_Animation");
}

} // namespace cafe
