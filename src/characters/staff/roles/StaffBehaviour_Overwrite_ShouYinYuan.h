#pragma once

#include "characters/staff/roles/StaffBehaviour_Overwrite_Template.h"

namespace cafe {

class DropAwardNode;

// The cashier. She walks to the nearest payment and picks it up, and strolls while none lies there.
class StaffBehaviour_Overwrite_ShouYinYuan final : public StaffBehaviour_Overwrite_Template {
public:
    static constexpr std::string_view kID = "staff_1007";
    std::string_view ID() const override { return kID; }

protected:
    void OnBorn() override;
    engine::Routine IDoOnPerLoop() override;
    void DoSkillTurnOn() override {}
    void DoSkillTurnOff() override {}

private:
    void FindCoin();
    engine::Routine IRoam();
    engine::Routine IPickUp(Ref<DropAwardNode> payment);
    void StopRoaming();

    Ref<engine::RoutineRun> roaming_, pickUping_;
};

} // namespace cafe
