#include "Options.h"

#include "config/tables/HallDecoratCfgs.h"
#include "startup/GameDataManager.h"

#include <benchmark/benchmark.h>

// What the tables cost: all of them at the start, then a record at a time in every corner of the game.
namespace {

using namespace cafe;

void LoadAllTables(benchmark::State& state) {
    engine::Engine engine(Options());
    for (auto _ : state) {
        GameDataManager::LoadConfig();
        state.PauseTiming();
        GameDataManager::Dispose();
        state.ResumeTiming();
    }
    Singletons::DisposeAll();
}
BENCHMARK(LoadAllTables)->Unit(benchmark::kMillisecond);

void FindARecord(benchmark::State& state) {
    engine::Engine engine(Options());
    GameDataManager::LoadConfig();
    for (auto _ : state) {
        benchmark::DoNotOptimize(GameDataManager::HallDecoratCfgs().FindConfig("Dec_Desk4_2"));
    }
    Singletons::DisposeAll();
}
BENCHMARK(FindARecord);

} // namespace
