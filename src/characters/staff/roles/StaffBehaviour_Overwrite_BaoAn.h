#pragma once

#include "characters/special/SpecialCustomer_Overwrite_Template.h"
#include "characters/staff/roles/StaffBehaviour_Overwrite_Template.h"

namespace cafe {

// The guard. He runs after visitors who mean harm and hits them until they go. As long as he has his eye on any visitor
// his rest waits; he takes it at his post.
class StaffBehaviour_Overwrite_BaoAn final : public StaffBehaviour_Overwrite_Template {
public:
    static constexpr std::string_view kID = "staff_1005";
    std::string_view ID() const override { return kID; }

protected:
    void OnBorn() override;
    engine::Routine IDoOnPerLoop() override;
    bool IsWorkingKeep() const override { return !!focusTarget_; }

private:
    const engine::Node* Quarry() const; // null once he is on his way out
    engine::Routine ITraceTarget();
    engine::Routine IAttackTheif();
    engine::Routine IGiveUp();
    void BackToIdlePos();

    Ref<SpecialCustomer_Overwrite_Template> focusTarget_;
    Vec2 idlePos_;
    bool thiefLeave_ = true; // he is at his post, or on his way there
};

} // namespace cafe
