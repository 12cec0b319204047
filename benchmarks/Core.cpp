/*
 * Times the core services: an event sent to 50 listeners, a frame with 10,000 timers, and a record
 * of 300 entries copied, written as JSON and read back. The first two set up a BareWorld, which
 * holds the clock and disposes of the singletons at the end; the other three need no more than the
 * record. Everything is prepared before the loops, so the preparation isn't timed.
 */
#include "core/CloneObj.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "core/events/HallEvents.h"
#include "engine/time/Clock.h"

#include <benchmark/benchmark.h>

// What the game's own services cost when there is much to do.
namespace {

using namespace cafe;

struct BareWorld {
    BareWorld() = default;
    // Runs before the member below is destroyed, so the singletons go while there is still a
    // clock.
    ~BareWorld() { Singletons::DisposeAll(); }

    engine::Clock clock{engine::Clock::Source::Frames};
};

using Args = OnBagGoodsItemCountChangedArgs;
struct Listener final : Object {
    void Hear(const Args& args) { sum += args.currentCount; }
    std::int64_t sum = 0;
};

void BroadcastTo50(benchmark::State& state) {
    const BareWorld world;
    // All 50 are made at once: the callbacks get their addresses, and a vector that grew later
    // would move them.
    std::vector<Listener> listeners(50);
    for (Listener& listener : listeners) {
        MEventCentre::AddListener<Args>(MEventType::OnBagGoodsItemCountChanged, {&listener, &Listener::Hear});
    }
    for (auto _ : state) {
        MEventCentre::Broadcast(MEventType::OnBagGoodsItemCountChanged, Args{"goods_gold", 0, 1});
    }
}
BENCHMARK(BroadcastTo50)->Unit(benchmark::kMicrosecond);

void FrameOf10000Timers(benchmark::State& state) {
    BareWorld world;
    TimerManager& timers = TimerManager::Instance();
    int rings = 0;
    for (int i = 0; i < 10000; ++i) {
        // The periods run from 1 to 10.999, so the timers don't all fall due in the same frame.
        timers.AddTimerRepeat(std::to_string(i), 1 + i * 0.001, {&timers, [&] { ++rings; }});
    }
    for (auto _ : state) {
        world.clock.Advance();
        timers.Update();
    }
    // An average over the whole run: 5,000 rings in 1,000 frames give 5.
    state.counters["rings a frame"] = static_cast<double>(rings) / static_cast<double>(state.iterations());
}
BENCHMARK(FrameOf10000Timers)->Unit(benchmark::kMicrosecond);

struct Entry {
    std::string id = "item1001";
    std::int64_t count = 12;
    int level = 3;
    RECORD(Entry, id, count, level)
};
struct Bag {
    std::vector<Entry> items = std::vector<Entry>(300);
    RECORD(Bag, items)
};

// The main thread's part of a save, then the saving thread's.
void CopyARecord(benchmark::State& state) {
    const Bag bag;
    for (auto _ : state) {
        benchmark::DoNotOptimize(CloneObj(bag));
    }
}
BENCHMARK(CopyARecord)->Unit(benchmark::kMicrosecond);

void WriteARecord(benchmark::State& state) {
    const Bag bag;
    for (auto _ : state) {
        benchmark::DoNotOptimize(JsonUtil::ToJson(bag, true));
    }
}
BENCHMARK(WriteARecord)->Unit(benchmark::kMicrosecond);

void ReadARecord(benchmark::State& state) {
    // Written once, outside the loop, so that only the reading counts.
    const std::string text = JsonUtil::ToJson(Bag());
    for (auto _ : state) {
        benchmark::DoNotOptimize(JsonUtil::FromJson<Bag>(text));
    }
}
BENCHMARK(ReadARecord)->Unit(benchmark::kMicrosecond);

} // namespace
