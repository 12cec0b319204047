/*
 * Works out what an area's next level-up asks and costs, and carries it out. The constructor fixes
 * conditions and costs from a snapshot of the area. SetClaimGoods doesn't check them again, but
 * compares the snapshot with the area as it is now, then changes the record, saves it and tells
 * the listeners.
 */
#include "esports/areas/ESportsAreaLevelUpPurchaseOperation.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "esports/ESportsUserData.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "goods/GoodsFactory.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

ESportsAreaLevelUpPurchaseOperation::ESportsAreaLevelUpPurchaseOperation(ESportsAreaTypeEnum decType,
                                                                         bool ignoreCoinCase)
    : m_Data(decType) {
    if (m_Data._Intensify == nullptr) {
        return;
    }
    conditions = ESportsAreaStates::LvUpConditions(*m_Data._Intensify);
    if (!ignoreCoinCase) {
        consumeConfigs.push_back(GoodsFactory::GetCoinConsume(m_Data._Intensify->consumecoin()));
    }
    // The goods are added even when the coins are left out.
    if (IsStateChange()) {
        const std::vector<DefaultConsume> goods = GoodsFactory::Convert(m_Data._Config->stateconsume());
        consumeConfigs.insert(consumeConfigs.end(), goods.begin(), goods.end());
    }
}

bool ESportsAreaLevelUpPurchaseOperation::IsMeetExtractConditions(bool showMessage) const {
    const bool isFree = ESportsTeamMemberTrainModel::GetUsingMemberID(m_Data._AreaType).empty();
    if (!isFree && showMessage) {
        UIManager::Refuse("UI_ESportsArea_LevelUp_IsUsing");
    }
    return isFree;
}

bool ESportsAreaLevelUpPurchaseOperation::SetClaimGoods() {
    if (!m_Data.HasNextState()) {
        if (showMessage) {
            UIManager::Refuse("Msg_AreaLevelUpMax");
        }
        return false;
    }
    // Rows are compared by their address in the config table. After a claim from level 2 to 3 the
    // snapshot still holds row 2, so a second claim with this operation ends here.
    if (ESportsAreaDataGroup(m_Data._AreaType)._Intensify != m_Data._Intensify) {
        return false; // it has been built meanwhile
    }
    auto& club = GameDataManager::Record<ESportsUserData>();
    if (IsStateChange()) {
        const std::string next = m_Data._IntensifyNextLevelOrState->id();
        if (!club.ReplaceArea(next)) {
            return false;
        }
        club.SaveData();
        MEventCentre::Broadcast(MEventType::OnESportsAreaChanged, OnESportsAreaChangedArgs{m_Data._AreaType, next});
        UIManager::ShowMessageCenter("Msg_AreaLevelUpRank");
        onReplaceArea();
    } else {
        // This entry is the one in the club's record, so the save below writes the new level.
        m_Data._UserDataArgs->LevelUp();
        club.SaveData();
        MEventCentre::Broadcast(MEventType::OnESportsAreaLevelUp,
                                OnESportsAreaLevelUpArgs{m_Data._AreaType, m_Data._UserDataArgs->Level});
        UIManager::ShowMessageCenter("Msg_AreaLevelUp");
    }
    return true;
}

} // namespace cafe
