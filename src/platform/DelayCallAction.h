#pragma once

#include "core/CoroutineManager.h"

namespace cafe {

// Calls something after some seconds of game time; after 0 in the next frame.
struct DelayCallAction {
    static void DelayStart(float time, Callback<> action) {
        CoroutineManager::Instance().DelayStart(time, std::move(action));
    }
    static void DelayAction(float time, Callback<> action) { DelayStart(time, std::move(action)); }
    static void NextFrame(Callback<> action) { DelayStart(0, std::move(action)); }
};

} // namespace cafe
