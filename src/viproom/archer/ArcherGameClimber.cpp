/*
 * Moves a figure of the tower, either in from the side or up along a ladder, and plays the clips
 * that go with it. Callers give places of the world, which are turned into the parent's space
 * before the move starts.
 */
#include "viproom/archer/ArcherGameClimber.h"

#include "core/MAudioManager.h"
#include "engine/anim/Moves.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"

namespace cafe {

using engine::Ease;

namespace {

// Positions in the parent's space stay right even when the parent itself moves during a climb.
Vec2 InTower(const ArcherGameClimber& climber, Vec2 world) {
    return climber.GetNode().Parent()->FromWorld(world);
}

} // namespace

void ArcherGameClimber::Play(engine::AnimationName clip) {
    m_Figure->GetBelow<engine::Animator>()->Play(clip);
}

void ArcherGameClimber::PlayHit(engine::AnimationName clip) {
    Play(clip);
    MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Hit");
}

void ArcherGameClimber::SetLookByPos() {
    m_Figure->SetScale({IsLeft() ? 1.0F : -1.0F, 1});
}

void ArcherGameClimber::MoveUpFloor(const std::vector<Vec2>& way, Callback<> onArrive) {
    std::vector<Vec2> places;
    for (const Vec2 place : way) {
        places.push_back(InTower(*this, place));
    }
    auto& animator = *m_Figure->GetBelow<engine::Animator>();
    constexpr float kStaggers = 0.5F;
    // A climber who was just hit finishes staggering for half a second before the climbing clip
    // starts; the move along the way begins at once.
    animator.Queue("ArcherGame_Move", 0, animator.IsPlaying("ArcherGame_GetHit") ? kStaggers : 0);
    constexpr float kSeconds = 2;
    engine::MoveAlong(this, places, kSeconds).Eased(Ease::Linear).OnDone(this, [this, onArrive] {
        Play("ArcherGame_Idle");
        SetLookByPos();
        onArrive();
    });
}

void ArcherGameClimber::MoveIn(Vec2 place) {
    const Vec2 stop = InTower(*this, place);
    const float screen = engine::Camera::Main().View().width / engine::Canvas::kUnit;
    // He starts a whole screen width from the parent's middle, on the side of his stop.
    // SetLookByPos reads this position, so it has to follow.
    GetNode().SetPosition(Vec2{stop.x < 0 ? -screen : screen, stop.y});
    SetLookByPos();
    Play("ArcherGame_Move");
    constexpr float kSeconds = 0.5F;
    engine::MoveTo(this, stop, kSeconds).OnDone(this, [this] { Play("ArcherGame_Idle"); });
}

} // namespace cafe
