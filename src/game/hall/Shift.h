#pragma once

#include <string_view>

namespace cafe {

// Staff work for a minute and rest for a while, each at their own times.
struct Shift {
    bool isWorking;
    int left;   // seconds until it changes
    float part; // that has passed

    static Shift Of(std::string_view who);
};

// How much a member of the staff helps now: the level, or nothing while there is nobody or a rest.
int HelpOf(std::string_view who);

} // namespace cafe
