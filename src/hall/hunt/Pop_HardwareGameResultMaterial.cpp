/*
 * Shows the materials of a hunt with their total and turns them into chips on closing. Opened sums
 * the counts, and Closed claims with a factor of 1 or 2 that depends on watchingAdsFlag_. The flag
 * is set when a film ends while the pop is open; if the pop has gone by then, Double pays the
 * second share directly.
 */
#include "hall/hunt/Pop_HardwareGameResultMaterial.h"

#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "hall/hunt/HardwareGameController.h"
#include "hall/hunt/HardwareGameFactory.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"

namespace cafe {

COMPONENT(HardwareGameResultMaterial_Item);
COMPONENT(Pop_HardwareGameResultMaterial);

void HardwareGameResultMaterial_Item::SetGoods(const DefaultGoods& goods) {
    const std::string icon = goods.GetIconResName();
    // Without an icon the entry keeps its former texts and picture.
    if (icon.empty()) {
        LLog::e("", "未能找到 结算材料 " + goods.GetGoodsID());
        return;
    }
    m_MaterialCountText->SetText(goods.GetGoodsCount());
    ExtendClass::SetSprite(m_MaterialIconImg.Get(), icon);
}

// ----

void Pop_HardwareGameResultMaterial::Created() {
    PopBase::Created();
    m_AdsButton->onClick.Add(this, &Pop_HardwareGameResultMaterial::Watch);
}

void Pop_HardwareGameResultMaterial::Shown() {
    PopBase::Shown();
    TKAnalytics::show_button("淘硬件结算页面");
}

void Pop_HardwareGameResultMaterial::Opened() {
    // Both start afresh, or an earlier opening would swell the total and double the claim without
    // a film.
    totalMaterialCount_ = 0;
    watchingAdsFlag_ = false;
    const std::vector<DefaultGoods> materials = HardwareGameController::Instance().GetGoods(true);
    if (materials.empty()) {
        Close();
        return;
    }
    for (const DefaultGoods& goods : materials) {
        HardwareGameFactory::CreateResultMaterial_Item(goods, *m_GoodsItemParent);
        totalMaterialCount_ += goods.Count();
    }
    m_TotalAwardsCount->SetText(ExtendMethods::ToLanguage("UI_PopHardwareResultMaterial_Total", totalMaterialCount_));
    m_AdsButton->SetRewardText("UI_PopHardwareResultMaterial_Double");
}

void Pop_HardwareGameResultMaterial::Closed() {
    EngineExtensions::RemoveAllChild(*m_GoodsItemParent);
    HardwareGameController::ClaimMaterials(watchingAdsFlag_ ? 2 : 1);
}

void Pop_HardwareGameResultMaterial::Watch() {
    // The total is copied now, because another opening during the film would reset the field.
    AdsPlayManager::Reward().Play({this, [this, chips = totalMaterialCount_] { Double(chips); }},
                                  "Ads_Reward_PopHardwareResultMaterialDouble");
}

void Pop_HardwareGameResultMaterial::Double(std::int64_t chips) {
    // With 30 chips, closing during the film claims at factor 1 and these 30 make it 60. If the
    // pop is still open, the claim in Closed runs once at factor 2.
    if (!IsOpening()) {
        HardwareGameController::PayChips(chips); // it was closed during the film, and has paid the first half
        return;
    }
    // Must precede Close, since Closed reads it to choose the factor.
    watchingAdsFlag_ = true;
    Close();
}

} // namespace cafe
