/*
 * Shows goods in a pop with a title and a grid. SetData does the part common to all of these pops.
 * The one for managers lays an explanation over its list, with ShowInfo swapping the two and the
 * button handlers adding the movement. The one for makers gathers the whole item table itself
 * before it calls SetData.
 */
#include "goods/screens/ItemsGrids.h"

#include "config/LanguageManager.h"
#include "config/tables/InBagItemCfgs.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "goods/bag/InBagItemUserData.h"
#include "startup/GameDataManager.h"
#include "startup/saves/TempUserData.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(StackPop_ItemsGrid_4);
COMPONENT(StackPop_DebrisItemsGrid_4);
COMPONENT(StackPop_AddItemsGrid);

void StackPop_ItemsGrid_4::SetData(std::string_view topic, ScrollViewDatas goods, int capacity) {
    Topic->SetText(ExtendMethods::ToLanguage(topic));
    BagGrid->SetData(std::move(goods), capacity);
    BagGrid->ToTop(); // the last list may have been left further down
}

// ---- managers

void StackPop_DebrisItemsGrid_4::Opened() {
    constexpr std::string_view kFlag = "FirstShowDebrisGrid";
    TempUserData& flags = GameDataManager::Record<TempUserData>();
    // A flag that was never set reads as "0", so the explanation comes up by itself once and later
    // openings go straight to the list.
    if (flags.Get(kFlag, "0") == "0") {
        Btn_ClickShowInfo();
        flags.Set(kFlag, "1");
    } else {
        ShowInfo(false);
    }
}

void StackPop_DebrisItemsGrid_4::ShowInfo(bool isShown) {
    m_InfoMask->SetActive(isShown);
    for (const Ref<engine::Node>& node : beneath_) {
        node->SetActive(!isShown);
    }
}

void StackPop_DebrisItemsGrid_4::Btn_ClickShowInfo() {
    ShowInfo(true);
    m_DOScale->SetScale(0);
    engine::ScaleTo(*m_DOScale, 1, 0.3F).Eased(engine::Ease::OutBack);
}

void StackPop_DebrisItemsGrid_4::Btn_ClickHideInfo() {
    // ShowInfo waits for the end of the movement, or the panel would vanish before it had shrunk.
    engine::ScaleTo(*m_DOScale, 0, 0.3F).Eased(engine::Ease::InBack).OnDone(this, [this] { ShowInfo(false); });
}

// ---- for the makers

void StackPop_AddItemsGrid::OpenAll() {
    auto* const pop = StackPopManager::Instance().Open<StackPop_AddItemsGrid>(StackPopEnum::StackPop_AddItemsGrid);
    if (pop == nullptr) {
        return;
    }
    std::vector<const InBagItemCfg*> items = GameDataManager::InBagItemCfgs().GetListCopy();
    // Pieces of managers come first. The partition is stable, so both parts keep the order they
    // had in the table.
    std::stable_partition(items.begin(), items.end(),
                          [](const InBagItemCfg* item) { return IsShopMgrDebris(item->id()); });
    ScrollViewDatas goods;
    for (const InBagItemCfg* const item : items) {
        goods.emplace_back(
            DefaultGoods(item->id(), GameDataManager::Record<InBagItemUserData>().GetItemContByID(item->id())));
    }
    // Rounds down to whole fours and adds four more, so at least one place stays free: 10 items
    // get 12 places, and 12 get 16.
    const int places = static_cast<int>(items.size()) / 4 * 4 + 4;
    pop->SetData("UI_Goods_AddItems", std::move(goods), places);
}

} // namespace cafe
