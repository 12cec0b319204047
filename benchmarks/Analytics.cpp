#include "Options.h"

#include "engine/files/Workers.h"
#include "services/analytics/EventClient.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"

#include <benchmark/benchmark.h>

namespace {

using namespace cafe;

// The main thread's whole share: the call, and in the next frame the sending with all common properties.
void TrackAnEvent(benchmark::State& state) {
    const engine::Engine engine{Options()};
    SLTools::Init();
    GameDataManager::LoadConfig();
    GameDataManager::Init_GlobalGoodsManifest();
    GameDataSaveBufferHelper::Start(std::chrono::hours(1));
    EventClient::Instance().SetSuperProperties({{"channel", TKAnalytics::channel()}});
    TKAnalytics::SetDynamicSuperProperties();
    for (auto _ : state) {
        TKAnalytics::show_button("设施详情弹框");
        engine::Workers::Get().RunPosted();
    }
    Singletons::DisposeAll();
}
BENCHMARK(TrackAnEvent)->Unit(benchmark::kMicrosecond);

} // namespace
