#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Classes register themselves before `main`, when nobody could hear of a mistake yet. It is kept here for the start.
class Wiring {
public:
    // The first one keeps the name. Answers false, for the registration to pass on.
    static bool Twice(std::string_view kind, std::string_view name);
    static std::vector<std::string> TakeMistakes();
};

} // namespace engine
