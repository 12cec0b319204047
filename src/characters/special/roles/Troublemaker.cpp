/*
 * Starts a harmful visit: the start time, hit points and click handler are set before the script
 * runs.
 */
#include "characters/special/roles/Troublemaker.h"

#include "characters/special/SpecialCustomerNode.h"
#include "engine/time/Clock.h"

namespace cafe {

bool Troublemaker::IsBadGuy() const {
    constexpr double kUnnoticed = 5;
    // Started at 100, he counts as bad from 105 on. Before StartTrouble the start time is empty
    // and the answer is no.
    return startTime_ && engine::Clock::Get().Now() - *startTime_ >= kUnnoticed;
}

void Troublemaker::StartTrouble(int hp, engine::Routine script) {
    startTime_ = engine::Clock::Get().Now();
    SetMaxHP(hp);
    SpCustomer().ToggleClickHint(true);
    SpCustomer().onClick.Add(this, [this] { SetExpelPerson(); });
    Run(std::move(script));
}

} // namespace cafe
