#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// What a goods is. Its id alone doesn't say.
enum class GoodsTypeEnum {
    Nil = 0,
    inBagItem = 90,
    halldec = 100,
    pcgame = 110,
    hallstaff = 120,
};
BOOST_DESCRIBE_ENUM(GoodsTypeEnum, Nil, inBagItem, halldec, pcgame, hallstaff)

} // namespace cafe
