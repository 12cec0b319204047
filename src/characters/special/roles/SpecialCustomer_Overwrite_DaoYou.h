#pragma once

#include "characters/special/roles/CallingVisitor.h"

namespace cafe {

// The tour guide: for a film she waves her group in. When the game ends meanwhile, she comes back with the rest of it.
class SpecialCustomer_Overwrite_DaoYou final : public CallingVisitor {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2002";
    std::string_view ID() const override { return TARGER_ID; }

    // So many whom the player has paid for are still to come.
    static int GroupLeft();
    static void SetGroupLeft(int count);

private:
    void OnBorn() override { Run(IGuiderEnter()); }
    engine::Routine IGuiderEnter();
    engine::Routine IGuideAction();
};

} // namespace cafe
