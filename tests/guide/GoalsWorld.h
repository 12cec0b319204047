/*
 * Puts a started game into the hall with the visitors off, so that tests can broadcast the hall's
 * events themselves and count what follows.
 */
#pragma once

#include "../game/SavedGame.h"

#include "core/MEventCentre.h"
#include "guide/GuideManager.h"

namespace cafe {

// The open hall, in which no guest interrupts.
struct GoalsWorld : SavedGame {
    GoalsWorld() { Open(); }

    void Open() {
        Start();
        Do("enter");
        Do("cause regulars");
        Do("visitors off");
    }
    void HaveMembers(std::int64_t count) const {
        // Only tops up: with 30 members already there, a count of 25 takes none away.
        if (const std::int64_t more = count - Count("goods_vip"); more > 0) {
            Do(Format("goods goods_vip +{}", more));
        }
    }
    template <class Args>
    static void Happen(MEventType event, int times = 1, const Args& args = {}) {
        for (int i = 0; i < times; ++i) {
            MEventCentre::Broadcast(event, args);
        }
    }
};

} // namespace cafe
