#pragma once

#include "moba/qte/MOBAQteView.h"
#include "moba/qte/TurretGameHPBar.h"
#include "ui/widgets/DisplayTools.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A gunner before the enemy's tower, whose circle on the ground shows how far it reaches and whether it shoots.
class MOBAHandle_TurretGame final : public MOBAQteView {
public:
    void Init(const MOBAQTEInitArgs& args, std::string_view buttonText, Callback<> onClick);
    void SetHideHandle() override;
    void Destroyed() override;

    TurretGameHPBar& EnemyBar() const { return *m_EnemyBar; }
    TurretGameHPBar& PlayerBar() const { return *m_PlayerBar; }
    void SetCountdown(float left, float maximum);

    void TurnTowerSafeState(bool isSafe);
    void TurnTowerAttackEffect(bool isAttacking);
    void SetGunnerAttack(float towerHPPercent); // how damaged the tower looks
    void TurnPlayerInRange(bool isInRange);
    void TurnGunnerAttackState(bool isAttacking);
    void TurnButtonState(bool isAttacking);
    void PlayGunnerDead();
    void PlayMarksmanSkill(); // time is up

private:
    enum AnimTrack { circle, laser, marksman, turret, gunnerMove, gunner };

    Ref<TurretGameHPBar> m_EnemyBar, m_PlayerBar;
    Ref<engine::Text> m_Countdown;
    Ref<engine::FillBar> m_CountdownFill;
    Ref<engine::Text> m_ButtonInfo;
    Ref<UIButton> m_Button;
    Ref<DisplayChildSwitchTool> m_ButtonStyle;

    // What is shown. The game may say the same again.
    int m_AnimTowerHPPercent = 100;
    bool m_AnimIsAttacking = false, m_AnimTowerIsAttacking = false;
    bool m_AnimGunnerHasDeadFlag = false;
    bool m_AnimIsInRange = false;

    FIELDS(MOBAHandle_TurretGame, MOBAQteView, m_EnemyBar, m_PlayerBar, m_Countdown, m_CountdownFill, m_ButtonInfo,
           m_Button, m_ButtonStyle)
};

} // namespace cafe
