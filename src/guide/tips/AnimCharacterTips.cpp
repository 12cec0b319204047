/*
 * Lets a character speak a series of lines and reports when she is done. ShowGuide places her,
 * turns on the block and starts the dialogue box, whose events drive her animation and the typing
 * sound. The end of the lines or ForceComplete leads to OnDialogueCompleteAll. The block's active
 * state is also the answer to IsTalking.
 */
#include "guide/tips/AnimCharacterTips.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "guide/GuideHandTips.h"

namespace cafe {

COMPONENT(AnimCharacterTips);

void AnimCharacterTips::Created() {
    GameBase::Created();
    _DialogueBox->onStepStart.Add(this, &AnimCharacterTips::OnLineStart);
    _DialogueBox->onStepComplete.Add(this, [this](int) { SetSpeaking(false); });
    _DialogueBox->onCharUpdate.Add(this, [](int) { MAudioManager::Instance().PlaySound("SoundEffect_GuideDialog"); });
    _DialogueBox->onCompleteAll.Add(this, &AnimCharacterTips::OnDialogueCompleteAll);
}

void AnimCharacterTips::ShowGuide(std::vector<std::string> languages, Callback<> onCompleteAllCallback,
                                  const engine::Node* about) {
    // The new callback is stored before the old one is called, so whoever waited for the earlier
    // lines hears of their end now.
    std::exchange(onCompleteAll_, std::move(onCompleteAllCallback))();
    GetNode().SetActive(true);
    _VisibleNode->SetActive(true);
    StandClearOf(about);
    _CharacterAnimator->SetBool("Exit", false);
    m_Animator->SetBool("Exit", false);
    m_Block3D->SetActive(true);
    _DialogueBox->SetTexts(std::move(languages));
    _DialogueBox->PlayNext();
}

void AnimCharacterTips::StandClearOf(const engine::Node* about) {
    const Rect screen = GetNode().WorldRect();
    const float free = screen.height - _VisibleNode->WorldRect().height; // below her, when she stands up there
    // With a screen 1000 high from 0 and a figure 300 high, free is 700. A target at 200 lies
    // below that and sends her up by 700, converted to canvas units; one at 800 leaves her at 0.
    const bool isBelow = about != nullptr && GuideHandTips::PlaceOf(*about).y < screen.Min().y + free;
    _VisibleNode->SetAnchored({0, isBelow ? free / engine::Canvas::kUnit : 0});
}

void AnimCharacterTips::OnLineStart(int index) {
    SetSpeaking(true);
    // The first line follows her entrance, so only later ones need the trigger.
    if (index > 0) {
        _CharacterAnimator->SetTrigger("NextDialogue");
    }
}

void AnimCharacterTips::SetSpeaking(bool isSpeaking) {
    m_Animator->SetBool("Talk", isSpeaking);
    _CharacterAnimator->SetBool("Speaking", isSpeaking);
}

void AnimCharacterTips::OnDialogueCompleteAll() {
    // Makes a second end, or a ForceComplete while she is silent, do nothing.
    if (!IsTalking()) {
        return;
    }
    _DialogueBox->PlayCurrentImmidiately();
    m_Block3D->SetActive(false);
    m_Animator->SetBool("Exit", true);
    _CharacterAnimator->SetBool("Exit", true);
    // Emptied before the call and after the block is off, so a callback that starts new lines
    // keeps its own callback and block.
    std::exchange(onCompleteAll_, {})();
}

} // namespace cafe
