#pragma once

#include "../TestFolder.h"

#include "core/Singleton.h"
#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"

#include <cstdlib>
#include <gtest/gtest.h>

namespace cafe {

// A game without anything in it, and what it writes into the log.
class CoreWorld : public testing::Test {
protected:
    CoreWorld() {
        engine::log::SetSink([this](const engine::log::Line& line) { log_ += engine::log::Plain(line.text) + "\n"; });
        engine::log::SetShown(engine::log::Level::Error);
    }
    ~CoreWorld() override {
        Singletons::DisposeAll();
        engine::log::SetSink({});
    }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            engine_.Frame();
        }
    }
    std::string TakeLog() { return std::exchange(log_, {}); }
    bool Logged(std::string_view part) { return TakeLog().find(part) != std::string::npos; }

    static engine::Clock& Clock() { return engine::Clock::Get(); }

private:
    static engine::EngineOptions Options() {
        engine::EngineOptions options;
        const char* const content = std::getenv("CAFE_CONTENT");
        options.content = content != nullptr ? content : "";
        options.saves = TestFolder("core");
        options.seed = 1;
        options.sound = false;
        return options;
    }

    std::string log_;
    engine::Engine engine_{Options()};
};

} // namespace cafe
