/*
 * Reports a pause only when it changes, derives depth from the place on screen, and tells
 * `onDestroy` listeners after the base class has finished.
 */
#include "core/GameBase.h"

namespace cafe {

void GameBase::SetPause(bool pause) {
    if (pause_ != pause) {
        pause_ = pause;
        OnPauseToggle();
    }
}

Vec3 GameBase::GetSyncDeepPos(Vec3 globalPos) {
    // At x 200 and y 300, z becomes 300.2.
    return {globalPos.x, globalPos.y, globalPos.y + 0.001F * globalPos.x};
}

void GameBase::Destroyed() {
    BaseMonoClass::Destroyed();
    onDestroy();
}

void GameBase::Validate() {
    BaseMonoClass::Validate();
    for (const engine::Node* node = &GetNode(); node != nullptr; node = node->Parent()) {
        for (const auto& component : node->Components()) {
            const auto* const base = dynamic_cast<const GameBase*>(component.get());
            // One GameBase with this off, here or above, keeps z unchanged.
            if (base != nullptr && !base->AutoSyncPos) {
                return;
            }
        }
    }
    SyncDeep();
}

} // namespace cafe
