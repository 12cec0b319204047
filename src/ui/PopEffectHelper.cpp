#include "ui/PopEffectHelper.h"

#include "engine/anim/Moves.h"

namespace cafe {

void PopEffectHelper::SetPopTweeningFast(engine::Node& node, Callback<> onComplete) {
    engine::PopIn(node).OnDone(std::move(onComplete));
}

} // namespace cafe
