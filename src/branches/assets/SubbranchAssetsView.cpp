/*
 * Paints the card of one asset and reports taps on it; what follows from a tap is up to the
 * listener. StateOf works out the state from ownership and the unlock condition each time, and the
 * list uses it too, for sorting and buying. UpdateContent has to come before the first tap,
 * because the tap dereferences asset_.
 */
#include "branches/assets/SubbranchAssetsView.h"

#include "branches/Subbranch.h"
#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"
#include "goods/conditions/ConditionHelper.h"

namespace cafe {

COMPONENT(SubbranchAssetsView);

using ExtendMethods::ToBigNumStr;
using ExtendMethods::ToLanguage;

void SubbranchAssetsView::Created() {
    GameBase::Created();
    // The button of a locked asset reports as well, so the listener can say what is still needed.
    for (const Ref<UIButton>& button : {m_PurchaseButton, m_LockPurchaseButton}) {
        button->onClick.Add(this, [this] { onClick(*asset_); });
    }
}

SubbranchAssetState SubbranchAssetsView::StateOf(const SubbranchAssetsCfg& asset) {
    // Ownership is asked first: what has been bought stays Owned, whatever its condition says now.
    if (Subbranch::HasAsset(asset.ID)) {
        return SubbranchAssetState::Owned;
    }
    return ConditionHelper::IsMeetCondition(DefaultConditioin(asset.UnlockCondition, asset.UnlockNeedProgress))
               ? SubbranchAssetState::OnSale
               : SubbranchAssetState::Locked;
}

void SubbranchAssetsView::UpdateContent(const SubbranchAssetsCfg& asset) {
    asset_ = &asset;
    m_NameText->SetText(ToLanguage(asset.ItemName));
    m_IntroduceText->SetText(ToLanguage(asset.Introduce));
    m_AwardText->SetText("+" + ToBigNumStr(asset.AwardReputation));
    m_PriceText->SetText(ToBigNumStr(asset.ItemPrice));
    priceGround_->SetPrice(GoodsID::ID_Diamond, asset.ItemPrice);
    ExtendClass::SetSprite(m_HeadIcon.Get(), asset.IconName, Subbranch::ab_assetslist);
    // The text of the lock is written for every asset, even when its button is hidden, so an empty
    // list must pass here too: it gives city 0. Otherwise the first entry counts, "3" giving city
    // 3.
    const int city = asset.UnlockNeedProgress.empty() ? 0 : ExtendMethods::ToInt(asset.UnlockNeedProgress.front());
    m_LockPurchaseButtonTxt->SetText(
        ToLanguage("UI_MessageUnlockStaff_Format1", ToLanguage(Subbranch::CityName(city))));

    const SubbranchAssetState state = StateOf(asset);
    // Exactly one of these three is active, since each asks for a different state. The mask goes
    // together with the locked button.
    m_PurchaseButton->GetNode().SetActive(state == SubbranchAssetState::OnSale);
    m_LockPurchaseButton->GetNode().SetActive(state == SubbranchAssetState::Locked);
    m_HasPurchase->SetActive(state == SubbranchAssetState::Owned);
    m_Mask->SetActive(state == SubbranchAssetState::Locked);
}

} // namespace cafe
