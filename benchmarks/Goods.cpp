/*
 * Times two things on the game's own tables: changing the count of one kind of goods, and asking
 * whether each condition found in the tables is met. Both benchmarks first make a World, which
 * loads the tables, starts the saving and disposes of the singletons at the end. For the
 * conditions, CollectAll builds one flat list, with one Collect for packed protobuf tables and
 * another for the cities, and the loop then only asks.
 */
#include "Options.h"

#include "config/tables/SubbranchCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "cvgame/CfgCondition.pb.h"
#include "engine/files/Bundles.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/bag/InBagItemUserData.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"

#include <benchmark/benchmark.h>

// What the goods cost. Every payment in the hall goes through here, and menus ask for conditions all the time.
namespace {

using namespace cafe;

// The engine is a member, so it is there before the constructor's body loads anything, and it is
// destroyed only after the destructor's body has disposed of the singletons.
struct World {
    World() {
        SLTools::Init();
        GameDataManager::LoadConfig();
        GameDataManager::Init_GlobalGoodsManifest();
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
    }
    ~World() { Singletons::DisposeAll(); }

    engine::Engine engine{Options()};
};

struct Counter final : Object {
    void Hear(const OnBagGoodsItemCountChangedArgs& change) { sum += change.currentCount; }
    std::int64_t sum = 0;
};

// With its event and its place in the queue of saves, out of a full bag, and with everybody watching.
void ChangeACount(benchmark::State& state, std::string_view id) {
    const World world;
    InBagItemUserData& bag = GameDataManager::Record<InBagItemUserData>();
    // Every name is new, so that no item merely adds to the count of an earlier one. The loop ends
    // only because Items grows towards Capacity. The sizes differ in sign, hence the comparison
    // with `cmp_less`.
    for (int i = 0; std::cmp_less(bag.Items.size(), bag.Capacity); ++i) {
        bag.AddNewItem(Format("itemOfMany{}", i), 1);
    }
    // Never resized afterwards, as the listeners are registered by address.
    std::vector<Counter> counters(10);
    for (Counter& counter : counters) {
        MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                                  {&counter, &Counter::Hear});
    }
    const BagGoodsOperation goods = GoodsBagUtility::GetGoods(id);
    for (auto _ : state) {
        // The count is one higher in each round, so there is a real change to tell and to save
        // every time.
        goods.Add(1);
        GameDataSaveBufferHelper::HandOver(); // as the end of the frame does
    }
}
BENCHMARK_CAPTURE(ChangeACount, Coins, GoodsID::ID_GOLD)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangeACount, Members, GoodsID::ID_VIP)->Unit(benchmark::kMicrosecond);

// ---- conditions

// Records of tables hold them at any depth: as messages, and as pairs of fields "…Type1", "…Value1".
void Collect(const google::protobuf::Message& record, std::vector<ICondition>& found) {
    // A condition is taken whole, and its own fields aren't searched.
    if (const auto* const condition = dynamic_cast<const CfgCondition*>(&record)) {
        found.emplace_back(*condition);
        return;
    }
    const auto& reflection = *record.GetReflection();
    const auto& shape = *record.GetDescriptor();
    for (int i = 0; i < shape.field_count(); ++i) {
        const auto& field = *shape.field(i);
        if (field.name() == "Affects") {
            continue; // written alike, but effects
        }
        // The way down leads through repeated messages only; this is how a table reaches its rows,
        // and a row its lists.
        if (field.is_repeated() && field.message_type() != nullptr) {
            for (int k = 0; k < reflection.FieldSize(record, &field); ++k) {
                Collect(reflection.GetRepeatedMessage(record, &field, k), found);
            }
        } else if (field.name().starts_with("LvUpConditionType")) {
            // The values are expected in the field declared right after the type, as repeated
            // strings. Whoever puts another field between the two in the schema breaks the
            // pairing, since it goes by position and not by name.
            std::vector<std::string> values;
            for (int k = 0; k < reflection.FieldSize(record, shape.field(i + 1)); ++k) {
                values.push_back(reflection.GetRepeatedString(record, shape.field(i + 1), k));
            }
            found.emplace_back(reflection.GetString(record, &field), values);
        }
    }
}

// Cities are plain structs without reflection, so their pairs are named one by one, and a new pair
// has to be added here by hand. A city with 2 unlocks, 4 rivals and 3 storefront levels yields 2 +
// 4 * 3 + 3 * 2 = 20 conditions.
void Collect(const SubbranchCfg& city, std::vector<ICondition>& found) {
    for (const SubbranchCfg_Unlocks& each : city.Unlocks) {
        found.emplace_back(each.Type, each.Value);
    }
    for (const SubbranchCfg_EnemyCfgs& each : city.EnemyCfgs) {
        found.emplace_back(each.CondType1, each.CondValue1);
        found.emplace_back(each.CondType2, each.CondValue2);
        found.emplace_back(each.CondType3, each.CondValue3);
    }
    for (const SubbranchCfg_StorefrontLvCfgs& each : city.StorefrontLvCfgs) {
        found.emplace_back(each.CondType1, each.CondValue1);
        found.emplace_back(each.CondType2, each.CondValue2);
    }
}

// All tables that were packed.
std::vector<ICondition> CollectAll() {
    // Needs a living World: the bundles and the cities' table are read below.
    std::vector<ICondition> found;
    const auto& schema = *CfgCondition::descriptor()->file();
    for (int i = 0; i < schema.message_type_count(); ++i) {
        const std::string name = schema.message_type(i)->name();
        // The file is named like the message without its first three characters: "PB_Abc" is
        // looked for as "ProtobufData/Abc". Messages without the prefix, or without a file, are
        // passed over.
        const auto bytes = engine::Bundles::Get().Find("resources", "data", "ProtobufData/" + name.substr(3));
        if (name.starts_with("PB_") && bytes) {
            // New() hands over ownership, so the table is freed at the end of each round; the list
            // keeps conditions of its own.
            const std::unique_ptr<google::protobuf::Message> table(
                google::protobuf::MessageFactory::generated_factory()->GetPrototype(schema.message_type(i))->New());
            table->ParseFromArray(bytes->data(), static_cast<int>(bytes->size()));
            Collect(*table, found);
        }
    }
    for (const SubbranchCfg& city : GameDataManager::SubbranchCfgs().DesList()) {
        Collect(city, found);
    }
    return found;
}

void AskForEverything(benchmark::State& state) {
    const World world;
    const std::vector<ICondition> conditions = CollectAll();
    int met = 0;
    for (auto _ : state) {
        // Starts again in each round, so the counter tells how many are met in one pass and not in
        // all of them.
        met = 0;
        for (const ICondition& condition : conditions) {
            met += ConditionHelper::IsMeetCondition(ConditionView(condition)) ? 1 : 0;
        }
    }
    state.counters["conditions"] = static_cast<double>(conditions.size());
    state.counters["met"] = met;
}
BENCHMARK(AskForEverything)->Unit(benchmark::kMillisecond);

} // namespace
