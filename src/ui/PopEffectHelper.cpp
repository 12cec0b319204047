/*
 * Starts the tweens with which a node appears and hands the callback to their end.
 */
#include "ui/PopEffectHelper.h"

#include "engine/anim/Moves.h"

namespace cafe {

void PopEffectHelper::SetPopTweeningFast(engine::Node& node, Callback<> onComplete) {
    engine::PopIn(node).OnDone(std::move(onComplete));
}

void PopEffectHelper::SetPopTweening(engine::Node& node, Callback<> onComplete) {
    engine::CompleteTweens(&node); // it may still be on its way
    // Read after the old tween was completed; halfway through, a smaller size would be taken for
    // the full one.
    const Vec3 full = node.Scale();
    node.SetScale(0);
    engine::ScaleTo(node, full, 0.5F).Delayed(0.06F).Eased(engine::Ease::OutBack).OnDone(std::move(onComplete));
}

} // namespace cafe
