#include "Options.h"

#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "guide/goals/BaseActionConditionObsever.h"

#include <benchmark/benchmark.h>

#include <deque>

// What missions and achievements cost while nothing brings them nearer. The budget: a hundred of them add less than
// 5 µs to an event, and nothing to a frame.
namespace {

using namespace cafe;

struct CoinGoal final : BaseActionConditionObsever, ActionCondition {
    const std::string& ObserveID() const override { return id; }
    bool HasLocalData() const override { return true; }
    const ActionCondition& GetConfig() const override { return *this; }
    void AdProgress(std::int64_t ad) override { count += ad; }
    void SetProgress(std::int64_t value) override { count = value; }
    std::string_view GetActionType() const override { return "EarnGold"; }
    std::vector<std::string> GetActionValues() const override { return {"", "1"}; }

    std::string id = "coins";
    std::int64_t count = 0;
};

struct ArmedGoals {
    explicit ArmedGoals(std::int64_t count) : goals(static_cast<std::size_t>(count)) {
        for (CoinGoal& goal : goals) {
            goal.Init();
        }
    }
    ~ArmedGoals() { Singletons::DisposeAll(); }

    engine::Engine engine{Options()};
    std::deque<CoinGoal> goals;
};

// The worst case: all of them listen to the bag, and each has to read that this is about other goods.
void EventThatConcernsNoGoal(benchmark::State& state) {
    const ArmedGoals armed(state.range(0));
    const OnBagGoodsItemCountChangedArgs change{"goods_chip", 1, 2};
    for (auto _ : state) {
        MEventCentre::Broadcast(MEventType::OnBagGoodsItemCountChanged, change);
    }
}
BENCHMARK(EventThatConcernsNoGoal)->Arg(0)->Arg(100)->Unit(benchmark::kMicrosecond);

void IdleFrameWithGoals(benchmark::State& state) {
    ArmedGoals armed(state.range(0));
    for (auto _ : state) {
        armed.engine.Frame();
    }
}
BENCHMARK(IdleFrameWithGoals)->Arg(0)->Arg(100)->Unit(benchmark::kMicrosecond);

} // namespace
