/*
 * Keeps typed values in a map in memory and carries the changes to an SQLite table behind it.
 * LoadData fills the map; after that a setter changes the map at once, queues the change with the
 * table and starts a worker that writes the queue, while the value getters read the map alone. The
 * table has one lock for the connection and one for the queue, so a setter needn't wait for the
 * file. The destructor writes what is still queued.
 */
#include "startup/store/SqlData.h"

#include "core/ExtendMethods.h"
#include "core/FileUtil.h"
#include "core/LLog.h"
#include "platform/Loom.h"
#include "startup/store/SqlConnection.h"

#include <mutex>

namespace cafe {
namespace {

using Row = SqlConnection::Row;

// Places in a Row, in the order of the SELECT in ReadAll and of the parameters in Write. Those
// count from 1, so kValueInt is 2 here and "?3" there.
enum Column { kKey, kValueType, kValueInt, kValueString, kValueFloat, kValueLong, kColumnCount };
// These numbers are in the file, so they have to stay. Each is the index of its type in
// SqlData::Value plus 1: an int has index 1 and code 2.
enum TypeCode { kTypeString = 1, kTypeInt, kTypeLong, kTypeFloat };

// Only the column of its type is filled.
Row ToRow(const std::string& key, const SqlData::Value& value) {
    // All cells start as NULL, so an UPDATE with this row also clears the column of the type that
    // the key had before.
    Row row(kColumnCount);
    const auto type = static_cast<std::int64_t>(value.index()) + 1;
    row[kKey] = key;
    row[kValueType] = type;
    switch (type) {
    case kTypeString:
        row[kValueString] = std::get<std::string>(value);
        break;
    case kTypeInt:
        row[kValueInt] = std::int64_t{std::get<int>(value)};
        break;
    case kTypeLong:
        // The column valueLong is TEXT, so the number goes there as decimal digits, which FromRow
        // parses.
        row[kValueLong] = std::to_string(std::get<std::int64_t>(value));
        break;
    default:
        row[kValueFloat] = double{std::get<float>(value)};
    }
    return row;
}

// SQLite lets any column hold anything.
template <class T>
T CellAs(const Row& row, Column column) {
    // A cell of another type, or NULL, reads as 0 or as empty text.
    const T* const value = std::get_if<T>(&row[column]);
    return value != nullptr ? *value : T{};
}

// Reverses ToRow: the type code picks the one column that is read. An unknown code gives nothing,
// and so does a missing one, which reads as 0; LoadData skips such a row.
std::optional<SqlData::Value> FromRow(const Row& row) {
    switch (CellAs<std::int64_t>(row, kValueType)) {
    case kTypeString:
        return CellAs<std::string>(row, kValueString);
    case kTypeInt:
        return static_cast<int>(CellAs<std::int64_t>(row, kValueInt));
    case kTypeLong:
        return ExtendMethods::ToLong(CellAs<std::string>(row, kValueLong));
    case kTypeFloat:
        return static_cast<float>(CellAs<double>(row, kValueFloat));
    default:
        return std::nullopt;
    }
}

} // namespace

// The file's side of the store. Any thread.
class SqlData::Table {
public:
    struct Change {
        std::string key;
        std::optional<Value> value; // none: delete it
    };

    explicit Table(const std::filesystem::path& file) : connection_(file) {}

    std::vector<Row> ReadAll() {
        const std::lock_guard guard(connectionLock_);
        // The answer is false also when the query itself fails. If the table is there after all,
        // CREATE TABLE fails with a warning and leaves its rows alone.
        if (!connection_.ExecuteScalar("SELECT count(*) FROM sqlite_master WHERE type = 'table' AND name = 'data'")) {
            connection_.ExecuteNonQuery("CREATE TABLE data (key TEXT, valueType INTEGER, valueInt INTEGER, "
                                        "valueString TEXT, valueFloat REAL, valueLong TEXT)");
            return {};
        }
        return connection_
            .ExecuteReader("SELECT key, valueType, valueInt, valueString, valueFloat, valueLong FROM data")
            .value_or(std::vector<Row>());
    }

    // An empty table counts as readable, too: it gives a vector without rows, not an empty
    // optional.
    bool CanRead(SqlConnection::Statement select) {
        const std::lock_guard guard(connectionLock_);
        return connection_.ExecuteReader(select).has_value();
    }

    void Queue(Change change) {
        // Takes the queue's lock alone, so a setter can go on while a worker holds the connection.
        const std::lock_guard guard(waitingLock_);
        waiting_.push_back(std::move(change));
    }

    void WriteWaiting() {
        const std::lock_guard guard(connectionLock_); // first, so that no later change overtakes these
        // Takes all that waits, so one worker may write the changes of several setters, and the
        // others find nothing to do. A change whose write fails isn't queued again; the cache
        // still has it.
        for (const Change& change : TakeWaiting()) {
            if (change.value) {
                Write(ToRow(change.key, *change.value));
            } else {
                connection_.ExecuteNonQuery("DELETE FROM data WHERE key = ?1", {change.key});
            }
        }
    }

private:
    std::vector<Change> TakeWaiting() {
        const std::lock_guard guard(waitingLock_);
        return std::exchange(waiting_, {});
    }

    // The table has no key constraint, and the cache may know a key whose insert failed.
    void Write(const Row& row) {
        const std::optional<int> updated =
            connection_.ExecuteNonQuery("UPDATE data SET valueType = ?2, valueInt = ?3, valueString = ?4, "
                                        "valueFloat = ?5, valueLong = ?6 WHERE key = ?1",
                                        row);
        // Zero means that the UPDATE ran and found no such key. After a failure `updated` is empty
        // and nothing is inserted, or the key might get a second row.
        if (updated == 0) {
            connection_.ExecuteNonQuery("INSERT INTO data (key, valueType, valueInt, valueString, valueFloat, "
                                        "valueLong) VALUES (?1, ?2, ?3, ?4, ?5, ?6)",
                                        row);
        }
    }

    // WriteWaiting takes this lock before waitingLock_. Code that needs both has to keep that
    // order, or two threads could block each other.
    std::mutex connectionLock_;
    SqlConnection connection_;
    std::mutex waitingLock_; // never held while the file is written
    std::vector<Change> waiting_;
};

// GetDataPath runs before the connection opens, because SQLite makes a missing file but not its
// folder.
SqlData::SqlData() : table_(std::make_shared<Table>(GetDataPath())) {}

SqlData::~SqlData() {
    // Waits for a worker that is just writing, then writes the rest here.
    table_->WriteWaiting();
}

std::filesystem::path SqlData::GetDataPath() {
    const std::filesystem::path target = FileUtil::Persistent("tolvex/db/data.db");
    const std::filesystem::path legacy = FileUtil::Persistent("tolvex/tolvex.db");
    try {
        std::filesystem::create_directories(target.parent_path());
        // Only without a target: otherwise each start would replace newer values with the old
        // file's.
        if (std::filesystem::exists(legacy) && !std::filesystem::exists(target)) {
            FileUtil::CopyFile(legacy, target, false);
        }
    } catch (const std::exception& e) {
        Log::w("SqlData", e.what());
    }
    return target;
}

void SqlData::LoadData() {
    for (const Row& row : table_->ReadAll()) {
        if (std::optional<Value> value = FromRow(row)) {
            // When a key has several rows, the one read last wins.
            cache_.insert_or_assign(CellAs<std::string>(row, kKey), std::move(*value));
        }
    }
}

void SqlData::SetValue(const std::string& key, Value value) {
    // Copied here and moved into the queue afterwards; the other way round the cache would get an
    // emptied value.
    cache_.insert_or_assign(key, value);
    table_->Queue({key, std::move(value)});
    WriteSoon();
}

void SqlData::DeleteValue(const std::string& key) {
    cache_.erase(key);
    // Goes through the same queue as the values, so a key that is deleted and then set again ends
    // up set in the file.
    table_->Queue({key, std::nullopt});
    WriteSoon();
}

// A name can't be a parameter, so each column has a statement of its own.
bool SqlData::SQL_Select(std::string_view column) {
    static constexpr std::pair<std::string_view, SqlConnection::Statement> kSelects[] = {
        {"key", {"SELECT key FROM data"}},
        {"valueType", {"SELECT valueType FROM data"}},
        {"valueInt", {"SELECT valueInt FROM data"}},
        {"valueString", {"SELECT valueString FROM data"}},
        {"valueFloat", {"SELECT valueFloat FROM data"}},
        {"valueLong", {"SELECT valueLong FROM data"}},
    };
    for (const auto& [name, select] : kSelects) {
        if (name == column && table_->CanRead(select)) {
            return true;
        }
    }
    Log::w("SqlData SQL_Select", Format("the column {} can't be read", column));
    return false;
}

void SqlData::WriteSoon() {
    // A weak pointer, so a worker that starts after the store has gone does nothing. While it
    // writes, `open` keeps the table alive.
    Loom::RunAsync([table = std::weak_ptr(table_)] {
        if (const std::shared_ptr<Table> open = table.lock()) {
            open->WriteWaiting();
        }
    });
}

std::string SqlData::GetValue_String(const std::string& key, const std::string& defaultValue) const {
    const auto found = cache_.find(key);
    if (found == cache_.end()) {
        return defaultValue;
    }
    // The numeric getters parse this text: an int 42 becomes "42", which GetValue_Long can read as
    // well.
    return std::visit([](const auto& value) { return Format("{}", value); }, found->second);
}

int SqlData::GetValue_Int(const std::string& key, int defaultValue) const {
    return ExtendMethods::ToInt(GetValue_String(key, ""), defaultValue);
}

std::int64_t SqlData::GetValue_Long(const std::string& key, std::int64_t defaultValue) const {
    return ExtendMethods::ToLong(GetValue_String(key, ""), defaultValue);
}

float SqlData::GetValue_Float(const std::string& key, float defaultValue) const {
    return ExtendMethods::ToFloat(GetValue_String(key, ""), defaultValue);
}

} // namespace cafe
