/*
 * Starts the game from saves in which single values have been replaced by extreme or unfitting
 * ones, and checks that it still starts, opens its screens without logging errors and writes
 * records that it can read back. The constructor reads the sound saves and groups the places in
 * each record by field. A round number then picks one field, place and value per record through
 * WildIn; Spoil writes the files, and the test enters the game, walks through the screens and
 * checks the records. The same number gives the same values on each run, so a failing round can be
 * played alone.
 */
#include "SavedGame.h"

#include "core/ReflectTools.h"
#include "engine/files/Files.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"

#include <nlohmann/json.hpp>

#include <iostream>
#include <limits>
#include <map>

namespace cafe {
namespace {

namespace fs = std::filesystem;
using Json = nlohmann::ordered_json;

// Players' files may be damaged, forged, or written by a later version. Each field of each record of "late-save" gets
// each of some wild values, one in every record at a time, and then the screens that use them are opened. These are a
// few hundred rounds. CAFE_WILD_ROUNDS="0 400" plays those from the first number up to the second, and says what is
// wild in them.
class WildValuesTest : public SavedGame {
protected:
    struct Record {
        std::string name;
        // Stays sound for the whole test. Spoil changes a copy, so no wild value is carried over
        // into the next round.
        Json json;
        std::vector<std::vector<Json::json_pointer>> fields; // each with the places where the record has it
    };

    WildValuesTest() {
        for (const auto& file : fs::directory_iterator(CAFE_LATE_SAVE)) {
            // Only files without an extension are taken for records.
            if (file.path().extension().empty()) {
                Record record{file.path().filename(), Json::parse(SLTools::JsonOf(*engine::ReadFile(file.path()))), {}};
                record.fields = Fields(record.json);
                records_.push_back(std::move(record));
            }
        }
        // A directory lists its files in no fixed order; sorting makes the told values come in the
        // same order everywhere.
        std::ranges::sort(records_, {}, &Record::name);
    }

    // Entries of one list or map have the same fields.
    static std::vector<std::vector<Json::json_pointer>> Fields(const Json& record) {
        // Ordered by field name, which fixes the field that a round number stands for.
        std::map<std::string, std::vector<Json::json_pointer>> places;
        // Flattening gives one entry per leaf, with its JSON pointer as the key. An empty list or
        // map is a leaf too.
        const Json flat = record.flatten();
        for (const auto& [place, value] : flat.items()) {
            std::string field;
            for (std::size_t from = 0; from < place.size();) {
                // Each part starts with its slash, so the search begins one character later. After
                // the last part find gives npos, which min turns into the end of the text.
                const std::size_t to = std::min(place.find('/', from + 1), place.size());
                const std::string part = place.substr(from, to - from);
                field += part.find_first_of("0123456789") == std::string::npos ? part : "/*";
                from = to;
            }
            places[field].emplace_back(place);
        }
        std::vector<std::vector<Json::json_pointer>> fields;
        for (auto& [field, all] : places) {
            fields.push_back(std::move(all));
        }
        return fields;
    }

    static const std::vector<Json>& WildFor(const Json& value) {
        constexpr std::int64_t kMost = std::numeric_limits<std::int64_t>::max();
        // These are the ends of the 64-bit range, values just past and far past 32 bits, and a
        // floating-point number that no integer type holds. The lowest is written as -kMost - 1
        // because its positive counterpart doesn't fit the type.
        static const std::vector<Json> numbers{kMost, -kMost - 1, -1, 0, 1LL << 31, 1LL << 40, 1e300, 7, nullptr};
        static const std::vector<Json> texts{"", "Gone_7", std::to_string(kMost), "-1", "1e99", nullptr};
        static const std::vector<Json> others{true, false, nullptr};
        // The kind of the sound value decides. Booleans, nulls, and empty lists and maps get the
        // last set.
        return value.is_number() ? numbers : value.is_string() ? texts : others;
    }

    // One wild value; none when all have had their turn.
    static std::optional<std::pair<Json::json_pointer, Json>> WildIn(const Record& record, std::size_t round) {
        for (const auto& places : record.fields) {
            // The first place speaks for the whole field: its value decides which set all places
            // get.
            const auto& wild = WildFor(record.json.at(places.front()));
            if (round < wild.size()) {
                // The places take turns with the values: of a field with three places, value 4
                // goes to the second, as 4 % 3 is 1. So each value is tried once per field, not
                // once per place.
                return std::pair(places[round % places.size()], wild[round]);
            }
            // Passes the rest on to the next field. If a number field with nine values comes first
            // and a text field second, round 9 becomes 0 there and takes the first text. The test
            // above keeps the unsigned subtraction from wrapping.
            round -= wild.size();
        }
        return std::nullopt;
    }

    // The files of that round, each with a sound copy for the case that the record refuses it. Answers how many are
    // wild.
    int Spoil(std::size_t round, bool isTold) {
        NewDevice();
        // Copying throws when a file of that name is already there, so these saves must not be in
        // place yet. They come before the backup, whose directory is made inside theirs.
        fs::copy(CAFE_LATE_SAVE, options.saves);
        fs::copy(CAFE_LATE_SAVE, options.saves / "Backup");
        int count = 0;
        for (const Record& record : records_) {
            // A record with few fields runs out of values early and stays sound in later rounds,
            // while the longer ones go on.
            if (const auto wild = WildIn(record, round)) {
                Json json = record.json;
                json.at(wild->first) = wild->second;
                Write(record.name, json.dump());
                ++count;
                if (isTold) {
                    std::cout << "  " << record.name << wild->first.to_string() << " = " << wild->second << std::endl;
                }
            }
        }
        return count;
    }

    void OpenEveryScreen() const {
        // Every group begins with an "enter", so a tap that finds no button spoils no more than
        // the rest of its own group.
        constexpr const char* kWays[] = {"enter",
                                         "tap Shop",
                                         "tap StaffTab",
                                         "tap GamesTab",
                                         "tap VipTab",
                                         "enter",
                                         "tap Missions",
                                         "tap Tag_2",
                                         "enter",
                                         "tap Bag",
                                         "tap Cell",
                                         "enter",
                                         "tap Menu",
                                         "tap Collection",
                                         "tap TrophiesTab",
                                         "enter",
                                         "tap ExtraCoin",
                                         "enter",
                                         "tap Deliver",
                                         "enter",
                                         "step 20",
                                         "enter club",
                                         "tap Team",
                                         "tap Third",
                                         "tap AreasTab",
                                         "enter club",
                                         "tap Sponsor",
                                         "enter club",
                                         "tap Ladder",
                                         "tap BestTab",
                                         "tap Prizes",
                                         "tap 320 20",
                                         "tap StrengthsTab",
                                         "enter club",
                                         "step 5",
                                         "enter viproom",
                                         "tap VipShop",
                                         "enter viproom",
                                         "tap VipRanking",
                                         "enter viproom",
                                         "tap VipGames",
                                         "enter viproom",
                                         "tap Income/Bubble",
                                         "enter branches",
                                         "tap ChengDu",
                                         "step 5",
                                         "tap Tabs/Assets",
                                         "tap Tabs/ShopManagers",
                                         "tap Card_1001",
                                         "enter branches",
                                         "tap ChengDu",
                                         "tap DoubleAward",
                                         "tap PopClose",
                                         "tap Tabs/FindShopManager",
                                         "enter branches",
                                         "tap ChengDu",
                                         "tap Tabs/EnemyStores",
                                         "tap Stamina",
                                         "enter branches",
                                         "tap Income",
                                         "enter",
                                         "step 10"};
        for (const char* const way : kWays) {
            Answer(way); // not every button is there with every value
            // Lets game time pass, so that a screen can come up and work with the wild values
            // before the next command.
            Answer("step 0.6");
        }
    }

    // Whatever the game has made of it, the next start takes it.
    static void ExpectReadable() {
        for (const auto& each : ReflectTools::All<AnyUserData>()) {
            // Asks for the JSON of each kind of record and feeds it to a fresh object, so the live
            // records stay as they are.
            const auto json = GameDataManager::RecordJson(each.name);
            EXPECT_TRUE(json && each.make()->FromJson(*json)) << each.name << " refuses what it wrote itself";
        }
    }

    std::vector<Record> records_;
};

TEST_F(WildValuesTest, NoValueInAFileStopsTheGame) {
    std::vector<std::size_t> rounds{5, 40, 77}; // a few seconds' worth
    const char* const wanted = std::getenv("CAFE_WILD_ROUNDS");
    if (wanted != nullptr) {
        std::size_t first = 0, last = 0;
        // "0 400" plays rounds 0 to 399. With fewer than two readable numbers the second stays 0,
        // and no round is played.
        std::istringstream(wanted) >> first >> last;
        rounds.clear();
        for (std::size_t round = first; round < last; ++round) {
            rounds.push_back(round);
        }
    }
    int cases = 0;
    for (const std::size_t round : rounds) {
        // A failure is reported together with the setting that plays just this round again.
        SCOPED_TRACE(Format("CAFE_WILD_ROUNDS=\"{} {}\"", round, round + 1));
        if (wanted != nullptr) {
            std::cout << "round " << round << std::endl;
        }
        const int count = Spoil(round, wanted != nullptr);
        // No record has a value left for this number. Higher numbers would find none either, and
        // the rounds are in rising order, so the test can stop.
        if (count == 0) {
            break;
        }
        cases += count;
        // Without a started game the screens can't be opened, so a failure here ends the test and
        // not just the round.
        ASSERT_EQ(Enter(), "");
        OpenEveryScreen();
        // Comes after the screens, so that it checks the records as the game has left them after
        // working with them.
        ExpectReadable();
        EXPECT_EQ(TakeErrors(), "");
    }
    std::cout << cases << " wild values" << std::endl;
}

} // namespace
} // namespace cafe
