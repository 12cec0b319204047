/*
 * Draws one kind of store from its model and keeps a copy, which a click on building passes on.
 * The status shows exactly one of three things: the build button, the lock or the mark for a
 * finished store. The price comes from the floor and not from the kind, so it is the same for all
 * kinds offered there.
 */
#include "branches/flagship/SubbranchStorefrontStyleSelectView.h"

#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"
#include "startup/AssetBundleManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(SubbranchStorefrontStyleSelectView);

using ExtendMethods::ToLanguage;

void SubbranchStorefrontStyleSelectView::RefreshView(const SubbranchStorefrontStyleSelectViewModel& model) {
    Model = model;
    // Dereferenced untested: the model must name a kind that has a config, as those from
    // GetChildModels() do.
    const StorefrontCfg& kind = *Subbranch::GetStorefonrtConfig(model.storefrontID);
    m_NameText->SetText(ToLanguage(kind.NameID));
    m_MainIllustraction->SetPicture(
        AssetBundleManager::Instance().LoadPicture(Subbranch::ab_flagship, kind.IllustractionName));
    const std::int64_t price = Subbranch::GetCityStorefrontConfig(model.city, model.storefrontIndex)->BuildPrice;
    // A price of 0 shows a word in place of the diamond and the number.
    m_BuildPrice->SetText(price > 0 ? "<Sprite=Diamond_Icon/> " + ExtendMethods::ToBigNumStr(price)
                                    : ToLanguage("免费"));
    priceGround_->SetPrice(GoodsID::ID_Diamond, price);
    const bool isCitysOwn = model.storefrontID == Subbranch::GetCityConfig(model.city)->SpecialStorefrontID;
    m_GrayIllustraction->SetActive(model.floorStatus != EFloorStatus::CanBuild && !isCitysOwn);
    m_BuildButton->GetNode().SetActive(model.floorStatus == EFloorStatus::CanBuild);
    m_LockedButton->SetActive(model.floorStatus == EFloorStatus::Locked);
    m_AreadyBuild->SetActive(model.floorStatus == EFloorStatus::AreadyBuild);
}

void SubbranchStorefrontStyleSelectView::MOnClickLocked() {
    // GetChildModels() locks only the city's own kind, so one message is enough.
    UIManager::Refuse("UI_MessageGetAllBranches");
}

} // namespace cafe
