#pragma once

#include "engine/anim/Animator.h"
#include "guide/tips/DialogueBox.h"

namespace cafe {

// Cousin Bean, who comes up at the lower edge of the screen, says her lines, and goes. When they are about something
// down there, she stands at the upper edge.
class AnimCharacterTips final : public GameBase {
public:
    // Finished texts. Who still waits for the end of earlier ones is told at once. Null: they are about nothing here.
    void ShowGuide(std::vector<std::string> languages, Callback<> onCompleteAllCallback = {},
                   const engine::Node* about = nullptr);
    void ForceComplete() { OnDialogueCompleteAll(); }
    bool IsTalking() const { return m_Block3D->IsActive(); }

    void Created() override;

private:
    void StandClearOf(const engine::Node* about);
    void OnLineStart(int index);
    void SetSpeaking(bool isSpeaking);
    void OnDialogueCompleteAll();

    Ref<engine::Node> _VisibleNode;
    Ref<engine::Animator> _CharacterAnimator;
    Ref<engine::Animator> m_Animator; // of the frame
    Ref<DialogueBox> _DialogueBox;
    Ref<engine::Node> m_Block3D; // takes every tap while she talks
    Callback<> onCompleteAll_;

    FIELDS(AnimCharacterTips, GameBase, _VisibleNode, _CharacterAnimator, m_Animator, _DialogueBox, m_Block3D)
};

} // namespace cafe
