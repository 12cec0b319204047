#pragma once

#include "branches/flagship/SubbranchFlagshipSkinView.h"
#include "engine/ui/ScrollArea.h"
#include "ui/WindowBase.h"

namespace cafe {

// The screen of a flagship store: the house to scroll through, and the buttons around it.
class SubbranchFlagshipStoreView final : public WindowBase {
public:
    // Reads the house of that city. The first time that takes as long as all the rest, so let it have its own frame.
    static void Prepare(int city);
    static SubbranchFlagshipStoreView* OpenWindow();
    static void CloseWindow();

    // Puts up the house of that city.
    SubbranchFlagshipSkinView& Build(int city);
    SubbranchFlagshipSkinView* Skin() const { return skin_.Get(); }
    SubbranchStorefrontViewController* Floor(int floor) const { return skin_ ? skin_->GetStorefront(floor) : nullptr; }
    // Brings the floor to the middle of the screen.
    void ScrollToFloor(int floor, float seconds = 0);

private:
    Ref<engine::ScrollArea> m_Content;
    Ref<engine::Text> m_EnemyStoreProgress; // how many of the city's rivals are the player's
    Ref<SubbranchFlagshipSkinView> skin_;

    FIELDS(SubbranchFlagshipStoreView, WindowBase, m_Content, m_EnemyStoreProgress)
};

} // namespace cafe
