#pragma once

#include "goods/conditions/DefaultConditioin.h"

#include <boost/container/small_vector.hpp>
#include <optional>

namespace cafe {

struct SubbranchCfg_Unlocks;
struct UIDescriptionLinesInfo;

// A condition as the evaluator reads it, wherever it is kept. Nothing is copied, so it ends with its original.
struct ConditionView {
    template <class List>
    ConditionView(std::string_view kind, const List& given) : type(kind), values(given.begin(), given.end()) {}
    ConditionView(const DefaultConditioin& condition);
    ConditionView(const CfgCondition& condition);
    ConditionView(const SubbranchCfg_Unlocks& condition);

    std::string_view Main() const { return values.empty() ? "" : values.front(); }

    std::string_view type;
    boost::container::small_vector<std::string_view, 4> values;
};

// The one judge of what the player may do yet, and the one who tells him what is missing.
//
//     if (!ConditionHelper::IsMeetCondition(cfg->unlocks())) ...
//     if (const CfgCondition* missing = ConditionHelper::GetNotMeetCondition(cfg->finds())) {
//         UIManager::Refuse(ConditionHelper::ConvertToString(*missing));
struct ConditionHelper {
    static bool IsMeetCondition(const ConditionView& condition);
    static bool IsMeetCondition(ConditionTypeEnum type, std::string_view value);
    // All of them; a list without any is met.
    template <class List>
    requires requires(const List& list) { std::begin(list); }
    static bool IsMeetCondition(const List& conditions) { return GetNotMeetCondition(conditions) == nullptr; }
    // The first that isn't met, or null.
    template <class List>
    static auto GetNotMeetCondition(const List& conditions) -> decltype(&*std::begin(conditions)) {
        for (const auto& condition : conditions) {
            if (!IsMeetCondition(ConditionView(condition))) {
                return &condition;
            }
        }
        return nullptr;
    }

    // Nothing is asked: a cell that was left empty, or one that says so.
    static bool IsConditionNull(const ConditionView& condition);

    // What the player has to do: "Needs 30 members".
    static std::string ConvertToString(const ConditionView& condition);
    template <class List>
    requires requires(const List& list) { std::begin(list); }
    static std::vector<std::string> ConvertToString(const List& conditions) {
        std::vector<std::string> texts;
        for (const auto& condition : conditions) {
            texts.push_back(ConvertToString(ConditionView(condition)));
        }
        return texts;
    }
    // The same for `UIDescriptionLines`, in the style that tells whether it is met.
    static UIDescriptionLinesInfo ToLine(const ConditionView& condition);

    // None: there is no such kind. Case-sensitive: two kinds differ only in case.
    static std::optional<ConditionTypeEnum> ParseType(std::string_view type);
};

} // namespace cafe
