#pragma once

#include "core/GameBase.h"
#include "engine/ui/PageView.h"

namespace cafe {

// A list that comes to rest with one of its pages in the middle, which is then the selected one.
class Swoop_View : public GameBase {
public:
    Listeners<int> onSelectionChanged;

    int SelectedIndex() const { return selected_; } // -1: none yet
    void SelectCell(int index);                     // one that there isn't changes nothing
    void SelectNextCell() { SelectCell(selected_ + 1); }
    void SelectPrevCell() { SelectCell(selected_ - 1); }

    void Validate() override;
    void Created() override;

protected:
    virtual void FillCell(int index, engine::Node& cell) = 0;
    virtual void PlaceCell(engine::Node& cell, float position) = 0;
    void SetCount(int count);

private:
    void UpdateSelection(int index);

    Ref<engine::PageView> scroller; // the first one here or below where nothing is said
    int selected_ = -1;

    FIELDS(Swoop_View, GameBase, scroller)
};

// A page of such a list.
template <class T>
class Swoop_SimpleCell : public GameBase {
public:
    virtual void UpdateContent(const T& item) = 0;
    // Each time it moves: 0.5 in the middle, 0 one page before that, 1 one page behind.
    virtual void UpdatePosition(float /*position*/) {}
};

//     class ESportsSelectMatch_ScrollView final : public Swoop_SimpleView<ESportsMatchDataGroup> {
//         FIELDS(ESportsSelectMatch_ScrollView, Swoop_View)
template <class T>
class Swoop_SimpleView : public Swoop_View {
public:
    void UpdateData(std::vector<T> items) {
        items_ = std::move(items);
        SetCount(static_cast<int>(items_.size()));
    }
    const std::vector<T>& Items() const { return items_; }

private:
    void FillCell(int index, engine::Node& cell) override {
        if (auto* const page = cell.Get<Swoop_SimpleCell<T>>()) {
            page->UpdateContent(items_[static_cast<std::size_t>(index)]);
        }
    }

    void PlaceCell(engine::Node& cell, float position) override {
        if (auto* const page = cell.Get<Swoop_SimpleCell<T>>()) {
            page->UpdatePosition(position);
        }
    }

    std::vector<T> items_;
};

} // namespace cafe
