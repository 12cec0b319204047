#pragma once

#include "../core/CoreWorld.h"

#include "engine/files/Workers.h"
#include "platform/Settings.h"

#include <chrono>
#include <thread>

namespace cafe {

struct PlatformWorld : CoreWorld {
    struct Owner final : Object {};
    Owner owner;

    // Frames, beside which workers and servers have time to answer.
    template <class F>
    bool Until(F done, double seconds = 20) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
        while (!done() && std::chrono::steady_clock::now() < end) {
            Frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return done();
    }
    // What is under way with the workers is over, and has been heard of.
    void Settle() {
        Until([] { return engine::Workers::Get().IsIdle(); });
        Frames(1);
    }
};

} // namespace cafe
