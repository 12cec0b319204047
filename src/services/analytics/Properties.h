#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace cafe {

struct UtcTime {
    std::int64_t unixSeconds = 0;
    bool operator==(const UtcTime&) const = default;
};

// What an analytics event tells, in the order of telling: `{{"ad_type", "Reward"}, {"view_complete", true}}`.
using PropertyValue = std::variant<std::string, int, std::int64_t, double, bool, UtcTime>;
using Properties = std::vector<std::pair<std::string, PropertyValue>>;

std::string PropertyText(const PropertyValue& value);
std::string PropertiesJson(const Properties& properties);

} // namespace cafe
