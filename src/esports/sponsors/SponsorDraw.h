#pragma once

#include "core/kinds/ESportsSponsorType.h"
#include "goods/Goods.h"

#include <vector>

namespace cafe {

// What sponsors of a kind bring.
struct SponsorDraw {
    // Drawn by weight, and anew each time. The same may come twice, but a piece of a contract only once, as long as
    // there is anything else. None when no table has that kind.
    static std::vector<DefaultGoods> GetSponsorAwards(ESportsSponsorType type);
    // All that may come, each once and without a number.
    static std::vector<DefaultGoods> GetAllGoods(ESportsSponsorType type);
};

} // namespace cafe
