/*
 * Keeps which games the player owns and at what level, and answers questions about them by joining
 * that record with the games table. An entry can exist for a game that isn't bought, so ownership
 * is read through GetBuyLv and not from the entry's presence. A purchase changes the entry, tells
 * the listeners and then saves. On loading, the record is fitted to the table before it is used.
 */
#include "hall/games/PcGameUserData.h"

#include "api/PcGames.h"
#include "config/tables/GameSettings.h"
#include "config/tables/PcGameCfgs.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(PcGameUserData);

// ---- levels

const GameLVs* PcGameLevels::Find(const PcGameCfg& game, int level) {
    const auto& rows = game.gamelvs();
    // Searched from the end so that the later of two equal rows is found: with levels 1, 2, 2 a
    // search for 2 gives the third row. The result points into the table.
    const auto row = std::find_if(rows.rbegin(), rows.rend(),
                                  [level](const GameLVs& each) { return ExtendMethods::ToInt(each.level()) == level; });
    // Level 0 is refused even if a row has it, because 0 stands for a game that isn't bought.
    return level > 0 && row != rows.rend() ? &*row : nullptr;
}

int PcGameLevels::GetMaxLevel(const PcGameCfg& game) {
    int level = 0;
    for (const GameLVs& row : game.gamelvs()) {
        level = std::max(level, ExtendMethods::ToInt(row.level()));
    }
    return level;
}

int PcGameLevels::GetMaxLevel(std::string_view gameID) {
    const PcGameCfg* const game = GameDataManager::PcGameCfgs().FindConfig(gameID);
    return game != nullptr ? GetMaxLevel(*game) : -1;
}

DefaultConditioin PcGameLevels::GetLvupCondition(const GameLVs& level) {
    return {std::string_view(level.leveluptype()), std::string_view(level.levelupvalue())};
}

// ---- what the player has

void PcGameUserData::OnLoadFailAndNew() {
    for (const std::string& id : GameDataManager::GameSetting().defaultgameids()) {
        // An entry that exists already is replaced, so FitToTables can use this on a record that
        // isn't empty.
        _GamesInfo.insert_or_assign(id, {id, 1, true});
    }
}

void PcGameUserData::FitToTables(TableFit& fit) {
    // Comes first: for a game that the table lacks, GetMaxLevel would give -1 as the bound below.
    fit.SetAsideUnknown(&PcGameUserData::_GamesInfo, GameDataManager::PcGameCfgs());
    for (auto& [id, game] : _GamesInfo) {
        game.ID = id;
        // Looks the entry up by id in whichever record it is handed, instead of holding on to this
        // one. The id has to be there.
        const auto level = [id = id](auto& all) -> int& { return all._GamesInfo.Find(id)->CurrentLevel; };
        fit.ClampLevel<PcGameUserData>(level, PcGameLevels::GetMaxLevel(id), id);
    }
    if (GetAllPurchased().empty()) {
        fit.Warn("no game is left to play; those of a new café are installed");
        OnLoadFailAndNew();
    }
}

PcGameUserDataArgs* PcGameUserData::FindGame(std::string_view id) {
    if (GameDataManager::PcGameCfgs().FindConfig(id) == nullptr) {
        LLog::e("", Format("查找的游戏在配置表中不存在，ID={}", id));
        return nullptr;
    }
    Args* const there = _GamesInfo.Find(id);
    // The new entry is at level 1 and not bought.
    return there != nullptr ? there : &_GamesInfo.Add(id, {std::string(id)});
}

bool PcGameUserData::IsUnlock(std::string_view id) {
    const PcGameCfg* const game = GameDataManager::PcGameCfgs().FindConfig(id);
    if (game == nullptr) {
        LLog::e("", Format("未找到 id={}", id));
    }
    return game != nullptr && ConditionHelper::IsMeetCondition(game->finds());
}

PCGameStateEnum PcGameUserData::GetState(std::string_view id) {
    const PcGameUserData& games = GameDataManager::Record<PcGameUserData>();
    // Asked before ownership, so a bought game whose conditions don't hold at the moment is Unfind
    // as well.
    if (!IsUnlock(id)) {
        return PCGameStateEnum::Unfind;
    }
    if (!games.IsPurchased(id)) {
        return PCGameStateEnum::NeedBuy;
    }
    // Looks for the very next level: owned at 2 with rows 1, 2 and 4, a game counts as MaxLevel.
    return games.GetCurrentLevel(id, 1) != nullptr ? PCGameStateEnum::CanLevelUp : PCGameStateEnum::MaxLevel;
}

int PcGameUserData::GetBuyLv(std::string_view id) const {
    const Args* const game = _GamesInfo.Find(id);
    // CurrentLevel is 1 even before the purchase, so it means nothing without IsPurchased.
    return game != nullptr && game->IsPurchased ? game->CurrentLevel : 0;
}

const GameLVs* PcGameUserData::GetCurrentLevel(std::string_view id, int offset) const {
    const PcGameCfg* const game = GameDataManager::PcGameCfgs().FindConfig(id);
    const int level = GetBuyLv(id);
    return game != nullptr && level > 0 ? PcGameLevels::Find(*game, level + offset) : nullptr;
}

std::vector<const PcGameUserDataArgs*> PcGameUserData::GetAllPurchased() const {
    std::vector<const Args*> owned;
    for (const auto& [id, game] : _GamesInfo) {
        if (game.IsPurchased) {
            // These point into the record, so they must not be kept beyond a call that may add an
            // entry, such as FindGame.
            owned.push_back(&game);
        }
    }
    return owned;
}

bool PcGameUserData::BuyItem(std::string_view id) {
    Args* const game = FindGame(id);
    if (game == nullptr || game->IsPurchased) {
        return false;
    }
    game->IsPurchased = true;
    game->CurrentLevel = 1;
    // The entry is changed before the broadcast, so listeners already read the new level; what
    // they change in this record is saved along with it.
    MEventCentre::Broadcast(MEventType::OnLevelUpSuc, OnLevelUpSucArgs{std::string(id)});
    SaveData();
    return true;
}

bool PcGameUserData::BuyLevelUp(std::string_view id) {
    Args* const game = FindGame(id);
    // Doesn't ask whether the game is bought; HallPCGamePurchaseOperation chooses between this and
    // BuyItem by that.
    if (game == nullptr || game->CurrentLevel >= PcGameLevels::GetMaxLevel(id)) {
        return false;
    }
    game->CurrentLevel = std::max(0, game->CurrentLevel + 1);
    MEventCentre::Broadcast(MEventType::OnLevelUpSuc, OnLevelUpSucArgs{std::string(id)});
    SaveData();
    return true;
}

namespace {

struct PcGameAnswers final : api::PcGames {
    bool IsPurchased(std::string_view id) const override {
        return GameDataManager::Record<PcGameUserData>().IsPurchased(id);
    }
};
ANSWERS(PcGames, PcGameAnswers);

} // namespace
} // namespace cafe
