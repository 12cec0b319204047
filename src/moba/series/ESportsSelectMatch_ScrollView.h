#pragma once

#include "engine/text/Text.h"
#include "moba/series/ESportsSelectMatch_PagePrefab.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// The row of cups, with a way to the next and to the last one.
class ESportsSelectMatch_ScrollView final : public Swoop_SimpleView<ESportsMatchDataGroup> {
public:
    // `focusIndex`: the series that comes next; those before it are for practice.
    void Show(std::vector<ESportsMatchDataGroup> series, int focusIndex);

    void Created() override;
    void Started() override;

private:
    void UpdateItem();
    void UpdateTopic(int number);
    void RefreshArrow(int number);

    Ref<UIButton> prevCellButton, nextCellButton;
    Ref<engine::Text> _TopicText;
    int focusIndex_ = -1;

    FIELDS(ESportsSelectMatch_ScrollView, Swoop_View, prevCellButton, nextCellButton, _TopicText)
};

} // namespace cafe
