#pragma once

#include "core/ExtendMethods.h"
#include "startup/saves/BaseUserData.h"

#include <map>

namespace cafe {

// Small texts by name that belong to a player's game: flags ("1"), counters, time stamps. A change is saved at once.
//
//     GameDataManager::Record<TempUserData>().Set("watchCommic", "1");
class TempUserData final : public BaseUserData<TempUserData> {
public:
    std::string Get(std::string_view key, std::string_view defaultValue = "") const;
    void Set(std::string_view key, std::string_view value);
    template <class T>
    requires std::is_arithmetic_v<T>
    void Set(std::string_view key, T value) {
        if constexpr (std::is_same_v<T, bool>) {
            Set(key, std::string_view(value ? "True" : "False"));
        } else {
            Set(key, std::string_view(Format("{}", value)));
        }
    }

    // The kept text as a number or a switch; they set nothing. The default is for what isn't there or can't be read.
    int SetInt(std::string_view key, int defaultValue = 0) const {
        return ExtendMethods::ToInt(Get(key), defaultValue);
    }
    float SetFloat(std::string_view key, float defaultValue = 0) const {
        return ExtendMethods::ToFloat(Get(key), defaultValue);
    }
    bool SetBool(std::string_view key, bool defaultValue = false) const;

    // The core's small texts are kept here from now on.
    static void KeepSavedTexts();

private:
    std::map<std::string, std::string, std::less<>> datas;

    RECORD(TempUserData, datas)
};

} // namespace cafe
