#pragma once

#include "characters/special/roles/CallingVisitor.h"

namespace cafe {

// The tour guide: for a film she waves her group in.
class SpecialCustomer_Overwrite_DaoYou final : public CallingVisitor {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2002";
    std::string_view ID() const override { return TARGER_ID; }

private:
    void OnBorn() override { Run(IGuiderEnter()); }
    engine::Routine IGuiderEnter();
    engine::Routine IGuideAction();

    bool isWanted_ = false;
};

} // namespace cafe
