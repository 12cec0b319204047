#pragma once

#include "characters/special/SpecialCustomer_Overwrite_Template.h"

#include <optional>

namespace cafe {

// A visitor who does harm until he has had enough, or until taps or the guard drive him out.
class Troublemaker : public SpecialCustomer_Overwrite_Template {
public:
    // The player gets a few seconds to deal with him first.
    bool IsBadGuy() const final;

protected:
    void StartTrouble(int hp, engine::Routine script);
    void OnOutOfPatience() final { LeaveByHimself(); }

private:
    std::optional<double> startTime_;
};

} // namespace cafe
