#pragma once

#include "../TestLog.h"

namespace cafe {

// For a test that loads all tables, but has written only the few that it needs.
inline void ExpectMissingTables() {
    ExpectError("missing language");
    ExpectError("读取到了空的表");
    ExpectError("$Load ");
}

} // namespace cafe
