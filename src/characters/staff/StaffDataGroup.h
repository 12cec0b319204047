#pragma once

#include "characters/staff/StaffUserData.h"
#include "goods/conditions/DefaultConditioin.h"

class StaffCfg;
class StaffCfg_StaffLV;

namespace cafe {

enum class StaffStateEnum { Null = 0, Unfind = 1, NeedBuy = 2, HasBuy = 3, LevelMax = 4 };
BOOST_DESCRIBE_ENUM(StaffStateEnum, Null, Unfind, NeedBuy, HasBuy, LevelMax)

// The rows of one member of the staff. Each tells what the way up from it costs; row 0 is the hiring.
struct StaffLevels {
    static constexpr int FixCoin = 80; // who has so many percent of the price may watch a film for the rest

    // Null when there is none. Of two rows for one level the later counts.
    static const StaffCfg_StaffLV* FindLevelConfig(const StaffCfg& staff, int level);
    static int MaxLevel(const StaffCfg& staff);
};

// His record, his entry in the save, and the rows of the level that he has at this moment and of the next.
struct StaffDataGroup {
    StaffDataGroup() = default;
    explicit StaffDataGroup(std::string_view staffID);

    // Otherwise no table knows him, and nothing else may be asked.
    bool IsEnable() const { return configLv != nullptr; }
    std::int64_t GetLevelUpNeedCoins() const;
    DefaultConditioin GetLevelUpCondition() const;

    std::string readID;
    const StaffCfg* config = nullptr;
    StaffUserDataArgs* userData = nullptr;
    const StaffCfg_StaffLV* configLv = nullptr;
    const StaffCfg_StaffLV* configNextLv = nullptr; // null at the top
};

} // namespace cafe
