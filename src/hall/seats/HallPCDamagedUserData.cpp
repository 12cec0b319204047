/*
 * Keeps a wear record for each seat, keyed by desk number and side, and gives other code a small
 * handle to it. A HallPCDamagedInfo holds just that key; its methods read and change uses and
 * damage through HallPCController. FitToTables brings the stored values back into range.
 */
#include "hall/seats/HallPCDamagedUserData.h"

#include "goods/HallDecExtends.h"
#include "hall/seats/HallPCController.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(HallPCDamagedUserData);

HallPCDamagedUserDataArgs& HallPCDamagedUserData::GetOrNew(HallDecorateTypeEnum type,
                                                           HallPCOrientationEnum orientation) {
    return GetOrNew(HallDecExtends::PC_Desk_2_SceneIndex(type), static_cast<int>(orientation));
}

HallPCDamagedUserDataArgs& HallPCDamagedUserData::GetOrNew(int desk, int orientation) {
    for (HallPCDamagedUserDataArgs& seat : damageStates) {
        if (seat.desk == desk && seat.orientation == orientation) {
            return seat;
        }
    }
    // The reference points into the vector, so a later call that adds a seat can move the entries
    // and leave it dangling. Finish with it before asking for another seat.
    return damageStates.emplace_back(HallPCDamagedUserDataArgs{desk, orientation, 0, false});
}

// Nobody could repair a seat that the hall doesn't have, and it would count as broken for ever.
void HallPCDamagedUserData::FitToTables(TableFit& fit) {
    constexpr int kDesks = 6, kMostUses = 1'000'000;
    for (HallPCDamagedUserDataArgs& seat : damageStates) {
        const std::string name = Format("seat {} of desk {}", seat.orientation, seat.desk);
        const bool exists = seat.desk >= 1 && seat.desk <= kDesks && (seat.orientation == 0 || seat.orientation == 1);
        fit.Change(seat.isDamaged, seat.isDamaged && exists, "isDamaged of " + name);
        fit.Clamp(seat.useTimes, 0, kMostUses, "useTimes of " + name);
    }
}

// ---- one seat

bool HallPCDamagedInfo::GetIfDamageState() const {
    return HallPCController::Instance().GetIsDamaged(type, orientation);
}

void HallPCDamagedInfo::AddUseTimes() const {
    HallPCController& seats = HallPCController::Instance();
    seats.SetUseTimes(type, orientation, seats.GetUseTimes(type, orientation) + 1);
}

bool HallPCDamagedInfo::SimulateDamage() const {
    constexpr int kMostBroken = 6;
    HallPCController& seats = HallPCController::Instance();
    // With 6 seats broken the test still passes and a seventh may break; with 7 the controller
    // isn't asked at all, and the seat stays whole.
    return seats.GetDamagedCount() <= kMostBroken && seats.SetSimulateDamage(type, orientation);
}

void HallPCDamagedInfo::SetDamaged() const {
    HallPCController& seats = HallPCController::Instance();
    seats.SetUseTimes(type, orientation, 0);
    seats.SetIsDamaged(type, orientation, true);
}

} // namespace cafe
