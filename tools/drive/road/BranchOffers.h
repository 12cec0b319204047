#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <set>
#include <string>

namespace drive {

// What diamonds buy in the branch stores.
struct BranchOffer {
    std::string what; // is bought, or rises a level
    int city = 0;     // where
    std::int64_t price = 0;
    double payback = 0;                             // in seconds; 0 for what he wants for itself
    std::function<std::optional<std::string>()> go; // his next step there
};

std::int64_t Diamonds();
double DiamondsASecond(); // of all that works for him
std::int64_t PriceOfAll(int latest);
// Seconds, while a floor rises that the next rival or the next city asks for; or else 0.
std::int64_t UntilWantedFloorIsReady(int latest);

// In all cities up to his latest one (-1: he has none), but for levels not in those where he has just been. What he
// wants for itself comes first. Meanwhile he buys what brings its price in again before he can have that, and in the
// end what does so until he is back. None: he had better wait.
std::optional<BranchOffer> BestOffer(int latest, const std::set<int>& seen, bool isLeaving);

} // namespace drive
