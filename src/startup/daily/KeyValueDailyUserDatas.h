#pragma once

#include "core/ClassName.h"
#include "core/KeyValueTools.h"
#include "startup/daily/BaseDailyUserDatas.h"

namespace cafe {

// A part that can also be kept alone, as JSON in the preferences under its class's name. That is no part of the
// player's saves: what a feature changes, it keeps with `SaveData`.
template <class Part>
struct KeyValueDailyUserDatas : BaseDailyUserDatas {
    // None when nothing is stored, or nothing that can be read.
    static std::optional<Part> Load() { return KeyValueTools::GetString<Part>(ClassName(typeid(Part))); }
    void Save() const override { KeyValueTools::SetString(ClassName(typeid(Part)), static_cast<const Part&>(*this)); }
};

} // namespace cafe
