#include "../GameWorld.h"

#include "engine/Engine.h"
#include "engine/anim/Moves.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/Game.h"

#include <gtest/gtest.h>

#include <atomic>
#include <cstdlib>
#include <new>

// A program of its own, for it counts every piece of memory that is asked for, by any thread.
namespace {
std::atomic<std::uint64_t> taken = 0;
}

void* operator new(std::size_t size) {
    ++taken;
    if (void* const memory = std::malloc(size == 0 ? 1 : size)) {
        return memory;
    }
    throw std::bad_alloc();
}
void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
    ++taken;
    return std::malloc(size == 0 ? 1 : size);
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}
void operator delete(void* memory, const std::nothrow_t&) noexcept {
    std::free(memory);
}

namespace cafe {
namespace {

using namespace engine;

EngineOptions Options() {
    EngineOptions options;
    options.content = ContentFolder();
    options.saves = TestFolder("idle");
    options.seed = 5;
    options.sound = false;
    return options;
}

// Frames out of `frames` that took memory.
int Hungry(int frames) {
    int hungry = 0;
    for (int i = 0; i < frames; ++i) {
        const std::uint64_t before = taken;
        Engine::Get().Frame();
        hungry += taken != before ? 1 : 0;
    }
    return hungry;
}

struct Waiter final : Component {
    Routine Wait() {
        co_await Until([] { return false; });
    }
    void Step() override {}
    void LateStep() override {}
    FIELDS(Waiter, Component)
};

TEST(IdleTest, AFrameThatChangesNothingTakesNoMemory) {
    Engine engine(Options());
    Node& canvas = Node::Make("Canvas");
    canvas.Add<Canvas>();
    for (int i = 0; i < 200; ++i) {
        Node& button = Node::Make("Button", &canvas);
        button.SetSize({90, 40});
        button.Add<Image>();
        button.Add<Button>();
        button.Add<Text>().SetText(Format("客人 {}", i));
        Waiter& waiter = button.Add<Waiter>();
        waiter.StartRoutine(waiter.Wait());
    }
    Node& moving = Node::Make("Moving");
    engine.Run(1);
    EXPECT_EQ(Hungry(100), 0);
    MoveBy(moving, {1, 0}, 1).ThereAndBack(kEndless);
    engine.Run(1);
    EXPECT_EQ(Hungry(100), 0) << "nor does a movement";
}

// Guests come, sit down and pay; nearly all frames lie between two such events.
using IdleHallTest = GameWorld;
TEST_F(IdleHallTest, TheOpenHallSeldomTakesMemory) {
    Do("enter");
    Do("step 30");
    EXPECT_LT(Hungry(1000), 200);
}

// The hall goes on behind both.
TEST_F(IdleHallTest, NorDoTheComputersOrTheHunt) {
    for (const char* const line :
         {"enter", "cause regulars", "goods goods_vip +60", "step 4", "enter", "tap Computers", "step 30"}) {
        Do(line);
    }
    EXPECT_LT(Hungry(500), 100);
    for (const char* const line : {"tap Hunt", "await Call", "step 5"}) {
        Do(line);
    }
    EXPECT_LT(Hungry(500), 100);
}

// In a fight its ten members choose where to go next several times a second; they walk there for free.
TEST_F(IdleHallTest, NorDoesAMatch) {
    for (const char* const line : {"enter", "cause match_1001", "step 30"}) {
        Do(line);
    }
    EXPECT_LT(Hungry(1000), 500);
}

} // namespace
} // namespace cafe
