#include "Options.h"

#include "config/tables/HallDecoratCfgs.h"
#include "drive/Driver.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"

#include <benchmark/benchmark.h>

#include <ctime>
#include <sstream>

// The longest frame while a screen opens. The budget: 16 ms the first time, 2 ms again.
namespace {

using namespace engine;

double ProcessorMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

// A café that has found every piece. Each of its frames is made ready for a graphics processor, as in a window.
class TimedCafe {
public:
    TimedCafe() {
        for (const char* const line : {"enter", "cause regulars", "goods goods_vip +5000", "step 4"}) {
            Do(line);
        }
        auto& furniture = cafe::GameDataManager::Record<cafe::HallDecorationUserData>();
        for (const auto& piece : cafe::GameDataManager::HallDecoratCfgs().HallDecorates()) {
            furniture.AddDec(piece.id(), false);
        }
        Do("step 10");
        Engine::Get().frameEnded.Add([this] { EndFrame(); });
    }

    void Do(const std::string& line) {
        // The driver's search for a button is no part of a frame, and nothing opens while the finger comes down.
        began_ = line.starts_with("tap") ? std::nullopt : std::optional(ProcessorMilliseconds());
        std::ostringstream out;
        game_.Do(line, out);
    }

    // From the hall, by tapping these one after the other.
    double LongestFrame(const std::vector<std::string>& taps) {
        Do("enter");
        Do("step 2");
        for (const std::string& tap : taps) {
            longest_ = 0;
            Do("tap " + tap);
            Do("step 2");
        }
        return longest_;
    }

private:
    void EndFrame() {
        do {
            list_.Begin(Camera::Main().WorldToScreen(), Camera::ScreenSize());
            DrawOrder::Get().Draw(list_);
        } while (list_.End());
        const double now = ProcessorMilliseconds();
        longest_ = std::max(longest_, now - began_.value_or(now));
        began_ = now;
    }

    DrawList list_;
    std::optional<double> began_;
    double longest_ = 0;
    drive::Driver game_{Options()};
};

void Opening(benchmark::State& state, const std::vector<std::string>& taps) {
    TimedCafe cafe;
    for (auto _ : state) {
        state.counters["first ms"] = cafe.LongestFrame(taps);
        state.counters["again ms"] = cafe.LongestFrame(taps);
    }
}
BENCHMARK_CAPTURE(Opening, shop, {"Shop"})->Iterations(1);
BENCHMARK_CAPTURE(Opening, collection, {"Menu", "Collection"})->Iterations(1);
BENCHMARK_CAPTURE(Opening, missions, {"Missions"})->Iterations(1);
BENCHMARK_CAPTURE(Opening, computers, {"Computers"})->Iterations(1);
BENCHMARK_CAPTURE(Opening, street, {"Street"})->Iterations(1);
BENCHMARK_CAPTURE(Opening, hunt, {"Computers", "Hunt"})->Iterations(1);

void OpeningFlagship(benchmark::State& state) {
    TimedCafe cafe;
    for (const char* const line : {"enter branches", "step 2", "tap ChengDu", "step 2", "tap Purchase", "step 5"}) {
        cafe.Do(line);
    }
    for (auto _ : state) {
        state.counters["first ms"] = cafe.LongestFrame({"WallButtons/Subbranch", "ChengDu"});
        state.counters["again ms"] = cafe.LongestFrame({"WallButtons/Subbranch", "ChengDu"});
    }
}
BENCHMARK(OpeningFlagship)->Iterations(1);

void OpeningMap(benchmark::State& state) {
    TimedCafe cafe;
    for (const char* const line : {"enter", "cause won_match_1004", "step 20"}) {
        cafe.Do(line);
    }
    for (const char* const bundle : {"subbranch", "subbranchmapview", "flagshipstoreview"}) {
        ::cafe::AssetBundleManager::Instance().LoadAssetbundleAsync(bundle); // in a window, workers read them
    }
    cafe.Do("step 1");
    for (auto _ : state) {
        state.counters["first ms"] = cafe.LongestFrame({"WallButtons/Subbranch"});
        state.counters["again ms"] = cafe.LongestFrame({"WallButtons/Subbranch"});
    }
}
BENCHMARK(OpeningMap)->Iterations(1);

// The budget: 0.1 ms, with the hall going on behind.
void StepIn(benchmark::State& state, const std::vector<std::string>& lines) {
    drive::Driver game{Options()};
    std::ostringstream out;
    for (const char* const line : {"enter", "cause regulars", "goods goods_vip +5000", "step 120", "enter"}) {
        game.Do(line, out);
    }
    for (const std::string& line : lines) {
        game.Do(line, out);
    }
    for (auto _ : state) {
        Engine::Get().Frame();
    }
}
BENCHMARK_CAPTURE(StepIn, street, {"tap Street", "step 5"})->Unit(benchmark::kMillisecond)->Iterations(600);
BENCHMARK_CAPTURE(StepIn, hunt, {"tap Computers", "step 1", "tap Hunt", "step 4"})
    ->Unit(benchmark::kMillisecond)
    ->Iterations(600);
BENCHMARK_CAPTURE(StepIn, club, {"enter club", "step 4"})->Unit(benchmark::kMillisecond)->Iterations(600);

} // namespace
