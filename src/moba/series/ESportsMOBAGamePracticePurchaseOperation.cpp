/*
 * Sells one practice match. The price is read once in the constructor; claiming refuses a team
 * that is in a series, and OnClaim notes the fee in the user's record.
 */
#include "moba/series/ESportsMOBAGamePracticePurchaseOperation.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "goods/GoodsFactory.h"
#include "ui/UIManager.h"

namespace cafe {

ESportsMOBAGamePracticePurchaseOperation::ESportsMOBAGamePracticePurchaseOperation(std::string_view matchID)
    : m_Data(matchID) {
    if (m_Data.IsEnable()) {
        consumeConfigs.push_back(
            GoodsFactory::GetCoinConsume(ExtendMethods::ToLong(m_Data.config->practiceneedcoin())));
    }
}

bool ESportsMOBAGamePracticePurchaseOperation::SetClaimGoods() {
    if (m_Data.userData->IsMatching()) {
        if (showMessage) {
            UIManager::Refuse("Msg_IsMaching");
        }
        return false;
    }
    return m_Data.IsEnable();
}

void ESportsMOBAGamePracticePurchaseOperation::OnClaim() {
    // front() needs the price that the constructor adds for an enabled series; otherwise the list
    // is empty.
    m_Data.userData->practiceFeeOwed = consumeConfigs.front().Count();
    m_Data.userData->SaveData();
}

} // namespace cafe
