#pragma once

#include "hall/games/PcGameUserData.h"

namespace cafe {

// A game, its level and the next one, as they were when this was made.
struct PCGameDataGroup {
    PCGameDataGroup() = default;
    explicit PCGameDataGroup(std::string_view id);

    bool IsEnable() const { return _Config != nullptr; }
    // The level that the next purchase reaches; the last one for a game that has them all. Null when the table lacks
    // it.
    const GameLVs* LevelOnSale() const;
    // Its price; without a level more than anybody has.
    std::int64_t GetCurrentLevelUpNeedCoins() const;
    std::string GetCurrentLevelUpNeedCoinsStr() const;

    std::string _ReadID;
    const PcGameCfg* _Config = nullptr;
    const GameLVs* _ConfigLv = nullptr; // the first level of a game that isn't bought
    const GameLVs* _ConfigLvNext = nullptr;
    PcGameUserDataArgs _UserDataArgs; // a copy: the record's entries move
    PCGameStateEnum gameState = PCGameStateEnum::Null;
};

} // namespace cafe
