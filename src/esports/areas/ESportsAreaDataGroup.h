#pragma once

#include "core/kinds/ESportsAreaTypeEnum.h"
#include "goods/conditions/DefaultConditioin.h"

#include <vector>

class ESportsAreaCfg;
class ESportsAreaCfg_Intensifys;

namespace cafe {

struct ESportsUserDataArgs;

// The states of an area, from the empty corner to the finest room, and the levels within each.
struct ESportsAreaStates {
    static ESportsAreaTypeEnum AreaType(const ESportsAreaCfg& state);
    static int MaxIntensifys(const ESportsAreaCfg& state); // its highest level
    // The row of a level. Past the last one it is, if wanted, the first row of the next state. Null when there is none.
    static const ESportsAreaCfg_Intensifys* FindIntensifys(const ESportsAreaCfg& state, int level,
                                                           bool findNextFirstStateIfMax);
    // What has to be true before the level above this row may be bought.
    static std::vector<DefaultConditioin> LvUpConditions(const ESportsAreaCfg_Intensifys& row);
};

// An area as it is now: its state, its saved entry, its level's row, and the row that the next level-up would reach.
struct ESportsAreaDataGroup {
    ESportsAreaDataGroup() = default;
    explicit ESportsAreaDataGroup(ESportsAreaTypeEnum areaType);

    bool HasNextState() const { return _IntensifyNextLevelOrState != nullptr; }
    // The next level-up rebuilds the area.
    bool GetWillChangeState() const;

    const ESportsAreaCfg* _Config = nullptr;
    ESportsUserDataArgs* _UserDataArgs = nullptr;
    const ESportsAreaCfg_Intensifys* _Intensify = nullptr;
    const ESportsAreaCfg_Intensifys* _IntensifyNextLevelOrState = nullptr;
    ESportsAreaTypeEnum _AreaType = ESportsAreaTypeEnum::Nil;
};

struct ESportsAreaController {
    // Is this the state of an area that nobody has built yet?
    static bool GetIsDefaultArea(std::string_view areaID);
};

// Whatever shows one area.
class IESportsArea {
public:
    virtual ~IESportsArea() = default;
    virtual void SetAreaType(ESportsAreaTypeEnum areaType) = 0;
};

} // namespace cafe
