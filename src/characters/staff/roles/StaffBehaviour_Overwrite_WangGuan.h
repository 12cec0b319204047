#pragma once

#include "characters/staff/roles/StaffBehaviour_Overwrite_Template.h"

namespace cafe {

// The network admin. She never leaves the bar, and starts the game of one waiting guest a second.
class StaffBehaviour_Overwrite_WangGuan final : public StaffBehaviour_Overwrite_Template {
public:
    static constexpr std::string_view kID = "staff_1001";
    std::string_view ID() const override { return kID; }

protected:
    void OnBorn() override;
    engine::Routine IDoOnPerLoop() override;

private:
    void SyncPosition();

    Ref<engine::Node> workPoint_; // ends with its counter
};

} // namespace cafe
