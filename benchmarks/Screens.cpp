#include "Options.h"

#include "drive/Driver.h"
#include "drive/stage/Milestones.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/files/Bundles.h"
#include "goods/bag/InBagItemUserData.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/hunt/HardwareGameUserData.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "ui/names/GameViewSceneType.h"

#include <benchmark/benchmark.h>

#include <ctime>
#include <sstream>

// What the player of a late game waits for: his café has nearly every piece, all staff, the club, the VIP room and
// branch stores.
namespace {

using namespace engine;

double ProcessorMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

EngineOptions LateOptions() {
    EngineOptions options = Options();
    std::filesystem::copy(CAFE_LATE_SAVE, options.saves);
    return options;
}

// Each of its frames is made ready for a graphics processor, as in a window.
class LateGame {
public:
    LateGame() {
        for (const auto& pack : std::filesystem::directory_iterator(Engine::Get().Options().content)) {
            Bundles::Get().LoadNow(pack.path().stem()); // in a window, workers read them
        }
        Do("clock 1799760100"); // a moment after it was left
        Do("enter");
        Do("step 10");
        cafe::GameDataManager::Record<cafe::HardwareGameUserData>().remainTimes = 5;
        Engine::Get().frameEnded.Add([this] { EndFrame(); });
    }

    void Do(const std::string& line) {
        // The driver's search for a button is no part of a frame, and nothing opens while the finger comes down.
        began_ = line.starts_with("tap") ? std::nullopt : std::optional(ProcessorMilliseconds());
        std::ostringstream out;
        game_.Do(line, out);
    }

    // From the hall, by tapping these one after the other. Answers the longest frame after the last tap.
    double Open(const std::vector<std::string>& taps) {
        GoToHall();
        for (const std::string& tap : taps) {
            longest_ = 0;
            Do("tap " + tap);
            Do("step 2.5");
        }
        return longest_;
    }

private:
    void GoToHall() {
        Do("enter");
        while (const auto step = drive::Milestones::NextStepToRoom(cafe::GameViewSceneType::Hall)) {
            Do(*step);
        }
        Do("step 2");
        Do("enter"); // closes what has come up meanwhile
    }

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
    drive::Driver game_{LateOptions()};
};

struct Screen {
    const char* name;
    std::vector<std::string> taps; // from the hall
};

const Screen kScreens[] = {
    {"shop", {"Shop"}},
    {"collection", {"Menu", "Collection"}},
    {"missions", {"Missions"}},
    {"computers", {"Computers"}},
    {"hunt", {"Computers", "Hunt"}},
    {"street", {"Street"}},
    {"bag", {"Bag"}},
    {"training", {"ZoneLeft", "Training"}},
    {"team", {"ZoneLeft", "Team"}},
    {"match", {"ZoneLeft", "Match"}},
    {"ladder", {"ZoneLeft", "Ladder"}},
    {"vipshop", {"ZoneRight", "VipShop"}},
    {"vipgames", {"ZoneRight", "VipGames"}},
    {"map", {"WallButtons/Subbranch"}},
    {"flagship", {"WallButtons/Subbranch", "ChengDu"}},
    {"managers", {"WallButtons/Subbranch", "ChengDu", "ShopManagers"}},
};

// The longest frame while a screen opens. The budget: 16 ms the first time, 2 ms again.
void Opening(benchmark::State& state, const Screen& screen) {
    LateGame game;
    for (auto _ : state) {
        state.counters["first ms"] = game.Open(screen.taps);
        state.counters["again ms"] = game.Open(screen.taps);
    }
}

// The budgets: 200 MB, and 20 drawing calls.
void EveryScreenOnce(benchmark::State& state) {
    LateGame game;
    std::size_t calls = 0;
    for (auto _ : state) {
        for (const Screen& screen : kScreens) {
            game.Open(screen.taps);
            Engine::Get().TakePicture();
            calls = std::max(calls, Engine::Get().GetWork().drawingCalls);
        }
    }
    state.counters["memory MB"] = drive::Driver::MegabytesInUse();
    state.counters["drawing calls"] = static_cast<double>(calls);
}
BENCHMARK(EveryScreenOnce)->Unit(benchmark::kMillisecond)->Iterations(1);

struct Place {
    const char* name;
    std::vector<std::string> way; // the commands that lead there
};

// The budget: 0.1 ms, with the hall going on behind.
const Place kPlaces[] = {
    {"hall", {}},
    {"club", {"enter club", "step 4"}},
    {"viproom", {"enter viproom", "step 4"}},
    {"street", {"tap Street", "step 5"}},
    {"hunt", {"tap Computers", "step 1", "tap Hunt", "step 4"}},
    {"match", {"cause match_1001", "step 12"}},
    {"arcade", {"cause Game1002", "step 5"}},
    {"map", {"enter branches", "step 4"}},
    {"flagship", {"enter branches", "step 2", "tap ChengDu", "step 4"}},
};

void StepIn(benchmark::State& state, const Place& place) {
    drive::Driver game{LateOptions()};
    std::ostringstream out;
    for (const char* const line : {"clock 1799760100", "enter", "step 120", "enter"}) {
        game.Do(line, out);
    }
    for (const std::string& line : place.way) {
        game.LetFilesCome();
        game.Do(line, out);
    }
    for (auto _ : state) {
        Engine::Get().Frame();
    }
}

const bool kAreRegistered = [] {
    for (const Screen& screen : kScreens) {
        benchmark::RegisterBenchmark(Format("Opening/{}", screen.name).c_str(), &Opening, screen)->Iterations(1);
    }
    for (const Place& place : kPlaces) {
        benchmark::RegisterBenchmark(Format("StepIn/{}", place.name).c_str(), &StepIn, place)
            ->Unit(benchmark::kMillisecond)
            ->Iterations(600);
    }
    return true;
}();

// The budgets: 0.2 s from the start to the title, and 0.3 s from there to the open hall.
void OpenLateGame(benchmark::State& state) {
    for (auto _ : state) {
        std::ostringstream out;
        const double start = ProcessorMilliseconds();
        drive::Driver game{LateOptions()};
        game.Do("step 1", out);
        game.LetFilesCome();
        const double title = ProcessorMilliseconds();
        game.Do("enter", out);
        state.counters["title ms"] = title - start;
        state.counters["hall ms"] = ProcessorMilliseconds() - title;
    }
}
BENCHMARK(OpenLateGame)->Unit(benchmark::kMillisecond)->Iterations(1);

// A purchase, as long as the main thread has to do with it. The budget: 0.1 ms.
void SaveLateGame(benchmark::State& state) {
    const LateGame game;
    for (auto _ : state) {
        cafe::GameDataManager::Record<cafe::InBagItemUserData>().SaveData();
        cafe::GameDataManager::Record<cafe::HallDecorationUserData>().SaveData();
        cafe::GameDataSaveBufferHelper::HandOver(); // as the end of the frame does
    }
}
BENCHMARK(SaveLateGame)->Unit(benchmark::kMillisecond);

} // namespace
