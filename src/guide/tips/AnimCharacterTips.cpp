#include "guide/tips/AnimCharacterTips.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(AnimCharacterTips);

void AnimCharacterTips::Created() {
    GameBase::Created();
    _DialogueBox->onStepStart.Add(this, &AnimCharacterTips::OnLineStart);
    _DialogueBox->onStepComplete.Add(this, [this](int) { SetSpeaking(false); });
    _DialogueBox->onCharUpdate.Add(this, [](int) { MAudioManager::Instance().PlaySound("SoundEffect_GuideDialog"); });
    _DialogueBox->onCompleteAll.Add(this, &AnimCharacterTips::OnDialogueCompleteAll);
}

void AnimCharacterTips::ShowGuide(std::vector<std::string> languages, Callback<> onCompleteAllCallback) {
    std::exchange(onCompleteAll_, std::move(onCompleteAllCallback))();
    GetNode().SetActive(true);
    _VisibleNode->SetActive(true);
    _CharacterAnimator->SetBool("Exit", false);
    m_Animator->SetBool("Exit", false);
    m_Block3D->SetActive(true);
    _DialogueBox->SetTexts(std::move(languages));
    _DialogueBox->PlayNext();
}

void AnimCharacterTips::OnLineStart(int index) {
    SetSpeaking(true);
    if (index > 0) {
        _CharacterAnimator->SetTrigger("NextDialogue");
    }
}

void AnimCharacterTips::SetSpeaking(bool isSpeaking) {
    m_Animator->SetBool("Talk", isSpeaking);
    _CharacterAnimator->SetBool("Speaking", isSpeaking);
}

void AnimCharacterTips::OnDialogueCompleteAll() {
    if (!IsTalking()) {
        return;
    }
    _DialogueBox->PlayCurrentImmidiately();
    m_Block3D->SetActive(false);
    m_Animator->SetBool("Exit", true);
    _CharacterAnimator->SetBool("Exit", true);
    std::exchange(onCompleteAll_, {})();
}

} // namespace cafe
