#pragma once

#include "api/Feature.h"

#include <cstdint>

namespace cafe::api {

// The bag and its counters.
struct Goods : Feature<Goods> {
    virtual std::int64_t GetGoodsCount(std::string_view goodsID) const = 0;
    // Coins and members are shown in front of a pop, or no longer.
    virtual void LiftCurrencies(bool isTop) const = 0;
};

} // namespace cafe::api
