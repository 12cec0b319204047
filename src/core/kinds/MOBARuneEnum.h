#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// What a player of the ranking ladder is good at.
enum class MOBARuneEnum {
    operation = 0,
    support = 1,
    consciousness = 2,
    coordination = 3,
};
BOOST_DESCRIBE_ENUM(MOBARuneEnum, operation, support, consciousness, coordination)

} // namespace cafe
