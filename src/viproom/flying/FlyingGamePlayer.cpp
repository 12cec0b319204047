/*
 * Turns the flight's height and speed into a pose. Height goes to the component's own node, tilt
 * and squash to the animator's node, so they don't disturb each other.
 */
#include "viproom/flying/FlyingGamePlayer.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(FlyingGamePlayer);

void FlyingGamePlayer::Show(float height, float speed) {
    constexpr float kDegreesPerSpeed = 0.05F, kMostUp = 20, kMostDown = -40, kFollows = 0.25F;
    engine::Node& figure = m_Animator->GetNode();
    // Speed 200 tilts by 10 degrees; from 400 up it stays at 20, from -800 down at -40.
    const float tilt = std::clamp(speed * kDegreesPerSpeed, kMostDown, kMostUp);
    GetNode().SetAnchored({GetNode().Anchored().x, height});
    // Each call closes a quarter of the difference, so the turn is smooth.
    figure.SetRotation(engine::Lerp(figure.Rotation(), tilt, kFollows));
}

void FlyingGamePlayer::Flyup() {
    engine::Node& figure = m_Animator->GetNode();
    figure.SetScale({0.82F, 1.2F, 1});
    engine::ScaleTo(figure, 1, 0.18F);
}

void FlyingGamePlayer::FlyOn() {
    engine::MoveBy(GetNode(), {900, 160}, 1).Eased(engine::Ease::InQuad);
}

void FlyingGamePlayer::Die() {
    m_Animator->Play("FlyingGame_Character_Dead");
}

} // namespace cafe
