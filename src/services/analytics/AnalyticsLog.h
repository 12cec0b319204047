#pragma once

#include "services/analytics/Properties.h"

namespace cafe {

// Where all analytics end: in memory, on this device. It keeps the latest events for whoever wants
// to see them. Any thread.
class AnalyticsLog {
public:
    static constexpr std::size_t kKept = 1000; // nobody may ever ask

    struct Entry {
        std::string name;
        Properties properties;
        Properties common = {}; // what the client adds to every event

        // "show_button view_reason=员工信息", and after " | " the common properties when they are asked for.
        std::string Line(bool withCommon = false) const;
    };

    static void Add(Entry entry);
    // The entries since the last call, the oldest first.
    static std::vector<Entry> Take();
    static std::vector<std::string> TakeLines(bool withCommon = false);
};

} // namespace cafe
