#pragma once

#include <string_view>

namespace cafe {

class HallDecElement;

struct BuyFitmentFactory {
    // Opens a decoration's pop: the one with materials when it costs some and isn't owned yet.
    static void OpenBuyFitment(std::string_view ID, HallDecElement* clickFrom = nullptr);
};

} // namespace cafe
