#pragma once

#include "core/kinds/HallDecorateTypeEnum.h"
#include "startup/saves/BaseUserData.h"

namespace cafe {

// The side of the desk on which a seat is.
enum class HallPCOrientationEnum { Bottom = 0, Top = 1 };
BOOST_DESCRIBE_ENUM(HallPCOrientationEnum, Bottom, Top)

struct HallPCDamagedUserDataArgs {
    int desk = 0; // 1 to 6
    int orientation = 0;
    int useTimes = 0; // since it was last repaired
    bool isDamaged = false;

    RECORD(HallPCDamagedUserDataArgs, desk, orientation, useTimes, isDamaged)
};

// How worn the seats are.
struct HallPCDamagedUserData final : BaseUserData<HallPCDamagedUserData> {
    HallPCDamagedUserDataArgs& GetOrNew(HallDecorateTypeEnum type, HallPCOrientationEnum orientation);
    HallPCDamagedUserDataArgs& GetOrNew(int desk, int orientation);

    void FitToTables(TableFit& fit) override;

    std::vector<HallPCDamagedUserDataArgs> damageStates;

    RECORD(HallPCDamagedUserData, damageStates)
};

// How worn one seat is. The record keeps it.
struct HallPCDamagedInfo {
    HallDecorateTypeEnum type = HallDecorateTypeEnum::Null; // the place of its computer
    HallPCOrientationEnum orientation = HallPCOrientationEnum::Bottom;

    bool GetIfDamageState() const;
    void AddUseTimes() const;
    // A guest got up. True when the seat breaks; a few always stay whole.
    bool SimulateDamage() const;
    // Somebody broke it on purpose.
    void SetDamaged() const;
};

} // namespace cafe
