/*
 * Fills the offer of a beaten rival's store with its income, limit, price and conditions. When
 * nothing is missing the conditions are listed together; otherwise a single line shows the unmet
 * one, which may be tapped if it concerns a floor.
 */
#include "branches/rivals/SubbranchBuyEnemyStoreView.h"

#include "branches/rivals/RivalStorePurchase.h"
#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchBuyEnemyStoreView);

using ExtendMethods::ToBigNumStr;
using ExtendMethods::ToLanguage;

void SubbranchBuyEnemyStoreView::RefreshView(const SubbranchCfg_EnemyCfgs& store, const Callback<>& onMissing) {
    m_TopicText->SetText(ToLanguage(store.Name));
    ExtendClass::SetSprite(m_Illustration.Get(), store.IconName);
    m_AwardInfoText_1->SetText(ToLanguage("UI_BranchBenefit_Format1", ToBigNumStr(store.BenefitDiamond * 60)));
    m_AwardInfoText_2->SetText(ToLanguage("UI_BranchBenefitLimit_Format1", ToBigNumStr(store.BenefitLimit)));
    m_Button->SetPriceWithFix_Diamond(store.Price, "收购");
    // The check outlives this call and holds `store` by reference, so the caller must not pass a
    // temporary or a local copy.
    m_Button->SetWouldBuy([&store] { return RivalStorePurchase::IsPossible(store); }); // a row of the tables

    const std::vector<ConditionView> conditions = RivalStorePurchase::ConditionsOf(store);
    const ConditionView* const missing = ConditionHelper::GetNotMeetCondition(conditions);
    if (missing == nullptr) {
        m_Lines->SetText(ConditionHelper::ConvertToString(conditions));
        return;
    }
    UIDescriptionLinesInfo line = ConditionHelper::ToLine(*missing);
    // Only a missing floor gets the button mark and the callback, as the controller has a way to
    // lead there; other unmet conditions stay plain text.
    if (RivalStorePurchase::MissingFloor(store)) {
        line.textID += "<Sprite=Add_Button/>";
        line.onClick = onMissing;
    }
    m_Lines->SetText(std::vector{line});
}

} // namespace cafe
