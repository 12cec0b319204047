/*
 * Switches between groups of nodes by key. Validate fills in the groups where none are set, and
 * Created shows the first key unless an earlier Display has already found its group. Display hides
 * the other groups before it shows the chosen one.
 */
#include "ui/widgets/DisplayObjectGroup.h"

#include "engine/templates/ComponentType.h"

#include <algorithm>

namespace cafe {

COMPONENT(DisplayObjectGroup);

namespace {

void Toggle(const DisplayObjectGroup::ObjectGroup& group, bool isShown) {
    for (const Ref<engine::Node>& node : group.Group) {
        if (node) {
            node->SetActive(isShown);
        }
    }
}

} // namespace

void DisplayObjectGroup::Validate() {
    BaseMonoClass::Validate();
    if (SettingsGroup.empty()) {
        for (const auto& child : GetNode().Children()) {
            SettingsGroup.push_back({child->Name(), {*child}});
        }
    }
}

void DisplayObjectGroup::Created() {
    BaseMonoClass::Created();
    if (currentShownKey_.empty()) { // else somebody has chosen already
        Display(WillDisplayNodeKey);
    }
}

void DisplayObjectGroup::Display(std::string_view key) {
    const auto shown = std::ranges::find(SettingsGroup, key, &ObjectGroup::Key);
    // An unknown key leaves both the nodes and the current key as they were, and a repeated key
    // touches no node.
    if (key == currentShownKey_ || shown == SettingsGroup.end()) {
        return;
    }
    currentShownKey_ = key;
    for (const ObjectGroup& group : SettingsGroup) {
        // Compared by address, not by key: of two groups with the same key the first is shown and
        // the second hidden.
        if (&group != &*shown) {
            Toggle(group, false);
        }
    }
    Toggle(*shown, true); // last: it may share things with others
}

} // namespace cafe
