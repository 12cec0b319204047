/*
 * Fills cells that show a goods with its picture and number, and builds rows of such cells.
 * SetGoods stores the goods, sets the pictures and ends in UpdateCount, which asks the virtual
 * CountText; that is how a price cell comes to show what is held against what is needed.
 * GoodsItemsGroup copies a hidden template for its cells and remembers the copies, so that the
 * next list can replace them.
 */
#include "goods/screens/GoodsItems.h"

#include "core/ExtendScene.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/screens/InBagItem.h"
#include "goods/screens/StackPop_InBagItem.h"

namespace cafe {

COMPONENT(GoodsItems);
COMPONENT(GoodsItems_Award);
COMPONENT(GoodsItems_Consume);
COMPONENT(GoodsItemsGroup);

void GoodsItems::Validate() {
    GameBase::Validate();
    // Looks for a child by name only where the field is empty, so a reference that is already set
    // wins. A child that isn't there leaves the field empty.
    const auto find = [this](auto& field, std::string_view name) {
        using T = std::remove_pointer_t<decltype(field.Get())>;
        if (const engine::Node* const child = field ? nullptr : GetNode().Find(name)) {
            field = child->template Get<T>();
        }
    };
    find(m_Icon, "Icon");
    find(m_Value, "Count");
    find(m_DebrisIcon, "Badge");
}

void GoodsItems::SetGoods(const DefaultGoods& goods, bool showByBigNum) {
    // Goods and form are stored first, because CountText reads them when UpdateCount runs at the
    // end.
    m_Goods = goods;
    isShort_ = showByBigNum;
    const std::string& id = goods.GetGoodsID();
    ExtendClass::SetSprite(m_BgImg.Get(), IsShopMgrDebris(id) ? "Subbranch_Debris_Frame" : "Reward_panel");
    ShowDebrisBadge(m_DebrisIcon.Get(), id);
    ExtendClass::SetSprite(m_Icon.Get(), goods.GetIconResName());
    UpdateCount();
}

void GoodsItems::UpdateCount() {
    if (m_Value) {
        m_Value->SetText(CountText());
    }
}

std::string GoodsItems::CountText() const {
    const std::int64_t count = m_Goods.Count();
    // A negative count gives an empty text, so the picture stands alone. Zero is still written
    // out.
    return count < 0 ? "" : isShort_ ? ExtendMethods::ToBigNumStr(count) : std::to_string(count);
}

// ---- prizes and prices

void GoodsItems_Award::Created() {
    GoodsItems::Created();
    if (!m_Button) {
        m_Button = GetNode().Get<UIButton>();
    }
    if (m_Button) {
        m_Button->onClick.Add(this, [this] {
            // The goods are read at the tap, not when the listener is added, so one listener
            // serves whatever SetGoods stored last. An empty ID opens nothing.
            if (!Goods().GetGoodsID().empty()) {
                StackPop_InBagItem::Show(Goods().GetGoodsID(), false);
            }
        });
    }
}

// Every digit counts for who lacks a few.
std::string GoodsItems_Consume::CountText() const {
    const std::int64_t have = GoodsBagUtility::GetGoods(Goods().GetGoodsID()).GetGoodsCount();
    const std::string text = std::to_string(have);
    // With 3 held of 5 needed, the 3 is coloured; with 7 held, it reads "7/5" without colour.
    return Format("{}/{}", have < Goods().Count() ? GameExtends::SurroundWithRichTextColor(text, "FF1D72") : text,
                  Goods().Count());
}

void GoodsItems_Consume::Shown() {
    GoodsItems_Award::Shown();
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, &GoodsItems_Consume::OnCountChanged});
}

void GoodsItems_Consume::Hidden() {
    GoodsItems_Award::Hidden();
    MEventCentre::RemoveListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                                 {this, &GoodsItems_Consume::OnCountChanged});
}

void GoodsItems_Consume::OnCountChanged(const OnBagGoodsItemCountChangedArgs& args) {
    if (args.goodsID == Goods().GetGoodsID()) {
        // The ID is the same, so picture and frame stay and only the text is made anew.
        UpdateCount();
    }
}

// ---- rows

void GoodsItemsGroup::Validate() {
    GameBase::Validate();
    if (!Template) {
        Template = GetNode().GetBelow<GoodsItems>(true);
    }
    if (Template) {
        // The pattern itself stays hidden, or it would stand in the row as one cell too many.
        // CreateInstance switches on the copies.
        Template->GetNode().SetActive(false);
    }
}

void GoodsItemsGroup::SetGoods(const std::vector<DefaultGoods>& goods) {
    ClearAllInstances();
    for (const DefaultGoods& each : goods) {
        if (!each.IsEmptyGoods()) {
            CreateInstance(each);
        }
    }
}

void GoodsItemsGroup::SetGoodsNoCheck(const std::vector<DefaultGoods>& goods) {
    ClearAllInstances();
    for (const DefaultGoods& each : goods) {
        // Empty goods get a cell here too, so the cells match the list one to one.
        CreateInstance(each);
    }
}

void GoodsItemsGroup::ClearAllInstances() {
    // Rendering is emptied before the first cell is destroyed, so whatever runs meanwhile finds no
    // half-cleared list. Cells that are already gone are skipped.
    for (const Ref<engine::Node>& cell : std::exchange(Rendering, {})) {
        if (cell) {
            cell->DestroyNow();
        }
    }
}

void GoodsItemsGroup::CreateInstance(const DefaultGoods& goods) {
    engine::Node& cell = engine::Templates::Get().Copy(Template->GetNode(), &GetNode());
    Rendering.emplace_back(cell);
    // Set before the cell is filled, so the goods that turns the short form on is itself shown in
    // it.
    showByBigNum |= IsBigNumber(goods.GetGoodsID());
    cell.Get<GoodsItems>()->SetGoods(goods, showByBigNum);
    // Switched on last, when the goods are already filled in.
    cell.SetActive(true);
}

} // namespace cafe
