/*
 * Turns the text of an action type into its enum value, trying names before numbers.
 */
#include "guide/goals/ActionCondition.h"

#include <charconv>

namespace cafe {

std::optional<ActionConditionTypeEnum> ActionCondition::ParseType(std::string_view text) {
    if (ActionConditionTypeEnum type{}; engine::ParseEnum(text, type)) {
        return type;
    }
    int number = 0;
    const char* const end = text.data() + text.size();
    const auto read = std::from_chars(text.data(), end, number);
    // The whole text must be a number: "12x" stops early and gives nothing.
    if (read.ec != std::errc() || read.ptr != end) {
        return std::nullopt;
    }
    return static_cast<ActionConditionTypeEnum>(number);
}

} // namespace cafe
