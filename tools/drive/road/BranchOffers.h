#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace drive {

// What diamonds buy in the branch stores.
struct BranchOffer {
    std::int64_t price = 0;
    double payback = 0;                             // in seconds; 0 for what he wants for itself
    std::function<std::optional<std::string>()> go; // his next step there
};

std::int64_t Diamonds();
double DiamondsASecond(); // of all that works for him

// What he wants for itself comes first. Meanwhile he buys what brings its price in again before he can have that, and
// in the end what does so until he is back. None: he had better wait.
std::optional<BranchOffer> BestOffer(int city, bool isLeaving);

} // namespace drive
