/*
 * Draws the turret game and keeps no rules of its own. The controller repeats the model's state
 * through the setters, and the view remembers what it last showed, so that a repeated state
 * restarts neither an animation nor a sound. Tower damage only moves downwards and the gunner's
 * death is final. Sounds that go with a state are switched along with its animation.
 */
#include "moba/qte/MOBAHandle_TurretGame.h"

#include "config/LanguageManager.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBAHandle_TurretGame);

namespace {

const std::string kShooting = "SoundEffect_Gunner", kLaser = "SoundEffect_TowerAttack";

} // namespace

void MOBAHandle_TurretGame::Init(const MOBAQTEInitArgs& args, std::string_view buttonText, Callback<> onClick) {
    m_Background->InitBackground(args);
    m_ButtonInfo->SetText(ExtendMethods::ToLanguage("UI_MOBAQTE_TurretGame_Skill_Format1", buttonText));
    m_Button->onClick.Add(std::move(onClick));
}

void MOBAHandle_TurretGame::SetHideHandle() {
    MOBAQteView::SetHideHandle();
    TurnTowerAttackEffect(false); // time may be up while it fires
}

void MOBAHandle_TurretGame::Destroyed() {
    // Both sounds are ended whatever the flags say, and before the base class goes down.
    PlayWhile(false, kShooting);
    PlayWhile(false, kLaser);
    MOBAQteView::Destroyed();
}

void MOBAHandle_TurretGame::SetCountdown(float left, float maximum) {
    // The cast cuts off the fraction: 9.7 seconds read as 9, and the whole last second reads as 0.
    // The fill bar still moves smoothly.
    m_Countdown->SetText(std::to_string(static_cast<int>(left)));
    m_CountdownFill->SetValue(left / maximum);
}

// ---- the tower

void MOBAHandle_TurretGame::TurnTowerSafeState(bool isSafe) {
    m_Graphic->Play(isSafe ? "CircleBlue" : "CircleRed", circle);
}

void MOBAHandle_TurretGame::TurnTowerAttackEffect(bool isAttacking) {
    // The exchange stores the new state and yields the old one; if they are equal there is nothing
    // to switch.
    if (std::exchange(m_AnimTowerIsAttacking, isAttacking) == isAttacking) {
        return;
    }
    PlayWhile(isAttacking, kLaser);
    m_Graphic->Play(isAttacking ? "LaserLoop" : "LaserIdle", laser);
}

void MOBAHandle_TurretGame::SetGunnerAttack(float towerHPPercent) {
    // Rounds up to the next stage: 50 gives 66, 33 gives 33, and 0.5 still gives 33, so the ruin
    // appears only at zero.
    const int stage = towerHPPercent <= 0 ? 0 : towerHPPercent <= 33 ? 33 : towerHPPercent <= 66 ? 66 : 100;
    // The first report of 100 stops here, so opening the view plays no hit sound. A drop from 100
    // to 20 goes straight to 33.
    if (stage >= m_AnimTowerHPPercent) {
        return;
    }
    m_AnimTowerHPPercent = stage;
    m_Graphic->Play(stage == 0 ? "Turret0" : stage == 33 ? "Turret33" : "Turret66", turret);
    MAudioManager::Instance().PlaySound("SoundEffect_TowerbeAttacked");
    if (stage == 0) {
        TurnTowerAttackEffect(false);
    }
}

// ---- the gunner

void MOBAHandle_TurretGame::TurnPlayerInRange(bool isInRange) {
    if (std::exchange(m_AnimIsInRange, isInRange) != isInRange) {
        m_Graphic->Play(isInRange ? "GunnerJumpIn" : "GunnerJumpOut", gunnerMove);
    }
}

void MOBAHandle_TurretGame::TurnGunnerAttackState(bool isAttacking) {
    // The death flag is tested first: once he is dead, neither the attack nor the idle animation
    // may replace the death on their shared track.
    if (m_AnimGunnerHasDeadFlag || std::exchange(m_AnimIsAttacking, isAttacking) == isAttacking) {
        return;
    }
    PlayWhile(isAttacking, kShooting);
    m_Graphic->Play(isAttacking ? "GunnerAttack" : "GunnerIdle", gunner);
}

void MOBAHandle_TurretGame::TurnButtonState(bool isAttacking) {
    m_ButtonStyle->Display(isAttacking ? 0 : 1);
}

void MOBAHandle_TurretGame::PlayGunnerDead() {
    // Must come before the flag is set, or the guard in there would return early and the shooting
    // sound would go on.
    TurnGunnerAttackState(false);
    if (!std::exchange(m_AnimGunnerHasDeadFlag, true)) {
        m_Graphic->Play("GunnerDead", gunner);
    }
}

void MOBAHandle_TurretGame::PlayMarksmanSkill() {
    m_Graphic->Play("MarksmanUtil", marksman);
    MAudioManager::Instance().PlaySound("SoundEffect_Marksman");
    // Dies on screen at once; when the health reaches zero later, the second call changes nothing.
    PlayGunnerDead();
}

} // namespace cafe
