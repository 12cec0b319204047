/*
 * Stores red dots by group and, within a group, by condition. Putting a dot out keeps its entry
 * and only clears IsActive; the list for the save takes just the lit ones. Dots for missions and
 * achievements are also checked against api::Goals, both on loading and when a single one is asked
 * for.
 */
#include "ui/redpoint/RedPointData.h"

#include "api/Goals.h"

#include <algorithm>

namespace cafe {

RedPointData::RedPointData(const std::vector<RedPointDataArgs>& saved) {
    for (const RedPointDataArgs& dot : saved) {
        RedPointGroup group{};
        if (engine::ParseEnum(dot.Group, group)) { // else: of an older version of the game
            // Goes through the normal setter, so Nil and empty conditions are dropped, and a
            // condition that was saved twice ends up as one dot with the later state.
            SetRedPointActive(group, dot.Condition, dot.IsActive && !IsOver(group, dot.Condition));
        }
    }
}

bool RedPointData::IsOver(RedPointGroup group, std::string_view condition) {
    switch (group) {
    case RedPointGroup::MissionComplete:
        return !api::Goals::Get().IsMissionClaimable(condition);
    case RedPointGroup::AchieveComplete:
        return !api::Goals::Get().IsAchievementClaimable(condition);
    // The other groups have nothing to check against: their dots stay lit until they are put out.
    default:
        return false;
    }
}

const RedPointData::Group* RedPointData::Find(RedPointGroup group) const {
    const auto found = std::ranges::find(groups_, engine::EnumName(group), &Group::name);
    return found == groups_.end() ? nullptr : &*found;
}

RedPointDataArgs* RedPointData::Find(RedPointGroup group, std::string_view condition) {
    // The list belongs to this non-const object, so the const that the shared search adds may be
    // taken away again.
    auto* const dots = const_cast<Group*>(Find(group));
    if (dots == nullptr || condition.empty()) {
        return nullptr;
    }
    const auto found = std::ranges::find(dots->dots, condition, &RedPointDataArgs::Condition);
    return found == dots->dots.end() ? nullptr : &*found;
}

bool RedPointData::IsRedPointActive(RedPointGroup group, std::string_view condition) {
    RedPointDataArgs* const dot = Find(group, condition);
    if (dot != nullptr && dot->IsActive && IsOver(group, condition)) {
        dot->IsActive = false; // the next save leaves it out
    }
    return dot != nullptr && dot->IsActive;
}

bool RedPointData::IsHaveRedPointByGroup(RedPointGroup group) const {
    const Group* const dots = Find(group);
    // Reads the stored flags alone, so a dot that is over still counts until IsRedPointActive has
    // been asked about it.
    return dots != nullptr && std::ranges::any_of(dots->dots, &RedPointDataArgs::IsActive);
}

bool RedPointData::SetRedPointActive(RedPointGroup group, std::string_view condition, bool isActive) {
    if (condition.empty() || group == RedPointGroup::Nil) {
        return false;
    }
    RedPointDataArgs* dot = Find(group, condition);
    if (dot == nullptr) {
        const std::string_view name = engine::EnumName(group);
        auto* dots = const_cast<Group*>(Find(group));
        if (dots == nullptr) {
            // May move the other groups in memory, so the pointer to the dot is taken only
            // afterwards.
            dots = &groups_.emplace_back(Group{name, {}});
        }
        dot = &dots->dots.emplace_back(RedPointDataArgs{std::string(name), std::string(condition)});
    }
    // A new entry starts as off: lighting it returns true, while putting out one that didn't exist
    // adds it and returns false.
    return std::exchange(dot->IsActive, isActive) != isActive;
}

std::vector<RedPointDataArgs> RedPointData::GetDataListForSave() const {
    std::vector<RedPointDataArgs> lit;
    for (const Group& group : groups_) {
        std::ranges::copy_if(group.dots, std::back_inserter(lit), &RedPointDataArgs::IsActive);
    }
    return lit;
}

} // namespace cafe
