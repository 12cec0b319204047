#pragma once

#include "characters/special/SpecialCustomer_Overwrite_Template.h"

namespace cafe {

// The rich man strolls about for a while, and throws money at every tap.
class SpecialCustomer_Overwrite_TuHao final : public SpecialCustomer_Overwrite_Template {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2006";
    std::string_view ID() const override { return TARGER_ID; }

private:
    void OnBorn() override;
    engine::Routine ILoop();
    engine::Routine IRandMove();
    engine::Routine IThrowMoney();

    Ref<engine::Node> emmitEffect_;
    bool isTapped_ = false;
};

} // namespace cafe
