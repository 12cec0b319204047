/*
 * Keeps the levels of the player's four strengths and his fixed season awards, and mends a loaded
 * record so that it agrees with the tables. LevelOf turns a kind into its field, and reading,
 * raising and mending a level all go through it. A level exists when the table has a row for that
 * kind and number.
 */
#include "moba/ladder/MOBAUserData.h"

#include "config/tables/NewMOBARuneLevelUpCfgs.h"
#include "config/tables/NewMOBASeasonBonusCfgs.h"
#include "core/ExtendMethods.h"
#include "core/kinds/MOBARuneEnum.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(MOBAUserData);

// ---- strengths

int* MOBAUserData::LevelOf(MOBARuneEnum type) {
    switch (type) {
    case MOBARuneEnum::operation:
        return &operation;
    case MOBARuneEnum::support:
        return &support;
    case MOBARuneEnum::consciousness:
        return &consciousness;
    case MOBARuneEnum::coordination:
        return &coordination;
    }
    // A value outside the four has no field; GetLevel turns this null into 0.
    return nullptr;
}

int MOBAUserData::GetLevel(MOBARuneEnum type) const {
    // The cast only lets a const method use LevelOf, and nothing is written through the pointer.
    const int* const level = const_cast<MOBAUserData*>(this)->LevelOf(type);
    return level != nullptr ? *level : 0;
}

const NewMOBARuneLevelUpCfg* MOBAUserData::FindConfigByType(MOBARuneEnum type, int level) {
    const auto& rows = GameDataManager::NewMOBARuneLevelUpCfgs().DesList();
    // The table holds kind and level as text, so the kind is compared by its enum name and the
    // level after conversion. The pointer returned leads into the table itself.
    const auto row = std::ranges::find_if(rows, [&](const NewMOBARuneLevelUpCfg& each) {
        return each.runetype() == engine::EnumName(type) && ExtendMethods::ToInt(each.level()) == level;
    });
    return row != rows.end() ? &*row : nullptr;
}

bool MOBAUserData::HasLevelBy(MOBARuneEnum type, int plus) const {
    return FindConfigByType(type, GetLevel(type) + plus) != nullptr;
}

void MOBAUserData::AddLevel(MOBARuneEnum type, int plus) {
    // From level 3 with a plus of 1 there must be a row for level 4; otherwise field, callback and
    // save all stay untouched.
    if (!HasLevelBy(type, plus)) {
        return;
    }
    *LevelOf(type) += plus;
    // Called after the field has changed, so that a listener reads the new level.
    onUpdateRuneLevel(type);
    SaveData();
}

const NewMOBARankAward* MOBAUserData::GetAwardGoodsById(std::string_view id) const {
    const auto award = std::ranges::find(fixedRankAward, id, &NewMOBARankAward::ID);
    return award != fixedRankAward.end() ? &*award : nullptr;
}

// ---- reading

bool MOBAUserData::IsPlausible() const {
    return operation >= 1 && support >= 1 && consciousness >= 1 && coordination >= 1;
}

void MOBAUserData::FitToTables(TableFit& fit) {
    for (int* const rank : {&ranking, &bestRanking, &lastLadderRankingResult}) {
        if (*rank < 1) { // older games wrote -1
            fit.Change(*rank, kNoRank, "a rank");
        }
    }
    // Must follow the loop, so that a rank just mended to kNoRank clears the flag too.
    if (ranking == kNoRank) {
        fit.Change(isRanking, false, "having a rank");
    }
    for (const MOBARuneEnum type :
         {MOBARuneEnum::operation, MOBARuneEnum::support, MOBARuneEnum::consciousness, MOBARuneEnum::coordination}) {
        // Counts upward until a row is missing, so a gap ends the range: rows 1, 2, 3 and 5 give a
        // top of 3.
        int top = 1;
        while (FindConfigByType(type, top + 1) != nullptr) {
            ++top;
        }
        fit.ClampLevel<MOBAUserData>([type](MOBAUserData& record) -> int& { return *record.LevelOf(type); }, top,
                                     engine::EnumName(type));
    }
    fit.SetAsideUnknown(&MOBAUserData::fixedRankAward, GameDataManager::NewMOBASeasonBonusCfgs());
}

} // namespace cafe
