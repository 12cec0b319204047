#pragma once

#include "characters/collection/CollectionInfoBoard.h"
#include "engine/draw/SortingGroup.h"
#include "ui/PopBase.h"
#include "ui/TapPause.h"

namespace cafe {

// "Look who is here": introduces a guest at his first visit. It opens under a finger that means the hall, so it takes
// no taps before it can have been seen.
class Pop_NewCusEnter final : public PopBase {
public:
    void SetID(std::string_view targetID) override;

    void Created() override;
    void Opened() override;
    void Step() override;
    void Closed() override;

private:
    Ref<CollectionInfoBoard> m_CollectionInfoBoard;
    Ref<engine::Button> m_FullClose; // the whole screen
    Ref<engine::AlphaGroup> taps_;
    std::string guest_;
    TapPause sinceOpened_;
    bool isSeen_ = false;

    FIELDS(Pop_NewCusEnter, PopBase, m_CollectionInfoBoard, m_FullClose, taps_)
};

} // namespace cafe
