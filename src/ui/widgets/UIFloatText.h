#pragma once

#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "ui/MessageText.h"

#include <optional>

namespace cafe {

// A line that appears for a moment: "not enough coins". It lies on the lower frame of the pop that is open, or else
// where the news do, and so hides neither what it speaks of nor what can be tapped. Several lines stay longer, but no
// longer than until the next tap.
class UIFloatText final : public MessageText {
public:
    void Show(const std::string& text) override;
    void SetTextScale(float scale) override;

    void Created() override;
    void Step() override;

private:
    void Fit();
    Vec2 FindPlace() const;
    void Stay();
    void Hide() { GetNode().SetActive(false); }

    Ref<engine::Text> m_Text;
    Ref<engine::Animator> Animator; // its state Play ends with `Stay`, and Leave with `Hide`
    float m_Border = 40;            // room above and below the words, together
    float fontSize_ = 0;
    std::optional<double> leavesAt_; // while it stays
    Vec2 home_, place_;              // from its anchor: where neither can be, and where it lies now

    FIELDS(UIFloatText, MessageText, m_Text, Animator, m_Border, Stay, Hide)
};

} // namespace cafe
