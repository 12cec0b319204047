/*
 * Stores a changed speed factor before broadcasting, so listeners already read the new one.
 */
#include "core/GameAccel.h"

#include "core/MEventCentre.h"

namespace cafe {

void GameAccel::SetTimeScale(float factor) {
    if (timeScale_ != factor) {
        timeScale_ = factor;
        MEventCentre::Broadcast(MEventType::OnGameAccelChanged_NoArgs);
    }
}

} // namespace cafe
