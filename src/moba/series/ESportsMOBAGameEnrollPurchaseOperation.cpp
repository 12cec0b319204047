/*
 * Sells a team its place in a series. The constructor prepares the conditions and the coin price
 * that the getters hand out, and both stay empty for a series that isn't enabled. SetClaimGoods
 * makes the last checks and, if they pass, records the enrolment and tells the listeners.
 */
#include "moba/series/ESportsMOBAGameEnrollPurchaseOperation.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "esports/series/ESportsMatchSteps.h"
#include "goods/GoodsFactory.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/UIManager.h"

namespace cafe {

ESportsMOBAGameEnrollPurchaseOperation::ESportsMOBAGameEnrollPurchaseOperation(std::string_view matchID)
    : m_Data(matchID) {
    if (m_Data.IsEnable()) {
        conditions = ESportsMatchSteps::GetEnrollCondition(*m_Data.config);
        consumeConfigs.push_back(GoodsFactory::GetCoinConsume(ExtendMethods::ToLong(m_Data.config->enrollneedcoin())));
    }
}

bool ESportsMOBAGameEnrollPurchaseOperation::SetClaimGoods() {
    const bool isBusy = m_Data.userData->IsMatching();
    if (isBusy || GameDataManager::Record<DailyUserData>()._DailyESportsMatch.IsLimited()) {
        if (showMessage) {
            // Being in a series is the reason named when both hold.
            UIManager::Refuse(isBusy ? "Msg_IsMaching" : "Msg_ESportsMatchTimesLimited");
        }
        return false;
    }
    if (!m_Data.IsEnable()) {
        return false;
    }
    SetMatchEnroll();
    return true;
}

void ESportsMOBAGameEnrollPurchaseOperation::SetMatchEnroll() const {
    m_Data.userData->SetEnroll(m_Data.readID);
    auto& today = GameDataManager::Record<DailyUserData>();
    ++today._DailyESportsMatch.TodayHasPlayTimes;
    today.SaveData();
    // Goes out last, so that a page which redraws on it finds the enrolment and today's count
    // already written.
    MEventCentre::Broadcast(MEventType::OnESportsMatchEnroll, OnESportsMatchEnrollArgs{m_Data.readID});
}

} // namespace cafe
