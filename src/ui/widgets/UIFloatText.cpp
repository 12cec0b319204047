#include "ui/widgets/UIFloatText.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(UIFloatText);

void UIFloatText::Created() {
    MessageText::Created();
    fontSize_ = m_Text->FontSize();
}

void UIFloatText::Show(const std::string& text) {
    GetNode().SetActive(true);
    m_Text->SetText(text);
    Fit();
    Animator->Play("Play");
}

void UIFloatText::SetTextScale(float scale) {
    m_Text->SetFontSize(fontSize_ * scale);
    Fit();
}

// As wide as the words need, up to what a phone has room for.
void UIFloatText::Fit() {
    constexpr float kWidest = 540, kBeside = 72;
    engine::Node& words = m_Text->GetNode();
    const float width = std::min(m_Text->PreferredSize().x, kWidest);
    const Vec2 size{width, m_Text->PreferredHeight(width)};
    words.SetSize(size);
    GetNode().SetSize(size + Vec2{kBeside, m_Border});
}

} // namespace cafe
