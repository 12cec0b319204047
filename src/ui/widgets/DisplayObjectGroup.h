#pragma once

#include "core/GameBase.h"

namespace cafe {

// Shows what belongs to one key and hides what belongs to the others: the looks of a button, the states of a row. Where
// no groups are named, each child is one, by its name.
//
//     m_Looks->Display(PCGameStateEnum::NeedBuy);
class DisplayObjectGroup final : public BaseMonoClass {
public:
    struct ObjectGroup {
        std::string Key;
        std::vector<Ref<engine::Node>> Group;
        RECORD(ObjectGroup, Key, Group)
    };

    // A key that no group has changes nothing.
    void Display(std::string_view key);
    template <class E>
    requires std::is_enum_v<E>
    void Display(E value) { Display(engine::EnumName(value)); }
    const std::string& CurrentShownKey() const { return currentShownKey_; }

    void Validate() override;
    void Created() override;

private:
    std::string WillDisplayNodeKey; // at first
    std::vector<ObjectGroup> SettingsGroup;
    std::string currentShownKey_;

    FIELDS(DisplayObjectGroup, BaseMonoClass, WillDisplayNodeKey, SettingsGroup)
};

} // namespace cafe
