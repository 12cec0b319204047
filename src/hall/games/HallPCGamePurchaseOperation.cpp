/*
 * Carries out one purchase in the hall, either of a game or of its next level. The constructor
 * fixes price and condition from a snapshot of the game, and SetClaimGoods checks that the record
 * still agrees with it before changing anything.
 */
#include "hall/games/HallPCGamePurchaseOperation.h"

#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "goods/GoodsFactory.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

// The price is read from m_Data, so m_Data has to stay declared before m_ConsumeConfig.
HallPCGamePurchaseOperation::HallPCGamePurchaseOperation(std::string_view gameID)
    : m_GameID(gameID),
      m_Data(gameID), m_ConsumeConfig{GoodsFactory::GetCoinConsume(m_Data.GetCurrentLevelUpNeedCoins())} {
    if (const GameLVs* const level = m_Data.LevelOnSale()) {
        m_Conditions.push_back(PcGameLevels::GetLvupCondition(*level));
    }
}

bool HallPCGamePurchaseOperation::SetClaimGoods() {
    PcGameUserData& games = GameDataManager::Record<PcGameUserData>();
    const bool isOwned = m_Data._UserDataArgs.IsPurchased;
    // Made at level 2, it fails once the record says 3. A game not yet bought is compared with 0,
    // since its CurrentLevel is already 1.
    if (m_Data._ConfigLv == nullptr || games.GetBuyLv(m_GameID) != (isOwned ? m_Data._UserDataArgs.CurrentLevel : 0)) {
        return false;
    }
    if (!(isOwned ? games.BuyLevelUp(m_GameID) : games.BuyItem(m_GameID))) { // both save
        return false;
    }
    UIManager::ShowMessageCenter(isOwned ? "Msg_LvUpSuc" : "Msg_Purchase_Suc");
    MEventCentre::Broadcast(MEventType::OnPurchaseGameLvUp, OnPurchaseGameLvUpArgs{m_GameID, games.GetBuyLv(m_GameID)});
    return true;
}

} // namespace cafe
