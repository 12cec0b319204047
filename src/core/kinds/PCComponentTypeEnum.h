#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Parts of the café's computers.
enum class PCComponentTypeEnum {
    Nil = 0,
    CPU = 1,
    GPU = 2,
    Memory = 3,
    Disk = 4,
};
BOOST_DESCRIBE_ENUM(PCComponentTypeEnum, Nil, CPU, GPU, Memory, Disk)

} // namespace cafe
