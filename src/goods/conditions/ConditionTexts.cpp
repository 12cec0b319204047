/*
 * Puts a condition into words for the player. ConvertToString parses the kind with the same
 * ParseType that the judging uses, then fills a text for that kind with the values, after turning
 * ids into names through the config tables. ToLine joins those words to the judge's answer. The
 * result is an empty string when nothing is asked, when the kind can't be read or when it has no
 * text, so whoever shows it must allow for that.
 */
#include "config/LanguageManager.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/InBagItemCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/SubbranchCfgs.h"
#include "config/tables/TeamMemberCfgs.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "goods/HallDecExtends.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "ui/widgets/UIDescriptionLines.h"

// What the player reads of a condition that he doesn't meet yet.
namespace cafe {

using ExtendMethods::ToInt;
using ExtendMethods::ToLanguage;

namespace {

// Serves every row type that has a nameid(); a row whose name is made differently needs its own
// overload, like the one below.
template <class Config>
std::string NameOf(const Config& config) {
    return ToLanguage(config.nameid());
}

// Being no template, this is preferred for decorations, so NameIn and NamesIn get the name with
// its desk without knowing of it.
std::string NameOf(const HallDecorateCfg& piece) {
    return HallDecExtends::NameWithDesk(piece);
}

template <class Table>
std::string NameIn(const Table& table, std::string_view id) {
    // An id without a row gives an empty name, which NamesIn relies on to leave it out.
    const auto* const config = table.FindConfig(id);
    return config != nullptr ? NameOf(*config) : "";
}

// `formatID` is a text to put around each name.
template <class Table>
std::string NamesIn(const Table& table, const ConditionView& condition, std::string_view formatID = "") {
    std::string names;
    for (std::size_t i = 0; i < condition.values.size(); ++i) {
        std::string name = NameIn(table, condition.values[i]);
        // An empty name isn't wrapped, or the text around it would make it look like a name and it
        // would no longer be skipped.
        if (!name.empty() && !formatID.empty()) {
            name = ToLanguage(formatID, name);
        }
        // The comma goes behind each name but that of the last value, so two known ids read "A,B".
        // An id without a name adds neither name nor comma.
        names += name.empty() || i + 1 == condition.values.size() ? name : name + ",";
    }
    return names;
}

std::string CityName(std::string_view city) {
    const SubbranchCfg* const config = GameDataManager::SubbranchCfgs().FindCity(ToInt(city));
    return config != nullptr ? ToLanguage(config->CityNameID) : "";
}

// A range that is open at its upper end names only the lower one.
std::string ScoreRangeText(std::string_view least, std::string_view most) {
    constexpr std::int64_t kOutOfReach = 9999999; // how the tables write it
    const std::int64_t limit = ExtendMethods::ToLong(most);
    // With "100" as the lower end, "0" or "9999999" gives the text with 100 alone, while "500"
    // gives the text with both. The ends are shown as they were written, not as parsed.
    return limit == 0 || limit >= kOutOfReach ? ToLanguage("Common_Condition_NeedScore_Format1", least)
                                              : ToLanguage("Common_Condition_NeedScoreRange_Format2", least, most);
}

// Has to understand the same two spellings as Judge::IsScoreBetween, or the player would read
// another range than the one he is judged by. "100,500" in a single value is split at the comma
// into 100 and 500.
std::string ScoreText(const ConditionView& condition, std::string_view second) {
    const std::string_view first = condition.Main();
    const std::size_t comma = first.find(',');
    if (condition.values.size() == 1 && comma != std::string_view::npos) {
        return ScoreRangeText(first.substr(0, comma), ExtendMethods::SubString(first.substr(comma + 1), ','));
    }
    LLog::Assert(condition.values.size() == 2, "分数区间需要配置两个值");
    return ScoreRangeText(first, second);
}

} // namespace

UIDescriptionLinesInfo ConditionHelper::ToLine(const ConditionView& condition) {
    // Judged at the moment of the call, so the line has to be made again when the player's
    // progress changes.
    return UIDescriptionLines::Convert(IsMeetCondition(condition), ConvertToString(condition));
}

std::string ConditionHelper::ConvertToString(const ConditionView& condition) {
    // Comes before the parsing, so that an empty cell gives no text without being logged as an
    // error.
    if (IsConditionNull(condition)) {
        return "";
    }
    const auto type = ParseType(condition.type);
    if (!type) {
        LLog::e("", Format("条件 转换为 文本 失败,condition={}", condition.type));
        return "";
    }
    const std::string_view first = condition.Main();
    // Missing values become empty strings, so the cases below can use all three without checking
    // the count.
    const std::string_view second = condition.values.size() > 1 ? condition.values[1] : "";
    const std::string_view third = condition.values.size() > 2 ? condition.values[2] : "";
    switch (*type) {
    case ConditionTypeEnum::needVIP:
        return ToLanguage("Common_Condition_NeedVIP_Format1", first);
    case ConditionTypeEnum::needCoins:
        return ToLanguage("Common_Condition_NeedCoins_Format1", first);
    case ConditionTypeEnum::unlockHallDec:
        return ToLanguage("Common_Condition_UnlockHallDec_Prefix") +
               NamesIn(GameDataManager::HallDecoratCfgs(), condition);
    case ConditionTypeEnum::unlockGame:
        return ToLanguage("Common_Condition_UnlockGame_Prefix") +
               NamesIn(GameDataManager::PcGameCfgs(), condition, "Common_GameName_Format1");
    case ConditionTypeEnum::unlockESport:
        return ToLanguage("Common_Condition_UnlockESport");
    case ConditionTypeEnum::unlockVIPRoom:
        return ToLanguage("Common_Condition_UnlockVIPRoom");
    case ConditionTypeEnum::needConsumeItem:
        return ToLanguage("Common_Condition_NeedConsumeItem_Prefix") +
               NamesIn(GameDataManager::InBagItemCfgs(), condition);
    case ConditionTypeEnum::usingHallDec:
        return ToLanguage("Common_Condition_UsingHallDec_Format1", NameIn(GameDataManager::HallDecoratCfgs(), first));
    case ConditionTypeEnum::doneExpatriates: {
        // The name of an errand is in missionnameid, not nameid, so NameIn can't be used for it.
        const auto* const errand = GameDataManager::ExpatriatesCfgs().FindConfig(first);
        return ToLanguage("Common_Condition_DoneExpatriates_Format1",
                          errand != nullptr ? ToLanguage(errand->missionnameid()) : "");
    }
    case ConditionTypeEnum::getChampion:
        return ToLanguage("Common_Condition_GetChampion_Format1", NameIn(GameDataManager::ESportsMatchCfgs(), first));
    case ConditionTypeEnum::needESportsRankEGreaterThan:
        // The rank's name becomes part of a text id: "X" looks up "Common_X", so each rank used in
        // the tables needs such a text. The text takes the rank first and the member second, the
        // reverse of the values.
        return second.empty() ? ""
                              : ToLanguage("Common_Condition_NeedESportsRankEGreaterThan_Format1",
                                           ToLanguage(Format("Common_{}", second)),
                                           NameIn(GameDataManager::TeamMemberCfgs(), first));
    case ConditionTypeEnum::outsideDecLevel:
        return ToLanguage("需要店外设施等级大于{0}", first);
    case ConditionTypeEnum::needScoreRange:
        return ScoreText(condition, second);
    case ConditionTypeEnum::ESportsArea: {
        // The first value is a row's id, as in the judging; the player reads that row's popname
        // and the level as written.
        const auto* const area = GameDataManager::ESportsAreaCfgs().FindConfig(first);
        return ToLanguage("UI_TrainingLevel_Format2", ToLanguage(area != nullptr ? area->popname() : ""), second);
    }
    case ConditionTypeEnum::UnlockVIPRoom:
        return ToLanguage("需要解锁包间");
    case ConditionTypeEnum::unlockSubbranchCity:
        return ToLanguage("需要解锁城市 {0}", CityName(first));
    case ConditionTypeEnum::unlockCityEnemy: {
        // The store is named by city and index, both counted from 0. When there is no such store,
        // the sentence is still made, with an empty name.
        const SubbranchCfg_EnemyCfgs* const store =
            GameDataManager::SubbranchCfgs().FindEnemyStore(ToInt(first), ToInt(second));
        return ToLanguage("UI_needBuyBranch_Format2", CityName(first), store != nullptr ? ToLanguage(store->Name) : "");
    }
    case ConditionTypeEnum::unlcokCityFloorLevel:
        // Floors are counted from 0 in the condition but from 1 for the player: "1" is shown as
        // floor 2.
        return ToLanguage("需要{0}的第{1}层达到{2}级", CityName(first), ToInt(second) + 1, ToInt(third));
    case ConditionTypeEnum::unlcokBranchRange:
        // With fewer than two values there is no range to show, and the judge doesn't accept such
        // a condition either.
        return condition.values.size() < 2 ? "" : ToLanguage("分店总数需要在{0}-{1}之间", ToInt(first), ToInt(second));
    // Kinds that can be judged may still have no words, among them needOpenday, needVIPRange and
    // needFindHallDec. They end here with a log entry and an empty text.
    default:
        LLog::e("ConvertString", Format("ToImplement conditionType={}", engine::EnumName(*type)));
        return "";
    }
}

} // namespace cafe
