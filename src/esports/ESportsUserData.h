#pragma once

#include "core/kinds/ESportsAreaTypeEnum.h"
#include "startup/saves/BaseUserData.h"

#include <map>

namespace cafe {

// One area of the club: the state that it is in, and the level within that state.
struct ESportsUserDataArgs {
    std::string ID; // of the state's ESportsAreaCfg
    int Level = 1;

    void LevelUp() { ++Level; }

    friend bool operator==(const ESportsUserDataArgs&, const ESportsUserDataArgs&) = default;

    RECORD(ESportsUserDataArgs, ID, Level)
};

// The club: whether it is the player's, and how far each area has been built. ESportsAreaDataGroup reads an area.
struct ESportsUserData final : BaseUserData<ESportsUserData> {
    // Every area as an empty corner.
    ESportsUserData();

    bool GetIsUnlock() const { return IsUnlock; }
    void SetIsUnlock(bool isUnlock) { IsUnlock = isUnlock; }

    // Puts the area that has this state into it, at level 1. False when there is no such state, or the area is in it.
    bool ReplaceArea(std::string_view areaID);
    // Null when there is none.
    ESportsUserDataArgs* FindDataByType(ESportsAreaTypeEnum type);

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    bool IsUnlock = false;
    std::map<ESportsAreaTypeEnum, ESportsUserDataArgs> _ESportsAreaDatas;

    RECORD(ESportsUserData, IsUnlock, _ESportsAreaDatas)
};

} // namespace cafe
