#pragma once

#include <string_view>

namespace drive {

// For scripts: a player who can log in, and a cloud for his game. Where the settings name no folder for the copies,
// they lie in "cloud" beside the saves.
struct StageCloud {
    // "cloud": both are there. "cloud_copy": this game lies in the cloud, as if he had sent it from another phone.
    // "cloud_fails": the next copy can't be fetched. False for anything else.
    static bool Bring(std::string_view what);
};

} // namespace drive
