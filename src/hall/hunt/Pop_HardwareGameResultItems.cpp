/*
 * Lists the finds that the controller doesn't count as materials and claims them on closing.
 * Opened builds the entries, the button merely closes, and Closed clears the entries and makes the
 * claim.
 */
#include "hall/hunt/Pop_HardwareGameResultItems.h"

#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/hunt/HardwareGameController.h"
#include "hall/hunt/HardwareGameFactory.h"

namespace cafe {

COMPONENT(HardwareGameResultItems_Item);
COMPONENT(Pop_HardwareGameResultItems);

void HardwareGameResultItems_Item::SetGoods(const DefaultGoods& goods) {
    if (goods.IsEmptyGoods()) {
        LLog::e("", "HardwareGameResultItems_Item Empty Goods");
        return;
    }
    // Read while the pop is filled, before the claim in Closed, so that claim is not yet part of
    // the number.
    const std::int64_t owned = GoodsBagUtility::GetGoods(goods.GetGoodsID()).GetGoodsCount();
    m_ItemCount->SetText(ExtendMethods::ToLanguage(
        "{0}+{1}", GameExtends::SurroundWithRichTextColor(goods.GetGoodsName(), "FFFFFF"), goods.GetGoodsCount()));
    m_ItemHasCount->SetText(ExtendMethods::ToLanguage("UI_PopHardwareResultItems_ItemHasCount_Format1", owned));
    ExtendClass::SetSprite(m_ItemIcon.Get(), goods.GetIconResName());
}

// ----

void Pop_HardwareGameResultItems::Created() {
    PopBase::Created();
    m_ClaimButton->onClick.Add(this, &PopBase::Close);
}

void Pop_HardwareGameResultItems::Opened() {
    const std::vector<DefaultGoods> items = HardwareGameController::Instance().GetGoods(false);
    if (items.empty()) {
        // With nothing to list the pop goes away at once, and the routine in HardwareGameView that
        // waits for it can move on.
        Close();
        return;
    }
    for (const DefaultGoods& goods : items) {
        HardwareGameFactory::CreateResultItems_Item(goods, *m_ItemParent);
    }
    m_ClaimButton->SetNormalText("UI_PopHardwareResultItems_Button");
}

void Pop_HardwareGameResultItems::Closed() {
    // Opened adds its entries to this parent, so old ones left here would show again at the next
    // opening.
    EngineExtensions::RemoveAllChild(*m_ItemParent);
    HardwareGameController::ClaimItems();
}

} // namespace cafe
