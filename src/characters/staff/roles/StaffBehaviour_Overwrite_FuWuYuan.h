#pragma once

#include "characters/staff/roles/StaffBehaviour_Overwrite_Template.h"

namespace cafe {

// The attendant. He goes round the first six seats and polishes those that are free; that changes nothing but the mood.
class StaffBehaviour_Overwrite_FuWuYuan final : public StaffBehaviour_Overwrite_Template {
public:
    static constexpr std::string_view kID = "staff_1003";
    std::string_view ID() const override { return kID; }

protected:
    engine::Routine IDoOnPerLoop() override;

private:
    engine::Routine IPolish(Vec2 seat);
};

} // namespace cafe
