#pragma once

#include "engine/base/Fields.h"

#include <string>
#include <string_view>
#include <vector>

namespace cafe {

// What a red dot is about. The groups of single things have a dot for each id; the others one for "ANY".
enum class RedPointGroup {
    Nil = 0,
    MissionComplete = 100,
    AchieveComplete = 110,
    DeliverComplete = 120,
    NewDecFind = 140,
    NewGameFind = 141,
    NewStaffFind = 142,
    GameCanLevelUp = 150,
    ButtonMenuAny = 1010,
    TabDecAny = 1020,
    TabPcGameAny = 1030,
    TabPcGameLevelUpAny = 1031,
    TabStaffAny = 1040,
    FloatTag = 1050,
    LocalNotificationClick = 2001,
    Ladder = 2002,
};
BOOST_DESCRIBE_ENUM(RedPointGroup, Nil, MissionComplete, AchieveComplete, DeliverComplete, NewDecFind, NewGameFind,
                    NewStaffFind, GameCanLevelUp, ButtonMenuAny, TabDecAny, TabPcGameAny, TabPcGameLevelUpAny,
                    TabStaffAny, FloatTag, LocalNotificationClick, Ladder)

// One dot, as it is saved.
struct RedPointDataArgs {
    std::string Group; // by name, so that numbers may change
    std::string Condition;
    bool IsActive = false;

    RECORD(RedPointDataArgs, Group, Condition, IsActive)
};

// All dots that were ever lit in this run.
class RedPointData {
public:
    RedPointData() = default;
    explicit RedPointData(const std::vector<RedPointDataArgs>& saved);

    // Off, and corrected, when what it stands for is over: yesterday's missions, awards that were taken.
    bool IsRedPointActive(RedPointGroup group, std::string_view condition);
    // Any of the group, as they are stored.
    bool IsHaveRedPointByGroup(RedPointGroup group) const;
    // True when that changed something. A dot without a condition can't be lit.
    bool SetRedPointActive(RedPointGroup group, std::string_view condition, bool isActive);

    // Those that are lit, group by group.
    std::vector<RedPointDataArgs> GetDataListForSave() const;

private:
    struct Group {
        std::string_view name;
        std::vector<RedPointDataArgs> dots;
    };
    const Group* Find(RedPointGroup group) const;
    RedPointDataArgs* Find(RedPointGroup group, std::string_view condition);
    static bool IsOver(RedPointGroup group, std::string_view condition);

    std::vector<Group> groups_;
};

} // namespace cafe
