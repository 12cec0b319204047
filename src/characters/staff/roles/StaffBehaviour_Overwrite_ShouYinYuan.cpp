/*
 * Lets the cashier look for payments while her walks run as routines of their own. FindCoin starts
 * either a pick-up or a stroll, and roaming_ and pickUping_ hold the runs so that two never steer
 * her at once. A pick-up has precedence: it ends a stroll, and is itself finished before she goes
 * to rest.
 */
#include "characters/staff/roles/StaffBehaviour_Overwrite_ShouYinYuan.h"

#include "characters/walkers/AStarAgentForCharacter.h"
#include "core/ReflectTools.h"
#include "hall/floor/DropAwardNode.h"

namespace cafe {
namespace {

constexpr float kCashierPause = 0.5F; // wherever she arrives

}

INHERIT(IStaffBehaviour, StaffBehaviour_Overwrite_ShouYinYuan);

void StaffBehaviour_Overwrite_ShouYinYuan::OnBorn() {
    Staff().NavAgent()->SetMoveSpeed(2);
}

// Her walks run beside her steps, so that she sees a coin fall while she strolls.
engine::Routine StaffBehaviour_Overwrite_ShouYinYuan::IDoOnPerLoop() {
    constexpr float kLook = 0.1F;
    if (StaffUsingSkill()) {
        BeginWorkHere();
        FindCoin();
        // With the half second between steps she looks about every 0.6 seconds.
        co_await engine::Seconds(kLook);
    } else if (!pickUping_) {
        StopRoaming();
        co_await IYieldWork("Idle");
    }
}

void StaffBehaviour_Overwrite_ShouYinYuan::FindCoin() {
    if (pickUping_) {
        return;
    }
    // Null when nothing lies there, as dynamic_cast passes a null on.
    auto* const payment = dynamic_cast<DropAwardNode*>(
        Nearest(DropAward::All(), [](const DropAward& drop) { return !drop.HasPicked(); }));
    if (payment != nullptr) {
        // The stroll has to end first, or both runs would give her orders.
        StopRoaming();
        pickUping_ = Staff().Run(IPickUp(payment));
    } else if (!roaming_) {
        roaming_ = Staff().Run(IRoam());
    }
}

engine::Routine StaffBehaviour_Overwrite_ShouYinYuan::IPickUp(Ref<DropAwardNode> payment) {
    co_await Staff().IWaitForMove(payment->GetNode().WorldPosition());
    if (payment && !payment->HasPicked()) { // the player or a thief may have been quicker
        payment->PickUp();
        Staff().PlayAnim("Work", true);
    }
    co_await engine::Seconds(kCashierPause);
}

engine::Routine StaffBehaviour_Overwrite_ShouYinYuan::IRoam() {
    co_await Staff().IWaitForMoveWanderPos();
    co_await engine::Seconds(kCashierPause);
}

void StaffBehaviour_Overwrite_ShouYinYuan::StopRoaming() {
    if (roaming_) {
        // Emptying roaming_ as well lets FindCoin start a new stroll later.
        std::exchange(roaming_, nullptr)->Stop();
    }
}

} // namespace cafe
