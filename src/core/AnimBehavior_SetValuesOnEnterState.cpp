/*
 * Copies the configured lists into the animator, one kind of parameter after the other. If a list
 * names a parameter twice, the later value stays.
 */
#include "core/AnimBehavior_SetValuesOnEnterState.h"

#include "engine/anim/Animator.h"

namespace cafe {

void AnimBehavior_SetValuesOnEnterState::SetValues(engine::Animator& animator) const {
    for (const auto& [name, value] : setBoolValues) {
        animator.SetBool(name, value);
    }
    for (const auto& [name, value] : setFloatValues) {
        animator.SetFloat(name, value);
    }
    for (const auto& [name, value] : setIntValues) {
        animator.SetInteger(name, value);
    }
    // Triggers come last, when the values set along with them are already in place.
    for (const auto& [name] : setTriggerValues) {
        animator.SetTrigger(name);
    }
}
STATE_BEHAVIOUR(AnimBehavior_SetValuesOnEnterState);

} // namespace cafe
