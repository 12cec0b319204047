/*
 * Builds the strip from its prefab and shows a list of goods IDs in a recycled list. Create makes
 * the node, switches it on and hands the IDs to SetDatas, which binds UpdateItem to fill each cell
 * by its index. FindItem searches the cells below this node, not the list of IDs.
 */
#include "goods/screens/Bottom_Bag.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(Bottom_Bag);

Bottom_Bag* Bottom_Bag::Create(std::vector<std::string> goodsIDs, engine::Node* parent) {
    engine::Node* const node = AssetBundleManager::Instance().MakeNode(
        "prefabs", "Bottom_Bag", parent != nullptr ? parent : UIManager::StackPopParent());
    auto* const bag = node != nullptr ? node->Get<Bottom_Bag>() : nullptr;
    // Null when the node can't be made or carries no Bottom_Bag; the caller then gets null too.
    if (bag != nullptr) {
        node->SetActive(true);
        bag->SetDatas(std::move(goodsIDs));
    }
    return bag;
}

void Bottom_Bag::SetDatas(std::vector<std::string> goodsIDs) {
    // The IDs are in place before the count is set, since UpdateItem looks them up by index.
    DataIDs = std::move(goodsIDs);
    ScrollView->Bind(this, &Bottom_Bag::UpdateItem);
    ScrollView->SetCount(static_cast<int>(DataIDs.size()));
}

void Bottom_Bag::UpdateItem(int index, engine::Node& cell) {
    if (auto* const item = cell.Get<IScrollViewItem>()) {
        item->UpdateItem(index, DataIDs[static_cast<std::size_t>(index)]);
    }
}

void Bottom_Bag::SetTopic(std::string_view topic) {
    m_Topic->SetText(ExtendMethods::ToLanguage(topic));
}

InBagItem* Bottom_Bag::FindItem(std::string_view id) const {
    for (InBagItem* const item : GetNode().GetAllBelow<InBagItem>()) {
        if (item->CatchGoods() && item->CatchGoods()->GetGoodsID() == id) {
            return item;
        }
    }
    return nullptr;
}

} // namespace cafe
