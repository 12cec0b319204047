/*
 * Shows the kinds of store for one floor and carries out the choice. Each test that fails leaves
 * the screen open and the diamonds untouched.
 */
#include "branches/flagship/SubbranchStorefrontStyleSelectListViewController.h"

#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "core/MAudioManager.h"
#include "goods/bag/BagGoodsOperation.h"
#include "ui/UIManager.h"

namespace cafe {

void SubbranchStorefrontStyleSelectListViewController::Open(int city, int storefrontIndex) {
    Show(SubbranchScreenKind::Pop, Subbranch::ab_flagship, [this, city, storefrontIndex] {
        View->RefreshView(city, storefrontIndex);
        View->onClickBuild.Add(this, &SubbranchStorefrontStyleSelectListViewController::MOnClickBuild);
    });
}

void SubbranchStorefrontStyleSelectListViewController::MOnClickBuild(
    const SubbranchStorefrontStyleSelectViewModel& kind) {
    const BagGoodsOperation diamonds = GoodsBagUtility::Diamond();
    const SubbranchCfg_FlagshipCfgs& floor = *Subbranch::GetCityStorefrontConfig(kind.city, kind.storefrontIndex);
    // The exact price is enough: with a price of 500, 500 diamonds will do and 499 won't.
    if (diamonds.GetGoodsCount() < floor.BuildPrice) {
        UIManager::Refuse("建造费用不足");
        return;
    }
    // The time itself isn't used here; the call only makes sure that it can be had before anything
    // is built.
    if (std::int64_t now = 0; !SubbranchFactory::GetTimeOrTell(now)) {
        return;
    }
    auto* const storefront = SubbranchFlagshipStoreViewController::Instance().GetStorefrontCtrl(kind.storefrontIndex);
    // Null when the store has closed in the meantime. BuildStore() can still refuse, which is why
    // the diamonds are taken only after it.
    if (storefront == nullptr || !storefront->BuildStore(kind.storefrontID, floor.BuildTime)) {
        return;
    }
    diamonds.ReleaseItem(floor.BuildPrice);
    MAudioManager::Instance().PlaySound("SoundEffect_Build");
    Close();
}

} // namespace cafe
