#pragma once

#include <string_view>

namespace drive {

// What a script's `cause` can bring about in the open hall: by its name, or by the id of what is to come.
struct Causes {
    // False when there is no such thing, or when it can't happen now.
    static bool Bring(std::string_view what);
};

} // namespace drive
