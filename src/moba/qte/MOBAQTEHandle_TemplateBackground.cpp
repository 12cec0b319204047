/*
 * Fills the line of text that the quick games share: the difficulty, and on the ladder both sides'
 * attribute for the game's rune type.
 */
#include "moba/qte/MOBAQTEHandle_TemplateBackground.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBAQTEHandle_TemplateBackground);

void MOBAQTEHandle_TemplateBackground::InitBackground(const MOBAQTEInitArgs& args) {
    // The less a team eases the game, the higher the number: a degree of 0 gives 200, 0.25 gives
    // 175 and 1 gives 100.
    const int percent = static_cast<int>(100 + (1 - args.releaseDegree01) * 100);
    m_HardText->SetText(ExtendMethods::ToLanguage("UI_MOBAQTE_Hard_Format1", percent));
    m_LadderPropery->SetActive(args.isLadder);
    if (args.isLadder) {
        // Without an enemy the count shown is 0.
        const int enemy = args.enemy ? args.enemy->GetAttributeByType(args.runeType) : 0;
        m_PlayerProperty->SetText(GetPropery(args.runeType, true, args.player.GetAttributeByType(args.runeType)));
        m_EnemyProperty->SetText(GetPropery(args.runeType, false, enemy));
    }
}

std::string MOBAQTEHandle_TemplateBackground::GetPropery(MOBARuneEnum runeType, bool isPlayer, int count) {
    // Built from the inside out: the translated rune name and the count are joined first, then set
    // into the sentence for that side.
    return ExtendMethods::ToLanguage(
        isPlayer ? "UI_MOBALadderQTEProperty_Player_Format1" : "UI_MOBALadderQTEProperty_Enemy_Format1",
        ExtendMethods::ToLanguage("{0}{1}", ExtendMethods::ToLanguage(engine::EnumName(runeType)), count));
}

} // namespace cafe
