#pragma once

#include "characters/collection/CollectionInfoBoard.h"
#include "ui/PopBase.h"

namespace cafe {

// "Look who is here": introduces a guest at his first visit.
class Pop_NewCusEnter final : public PopBase {
public:
    void SetID(std::string_view targetID) override;

    void Created() override;
    void Opened() override;
    void Step() override;
    void Closed() override;

private:
    void GiveWay();

    Ref<CollectionInfoBoard> m_CollectionInfoBoard;
    Ref<engine::Button> m_FullClose; // the whole screen
    std::string guest_;
    bool isSeen_ = false;

    FIELDS(Pop_NewCusEnter, PopBase, m_CollectionInfoBoard, m_FullClose)
};

} // namespace cafe
