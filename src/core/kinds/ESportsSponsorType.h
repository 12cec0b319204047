#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Who pays the club.
enum class ESportsSponsorType {
    None = 0,
    NormalSponsor = 1,
    ExclusiveSponsor = 2,
};
BOOST_DESCRIBE_ENUM(ESportsSponsorType, None, NormalSponsor, ExclusiveSponsor)

} // namespace cafe
