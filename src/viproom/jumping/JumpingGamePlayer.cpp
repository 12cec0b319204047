/*
 * Shows the player by listening to the model: his height moves the node, and his action picks the
 * animation. It reads the model and writes nothing back.
 */
#include "viproom/jumping/JumpingGamePlayer.h"

#include "engine/templates/ComponentType.h"
#include "viproom/jumping/JumpingGameController.h"

namespace cafe {

COMPONENT(JumpingGamePlayer);

void JumpingGamePlayer::Created() {
    JumpingGameModel& model = JumpingGameController::Instance().GetModel();
    model.playerHeight.onValueChanged.Add(this, &JumpingGamePlayer::ShowHeight);
    model.playerAction.onValueChanged.Add(this, &JumpingGamePlayer::ShowAction);
}

void JumpingGamePlayer::ShowHeight() {
    GetNode().SetAnchored({0, JumpingGameController::Instance().GetModel().playerHeight.Value()});
}

void JumpingGamePlayer::ShowAction() {
    using PlayerAction = JumpingGameModel::PlayerAction;
    const PlayerAction action = JumpingGameController::Instance().GetModel().playerAction.Value();
    switch (action) {
    case PlayerAction::Idle:
        // Idle is set at the reset as well as after a jump; isJumping_ tells the two apart.
        m_Animator->Play(isJumping_ ? "JumpingGame_Character_Landing" : "JumpingGame_Character_Idle");
        isJumping_ = false;
        break;
    case PlayerAction::JumpingUp:
        m_Animator->Play("JumpingGame_Character_Jump");
        isJumping_ = true;
        break;
    case PlayerAction::JumpingDown:
        // The model enters this state while he is still rising, so the jump animation goes on.
        break;
    case PlayerAction::DeadToLeft:
    case PlayerAction::DeadToRight:
        // One animation serves both sides; a scale of -1 mirrors it.
        GetNode().SetScale({action == PlayerAction::DeadToLeft ? 1.0F : -1.0F, 1, 1});
        m_Animator->Play("JumpingGame_Character_Dead");
        break;
    }
}

} // namespace cafe
