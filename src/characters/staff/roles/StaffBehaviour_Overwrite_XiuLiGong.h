#pragma once

#include "characters/staff/roles/StaffBehaviour_Overwrite_Template.h"

namespace cafe {

// The repairman. Shifts mean nothing to him: he waits outside until he is called (StaffFactory::CreateStaffRepareMan).
class StaffBehaviour_Overwrite_XiuLiGong final : public StaffBehaviour_Overwrite_Template {
public:
    static constexpr std::string_view kID = "staff_1006";
    std::string_view ID() const override { return kID; }

protected:
    engine::Routine IDoOnPerLoop() override;
    void DoSkillTurnOn() override {}
    void DoSkillTurnOff() override {}
};

} // namespace cafe
