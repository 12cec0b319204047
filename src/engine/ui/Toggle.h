#pragma once

#include "engine/ui/Button.h"

#include <vector>

namespace engine {

class Toggle;

// Of its toggles exactly one is on; none may be, if allowed.
class ToggleGroup final : public Component {
public:
    // The one that is on, or null. `except` doesn't count.
    Toggle* Current(const Toggle* except = nullptr) const;

private:
    friend class Toggle;

    std::vector<Ref<Toggle>> toggles_; // they join by themselves
    bool allowNone_ = false;

    FIELDS(ToggleGroup, Component, allowNone_)
};

// A button that switches something on and off: a tab, a setting.
class Toggle final : public Button {
public:
    // Hears changes only.
    Listeners<bool> onChanged;

    bool IsOn() const { return isOn_; }
    // The last one of a group can't be switched off, unless none may be on.
    void SetOn(bool on);

    void Created() override;
    void Started() override;
    void Click() override;
    void Validate() override;

private:
    void Join();
    void TurnOthersOff();
    void Show();

    bool isOn_ = false;
    Ref<ToggleGroup> group_;     // the nearest one above where nothing is said
    Ref<Node> whenOn_, whenOff_; // shown in that state: the children "On" and "Off", where there are any

    FIELDS(Toggle, Button, isOn_, group_, whenOn_, whenOff_)
};

} // namespace engine
