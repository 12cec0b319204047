/*
 * Holds a list of dispose functions in the order they were added, and runs them from the back,
 * either those that end with the game or all.
 */
#include "core/Singleton.h"

#include <algorithm>

namespace cafe {
namespace {

struct MadeSingleton {
    void (*dispose)();
    bool outlivesGame;
};

std::vector<MadeSingleton>& Made() {
    static std::vector<MadeSingleton> made;
    return made;
}

// One that goes may still ask for another, even make it.
void DisposeEach(bool (*isDue)(const MadeSingleton&)) {
    for (;;) {
        const auto last = std::find_if(Made().rbegin(), Made().rend(), isDue);
        if (last == Made().rend()) {
            return;
        }
        void (*const dispose)() = last->dispose;
        // Taken out before the call, so the loop moves on even when `dispose` does nothing. The
        // search then starts afresh, since the call may change the list under any iterator.
        Singletons::Remove(dispose);
        dispose();
    }
}

} // namespace

void Singletons::Add(void (*dispose)(), bool outlivesGame) {
    Made().push_back({dispose, outlivesGame});
}

void Singletons::Remove(void (*dispose)()) {
    std::erase_if(Made(), [&](const MadeSingleton& each) { return each.dispose == dispose; });
}

void Singletons::DisposeWithGame() {
    DisposeEach([](const MadeSingleton& each) { return !each.outlivesGame; });
}

void Singletons::DisposeAll() {
    DisposeEach([](const MadeSingleton&) { return true; });
}

} // namespace cafe
