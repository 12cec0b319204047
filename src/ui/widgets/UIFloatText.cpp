#include "ui/widgets/UIFloatText.h"

#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Fonts.h"
#include "engine/time/Clock.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

COMPONENT(UIFloatText);

void UIFloatText::Created() {
    MessageText::Created();
    fontSize_ = m_Text->FontSize();
    home_ = place_ = GetNode().Anchored();
}

// The pop that the words come from may close or grow meanwhile.
void UIFloatText::Step() {
    if (const Vec2 place = FindPlace(); place != place_) {
        place_ = place;
        GetNode().SetAnchored(place);
    }
    if (leavesAt_ && (engine::Clock::Get().IsOver(*leavesAt_) || engine::Input::Get().WentDown())) {
        leavesAt_.reset();
        Animator->Play("Leave");
    }
}

void UIFloatText::Stay() {
    constexpr float kEachLine = 1.2F, kLongest = 6; // seconds
    const float lineHeight = m_Text->FontSize() * (engine::Fonts::kAscent + engine::Fonts::kDescent);
    const float further = std::round(m_Text->GetNode().Size().y / lineHeight) - 1;
    leavesAt_ = engine::Clock::Get().Now() + std::min(further * kEachLine, kLongest);
}

// Long ones reach further down from there, as far as the screen does.
Vec2 UIFloatText::FindPlace() const {
    constexpr float kFrame = 36, kRim = 4; // below what a pop shows, and at the edge of the screen
    const UIManager* const root = UIManager::Instance();
    const engine::Node* const pop = UIManager::TopPop();
    const engine::Node* const panel = pop != nullptr ? pop->FindDeep("Panel") : nullptr;
    float top = 0;
    if (panel != nullptr) {
        top = panel->Position().y - panel->Size().y * panel->Pivot().y + kFrame;
    } else if (pop == nullptr && root != nullptr && root->UINotification) {
        top = GetNode().Parent()->FromWorld({0, root->UINotification->GetNode().WorldRect().Top()}).y;
    } else {
        return home_;
    }
    const float edge = GetNode().Position().y - GetNode().Anchored().y, height = GetNode().Size().y;
    return {home_.x, std::max(top - edge, height + kRim) - height / 2};
}

void UIFloatText::Show(const std::string& text) {
    GetNode().SetActive(true);
    m_Text->SetText(text);
    Fit();
    leavesAt_.reset();
    Animator->Play("Play");
}

// More than two lines are written smaller, or they would cover what is read above them.
void UIFloatText::SetTextScale(float scale) {
    constexpr float kTwoLines = 3, kSmaller = 0.8F; // times the size of its letters
    m_Text->SetFontSize(fontSize_ * scale);
    Fit();
    if (m_Text->GetNode().Size().y > kTwoLines * m_Text->FontSize()) {
        m_Text->SetFontSize(m_Text->FontSize() * kSmaller);
        Fit();
    }
}

// As wide as the words need, up to the round buttons on both sides.
void UIFloatText::Fit() {
    constexpr float kWidest = 388, kBeside = 60;
    engine::Node& words = m_Text->GetNode();
    const float width = std::min(m_Text->PreferredSize().x, kWidest);
    const Vec2 size{width, m_Text->PreferredHeight(width)};
    words.SetSize(size);
    GetNode().SetSize(size + Vec2{kBeside, m_Border});
}

} // namespace cafe
