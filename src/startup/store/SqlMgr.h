#pragma once

#include "core/Singleton.h"
#include "startup/store/SqlData.h"

#include <optional>

namespace cafe {

// Owns the SQLite store, which is closed until `Init`. While it is closed, and for an empty key, nothing is written
// and the default is read.
class SqlMgr final : public Singleton<SqlMgr> {
public:
    static constexpr bool kOutlivesGame = true;
    using Key = const std::string&;

    void Init() { playerData_.emplace().LoadData(); }
    void Clear() { playerData_.reset(); }

    void SetString(Key key, const std::string& value) { Set(key, value); }
    void SetInt(Key key, int value) { Set(key, value); }
    void SetLong(Key key, std::int64_t value) { Set(key, value); }
    void SetFloat(Key key, float value) { Set(key, value); }
    void DeleteValue(Key key);

    bool HasKey(Key key) const { return Serves(key) && playerData_->ContainsKey(key); }
    std::string GetString(Key key, const std::string& defaultValue) const;
    int GetInt(Key key, int defaultValue) const;
    std::int64_t GetLong(Key key, std::int64_t defaultValue) const;
    float GetFloat(Key key, float defaultValue) const;

private:
    bool Serves(Key key) const { return playerData_ && !key.empty(); }
    void Set(Key key, SqlData::Value value);

    std::optional<SqlData> playerData_;
};

} // namespace cafe
