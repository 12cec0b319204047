#include "PlatformWorld.h"

#include "core/FileUtil.h"
#include "engine/files/Files.h"
#include "engine/files/FolderLock.h"
#include "platform/cloud/CosTempToken.h"
#include "platform/cloud/CosTime.h"
#include "platform/cloud/FolderCloud.h"
#include "platform/cloud/ZipHelper.h"

#include <csignal>
#include <set>
#include <sys/resource.h>
#include <thread>
#include <zip.h>

namespace cafe {
namespace {

namespace fs = std::filesystem;

struct CloudTest : PlatformWorld {
    // What lies below a folder: "a/b.txt=text;".
    static std::string Below(const fs::path& folder) {
        std::map<std::string, std::string> files;
        for (const auto& entry : fs::recursive_directory_iterator(folder)) {
            if (entry.is_regular_file()) {
                files[entry.path().lexically_relative(folder)] = FileUtil::ReadFileByPath(entry.path());
            }
        }
        std::string all;
        for (const auto& [name, text] : files) {
            all += name + "=" + text + ";";
        }
        return all;
    }
    static fs::path Place(const std::string& name) { return FileUtil::Persistent(name); }
};

TEST_F(CloudTest, TheTimeThatAServiceTells) {
    const std::tuple<const char*, std::int64_t, std::int64_t> cases[] = {
        // the text, and what it means where digits are told, and where JSON is
        {"1700000000123", 1700000000, 0},
        {"4102444800", 4102444800, 0}, // the year 2100
        {"170000000", 0, 0},
        {"17000000x0", 0, 0},
        {"", 0, 0},
        {R"({"time": 1700000000123})", 0, 1700000000},
        {R"({"time": "1700000000"})", 0, 1700000000},
        {R"({"time": 17})", 0, 0},
        {R"({"hour": 1700000000})", 0, 0},
        {"[1700000000]", 0, 0},
        {"<html>", 0, 0},
    };
    const std::string endless(300'000, '[');
    EXPECT_EQ(CosTime::Tolvex_Parse("{\"time\": " + endless + std::string(300'000, ']') + "}"), 0);
    for (const auto& [text, digits, json] : cases) {
        EXPECT_EQ(CosTime::Google_Parse(text), digits) << text;
        EXPECT_EQ(CosTime::Tolvex_Parse(text), json) << text;
    }
}

TEST_F(CloudTest, TheFirstUsableTimeCountsOnce) {
    Settings::Instance().Set("CloudSave", R"({"timeHost": "https://maker", "timeHostPlain": "http://maker",)"
                                          R"("timestampHost": "https://other"})");
    struct Case {
        const char *region, *maker, *other; // answers; "" is none
        std::int64_t time;
    };
    const Case cases[] = {
        {"ap-chengdu", R"({"time": 1700000000})", "1800000000", 1700000000},
        {"ap-chengdu", "<html>", "1800000000", 0},
        {"ap-chengdu", "", "", 0},
        {"ap-hongkong", "<html>", "1800000000", 1800000000},
        {"ap-hongkong", R"({"time": 1700000000})", "", 1700000000},
        {"ap-hongkong", "{}", "x", 0},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(Format("{} {} {}", test.region, test.maker, test.other));
        HttpRequest::Instance().transport = [&test](WebRequest request) {
            request.text = HttpRequest::HostOf(request.url) == "maker" ? test.maker : test.other;
            request.ok = !request.text.empty();
            return request;
        };
        std::vector<std::int64_t> times;
        CosTime::GetTime(test.region, {&owner, [&](std::int64_t time) { times.push_back(time); }});
        Settle();
        EXPECT_EQ(times, std::vector<std::int64_t>{test.time});
    }
}

constexpr auto kAny = [](const fs::path&) { return true; }; // copy may be replaced

TEST_F(CloudTest, AFolderKeepsACopyForEachPlayer) {
    FolderCloud cloud(Place("cloud"));
    const auto ask = [&](auto operation, const std::string& user, auto... mayReplace) {
        CosTempToken token;
        token.userID = user;
        token.updateFilePath = Place("mine.zip");
        token.savePathDir = Place("fetched");
        token.savedFileName = "copy.zip";
        std::string result;
        (cloud.*operation)(JsonUtil::ToJson(token), mayReplace...,
                           {&owner, [&](const std::string& answer) { result = answer; }});
        Settle();
        return result;
    };
    FileUtil::WriteFile("mine.zip", "a café");
    EXPECT_EQ(ask(&FolderCloud::headData, "li"), "false");
    EXPECT_EQ(ask(&FolderCloud::getData, "li"), "false");
    EXPECT_EQ(ask(&FolderCloud::putData, "li", kAny), "true");
    EXPECT_EQ(ask(&FolderCloud::headData, "li"), "true");
    EXPECT_EQ(ask(&FolderCloud::headData, "wang"), "false");
    EXPECT_EQ(ask(&FolderCloud::getData, "li"), "true");
    EXPECT_EQ(FileUtil::ReadFile("fetched/copy.zip"), "a café");
    for (const char* const id : {"", "..", "../li", "/tmp", "li/x", "C:"}) {
        EXPECT_EQ(ask(&FolderCloud::headData, id), "nobody has such an id") << id;
    }
}

// A large one takes its time on any disk.
struct SlowCopyTest : CloudTest {
    SlowCopyTest() { FileUtil::WriteFile("slow.zip", slow_); }

    static bool IsNotAnothers(const fs::path& copy) { return engine::ReadFile(copy) != "another game's"; }

    void Put(const char* archive, const CloudBridge::MayReplace& mayReplace = IsNotAnothers) {
        CosTempToken token;
        token.userID = "li";
        token.updateFilePath = Place(archive);
        cloud_.putData(JsonUtil::ToJson(token), mayReplace,
                       {&owner, [this](const std::string& answer) { answers_ += answer; }});
    }
    // Until its writer has begun with it.
    void PutSlowOne() {
        Put("slow.zip");
        const auto isBegun = [this] { return Names().find(".new;") != std::string::npos; };
        while (!isBegun() && FolderCloud::IsCopying()) {
            std::this_thread::yield();
        }
    }
    std::string Names() const {
        std::set<std::string> names;
        std::error_code none;
        for (const auto& entry : fs::directory_iterator(copy_.parent_path(), none)) {
            names.insert(entry.path().filename());
        }
        std::string all;
        for (const std::string& name : names) {
            all += name + ";";
        }
        return all;
    }

    const std::string slow_ = std::string(16 << 20, 's');
    const fs::path copy_ = Place("cloud/li/clouddata.zip");
    FolderCloud cloud_{Place("cloud")};
    std::string answers_;
};

// Whoever ends the program can wait for it.
TEST_F(SlowCopyTest, ACopyIsKnownUntilItHasArrived) {
    Put("slow.zip");
    EXPECT_TRUE(FolderCloud::IsCopying());
    Settle();
    EXPECT_FALSE(FolderCloud::IsCopying());
    EXPECT_EQ(answers_, "true");
    EXPECT_TRUE(FileUtil::ReadFileByPath(copy_) == slow_);
}

TEST_F(SlowCopyTest, TheLaterOneStaysHoweverSlowTheEarlierIs) {
    FileUtil::WriteFile("later.zip", "later");
    for (int round = 0; round < 3; ++round) {
        SCOPED_TRACE(round);
        PutSlowOne();
        Put("later.zip"); // another device's
        Settle();
        EXPECT_EQ(FileUtil::ReadFileByPath(copy_).substr(0, 9), "later");

        PutSlowOne();
        FileUtil::WriteFile("other.zip", "another game's"); // which found the folder still empty
        {
            std::optional<engine::FolderLock> lock;
            while (lock.emplace(copy_.parent_path()).IsRefused()) {
                std::this_thread::yield();
            }
            fs::rename(Place("other.zip"), copy_);
        }
        Settle();
        EXPECT_EQ(FileUtil::ReadFileByPath(copy_).substr(0, 14), "another game's");
        EXPECT_EQ(Names(), "clouddata.zip;");
        fs::remove(copy_);
    }
}

TEST_F(SlowCopyTest, OneThatArrivesDuringTheLastLookStays) {
    const auto tellAnotherTime = [](const fs::path& copy) {
        fs::last_write_time(copy, fs::last_write_time(copy) + std::chrono::hours(1));
        return true;
    };
    FileUtil::WriteFile("later.zip", "later");
    FileUtil::WriteFileByPath(copy_, "known");
    Put("later.zip", tellAnotherTime); // as some disks may, at each look
    Settle();
    EXPECT_EQ(answers_, "true");

    Put("later.zip", [&](const fs::path& copy) {
        const bool isKnown = IsNotAnothers(copy);
        FileUtil::WriteFileByPath(copy, "another game's");
        return tellAnotherTime(copy) && isKnown;
    });
    Settle();
    EXPECT_EQ(answers_, "trueone that must stay is there");
    EXPECT_EQ(FileUtil::ReadFileByPath(copy_), "another game's");
    EXPECT_EQ(Names(), "clouddata.zip;");
}

TEST_F(SlowCopyTest, WhatKilledProgramsHaveLeftGoesWithTheNextCopy) {
    const auto leave = [this] {
        for (const char* const name :
             {"clouddata.zip.new", "clouddata.zip.0123456789abcdef.new", "clouddata.zip.old"}) {
            FileUtil::WriteFileByPath(copy_.parent_path() / name, "half");
        }
    };
    FileUtil::WriteFile("later.zip", "later");
    leave();
    Put("later.zip");
    Settle();
    EXPECT_EQ(answers_, "true");
    EXPECT_EQ(Names(), "clouddata.zip;clouddata.zip.old;") << "the player's own";

    leave();
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    const rlimit little{1 << 20, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &little);
    Put("slow.zip");
    Settle();
    setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_NE(answers_, "truetrue");
    EXPECT_EQ(Names(), "clouddata.zip;clouddata.zip.old;") << "they may be what takes up the room";
}

// Each device writes copies of one letter, as often as it can.
TEST_F(SlowCopyTest, WhoeverReadsGetsAWholeCopy) {
    constexpr int kDevices = 4, kRounds = 25;
    for (int device = 0; device < kDevices; ++device) {
        const std::size_t length = 100'000 + 50'000 * static_cast<std::size_t>(device);
        FileUtil::WriteFile(Format("{}.zip", device), std::string(length, static_cast<char>('0' + device)));
    }
    CosTempToken token;
    token.userID = "li";
    token.savePathDir = Place("fetched");
    token.savedFileName = "copy.zip";
    int sound = 0;
    for (int round = 0; round < kRounds; ++round) {
        for (int device = 0; device < kDevices; ++device) {
            Put(Format("{}.zip", device).c_str());
        }
        while (FolderCloud::IsCopying()) {
            std::string result;
            cloud_.getData(JsonUtil::ToJson(token), {&owner, [&](const std::string& answer) { result = answer; }});
            Until([&] { return !result.empty(); });
            if (result == "false" && sound == 0) { // nothing has arrived yet
                continue;
            }
            ASSERT_EQ(result, "true");
            const std::string copy = FileUtil::ReadFile("fetched/copy.zip");
            ASSERT_EQ(copy.size(), 100'000 + 50'000 * static_cast<std::size_t>(copy.front() - '0'));
            ASSERT_EQ(copy.find_first_not_of(copy.front()), std::string::npos);
            ++sound;
        }
    }
    EXPECT_GE(sound, kRounds);
    Settle();
    EXPECT_EQ(Names(), "clouddata.zip;");
}

TEST_F(CloudTest, TheSettingsNameAWholePath) {
    setenv("HOME", Place("home").c_str(), 1);
    const std::pair<std::string, const char*> cases[] = {
        // the folder, and where a copy lands; none: refused
        {Place("cloud"), "cloud/li/clouddata.zip"},
        {"~/cloud", "home/cloud/li/clouddata.zip"},
        {"~", "home/li/clouddata.zip"},
        {"cloud", nullptr},
        {"~li/cloud", nullptr},
    };
    for (const auto& [folder, copy] : cases) {
        SCOPED_TRACE(folder);
        Singletons::DisposeAll();
        Settings::Instance().Set("CloudSave", Format(R"({{"folder": "{}"}})", folder));
        CloudBridge& cloud = CloudBridge::Instance();
        EXPECT_EQ(cloud.IsThere(), copy != nullptr);
        EXPECT_EQ(Logged("has to begin with"), copy == nullptr);
        CosTempToken token;
        token.userID = "li";
        token.updateFilePath = Place("mine.zip");
        FileUtil::WriteFile("mine.zip", "a café");
        cloud.putData(JsonUtil::ToJson(token), kAny, {});
        Settle();
        EXPECT_TRUE(copy == nullptr || fs::exists(Place(copy)));
    }

    unsetenv("HOME"); // the system knows his home, too
    Singletons::DisposeAll();
    Settings::Instance().Set("CloudSave", R"({"folder": "~/cloud"})");
    EXPECT_TRUE(CloudBridge::Instance().IsThere());
}

TEST_F(CloudTest, AFolderGoesIntoAnArchiveAndBack) {
    FileUtil::WriteFile("save/f1", "one");
    FileUtil::WriteFile("save/sub/f2", "two");
    FileUtil::WriteFile("save/sub/Android", "three");
    std::string answers;
    const auto pack = [&](const std::string& folder) {
        ZipHelper::AsyncZip(folder, "", {&owner, [&](bool ok) { answers += ok ? "packed;" : "no;"; }});
        Settle();
    };
    pack("");
    pack(Place("nowhere"));
    pack(Place("save/"));
    EXPECT_EQ(answers, "no;no;packed;");
    ZipHelper::AsyncUnZip(Place("save.zip"), Place("back"),
                          {&owner, [&](bool ok, const std::string& message) { EXPECT_TRUE(ok) << message; }});
    Settle();
    EXPECT_EQ(Below(Place("back")), "f1=one;sub/ZipAndroid=three;sub/f2=two;");
}

TEST_F(CloudTest, WhatIsTakenOutOfAnArchive) {
    struct Case {
        std::vector<const char*> names; // each holds its own name
        const char *filter, *files;     // none: refused
    };
    const Case cases[] = {
        {{"__MACOSX/x", "a/.DS_Store", "inner.zip", "a.zip/x", "a/b.txt"}, "", "a/b.txt=a/b.txt;"},
        {{"a.txt", "b.txt", "b.txt.d/x", "sub/b.txt"}, "b.txt", "b.txt=b.txt;b.txt.d/x=b.txt.d/x;"},
        {{"good", "../bad"}, "", nullptr},
        {{"good", "a/../../bad"}, "", nullptr},
        {{"good", "..\\bad"}, "", nullptr},
        {{"good", "/tmp/bad"}, "", nullptr},
        {{"good", "\\bad"}, "", nullptr},
        {{"good", "C:bad"}, "", nullptr},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.names.back());
        fs::remove_all(Place("out"));
        fs::create_directories(Place("out/in"));
        ZipHelper::Files files;
        for (const char* const name : test.names) {
            files[name] = name;
        }
        ASSERT_TRUE(ZipHelper::Zip(files, Place("x.zip")));
        bool isGood = false;
        ZipHelper::AsyncUnZip(Place("x.zip"), Place("out/in"),
                              {&owner, [&](bool ok, const std::string& message) { isGood = ok && message.empty(); }},
                              test.filter);
        Settle();
        EXPECT_EQ(isGood, test.files != nullptr);
        EXPECT_EQ(Below(Place("out/in")), test.files != nullptr ? test.files : "");
        EXPECT_EQ(Below(Place("out")).find("bad"), std::string::npos);
    }
    std::string message;
    FileUtil::WriteFile("x.zip", "PK");
    ZipHelper::UnZip(Place("x.zip"), Place("out"), {&owner, [&](bool ok, const std::string& why) {
                                                        EXPECT_FALSE(ok);
                                                        message = why;
                                                    }});
    EXPECT_NE(message, "");
}

TEST_F(CloudTest, ALinkInAnArchiveIsRefused) {
    zip_t* const archive = zip_open(Place("x.zip").c_str(), ZIP_CREATE, nullptr);
    const std::string target = "/etc/passwd";
    const zip_int64_t place =
        zip_file_add(archive, "link", zip_source_buffer(archive, target.data(), target.size(), 0), 0);
    zip_file_set_external_attributes(archive, static_cast<zip_uint64_t>(place), 0, ZIP_OPSYS_UNIX, 0120777U << 16U);
    ASSERT_EQ(zip_close(archive), 0);
    ZipHelper::UnZip(Place("x.zip"), Place("out"), {&owner, [](bool ok, const std::string&) { EXPECT_FALSE(ok); }});
    EXPECT_FALSE(fs::exists(Place("out/link")));
}

} // namespace
} // namespace cafe
