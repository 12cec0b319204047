/*
 * Sends a beggar from one occupied computer to another until his watched time passes a configured
 * limit, then lets him leave. OnBorn reads two settings, the hit points and that limit, and hands
 * ILoop to StartTrouble. ILoop picks the seats and IBeg plays one visit to a seat.
 */
#include "characters/special/roles/SpecialCustomer_Overwrite_LiuLangHan.h"

#include "characters/special/SpecialCustomerNode.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "core/ReflectTools.h"
#include "hall/seats/HallPCController.h"
#include "startup/GameDataManager.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_LiuLangHan);

void SpecialCustomer_Overwrite_LiuLangHan::OnBorn() {
    const auto& params = GameDataManager::GameSetting().spcusbegparams();
    StartTrouble(ExtendMethods::ToInt(params[0]), ILoop(ExtendMethods::ToFloat(params[1])));
}

engine::Routine SpecialCustomer_Overwrite_LiuLangHan::ILoop(float aliveTime) {
    co_await engine::Seconds(0.1F);
    co_await SpCustomer().IWaitForMoveWanderPos();
    // The limit is checked between rounds, so a round of begging that has begun is played to its
    // end.
    while (WatchedTime() <= aliveTime) {
        co_await IWaitUntilWatched(0.3F);
        co_await engine::Seconds(0.1F);
        const Hall_PC_Site* const seat = HallPCController::Instance().GetPC(&Hall_PC_Site::PersonInSite, true);
        if (seat != nullptr) {
            co_await IBeg(seat->GetIteractivePos(), seat->GetNode().WorldPosition());
        } else {
            co_await SpCustomer().IWaitForMoveWanderPos();
        }
    }
    LeaveByHimself();
}

engine::Routine SpecialCustomer_Overwrite_LiuLangHan::IBeg(Vec2 place, Vec2 seat) {
    constexpr float kCloser = 0.05F; // turns him to the player in the seat
    SpecialCustomerNode& vagrant = SpCustomer();
    co_await vagrant.IWaitForMove(place);
    // The step is 0.05 long: with the seat 0.5 away the factor is 0.1. The max caps the factor at
    // 1, so he doesn't overshoot a nearer seat, and keeps a distance of zero from being a divisor.
    co_await vagrant.IWaitForMove(place + (seat - place) * (kCloser / std::max((seat - place).Length(), kCloser)));
    // Navigation is off just for the animation and must be on again before ILoop sends him
    // elsewhere.
    vagrant.NavAgent()->SetNavEnable(false);
    vagrant.PlayAnim("Work");
    co_await engine::Seconds(2);
    vagrant.PlayAnim("Idle");
    vagrant.NavAgent()->SetNavEnable(true);
}

} // namespace cafe
