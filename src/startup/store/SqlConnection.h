#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;

namespace cafe {

// An SQLite database. Whatever goes wrong is a warning in the log and a neutral answer; a locked database isn't waited
// for. One thread at a time.
class SqlConnection {
public:
    using Cell = std::variant<std::monostate, std::int64_t, double, std::string>; // the first is NULL
    using Row = std::vector<Cell>;

    // A statement is a text of the program: keys and values can reach it only as parameters, "?1" and so on.
    struct Statement {
        consteval Statement(const char* sql) : text(sql) {}
        const char* text;
    };

    explicit SqlConnection(const std::filesystem::path& file);

    std::optional<std::vector<Row>> ExecuteReader(Statement statement, const Row& parameters = {});
    // How many rows it changed.
    std::optional<int> ExecuteNonQuery(Statement statement, const Row& parameters = {});
    // Is its one result above 0?
    bool ExecuteScalar(Statement statement, const Row& parameters = {});

private:
    std::optional<std::vector<Row>> Run(const char* tag, Statement statement, const Row& parameters);

    std::unique_ptr<sqlite3, int (*)(sqlite3*)> database_; // null when it couldn't be opened
};

} // namespace cafe
