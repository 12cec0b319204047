/*
 * Keeps the state and level of the club's areas, one entry per area type, and fits a loaded save
 * to the config tables. A new record starts from the default states in the game settings, and
 * FitToTables builds such a fresh record to learn which areas there have to be. ReplaceArea puts
 * an area into another state, while a level-up goes through the entry that FindDataByType hands
 * out.
 */
#include "esports/ESportsUserData.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/GameSettings.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"
#include "startup/saves/TableFit.h"

namespace cafe {

SAVE_RECORD(ESportsUserData);

ESportsUserData::ESportsUserData() {
    for (const std::string& id : GameDataManager::GameSetting().defaultesportsareaids()) {
        ReplaceArea(id);
    }
}

bool ESportsUserData::ReplaceArea(std::string_view areaID) {
    const ESportsAreaCfg* const state = GameDataManager::ESportsAreaCfgs().FindConfig(areaID);
    const ESportsAreaTypeEnum type = state != nullptr ? ESportsAreaStates::AreaType(*state) : ESportsAreaTypeEnum::Nil;
    if (type == ESportsAreaTypeEnum::Nil || _ESportsAreaDatas[type].ID == areaID) {
        return false;
    }
    // Level isn't named, so it falls back to 1: an area at level 5 starts its next state at 1.
    _ESportsAreaDatas[type] = {.ID = std::string(areaID)};
    return true;
}

ESportsUserDataArgs* ESportsUserData::FindDataByType(ESportsAreaTypeEnum type) {
    const auto found = _ESportsAreaDatas.find(type);
    return found != _ESportsAreaDatas.end() ? &found->second : nullptr;
}

// ---- reading

bool ESportsUserData::IsPlausible() const {
    return std::ranges::all_of(_ESportsAreaDatas, [](const auto& entry) { return entry.second.Level >= 1; });
}

void ESportsUserData::FitToTables(TableFit& fit) {
    // An older save may lack an area that has come since.
    const ESportsUserData fresh;
    for (const auto& [type, corner] : fresh._ESportsAreaDatas) {
        // emplace leaves a saved entry as it is and adds the corner only where the type is
        // missing.
        ESportsUserDataArgs& area = _ESportsAreaDatas.emplace(type, corner).first->second;
        const auto areaIn = [type = type](auto& all) -> ESportsUserDataArgs& { return all._ESportsAreaDatas.at(type); };

        const ESportsAreaCfg* const state = GameDataManager::ESportsAreaCfgs().FindConfig(area.ID);
        if (state == nullptr || ESportsAreaStates::AreaType(*state) != type) {
            fit.StandIn<ESportsUserData>(areaIn, corner, area.ID);
            // Without a state of this type there is no highest level to clamp to.
            continue;
        }
        fit.ClampLevel<ESportsUserData>([areaIn](auto& all) -> int& { return areaIn(all).Level; },
                                        ESportsAreaStates::MaxIntensifys(*state), area.ID);
    }
}

} // namespace cafe
