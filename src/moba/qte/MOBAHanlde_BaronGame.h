#pragma once

#include "moba/qte/BaronGameHPBar.h"
#include "moba/qte/MOBAQteView.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// The baron in his river, both teams around him, and the smite that may decide whose he is.
class MOBAHanlde_BaronGame final : public MOBAQteView {
public:
    void Init(const MOBAQTEInitArgs& args, float disciplinaryPercent100, Callback<> onClick);

    void SetHPAmount(float percent);
    void SetDisciplinaryStart(); // the smite is spent
    void SetDisciplinaryHit(bool isKill);
    void PlayEnemyBuff(); // the enemy has him

private:
    enum AnimTrack { baron, person, effect, buff };

    Ref<engine::Animator> m_Jungler; // marks the baron first, and smites where the mark is
    Ref<engine::Node> m_SkillGray;   // covers the button once the smite is spent
    Ref<UIButton> m_HandleButton;
    Ref<BaronGameHPBar> m_HPBar;
    Ref<engine::Text> m_DisciplinaryPercentText;

    bool m_Inited = false;
    bool m_BaronHasDead = false;

    FIELDS(MOBAHanlde_BaronGame, MOBAQteView, m_Jungler, m_SkillGray, m_HandleButton, m_HPBar,
           m_DisciplinaryPercentText)
};

} // namespace cafe
