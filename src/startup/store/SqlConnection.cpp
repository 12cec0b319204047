/*
 * Runs SQL statements on one SQLite file and translates its cells to and from variants. The
 * Execute methods all go through Run, which prepares the statement, binds the parameters, steps to
 * the end and collects the rows; they differ in what they make of its answer. An empty optional
 * stands for a failure, an empty vector for a statement that ran and gave no rows.
 */
#include "startup/store/SqlConnection.h"

#include "core/LLog.h"

#include <sqlite3.h>

namespace cafe {
namespace {

int BindCell(sqlite3_stmt* statement, int place, const SqlConnection::Cell& cell) {
    if (const auto* const integer = std::get_if<std::int64_t>(&cell)) {
        return sqlite3_bind_int64(statement, place, *integer);
    }
    if (const auto* const real = std::get_if<double>(&cell)) {
        return sqlite3_bind_double(statement, place, *real);
    }
    if (const auto* const text = std::get_if<std::string>(&cell)) {
        // SQLITE_STATIC makes no copy: the text has to stay unchanged until the statement is
        // finalized. Run's parameters outlive its statement.
        return sqlite3_bind_text64(statement, place, text->data(), text->size(), SQLITE_STATIC, SQLITE_UTF8);
    }
    return sqlite3_bind_null(statement, place);
}

SqlConnection::Cell ReadCell(sqlite3_stmt* statement, int column) {
    switch (sqlite3_column_type(statement, column)) {
    case SQLITE_INTEGER:
        return static_cast<std::int64_t>(sqlite3_column_int64(statement, column));
    case SQLITE_FLOAT:
        return sqlite3_column_double(statement, column);
    case SQLITE_TEXT: {
        const unsigned char* const text = sqlite3_column_text(statement, column);
        // The length is asked after the text, since fetching the text may convert the cell. With
        // it, zero bytes inside the text survive.
        return std::string(text, text + sqlite3_column_bytes(statement, column));
    }
    default:
        // NULL comes back as monostate, and so does a blob.
        return {};
    }
}

} // namespace

SqlConnection::SqlConnection(const std::filesystem::path& file) : database_(nullptr, &sqlite3_close) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.c_str(), &opened);
    database_.reset(opened); // a failure has to be closed, too
    if (result != SQLITE_OK) {
        Log::w("SqlData", sqlite3_errstr(result));
        // Run takes null for "not open", so a handle that failed to open mustn't stay.
        database_.reset();
    }
}

std::optional<std::vector<SqlConnection::Row>> SqlConnection::ExecuteReader(Statement statement,
                                                                            const Row& parameters) {
    return Run("SqlData ExecuteReader", statement, parameters);
}

std::optional<int> SqlConnection::ExecuteNonQuery(Statement statement, const Row& parameters) {
    if (!Run("SqlData ExecuteNonQuery", statement, parameters)) {
        return std::nullopt;
    }
    // SQLite counts for INSERT, UPDATE and DELETE; after a CREATE TABLE the number says nothing
    // about that statement.
    return sqlite3_changes(database_.get());
}

bool SqlConnection::ExecuteScalar(Statement statement, const Row& parameters) {
    const auto rows = Run("SqlData ExecuteScalar", statement, parameters);
    // A failure, no rows and a cell that isn't an integer all end as false.
    const auto* const result = rows && !rows->empty() ? std::get_if<std::int64_t>(&rows->front().front()) : nullptr;
    return result != nullptr && *result > 0;
}

std::optional<std::vector<SqlConnection::Row>> SqlConnection::Run(const char* tag, Statement statement,
                                                                  const Row& parameters) {
    if (!database_) {
        Log::w(tag, "the database isn't open");
        return std::nullopt;
    }
    sqlite3_stmt* prepared = nullptr;
    int result = sqlite3_prepare_v2(database_.get(), statement.text, -1, &prepared, nullptr);
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> finalizer(prepared, &sqlite3_finalize);
    for (std::size_t i = 0; i < parameters.size() && result == SQLITE_OK; ++i) {
        // SQLite counts parameters from 1: parameters[0] is "?1".
        result = BindCell(prepared, static_cast<int>(i) + 1, parameters[i]);
    }
    std::vector<Row> rows;
    if (result == SQLITE_OK) {
        while ((result = sqlite3_step(prepared)) == SQLITE_ROW) {
            Row& row = rows.emplace_back();
            for (int column = 0; column < sqlite3_column_count(prepared); ++column) {
                row.push_back(ReadCell(prepared, column));
            }
        }
    }
    // Errors of preparing, binding and stepping all arrive here, as each step runs only after
    // SQLITE_OK. Rows read before an error are dropped.
    if (result != SQLITE_DONE) {
        Log::w(tag, sqlite3_errmsg(database_.get()));
        return std::nullopt;
    }
    return rows;
}

} // namespace cafe
