#pragma once

#include <string>
#include <vector>

class CfgCondition;

namespace cafe {

enum class ConditionTypeEnum;

// Something that has to be true before the player may have or do a thing: a kind, which is the name of a
// ConditionTypeEnum member, and its values. Tables write them, and so does the code:
//
//     DefaultConditioin(ConditionTypeEnum::needVIP, "30")
struct DefaultConditioin {
    DefaultConditioin() = default;
    DefaultConditioin(std::string_view type, std::vector<std::string> values);
    DefaultConditioin(std::string_view type, std::string_view value);
    DefaultConditioin(ConditionTypeEnum type, std::string_view value);
    DefaultConditioin(const CfgCondition& condition);
    // All of a list from a table: `ToList(cfg->unlocks())`.
    template <class List>
    static std::vector<DefaultConditioin> ToList(const List& conditions) {
        return {conditions.begin(), conditions.end()};
    }

    const std::string& GetConditionType() const { return ConditionType; }
    std::string_view GetMainConditionValue() const {
        return ConditionValue.empty() ? std::string_view() : ConditionValue.front();
    }
    const std::vector<std::string>& GetConditionValues() const { return ConditionValue; }

    friend bool operator==(const DefaultConditioin&, const DefaultConditioin&) = default;

    std::string ConditionType;
    std::vector<std::string> ConditionValue;
};
using ICondition = DefaultConditioin;

} // namespace cafe
