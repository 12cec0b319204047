#pragma once

#include "engine/files/Workers.h"
#include "platform/DelayCallAction.h"

namespace cafe {

// Between the main thread and the workers beside it.
struct Loom {
    // From any thread: runs in the next frame. One that fails doesn't hold up the others.
    static void QueueOnMainThread(std::function<void()> action) { engine::Workers::Get().Post(std::move(action)); }
    // The same after some seconds of game time.
    static void QueueOnMainThread(std::function<void()> action, float time) {
        QueueOnMainThread([=] { DelayCallAction::DelayStart(time, {action}); });
    }
    // On a worker; then, perhaps, something on the main thread. With all workers busy it waits for its turn.
    static void RunAsync(std::function<void()> job, engine::Callback<> done = {}) {
        engine::Workers::Get().Run(std::move(job), std::move(done));
    }
    // The same for a job that waits for the network: on a thread of its own, so that the workers stay free.
    static void RunApart(std::function<void()> job, engine::Callback<> done = {}) {
        engine::Workers::Get().RunApart(std::move(job), std::move(done));
    }
};

} // namespace cafe
