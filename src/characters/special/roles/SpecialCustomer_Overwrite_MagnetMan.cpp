/*
 * Walks a saboteur to one usable computer after another and marks each as damaged, until a
 * configured number is done. ILoop does the rounds; KeepSeat holds the computer he is busy with,
 * and explodeSound_ the sound that is playing. Both outlast a single step of the loop, so OnExit
 * lets go of them if he is driven out halfway.
 */
#include "characters/special/roles/SpecialCustomer_Overwrite_MagnetMan.h"

#include "characters/special/SpecialCustomerNode.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "core/ReflectTools.h"
#include "hall/seats/HallPCController.h"
#include "startup/GameDataManager.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_MagnetMan);

bool SpecialCustomer_Overwrite_MagnetMan::MayCome() const {
    // With 6 damaged computers he may still come, with 7 no longer.
    constexpr int kBrokenEnough = 7;
    return HallPCController::Instance().GetDamagedCount() < kBrokenEnough;
}

void SpecialCustomer_Overwrite_MagnetMan::OnBorn() {
    const auto& params = GameDataManager::GameSetting().spcusbreakerparams();
    // StopSound hangs on the node's destruction as well as on OnExit; whichever comes second finds
    // the field empty and does nothing.
    SpCustomer().onDestroy.Add(this, &SpecialCustomer_Overwrite_MagnetMan::StopSound);
    StartTrouble(ExtendMethods::ToInt(params[0]), ILoop(ExtendMethods::ToInt(params[1])));
}

engine::Routine SpecialCustomer_Overwrite_MagnetMan::ILoop(int remainBreakCount) {
    HallPCController& seats = HallPCController::Instance();
    while (remainBreakCount > 0) {
        co_await engine::Seconds(0.1F);
        co_await IWaitUntilWatched(0.5F);
        const Ref<Hall_PC_Site> seat = seats.GetUseablePC(true);
        // Without a usable computer he wanders and tries again. The count stays as it is, so such
        // rounds don't bring his exit nearer.
        if (!seat) {
            co_await SpCustomer().IWaitForMoveWanderPos();
            continue;
        }
        KeepSeat(seat.Get());
        // Copied before the waits, so that the damage is booked by type and orientation without
        // asking the seat again.
        const HallPCDamagedInfo wear = seat->GetRepareDamage()->GetDamagedInfo();
        co_await SpCustomer().IWaitForMove(seat->GetArriveDecPosition());
        SpCustomer().PlayAnim("Work");
        explodeSound_ = MAudioManager::Instance().PlaySound("SoundEffect_Explode");
        co_await engine::Seconds(5);
        seats.SetUseTimes(wear.type, wear.orientation, 0);
        seats.SetIsDamaged(wear.type, wear.orientation, true);
        KeepSeat(nullptr);
        --remainBreakCount;
    }
    LeaveByHimself();
}

// A guest who sat down there meanwhile would play on at a broken computer.
void SpecialCustomer_Overwrite_MagnetMan::KeepSeat(Hall_PC_Site* seat) {
    // The new seat is stored first, then the former one is released. Passing nullptr therefore
    // just releases, and does nothing when no seat is held.
    if (const Ref<Hall_PC_Site> before = std::exchange(seat_, seat)) {
        before->KeepFor(nullptr);
    }
    if (seat != nullptr) {
        seat->KeepFor(&SpCustomer().GetNode());
    }
}

void SpecialCustomer_Overwrite_MagnetMan::OnExit() {
    // An exit during the walk or the five seconds of work comes before the loop's own release, and
    // the seat would stay reserved.
    KeepSeat(nullptr);
    ShowExitBubble();
    engine::Node* const ring = SpCustomer().GetNode().FindDeep("SpCus_2007_Ring");
    if (ring != nullptr && !isInitiativeExit_) {
        ring->Get<engine::Sprite>()->SetEnabled(false);
    }
    StopSound();
}

void SpecialCustomer_Overwrite_MagnetMan::StopSound() {
    // The exchange empties the field before the sound is stopped, which makes a repeated call
    // harmless. The check for the manager matters when the node is destroyed after it.
    if (const auto sound = std::exchange(explodeSound_, std::nullopt); sound && MAudioManager::Exists()) {
        MAudioManager::Instance().StopSound(*sound);
    }
}

} // namespace cafe
