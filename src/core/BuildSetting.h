#pragma once

#include "core/Common.h"

#include <atomic>

namespace cafe {

// How this copy of the game was built. Developers' copies write more into the log and show their own tools.
//
// The content says so: settings/BuildSet.json, with `db` 2107 for developers. A finished copy becomes one of theirs
// with a file "sbc" among its saves that holds the same number.
class BuildSetting {
public:
    static constexpr int kDeveloperMarker = 2107;

    // Any thread. False until `InitSetting`.
    static bool IsDB() { return isDB_; }
    static bool IsAppBundle() { return isAppBundle_; }

    // When the game starts and the bundle "resources" is open.
    static void InitSetting();

private:
    int db = 0;
    bool isAppBundle = false;

    inline static std::atomic<bool> isDB_ = false, isAppBundle_ = false;

    RECORD(BuildSetting, db, isAppBundle)
};

} // namespace cafe
