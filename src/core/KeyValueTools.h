#pragma once

#include "core/ExtendMethods.h"
#include "core/JsonUtil.h"
#include "engine/files/Preferences.h"

namespace cafe {

// The small settings that survive a run, each kept as text: numbers as digits, records as JSON.
struct KeyValueTools {
    static void SetString(std::string_view key, std::string_view value) { engine::Preferences::Get().Set(key, value); }
    template <class T>
    requires engine::HasFields<T>
    static void SetString(std::string_view key, const T& obj) { SetString(key, JsonUtil::ToJson(obj)); }
    static void SetInt(std::string_view key, int value) { SetLong(key, value); }
    static void SetLong(std::string_view key, std::int64_t value) { SetString(key, std::to_string(value)); }
    static void Delete(std::string_view key) { engine::Preferences::Get().Remove(key); }

    static std::string GetString(std::string_view key, std::string_view defaultValue = "") {
        return engine::Preferences::Get().GetText(key, defaultValue);
    }
    // None when nothing is stored, or nothing that can be read.
    template <class T>
    static std::optional<T> GetString(std::string_view key) {
        const std::string text = GetString(key);
        return text.empty() ? std::nullopt : JsonUtil::FromJson<T>(text, key);
    }
    // The default is for a key that isn't there; a text that is no number counts 0.
    static int GetInt(std::string_view key, int defaultValue = 0) {
        return ExtendMethods::ToInt(GetString(key, std::to_string(defaultValue)));
    }
    static std::int64_t GetLong(std::string_view key, std::int64_t defaultValue = 0) {
        return ExtendMethods::ToLong(GetString(key, std::to_string(defaultValue)));
    }
};

} // namespace cafe
