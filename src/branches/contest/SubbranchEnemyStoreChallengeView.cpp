/*
 * Puts a challenge model on the widgets of the pop: the store, its prizes, the price on the button
 * and the waiting opponents. RefreshView sets each of them anew, so it can run again with another
 * model.
 */
#include "branches/contest/SubbranchEnemyStoreChallengeView.h"

#include "branches/stamina/SubbranchHpController.h"
#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/EnemyShopMgrCfgs.h"
#include "core/FindAt.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubbranchEnemyStoreChallengeView);

void SubbranchEnemyStoreChallengeView::RefreshView(const SubbranchEnemyStoreChallengeViewModel& model) {
    m_TopicText->SetText(ExtendMethods::ToLanguage(model.topicName));
    m_Illustration->SetPicture(model.illustrationResName);
    m_GoodsAwards->SetGoods(model.awards);
    m_Button->SetPrice(model.hpPrice, "挑战", GoodsResNameString::RES_ICON_SUBBRANCH_HP);
    // The price is copied because the button keeps the function after the model is gone; the
    // stamina is counted afresh at each call.
    m_Button->SetWouldBuy([price = model.hpPrice] { return SubbranchHpController::Count() >= price; });
    // Goes by places, not by opponents: with four places and three ids the last place is hidden.
    // An id missing from either table hides its place too.
    for (std::size_t i = 0; i < shopmgrGp.size(); ++i) {
        const std::string* const id = FindAt(model.branchPkCfg.EnemyIds, static_cast<int>(i));
        const EnemyShopMgrCfg* const enemy =
            id != nullptr ? GameDataManager::EnemyShopMgrCfgs().FindConfig(*id) : nullptr;
        const ::CustomerCfg* const looks =
            enemy != nullptr ? GameDataManager::CustomerCfgs().FindConfig(enemy->CharacterID) : nullptr;
        shopmgrGp[i]->GetNode().SetActive(looks != nullptr);
        if (looks != nullptr) {
            shopmgrGp[i]->SetData(std::to_string(enemy->Level), looks->itemicon(), enemy->Rank);
        }
    }
}

} // namespace cafe
