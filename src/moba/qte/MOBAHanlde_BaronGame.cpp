/*
 * Draws the baron game: the health bar with its mark, the smite and who gets the buff. Health
 * arrives with each change of the model, while the smite's start and its outcome are separate
 * calls. The baron's death is played once, however often zero is reported.
 */
#include "moba/qte/MOBAHanlde_BaronGame.h"

#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBAHanlde_BaronGame);

void MOBAHanlde_BaronGame::Init(const MOBAQTEInitArgs& args, float disciplinaryPercent100, Callback<> onClick) {
    // A second call would add the click callback again, so it is logged and dropped.
    if (std::exchange(m_Inited, true)) {
        LLog::e("MOBA", "QTE重复初始化");
        return;
    }
    m_Background->InitBackground(args);
    m_DisciplinaryPercentText->SetText(
        ExtendMethods::ToLanguage("UI_MOBAQTE_BaronGameDamage_Format1", Format("{:.0f}", disciplinaryPercent100)));
    // The mark takes a share, not a percentage: 15 becomes 0.15.
    m_HPBar->SetMark(disciplinaryPercent100 / 100);
    m_HandleButton->onClick.Add(std::move(onClick));
}

void MOBAHanlde_BaronGame::SetHPAmount(float percent) {
    constexpr int kFullHealth = 10000;
    // Whole numbers at a hundredth of a percent: 45.5 becomes 4550 of 10000.
    m_HPBar->UpdateAmount(static_cast<int>(percent * kFullHealth / 100), kFullHealth);
    if (percent <= 0 && !std::exchange(m_BaronHasDead, true)) {
        m_Graphic->Play("BaronDead", baron);
        m_Graphic->Play("PersonIdle", person);
    }
}

void MOBAHanlde_BaronGame::SetDisciplinaryStart() {
    MAudioManager::Instance().PlaySound("SoundEffect_Pulishment");
    m_Jungler->Play("JunglerSkill2");
    m_Graphic->Play("Baron_AnimSmite", effect);
    m_SkillGray->SetActive(true);
}

void MOBAHanlde_BaronGame::SetDisciplinaryHit(bool isKill) {
    // A miss shows nothing here; the enemy's buff comes by PlayEnemyBuff, once the health is gone.
    if (isKill) {
        m_Graphic->Play("BuffWin", buff);
    }
}

void MOBAHanlde_BaronGame::PlayEnemyBuff() {
    m_Graphic->Play("BuffFail", buff);
}

} // namespace cafe
