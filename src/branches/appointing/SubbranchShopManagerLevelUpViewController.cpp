/*
 * Opens the level-up panel for a manager the player owns and carries out the purchase, paid for in
 * the usual way or helped by a film. Both buttons end in MLevelUp, which buys, starts the tap
 * pauses, redraws the panel and then tells the caller. Nothing after the purchase runs unless it
 * succeeded.
 */
#include "branches/appointing/SubbranchShopManagerLevelUpViewController.h"

#include "core/MAudioManager.h"
#include "services/adverts/AdsPlayManager.h"

namespace cafe {

void SubbranchShopManagerLevelUpViewController::Open(const std::string& characterID, Callback<> onLevelUp) {
    if (!SubbranchShopManagerUtility::User().HasShopManagerByID(characterID)) {
        LLog::e("分店", Format("未购买 角色ID=<{}>的角色，不应显示升级弹窗", characterID));
        return;
    }
    // The arguments are captured by value, so the lambda doesn't depend on the caller's strings.
    Show(SubbranchScreenKind::StackPop, Subbranch::ab_global, [=, this] {
        characterID_ = characterID;
        m_OnLevelUp = onLevelUp;
        View->LevelUpButton().onClick.Add(this, &SubbranchShopManagerLevelUpViewController::OnClickButton);
        View->FilmButton().onClick.Add(this, &SubbranchShopManagerLevelUpViewController::OnClickAdsButton);
        View->RefreshView(characterID);
    });
}

void SubbranchShopManagerLevelUpViewController::OnClickButton() {
    if (sinceLifted_.IsOver()) {
        MLevelUp(characterID_, false);
    }
}

void SubbranchShopManagerLevelUpViewController::OnClickAdsButton() {
    if (untilFilm_.IsOver()) {
        // The id is copied when the film starts, because characterID_ may name another manager by
        // the time it ends.
        AdsPlayManager::Reward().Play({this, [this, id = characterID_] { MLevelUp(id, true); }}, "看广告补充升级钱");
    }
}

void SubbranchShopManagerLevelUpViewController::MLevelUp(const std::string& characterID, bool ads) {
    ShopManagerLevelUpPurchaseOperation levelUp(characterID);
    if (ads) {
        // Asked again here, since things may have changed while the film ran.
        if (!levelUp.CanUseFilm() || !levelUp.PurchaseWithFilm()) {
            return;
        }
        // Reached after a successful purchase, so a failed one leaves the count alone.
        ShopManagerLevelUpPurchaseOperation::ReleaseADLevelUpShopManagerRemainCount();
    } else if (!levelUp.CheckAndTell() || !levelUp.Purchase()) {
        return;
    }
    sinceLifted_.Begin();
    untilFilm_.Begin(TapPause::kSurprise);
    MAudioManager::Instance().PlaySound("SoundEffect_LevelUp");
    // The panel may be closed or show somebody else by now; the level is bought all the same, and
    // the caller still hears of it.
    if (View && characterID == characterID_) {
        View->RefreshView(characterID);
        View->PlayUpLevelAnim();
    }
    m_OnLevelUp();
}

} // namespace cafe
