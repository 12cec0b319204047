/*
 * Checks the key-value store that SqlMgr keeps in a database file, and what KvData answers while
 * that store is closed. Most tests write through the shared SqlMgr, call Init again to reopen it
 * and read the values back. The last one spoils the file in four ways and expects answers all the
 * same.
 */
#include "../platform/PlatformWorld.h"

#include "core/FileUtil.h"
#include "startup/store/KvData.h"
#include "startup/store/SqlConnection.h"
#include "startup/store/SqlMgr.h"

#include <fstream>

namespace cafe {
namespace {

struct StoreTest : PlatformWorld {
    static SqlMgr& Store() { return SqlMgr::Instance(); }
};

TEST_F(StoreTest, WhileTheStoreIsClosedThePreferencesServe) {
    KvData::SetInt("flag", 1);
    KvData::SetFloat("part", 0.25F);
    EXPECT_EQ(KvData::GetInt("flag"), 1);
    EXPECT_EQ(KvData::GetFloat("part"), 0.25F);
    // HasKey doesn't count what lies in the preferences, though GetInt has just found the flag
    // there.
    EXPECT_FALSE(KvData::HasKey("flag"));
    EXPECT_EQ(KvData::GetInt("none", 5), 5);
    EXPECT_EQ(KvData::GetLong("none", 5), 0);
    EXPECT_FALSE(std::filesystem::exists(FileUtil::Persistent("tolvex")));
}

TEST_F(StoreTest, TheLastOfWhatWasWrittenIsThereAfterReopening) {
    // The quote would end a text literal in SQL, so this comes back whole only if it isn't pasted
    // in raw.
    const std::string nasty = "'); DROP TABLE data; --\"";
    Store().Init();
    for (int i = 0; i <= 20; ++i) {
        Store().SetInt("count", i);
    }
    Store().SetString(nasty, nasty);
    Store().SetLong("large", INT64_MAX - 1);
    Store().SetFloat("part", 0.5F);
    Store().SetFloat("part", 0.1F);
    Store().SetInt("changed", 1);
    Store().SetString("changed", "a text now");
    Store().SetInt("gone", 1);
    Store().DeleteValue("gone");
    Store().SetInt("", 1);

    Store().Init();
    EXPECT_EQ(Store().GetInt("count", 0), 20);
    EXPECT_EQ(Store().GetString(nasty, ""), nasty);
    EXPECT_EQ(Store().GetLong("large", 0), INT64_MAX - 1);
    EXPECT_EQ(Store().GetFloat("part", 0), 0.1F);
    EXPECT_EQ(Store().GetString("changed", ""), "a text now");
    EXPECT_FALSE(Store().HasKey("gone"));
    // The five are count, nasty, large, part and changed: 21 writes to count make one row, gone is
    // deleted and the empty key leaves none.
    EXPECT_EQ(SqlConnection(SqlData::GetDataPath()).ExecuteReader("SELECT key FROM data")->size(), 5U);
}

TEST_F(StoreTest, OnlyTheTablesOwnColumnsCanBeSelected) {
    SqlData data;
    EXPECT_FALSE(data.SQL_Select("valueLong")); // there is no table yet
    data.LoadData();
    EXPECT_TRUE(data.SQL_Select("valueLong"));
    EXPECT_FALSE(data.SQL_Select("name FROM sqlite_master --"));
    EXPECT_TRUE(Logged("SqlData SQL_Select"));
}

TEST_F(StoreTest, AnOlderVersionsFileIsTakenOverOnce) {
    const std::filesystem::path file = SqlData::GetDataPath();
    Store().Init();
    Store().SetInt("version", 1);
    Store().Clear();
    std::filesystem::rename(file, FileUtil::Persistent("tolvex/tolvex.db"));
    Store().Init();
    EXPECT_EQ(Store().GetInt("version", 0), 1);
    Store().SetInt("version", 2);
    // Were the older file taken over again, the 1 would replace the 2.
    Store().Init();
    EXPECT_EQ(Store().GetInt("version", 0), 2);
}

TEST_F(StoreTest, ADatabaseThatFailsIsLoggedAndTheCacheServes) {
    const std::filesystem::path file = SqlData::GetDataPath();
    std::optional<SqlConnection> other;
    const std::pair<const char*, std::function<void()>> troubles[] = {
        {"not a database", [&] { FileUtil::WriteFileByPath(file, std::string(200, 'x')); }},
        {"unable to open", [&] { std::filesystem::create_directory(file); }},
        {"locked", [&] { other.emplace(file).ExecuteNonQuery("BEGIN EXCLUSIVE"); }},
        {"readonly",
         [&] { // a file of a later format; rights wouldn't stop a root user
             Store().Init();
             Store().Clear();
             // Offset 18 of an SQLite file holds its write version, and a value above 2 makes it
             // read-only. Init and Clear come first so that there is a file to change.
             std::fstream(file).seekp(18).put(3);
         }},
    };
    for (const auto& [warning, cause] : troubles) {
        cause();
        Store().Init();
        Store().SetInt("flag", 1);
        EXPECT_EQ(Store().GetInt("flag", 0), 1) << warning;
        Store().Clear();
        Settle();
        EXPECT_TRUE(Logged(warning)) << warning;
        // The lock must go before the next cause; remove also deletes the empty directory of the
        // second one.
        other.reset();
        std::filesystem::remove(file);
    }
}

} // namespace
} // namespace cafe
