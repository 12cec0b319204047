#include "Content.h"

#include "core/Kinds.h"
#include "engine/base/Log.h"
#include "engine/files/Bundles.h"
#include "startup/GameDataManager.h"

#include <charconv>
#include <gtest/gtest.h>
#include <optional>
#include <regex>
#include <sstream>

// Looks for whatever a designer's table promises and the game then doesn't find.
namespace cafe {
namespace {

using Json = Content::Json;
using Names = Content::Names;

Names Words(const char* text) {
    std::istringstream in(text);
    return {std::istream_iterator<std::string>(in), {}};
}

std::optional<double> ToNumber(const std::string& text) {
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// A field of a record, wherever it lies in its table.
struct Field {
    std::string place; // "StaffCfgs cook StaffLVs[2].SkillCD"
    std::string parent, name;
    const Json& record;
    const Json& value;

    // Some names mean different things in different tables: "Affects.Type".
    bool IsIn(const Names& names) const { return names.contains(name) || names.contains(parent + "." + name); }
};

void Visit(const std::string& place, const std::string& parent, const Json& record,
           const std::function<void(const Field&)>& visit) {
    for (const auto& [name, value] : record.items()) {
        visit({place + name, parent, name, record, value});
        for (std::size_t i = 0; value.is_array() && i < value.size(); ++i) {
            if (value[i].is_object()) {
                Visit(place + name + "[" + std::to_string(i + 1) + "].", name, value[i], visit);
            }
        }
    }
}

void VisitAll(const std::function<void(const Field&)>& visit) {
    for (const auto& [table, records] : Content::Get().tables) {
        for (const Json& record : records) {
            Visit(table + " " + Text(record, "ID") + " ", table, record, visit);
        }
    }
}

// Each text of a field that isn't empty.
void ForEachText(const Field& field, const std::function<void(const std::string&)>& visit) {
    for (const std::string& text : List(field.record, field.name)) {
        if (!text.empty() && text[0] != '{') {
            visit(text);
        }
    }
}

template <class E>
std::function<bool(const std::string&)> IsKind() {
    return [](const std::string& text) {
        E kind{};
        return engine::ParseEnum(text, kind);
    };
}

std::string Place(const char* table, const Json& record) {
    return std::string(table) + " " + Text(record, "ID");
}

TEST(ContentTest, AllTablesAreThere) {
    Findings findings;
    for (const std::string& table : Content::Get().missing) {
        findings.Add(table, "there is no such table yet");
    }
}

TEST(ContentTest, TextsExist) {
    const Names texts = Words(
        "NameID DescriptionID DesID PersonNameID PersonDescriptionID MissionNameID MissionDescriptionID "
        "DescriptionCurrent ButtonLanguage AffectDescriptionID AccessDescriptionID TagIDs ChatIDs_BarCounterWait "
        "ChatIDs_Wander ChatIDs_Playing DetailedDes ExitTalk1 ExitTalk2 SkillValue1_Description "
        "SkillValue2_Description PopName TrophyNameID NewMOBARuneLevelUpCfgs.Description VipGameCfgs.Name "
        "VipGameCfgs.Des GameStartIntroID Topic Content1 LocalNotificationCfgs.Title LocalNotificationCfgs.Content "
        "LanIDs LanWhiteTextID DefaultChatIDs_BarCounterWait DefaultChatIDs_Wander DefaultChatIDs_Playing "
        "RandomTipsLanguageID ExitBecauseBegSpeakLanID TargetsBarName StaffWorkOn_LanguageID StaffWorkOff_LanguageID "
        "CafeNames MOBATextBorad_Turn1_Red MOBATextBorad_Turn1_Blue MOBATextBorad_Turn2_Red MOBATextBorad_Turn2_Blue "
        "MOBATextBorad_Turn3_Red MOBATextBorad_Turn3_Blue LadderCoordinationLanID LadderSupportLanID "
        "LadderConsciousnessLanID LadderOperationLanID PlayerNameInLadderGame EnemyNameInLadderGame HintSelectText "
        "Button1Name Button2Name Button3Name BlueWinText DrawText RedWinText BoradText WinButton DrawButton "
        "DefeatButton CityNameID SubbranchNameID UnlockHint EnemyCfgs.Name PkDebrisCfgs.Name ItemName Introduce "
        "ShopManagerCfgs.Name");
    const Content& content = Content::Get();
    Findings findings;
    VisitAll([&](const Field& field) {
        if (field.IsIn(texts)) {
            ForEachText(field, [&](const std::string& id) {
                if (!content.texts.contains(id)) {
                    findings.Add(field.place, "no text " + id);
                }
            });
        }
    });
    for (const std::string& id : content.shownTexts) {
        if (!content.texts.contains(id)) {
            findings.Add("screens", "no text " + id);
        }
    }
}

// The same arguments in every language, and never an empty line.
TEST(ContentTest, TextsAreWhole) {
    const auto arguments = [](const std::string& text) {
        static const std::regex kArgument(R"(\{\d[^}]*\}|<username>)");
        return Names(std::sregex_token_iterator(text.begin(), text.end(), kArgument), std::sregex_token_iterator());
    };
    Findings findings;
    for (const std::string& id : Content::Get().textsTwice) {
        findings.Add(id, "there are two texts of this id");
    }
    std::map<std::string, std::vector<std::string>> untranslated;
    for (const auto& [id, text] : Content::Get().texts) {
        const Names wanted = arguments(Text(text, "Chinese"));
        for (const char* language : {"Chinese", "English", "German", "Russian", "French", "Japanese", "Korean"}) {
            const std::string words = Text(text, language);
            if (words.empty() && id != "UI_Empty") {
                untranslated[language].push_back(id);
            } else if (!words.empty() && arguments(words) != wanted) {
                findings.Add(id, std::string(language) + " has other arguments than Chinese");
            }
        }
    }
    for (const auto& [language, ids] : untranslated) {
        // Translations may come later, but then whole; the first two languages are there from the start.
        const bool isOffered =
            language == "Chinese" || language == "English" || ids.size() < Content::Get().texts.size() / 10;
        for (const std::string& id : isOffered ? ids : std::vector<std::string>()) {
            findings.Add(id, "no " + language);
        }
    }
}

TEST(ContentTest, PicturesAndScreensExist) {
    const Names pictures =
        Words("ItemIcon IconResName PosterName IllustrationName TrophyIconResName TrophyAnimIconResName Icon "
              "IllustrationImgName GameStartTitleWordsPic IconName MapCityIconResName IllustractionName");
    const Names screens = Words("ItemPrefab PersonPrefab PrefabName");
    const Content& content = Content::Get();
    Findings findings;
    VisitAll([&](const Field& field) {
        const bool isPicture = field.IsIn(pictures);
        if (isPicture || field.IsIn(screens)) {
            ForEachText(field, [&](const std::string& name) {
                if (!(isPicture ? content.pictures : content.screens).contains(name)) {
                    findings.Add(field.place, (isPicture ? "no picture " : "no screen template ") + name);
                }
            });
        }
    });
}

TEST(ContentTest, IdsAndKindsExist) {
    struct Rule {
        Names fields;
        const char* what;
        std::function<bool(const std::string&)> isThere;
    };
    const Content& content = Content::Get();
    // What a table that isn't written yet will hold, nobody knows.
    const auto in = [&](std::initializer_list<const char*> tables) -> std::function<bool(const std::string&)> {
        if (!std::all_of(tables.begin(), tables.end(), [&](const char* table) { return content.HasTable(table); })) {
            return [](const std::string&) { return true; };
        }
        return [ids = content.Ids(tables)](const std::string& id) { return ids.contains(id); };
    };
    const auto isDecorate = in({"HallDecoratCfgs", "VipRoomDecCfgs"});
    const auto isGoods = in({"InBagItemCfgs", "HallDecoratCfgs", "VipRoomDecCfgs", "PcGameCfgs", "StaffCfgs"});
    const auto isCustomer = in({"CustomerCfgs", "SpecialCustomerCfgs"});
    Names groups = {"VipRoom"};
    for (const Json& decorate : content.Table("HallDecoratCfgs")) {
        groups.insert(Text(decorate, "VerticalType"));
    }
    const std::vector<Rule> rules = {
        {Words("GoodsID Goodsid GoodsID1 GoodsID2 GoodsID3 NeedGoodsID1 NeedGoodsID2 NeedGoodsID3 NeedConsumeID1 "
               "NeedConsumeID2 NeedConsumeID3 MayGetGoods RankupGoodsID1 RankupGoodsID2 RankupGoodsID3 DebrisID "
               "UnlockGoodsID DefaultShopManager AwardType AwardType2 AwardType3"),
         "goods", isGoods},
        {Words("GoodsAffectInESportsCfgs.ID"), "bag item", in({"InBagItemCfgs"})},
        {Words("DefaultDecorationsIDs VipGameCfgs.UnlockValue HallDecFind"), "decoration", isDecorate},
        {Words("DefaultGameIDs LikeGameIDs"), "PC game", in({"PcGameCfgs"})},
        {Words("DefaultESportsAreaIDs NextStateID"), "club area", in({"ESportsAreaCfgs"})},
        {Words("LotteryIDs"), "prize", in({"VipGameLotteryCfgs"})},
        {Words("UnlockBranchCondition"), "match", in({"ESportsMatchCfgs"})},
        {Words("AllowStorefrontID SpecialStorefrontID"), "storefront", in({"StorefrontCfgs"})},
        {Words("EnemyCfgs.PKID PkDebrisEnemyID"), "contest", in({"BranchPKCfgs"})},
        {Words("EnemyIds"), "rival manager", in({"EnemyShopMgrCfgs"})},
        {Words("CharacterID"), "customer", isCustomer},
        {Words("Affects.Type"), "effect", IsKind<AffectTypeEnum>()},
        {Words("ActionType"), "action", IsKind<ActionConditionTypeEnum>()},
        {Words("DecType HallDecTagEnumsOrder"), "place in the hall", IsKind<HallDecorateTypeEnum>()},
        {Words("PcComponentCfgs.ItemType"), "component", IsKind<PCComponentTypeEnum>()},
        {Words("InBagItemCfgs.ItemType"), "kind of item",
         [](const std::string& text) { return text == "ShopMgrDebris" || IsKind<InBagItemTypeEnum>()(text); }},
        {Words("AreaType TargetAreaType"), "kind of area", IsKind<ESportsAreaTypeEnum>()},
        {Words("SponsorType"), "kind of sponsor", IsKind<ESportsSponsorType>()},
        {Words("RuneType"), "rune", IsKind<MOBARuneEnum>()},
        {Words("FacilityType"), "group of decorations", [&](const std::string& text) { return groups.contains(text); }},
    };
    Findings findings;
    VisitAll([&](const Field& field) {
        for (const Rule& rule : rules) {
            if (field.IsIn(rule.fields)) {
                ForEachText(field, [&](const std::string& text) {
                    if (!rule.isThere(text)) {
                        findings.Add(field.place, std::string("no ") + rule.what + " " + text);
                    }
                });
            }
        }
    });
}

TEST(ContentTest, ConditionsCanBeMet) {
    const Content& content = Content::Get();
    struct Kind {
        std::size_t least = 0, most = 0; // values
        std::vector<const char*> tables; // that the values are ids of
        std::size_t ids = 1;             // so many of them
    };
    const std::map<std::string, Kind> kinds = {
        {"needVIP", {1, 1, {}}},
        {"needVIPRange", {2, 2, {}}},
        {"needVIPRange_UnlockESports", {2, 2, {}}},
        {"needCoins", {1, 1, {}}},
        {"needOpenday", {1, 1, {}}},
        {"unlockHallDec", {1, 9, {"HallDecoratCfgs", "VipRoomDecCfgs"}, 9}},
        {"unlockGame", {1, 99, {"PcGameCfgs"}, 99}},
        {"unlockESport", {}},
        {"unlockVIPRoom", {}},
        {"needConsumeItem", {1, 2, {"InBagItemCfgs"}}},
        {"usingHallDec", {1, 1, {"HallDecoratCfgs", "VipRoomDecCfgs"}}},
        {"doneExpatriates", {1, 1, {"ExpatriatesCfgs"}}},
        {"getChampion", {1, 1, {"ESportsMatchCfgs"}}},
        {"needESportsRankEGreaterThan", {2, 2, {"TeamMemberCfgs"}}},
        {"outsideDecLevel", {1, 1, {}}},
        {"needScoreRange", {1, 2, {}}},
        {"ESportsArea", {2, 2, {"ESportsAreaCfgs"}}},
        {"needVIPCoinLimitRange", {2, 2, {}}},
        {"needDecUnlock", {2, 2, {"HallDecoratCfgs", "VipRoomDecCfgs"}}},
        {"needFindHallDec", {1, 99, {"HallDecoratCfgs", "VipRoomDecCfgs"}, 99}},
        {"UnlockVIPRoom", {}},
        {"ladderRankBetween", {2, 2, {}}},
        {"unlockSubbranchCity", {1, 1, {}}},
        {"unlockCityEnemy", {2, 2, {}}},
        {"unlcokCityFloorLevel", {3, 3, {}}},
        {"unlcokBranchRange", {2, 2, {}}},
        {"needUnlockSubbranch", {}},
        {"needSubbranchFloorNotFull", {2, 2, {}}},
    };
    Findings findings;
    const auto check = [&](const std::string& place, const std::string& type, const std::vector<std::string>& values) {
        const auto found = kinds.find(type);
        if (type.empty()) {
            return;
        }
        if (found == kinds.end()) {
            findings.Add(place, "no condition " + type);
            return;
        }
        const Kind& kind = found->second;
        // Those that need no value may have one that nobody reads.
        if (values.size() < kind.least || (kind.most > 0 && values.size() > kind.most)) {
            findings.Add(place, type + " with " + std::to_string(values.size()) + " values");
        }
        for (std::size_t i = 0; i < values.size() && kind.most > 0; ++i) {
            const bool isId = !kind.tables.empty() && i < kind.ids;
            const auto hasIt = [&](const char* table) {
                const auto& records = content.Table(table);
                return !content.HasTable(table) || std::any_of(records.begin(), records.end(), [&](const Json& record) {
                    return Text(record, "ID") == values[i];
                });
            };
            if (isId ? std::none_of(kind.tables.begin(), kind.tables.end(), hasIt)
                     : type != "needScoreRange" && type != "needESportsRankEGreaterThan" && !ToNumber(values[i])) {
                findings.Add(place, type + " can't mean " + values[i]);
            }
        }
    };
    // Where a kind stands, and where its values: "ConditionType1", "ConditionValue1".
    const std::map<std::string, std::string> pairs = {
        {"LevelUpType", "LevelUpValue"},
        {"UnlockConditionType", "UnlockConditionValue"},
        {"UpConditions", "Value"},
        {"CondType", "CondValue"},
        {"LevelUpcondition", "Value"},
        {"SubbranchAssetsCfgs.UnlockCondition", "UnlockNeedProgress"},
        {"ConditionType#", "ConditionValue"},
        {"LvUpConditionType#", "LvUpConditionValue"},
        {"CondType#", "CondValue"},
    };
    VisitAll([&](const Field& field) {
        if (field.name == "Type" && field.parent != "Affects") {
            check(field.place, Text(field.record, "Type"), List(field.record, "Value"));
            return;
        }
        const bool isNumbered = std::isdigit(static_cast<unsigned char>(field.name.back())) != 0;
        const std::string number = isNumbered ? field.name.substr(field.name.size() - 1) : "";
        const std::string name = isNumbered ? field.name.substr(0, field.name.size() - 1) + "#" : field.name;
        for (const std::string& key : {name, field.parent + "." + name}) {
            if (const auto pair = pairs.find(key); pair != pairs.end()) {
                check(field.place, Text(field.record, field.name), List(field.record, pair->second + number));
            }
        }
    });
}

TEST(ContentTest, NumbersAreNumbers) {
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
            if (!value.empty() && (!ToNumber(value) || (field.IsIn(whole) && value.find('.') != std::string::npos))) {
                findings.Add(field.place, "no number: " + value);
                return;
            }
        }
        const bool mayBeOne = field.parent == "PcComponentCfgs"; // a score without chance
        if ((isRange || isWeights) && values.size() != 2 && !(mayBeOne && values.size() == 1)) {
            findings.Add(field.place, "2 numbers are needed, not " + std::to_string(values.size()));
        } else if (isRange && *ToNumber(values.front()) > *ToNumber(values.back())) {
            findings.Add(field.place, "the first number is the lower one");
        }
    });
}

// Levels follow each other without gaps, whatever they begin with.
TEST(ContentTest, LevelsHaveNoGaps) {
    Findings findings;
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
                levels.push_back(Text(level, "Level").empty() ? "0" : Text(level, "Level"));
            }
            check(field.place, levels);
        }
    });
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

TEST(ContentTest, GoodsHaveOneMeaning) {
    Findings findings;
    std::map<std::string, std::string> owners;
    for (const char* table : {"InBagItemCfgs", "HallDecoratCfgs", "VipRoomDecCfgs", "PcGameCfgs", "StaffCfgs"}) {
        for (const Json& record : Content::Get().Table(table)) {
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
TEST(ContentTest, BandsHaveNoHoles) {
    Findings findings;
    for (const auto& [table, field] :
         {std::pair("HardwareGameMatCfgs", "ScoreRange"), std::pair("NewMOBALadderEnemyCfgs", "Ranking")}) {
        std::map<double, std::pair<double, std::string>> bands;
        for (const Json& record : Content::Get().Table(table)) {
            const std::vector<std::string> band = List(record, field);
            if (band.size() == 2) {
                bands[ToNumber(band[0]).value_or(0)] = {ToNumber(band[1]).value_or(0), Place(table, record)};
            }
        }
        const double* end = nullptr;
        for (const auto& [low, band] : bands) {
            if (end != nullptr && low != *end + 1) {
                findings.Add(band.second, "begins at " + std::to_string(static_cast<int>(low)) +
                                              ", the one before ends at " + std::to_string(static_cast<int>(*end)));
            }
            end = &band.first;
        }
    }
}

TEST(ContentTest, RecordsThatStandTogether) {
    const Content& content = Content::Get();
    Findings findings;
    for (const auto& [table, field] :
         {std::pair("TutorialMissionCfgs", "Order"), std::pair("ShopManagerCfgs", "UnlockGoodsID"),
          std::pair("LocalNotificationCfgs", "IntID"), std::pair("SubbranchCfgs", "OrderInMap")}) {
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

TEST(ContentTest, TheGameTakesThemWithoutAWord) {
    if (!Content::Get().missing.empty()) {
        GTEST_SKIP() << "some tables aren't there yet";
    }
    std::string log;
    engine::log::SetSink([&](const engine::log::Line& line) { log += line.text + "\n"; });
    engine::Bundles bundles(Content::Folder());
    EXPECT_NO_THROW(GameDataManager::LoadConfig());
    engine::log::SetSink({});
    Singletons::DisposeAll();
    EXPECT_TRUE(std::regex_match(log, std::regex("==FromProtoBuf Config Load total: \\d+ ms\n"))) << log;
}

// A new café needs a seat, a game, and somebody who comes in.
TEST(ContentTest, ANewGameCanBegin) {
    const Content& content = Content::Get();
    if (content.Table("GameSettings").empty() || content.Table("CustomerCfgs").empty() ||
        content.Table("HallDecoratCfgs").empty()) {
        GTEST_SKIP() << "there are no settings, customers or decorations yet";
    }
    const Json& settings = content.Table("GameSettings").front();
    const auto lists = [&](const char* field, const std::string& id) {
        const auto list = List(settings, field);
        return std::find(list.begin(), list.end(), id) != list.end();
    };
    const auto isMet = [&](const Json& condition) {
        const std::string type = Text(condition, "Type");
        const std::vector<std::string> values = List(condition, "Value");
        const double members = ToNumber(Text(settings, "DefaultVIP")).value_or(0);
        const auto all = [&](const char* field) {
            return std::all_of(values.begin(), values.end(), [&](const std::string& id) { return lists(field, id); });
        };
        return (type == "needVIP" && ToNumber(values.at(0)).value_or(1) <= members) ||
               (type == "needVIPRange" && ToNumber(values.at(0)).value_or(1) <= members) ||
               (type == "unlockGame" && all("DefaultGameIDs")) ||
               ((type == "unlockHallDec" || type == "usingHallDec") && all("DefaultDecorationsIDs"));
    };
    const auto& customers = content.Table("CustomerCfgs");
    EXPECT_TRUE(std::any_of(customers.begin(), customers.end(), [&](const Json& customer) {
        const Json& come = Records(customer, "Come");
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
        hasSeat |= places.contains("Desk" + std::to_string(i)) && places.contains("PC" + std::to_string(i));
    }
    EXPECT_TRUE(hasSeat) << "a new café has no desk with a computer";
    EXPECT_FALSE(List(settings, "DefaultGameIDs").empty()) << "a new café has no game";
}

} // namespace
} // namespace cafe
