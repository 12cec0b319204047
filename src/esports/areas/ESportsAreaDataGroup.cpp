/*
 * Turns an area type into its current place in the config: saved entry, state, row of the level
 * and row of the next step. The ESportsAreaDataGroup constructor follows that chain, and a missing
 * entry or state leaves the pointers after it null, so test _Intensify or HasNextState before
 * using a row. The group is a snapshot: its saved entry is the live one, but the rows stay those
 * of the moment when it was built.
 */
#include "esports/areas/ESportsAreaDataGroup.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/LLog.h"
#include "esports/ESportsUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

ESportsAreaTypeEnum ESportsAreaStates::AreaType(const ESportsAreaCfg& state) {
    ESportsAreaTypeEnum type = ESportsAreaTypeEnum::Nil;
    engine::ParseEnum(state.areatype(), type);
    return type;
}

int ESportsAreaStates::MaxIntensifys(const ESportsAreaCfg& state) {
    int level = 0;
    for (const ESportsAreaCfg_Intensifys& row : state.intensifys()) {
        level = std::max(level, row.level());
    }
    return level;
}

const ESportsAreaCfg_Intensifys* ESportsAreaStates::FindIntensifys(const ESportsAreaCfg& state, int level,
                                                                   bool findNextFirstStateIfMax) {
    const auto& rows = state.intensifys();
    const auto row = std::ranges::find_if(rows, [level](const auto& each) { return each.level() == level; });
    if (row != rows.end()) {
        return &*row;
    }
    // With rows 1 to 5, level 6 goes on to the next state, while a gap such as a missing level 3
    // gives null even when the next state is wanted.
    if (!findNextFirstStateIfMax || level <= MaxIntensifys(state)) {
        return nullptr;
    }
    const ESportsAreaCfg* const next = GameDataManager::ESportsAreaCfgs().FindConfig(state.nextstateid());
    // Passing false ends the search there, so it looks at most one state ahead.
    return next != nullptr ? FindIntensifys(*next, 1, false) : nullptr;
}

std::vector<DefaultConditioin> ESportsAreaStates::LvUpConditions(const ESportsAreaCfg_Intensifys& row) {
    const auto condition = [](const std::string& type, const auto& values) {
        return DefaultConditioin(type, std::vector<std::string>(values.begin(), values.end()));
    };
    return {condition(row.lvupconditiontype1(), row.lvupconditionvalue1()),
            condition(row.lvupconditiontype2(), row.lvupconditionvalue2()),
            condition(row.lvupconditiontype3(), row.lvupconditionvalue3()),
            condition(row.lvupconditiontype4(), row.lvupconditionvalue4())};
}

ESportsAreaDataGroup::ESportsAreaDataGroup(ESportsAreaTypeEnum areaType)
    : _UserDataArgs(GameDataManager::Record<ESportsUserData>().FindDataByType(areaType)), _AreaType(areaType) {
    if (_UserDataArgs == nullptr) {
        LLog::e("电竞", Format("电竞区域 areaType={} 未找到用户本地数据", engine::EnumName(areaType)));
        return;
    }
    _Config = GameDataManager::ESportsAreaCfgs().FindConfig(_UserDataArgs->ID);
    if (_Config == nullptr) {
        LLog::e("电竞", Format("电竞区域 areaType={} 未找到Config", engine::EnumName(areaType)));
        return;
    }
    _Intensify = ESportsAreaStates::FindIntensifys(*_Config, _UserDataArgs->Level, false);
    if (_Intensify == nullptr) {
        LLog::e("电竞", Format("电竞区域 ID={} 未找到等级配置", _UserDataArgs->ID));
    }
    // At level 5 of 5 this asks for 6 and so reaches level 1 of the next state.
    _IntensifyNextLevelOrState = ESportsAreaStates::FindIntensifys(*_Config, _UserDataArgs->Level + 1, true);
}

bool ESportsAreaDataGroup::GetWillChangeState() const {
    // A row's id names its state, not its level, so two rows of one state compare equal here.
    return _Intensify != nullptr && _IntensifyNextLevelOrState != nullptr &&
           _IntensifyNextLevelOrState->id() != _Intensify->id();
}

bool ESportsAreaController::GetIsDefaultArea(std::string_view areaID) {
    return std::ranges::count(GameDataManager::GameSetting().defaultesportsareaids(), areaID) > 0;
}

} // namespace cafe
