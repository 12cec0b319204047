/*
 * Passes list entries to the cells that show them. A row travels as a ScrollViewDatas nested
 * inside one std::any, which is what ToRows builds; the group spreads it over its fixed cells,
 * while the sub view feeds it to a list of its own.
 */
#include "ui/pages/ScrollViewItem.h"

#include "engine/templates/ComponentType.h"

#include <span>

namespace cafe {

COMPONENT(ScrollViewSubGroup);
COMPONENT(ScrollViewSubView);

void IScrollViewItem::Update(engine::Node& cell, int index, const ScrollViewDatas& datas) {
    auto* const item = cell.Get<IScrollViewItem>();
    if (item != nullptr && index >= 0 && index < static_cast<int>(datas.size())) {
        item->UpdateItem(index, datas[static_cast<std::size_t>(index)]);
    }
}

void ScrollViewSubGroup::UpdateItem(int, const std::any& data) {
    if (cells_.empty()) {
        // Begins at the children, as GetAllBelow also finds items on the node it is called on, and
        // this row is an item itself.
        for (const auto& child : GetNode().Children()) {
            std::ranges::copy(child->GetAllBelow<IScrollViewItem>(), std::back_inserter(cells_));
        }
    }
    const auto* const datas = std::any_cast<ScrollViewDatas>(&data);
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        const bool isThere = datas != nullptr && i < datas->size();
        // Cells beyond the data get an empty std::any, so that a reused row doesn't keep old
        // entries there.
        cells_[i]->UpdateItem(static_cast<int>(i), isThere ? (*datas)[i] : std::any());
    }
}

ScrollViewDatas ScrollViewSubGroup::ToRows(const ScrollViewDatas& entries, std::size_t length) {
    ScrollViewDatas rows;
    // `length` must be above 0, or `first` never advances. 7 entries with length 3 give rows of 3,
    // 3 and 1.
    for (std::size_t first = 0; first < entries.size(); first += length) {
        const auto row = std::span(entries).subspan(first, std::min(length, entries.size() - first));
        rows.emplace_back(ScrollViewDatas(row.begin(), row.end()));
    }
    return rows;
}

void ScrollViewSubView::UpdateItem(int, const std::any& data) {
    const auto* const datas = std::any_cast<ScrollViewDatas>(&data);
    // Kept as a copy because FillCell reads it whenever the list fills a cell, long after this
    // call.
    datas_ = datas != nullptr ? *datas : ScrollViewDatas{};
    if (auto* const list = GetNode().Get<engine::RecyclingList>()) {
        list->Bind(this, &ScrollViewSubView::FillCell);
        list->SetCount(static_cast<int>(datas_.size()));
    }
}

} // namespace cafe
