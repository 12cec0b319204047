/*
 * Swings the archer's aim and hands the shot over to a paper plane. StartSlight replaces the plane
 * and lets AimSoon set isAiming_ after half a second; from then on Step moves the angle, until
 * Shoot clears the flag and sends the plane off.
 */
#include "viproom/archer/ArcherGamePlayer.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "startup/BundleNames.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(ArcherGamePlayer);

void ArcherGamePlayer::StartSlight() {
    if (plane_) {
        plane_->GetNode().Destroy();
    }
    plane_ = GameFactoryManager::CreateGameObject<ArcherGamePlayerGuns>("ArcherGamePlayerGuns", m_GunsParent.Get(),
                                                                        MMCustomResManifest::archergame);
    isAiming_ = false;
    angle_ = 0;
    m_Slight->SetAngle(0);
    m_Slight->SetVisible(false);
    SetLookByPos();
    StartRoutine(AimSoon());
}

engine::Routine ArcherGamePlayer::AimSoon() {
    co_await engine::Seconds(0.5F);
    m_Slight->SetVisible(true);
    isAiming_ = true;
}

void ArcherGamePlayer::Step() {
    if (!isAiming_) {
        return;
    }
    constexpr float kHighest = 70;
    // The aim turns round only after it has passed an end, and is put back on that end first: 71
    // becomes 70 and sinks, -1 becomes 0 and rises again.
    if (angle_ < 0 || angle_ > kHighest) {
        sinks_ = angle_ > kHighest;
        angle_ = std::clamp(angle_, 0.0F, kHighest);
    }
    angle_ += m_SlightMoveScale * engine::Clock::Get().Delta() * (sinks_ ? -1.0F : 1.0F);
    m_Slight->SetAngle(angle_);
}

void ArcherGamePlayer::Shoot(ArcherGameEnemy& enemy) {
    // Reads and clears the flag at once, so a second shot does nothing until AimSoon has set it
    // again.
    if (!std::exchange(isAiming_, false)) {
        return;
    }
    m_Slight->SetVisible(false);
    plane_->FlyAt(enemy);
    MAudioManager::Instance().PlaySound("SoundEffect_ArcherGame_Paperpalneshort");
}

void ArcherGamePlayer::PlayDead() {
    PlayHit("ArcherGame_Dead");
    GetNode().Destroy(2);
}

} // namespace cafe
