#pragma once

#include "characters/staff/roles/StaffBehaviour_Overwrite_Template.h"

namespace cafe {

// The salesperson. He calls from his post; guests buy more for as long as his shift lasts, wherever he stands.
class StaffBehaviour_Overwrite_XiaoShouYuan final : public StaffBehaviour_Overwrite_Template {
public:
    static constexpr std::string_view kID = "staff_1004";
    std::string_view ID() const override { return kID; }

protected:
    engine::Routine IDoOnPerLoop() override { return IYieldWork("WorkLoop"); }
    void DoSkillTurnOn() override {}
    void DoSkillTurnOff() override {}
};

} // namespace cafe
