#include "core/BuildSetting.h"

#include <cstdlib>

namespace cafe {

bool BuildSetting::IsDB() {
    static const bool isDeveloper = [] {
        const char *const marker = std::getenv("CAFE_DEVELOPER");
        return marker != nullptr && std::string_view(marker) == "1";
    }();
    return isDeveloper;
}

} // namespace cafe
