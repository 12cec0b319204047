#pragma once

#include "characters/special/roles/CallingVisitor.h"

namespace cafe {

// The delivery man: for a film he hands over a parcel with something for the club's training.
class SpecialCustomer_Overwrite_SongHuoYuan final : public CallingVisitor {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2005";
    std::string_view ID() const override { return TARGER_ID; }

private:
    void OnBorn() override { Run(ILoop()); }
    void OnExit() override {} // he is in a hurry
    engine::Routine ILoop();
};

} // namespace cafe
