#pragma once

#include "characters/staff/StaffModel.h"
#include "core/ModelCountdownObserver.h"
#include "core/Singleton.h"

namespace cafe {

// Keeps everybody who is hired going from shift to rest and back, and tells the screens how much of each is left.
class StaffController final : public Singleton<StaffController> {
public:
    using Countdowns = ModelCountdownObserver<StaffUserDataArgs*>;

    // A few times a second. All stands still while nobody knows the time.
    void UpdateAllStaffState();
    // Costs nothing: the player pays through HallStaffLevelUpPurchaseOperation.
    bool SetStaffLevelUp(const std::string& staffID);

    static void LogStaffError(std::string_view staffID, std::string_view info);

    bool autoUseStaffSkill = true; // who neither works nor rests begins a shift
    Countdowns allStaffSkillDuration, allStaffSkillCD, allStaffLevelUpCD;
    Listeners<const std::string&> onStaffLevelUp;

private:
    friend class Singleton<StaffController>;
    StaffController();
};

} // namespace cafe
