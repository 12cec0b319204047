/*
 * Compares the manager who runs a floor with the one who may replace him, and makes the swap when
 * the button is clicked. Open finds the present manager by city and floor, keeps both ids and
 * fills the left side with him and the right side with the newcomer. Swap works from these ids,
 * and tells the caller after the replacement has succeeded.
 */
#include "branches/appointing/SubbranchSwapShopManagerViewController.h"

#include "branches/Subbranch.h"
#include "branches/SubbranchFactory.h"
#include "branches/appointing/ShopManagerPlaces.h"
#include "config/LanguageManager.h"
#include "config/branch/ShopManagerRank.h"
#include "config/tables/ShopManagerCfgs.h"
#include "core/ExtendScene.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopManager.h"
#include "ui/UIManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(SubbranchSwapShopManagerViewSingle);
COMPONENT(StackPop_SubbranchSwapShopManagerView);

// Expects an id that has a config and that the player owns: the config, the owned record with its
// level and the skill are all used directly.
void SubbranchSwapShopManagerViewSingle::SetManager(std::string_view id) {
    const ShopManagerCfg& config = *GameDataManager::ShopManagerCfgs().FindConfig(id);
    rank_->SetPicture(SubbranchFactory::LoadSpriteByRank(config.Rank));
    ExtendClass::SetSprite(m_Icon.Get(), config.IconResName);
    m_LevelText->SetText(
        ExtendMethods::ToLanguage("Lv{0}", SubbranchShopManagerUtility::User().GetShopManagerByID(id)->level));
    ExtendMethods::SetShopManagerName(*m_Name, config.Name, static_cast<SubbranchShopManagerRankEnum>(config.Rank));
    m_SkillText->SetText(SubbranchShopManagerUtility::GetSkill(id)->GetSkillFormat2(false));
}

void StackPop_SubbranchSwapShopManagerView::RefreshView(std::string_view currentID, std::string_view nextID) {
    m_Left->SetManager(currentID);
    m_Right->SetManager(nextID);
    m_Button->SetNormalText("替换");
}

void SubbranchSwapShopManagerViewController::Open(int city, int floor, const std::string& nextID,
                                                  Callback<> onChanged) {
    // A swap needs somebody to replace; an empty floor is logged and no pop opens.
    const auto* const placing = SubbranchShopManagerUtility::GetUsing(city, floor);
    if (placing == nullptr) {
        LLog::e("分店", Format("{} {} 不存在店长 但你尝试将其替换为 {} ", Subbranch::CityName(city), floor, nextID));
        return;
    }
    auto* const pop = StackPopManager::Instance().Open<StackPop_SubbranchSwapShopManagerView>(
        StackPopEnum::StackPop_SubbranchSwapShopManagerView, Subbranch::ab_global);
    // The ids and the callback are stored after this check, so a pop that fails to open leaves the
    // earlier ones unchanged.
    if (pop == nullptr) {
        return;
    }
    // A copy of the id is kept, so Swap needs nothing from the placing record that is about to
    // change.
    currentPlacingID_ = placing->id;
    nextPlacingID_ = nextID;
    m_OnChanged = std::move(onChanged);
    pop->RefreshView(currentPlacingID_, nextPlacingID_);
    pop->SwapButton().onClick.Add(this, &SubbranchSwapShopManagerViewController::Swap);
}

void SubbranchSwapShopManagerViewController::Swap() {
    // On failure the pop stays open, and neither the sound nor the callback follows.
    if (!ShopManagerPlaces::Replace(currentPlacingID_, nextPlacingID_)) {
        LLog::e("分店", Format("替换 {} => {} 失败", currentPlacingID_, nextPlacingID_));
        return;
    }
    MAudioManager::Instance().PlaySound("SoundEffect_GetManager");
    UIManager::ShowMessageCenter("替换成功");
    // The click came from this pop's button, so it is looked up without a null check. It is told
    // to close before the caller's callback runs.
    StackPopManager::Instance().GetInstance(StackPopEnum::StackPop_SubbranchSwapShopManagerView)->Close();
    m_OnChanged();
}

} // namespace cafe
