/*
 * Answers what a café has from the game setting and the config tables, without reading the
 * player's records. The methods of Decorations and PcGames are pure virtual in their headers, so
 * these bodies are reached by a qualified call, for instance from an answering class. Ids come
 * from the default lists of the setting, and the rows behind them from the tables.
 */
#include "api/Club.h"
#include "api/Decorations.h"
#include "api/PcGames.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/TeamMemberCfgs.h"
#include "core/ExtendMethods.h"
#include "startup/GameDataManager.h"

// A new café as the settings describe it.
namespace cafe::api {
namespace {

template <class List>
bool Has(const List& ids, std::string_view id) {
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

// The last one named for a place stands in it.
template <class Table, class IsThere>
auto FindLast(const Table& table, const google::protobuf::RepeatedPtrField<std::string>& ids, const IsThere& isThere)
    -> decltype(table.FindConfig("")) {
    // Goes from the back and passes over ids without a row: of a, b and c, where a and b fit and c
    // has no row, b is returned.
    for (auto id = ids.rbegin(); id != ids.rend(); ++id) {
        if (const auto* const config = table.FindConfig(*id); config != nullptr && isThere(*config)) {
            return config;
        }
    }
    return nullptr;
}

} // namespace

bool Decorations::HasDecoration(std::string_view id) const {
    // A listed id without a row in the table doesn't count as owned.
    return Has(GameDataManager::GameSetting().defaultdecorationsids(), id) &&
           GameDataManager::HallDecoratCfgs().FindConfig(id) != nullptr;
}

std::string Decorations::GetUsedDecoration(HallDecorateTypeEnum type) const {
    const auto* const config =
        FindLast(GameDataManager::HallDecoratCfgs(), GameDataManager::GameSetting().defaultdecorationsids(),
                 [&](const HallDecorateCfg& each) { return each.dectype() == engine::EnumName(type); });
    return config != nullptr ? config->id() : "";
}

std::int64_t Decorations::GetPurchasedAwardTotal(AffectTypeEnum affect) const {
    // Summed as a float and cut once at the end: two effects of 0.5 make 1, while cutting each
    // would make 0.
    float total = 0;
    for (const HallDecorateCfg& each : GameDataManager::HallDecoratCfgs().DesList()) {
        // This call is virtual, so an answering class that overrides HasDecoration gets its own
        // idea of ownership counted here.
        if (!HasDecoration(each.id())) {
            continue;
        }
        for (const CfgCondition& effect : each.affects()) {
            // Only the first value counts. The size is checked first because value(0) must not be
            // read from an empty list.
            if (effect.type() == engine::EnumName(affect) && effect.value_size() > 0) {
                total += ExtendMethods::ToFloat(effect.value(0));
            }
        }
    }
    return static_cast<std::int64_t>(total);
}

bool PcGames::IsPurchased(std::string_view id) const {
    return Has(GameDataManager::GameSetting().defaultgameids(), id);
}

std::optional<TeamMemberRankEnum> Club::MemberRank(std::string_view id) const {
    if (GameDataManager::TeamMemberCfgs().FindConfig(id) == nullptr) {
        return std::nullopt;
    }
    return TeamMemberRankEnum::TheHeroicBronze;
}

std::optional<int> Club::MemberLevel(std::string_view id) const {
    return GameDataManager::TeamMemberCfgs().FindConfig(id) != nullptr ? std::optional(1) : std::nullopt;
}

std::optional<int> Club::AreaTotalLevel(ESportsAreaTypeEnum area) const {
    const auto* const config =
        FindLast(GameDataManager::ESportsAreaCfgs(), GameDataManager::GameSetting().defaultesportsareaids(),
                 [&](const ESportsAreaCfg& each) { return each.areatype() == engine::EnumName(area); });
    if (config != nullptr) {
        // The row is sought by its level, not by its place in the list. Without one for level 1
        // the answer is none, as for an area with no default.
        for (const ESportsAreaCfg_Intensifys& row : config->intensifys()) {
            if (row.level() == 1) {
                return row.totallevel();
            }
        }
    }
    return std::nullopt;
}

} // namespace cafe::api
