/*
 * Gathers the table rows, the saved progress and the state of one game into a snapshot, from which
 * the level on sale and its price are worked out. Later purchases don't show in it; a new one has
 * to be made.
 */
#include "hall/games/PCGameDataGroup.h"

#include "config/tables/PcGameCfgs.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "startup/GameDataManager.h"

#include <limits>

namespace cafe {

PCGameDataGroup::PCGameDataGroup(std::string_view id)
    : _ReadID(id), _Config(GameDataManager::PcGameCfgs().FindConfig(id)) {
    PcGameUserData& games = GameDataManager::Record<PcGameUserData>();
    // FindGame adds an entry for a known game that has none, so making a snapshot can change the
    // record.
    if (const PcGameUserDataArgs* const saved = games.FindGame(id)) {
        _UserDataArgs = *saved;
    }
    const int level = _UserDataArgs.CurrentLevel;
    if (_Config != nullptr) {
        _ConfigLv = PcGameLevels::Find(*_Config, level);
        _ConfigLvNext = PcGameLevels::Find(*_Config, level + 1);
    }
    gameState = games.GetState(id);
    if (_ConfigLv == nullptr) {
        LLog::e("", Format("未找到 pcgame 等级配置,查询ID：{0} ， 查询等级：{1}", id, level));
    }
}

const GameLVs* PCGameDataGroup::LevelOnSale() const {
    // Owned at level 2 of 3, the row of level 3 is on sale. At level 3 the state is MaxLevel and
    // row 3 stays; an unbought game gives row 1.
    const bool rises = gameState == PCGameStateEnum::CanLevelUp && _ConfigLv != nullptr && _ConfigLvNext != nullptr;
    return rises ? _ConfigLvNext : _ConfigLv;
}

std::int64_t PCGameDataGroup::GetCurrentLevelUpNeedCoins() const {
    const GameLVs* const level = LevelOnSale();
    return level != nullptr ? ExtendMethods::ToLong(level->levelupconsumecoins())
                            : std::numeric_limits<std::int64_t>::max();
}

std::string PCGameDataGroup::GetCurrentLevelUpNeedCoinsStr() const {
    const GameLVs* const level = LevelOnSale();
    return level != nullptr ? level->levelupconsumecoins() : "999999999";
}

} // namespace cafe
