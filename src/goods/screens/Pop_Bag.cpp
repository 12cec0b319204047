/*
 * Leads from the bag button to the bag and keeps its pages up to date. The button asks its VIP
 * lock before it opens the pop, and the pop has a banner advert up while it is open. A page builds
 * its whole grid anew from the saved items when it is selected and, while shown, at each count
 * change.
 */
#include "goods/screens/Pop_Bag.h"

#include "api/Adverts.h"
#include "config/tables/GameSettings.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "goods/bag/InBagItemUserData.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"
#include "ui/widgets/FuncButtonUnlockByVIP.h"

namespace cafe {

COMPONENT(FuncButton_Bag);
COMPONENT(Pop_Bag);
COMPONENT(Bag_SubPage);

void FuncButton_Bag::Started() {
    FuncButton::Started();
    // Adds the lock if the node has none, which is why OnClickButton can use it without a check
    // for null.
    GetNode().GetOrAdd<FuncButtonUnlockByVIP>().Init(GameDataManager::GameSetting().unlockbagneedvip(),
                                                     "Msg_UnlockBag_NeedVIP_Format1");
}

void FuncButton_Bag::OnClickButton() {
    if (GetNode().Get<FuncButtonUnlockByVIP>()->IsUnlock(true)) {
        PopManager::Instance().Open(PopName::Pop_Bag);
    }
}

void Pop_Bag::Opened() {
    PopBase::Opened();
    api::Adverts::Get().ShowBanner_H5();
}

void Pop_Bag::Closed() {
    api::Adverts::Get().HideBanner_H5();
    PopBase::Closed();
}

void Bag_SubPage::Shown() {
    BaseSubPage::Shown();
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, &Bag_SubPage::OnCountChanged});
}

void Bag_SubPage::Hidden() {
    BaseSubPage::Hidden();
    MEventCentre::RemoveListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                                 {this, &Bag_SubPage::OnCountChanged});
}

void Bag_SubPage::UpdateData() {
    ScrollViewDatas goods;
    for (auto& [id, item] : GameDataManager::Record<InBagItemUserData>().Items) {
        // Goods at 0 are left out, so the rebuild after the last one is used also takes away their
        // place.
        if (item.Count > 0 && item.GetItemType() == ItemType) {
            goods.emplace_back(DefaultGoods(id, item.Count));
        }
    }
    Bag->SetData(std::move(goods));
}

} // namespace cafe
