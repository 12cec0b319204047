#pragma once

#include "core/GameBase.h"
#include "core/Singleton.h"
#include "startup/GameParts.h"

namespace cafe {

// Those who watch the game in the background. They come when the game is ready, so they don't hear that it is.
//
//     GameObserverManager::Find<DeliverObserver>()->Start(id)
class GameObserverManager final : public Singleton<GameObserverManager> {
public:
    // Once the game is ready; a later call begins with new ones.
    void Init();
    // They stop watching, in the same order.
    void Clear();

    // Null before the game is ready.
    template <class T>
    static T* Find() {
        return Instance().parts_.Find<T>();
    }

private:
    friend class Singleton<GameObserverManager>;
    GameObserverManager() = default;

    GameParts<BaseObserver> parts_;
};

// Stands once in the .cpp of each observer, in namespace cafe. Who has an earlier turn begins earlier, and hears events
// before the others: `git grep GAME_OBSERVER` shows them all. Who doesn't mind takes the last one.
#define GAME_OBSERVER(Class, turn) INHERIT(::cafe::BaseObserver, Class, turn)

} // namespace cafe
