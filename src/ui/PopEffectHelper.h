#pragma once

#include "core/Common.h"
#include "engine/scene/Node.h"

namespace cafe {

// How everything that opens over the game appears.
struct PopEffectHelper {
    // From 0.8 to full size in 0.1 s, with a small jump.
    static void SetPopTweeningFast(engine::Node& node, Callback<> onComplete = {});
    // Slower: out of nothing to the size that it has, in half a second.
    static void SetPopTweening(engine::Node& node, Callback<> onComplete = {});
};

} // namespace cafe
