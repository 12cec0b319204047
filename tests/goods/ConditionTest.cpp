#include "../QuietCafe.h"
#include "GoodsWorld.h"

#include "api/Computers.h"
#include "api/PcGames.h"
#include "api/Street.h"
#include "core/kinds/AffectTypeEnum.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "core/kinds/ESportsAreaTypeEnum.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "core/kinds/TeamMemberRankEnum.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {
namespace {

// A café that has come far: everything that conditions can ask of features.
struct Decorations : quiet::Decorations {
    // Two decorations are owned but only pc1 is in use, which tells owning from using: in the far
    // café unlockHallDec is met for desk, usingHallDec is not.
    bool HasDecoration(std::string_view id) const override { return id == "pc1" || id == "desk"; }
    std::string GetUsedDecoration(HallDecorateTypeEnum type) const override {
        return type == HallDecorateTypeEnum::PC1 ? "pc1" : "";
    }
    // The same for every kind of effect. Both values of needVIPCoinLimitRange must be below it: 10
    // and 20 pass, 21 and 1 don't.
    std::int64_t GetPurchasedAwardTotal(AffectTypeEnum) const override { return 21; }
};
struct Games : api::PcGames {
    // Chess is left out on purpose of the comparison: the new café has it and this one hasn't, so
    // a row can be met there and fail here.
    bool IsPurchased(std::string_view id) const override { return id == "go"; }
};
struct Computers : api::Computers {
    // One above the 299 that some rows set as their upper end, so those must fail.
    std::int64_t RunScore() const override { return 300; }
};
struct Street : api::Street {
    int Level() const override { return 3; }
};
struct Errands : quiet::Expatriates {
    bool IsCompeted(std::string_view id) const override { return id == "post"; }
};
struct Club : quiet::Club {
    bool IsUnlock() const override { return true; }
    // A member who isn't known has no rank at all, which differs from having the lowest one. The
    // rank given here is itself enough for a condition that names it.
    std::optional<TeamMemberRankEnum> MemberRank(std::string_view id) const override {
        return id == "li" ? std::optional(TeamMemberRankEnum::TheGloryOfTheGold) : std::nullopt;
    }
    // Other areas have no level, not level 0, so the row that asks for level 0 of the roof still
    // fails.
    std::optional<int> AreaTotalLevel(ESportsAreaTypeEnum area) const override {
        return area == ESportsAreaTypeEnum::PTArea ? std::optional(6) : std::nullopt;
    }
};
struct Matches : quiet::Matches {
    bool HasHistory(std::string_view id) const override { return id == "cup"; }
    // Lies on the upper end of the range 1 to 10, which therefore includes its ends, and just
    // outside 1 to 9.
    int BestRanking() const override { return 10; }
};
struct Branches : quiet::Branches {
    int UnlockCityProgress() const override { return 1; }
    // Asks by the enemy's own ID, while a condition gives its index in the city's list. Index 1
    // has to be turned into pk2 through the table before this can answer true.
    bool IsEnemyStoreBought(int city, std::string_view pkID) const override { return city == 0 && pkID == "pk2"; }
    // Both {0, 4} and {4, 9} are met with four stores, so each end of that range belongs to it.
    int BoughtEnemyStores() const override { return 4; }
    // Floors count from 0, so only the first two exist, both at level 10. A third has no level and
    // fails even when the condition asks for 0.
    std::optional<int> FloorLevel(int city, int floor) const override {
        return city == 0 && floor < 2 ? std::optional(10) : std::nullopt;
    }
    // With floors at level 10, a limit of 11 finds one that is not full and a limit of 10 finds
    // none.
    bool HasFloorBelow(int level) const override { return level > 10; }
};
struct VipRoom : quiet::VipRoom {
    bool IsUnlock() const override { return true; }
};

struct FarCafe {
    // Writes into the daily record, which nothing here takes back. The login days therefore stay
    // at 7 even after this object is gone.
    FarCafe() { GameDataManager::Record<DailyUserData>()._DailyHall.loginDays = 7; }

    api::StandIn<Decorations> decorations;
    api::StandIn<Games> games;
    api::StandIn<Computers> computers;
    api::StandIn<Street> street;
    api::StandIn<Errands> errands;
    api::StandIn<Club> club;
    api::StandIn<Matches> matches;
    api::StandIn<Branches> branches;
    api::StandIn<VipRoom> vipRoom;
};

struct ConditionTest : GoodsWorld {
    ConditionTest() {
        // The roof has a row of its own, so its condition fails for want of a level and not for
        // want of a table entry.
        Table<PB_ESportsAreaCfgs>("eSportsAreaCfgs { ID: 'gym' AreaType: 'PTArea' PopName: 'the gym' }"
                                  "eSportsAreaCfgs { ID: 'roof' AreaType: 'Roof' }");
        Table<PB_TeamMemberCfgs>("teamMemberCfgs { ID: 'li' NameID: 'Li' }");
        // The order of the enemies matters, since conditions name them by index: 0 is pk1 and 1 is
        // pk2.
        Json("SubbranchCfgs", R"({"subbranchCfgs": [
            {"ID": "c1", "OrderInMap": 0, "CityNameID": "Chengdu", "EnemyCfgs": [{"PKID": "pk1", "Name": "Tea"},
                                                                              {"PKID": "pk2", "Name": "Soup"}]}]})");
        // The tables are laid out before this start, and the goods are added after it, to the bag
        // that the tests then use. The rows count on 40 members and a single note.
        NextRun();
        GoodsBagUtility::VIP().Add(40);
        GoodsBagUtility::GetGoods("notes").Add(1);
    }
};

using Values = std::vector<std::string>;

TEST_F(ConditionTest, AllKinds) {
    ExpectError("ToImplement");
    ExpectError("needVIPRange");
    struct Case {
        // A kind may be given by name, in exact letters, or by number: "10" is needVIP. An empty
        // name, "NULL" and "Nil" are met in both cafés, whereas names that mean nothing are met in
        // neither.
        const char* kind;
        // How these are read depends on the kind. A score range may come in one value, as "100,0",
        // or in two; an upper end of 0 or an empty one sets no limit. When both forms are mixed,
        // as in "0,500" and "299", the second value wins: a score of 300 fails.
        Values values;
        bool isNew, isFar; // met by a new café, by one that has come far
    };
    // Missing values are not treated alike: needVIP and unlockGame are met without any, while
    // needFindHallDec and unlockSubbranchCity are not. Ranges of members, scores or ladder ranks
    // have rows on and just beyond their ends, so an end that is wrongly left out or let in shows
    // up.
    const Case cases[] = {
        {"", {}, true, true},
        {"NULL", {}, true, true},
        {"Nil", {"1"}, true, true},
        {"needvip", {"0"}, false, false}, // letters count
        {"nothing", {}, false, false},
        {"10", {"40"}, true, true}, // needVIP by its number
        {"11111", {}, false, false},
        {"needVIP", {"40"}, true, true},
        {"needVIP", {"41"}, false, false},
        {"needVIP", {}, true, true},
        {"needVIPRange", {"40", "50"}, true, true},
        {"needVIPRange", {"0", "40"}, true, true},
        {"needVIPRange", {"41", "50"}, false, false},
        {"needVIPRange", {"0"}, false, false},
        {"needVIPRange_UnlockESports", {"0", "50"}, false, true},
        {"needVIPRange_UnlockESports", {"0"}, false, false},
        {"needCoins", {"500"}, true, true},
        {"needCoins", {"501"}, false, false},
        {"needOpenday", {"1"}, true, true},
        {"needOpenday", {"7"}, false, true},
        {"needOpenday", {"8"}, false, false},
        {"unlockHallDec", {"desk"}, true, true},
        {"unlockHallDec", {"pc1"}, false, true},
        {"unlockHallDec", {""}, false, false},
        {"unlockGame", {"chess"}, true, false},
        {"unlockGame", {"go", "unknown"}, false, true},
        {"unlockGame", {}, true, true},
        {"unlockESport", {}, false, true},
        {"unlockVIPRoom", {}, false, true},
        {"UnlockVIPRoom", {}, false, true},
        {"needConsumeItem", {"notes"}, true, true},
        {"needConsumeItem", {"notes", "2"}, false, false},
        {"needConsumeItem", {"ball", "0"}, false, false}, // never seen one
        {"usingHallDec", {"desk"}, true, false},
        {"usingHallDec", {"pc1"}, false, true},
        {"doneExpatriates", {"post"}, false, true},
        {"getChampion", {"cup"}, false, true},
        {"needESportsRankEGreaterThan", {"li", "TheGloryOfTheGold"}, false, true},
        {"needESportsRankEGreaterThan", {"li", "LuxuriousPlatinum"}, false, false},
        {"needESportsRankEGreaterThan", {"li", "Gold"}, false, false},
        {"needESportsRankEGreaterThan", {"li"}, false, false},
        {"outsideDecLevel", {"1"}, true, true},
        {"outsideDecLevel", {"3"}, false, true},
        {"needScoreRange", {"100,0"}, false, true},
        {"needScoreRange", {"100", ""}, false, true},
        {"needScoreRange", {"100,299"}, false, false},
        {"needScoreRange", {"", "500"}, true, true},
        {"needScoreRange", {"0,500", "299"}, true, false},
        {"needScoreRange", {}, false, false},
        {"ESportsArea", {"gym", "6"}, false, true},
        {"ESportsArea", {"gym", "7"}, false, false},
        {"ESportsArea", {"gym", "x"}, false, false},
        {"ESportsArea", {"gym"}, false, false},
        {"ESportsArea", {"roof", "0"}, false, false},
        {"needVIPCoinLimitRange", {"10", "19"}, true, true}, // both have to be less than the total
        {"needVIPCoinLimitRange", {"10", "20"}, false, true},
        {"needVIPCoinLimitRange", {"21", "1"}, false, false},
        {"needVIPCoinLimitRange", {"1"}, false, false},
        {"needDecUnlock", {"desk", ""}, true, true},
        {"needDecUnlock", {"desk"}, false, false},
        {"needFindHallDec", {"table", "desk"}, true, true},
        {"needFindHallDec", {"table"}, false, false},
        {"needFindHallDec", {"unknown"}, false, false},
        {"needFindHallDec", {"egg"}, false, false}, // which can be found when the chicken can
        {"needFindHallDec", {"twins"}, true, true},
        {"needFindHallDec", {}, false, false},
        {"ladderRankBetween", {"1", "10"}, false, true},
        {"ladderRankBetween", {"1", "9"}, false, false},
        {"ladderRankBetween", {"1"}, false, false},
        {"unlockSubbranchCity", {"0"}, true, true},
        {"unlockSubbranchCity", {"1"}, false, true},
        {"unlockSubbranchCity", {}, false, false},
        {"unlockCityEnemy", {"0", "1"}, false, true},
        {"unlockCityEnemy", {"0", "0"}, false, false},
        {"unlockCityEnemy", {"0", "2"}, false, false},
        {"unlockCityEnemy", {"0"}, false, false},
        {"unlcokCityFloorLevel", {"0", "1", "10"}, false, true},
        {"unlcokCityFloorLevel", {"0", "1", "11"}, false, false},
        {"unlcokCityFloorLevel", {"0", "2", "0"}, false, false},
        {"unlcokCityFloorLevel", {"0", "1"}, false, false},
        {"unlcokBranchRange", {"0", "4"}, true, true},
        {"unlcokBranchRange", {"4", "9"}, false, true},
        {"needUnlockSubbranch", {}, false, true},
        {"needSubbranchFloorNotFull", {"0", "11"}, false, true},
        {"needSubbranchFloorNotFull", {"0", "10"}, false, false},
        {"needSubbranchFloorNotFull", {"11"}, false, false},
    };
    // Gathers the kinds that the rows name, each once however many rows it has. The count at the
    // end thus fails when a kind loses its last row.
    std::set<ConditionTypeEnum> kinds;
    // The new café has to come first, because the login days that FarCafe sets would remain for
    // it.
    for (const bool isFar : {false, true}) {
        std::optional<FarCafe> far;
        if (isFar) {
            far.emplace();
        }
        for (const Case& each : cases) {
            std::string values;
            for (const std::string& value : each.values) {
                values += " " + value;
            }
            const bool isMet = ConditionHelper::IsMeetCondition(DefaultConditioin(each.kind, each.values));
            EXPECT_EQ(isMet, isFar ? each.isFar : each.isNew) << (isFar ? "far: " : "new: ") << each.kind << values;
            // Names that can't be read as a kind are judged above but don't count here.
            if (const auto kind = ConditionHelper::ParseType(each.kind)) {
                kinds.insert(*kind);
            }
        }
    }
    EXPECT_EQ(kinds.size(), 28U + 1); // and the one that doesn't exist
}

TEST_F(ConditionTest, Lists) {
    const std::vector<ICondition> conditions{
        {ConditionTypeEnum::needVIP, "1"}, {ConditionTypeEnum::needCoins, "900"}, {ConditionTypeEnum::needVIP, "99"}};
    EXPECT_FALSE(ConditionHelper::IsMeetCondition(conditions));
    // The answer points into the list that was passed, so it is compared by address and is good
    // only as long as that list. With 40 members and 500 coins the first condition is met; the
    // second and third are not, and the earlier one is given.
    EXPECT_EQ(ConditionHelper::GetNotMeetCondition(conditions), &conditions[1]);
    // An empty list asks for nothing and is met.
    EXPECT_TRUE(ConditionHelper::IsMeetCondition(std::vector<ICondition>()));
    EXPECT_TRUE(ConditionHelper::IsMeetCondition(ConditionTypeEnum::needVIP, "40"));
}

TEST_F(ConditionTest, Texts) {
    // Two rows have no words and log that: needvip, whose letters match no kind, and needOpenday,
    // which can be judged but not put into words.
    ExpectError("condition=needvip");
    ExpectError("conditionType=needOpenday");
    // The numbers in braces name the arguments, so a text may turn their order round: in "{1}
    // above {0}" the rank is argument 0 and the member argument 1, which gives "Li above Gold".
    const std::pair<const char*, const char*> texts[] = {
        {"Common_Condition_NeedCoins_Format1", "{0} coins"},
        {"Common_Condition_UnlockHallDec_Prefix", "Own: "},
        {"Common_PieceOfDesk_Format2", "{0} at {1}"},
        {"UI_Tag_Desk1", "No. 1"},
        {"UI_Tag_Desk2", "No. 2"},
        {"Common_Condition_UsingHallDec_Format1", "Use {0}"},
        {"Common_Condition_GetChampion_Format1", "Win {0}"},
        {"Common_Condition_NeedESportsRankEGreaterThan_Format1", "{1} above {0}"},
        {"Common_TheGloryOfTheGold", "Gold"},
        {"Common_Condition_NeedScore_Format1", "at least {0}"},
        {"Common_Condition_NeedScoreRange_Format2", "{0} to {1}"},
        {"UI_TrainingLevel_Format2", "{0} level {1}"},
        {"UI_needBuyBranch_Format2", "{0}: buy {1}"},
    };
    for (const auto& [id, words] : texts) {
        Text(id, words);
    }
    // The texts have to be laid out before this start, like the tables in the constructor.
    NextRun();
    // Floors are counted from 0 in the values but from 1 in the words, so floor 1 reads as the
    // second. A score range whose upper end is 0 or 9999999 is told as "at least", without that
    // end. A rank condition that lacks its rank gives an empty text.
    const std::tuple<const char*, Values, const char*> cases[] = {
        {"nil", {}, ""},
        {"needvip", {"3"}, ""},
        {"needVIP", {"30"}, "30 members"},
        {"needCoins", {"5"}, "5 coins"},
        {"unlockHallDec", {"desk", "none", "table"}, "Own: Desk at No. 1,Table at No. 2"},
        {"unlockHallDec", {"desk", "none"}, "Own: Desk at No. 1,"},
        {"usingHallDec", {"desk"}, "Use Desk at No. 1"},
        {"getChampion", {"cup"}, "Win the cup"},
        {"needESportsRankEGreaterThan", {"li", "TheGloryOfTheGold"}, "Li above Gold"},
        {"needESportsRankEGreaterThan", {"li"}, ""},
        {"outsideDecLevel", {"4"}, "需要店外设施等级大于4"},
        {"needScoreRange", {"10,20"}, "10 to 20"},
        {"needScoreRange", {"10", "30"}, "10 to 30"},
        {"needScoreRange", {"2760,9999999"}, "at least 2760"},
        {"needScoreRange", {"10,0"}, "at least 10"},
        {"ESportsArea", {"gym", "3"}, "the gym level 3"},
        {"UnlockVIPRoom", {}, "需要解锁包间"},
        {"unlockSubbranchCity", {"0"}, "需要解锁城市 Chengdu"},
        {"unlockCityEnemy", {"0", "1"}, "Chengdu: buy Soup"},
        {"unlcokCityFloorLevel", {"0", "1", "20"}, "需要Chengdu的第2层达到20级"},
        {"unlcokBranchRange", {"1", "9"}, "分店总数需要在1-9之间"},
        {"needOpenday", {"3"}, ""},
    };
    for (const auto& [kind, values, text] : cases) {
        // Runs without a FarCafe: the words come from the tables and texts, whether or not the
        // condition is met.
        EXPECT_EQ(ConditionHelper::ConvertToString(DefaultConditioin(kind, values)), text) << kind;
    }
}

} // namespace
} // namespace cafe
