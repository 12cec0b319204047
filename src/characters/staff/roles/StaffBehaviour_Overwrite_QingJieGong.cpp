/*
 * Lets the cleaner sweep or stroll while on shift, and sends her out through IYieldWork when it is
 * over. Each sweep walks to the nearest unpicked piece and takes its neighbours along.
 */
#include "characters/staff/roles/StaffBehaviour_Overwrite_QingJieGong.h"

#include "core/ReflectTools.h"
#include "hall/floor/RubbishNode.h"

namespace cafe {

INHERIT(IStaffBehaviour, StaffBehaviour_Overwrite_QingJieGong);

engine::Routine StaffBehaviour_Overwrite_QingJieGong::IDoOnPerLoop() {
    constexpr float kBreath = 0.3F;
    if (!StaffUsingSkill()) {
        co_await IYieldWork("");
    } else {
        // Marks the shift as begun; otherwise IYieldWork would see no change at her second rest
        // and she would stay inside.
        BeginWorkHere();
        if (RubbishNode::RubbishCount() == 0) {
            co_await Staff().IWaitForMoveWanderPos();
        } else {
            co_await IFindRubbishAndClear();
        }
    }
    co_await engine::Seconds(kBreath);
}

engine::Routine StaffBehaviour_Overwrite_QingJieGong::IFindRubbishAndClear() {
    constexpr float kPickRubishRange = 1, kAnimPlayTime = 1;
    constexpr Vec2 kBroom{0.35F, 0.05F}; // she stands beside it
    // A Ref, because the piece may be gone by the end of the walk.
    const Ref<RubbishNode> target =
        Nearest(RubbishNode::All(), [](const RubbishNode& piece) { return !piece.WasPicked(); });
    if (!target) {
        co_return;
    }
    const Vec2 place = target->GetNode().WorldPosition();
    co_await Staff().IWaitForMove(place + kBroom);
    if (!target || target->WasPicked()) { // the player was quicker
        co_return;
    }
    target->ToggleRubbishFog(true);
    for (RubbishNode* const piece : RubbishNode::All()) {
        // Measured from the target, not from her: a piece 0.9 away goes along, one 1.1 away stays.
        if ((Vec2(piece->GetNode().WorldPosition()) - place).Length() <= kPickRubishRange) {
            piece->PickRubbish(false, piece == target.Get()); // one stroke for all of them
        }
    }
    Staff().PlayAnim("Work", true);
    co_await engine::Seconds(kAnimPlayTime);
}

} // namespace cafe
