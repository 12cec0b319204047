/*
 * Filters the table of VIP games down to those the player can open now: switched on, and either
 * without a furniture condition or with the needed piece in the player's record.
 */
#include "viproom/games/VipGames.h"

#include "config/tables/VipGameCfgs.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

bool VipGames::IsOn(const VipGameCfg& game) {
    return game.ison() == 1;
}

bool VipGames::NeedsDecoration(const VipGameCfg& game) {
    return game.unlocktype() == "unlockHallDec";
}

// False also for a game that needs no piece, so a caller has to ask NeedsDecoration as well, as
// GetIsOnCfg does.
bool VipGames::IsOwned(const VipGameCfg& game) {
    return NeedsDecoration(game) && GameDataManager::Record<HallDecorationUserData>().HasDecoration(game.unlockvalue());
}

std::vector<const VipGameCfg*> VipGames::GetIsOnCfg() {
    std::vector<const VipGameCfg*> games;
    for (const VipGameCfg& game : GameDataManager::VipGameCfgs().DesList()) {
        if (IsOn(game) && (!NeedsDecoration(game) || IsOwned(game))) {
            games.push_back(&game);
        }
    }
    return games;
}

} // namespace cafe
