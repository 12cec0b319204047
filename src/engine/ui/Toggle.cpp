/*
 * Switches a button on and off and keeps the toggles of a group in step. Every change goes through
 * SetOn, which may refuse it, then shows the new state, turns the others off and tells the
 * listeners last. Toggles join their group in Created; Started then settles which one is on.
 */
#include "engine/ui/Toggle.h"

#include "engine/templates/ComponentType.h"

#include <algorithm>

namespace engine {

COMPONENT(Toggle);
COMPONENT(ToggleGroup);

Toggle* ToggleGroup::Current(const Toggle* except) const {
    for (const Ref<Toggle>& toggle : toggles_) {
        if (toggle && toggle->IsOn() && toggle.Get() != except) {
            return toggle.Get();
        }
    }
    return nullptr;
}

void Toggle::Validate() {
    Button::Validate();
    if (!whenOn_) {
        whenOn_ = GetNode().Find("On");
    }
    if (!whenOff_) {
        whenOff_ = GetNode().Find("Off");
    }
}

void Toggle::Created() {
    Button::Created();
    Join();
    Show();
}

void Toggle::Started() {
    Button::Started();
    TurnOthersOff();
    // Where one must be on and none is, the first toggle to start turns itself on.
    if (group_ && !group_->allowNone_ && group_->Current() == nullptr) {
        SetOn(true);
    }
}

void Toggle::Join() {
    if (!group_) {
        group_ = GetNode().GetAbove<ToggleGroup>();
    }
    if (group_ && std::find(group_->toggles_.begin(), group_->toggles_.end(), this) == group_->toggles_.end()) {
        // Toggles that are gone are dropped whenever a new one joins; until then Current skips
        // them.
        std::erase_if(group_->toggles_, [](const auto& toggle) { return !toggle; });
        group_->toggles_.emplace_back(this);
    }
}

void Toggle::Click() {
    SetOn(!isOn_);
    Button::Click();
}

void Toggle::SetOn(bool on) {
    Join();
    if (on == isOn_ || (!on && group_ && !group_->allowNone_ && group_->Current(this) == nullptr)) {
        return;
    }
    // Set before the others are turned off: SetOn(false) refuses while no other toggle of the
    // group is on, and the loop in TurnOthersOff would never end.
    isOn_ = on;
    Show();
    TurnOthersOff();
    if (isOn_ == on) { // whoever heard of the others may have switched again
        onChanged(on);
    }
}

void Toggle::TurnOthersOff() {
    while (Toggle* const other = isOn_ && group_ ? group_->Current(this) : nullptr) {
        other->SetOn(false);
    }
}

void Toggle::Show() {
    if (whenOn_) {
        whenOn_->SetActive(isOn_);
    }
    if (whenOff_) {
        whenOff_->SetActive(!isOn_);
    }
}

} // namespace engine
