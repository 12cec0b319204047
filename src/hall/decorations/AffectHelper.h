#pragma once

#include "core/kinds/AffectTypeEnum.h"

#include <google/protobuf/repeated_ptr_field.h>
#include <string>
#include <vector>

class CfgCondition;

namespace cafe {

// What decorations do for the café, as the tables write it.
class AffectHelper {
public:
    using Affects = google::protobuf::RepeatedPtrField<CfgCondition>;

    // The sum of all effects of one kind.
    static float GetValueTotal(const Affects& affects, AffectTypeEnum needTypeEquals);
    // For the player to read.
    static std::string ConvertToString(const CfgCondition& affect);
    static std::vector<std::string> ConvertToString(const Affects& affects);
};

} // namespace cafe
