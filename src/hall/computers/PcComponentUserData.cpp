/*
 * Holds the player's saved computer parts and finds their models in the config table. The record
 * keeps a level for each kind, and PcComponents turns kind and level into a table row. FitToTables
 * checks the saved levels against the table, and api::Computers reads the last test score from the
 * same record.
 */
#include "hall/computers/PcComponentUserData.h"

#include "api/Computers.h"
#include "config/tables/PcComponentCfgs.h"
#include "goods/GoodsFactory.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(PcComponentUserData);

// Null for a level the table doesn't have, which is how callers learn that nothing follows the
// installed model.
const PcComponentCfg* PcComponents::Find(PCComponentTypeEnum type, int level) {
    for (const PcComponentCfg& model : GameDataManager::PcComponentCfgs().DesList()) {
        if (model.level() == level && model.itemtype() == engine::EnumName(type)) {
            return &model;
        }
    }
    return nullptr;
}

std::vector<const PcComponentCfg*> PcComponents::Find(PCComponentTypeEnum type) {
    std::vector<const PcComponentCfg*> models;
    for (const PcComponentCfg& model : GameDataManager::PcComponentCfgs().DesList()) {
        if (model.itemtype() == engine::EnumName(type)) {
            models.push_back(&model);
        }
    }
    return models;
}

PCComponentTypeEnum PcComponents::ItemType(const PcComponentCfg& model) {
    auto type = PCComponentTypeEnum::Nil;
    engine::ParseEnum(model.itemtype(), type);
    return type;
}

std::vector<DefaultConsume> PcComponents::GetConsumes(const PcComponentCfg& model, bool ignoreCoinCase) {
    std::vector<DefaultConsume> costs = GoodsFactory::Convert(model.levelupconsume());
    if (!ignoreCoinCase) {
        costs.push_back(GoodsFactory::GetCoinConsume(model.levelupneedcoins()));
    }
    return costs;
}

PcComponentUserData::PcComponentUserData() {
    // The bare operator[] makes the entry, so loops over PCComponents and Find meet every
    // described kind from the start.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<PCComponentTypeEnum>>(
        [this](auto type) { PCComponents[type.value]; });
}

void PcComponentUserData::FitToTables(TableFit& fit) {
    for (auto& [type, installed] : PCComponents) {
        // Starting at 1 keeps the upper bound at 1 even for a kind without models.
        int top = 1;
        for (const PcComponentCfg* const model : PcComponents::Find(type)) {
            top = std::max(top, model->level());
        }
        // Generic, with its own copy of the kind, so it finds the same level in whichever record
        // it is given.
        const auto level = [type = type](auto& all) -> int& { return all.PCComponents.at(type).Level; };
        fit.ClampLevel<PcComponentUserData>(level, top, engine::EnumName(type));
    }
}

PcComponentUserDataArgs* PcComponentUserData::Find(PCComponentTypeEnum type) {
    const auto found = PCComponents.find(type);
    // Points into the record itself, so a level raised through it is raised in the player's data.
    return found != PCComponents.end() ? &found->second : nullptr;
}

namespace {

struct PcComponentAnswers final : api::Computers {
    // Reads the stored score and starts no test.
    std::int64_t RunScore() const override { return GameDataManager::Record<PcComponentUserData>().RunScore; }
};
ANSWERS(Computers, PcComponentAnswers);

} // namespace
} // namespace cafe
