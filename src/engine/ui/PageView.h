#pragma once

#include "engine/ui/RecyclingList.h"

namespace engine {

// A list that always comes to rest with one page in its middle. The pattern of all pages may be smaller than the
// window; then their neighbours can be seen, too.
class PageView final : public RecyclingList {
public:
    PageView() { way_ = ScrollWay::Right; }

    Listeners<int> onPage; // another one is the current page
    // How a page in sight lies, each time it moves: 0.5 in the middle, 0 one page before that, 1 one page behind.
    Listeners<Node&, float> onPlace;

    int Current() const { return current_; }
    // Those outside are brought inside.
    void Select(int index, float seconds = 0.35F);

    void LateStep() override;

    bool Held() override { return false; }
    void DragEnded() override;

private:
    void Measure() override;
    void Arranged() override;
    void Wheeled(float notches) override;
    void ShowDots() const;

    int current_ = 0;
    Ref<Node> dots_; // shows the number of pages and the current one; its first child is the pattern of a dot

    FIELDS(PageView, RecyclingList, current_, dots_)
};

} // namespace engine
