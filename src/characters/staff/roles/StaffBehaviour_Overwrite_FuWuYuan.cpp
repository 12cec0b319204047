/*
 * Sends the attendant round the seats for as long as his shift lasts. IYieldWork first brings him
 * in or sees him out; then one loop visits the free seats in turn and awaits IPolish at each. The
 * shift is looked at only between seats, so a polish once begun is finished.
 */
#include "characters/staff/roles/StaffBehaviour_Overwrite_FuWuYuan.h"

#include "core/ReflectTools.h"
#include "hall/scene/HallSceneNode.h"
#include "hall/seats/HallPCController.h"
#include "startup/AssetBundleManager.h"

namespace cafe {

INHERIT(IStaffBehaviour, StaffBehaviour_Overwrite_FuWuYuan);

// One step lasts his whole shift.
engine::Routine StaffBehaviour_Overwrite_FuWuYuan::IDoOnPerLoop() {
    // From seat to standing point: the second three run backwards, so seat 4 is served from point
    // 5 and seat 6 from point 3.
    static constexpr std::array<std::size_t, 6> kPointOfSeat{0, 1, 2, 5, 4, 3};
    constexpr float kGlance = 0.1F;
    co_await IYieldWork("");
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    // A short rest may be over by the time that he is out; the next step brings him back.
    if (!StaffUsingSkill() || !Staff().IsInside() || hall == nullptr) {
        co_return;
    }
    Staff().PlayAnim("Idle");
    const std::vector<Vec3> points = hall->FindStaffPosition(kID);
    if (points.size() < kPointOfSeat.size()) {
        co_return;
    }
    for (std::size_t index = 0; StaffUsingSkill(); index = (index + 1) % kPointOfSeat.size()) {
        const Hall_PC_Site* const seat = HallPCController::Instance().GetPC(static_cast<int>(index) + 1);
        if (seat == nullptr || !seat->GetIsUseableSiteNow()) {
            // Without this pause the loop would never yield while all the seats are taken.
            co_await engine::Seconds(kGlance);
            continue;
        }
        // Copied before the walk, so the seat itself isn't needed afterwards.
        const Vec2 chair = seat->GetNode().WorldPosition();
        co_await Staff().IWaitForMove(points[kPointOfSeat[index]]);
        co_await IPolish(chair);
    }
}

engine::Routine StaffBehaviour_Overwrite_FuWuYuan::IPolish(Vec2 seat) {
    constexpr float kWipe = 3;
    // He polishes without the fog too when no node could be made.
    if (engine::Node* const fog =
            AssetBundleManager::Instance().MakeNode("particles", "FlashMoveFog", &Staff().GetNode())) {
        fog->SetActive(true);
    }
    for (int wipes = 0; wipes < 2; ++wipes) {
        Staff().PlayAnim("Work", true);
        Staff().TurnTo(seat);
        co_await engine::Seconds(kWipe);
    }
    Staff().PlayAnim("Idle", true);
}

} // namespace cafe
