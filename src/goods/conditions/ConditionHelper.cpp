/*
 * Judges whether the player meets a condition. IsMeetCondition takes a ConditionView, which
 * borrows the strings of a table row or a DefaultConditioin, and hands it to a fresh Judge. The
 * Judge lets through what asks for nothing, parses the kind, and compares the values with the bag,
 * the daily record, the config tables or what the features answer through api. A kind that it
 * can't read or has no case for is not met. needFindHallDec leads back into the Judge for a
 * decoration's own conditions, and found_ carries the answers between those nested calls.
 */
#include "goods/conditions/ConditionHelper.h"

#include "api/Branches.h"
#include "api/Club.h"
#include "api/Computers.h"
#include "api/Decorations.h"
#include "api/Expatriates.h"
#include "api/Matches.h"
#include "api/PcGames.h"
#include "api/Street.h"
#include "api/VipRoom.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/SubbranchCfgs.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "core/kinds/AffectTypeEnum.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "core/kinds/ESportsAreaTypeEnum.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "core/kinds/TeamMemberRankEnum.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/bag/InBagItemUserData.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

#include <charconv>
#include <limits>

// Whether a condition is met. The words for it are in ConditionTexts.cpp.
namespace cafe {

using ExtendMethods::ToInt;
using ExtendMethods::ToLong;

DefaultConditioin::DefaultConditioin(std::string_view type, std::vector<std::string> values)
    : ConditionType(type), ConditionValue(std::move(values)) {}
DefaultConditioin::DefaultConditioin(std::string_view type, std::string_view value)
    : ConditionType(type), ConditionValue{std::string(value)} {}
// Keeps the member's name, as the tables do, so that ParseType reads both alike.
DefaultConditioin::DefaultConditioin(ConditionTypeEnum type, std::string_view value)
    : DefaultConditioin(engine::EnumName(type), value) {}
// Copies the strings, so the result no longer depends on the table row.
DefaultConditioin::DefaultConditioin(const CfgCondition& condition)
    : ConditionType(condition.type()), ConditionValue(condition.value().begin(), condition.value().end()) {}

// Takes only views of the strings: changing or destroying the DefaultConditioin leaves them
// dangling.
ConditionView::ConditionView(const DefaultConditioin& condition)
    : ConditionView(condition.ConditionType, condition.ConditionValue) {}
ConditionView::ConditionView(const CfgCondition& condition) : ConditionView(condition.type(), condition.value()) {}
ConditionView::ConditionView(const SubbranchCfg_Unlocks& condition) : ConditionView(condition.Type, condition.Value) {}

namespace {

// Both ends belong to the range: 5 is between 5 and 10. When least is above most, no number fits.
bool IsBetween(std::int64_t number, std::int64_t least, std::int64_t most) {
    return least <= number && number <= most;
}

// Judges one condition. Some of them ask whether a decoration can be found, which asks for its conditions in turn.
class Judge {
public:
    bool IsMet(const ConditionView& condition);

private:
    using Values = boost::container::small_vector<std::string_view, 4>;

    bool IsMet(ConditionTypeEnum type, std::string_view main, const Values& values);
    bool IsRankReached(const Values& values);
    bool IsScoreBetween(const Values& values);
    bool IsAreaReached(const Values& values);
    bool IsEnemyStoreBought(const Values& values);
    bool IsFloorReached(const Values& values);
    bool IsFound(std::string_view decorationID);

    // What is being asked counts as not found, so that a circle of decorations comes to an end.
    boost::container::small_vector<std::pair<std::string_view, bool>, 8> found_;
};

bool Judge::IsMet(const ConditionView& condition) {
    // Has to come before the parsing, because an empty kind can't be parsed and would count as not
    // met.
    if (ConditionHelper::IsConditionNull(condition)) {
        return true;
    }
    const auto type = ConditionHelper::ParseType(condition.type);
    return type && IsMet(*type, condition.Main(), condition.values);
}

// `main` is the first value, or empty when there is none. Cases that index `values` have to check
// the count first, since a table row may hold fewer than the kind needs.
bool Judge::IsMet(ConditionTypeEnum type, std::string_view main, const Values& values) {
    const std::size_t count = values.size();
    switch (type) {
    case ConditionTypeEnum::needVIP:
        return GoodsBagUtility::VIP().GetGoodsCount() >= ToInt(main);
    case ConditionTypeEnum::needVIPRange:
        if (count != 2) {
            LLog::e("配置错误", Format("使用 needVIPRange 时，必须指定两个参数，当前参数数量 {}", count));
            return false;
        }
        return IsBetween(GoodsBagUtility::VIP().GetGoodsCount(), ToLong(values[0]), ToLong(values[1]));
    case ConditionTypeEnum::needVIPRange_UnlockESports:
        LLog::Assert(count == 2, "needVIPRange_UnlockESports 参数需要2个");
        // The count leads the chain, so a short list is false before values[1] is read.
        return count >= 2 && IsBetween(GoodsBagUtility::VIP().GetGoodsCount(), ToLong(values[0]), ToLong(values[1])) &&
               api::Club::Get().IsUnlock();
    case ConditionTypeEnum::needCoins:
        return GoodsBagUtility::Coin().GetGoodsCount() >= ToInt(main);
    case ConditionTypeEnum::needOpenday:
        return GameDataManager::Record<DailyUserData>()._DailyHall.loginDays >= ToInt(main);
    case ConditionTypeEnum::unlockHallDec:
        return api::Decorations::Get().HasDecoration(main);
    case ConditionTypeEnum::unlockGame:
        // An id without a row in the game table is passed over and can't block the player. With
        // several ids all the known ones must be bought; with none the condition is met.
        return std::all_of(values.begin(), values.end(), [](std::string_view id) {
            return GameDataManager::PcGameCfgs().FindConfig(id) == nullptr || api::PcGames::Get().IsPurchased(id);
        });
    case ConditionTypeEnum::unlockESport:
        return api::Club::Get().IsUnlock();
    case ConditionTypeEnum::unlockVIPRoom:
    case ConditionTypeEnum::UnlockVIPRoom:
        return api::VipRoom::Get().IsUnlock();
    case ConditionTypeEnum::needConsumeItem: {
        const auto* const item = GameDataManager::Record<InBagItemUserData>().Find(main);
        // The second value is the amount and may be left out: an item with "5" needs five, the
        // item alone needs one. An entry whose Count has gone down to 0 is still found, but fails
        // here.
        return item != nullptr && item->Count >= (count > 1 ? ToInt(values[1]) : 1);
    }
    case ConditionTypeEnum::usingHallDec: {
        // The condition names only the piece. Its row tells the place it belongs in, and the piece
        // must be the one now used there; owning it is not enough.
        const auto* const config = GameDataManager::HallDecoratCfgs().FindConfig(main);
        HallDecorateTypeEnum place{};
        return config != nullptr && engine::ParseEnum(config->dectype(), place) &&
               api::Decorations::Get().GetUsedDecoration(place) == main;
    }
    case ConditionTypeEnum::doneExpatriates:
        return api::Expatriates::Get().IsCompeted(main);
    case ConditionTypeEnum::getChampion:
        return api::Matches::Get().HasHistory(main);
    case ConditionTypeEnum::needESportsRankEGreaterThan:
        return IsRankReached(values);
    case ConditionTypeEnum::outsideDecLevel:
        return api::Street::Get().Level() >= ToInt(main);
    case ConditionTypeEnum::needScoreRange:
        return IsScoreBetween(values);
    case ConditionTypeEnum::ESportsArea:
        return IsAreaReached(values);
    case ConditionTypeEnum::needVIPCoinLimitRange: {
        if (count != 2) {
            Log::i("== needVIPCoinLimitRange 配置表错误 条件值不够:needVIPCoinLimitRange");
            return false;
        }
        const std::int64_t limit = api::Decorations::Get().GetPurchasedAwardTotal(AffectTypeEnum::vipPlaceAwardLimit);
        return ToLong(values[0]) < limit && ToLong(values[1]) < limit;
    }
    case ConditionTypeEnum::needDecUnlock:
        return count == 2 && api::Decorations::Get().HasDecoration(main);
    case ConditionTypeEnum::needFindHallDec:
        // One found decoration is enough, unlike unlockGame, and an empty list is not met. The
        // lambda goes through this same Judge so that found_ is shared.
        return std::any_of(values.begin(), values.end(), [this](std::string_view id) { return IsFound(id); });
    case ConditionTypeEnum::ladderRankBetween:
        // Until the matches feature gives its own answer, BestRanking is 2147483647, so a range
        // such as 1 to 100 is not met by someone never ranked.
        return count >= 2 && IsBetween(api::Matches::Get().BestRanking(), ToInt(values[0]), ToInt(values[1]));
    case ConditionTypeEnum::unlockSubbranchCity:
        // Progress is the last open city, counted from 0: "2" asks for the third city, and "0" is
        // met from the start.
        return count >= 1 && api::Branches::Get().UnlockCityProgress() >= ToInt(main);
    case ConditionTypeEnum::unlockCityEnemy:
        return IsEnemyStoreBought(values);
    case ConditionTypeEnum::unlcokCityFloorLevel:
        return IsFloorReached(values);
    case ConditionTypeEnum::unlcokBranchRange:
        return count >= 2 && IsBetween(api::Branches::Get().BoughtEnemyStores(), ToInt(values[0]), ToInt(values[1]));
    case ConditionTypeEnum::needUnlockSubbranch:
        // The condition's own values aren't read; the game settings name the match that has to be
        // won.
        return api::Matches::Get().HasHistory(GameDataManager::GameSetting().unlockbranchcondition());
    case ConditionTypeEnum::needSubbranchFloorNotFull:
        if (count != 2) {
            Log::w("==needSubbranchFloorNotFull 配置条件数量不足两个");
            return false;
        }
        return api::Branches::Get().HasFloorBelow(ToInt(values[1]));
    }
    // Reached by kinds without a case above, and by a number that belongs to no member, since
    // ParseType casts any int. Both are logged and not met.
    LLog::e("", "ToImplement");
    return false;
}

// The values are a member's id and the name of a rank. Ranks are compared by their enum values, so
// reordering TeamMemberRankEnum would change who qualifies. An unknown member has no rank and
// fails.
bool Judge::IsRankReached(const Values& values) {
    TeamMemberRankEnum needed{};
    if (values.size() < 2 || !engine::ParseEnum(values[1], needed)) {
        return false;
    }
    const auto rank = api::Club::Get().MemberRank(values[0]);
    return rank && *rank >= needed;
}

// "100,500", or "100" and "500". Without an end, or with 0 behind the comma, there is none.
bool Judge::IsScoreBetween(const Values& values) {
    if (values.empty()) {
        return false;
    }
    const std::string_view first = values[0];
    const std::size_t comma = first.find(',');
    std::int64_t most = std::numeric_limits<std::int64_t>::max();
    // A second value wins over anything behind a comma in the first.
    if (values.size() > 1 && !values[1].empty()) {
        most = ToLong(values[1]);
    } else if (comma != std::string_view::npos) {
        const std::string_view behind = ExtendMethods::SubString(first.substr(comma + 1), ',');
        // From "100,500" this takes 500; from "100,0" it keeps the largest number, so the range
        // stays open.
        most = ToLong(behind) > 0 ? ToLong(behind) : most;
    }
    // Without a comma the position is npos, and substr then gives the whole first value as the
    // lower end.
    return IsBetween(api::Computers::Get().RunScore(), ToLong(first.substr(0, comma)), most);
}

bool Judge::IsAreaReached(const Values& values) {
    if (values.size() != 2) {
        Log::i("==配置表错误 需要电竞设施等级 条件值不够:ESportsArea");
        return false;
    }
    // The first value is the id of a row, not an area. The row's area type is what the club is
    // asked about, so the level compared is the total for that type.
    const auto* const config = GameDataManager::ESportsAreaCfgs().FindConfig(values[0]);
    ESportsAreaTypeEnum area{};
    if (config == nullptr || !engine::ParseEnum(config->areatype(), area)) {
        return false;
    }
    const auto level = api::Club::Get().AreaTotalLevel(area);
    return level && *level >= ToInt(values[1], std::numeric_limits<int>::max()); // what is no number is never reached
}

bool Judge::IsEnemyStoreBought(const Values& values) {
    if (values.size() < 2) {
        return false;
    }
    const int city = ToInt(values[0]);
    const SubbranchCfg_EnemyCfgs* const store = GameDataManager::SubbranchCfgs().FindEnemyStore(city, ToInt(values[1]));
    // The condition gives the store by its index, but purchases are asked for by PKID, so the
    // store must be known not to be null before the last call.
    return api::Branches::Get().UnlockCityProgress() >= city && store != nullptr &&
           api::Branches::Get().IsEnemyStoreBought(city, store->PKID);
}

// The values are city, floor and level, the first two counted from 0: "0", "1", "3" asks for the
// second floor of the first city at level 3. A floor that isn't built has no level and fails.
bool Judge::IsFloorReached(const Values& values) {
    if (values.size() < 3 || api::Branches::Get().UnlockCityProgress() < ToInt(values[0])) {
        return false;
    }
    const auto level = api::Branches::Get().FloorLevel(ToInt(values[0]), ToInt(values[1]));
    return level && *level >= ToInt(values[2]);
}

// Answers from found_ when this decoration was asked about before within the same judgement;
// otherwise works it out from the conditions in its row. A row without such conditions is found at
// once, an id without a row never.
bool Judge::IsFound(std::string_view decorationID) {
    for (const auto& [id, isFound] : found_) {
        if (id == decorationID) {
            return isFound;
        }
    }
    const auto* const config = GameDataManager::HallDecoratCfgs().FindConfig(decorationID);
    if (config == nullptr) {
        return false;
    }
    // An index and not a reference, because the nested calls below may add to found_ and move its
    // entries.
    const std::size_t place = found_.size();
    // Must be entered before the conditions are judged. If A and B each ask for the other, B meets
    // A's entry here, reads false, and the recursion stops.
    found_.emplace_back(config->id(), false);
    const bool isFound = std::all_of(config->finds().begin(), config->finds().end(),
                                     [this](const CfgCondition& each) { return IsMet(ConditionView(each)); });
    found_[place].second = isFound;
    return isFound;
}

} // namespace

bool ConditionHelper::IsMeetCondition(const ConditionView& condition) {
    // A new Judge for each call, so that no remembered answer outlives a change in what the player
    // has.
    return Judge().IsMet(condition);
}

bool ConditionHelper::IsMeetCondition(ConditionTypeEnum type, std::string_view value) {
    // The array is gone after this expression, but the view has copied the string_view in it. The
    // characters remain the caller's and must last as long as the call.
    return IsMeetCondition(ConditionView(engine::EnumName(type), std::array{value}));
}

bool ConditionHelper::IsConditionNull(const ConditionView& condition) {
    // Only the condition's letters are lowered, so `word` has to be given in lower case. "NULL"
    // matches; "nullable" doesn't, because the lengths must agree too.
    const auto is = [&](std::string_view word) {
        return std::equal(word.begin(), word.end(), condition.type.begin(), condition.type.end(),
                          [](char a, char b) { return a == (b >= 'A' && b <= 'Z' ? b - 'A' + 'a' : b); });
    };
    return condition.type.empty() || is("null") || is("nil");
}

std::optional<ConditionTypeEnum> ConditionHelper::ParseType(std::string_view type) {
    ConditionTypeEnum parsed{};
    if (engine::ParseEnum(type, parsed)) {
        return parsed;
    }
    // A kind may also be written as its number. The whole text has to be digits with at most a
    // minus in front: "7x" and a number too big for int give none.
    int number = 0;
    const auto [end, error] = std::from_chars(type.data(), type.data() + type.size(), number);
    if (error != std::errc() || end != type.data() + type.size()) {
        return std::nullopt;
    }
    // The cast doesn't check that a member has this number, so callers that switch on the result
    // need a way out for the rest.
    return static_cast<ConditionTypeEnum>(number);
}

} // namespace cafe
