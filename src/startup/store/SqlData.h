#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

namespace cafe {

// Typed values by key, in one table of an SQLite file. All of it is read once; from then on a cache answers, and a
// worker takes the changes to the file, in their order. With a file that is locked, broken or read-only the cache still
// serves for the rest of the run. Main thread only.
class SqlData {
public:
    using Value = std::variant<std::string, int, std::int64_t, float>; // in the order of their type codes, from 1

    SqlData();
    ~SqlData(); // writes what still waits
    SqlData(const SqlData&) = delete;
    SqlData& operator=(const SqlData&) = delete;

    // Makes its folder, and takes over the file of older versions when there is no other yet.
    static std::filesystem::path GetDataPath();

    void LoadData();

    void SetValue(const std::string& key, Value value);
    void DeleteValue(const std::string& key);

    // Can the column of that name be read from the file?
    bool SQL_Select(std::string_view column);

    bool ContainsKey(const std::string& key) const { return cache_.contains(key); }
    // A value of another type is converted by way of its text.
    std::string GetValue_String(const std::string& key, const std::string& defaultValue) const;
    int GetValue_Int(const std::string& key, int defaultValue) const;
    std::int64_t GetValue_Long(const std::string& key, std::int64_t defaultValue) const;
    float GetValue_Float(const std::string& key, float defaultValue) const;

private:
    class Table;

    void WriteSoon();

    std::map<std::string, Value> cache_;
    std::shared_ptr<Table> table_; // shared with the workers that write
};

} // namespace cafe
