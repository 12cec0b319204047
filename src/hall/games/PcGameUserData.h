#pragma once

#include "core/OrderedMap.h"
#include "goods/conditions/DefaultConditioin.h"
#include "startup/saves/BaseUserData.h"

class GameLVs;
class PcGameCfg;

namespace cafe {

// How far the player has come with a game.
enum class PCGameStateEnum { Null = 0, Unfind = 1, NeedBuy = 2, HasBuy = 3, CanLevelUp = 4, MaxLevel = 5 };
BOOST_DESCRIBE_ENUM(PCGameStateEnum, Null, Unfind, NeedBuy, HasBuy, CanLevelUp, MaxLevel)

// Questions to a game's levels. They are counted from 1; where the table has one twice, the later row counts.
struct PcGameLevels {
    static const GameLVs* Find(const PcGameCfg& game, int level); // null: there is no such level
    static int GetMaxLevel(const PcGameCfg& game);                // 0 for a game without levels
    static int GetMaxLevel(std::string_view gameID);              // -1 for an unknown game
    // What has to be true before it can be reached.
    static DefaultConditioin GetLvupCondition(const GameLVs& level);
};

struct PcGameUserDataArgs {
    std::string ID;
    int CurrentLevel = 1;
    bool IsPurchased = false;

    RECORD(PcGameUserDataArgs, ID, CurrentLevel, IsPurchased)
};

// The games that guests can play here. Whatever is bought stays, and levels only rise.
//
//     GameDataManager::Record<PcGameUserData>().IsPurchased("pcgame_1001")
struct PcGameUserData final : BaseUserData<PcGameUserData> {
    using Args = PcGameUserDataArgs;

    // Null, with a line in the log, for a game that no table has. A new entry may move it: not to be kept.
    Args* FindGame(std::string_view id);

    static bool IsUnlock(std::string_view id); // it is in the shop
    static PCGameStateEnum GetState(std::string_view id);

    bool IsPurchased(std::string_view id) const { return GetBuyLv(id) > 0; }
    int GetBuyLv(std::string_view id) const; // 0: it isn't bought
    // The level that the player has, or one so many above it; null when there is none.
    const GameLVs* GetCurrentLevel(std::string_view id, int offset) const;
    std::vector<const Args*> GetAllPurchased() const;

    // Both take no money, tell everybody (OnLevelUpSuc) and save. False: nothing has changed.
    bool BuyItem(std::string_view id);
    bool BuyLevelUp(std::string_view id);

    void FitToTables(TableFit& fit) override;
    void OnLoadFailAndNew() override;

    OrderedMap<Args> _GamesInfo; // by this name in the files

    RECORD(PcGameUserData, _GamesInfo)
};

} // namespace cafe
