/*
 * Links animations with game code: one piece passes clip events on, one swaps clips on a single
 * animator, and one reports when a state begins and ends.
 */
#include "characters/animators/AnimatorHelpers.h"

#include "engine/templates/ComponentType.h"

#include <utility>

namespace cafe {

COMPONENT(AnimationEventCall);
COMPONENT(AnimatorClipsOverrider);
STATE_BEHAVIOUR(AnimatorStateCompleteLsnBehaviour);

void AnimationEventCall::EventCallClipNameArg(const std::string& arg) {
    if (m_Animator) {
        m_Animator->Play(arg);
    }
    OnCall();
}

void AnimatorClipsOverrider::Shown() {
    BaseMonoClass::Shown();
    engine::Animator* const changed = animator ? animator.Get() : GetNode().Get<engine::Animator>();
    // Marked as done even if no animator is found, so a later Shown doesn't try again.
    if (std::exchange(Inited, true) || changed == nullptr) {
        return;
    }
    for (const AnimatorClipsOverriderSetting& setting : settings) {
        changed->Override(setting.originClipName, setting.newClip);
    }
}

void AnimatorStateCompleteLsnBehaviour::OnEnter(engine::Animator&) {
    isEnter = true;
    // The list is emptied before it is called. A listener that adds itself again meanwhile is kept
    // for the next time.
    std::exchange(onStart, {})();
}

void AnimatorStateCompleteLsnBehaviour::OnExit(engine::Animator&) {
    // An exit without an enter before it tells nobody, and the listeners stay.
    if (isEnter) {
        std::exchange(onExit, {})();
    }
}

} // namespace cafe
