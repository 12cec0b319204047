#pragma once

#include "core/ClassName.h"
#include "core/JsonUtil.h"

namespace cafe {

// Values that stay with the device, like the first-time flags of the analytics. They go to the preferences, and also to
// the SQLite store while `SqlMgr` has that open. The preferences are asked when the store answers with the default.
struct KvData {
    using Key = const std::string&;

    static void SetString(Key key, const std::string& value);
    static void SetInt(Key key, int value);
    static void SetLong(Key key, std::int64_t value);
    static void SetFloat(Key key, float value);

    static std::string GetString(Key key, const std::string& defaultValue = "");
    template <class T>
    static std::optional<T> GetString(Key key) {
        const std::string text = GetString(key);
        return text.empty() ? std::nullopt : JsonUtil::FromJson<T>(text, ClassName(typeid(T)));
    }
    static int GetInt(Key key, int defaultValue = 0);
    // What neither has reads as 0 here, whatever the default.
    static std::int64_t GetLong(Key key, std::int64_t defaultValue = 0);
    static float GetFloat(Key key, float defaultValue = 0);

    // In the store; the preferences aren't asked.
    static bool HasKey(Key key);
};

} // namespace cafe
