#pragma once

#include "core/GameBase.h"
#include "engine/ui/ScrollArea.h"

namespace cafe {

// Makes a panel as high as the list on it needs, and at most as high as its template says. The list must be stretched
// over the panel. While it is empty, something else lies in its place, and the panel keeps its height.
class FitsList final : public GameBase {
public:
    // After a change, for a caller that scrolls to the new end at once.
    void Fit();

    void Created() override;
    void LateStep() override { Fit(); }

private:
    Ref<engine::ScrollArea> list_;
    float below_ = 0; // for what lies behind a long list, and below a short one
    float highest_ = 0;

    FIELDS(FitsList, GameBase, list_, below_)
};

} // namespace cafe
