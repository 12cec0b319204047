/*
 * Checks how a record becomes a file and comes back: the ciphers against fixed texts, the layout
 * of a file, the choice among three copies, and the filling of members from JSON. The tests write
 * through SLTools::Save, alter the files directly, then load and compare the values, the logged
 * events and the alert. NextRun stands between them where a new start matters. The last test kills
 * a forked child to see that two records saved in one call stay together.
 */
#include "SaveWorld.h"

#include "core/MEventCentre.h"
#include "core/SecretHelper.h"
#include "core/events/AppEvents.h"

#include <csignal>
#include <functional>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace cafe {
namespace {

using SaveFileTest = SaveWorld;

// Written by another program; saves must stay readable for ever.
TEST(SaveCipherTest, KnownTexts) {
    struct Case {
        std::string_view text, secret, cipher;
    };
    const Case cases[] = {
        {R"({"a":1})", SecretHelper::DataKey(), "9k+o0GEVk8vZ5EEjH84J6z=="},
        {R"({"a":1})", "short", "QO48gqKm3Q0ziH2eaI2DFA=="},
        {"", SecretHelper::DataKey(), "sSYxbXNfxJ4PDcIpd5i/KO=="},
    };
    for (const Case& each : cases) {
        EXPECT_EQ(SecretHelper::AESEncrypt(each.text, each.secret), each.cipher);
        // Both directions are compared with fixed texts. A mere round trip would still succeed
        // after a change of key or padding that makes older saves unreadable.
        EXPECT_EQ(SecretHelper::AESDecrypt(each.cipher, each.secret), each.text);
    }
    EXPECT_EQ(SecretHelper::AesEncrypt_ECB("网咖"), "YBhdDZvRbPh31lTcNMbTCS==");
    EXPECT_EQ(SecretHelper::AesDecrypt_ECB("YBhdDZvRbPh31lTcNMbTCS=="), "网咖");
    EXPECT_EQ(SecretHelper::SHA256Encrypt("abc"), "unqTe93Cu+fGVDVoSs8bG4UBXgOMY4mlpDW/QfQCFu6=");
    EXPECT_EQ(SecretHelper::SHA512Encrypt("abc"), "3a88uDIadubRGJSNcbHYOBIf+i8PkK3qNe7i2wgY34aujkdrZ5/NxIt8LWVp/jf9MD5Q"
                                                  "I2Q86A4qmslPpUyknw==");
    EXPECT_EQ(SecretHelper::DesEncode("网咖 7", "cafe2107", "12345678"), "nPoknQW19XNae5blqhQ48Q==");
    EXPECT_EQ(SecretHelper::DesDecode("nPoknQW19XNae5blqhQ48Q==", "cafe2107", "12345678"), "网咖 7");
    // The key has five characters; DES needs eight, as in cafe2107 above.
    EXPECT_THROW(SecretHelper::DesEncode("", "short", "12345678"), std::runtime_error);
    // None of these may throw. AAAA is valid Base64 but gives three bytes, less than an AES block,
    // and the last text was made with the secret "short", which isn't given here.
    for (const char* broken : {"", "no Base64", "AAAA", "=", "QO48gqKm3Q0ziH2eaI2DFA=="}) {
        EXPECT_EQ(SecretHelper::AESDecrypt(broken), "") << broken;
    }
}

TEST_F(SaveFileTest, ACipherTextThatCantBeReadAgainIsNoticed) {
    struct Hearer final : Object {
        int failures = 0;
        void Failed(const OnDataVerifyFailedArgs&) { ++failures; }
    } hearer;
    MEventCentre::AddListener<OnDataVerifyFailedArgs>(MEventType::OnDataVerifyFailed, {&hearer, &Hearer::Failed});
    const std::string cipher = SecretHelper::AESEncrypt("coins");
    // The cipher text is decrypted again and compared with the plain text. A match returns it
    // unchanged and silently; a mismatch returns an empty string and raises one event.
    EXPECT_EQ(SecretHelper::AESEncryptVerify("coins", cipher), cipher);
    EXPECT_EQ(hearer.failures, 0);
    EXPECT_EQ(SecretHelper::AESEncryptVerify("goods", cipher), "");
    EXPECT_EQ(hearer.failures, 1);
}

TEST_F(SaveFileTest, AFileIsOneLineOfCipherText) {
    EXPECT_TRUE(SLTools::Save(MakeBag(7)));
    const std::string content = Content("Bag");
    // The three bytes are the UTF-8 byte order mark, which is not part of the Base64 and is
    // skipped by substr(3) below.
    ASSERT_TRUE(content.starts_with("\xEF\xBB\xBF"));
    EXPECT_EQ(SecretHelper::AESDecrypt(std::string_view(content).substr(3)),
              "{\n  \"coins\": 7,\n  \"owner\": \"Li\",\n  \"filler\": []\n}");

    // Readable ones are welcome, too: developers write them.
    SetContent("Bag", R"({"coins": 8, "colour": "red", "owner": null})");
    // A member the record doesn't know, such as colour, is passed over, and null for a string
    // gives an empty one rather than the default.
    EXPECT_EQ(SLTools::Load<Bag>().coins, 8);
    EXPECT_EQ(SLTools::Load<Bag>().owner, "");
    EXPECT_TRUE(SLTools::Save(SLTools::Load<Bag>()));
    // Loading a readable file and saving it turns it into cipher text, in which no member name can
    // be found.
    EXPECT_EQ(Content("Bag").find("coins"), std::string::npos);
}

// Three copies of different age, and what may happen to them.
TEST_F(SaveFileTest, WhatIsDamagedIsReplacedByTheNextCopy) {
    const std::string main = "Bag", backup = "Backup/Bag", backupC = "Backup/BackupC/Bag";
    // 30 bytes are the mark and 27 characters of Base64, which is no multiple of four.
    const auto truncate = [&](const std::string& name) { SetContent(name, Content(name).substr(0, 30)); };
    // Keeps the length: one bit flips in the middle, and the next character becomes one that
    // Base64 doesn't have.
    const auto garble = [&](const std::string& name) {
        std::string content = Content(name);
        content[content.size() / 2] ^= 1;
        content[content.size() / 2 + 1] = '*';
        SetContent(name, content);
    };
    const std::string mainEvent = "存档异常 触发条件=主存档反序列化错误Bag\n";
    const std::string backupEvent = "存档异常 触发条件=备份档反序列化错误Bag\n";
    const std::string allEvent = "存档异常 触发条件=主存档_备份存档_异常Bag\n";
    struct Case {
        const char* what;
        std::function<void()> damage;
        int coins; // 3 in the main file, 2 and 1 in the others, 0 in a new bag
        std::string events;
    };
    const Case cases[] = {
        {"nothing", [] {}, 3, ""},
        {"truncated", [&] { truncate(main); }, 2, mainEvent},
        {"garbled", [&] { garble(main); }, 2, mainEvent},
        {"empty", [&] { SetContent(main, ""); }, 2, mainEvent},
        {"half of a readable one", [&] { SetContent(main, R"({"coins": 5, "own)"); }, 2, mainEvent},
        {"another record's", [&] { SetContent(main, R"({"datas": {"coins": "5"}})"); }, 2, mainEvent},
        {"what the record itself refuses", [&] { SetContent(main, R"({"owner": "robbed"})"); }, 2, mainEvent},
        {"nested without end",
         [&] {
             // The nesting sits in a member the record doesn't know, between well-formed ones. The
             // whole file is refused all the same, and coins come from the copy with 2.
             SetContent(main,
                        R"({"coins": 5, "x": )" + std::string(50'000, '[') + std::string(50'000, ']') + ", \"y\": 1}");
         },
         2, mainEvent},
        {"members without end",
         [&] {
             std::string members;
             // Adds 10'001 unknown members, 0 to 10'000, before the one that counts.
             for (int i = 0; i <= 10'000; ++i) {
                 members += Format(R"("{}": 0, )", i);
             }
             SetContent(main, "{" + members + R"("coins": 5})");
         },
         2, mainEvent},
        {"a number beyond all", [&] { SetContent(main, R"({"filler": [1e30]})"); }, 2, mainEvent},
        {"larger than any game", [&] { SetContent(main, R"({"coins": 5})" + std::string(17 << 20, ' ')); }, 2,
         mainEvent},
        {"gone", [&] { std::filesystem::remove(File(main)); }, 2, ""},
        {"two",
         [&] {
             truncate(main);
             garble(backup);
         },
         1, mainEvent + backupEvent},
        {"all",
         [&] {
             truncate(main);
             // Well-formed JSON that the record itself refuses counts as a damaged copy, just like
             // the surplus brace in the third one. Hence backupEvent comes twice.
             SetContent(backup, R"({"coins": 5, "owner": "robbed"})");
             SetContent(backupC, "{}}");
         },
         0, mainEvent + backupEvent + backupEvent + allEvent},
        {"a new device", [&] { StartAgain(); }, 0, ""},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        StartAgain();
        // After these calls the main file holds 3, Backup 2 and BackupC 1. Different numbers tell
        // which copy a load has used.
        SLTools::Save(MakeBag(1));
        SLTools::Load<Bag>();
        SLTools::Save(MakeBag(2));
        SLTools::Save(MakeBag(3));
        NextRun();
        each.damage();

        const Bag bag = SLTools::Load<Bag>();
        EXPECT_EQ(bag.coins, each.coins);
        // MakeBag sets Li; "new" shows that the bag was made afresh and not read from any copy.
        EXPECT_EQ(bag.owner, each.coins == 0 ? "new" : "Li");
        EXPECT_EQ(Events(), each.events);
        // An alert is due only when every copy has failed. A missing file, or a new device, is no
        // damage and raises neither event nor alert.
        EXPECT_EQ(SLTools::HasAlert(), each.events.ends_with(allEvent));

        // A damaged file never gets into the place of a good copy.
        const std::string before = Content(backup);
        // Left out for the undamaged case, where the main file is good and may rightly move into
        // the backup.
        if (each.coins != 3) {
            EXPECT_TRUE(SLTools::Save(MakeBag(4)));
            EXPECT_EQ(Content(backup), before);
        }
        EXPECT_TRUE(SLTools::Save(MakeBag(5)));
        EXPECT_TRUE(SLTools::Save(MakeBag(6)));
        // After saving 5 and then 6 the backup must hold 5, the state before the last save,
        // whatever was damaged earlier.
        std::filesystem::remove(File(main));
        EXPECT_EQ(SLTools::Load<Bag>().coins, 5);
    }
}

// Everything that can go wrong leaves the last good state where it was.
TEST_F(SaveFileTest, WhatCantBeWrittenChangesNothing) {
    namespace fs = std::filesystem;
    const auto isRoot = geteuid() == 0;
    const std::string mainEvent = "存档异常 触发条件=主存档文件写入不成功_Bag\n";
    struct Case {
        const char* what;
        std::function<void()> obstruct, repair;
        std::string event;
    };
    const Case cases[] = {
        {"a full disk", [&] { fs::create_symlink("/dev/full", File("Bag.new")); }, [] {}, mainEvent},
        {"a folder without rights",
         [&] {
             // The backup folder stays writable for everybody, so that the refusal comes from the
             // main folder alone. Both changes have to be made before the rights are given up.
             fs::permissions(File("Backup"), fs::perms(0777));
             fs::permissions(File(""), fs::perms(0555));
             ASSERT_TRUE(!isRoot || seteuid(65534) == 0); // root may do everything
         },
         [&] {
             // Root first, then the permissions: the folder belongs to root, and the other user
             // may not change it. The real user id is still 0, which allows the return.
             ASSERT_TRUE(!isRoot || seteuid(0) == 0);
             fs::permissions(File(""), fs::perms(0755));
         },
         mainEvent},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        StartAgain();
        SLTools::Save(MakeBag(1));
        SLTools::Save(MakeBag(2));
        each.obstruct();
        EXPECT_FALSE(SLTools::Save(MakeBag(3)));
        each.repair();
        EXPECT_EQ(Events(), each.event);
        NextRun();
        EXPECT_EQ(SLTools::Load<Bag>().coins, 2);
        // Nobody repairs the full-disk case, so a link left behind at Bag.new must not stop later
        // saves.
        EXPECT_TRUE(SLTools::Save(MakeBag(4)));
        EXPECT_EQ(SLTools::Load<Bag>().coins, 4);
    }
}

struct Shelf final : BaseUserData<Shelf> {
    // The defaults differ from what the test reads, so that it shows whether a value was merged,
    // replaced or left alone.
    std::map<std::string, int> prices{{"tea", 3}, {"cola", 5}};
    std::vector<std::string> sizes{"0", "0"};
    std::vector<bool> isOpen;
    std::unique_ptr<Bag> till = std::make_unique<Bag>(MakeBag(1));
    std::int64_t sold = 1;

    RECORD(Shelf, prices, sizes, isOpen, till, sold)
};

TEST_F(SaveFileTest, ReadingFillsWhatTheRecordBeginsWith) {
    SetContent("Shelf", R"({"prices": {"cola": 6, "milk": 4}, "sizes": ["1", "2"], "isOpen": [true, false],)"
                        R"( "till": {"coins": 9}, "sold": 9007199254740993})");
    const Shelf shelf = SLTools::Load<Shelf>();
    // Maps are merged: cola is overwritten, milk added, and tea keeps its 3. The list below is
    // replaced, not appended to the two zeros.
    EXPECT_EQ(shelf.prices, (std::map<std::string, int>{{"cola", 6}, {"milk", 4}, {"tea", 3}}));
    EXPECT_EQ(shelf.sizes, (std::vector<std::string>{"1", "2"}));
    EXPECT_EQ(shelf.isOpen, (std::vector<bool>{true, false}));
    EXPECT_EQ(shelf.till->coins, 9);
    // The JSON gives the till only coins. The owner remains because the existing bag is filled in
    // place.
    EXPECT_EQ(shelf.till->owner, "Li");
    // This is 2^53 + 1, which a double can't hold; read by way of one it would end in 992.
    EXPECT_EQ(shelf.sold, 9007199254740993);

    SetContent("Shelf", R"({"prices": null, "sizes": null, "till": null, "sold": null})");
    const Shelf empty = SLTools::Load<Shelf>();
    EXPECT_TRUE(empty.prices.empty() && empty.sizes.empty() && !empty.till);
    // null empties containers and the pointer, but a number keeps its default.
    EXPECT_EQ(empty.sold, 1);
}

// The gap between 0 and 3 is deliberate input for the map below, whose file also has the keys
// Stage and 99, unknown to this enum.
enum class Corner { Nil = 0, Bar = 3 };
BOOST_DESCRIBE_ENUM(Corner, Nil, Bar)

struct Corners final : BaseUserData<Corners> {
    std::map<Corner, Bag> all;
    int count = 0;

    RECORD(Corners, all, count)
};

// The player has gone back to this version for a while, or fetched his game from a newer one.
TEST_F(SaveFileTest, WhatALaterVersionHasAddedStaysInTheFiles) {
    SetContent("Garden", "what only a later version can read");
    SetContent("Corners", R"({"all": {"Stage": {"coins": 7}, "Bar": {"coins": 5}, "99": {"coins": 9}}, "count": 3})");
    // The second round reads what the first has saved: count goes from 3 to 4 and the bar's coins
    // from 5 to 6, so the unknown entries must outlast a full cycle.
    for (int run = 1; run <= 2; ++run) {
        Corners corners = SLTools::Load<Corners>();
        EXPECT_EQ(corners.count, 2 + run);
        // Stage and 99 are kept out of the map, so that code walking through it meets only corners
        // it knows.
        ASSERT_EQ(corners.all.size(), 1U);
        EXPECT_EQ(corners.all.at(Corner::Bar).coins, 4 + run);
        ++corners.count;
        ++corners.all.at(Corner::Bar).coins;
        // What is saved is a copy, so the unknown entries have to travel with Copy as well.
        EXPECT_TRUE(SLTools::Save(*corners.Copy()));
        const std::string json = SLTools::JsonOf(Content("Corners"));
        EXPECT_NE(json.find(R"("Stage": {"coins":7})"), std::string::npos) << json;
        EXPECT_NE(json.find(R"("99": {"coins":9})"), std::string::npos) << json;
        EXPECT_EQ(Content("Garden"), "what only a later version can read");
        EXPECT_EQ(Events(), "");
        NextRun();
    }
}

// A coin goes from the shelf into the bag, again and again, until the game is killed.
TEST_F(SaveFileTest, WhatIsSavedTogetherIsNeverThereByHalves) {
    constexpr int kCoins = 1000;
    // Saves both records in one call with a sum of 1000, for instance 300 coins in the bag and 700
    // sold. Any other sum means that two calls were mixed.
    const auto save = [](int inBag) {
        std::vector<std::unique_ptr<ISaveable>> both;
        both.push_back(std::make_unique<Bag>(MakeBag(inBag)));
        both.push_back(std::make_unique<Shelf>());
        static_cast<Shelf&>(*both.back()).sold = kCoins - inBag;
        SLTools::Save(both);
    };
    // A child may be killed before its first save. A new bag and a new shelf would add up to 0 +
    // 1, not 1000.
    save(0);
    for (int round = 0; round < 20; ++round) {
        const pid_t game = fork();
        if (game == 0) {
            // Runs from 1 to 1000 and then begins again at 1, until the kill.
            for (int i = 1;; i = i % kCoins + 1) {
                save(i);
            }
        }
        // The delay grows from 5 ms to about 19.8 ms, so that the kills fall on different moments
        // of a save.
        std::this_thread::sleep_for(std::chrono::microseconds(5000 + 777 * round));
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
        NextRun();
        EXPECT_EQ(SLTools::Load<Bag>().coins + SLTools::Load<Shelf>().sold, kCoins);
        // A batch that the kill left half done must have been completed and removed by now.
        EXPECT_FALSE(std::filesystem::exists(File("Unfinished")));
    }
}

} // namespace
} // namespace cafe
