#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/PopBase.h"

namespace cafe {

// "Look who is here": introduces a guest at his first visit.
class Pop_NewCusEnter final : public PopBase {
public:
    void SetID(std::string_view targetID) override;

    void Opened() override;
    void Closed() override;

private:
    Ref<engine::Image> m_Icon;
    Ref<engine::Text> m_Name, m_Description;

    FIELDS(Pop_NewCusEnter, PopBase, m_Icon, m_Name, m_Description)
};

} // namespace cafe
