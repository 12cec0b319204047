#pragma once

#include "startup/saves/BaseUserData.h"

#include <map>

namespace cafe {

// How far the player has come with one achievement.
struct AchievementUserModelArgs {
    std::string ID;
    std::int64_t ProgressValue = 0;
    bool HasClaimAward = false;
    bool HasMeetCondition = false;

    // Is it reached? Then it stays so; the progress is cut to the target when it gets there.
    bool CheckProgress();
    void Save() const; // this one alone, into the preferences

    RECORD(AchievementUserModelArgs, ID, ProgressValue, HasClaimAward, HasMeetCondition)
};

struct AchievementUserData final : BaseUserData<AchievementUserData> {
    using Args = AchievementUserModelArgs;

    // Made when it is first asked for. Null for an achievement that the table doesn't have.
    Args* Find(std::string_view achvID);

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    std::map<std::string, Args, std::less<>> _AchievementDatasD;

    RECORD(AchievementUserData, _AchievementDatasD)

private:
    Args& GetNewItem(std::string_view achvID);
};

} // namespace cafe
