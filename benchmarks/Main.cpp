/*
 * Measures whole frames and pictures of ever busier scenes, and holds the program's main function.
 * Each scene is a struct whose constructor brings the game to the state wanted: Crowd builds its
 * own nodes, while Hall and Title steer a driver, and BusyHall and Shop each go on from where
 * their base stopped. A benchmark makes one such scene, then times either Frame(), which moves the
 * game on, or TakePicture(), which draws it. PlainWindow does the same for painting in memory, and
 * Start times a whole launch.
 */
#include "Options.h"

#include "characters/customers/CustomerFactory.h"
#include "drive/Driver.h"
#include "engine/anim/Animator.h"
#include "engine/anim/Moves.h"
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/draw/Painting.h"
#include "engine/draw/Sprite.h"
#include "engine/files/Bundles.h"
#include "engine/path/PathAgent.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "goods/GoodsFactory.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <sstream>

// What the budgets speak of, measured. The figures are for people to read; nothing fails on them.
namespace {

using namespace engine;

// Sends its person to another place whenever one is reached.
class Wanderer final : public Component {
public:
    void Started() override { Next(); }

private:
    // Given to GoTo as both of its callbacks, so whichever is called sends the person off again
    // and the walking goes on. The scene must already hold a PathGrid, and the node a PathAgent.
    void Next() {
        const PathGrid& grid = *Scene::Get().FindFirst<PathGrid>();
        GetNode().Get<PathAgent>()->GoTo(grid.RandomPoint(), {this, &Wanderer::Next}, {this, &Wanderer::Next});
    }
};

// A scene far busier than the hall: 2,000 plain things of which 300 move, 60 people on their way, 200 texts.
struct Crowd {
    // Declared first, so it exists before the constructor loads bundles and makes nodes.
    Engine engine{Options()};

    Crowd() {
        for (const char* bundle : {"global", "hall", "people", "kit"}) {
            Bundles::Get().LoadNow(bundle);
        }
        Node& floor = Node::Make("Floor");
        floor.SetSize({6, 8});
        floor.Add<PathGrid>();
        constexpr const char* kThings[] = {"cup", "mouse", "floor_coin", "keyboard"};
        // The four pictures take turns, 500 things each, and neighbours in the order of making
        // differ in picture.
        for (int i = 0; i < 2000; ++i) {
            Node& thing = Node::Make("Thing", &floor);
            thing.Add<Sprite>().SetPicture(kThings[i % 4]);
            thing.SetPosition(Place(i));
            if (i < 300) {
                MoveBy(thing, {0.3F, 0.2F}, 1).ThereAndBack(kEndless);
            }
        }
        constexpr const char* kLooks[] = {"student", "gamer", "grandmother", "tourist", "rocker", "artist"};
        // Ten people of each look.
        for (int i = 0; i < 60; ++i) {
            Node& person = Templates::Get().Show(Format("Person_{}", kLooks[i % 6]), &floor);
            person.SetPosition(Place(i * 31));
            person.GetOrAdd<PathAgent>();
            person.Add<Wanderer>();
            // Each of these templates must have an Animator on or below its node, as the pointer
            // is used unchecked. Looks without that parameter are left as they are.
            if (auto* const animator = person.GetBelow<Animator>(); animator->HasParameter("moveSpeed")) {
                animator->SetFloat("moveSpeed", 1);
            }
        }
        Node& canvas = Node::Make("Canvas");
        canvas.Add<Canvas>();
        for (int i = 0; i < 200; ++i) {
            Node& text = Node::Make("Text", &canvas);
            text.SetSize({120, 24});
            // Scaled from the floor's measure to the canvas: x runs from -240 to just under 240, y
            // from -320 to just under 320.
            text.SetAnchored(Place(i * 7) * 80);
            text.Add<Text>().SetText(Format("客人 {}", i));
        }
        // Lets everything get under way before the measuring begins.
        engine.Run(1);
    }
    // Scatters things without chance, so every run has the same scene. x stays within -3 to 2.99
    // and y within -4 to 3.99, which suits a floor of 6 by 8. For 20: 740 % 600 = 140 gives x =
    // -1.6, and 1060 % 800 = 260 gives y = -1.4. A place comes back only after 2,400 numbers, so
    // the 2,000 things all lie apart.
    static Vec2 Place(int i) {
        return {static_cast<float>(i * 37 % 600) / 100 - 3, static_cast<float>(i * 53 % 800) / 100 - 4};
    }
};

void CrowdStep(benchmark::State& state) {
    Crowd crowd;
    for (auto _ : state) {
        crowd.engine.Frame();
    }
}
BENCHMARK(CrowdStep)->Unit(benchmark::kMillisecond);

void CrowdPicture(benchmark::State& state) {
    Crowd crowd;
    for (auto _ : state) {
        // No frame passes between the pictures, so each round draws the same moment.
        benchmark::DoNotOptimize(crowd.engine.TakePicture());
    }
    state.counters["drawing calls"] = static_cast<double>(crowd.engine.GetWork().drawingCalls);
}
BENCHMARK(CrowdPicture)->Unit(benchmark::kMillisecond);

// The café as it is played, after two minutes.
struct Hall {
    drive::Driver game{Options()};

    Hall() {
        std::ostringstream out;
        game.Do("enter", out);
        game.Do("step 120", out);
    }
};

void HallStep(benchmark::State& state) {
    // Only has to stay alive: the loop reaches the running engine through Engine::Get().
    const Hall hall;
    for (auto _ : state) {
        Engine::Get().Frame();
    }
    state.counters["memory MB"] = drive::Driver::MegabytesInUse();
}
BENCHMARK(HallStep)->Unit(benchmark::kMillisecond);

void HallPicture(benchmark::State& state) {
    const Hall hall;
    for (auto _ : state) {
        benchmark::DoNotOptimize(Engine::Get().TakePicture());
    }
    state.counters["drawing calls"] = static_cast<double>(Engine::Get().GetWork().drawingCalls);
}
BENCHMARK(HallPicture)->Unit(benchmark::kMillisecond);

// The busiest hall there can be: every seat taken, 40 guests on their way, coins everywhere, all staff at work and
// a visitor among them.
struct BusyHall : Hall {
    BusyHall() {
        auto& furniture = cafe::GameDataManager::Record<cafe::HallDecorationUserData>();
        for (const char* const id : {"Dec_Desk2_1", "Dec_PC2_1", "Dec_Desk3_1", "Dec_PC3_1", "Dec_Desk4_1", "Dec_PC4_1",
                                     "Dec_Desk5_1", "Dec_PC5_1", "Dec_Desk6_1", "Dec_PC6_1", "Dec_Snacks_1"}) {
            furniture.AddDec(id, false);
            furniture.UseDecoration(id);
        }
        auto& customers = *cafe::GameFactoryManager::Find<cafe::CustomerFactory>();
        customers.SpawnRandCusForAllNightEffect();
        // Stops at 52 customers, or after 100 tries, so it ends even if some attempts bring
        // nobody. The short run after each lets them come in one after another.
        for (int i = 0; i < 100 && customers.HallCustoms().size() < 12 + 40; ++i) {
            customers.SpawnCustom(customers.GetRandCustomer_FromCanCome(), cafe::CustomerBehaviorCondition::AutoEnter);
            Engine::Get().Run(0.1);
        }
        for (int i = 0; i < 30; ++i) {
            cafe::GoodsFactory::CreateDropAwardInstance(cafe::DropAbleAwardType::Coins, 10,
                                                        cafe::HallSceneNode::GetInstance()->GetWanderPoint_Rand());
        }
        std::ostringstream out;
        for (int staff = 1001; staff <= 1007; ++staff) {
            game.Do(Format("cause staff_{}", staff), out);
        }
        game.Do("cause special_cus_2001", out);
        Engine::Get().Run(1);
        game.Do("enter", out); // closes what has opened meanwhile
    }
};

void BusyHallStep(benchmark::State& state) {
    const BusyHall hall;
    for (auto _ : state) {
        Engine::Get().Frame();
    }
    // Counted after the last frame; a low figure shows that the hall has emptied and the times are
    // too good.
    state.counters["guests"] =
        static_cast<double>(cafe::GameFactoryManager::Find<cafe::CustomerFactory>()->HallCustoms().size());
}
// The hall changes as it runs, so a fixed number of frames keeps the runs comparable.
BENCHMARK(BusyHallStep)->Unit(benchmark::kMillisecond)->Iterations(600);

void BusyHallPicture(benchmark::State& state) {
    const BusyHall hall;
    for (auto _ : state) {
        benchmark::DoNotOptimize(Engine::Get().TakePicture());
    }
    state.counters["drawing calls"] = static_cast<double>(Engine::Get().GetWork().drawingCalls);
}
BENCHMARK(BusyHallPicture)->Unit(benchmark::kMillisecond);

// The base has filled the hall by now, so the shop opens with all of that going on behind it.
struct Shop : BusyHall {
    Shop() {
        std::ostringstream out;
        game.Do("tap Shop", out);
        game.Do("step 3", out);
    }
};

// Never enters the hall, so it stays at what the game shows first.
struct Title {
    drive::Driver game{Options()};

    Title() {
        std::ostringstream out;
        game.Do("step 5", out);
    }
};

// A window without a graphics processor, from one picture to the next: all of it, or what has changed. The processor's
// time is that of all threads.
template <class Scene>
void PlainWindow(benchmark::State& state) {
    const Scene scene;
    // The arguments come from InWindow: the first is the number of threads, the second whether to
    // paint everything.
    const bool isWhole = state.range(1) != 0;
    const Vec2 size = Camera::ScreenSize();
    const int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
    std::vector<std::uint32_t> pixels(static_cast<std::size_t>(width * height));
    Painting painting(static_cast<int>(state.range(0)));
    DrawList list;
    std::size_t painted = 0;
    for (auto _ : state) {
        // The game's own frame isn't part of the figure, nor is the forgetting, which makes the
        // next update paint the whole window.
        state.PauseTiming();
        Engine::Get().Frame();
        if (isWhole) {
            painting.Forget();
        }
        state.ResumeTiming();
        // End() answers whether the list has to be drawn once more, so it is begun and filled
        // again until it says no.
        do {
            list.Begin(Camera::Main().WorldToScreen(), size);
            DrawOrder::Get().Draw(list);
        } while (list.End());
        for (const Patch& patch : painting.Update({pixels.data(), width, height, width, true}, list, {})) {
            painted += patch.columns.Count() * patch.rows.Count();
        }
    }
    // The mean share of the window painted in a frame. With 1,000 pixels, patches of 1,000 and
    // then 500 make 150 % over two frames, shown as 75.
    state.counters["painted %"] = benchmark::Counter(
        100 * static_cast<double>(painted) / static_cast<double>(pixels.size()), benchmark::Counter::kAvgIterations);
}
// Four runs for each scene: 1 or 8 threads, each with changes only and with the whole window. Real
// time is what tells whether more threads help.
void InWindow(benchmark::internal::Benchmark* benchmark) {
    benchmark->ArgNames({"threads", "whole"})->ArgsProduct({{1, 8}, {0, 1}});
    benchmark->Unit(benchmark::kMillisecond)->Iterations(300)->MeasureProcessCPUTime()->UseRealTime();
}
BENCHMARK_TEMPLATE(PlainWindow, Crowd)->Apply(InWindow);
BENCHMARK_TEMPLATE(PlainWindow, BusyHall)->Apply(InWindow);
BENCHMARK_TEMPLATE(PlainWindow, Shop)->Apply(InWindow);
BENCHMARK_TEMPLATE(PlainWindow, Title)->Apply(InWindow);

// Engine and game are made anew in each round and torn down within it, the game first, so the
// closing is timed too.
void Start(benchmark::State& state) {
    for (auto _ : state) {
        Engine engine(Options());
        const cafe::Game game;
        engine.Frame();
        benchmark::DoNotOptimize(engine.TakePicture());
    }
}
BENCHMARK(Start)->Unit(benchmark::kMillisecond);

} // namespace

// Names no benchmark: the BENCHMARK macros have registered them before main begins. Initialize has
// to come before the run, as it reads the library's options, such as the filter, from the command
// line.
int main(int argc, char** argv) {
    log::SetShown(log::Level::Error);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
