#pragma once

#include "core/GameBase.h"
#include "engine/ui/RecyclingList.h"

#include <any>

namespace cafe {

// What a list shows: a record's pointer, an id, or, for a row of several cells, a list of these.
using ScrollViewDatas = std::vector<std::any>;

// A cell or row of a list. It is used again for other entries as the list moves.
//
//     void MenuItemPCGame::UpdateItem(int, const std::any& data) { Show(std::any_cast<std::string>(data)); }
class IScrollViewItem {
public:
    // No data: an empty place at the end of a row.
    virtual void UpdateItem(int index, const std::any& data) = 0;

    // Hands an entry to the item on that node, if there is one.
    static void Update(engine::Node& cell, int index, const ScrollViewDatas& datas);

protected:
    ~IScrollViewItem() = default;
};

// A row that hands its entries to the cells below it, one each.
class ScrollViewSubGroup : public GameBase, public IScrollViewItem {
public:
    void UpdateItem(int index, const std::any& data) override;

    // Entries cut into such rows; the last one may be shorter.
    static ScrollViewDatas ToRows(const ScrollViewDatas& entries, std::size_t length);

private:
    std::vector<IScrollViewItem*> cells_; // they end with this node

    FIELDS(ScrollViewSubGroup, GameBase)
};

// A row that is a list itself, to be moved sideways.
class ScrollViewSubView : public GameBase, public IScrollViewItem {
public:
    void UpdateItem(int index, const std::any& data) override;

protected:
    const ScrollViewDatas& RenderCfgs() const { return datas_; }

private:
    void FillCell(int index, engine::Node& cell) { Update(cell, index, datas_); }

    ScrollViewDatas datas_;

    FIELDS(ScrollViewSubView, GameBase)
};

} // namespace cafe
