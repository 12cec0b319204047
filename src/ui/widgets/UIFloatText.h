#pragma once

#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "ui/MessageText.h"

namespace cafe {

// A line that appears in the middle of the screen for a moment: "not enough coins".
class UIFloatText final : public MessageText {
public:
    void Show(const std::string& text) override;
    void SetTextScale(float scale) override;

    void Created() override;

private:
    void Fit();
    void Hide() { GetNode().SetActive(false); }

    Ref<engine::Text> m_Text;
    Ref<engine::Animator> Animator; // its state Play ends with `Hide`
    float m_Border = 40;            // room above and below the words, together
    float fontSize_ = 0;

    FIELDS(UIFloatText, MessageText, m_Text, Animator, m_Border, Hide)
};

} // namespace cafe
