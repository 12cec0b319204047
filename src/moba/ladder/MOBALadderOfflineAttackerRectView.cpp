/*
 * Fills one card of the report on attacks against the player: the attacker's picture, name, rank
 * and strengths, then the outcome.
 */
#include "moba/ladder/MOBALadderOfflineAttackerRectView.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBALadderOfflineAttackerRectView);

using ExtendMethods::ToLanguage;

void MOBALadderOfflineAttackerRectView::Init(bool isEnemyWin, const MOBALadderPersonModel& model) {
    m_Icon->SetPicture(model.headIcon);
    m_NameText->SetText(model.name);
    m_BattlePointText->SetText(ToLanguage("UI_MOBALadder_RectBattlePoint_Format1", model.battlePoint));
    m_Attr1Text->SetText(ToLanguage("UI_Operation_Format1", model.operation));
    m_Attr2Text->SetText(ToLanguage("UI_Support_Format1", model.support));
    m_Attr3Text->SetText(ToLanguage("UI_Consciousness_Format1", model.consciousness));
    m_Attr4Text->SetText(ToLanguage("UI_Coordination_Format1", model.coordination));
    m_RankText->SetText(ToLanguage("UI_MOBALadder_RankFormat1", model.rank));
    // The outcome is told from the player's side, so a win for the enemy reads as a failure and
    // also turns on the lost_ mark.
    m_Result->SetText(ToLanguage(isEnemyWin ? "UI_MOBABeAttacked_Fail" : "UI_MOBABeAttacked_Win"));
    lost_->SetActive(isEnemyWin);
}

} // namespace cafe
