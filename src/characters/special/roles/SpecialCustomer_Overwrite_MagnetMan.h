#pragma once

#include "characters/special/roles/Troublemaker.h"
#include "core/MAudioManager.h"
#include "hall/seats/Hall_PC_Site.h"

namespace cafe {

// Breaks free computers, one after the other.
class SpecialCustomer_Overwrite_MagnetMan final : public Troublemaker {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2007";
    std::string_view ID() const override { return TARGER_ID; }
    // He stays away from a hall in which much is broken already.
    bool MayCome() const override;

private:
    void OnBorn() override;
    void OnExit() override;
    engine::Routine ILoop(int remainBreakCount);
    void KeepSeat(Hall_PC_Site* seat);
    void StopSound();

    Ref<Hall_PC_Site> seat_; // at which he is busy
    std::optional<MAudioManager::Effect> explodeSound_;
};

} // namespace cafe
