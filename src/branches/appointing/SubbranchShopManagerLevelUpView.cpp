/*
 * Draws one manager's level-up panel from a ShopManagerLevelUpPurchaseOperation built anew at each
 * refresh, so that goods, conditions and price come from one and the same operation. The id last
 * shown stays in id_, and a change of the bag's counts redraws that manager. A manager without a
 * next level gets the max-level mark in place of the goods, the condition and the button.
 */
#include "branches/appointing/SubbranchShopManagerLevelUpView.h"

#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/conditions/ConditionHelper.h"

namespace cafe {

COMPONENT(SubbranchShopManagerLevelUpView);

void SubbranchShopManagerLevelUpView::Created() {
    GameBase::Created();
    // Diamonds go on coming in.
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, [this](const auto&) { RefreshView(id_); }});
}

void SubbranchShopManagerLevelUpView::RefreshView(const std::string& id) {
    id_ = id;
    const ShopManagerLevelUpPurchaseOperation levelUp(id);
    profile_->SetManagerWithNextLevel(id);
    SetUpLevelCond(levelUp);

    const std::vector<DefaultConsume> goods = levelUp.GetRankupGoods();
    // A level that takes nothing but diamonds has no goods, so the whole group is hidden then, as
    // it is at the highest level.
    m_Items->SetActive(levelUp.HasNextLevel() && !goods.empty());
    m_GoodsGroup->SetGoods(goods);

    m_AreadyMaxLevel->SetActive(!levelUp.HasNextLevel());
    m_Button->GetNode().SetActive(levelUp.HasNextLevel());
    m_AdsButton->SetRewardText("补足差价");
    constexpr float kFixRate = 0.7F; // so much of the price he must have
    m_Button->SetPriceWithFix_Diamond(
        levelUp.GetDiamondPrice(), goods.empty() ? "升级" : "进阶", kFixRate,
        {this, [&](bool isNearlyPaid) { m_AdsButton->GetNode().SetActive(isNearlyPaid && levelUp.CanUseFilm()); }});
    // The lambda keeps its own copy of the id and builds a new operation whenever it is asked, so
    // the answer doesn't rest on the one used for drawing.
    m_Button->SetWouldBuy([id] { return ShopManagerLevelUpPurchaseOperation(id).IsPossible(); });
}

void SubbranchShopManagerLevelUpView::SetUpLevelCond(const ShopManagerLevelUpPurchaseOperation& levelUp) {
    const std::vector<ICondition> conditions = levelUp.GetPurchaseCondition();
    // front() below needs a list that isn't empty, which this test ensures.
    const bool isAsked = levelUp.HasNextLevel() && !conditions.empty();
    m_UpLevelCondGameObj->SetActive(isAsked);
    if (isAsked) {
        // The whole list is judged here, while the text names just its first condition.
        const bool isMet = ConditionHelper::IsMeetCondition(conditions);
        m_CondDot->SetColor(Color::Hex(isMet ? 0x5A627A : 0xD05589));
        m_CondTxt->SetText(ConditionHelper::ConvertToString(conditions.front()));
        m_CondTxt->SetColor(Color::Hex(isMet ? 0xFFFFFF : 0xFF5FA1));
    }
}

} // namespace cafe
