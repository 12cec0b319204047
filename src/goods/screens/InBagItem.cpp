/*
 * Fills one place of a goods list and answers taps on it. UpdateItem turns what the list hands
 * over into DefaultGoods, SetGoods remembers and draws them, and taps work from that remembered
 * copy, so an empty place has nothing to act on. While shown, a place can also follow count
 * changes from the event centre. The derived kinds change the accepted data, the count's wording
 * or the effect of a tap, and leave the drawing to SetGoods.
 */
#include "goods/screens/InBagItem.h"

#include "config/tables/ShopManagerCfgs.h"
#include "core/ExtendScene.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/screens/StackPop_InBagItem.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(InBagItem);
COMPONENT(DebrisBagItem);
COMPONENT(AddInBagItem);

void ShowDebrisBadge(engine::Image* badge, std::string_view goodsID) {
    if (badge == nullptr) {
        return;
    }
    // Switched off as well as on, since the same place can be given other goods later.
    badge->GetNode().SetActive(IsShopMgrDebris(goodsID));
    constexpr std::string_view kRanks[] = {"White", "Blue", "Pink", "Orange"};
    for (const ShopManagerCfg& manager : GameDataManager::ShopManagerCfgs().DesList()) {
        // Rank is an index into kRanks, from 0 for White to 3 for Orange. With any other rank the
        // badge keeps the sprite it had.
        if (manager.UnlockGoodsID == goodsID && manager.Rank >= 0 && std::cmp_less(manager.Rank, std::size(kRanks))) {
            ExtendClass::SetSprite(badge, Format("Subbranch_Manager_Debris_icon_{}", kRanks[manager.Rank]));
        }
    }
}

void InBagItem::Created() {
    GameBase::Created();
    Button->onClick.Add(this, &InBagItem::OnClickItem);
}

void InBagItem::Shown() {
    GameBase::Shown();
    if (IsListenerItemAmountChanged) {
        MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                                  {this, &InBagItem::OnBagItemCountChanged});
    }
}

void InBagItem::Hidden() {
    GameBase::Hidden();
    // Done whatever the flag says, so a flag that changes while the place is shown leaves no
    // listener behind.
    MEventCentre::RemoveListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                                 {this, &InBagItem::OnBagItemCountChanged});
}

void InBagItem::UpdateItem(int, const std::any& data) {
    // any_cast matches only the exact type stored, so an id has to come as a std::string. A
    // string_view or a literal ends up as an empty place.
    if (const auto* const goods = std::any_cast<DefaultGoods>(&data)) {
        SetGoods(*goods);
    } else if (const auto* const id = std::any_cast<std::string>(&data)) {
        SetGoods({*id, GoodsBagUtility::GetGoods(*id).GetGoodsCount()});
    } else {
        ShowEmpty();
    }
}

void InBagItem::SetGoods(const DefaultGoods& goods) {
    m_CacheGoods = goods;
    ExtendClass::SetSprite(Icon.Get(), goods.GetIconResName());
    Count->SetText(CountText(goods));
    ShowDebrisBadge(DebrisIcon.Get(), goods.GetGoodsID());
    ToggleItemVisible(true);
}

std::string InBagItem::CountText(const DefaultGoods& goods) const {
    // A count of "-1" is shown as no number.
    return goods.GetGoodsCount() == "-1" ? "" : goods.GetGoodsCount();
}

void InBagItem::ShowEmpty() {
    // Without the reset, a tap or a count event would still find the former goods behind an empty
    // place.
    m_CacheGoods.reset();
    ToggleItemVisible(false);
}

void InBagItem::ToggleItemVisible(bool visible) {
    ItemAnchor->SetActive(visible);
    Button->SetEnabled(visible);
}

void InBagItem::OnBagItemCountChanged(const OnBagGoodsItemCountChangedArgs& args) {
    if (m_CacheGoods && m_CacheGoods->GetGoodsID() == args.goodsID) {
        // A count that falls to 0 doesn't empty the place. The goods stay in sight, and
        // OnClickItem then refuses the tap.
        SetGoods({args.goodsID, args.currentCount});
    }
}

void InBagItem::OnClickItem() {
    if (!m_CacheGoods) {
        return;
    }
    if (m_CacheGoods->Count() == 0) {
        UIManager::Refuse("Msg_NoInbagItem");
        return;
    }
    StackPop_InBagItem::Show(m_CacheGoods->GetGoodsID(), ShowUseStackPopWhenClick);
}

// ---- managers

void DebrisBagItem::UpdateItem(int, const std::any& data) {
    const auto* const entry = std::any_cast<MoreDebrisCfg>(&data);
    if (entry != nullptr) {
        CacheData = *entry;
        SetGoods(CacheData.iGoods);
    } else {
        ShowEmpty();
    }
    m_Mask->SetActive(entry == nullptr || entry->pow != 1);
}

void DebrisBagItem::OnClickItem() {
    // ShowEmpty leaves CacheData as it was, so CatchGoods is asked first. Otherwise an empty place
    // could refuse with the message of an earlier entry.
    if (CatchGoods() && CacheData.pow != 1) {
        UIManager::Refuse(CacheData.msg);
    } else {
        InBagItem::OnClickItem();
    }
}

// ---- for the makers

void AddInBagItem::OnClickItem() {
    if (CatchGoods()) {
        GetGoodsAwardsOperation({{CatchGoods()->GetGoodsID(), 50}}).ClaimAwards(); // its count comes with the event
    }
}

std::string AddInBagItem::CountText(const DefaultGoods& goods) const {
    return ToCountText(goods.GetGoodsID(), goods.Count());
}

} // namespace cafe
