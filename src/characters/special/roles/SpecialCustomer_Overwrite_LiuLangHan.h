#pragma once

#include "characters/special/roles/Troublemaker.h"

namespace cafe {

// The vagrant begs from those who play. As long as he does, the hall smells and new guests turn round.
class SpecialCustomer_Overwrite_LiuLangHan final : public Troublemaker {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2004";
    std::string_view ID() const override { return TARGER_ID; }

private:
    void OnBorn() override;
    engine::Routine ILoop(float aliveTime);
    engine::Routine IBeg(Vec2 place, Vec2 seat);
};

} // namespace cafe
