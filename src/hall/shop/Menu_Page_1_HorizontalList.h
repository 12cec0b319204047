#pragma once

#include "hall/decorations/PlaceLabel.h"
#include "ui/pages/ScrollViewItem.h"

namespace cafe {

// All decorations for one place, below its name and what they do for the café.
class Menu_Page_1_HorizontalList final : public ScrollViewSubView {
public:
    void UpdateItem(int index, const std::any& data) override;

    void Created() override;
    void Shown() override;

private:
    void UpdateText();

    Ref<PlaceLabel> _Topic;
    Ref<engine::Text> effect_;

    FIELDS(Menu_Page_1_HorizontalList, ScrollViewSubView, _Topic, effect_)
};

} // namespace cafe
