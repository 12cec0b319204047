/*
 * Checks how records become JSON and come back, and how preferences, encrypted texts, files and
 * registered classes behave at their edges. Full() and kFull are a pair, one object and its exact
 * text, and the tests of writing, reading and copying all lean on them. A member added to the
 * RECORD of Save or Item therefore has to be added to kFull as well. TakeLog hands over what was
 * logged so far, which lets a test tell silent failures from reported ones.
 */
#include "core/AesGcm.h"
#include "core/BuildSetting.h"
#include "core/CloneObj.h"
#include "core/FileUtil.h"
#include "core/KeyValueTools.h"
#include "core/ReflectTools.h"

#include "CoreWorld.h"

#include <fstream>

namespace cafe {
namespace {

// The gap between 0 and 3 leaves numbers such as 1 that belong to no enumerator.
enum class Shelf { Nil = 0, Drinks = 3 };
BOOST_DESCRIBE_ENUM(Shelf, Nil, Drinks)

struct Item {
    std::string name;
    std::int64_t count = 1;
    RECORD(Item, name, count)
};
struct Save {
    int zone = -1;
    std::string action;
    float rate = 0.1F;
    double money = 1e15;
    bool isOpen = true;
    Shelf shelf = Shelf::Drinks;
    std::vector<Item> items;
    std::map<std::string, std::vector<int>> byName;
    std::map<Shelf, int> byShelf;
    std::unique_ptr<Item> best;
    // Left out of RECORD, and so absent from kFull.
    int notSaved = 5;
    // The order here is the order of the members in the JSON text.
    RECORD(Save, zone, action, rate, money, isOpen, shelf, items, byName, byShelf, best)
};

// Sets only what the initialisers of Save leave empty; zone, rate, money and the rest show up in
// kFull with their defaults. The unique_ptr makes Save movable but not copyable.
Save Full() {
    Save save;
    save.action = "a \"b\"\n\\ 咖啡 😀 \x01";
    // 9007199254740993 is 2^53 + 1. Passing through a double would turn it into ...992.
    save.items = {{"tea", 1}, {"cola", 9007199254740993}};
    // The map sorts its keys, so "a" is written before "z".
    save.byName = {{"z", {1, 2}}, {"a", {}}};
    save.byShelf = {{Shelf::Drinks, 4}};
    save.best = std::make_unique<Item>(Item{"tea", 7});
    return save;
}

// An enum is written as its number when it is a value ("shelf":3) but by its name when it is a key
// ("Drinks":4). The float appears as 0.1, not with the digits it would have as a double. Only the
// control character is escaped by number; Chinese and emoji stay as they are.
constexpr const char* kFull =
    R"({"zone":-1,"action":"a \"b\"\n\\ 咖啡 😀 \u0001","rate":0.1,"money":1e+15,"isOpen":true,"shelf":3,)"
    R"("items":[{"name":"tea","count":1},{"name":"cola","count":9007199254740993}],)"
    R"("byName":{"a":[],"z":[1,2]},"byShelf":{"Drinks":4},"best":{"name":"tea","count":7}})";

struct RecordTest : CoreWorld {};

TEST_F(RecordTest, JsonGoesThereAndBackInTheOrderOfTheRecord) {
    EXPECT_EQ(JsonUtil::ToJson(Full()), kFull);
    for (const bool pretty : {false, true}) {
        const auto read = JsonUtil::FromJson<Save>(JsonUtil::ToJson(Full(), pretty));
        ASSERT_TRUE(read);
        EXPECT_EQ(JsonUtil::ToJson(*read), kFull);
    }
    // A byte that isn't valid UTF-8 is replaced by U+FFFD, so the output remains valid text.
    EXPECT_EQ(JsonUtil::ToJson(Item{"a\xff", 2}, true), "{\n  \"name\": \"a\uFFFD\",\n  \"count\": 2\n}");
    EXPECT_EQ(JsonUtil::ToJson(std::unique_ptr<Item>()), "");
}

TEST_F(RecordTest, UnknownMembersAreIgnoredAndMissingOnesKeepTheirValue) {
    // An unknown member may hold a whole object, and null is accepted for a text. The count isn't
    // mentioned and keeps the 1 of its initialiser rather than 0.
    const auto item = JsonUtil::FromJson<Item>(R"({"colour": {"r": 1}, "name": null})");
    ASSERT_TRUE(item);
    EXPECT_EQ(item->count, 1);
}

// A later version may have named more of them, and nothing is cut to fit.
TEST_F(RecordTest, WhatAnEnumDoesNotKnowIsPassedOver) {
    // The field starts as Drinks, so Drinks in a row means the value was passed over and Nil that
    // it was read. Names and numbers are both understood, also a number in quotes. 4294967296 and
    // 4294967299 would become 0 and 3 if cut to 32 bits; here neither is taken.
    const struct {
        const char* text;
        Shelf shelf;
        std::size_t shelves;
    } cases[] = {
        {R"({"shelf": 0, "byShelf": {"Nil": 1, "Drinks": 2}})", Shelf::Nil, 2},
        {R"({"shelf": "Nil", "byShelf": {"0": 1, "3": 2}})", Shelf::Nil, 2},
        {R"({"shelf": "0", "byShelf": {"Snacks": 1, "Drinks": 2}})", Shelf::Nil, 1},
        {R"({"shelf": 1, "byShelf": {"1": 1, "Drinks": 2}})", Shelf::Drinks, 1},
        {R"({"shelf": 4294967296, "byShelf": {"4294967299": 1, "3 ": 1}})", Shelf::Drinks, 0},
        {R"({"shelf": "Snacks", "byShelf": {"99999999999999999999": 1, "": 1}})", Shelf::Drinks, 0},
    };
    for (const auto& [text, shelf, shelves] : cases) {
        const auto save = JsonUtil::FromJson<Save>(text);
        ASSERT_TRUE(save) << text;
        EXPECT_EQ(save->shelf, shelf) << text;
        EXPECT_EQ(save->byShelf.size(), shelves) << text;
    }
}

struct Renamed {
    int price = 1, count = 1;
    // The present name comes first, the old one second.
    static constexpr std::pair<std::string_view, std::string_view> kOldNames[] = {{"price", "cost"}};
    RECORD(Renamed, price, count)
};

TEST_F(RecordTest, AFieldIsStillReadByItsOldName) {
    // If both names occur the present one wins, even when the old one stands first: cost 7 and
    // price 8 give 8.
    for (const auto& [text, price] : {std::pair(R"({"cost": 7, "count": 2})", 7), {R"({"cost": 7, "price": 8})", 8}}) {
        EXPECT_EQ(JsonUtil::FromJson<Renamed>(text).value().price, price) << text;
    }
    EXPECT_EQ(JsonUtil::ToJson(Renamed()), R"({"price":1,"count":1})");
}

TEST_F(RecordTest, BrokenTextIsNoRecord) {
    // Cut-off texts, members of the wrong type, things that aren't objects and anything after the
    // closing brace.
    for (const char* text :
         {"", "{", R"({"count": 1)", R"({"name": 5})", R"({"count": "many"})", "[]", "7", R"({"count": 1} x)"}) {
        // Empties the log, so that the message looked for below belongs to this text.
        TakeLog();
        EXPECT_FALSE(JsonUtil::FromJson<Item>(text, "bag")) << text;
        EXPECT_NE(TakeLog(), "") << text;
    }
    // A number too large for its int spoils the whole record, unlike an unknown enum value, which
    // is only skipped.
    EXPECT_FALSE(JsonUtil::FromJson<Save>(R"({"zone": 99999999999})"));
    // Valid JSON apart from its length: the spaces alone reach kLongest, and the 12 characters
    // before them exceed it.
    EXPECT_FALSE(JsonUtil::FromJson<Item>(R"({"count": 5})" + std::string(JsonValue::kLongest, ' ')));
}

TEST_F(RecordTest, ACopySharesNothing) {
    const Save save = Full();
    Save copy = CloneObj(save);
    EXPECT_EQ(JsonUtil::ToJson(copy), kFull);
    // Changes something in the vector, the map and, below, behind the pointer. The original must
    // still print as kFull after that.
    copy.items[0].count = copy.byName["z"][0] = 8;
    copy.best->name = "cola";
    EXPECT_EQ(JsonUtil::ToJson(save), kFull);
}

TEST_F(RecordTest, PreferencesAreTexts) {
    KeyValueTools::SetString("word", "abc");
    KeyValueTools::SetString("part", "12.5");
    KeyValueTools::SetLong("count", 5000000000);
    KeyValueTools::SetString("item", Item{"tea", 2});
    EXPECT_EQ(KeyValueTools::GetInt("nothing", 1), 1);
    EXPECT_EQ(KeyValueTools::GetLong("nothing", -1), -1);
    // The default is for missing keys only. A text that is there but isn't a number gives 0.
    EXPECT_EQ(KeyValueTools::GetInt("word", 1), 0);
    // As an int "12.5" loses its fraction; as a long it isn't accepted and gives 0, not the 3
    // passed in.
    EXPECT_EQ(KeyValueTools::GetInt("part"), 12);
    EXPECT_EQ(KeyValueTools::GetLong("part", 3), 0);
    EXPECT_EQ(KeyValueTools::GetString("count"), "5000000000");
    EXPECT_EQ(KeyValueTools::GetString<Item>("item")->name, "tea");
    EXPECT_FALSE(KeyValueTools::GetString<Item>("nothing"));
    // Neither missing keys nor unreadable numbers are worth a message.
    EXPECT_EQ(TakeLog(), "");
    KeyValueTools::Delete("count");
    EXPECT_EQ(KeyValueTools::GetLong("count", 2), 2);
}

TEST_F(RecordTest, EncryptedTextsCantBeChanged) {
    constexpr const char* kKey = "000102030405060708090a0b0c0d0e0F";
    // Even an empty text carries a 12-byte nonce and a 16-byte tag. Base64 turns each 3 bytes, the
    // last group filled up, into 4 characters: 10 groups, 40 characters.
    EXPECT_EQ(AesGcm::Encrypt("", kKey).size(), 40U); // 28 bytes
    for (const std::string text : {"", "a", "{\"name\":\"李\"}", "a text that is longer than a block of the cipher"}) {
        const std::string secret = AesGcm::Encrypt(text, kKey);
        // A new nonce each time makes two results for one text differ.
        EXPECT_NE(secret, AesGcm::Encrypt(text, kKey));
        EXPECT_EQ(AesGcm::Decrypt(secret, kKey), text);
        for (const std::size_t place : {std::size_t{0}, secret.size() / 2}) {
            std::string changed = secret;
            // Picks a letter other than the present one, so the text really changes but remains in
            // the Base64 alphabet. It is the tag that has to give the change away.
            changed[place] = changed[place] == 'A' ? 'B' : 'A';
            EXPECT_THROW(AesGcm::Decrypt(changed, kKey), std::runtime_error);
        }
        EXPECT_THROW(AesGcm::Decrypt(secret, "100102030405060708090a0b0c0d0e0F"), std::runtime_error);
    }
    for (const char* broken : {"", "AAAA", "!", "====", "not base64 at all"}) {
        EXPECT_THROW(AesGcm::Decrypt(broken, kKey), std::runtime_error) << broken;
    }
    EXPECT_THROW(AesGcm::Encrypt("a", "12"), std::runtime_error);
    // The published example of this cipher.
    EXPECT_EQ(AesGcm::Decrypt("AAAAAAAAAAAAAAAAA4jazmC2o5LzKMK5cbL+eKtuR9Qs7BO99TpnshJXvd8=",
                              "00000000000000000000000000000000"),
              std::string(16, '\0'));
}

TEST_F(RecordTest, FilesAndFolders) {
    const auto base = FileUtil::Persistent("files");
    EXPECT_EQ(FileUtil::ReadFile("nothing"), "");
    // A missing file reads as empty and isn't reported.
    EXPECT_EQ(TakeLog(), "");
    for (const char* name : {"files/a", "files/deep/b", "files/Android/res/c", "files/Android/lib/d"}) {
        EXPECT_TRUE(FileUtil::WriteFile(name, "咖啡")) << name;
    }
    EXPECT_EQ(FileUtil::ReadFile("files/deep/b"), "咖啡");
    // "files/a" is a file, so no folder can be made in its place.
    EXPECT_FALSE(FileUtil::WriteFile("files/a/below a file", ""));

    // Without the flag only the files directly in the folder are copied; with it, the folders
    // below come along.
    FileUtil::CopyFolder(base, FileUtil::Persistent("flat"), false);
    FileUtil::CopyFolder(base, FileUtil::Persistent("all"), true);
    EXPECT_EQ(FileUtil::ReadFile("flat/a"), "咖啡");
    EXPECT_FALSE(std::filesystem::exists(FileUtil::Persistent("flat/deep")));
    EXPECT_EQ(FileUtil::ReadFile("all/Android/lib/d"), "咖啡");

    // Without the flag Android/res survives, while its neighbour Android/lib and the other folders
    // go.
    FileUtil::DeleteDirectory(base, false);
    EXPECT_TRUE(std::filesystem::exists(base / "Android/res/c"));
    EXPECT_FALSE(std::filesystem::exists(base / "Android/lib"));
    EXPECT_FALSE(std::filesystem::exists(base / "deep"));
    FileUtil::DeleteDirectory(base, true);
    EXPECT_FALSE(std::filesystem::exists(base));
}

TEST_F(RecordTest, AFileAmongTheSavesMakesADevelopersCopy) {
    // The map sorts the texts, so the one that makes a developer's copy runs third and "x2107"
    // after it. That also shows the answer returning to false. A line break at the end does no
    // harm.
    for (const auto& [content, isDeveloper] :
         std::map<std::string, bool>{{"", false}, {"1", false}, {"x2107", false}, {"2107\n", true}}) {
        FileUtil::WriteFile("sbc", content);
        BuildSetting::InitSetting();
        EXPECT_EQ(BuildSetting::IsDB(), isDeveloper) << content;
    }
    FileUtil::DeleteFile("sbc");
    BuildSetting::InitSetting();
    EXPECT_FALSE(BuildSetting::IsDB());
}

struct Worker {
    virtual ~Worker() = default;
    virtual std::string ID() const = 0;
};
struct Waiter final : Worker {
    std::string ID() const override { return "waiter"; }
};
struct Cook final : Worker {
    std::string ID() const override { return "cook"; }
};
INHERIT(Worker, Waiter);
INHERIT(Worker, Cook);

TEST_F(RecordTest, AFamilyKnowsItsClasses) {
    std::string ids;
    // The callback receives ownership, so each object is gone when its call returns.
    ReflectTools::CreateInherit<Worker>([&](std::unique_ptr<Worker> made) { ids += made->ID() + " "; });
    // Cook comes first although it is registered second: the order isn't that of the INHERIT
    // lines.
    EXPECT_EQ(ids, "cook waiter ");
    // Found by the text that ID() returns, not by the class name. An unknown one gives null.
    EXPECT_EQ(ReflectTools::CreateByID<Worker>("waiter")->ID(), "waiter");
    EXPECT_EQ(ReflectTools::CreateByID<Worker>("guest"), nullptr);
}

} // namespace
} // namespace cafe
