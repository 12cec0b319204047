#pragma once

#include "startup/saves/BaseUserData.h"
#include "ui/redpoint/RedPointData.h"

namespace cafe {

// Red dots that are still lit when the game is next started.
class RedPointUserData final : public BaseUserData<RedPointUserData> {
public:
    std::vector<RedPointDataArgs> _RedPoints; // by this name in the files

    RECORD(RedPointUserData, _RedPoints)
};

} // namespace cafe
