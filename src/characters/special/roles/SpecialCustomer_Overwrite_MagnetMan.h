#pragma once

#include "characters/special/roles/Troublemaker.h"
#include "core/MAudioManager.h"

namespace cafe {

// Breaks free computers, one after the other.
class SpecialCustomer_Overwrite_MagnetMan final : public Troublemaker {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2007";
    std::string_view ID() const override { return TARGER_ID; }

private:
    void OnBorn() override;
    void OnExit() override;
    engine::Routine ILoop(int remainBreakCount);
    void StopSound();

    std::optional<MAudioManager::Effect> explodeSound_;
};

} // namespace cafe
