/*
 * Checks that the texts, pictures, screens, ids, kinds and conditions named in the packed tables
 * lead to something that exists. Checks of table fields walk the data with VisitAll, choose by
 * field name and look the values up in the sets and maps of Content. Two tests read the game's
 * sources line by line instead, to find text ids and Chinese words that the code itself uses. Each
 * test gathers its mismatches in a Findings object of its own, so it goes on after the first one.
 */
#include "Content.h"

#include "core/kinds/ActionConditionTypeEnum.h"
#include "core/kinds/AffectTypeEnum.h"
#include "core/kinds/ESportsAreaTypeEnum.h"
#include "core/kinds/ESportsSponsorType.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "core/kinds/InBagItemTypeEnum.h"
#include "core/kinds/MOBARuneEnum.h"
#include "core/kinds/PCComponentTypeEnum.h"

#include <fstream>
#include <gtest/gtest.h>
#include <regex>

// Looks for whatever a designer's table promises and the game then doesn't find.
namespace cafe {
namespace {

using Json = Content::Json;
using Names = Content::Names;

// Turns an enum into a check of names: a text exists when engine::ParseEnum accepts it. The parsed
// value itself isn't needed and is dropped.
template <class E>
std::function<bool(const std::string&)> IsKind() {
    return [](const std::string& text) {
        E kind{};
        return engine::ParseEnum(text, kind);
    };
}

TEST(ContentTest, AllTablesAreThere) {
    Findings findings;
    for (const std::string& table : Content::Get().missing) {
        findings.Add(table, "there is no such table yet");
    }
}

TEST(ContentTest, TextsExist) {
    // Fields whose values are ids of texts. Where a name can mean something else in other tables,
    // it is given with its parent, as in VipGameCfgs.Name, so that Name elsewhere isn't looked up.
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

// An id without a text is shown as it stands. Ids that are put together from pieces aren't found here.
TEST(ContentTest, TheCodesTextsExist) {
    // Takes quoted words that begin with a known prefix, or end in _Format and a digit. After a
    // prefix the last character may not be an underscore, so a piece such as "UI_Rank_" that the
    // code completes later isn't mistaken for an id. Group 1 is the id without its quotes.
    static const std::regex kTextId(R"re("((UI|Msg|UINotify|Common|Ads_Reward)_\w*[^_\W]|\w+_Format\d)")re");
    const Content& content = Content::Get();
    Findings findings;
    for (const auto& file : std::filesystem::recursive_directory_iterator(CAFE_SOURCES)) {
        std::ifstream code(file.path());
        // The walk also yields folders, which are skipped because is_regular_file is asked before
        // a line is read.
        for (std::string line; file.is_regular_file() && std::getline(code, line);) {
            // Cuts off a comment, so ids mentioned there don't count. The blank after the slashes
            // is part of the search, which leaves slashes inside an address alone. Without a
            // comment find gives npos, and min turns the erase into nothing.
            line.erase(std::min(line.find("// "), line.size()));
            // A match needs both a quote and an underscore, so other lines are spared the slower
            // regex.
            if (line.find('_') == std::string::npos || line.find('"') == std::string::npos) {
                continue;
            }
            for (std::sregex_iterator id(line.begin(), line.end(), kTextId), end; id != end; ++id) {
                if (!content.texts.contains(id->str(1))) {
                    findings.Add(file.path().filename(), "no text " + id->str(1));
                }
            }
        }
    }
}

// Chinese words in the code are their own id. Without a row they would stay Chinese for everybody.
TEST(ContentTest, TheCodesChineseWordsAreTranslated) {
    // Takes the literal that is the first argument of these calls, if it has at least one
    // character outside the range from blank to tilde, which is printable ASCII. So "OK" is passed
    // over.
    static const std::regex kShown(
        R"re((?:ToLanguage|ShowMsg|ShowMessage\w*|ShowLoadText)\(\s*"([^"]*[^ -~][^"]*)")re");
    Findings findings;
    for (const auto& file : std::filesystem::recursive_directory_iterator(CAFE_SOURCES)) {
        std::ifstream code(file.path());
        for (std::string line; file.is_regular_file() && std::getline(code, line);) {
            if (line.find("(\"") == std::string::npos) {
                continue;
            }
            for (std::sregex_iterator words(line.begin(), line.end(), kShown), end; words != end; ++words) {
                // Put between quotes again, the literal is a JSON string, so a backslash and an n
                // in the source become the line break that the running program has in its id.
                std::string id = Content::Json::parse('"' + words->str(1) + '"'); // undoes the escapes
                id.erase(id.find_last_not_of(' ') + 1);                           // as the look-up does
                if (!Content::Get().texts.contains(id)) {
                    findings.Add(file.path().filename(), "no text " + id);
                }
            }
        }
    }
}

// Reports know some places of films by these names in every language.
TEST(ContentTest, FixedNamesHaveNoTranslation) {
    Findings findings;
    for (const std::string& name :
         Words("碎片分店看广告双倍领取 看广告补充升级钱 看广告双倍领取放置收益 看广告增加旗舰店双倍收益时间 "
               "看广告普通招聘 "
               "全国地图双倍领取 看广告清除建造时间 看广告开分店 看广告补充天梯赛挑战资格 看广告刷新碎片分店碎片 "
               "看广告加挑战体力")) {
        if (Content::Get().texts.contains(name)) {
            findings.Add(name, "there is a text of this id");
        }
    }
}

// The same arguments in every language, and never an empty line.
TEST(ContentTest, TextsAreWhole) {
    // Gives a set, so a translation may change the order of its arguments or repeat one, but not
    // drop or add one. The format counts too: {0} and {0:N0} are different arguments.
    const auto arguments = [](const std::string& text) {
        static const std::regex kArgument(R"(\{\d[^}]*\}|<username>)");
        return Names(std::sregex_token_iterator(text.begin(), text.end(), kArgument), std::sregex_token_iterator());
    };
    Findings findings;
    for (const std::string& id : Content::Get().textsTwice) {
        findings.Add(id, "there are two texts of this id");
    }
    // Gaps are gathered first, because whether they are reported depends on how many a language
    // has.
    std::map<std::string, std::vector<std::string>> untranslated;
    for (const auto& [id, text] : Content::Get().texts) {
        const Names wanted = arguments(Text(text, "Chinese"));
        // Chinese is in the list for the check of empty texts; its arguments are compared with
        // themselves and always match.
        for (const char* language : {"Chinese", "English", "German", "Russian", "French", "Japanese", "Korean"}) {
            const std::string words = Text(text, language);
            if (words.empty() && id != "UI_Empty") {
                untranslated[language].push_back(id);
            } else if (!words.empty() && arguments(words) != wanted) {
                findings.Add(id, std::string(language) + " has other arguments than Chinese");
            }
        }
    }
    // With 2000 texts the limit is 200: a language that lacks 199 is reported text by text, one
    // that lacks 200 counts as not offered and gives no finding. Chinese and English have no such
    // allowance.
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
        // Decides which set the name is looked up in and which words the finding uses.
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
    // One row of the list below: the field names it covers, the word for the finding, and the
    // check a value has to pass. A field that several rules name has to satisfy them all.
    struct Rule {
        Names fields;
        const char* what;
        std::function<bool(const std::string&)> isThere;
    };
    const Content& content = Content::Get();
    // What a table that isn't written yet will hold, nobody knows.
    const auto in = [&](std::initializer_list<const char*> tables) -> std::function<bool(const std::string&)> {
        // One missing table is enough to accept whatever stands there, since the id could belong
        // to it. AllTablesAreThere reports the table itself.
        if (!std::all_of(tables.begin(), tables.end(), [&](const char* table) { return content.HasTable(table); })) {
            return [](const std::string&) { return true; };
        }
        // The ids are collected once and kept inside the returned function, so it doesn't depend
        // on the list of tables, which is gone by the time VisitAll calls it.
        return [ids = content.Ids(tables)](const std::string& id) { return ids.contains(id); };
    };
    const auto isDecorate = in({"HallDecoratCfgs", "VipRoomDecCfgs"});
    const auto isGoods = in({"InBagItemCfgs", "HallDecoratCfgs", "VipRoomDecCfgs", "PcGameCfgs", "StaffCfgs"});
    const auto isCustomer = in({"CustomerCfgs", "SpecialCustomerCfgs"});
    // VipRoom is set by hand, the other groups come from the VerticalType of the decorations. The
    // rule for FacilityType refers to this set, so it has to live until VisitAll is done.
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
        {Words("ActionType"), "action that ever happens",
         [](const std::string& text) {
             return IsKind<ActionConditionTypeEnum>()(text) && text != "EarnPrivateRoom"; // there are none to let
         }},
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
        // With most at 0 the values are neither counted nor looked at.
        std::size_t least = 0, most = 0; // values
        std::vector<const char*> tables; // that the values are ids of
        // Values from this position on are no ids but plain numbers: ESportsArea has 2 values, of
        // which the first is an area and the second a number.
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
        // An empty type means that the record sets no condition.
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
            // A wrong count doesn't end the check, so a wrong id among too many values is found in
            // the same run.
            findings.Add(place, type + " with " + std::to_string(values.size()) + " values");
        }
        for (std::size_t i = 0; i < values.size() && kind.most > 0; ++i) {
            const bool isId = !kind.tables.empty() && i < kind.ids;
            // A table that isn't there counts as having the id, so one missing table of several
            // lets the value pass.
            const auto hasIt = [&](const char* table) {
                const auto& records = content.Table(table);
                return !content.HasTable(table) || std::any_of(records.begin(), records.end(), [&](const Json& record) {
                    return Text(record, "ID") == values[i];
                });
            };
            // An id has to be in at least one of the tables. Other values have to be numbers,
            // apart from those of needScoreRange and the second value of
            // needESportsRankEGreaterThan, whose first is the ID of a TeamMemberCfgs record.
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
        // Type under Affects names an effect, which IdsAndKindsExist checks. Elsewhere it is a
        // condition that has its values in Value beside it.
        if (field.name == "Type" && field.parent != "Affects") {
            check(field.place, Text(field.record, "Type"), List(field.record, "Value"));
            return;
        }
        // A last digit becomes #, so one entry in pairs serves a numbered series: ConditionType2
        // is looked up as ConditionType# and its values are read from ConditionValue2. The cast is
        // needed because isdigit is undefined for negative characters.
        const bool isNumbered = std::isdigit(static_cast<unsigned char>(field.name.back())) != 0;
        const std::string number = isNumbered ? field.name.substr(field.name.size() - 1) : "";
        const std::string name = isNumbered ? field.name.substr(0, field.name.size() - 1) + "#" : field.name;
        // Asks for the bare name and for the one with its parent, as UnlockCondition is listed
        // just for SubbranchAssetsCfgs.
        for (const std::string& key : {name, field.parent + "." + name}) {
            if (const auto pair = pairs.find(key); pair != pairs.end()) {
                check(field.place, Text(field.record, field.name), List(field.record, pair->second + number));
            }
        }
    });
}

} // namespace
} // namespace cafe
