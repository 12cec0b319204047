#pragma once

#include "core/GameBase.h"
#include "engine/ui/RecyclingList.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A list that shows one page at a time, with a button on each side.
class ScrollViewSelectablePage final : public GameBase {
public:
    Listeners<int> onSelectPage; // it has come to rest. `Repeatable` ones count on beyond the ends.

    int Index() const { return Index_; }
    void FocusAt(int dataIndex);

    void Created() override;
    void Started() override;

private:
    void OnClickButtonLeft() { Turn(-1); }
    void OnClickButtonRight() { Turn(1); }
    void Turn(int step);
    void OnScrollComplete() { onSelectPage(Index_); }

    Ref<engine::RecyclingList> ScrollView;
    Ref<engine::Button> LeftButton, RightButton;
    float TweenTime = 1;
    bool Repeatable = false; // behind the last page comes the first
    int Index_ = 0;

    FIELDS(ScrollViewSelectablePage, GameBase, ScrollView, LeftButton, RightButton, TweenTime, Repeatable, Index_)
};

} // namespace cafe
