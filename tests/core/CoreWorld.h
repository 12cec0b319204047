/*
 * Gives each test an engine without sound, with a fixed seed and a save folder for tests, and lets
 * it move time on frame by frame.
 */
#pragma once

#include "../TestFolder.h"
#include "../TestLog.h"

#include "core/Singleton.h"
#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"

#include <cstdlib>
#include <gtest/gtest.h>

namespace cafe {

// A game without anything in it.
class CoreWorld : public testing::Test {
protected:
    // This body runs before engine_ is destroyed, so the singletons go while the engine is still
    // there. A derived fixture's destructor runs earlier still, with both alive.
    ~CoreWorld() override { Singletons::DisposeAll(); }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            engine_.Frame();
        }
    }

    static engine::Clock& Clock() { return engine::Clock::Get(); }

private:
    static engine::EngineOptions Options() {
        engine::EngineOptions options;
        const char* const content = std::getenv("CAFE_CONTENT");
        options.content = content != nullptr
                              ? std::filesystem::path(content)
                              : std::filesystem::read_symlink("/proc/self/exe").parent_path() / "data/Linux";
        options.saves = TestFolder("core");
        options.seed = 1;
        options.sound = false;
        return options;
    }

    engine::Engine engine_{Options()};
};

} // namespace cafe
