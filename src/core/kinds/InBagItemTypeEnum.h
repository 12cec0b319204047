#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Shelves of the bag.
enum class InBagItemTypeEnum {
    Nil = 0,
    Materials = 1,
    Consumables = 2,
    Currency = 3,
};
BOOST_DESCRIBE_ENUM(InBagItemTypeEnum, Nil, Materials, Consumables, Currency)

} // namespace cafe
