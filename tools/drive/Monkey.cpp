#include "drive/Monkey.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/input/Touch.h"

#include <csignal>
#include <cstdio>
#include <cstring>
#include <unistd.h>

// There only when a sanitizer is built in.
extern "C" __attribute__((weak)) void __sanitizer_set_death_callback(void (*callback)());

namespace drive {
namespace {

using namespace engine;

// What a crash reports; nothing else may be touched then.
volatile std::sig_atomic_t currentStep = 0;
char currentSeed[32] = "";

void LastWords() {
    char text[96];
    const int length =
        std::snprintf(text, sizeof text, "error: crashed (%s, step %d)\n", currentSeed, static_cast<int>(currentStep));
    if (write(STDOUT_FILENO, text, static_cast<std::size_t>(length)) < 0) {
        return;
    }
}

void Crash(int signal) {
    LastWords();
    std::signal(signal, SIG_DFL);
    std::raise(signal);
}

constexpr int kCrashes[] = {SIGSEGV, SIGABRT, SIGFPE, SIGILL, SIGBUS};

} // namespace

Monkey::Monkey(std::uint32_t seed) : chance_(seed) {
    std::snprintf(currentSeed, sizeof currentSeed, "seed %u", seed);
    currentStep = 0;
    if (__sanitizer_set_death_callback != nullptr) {
        __sanitizer_set_death_callback(LastWords);
        return;
    }
    for (const int crash : kCrashes) {
        std::signal(crash, Crash);
    }
}

Monkey::~Monkey() {
    if (__sanitizer_set_death_callback != nullptr) {
        __sanitizer_set_death_callback([] {});
        return;
    }
    for (const int crash : kCrashes) {
        std::signal(crash, SIG_DFL);
    }
}

int Monkey::Steps() const {
    return currentStep;
}
double Monkey::Rest() {
    return Part() < 0.1F ? 2.0 * Part() : 0.3 * Part();
}

Vec2 Monkey::Anywhere() {
    const float x = Part();
    return Camera::ScreenSize() * Vec2{x, Part()};
}

Vec2 Monkey::SomethingToTap() {
    const auto& items = DrawOrder::Get().Items();
    const Rect view = Camera::Main().View();
    for (int tries = 0; tries < 50 && !items.empty(); ++tries) {
        const Graphic& graphic = *items[chance_() % items.size()].graphic;
        const Vec2 middle = graphic.GetNode().ToWorld() * graphic.Bounds().Center();
        if (graphic.IsTouchable() && view.Contains(middle) && Touch::FindTarget(graphic.GetNode()) != nullptr) {
            return Camera::Main().ToScreen(middle);
        }
    }
    return Anywhere();
}

Monkey::Move Monkey::Next() {
    currentStep = currentStep + 1;
    const float kind = Part();
    Move move;
    move.from = kind < 0.6F ? SomethingToTap() : Anywhere();
    if (kind > 0.99F) {
        move.kind = Move::Kind::Leave;
        move.seconds = 600.0 * Part();
    } else if (kind > 0.97F) {
        move.kind = Move::Kind::Back;
    } else if (kind > 0.95F) {
        move.kind = Move::Kind::Type;
        constexpr const char* kTexts[] = {"a", "网吧", "Ж", " ", "<b>", "🙂", "0"};
        move.text = kTexts[chance_() % std::size(kTexts)];
    } else if (kind > 0.8F) {
        move.kind = Move::Kind::Drag;
        move.to = Anywhere();
        move.seconds = 0.1 + 0.5 * Part();
    }
    return move;
}

} // namespace drive
