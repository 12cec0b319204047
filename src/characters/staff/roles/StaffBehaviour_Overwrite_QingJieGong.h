#pragma once

#include "characters/staff/roles/StaffBehaviour_Overwrite_Template.h"

namespace cafe {

// The cleaner. She sweeps the nearest rubbish with all that lies around it, and strolls when the floor is clean.
class StaffBehaviour_Overwrite_QingJieGong final : public StaffBehaviour_Overwrite_Template {
public:
    static constexpr std::string_view kID = "staff_1002";
    std::string_view ID() const override { return kID; }

protected:
    engine::Routine IDoOnPerLoop() override;
    void DoSkillTurnOn() override {}
    void DoSkillTurnOff() override {}

private:
    engine::Routine IFindRubbishAndClear();
};

} // namespace cafe
