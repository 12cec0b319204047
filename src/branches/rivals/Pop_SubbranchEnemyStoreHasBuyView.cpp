/*
 * Opens the pop-up for a store the player already owns and fills it with name, picture and income
 * from the store's table row.
 */
#include "branches/rivals/Pop_SubbranchEnemyStoreHasBuyView.h"

#include "branches/Subbranch.h"
#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_SubbranchEnemyStoreHasBuyView);

void Pop_SubbranchEnemyStoreHasBuyView::Open(const SubbranchCfg_EnemyCfgs& store) {
    // Open can return null; then there is nothing to fill and the call ends quietly.
    if (auto* const pop = PopManager::Instance().Open<Pop_SubbranchEnemyStoreHasBuyView>(
            PopName::Pop_SubbranchEnemyStoreHasBuyView, Subbranch::ab_enemystore)) {
        pop->RefreshView(store);
    }
}

void Pop_SubbranchEnemyStoreHasBuyView::RefreshView(const SubbranchCfg_EnemyCfgs& store) {
    m_TopicName->SetText(ExtendMethods::ToLanguage(store.Name));
    // A BenefitDiamond of 5 is shown as 300. SubbranchBuyEnemyStoreView uses the same factor, so
    // the figure matches what was promised before the purchase; change both together.
    m_DiamondBenefitAmountText->SetText(
        ExtendMethods::ToLanguage("UI_BranchBenefit_Format1", ExtendMethods::ToBigNumStr(store.BenefitDiamond * 60)));
    ExtendClass::SetSprite(m_Illustration.Get(), store.IconName);
}

} // namespace cafe
