/*
 * Compares values in the packed tables with each other: numbers and levels within a record, ids
 * and bands across records, missions, prizes and materials across tables. Checks on fields walk
 * the data with VisitAll and pick fields by name; others go through named tables and often gather
 * values in maps or sets before comparing them. Mismatches mostly go into a Findings object, so
 * one run can show many, while some tests use gtest's assertions directly. Near the end the real
 * loader runs and its log is compared, and the start settings are tested for a café that can open.
 */
#include "../TestLog.h"
#include "Content.h"

#include "engine/base/Log.h"
#include "engine/files/Bundles.h"
#include "startup/GameDataManager.h"

#include <gtest/gtest.h>
#include <regex>

// Numbers and records that have to fit together before the café can run on them.
namespace cafe {
namespace {

using Json = Content::Json;
using Names = Content::Names;

// Lists of field names decide what is asked of a value: a plain number, a pair in rising order, or
// a pair in whatever order. A field in none of them is passed over, so a new numeric field has to
// be added here. A name with a dot, such as ItemList.Value, counts just under that parent.
TEST(ContentSenseTest, NumbersAreNumbers) {
    const Names numbers =
        Words("PlayTime PayCoins LevelUpConsumeCoins ComeWeight TipAmount TrainTime "
              "TrainAwardExp PlaceAwardPerMin ShowStars RankUp NeedGoodsCount1 NeedGoodsCount2 NeedGoodsCount3 "
              "LevelNeedExp Combat TrainCD LevelUpFromPrevCD GoodsCount GoodsCount1 GoodsCount2 GoodsCount3 Pow "
              "ReduceTrainTime MatchTimes DegreeParams1 DegreeParams2 EnrollNeedCoin PracticeNeedCoin Level "
              "LevelUpPrice NeedConsumeCount1 NeedConsumeCount2 NeedConsumeCount3 ItemList.Value ShowCount "
              "AddLotteryNumCondition IncomeX IncomeY ProductiontimeX ProductiontimeY PayX PayY LevelUpTimeX "
              "LevelUpTimeY RankupGoodsCount1 RankupGoodsCount2 RankupGoodsCount3 BranchPKCfgs.Value Value2 Value3 "
              "RoundsType PKDebrisPoolCfgs.Value PopupEventCfgs.Value2 TutorialMissionCfgs.Value2 "
              "AchievementCfgs.ActionValue QTEBaronParams QTETurretParams QTEGrassParams QTEUltParams TopMovePararms");
    const Names ranges =
        Words("ScoreRange CreateCusDelayRange RandomCount Ranking RankingOffset RankingOffsetBeAttack BattlePointRange "
              "OperationRange SupportRange ConsciousnessRange CoordinationRange ScoreBlock1 ScoreBlock2 ScoreBlock3 "
              "ScoreBlock4 ScoreBlock5 TargetScore1 TargetScore2 TargetScore3 TargetScore4 TargetScore5 OpenBuyTime "
              "RandomValue");
    const Names weights = Words("TipProbWeightRange ConsumeWeightsRange");
    const Names whole = Words("Pow RankUp GoodsCount"); // a fraction would count as nothing
    Findings findings;
    VisitAll([&](const Field& field) {
        const std::vector<std::string> values = List(field.record, field.name);
        const bool isRange = field.IsIn(ranges), isWeights = field.IsIn(weights);
        if (!isRange && !isWeights && !field.IsIn(numbers)) {
            return;
        }
        for (const std::string& value : values) {
            // Empty entries pass this step. For the whole fields the point itself is what counts,
            // so "2.5" and also "2.0" are reported.
            if (!value.empty() && (!ToNumber(value) || (field.IsIn(whole) && value.find('.') != std::string::npos))) {
                findings.Add(field.place, "no number: " + value);
                return;
            }
        }
        const bool mayBeOne = field.parent == "PcComponentCfgs"; // a score without chance
        // A list of another length ends in this branch, which keeps front and back below from an
        // empty list. With a single allowed value both are the same element, so the order can't be
        // wrong. Equal ends such as 5 and 5 pass.
        if ((isRange || isWeights) && values.size() != 2 && !(mayBeOne && values.size() == 1)) {
            findings.Add(field.place, "2 numbers are needed, not " + std::to_string(values.size()));
        } else if (isRange && *ToNumber(values.front()) > *ToNumber(values.back())) {
            findings.Add(field.place, "the first number is the lower one");
        }
    });
}

// Levels follow each other without gaps, whatever they begin with.
TEST(ContentSenseTest, LevelsHaveNoGaps) {
    Findings findings;
    // Compares each level with the one before it, so the first is free: 3, 4, 5 passes, while 1,
    // 2, 4 gives "level 4 follows 2". Nothing is sorted, so the order in the table counts as well.
    const auto check = [&](const std::string& place, const std::vector<std::string>& levels) {
        for (std::size_t i = 1; i < levels.size(); ++i) {
            if (ToNumber(levels[i]).value_or(0) != ToNumber(levels[i - 1]).value_or(0) + 1) {
                findings.Add(place, "level " + levels[i] + " follows " + levels[i - 1]);
            }
        }
    };
    const Names lists = Words("GameLVs StaffLVs Lvs Intensifys Lv");
    VisitAll([&](const Field& field) {
        if (field.IsIn(lists)) {
            std::vector<std::string> levels;
            for (const Json& level : field.value) {
                // A record without Level counts as 0. At the head of a list that fits before 1;
                // further down it breaks the row.
                levels.push_back(Text(level, "Level").empty() ? "0" : Text(level, "Level"));
            }
            check(field.place, levels);
        }
    });
    // These tables have one top-level record per level, so the levels are gathered by the group
    // field first. Groups may be mixed in the table, as long as the levels inside a group rise.
    for (const auto& [table, group] : {std::pair("HallOutsideCfgs", ""), std::pair("PcComponentCfgs", "ItemType"),
                                       std::pair("NewMOBARuneLevelUpCfgs", "RuneType")}) {
        std::map<std::string, std::vector<std::string>> levels;
        for (const Json& record : Content::Get().Table(table)) {
            levels[Text(record, group)].push_back(Text(record, "Level").empty() ? "0" : Text(record, "Level"));
        }
        for (const auto& [name, list] : levels) {
            check(table + std::string(" ") + name, list);
        }
    }
}

TEST(ContentSenseTest, GoodsHaveOneMeaning) {
    Findings findings;
    std::map<std::string, std::string> owners;
    for (const char* table : {"InBagItemCfgs", "HallDecoratCfgs", "VipRoomDecCfgs", "PcGameCfgs", "StaffCfgs"}) {
        for (const Json& record : Content::Get().Table(table)) {
            // emplace leaves an existing entry alone, so owner stays the first table that used the
            // ID. An ID that stands twice in one table is caught too.
            const auto [owner, isNew] = owners.emplace(Text(record, "ID"), table);
            if (!isNew) {
                findings.Add(Place(table, record), "is in " + owner->second + " already");
            }
        }
    }
    for (const std::string& id : Words("goods_gold goods_vip goods_exp goods_coin goods_chip goods_mobadebris "
                                       "goods_reputation goods_diamond item1001 item1002 item1003 item1004 item1005 "
                                       "item2001 item2002 item2003 item2004")) {
        if (Content::Get().HasTable("InBagItemCfgs") && !owners.contains(id)) {
            findings.Add("InBagItemCfgs " + id, "the game gives this and the bag can't hold it");
        }
    }
}

// Bands of scores or ranks that touch each other.
TEST(ContentSenseTest, BandsHaveNoHoles) {
    Findings findings;
    for (const auto& [table, field] :
         {std::pair("HardwareGameMatCfgs", "ScoreRange"), std::pair("NewMOBALadderEnemyCfgs", "Ranking")}) {
        // The map sorts the bands by their lower end, so their order in the table doesn't matter.
        std::map<double, std::pair<double, std::string>> bands;
        for (const Json& record : Content::Get().Table(table)) {
            const std::vector<std::string> band = List(record, field);
            if (band.size() == 2) {
                bands[ToNumber(band[0]).value_or(0)] = {ToNumber(band[1]).value_or(0), Place(table, record)};
            }
        }
        // Upper end of the band before, null for the first one, whose start is therefore free. It
        // points into the map, which isn't changed during the loop.
        const double* end = nullptr;
        for (const auto& [low, band] : bands) {
            // After 1 to 100 the next band has to begin at 101. With 103 there is a hole and with
            // 90 an overlap; both are reported.
            if (end != nullptr && low != *end + 1) {
                findings.Add(band.second, "begins at " + std::to_string(static_cast<int>(low)) +
                                              ", the one before ends at " + std::to_string(static_cast<int>(*end)));
            }
            end = &band.first;
        }
    }
}

// What the bag says of a day's limit is the lottery wheel's.
TEST(ContentSenseTest, TheBagKnowsTheWheelsLimits) {
    std::map<std::string, std::set<double>> limits;
    for (const Json& prize : Content::Get().Table("VipGameLotteryCfgs")) {
        limits[Text(prize, "GoodsID")].insert(ToNumber(Text(prize, "DayLimit")).value_or(0));
    }
    Findings findings;
    for (const Json& item : Content::Get().Table("InBagItemCfgs")) {
        // For an item the wheel doesn't have, operator[] makes an empty set, which leads to limit
        // 0.
        const std::set<double>& wheel = limits[Text(item, "ID")];
        // The set is sorted, so begin is the smallest limit and rbegin the greatest. Limits 3 and
        // 5 give 5, but 0 and 5 give 0: one entry with 0 decides for the item.
        const double limit = wheel.empty() || *wheel.begin() == 0 ? 0 : *wheel.rbegin();
        if (ToNumber(Text(item, "DayLimit")).value_or(0) != limit) {
            findings.Add(Place("InBagItemCfgs", item), "the wheel's DayLimit is " + std::to_string(limit));
        }
    }
}

// A mission that stands twice in a day's list looks like a mistake: of each kind one is open at a time.
TEST(ContentSenseTest, MissionsOfAKindExcludeEachOther) {
    std::map<std::string, std::vector<const Json*>> kinds;
    for (const Json& mission : Content::Get().Table("DailyMissionCfgs")) {
        kinds[Text(mission, "ActionType")].push_back(&mission);
    }
    // Cuts an id at its last underscore: "a_b_1" and "a_b_2" both become "a_b". An id without one
    // stays whole, as rfind then gives npos.
    const auto things = [](const std::string& id) { return id.substr(0, id.rfind('_')); };
    Findings findings;
    for (const auto& [kind, missions] : kinds) {
        // Neighbours within a kind are compared, so the order of the table matters: missions whose
        // bands follow each other have to be written in that order.
        for (std::size_t i = 1; i < missions.size(); ++i) {
            const Json &before = *missions[i - 1], &mission = *missions[i];
            const std::string condition = Text(mission, "UnlockConditionType");
            const std::vector<std::string> last = List(before, "UnlockConditionValue"),
                                           now = List(mission, "UnlockConditionValue");
            // Two bands exclude each other when one ends before the other begins: 1 to 5 and 6 to
            // 10 do, 1 to 5 and 5 to 10 don't, as both hold 5. The values of needVIPCoinLimitRange
            // aren't read as such a band.
            const bool isRange = last.size() == 2 && now.size() == 2 && condition != "needVIPCoinLimitRange" &&
                                 (ToNumber(last[1]) < ToNumber(now[0]) || ToNumber(now[1]) < ToNumber(last[0]));
            // Two different lists whose first ids match up to the last underscore count as
            // exclusive. Equal lists would hold at the same time and don't.
            const bool isPlace = condition == "usingHallDec" && last != now && things(last.at(0)) == things(now.at(0));
            if (condition != Text(before, "UnlockConditionType") || (!isRange && !isPlace)) {
                findings.Add(Place("DailyMissionCfgs", mission), "may stand beside the one before it");
            }
        }
    }
}

// Missions that grow with the player's rank or stores: at each number there is one.
TEST(ContentSenseTest, MissionsGrowWithoutGaps) {
    std::size_t rivals = 0;
    for (const Json& city : Content::Get().Table("SubbranchCfgs")) {
        rivals += Records(city, "EnemyCfgs").size();
    }
    double lastRank = 0;
    for (const Json& band : Content::Get().Table("NewMOBALadderEnemyCfgs")) {
        lastRank = std::max(lastRank, ToNumber(List(band, "Ranking").at(1)).value_or(0));
    }
    for (const auto& [kind, last] :
         {std::pair("unlcokBranchRange", static_cast<double>(rivals)), std::pair("ladderRankBetween", lastRank)}) {
        // The inner map leads from a band's lower end to its upper one and is sorted by the lower,
        // so the order of missions in the table is free.
        std::map<std::string, std::map<double, double>> missions; // by what is to be done
        for (const Json& mission : Content::Get().Table("DailyMissionCfgs")) {
            if (Text(mission, "UnlockConditionType") == kind) {
                const std::vector<std::string> band = List(mission, "UnlockConditionValue");
                missions[Text(mission, "ActionType")][ToNumber(band.at(0)).value_or(0)] =
                    ToNumber(band.at(1)).value_or(0);
            }
        }
        for (const auto& [action, bands] : missions) {
            double next = 1;
            // Bands 1 to 3 and 4 to 6 move next from 1 to 4 and then to 7. A third one beginning
            // at 8 leaves a gap, one beginning at 6 overlaps; both fail. After a failure next
            // still follows the band just read.
            for (const auto& [least, most] : bands) {
                EXPECT_EQ(least, next) << action;
                next = most + 1;
            }
            // The last number itself may stay uncovered: with last 10, bands up to 9 give next 10
            // and pass, those up to 8 give 9 and fail.
            EXPECT_GE(next, last) << action; // at the very end nothing may be left to do
        }
    }
}

// Else its pop has a line that reads "None".
TEST(ContentSenseTest, WhatTheBagHoldsIsGoodForSomething) {
    Findings findings;
    for (const Json& item : Content::Get().Table("InBagItemCfgs")) {
        if (Text(item, "AffectDescriptionID").empty()) {
            findings.Add(Place("InBagItemCfgs", item), "doesn't say what it is for");
        }
    }
}

TEST(ContentSenseTest, RecordsThatStandTogether) {
    const Content& content = Content::Get();
    Findings findings;
    for (const auto& [table, field] :
         {std::pair("TutorialMissionCfgs", "Order"), std::pair("ShopManagerCfgs", "UnlockGoodsID"),
          std::pair("LocalNotificationCfgs", "IntID"), std::pair("SubbranchCfgs", "OrderInMap")}) {
        // Made anew for each table, as equal values in different tables don't clash. A record
        // without the field counts as an empty value, so two of those are reported.
        Names seen;
        for (const Json& record : content.Table(table)) {
            if (!seen.insert(Text(record, field)).second) {
                findings.Add(Place(table, record), std::string(field) + " " + Text(record, field) + " stands twice");
            }
        }
    }
    for (const Json& record : content.Table("LocalNotificationCfgs")) {
        if (ToNumber(Text(record, "Delay")).value_or(0) < 1) {
            findings.Add(Place("LocalNotificationCfgs", record), "Delay is at least 1");
        }
    }
    for (const Json& game : content.Table("VipGameCfgs")) {
        if (Records(game, "ScoreRank").size() != 1) {
            findings.Add(Place("VipGameCfgs", game), "needs one ScoreRank");
        }
        const std::vector<std::string> wheel = List(game, "LotteryIDs");
        Names always; // what it can bring, whatever the player has furnished
        for (const Json& entry : content.Table("VipGameLotteryCfgs")) {
            // Either field being filled is enough to leave the entry out, even if the wheel lists
            // it.
            if (std::ranges::count(wheel, Text(entry, "ID")) > 0 && Text(entry, "UnlockCondition").empty() &&
                Text(entry, "UnlockValue").empty()) {
                always.insert(Text(entry, "GoodsID"));
            }
        }
        for (const Json& prize : Records(game, "Practice")) {
            if (!always.contains(Text(prize, "Goodsid"))) {
                findings.Add(Place("VipGameCfgs", game), "can't always bring " + Text(prize, "Goodsid"));
            }
        }
    }
    for (const Json& match : content.Table("ESportsMatchCfgs")) {
        for (const Json& practice : Records(match, "Practice")) {
            if (Text(practice, "ID") != Text(match, "ID")) {
                findings.Add(Place("ESportsMatchCfgs", match),
                             "a practice reward of another match: " + Text(practice, "ID"));
            }
        }
    }
    for (const Json& contest : content.Table("BranchPKCfgs")) {
        if (List(contest, "RoundsType").size() != List(contest, "EnemyIds").size()) {
            findings.Add(Place("BranchPKCfgs", contest), "needs a rival for each round");
        }
    }
    for (const Json& city : content.Table("SubbranchCfgs")) {
        for (const Json& debris : Records(city, "PkDebrisCfgs")) {
            const Json& pool = content.Table("PKDebrisPoolCfgs");
            if (std::none_of(pool.begin(), pool.end(),
                             [&](const Json& entry) { return Text(entry, "PKID") == Text(debris, "DebrisPool"); })) {
                findings.Add(Place("SubbranchCfgs", city), "no pool " + Text(debris, "DebrisPool"));
            }
        }
    }
}

// "Mia" and "Mia the Painter" would be one person.
TEST(ContentSenseTest, ManagersHaveNamesOfTheirOwn) {
    const Content& content = Content::Get();
    Findings findings;
    for (const char* table : {"CustomerCfgs", "SpecialCustomerCfgs", "StaffCfgs", "TeamMemberCfgs"}) {
        for (const Json& person : content.Table(table)) {
            // Names are compared language by language, since two people may differ in one and
            // coincide in another. A person without a text row gives empty names and is passed
            // over.
            const Json& names = content.TextRow(Text(person, "NameID"));
            for (const Json& manager : content.Table("ShopManagerCfgs")) {
                for (const auto& [language, word] : content.TextRow(Text(manager, "Name")).items()) {
                    const std::string name = word, other = Text(names, language);
                    // Both directions are tried because either name may be the longer one. Parts
                    // of words count too: "Li" is found in "Lily". An empty name of the person is
                    // ruled out first, as find would see it in every text.
                    if (!other.empty() && (other.find(name) != other.npos || name.find(other) != name.npos)) {
                        findings.Add(Place("ShopManagerCfgs", manager), Format("{}: {} and {}", language, name, other));
                    }
                }
            }
        }
    }
}

// The head teacher's clues: who copies a guest's row gives him others, or nobody can tell the two apart.
TEST(ContentSenseTest, CluesFitOneGuest) {
    Findings findings;
    // The key is the set of clues, so order and repetition don't matter: a, b and b, a are the
    // same. emplace keeps the guest who had them first, and the finding names him.
    std::map<Names, std::string> guests;
    for (const Json& guest : Content::Get().Table("CustomerCfgs")) {
        for (const Json& clues : Records(guest, "Tags")) {
            const std::vector<std::string> tags = List(clues, "TagIDs");
            const auto [other, isNew] = guests.emplace(Names(tags.begin(), tags.end()), Text(guest, "ID"));
            if (!isNew) {
                findings.Add(Place("CustomerCfgs", guest), "has the clues of " + other->second);
            }
        }
    }
}

// What the bag says of a material's sources is what these bring.
TEST(ContentSenseTest, MaterialsComeFromWhereTheBagSays) {
    const std::map<std::string, std::vector<const char*>> sources = {
        {"From_Errands", {"ExpatriatesCfgs", "ESportsMatchCfgs", "VipGameLotteryCfgs"}},
        {"From_ErrandsAndHunts", {"ExpatriatesCfgs", "ESportsMatchCfgs", "VipGameLotteryCfgs"}},
        {"From_ErrandsAndSponsors", {"ExpatriatesCfgs", "ESportsMatchCfgs", "SponsorCfgs", "VipGameLotteryCfgs"}},
        {"From_Matches", {"ESportsMatchCfgs", "SponsorCfgs"}},
        {"From_VipGames", {"VipGameLotteryCfgs"}},
    };
    Findings findings;
    for (const Json& item : Content::Get().Table("InBagItemCfgs")) {
        const auto named = sources.find(Text(item, "AccessDescriptionID"));
        // An item whose text isn't listed above gets an empty list and so no check. The
        // conditional yields a vector of its own, which lives as long as the loop.
        for (const char* table : named == sources.end() ? std::vector<const char*>() : named->second) {
            // Searches the whole table as text, so the name of the field doesn't matter. The
            // quotes make the id a complete string: "item1" isn't found in "item10".
            if (Content::Get().Table(table).dump().find('"' + Text(item, "ID") + '"') == std::string::npos) {
                findings.Add(Place("InBagItemCfgs", item), std::string("isn't in ") + table);
            }
        }
    }
}

// The bell tells of what has been found. Only what takes materials is shown before, for they have to be gathered.
TEST(ContentSenseTest, WhatIsAnnouncedWaitsForNoMoreMembers) {
    const Content& content = Content::Get();
    const std::vector<std::string> furnished = List(content.Table("GameSettings").front(), "DefaultDecorationsIDs");
    // The greatest needVIP among a record's conditions, for that is when the last of them is met.
    // Conditions for 10 and 25 members give 25, none at all gives 0.
    const auto members = [](const Json& record, const char* conditions) {
        double most = 0;
        for (const Json& condition : Records(record, conditions)) {
            if (Text(condition, "Type") == "needVIP") {
                most = std::max(most, ToNumber(List(condition, "Value").at(0)).value_or(0));
            }
        }
        return most;
    };
    // True when each find condition is a decoration the café has from the start. For a piece
    // without Finds all_of has nothing to refuse and gives true, so such a piece isn't reported.
    const auto isOnSaleInNewCafe = [&](const Json& piece) {
        const Json& finds = Records(piece, "Finds");
        return std::all_of(finds.begin(), finds.end(), [&](const Json& find) {
            return Text(find, "Type") == "unlockHallDec" &&
                   std::find(furnished.begin(), furnished.end(), List(find, "Value").at(0)) != furnished.end();
        });
    };
    Findings findings;
    for (const Json& piece : content.Table("HallDecoratCfgs")) {
        const bool takesMaterials = Records(piece, "BuyConsumes").size() > 1;
        // Found at 10 members and sold at 25 is reported; equal numbers are fine.
        if (!takesMaterials && !isOnSaleInNewCafe(piece) && members(piece, "Finds") < members(piece, "Unlocks")) {
            findings.Add(Place("HallDecoratCfgs", piece), "is found before it can be bought");
        }
    }
    for (const Json& person : content.Table("StaffCfgs")) {
        const Json& levels = Records(person, "StaffLVs");
        // front below needs an element, so a person without levels is reported and left here.
        if (levels.empty()) {
            findings.Add(Place("StaffCfgs", person), "has no StaffLVs: nobody can hire without the first");
            continue;
        }
        const double hiring = ToNumber(Text(levels.front(), "LevelUpNeedMembers")).value_or(0);
        // Without Finds, members would give 0 and look too early, so those people are left out.
        if (!Records(person, "Finds").empty() && members(person, "Finds") < hiring) {
            findings.Add(Place("StaffCfgs", person), "applies before anybody can hire");
        }
    }
}

TEST(ContentSenseTest, TheGameTakesThemWithoutAWord) {
    engine::Bundles bundles(Content::Folder());
    EXPECT_NO_THROW(GameDataManager::LoadConfig());
    // Comes before the log is taken, so that whatever the disposal logs is compared too.
    Singletons::DisposeAll();
    const std::string log = TakeLog();
    // regex_match wants the whole log to be this one line, so an additional warning fails the
    // test; just the time may differ.
    EXPECT_TRUE(std::regex_match(log, std::regex("==FromProtoBuf Config Load total: \\d+ ms\n"))) << log;
}

// A new café needs a seat, a game, and somebody who comes in.
TEST(ContentSenseTest, ANewGameCanBegin) {
    const Content& content = Content::Get();
    ASSERT_FALSE(content.Table("GameSettings").empty());
    const Json& settings = content.Table("GameSettings").front();
    const auto lists = [&](const char* field, const std::string& id) {
        const auto list = List(settings, field);
        return std::find(list.begin(), list.end(), id) != list.end();
    };
    // Judges a condition by the start settings. Types that aren't listed count as unmet, so a
    // customer who depends on one can't prove that somebody comes.
    const auto isMet = [&](const Json& condition) {
        const std::string type = Text(condition, "Type");
        const std::vector<std::string> values = List(condition, "Value");
        const double members = ToNumber(Text(settings, "DefaultVIP")).value_or(0);
        const auto all = [&](const char* field) {
            return std::all_of(values.begin(), values.end(), [&](const std::string& id) { return lists(field, id); });
        };
        // A value that is no number counts as 1. With DefaultVIP 5, needVIP 5 is met and 6 isn't.
        return (type == "needVIP" && ToNumber(values.at(0)).value_or(1) <= members) ||
               (type == "needVIPRange" && ToNumber(values.at(0)).value_or(1) <= members) ||
               (type == "unlockGame" && all("DefaultGameIDs")) ||
               ((type == "unlockHallDec" || type == "usingHallDec") && all("DefaultDecorationsIDs"));
    };
    const auto& customers = content.Table("CustomerCfgs");
    EXPECT_TRUE(std::any_of(customers.begin(), customers.end(), [&](const Json& customer) {
        const Json& come = Records(customer, "Come");
        // Without Come conditions all_of is true and the weight alone decides. One such customer
        // is enough.
        return ToNumber(Text(customer, "ComeWeight")).value_or(0) > 0 && std::all_of(come.begin(), come.end(), isMet);
    })) << "no customer comes into a new café";

    Names places;
    for (const Json& decorate : content.Table("HallDecoratCfgs")) {
        if (lists("DefaultDecorationsIDs", Text(decorate, "ID"))) {
            places.insert(Text(decorate, "DecType"));
        }
    }
    for (const char* place : {"Counter", "Entrance"}) {
        EXPECT_TRUE(places.contains(place)) << "a new café has no " << place;
    }
    bool hasSeat = false;
    for (int i = 1; i <= 6; ++i) {
        // Desk and computer have to carry the same number: Desk2 with PC2 is a seat, Desk2 with
        // PC3 isn't.
        hasSeat |= places.contains("Desk" + std::to_string(i)) && places.contains("PC" + std::to_string(i));
    }
    EXPECT_TRUE(hasSeat) << "a new café has no desk with a computer";
    EXPECT_FALSE(List(settings, "DefaultGameIDs").empty()) << "a new café has no game";
}

} // namespace
} // namespace cafe
