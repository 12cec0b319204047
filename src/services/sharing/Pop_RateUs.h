#pragma once

#include "engine/text/TextField.h"
#include "ui/PopBase.h"

namespace cafe {

// Asks for a good word in the store, or for what is wrong.
class Pop_RateUs final : public PopBase {
public:
    void Created() override;

protected:
    void Opened() override { ShowComplainPage(false); }

private:
    void Rate();
    void ShowComplainPage(bool isShown);
    void Submit();

    Ref<engine::Button> m_ComplainButton, m_RateButton, m_SubmitComplain;
    Ref<engine::Node> m_ComplainPage;
    Ref<engine::Node> questionPage_; // gives way to it
    Ref<engine::TextField> complaint_;

    FIELDS(Pop_RateUs, PopBase, m_ComplainButton, m_RateButton, m_SubmitComplain, m_ComplainPage, questionPage_,
           complaint_)
};

} // namespace cafe
