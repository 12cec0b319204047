/*
 * Small components that share no state; each works on its own node or on the nodes set in its
 * fields. Some act when they are created or shown, some in each step, and the others wait for a
 * caller.
 */
#include "ui/widgets/DisplayTools.h"

#include "config/LanguageManager.h"
#include "core/ExtendLists.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace cafe {

COMPONENT(DisplayChildSwitchTool);
COMPONENT(GridLayout2D);
COMPONENT(SolidColor);
COMPONENT(Rotate);
COMPONENT(SetRandomPic);
COMPONENT(LoopText);

// ---- one child of several

void DisplayChildSwitchTool::Shown() {
    BaseMonoClass::Shown();
    if (showRandChildOnEnable) {
        Display(engine::Random::Get().Int(0, static_cast<int>(GetNode().ChildCount())));
    }
}

void DisplayChildSwitchTool::Display(int index) {
    const int count = static_cast<int>(GetNode().ChildCount());
    // An index equal to the count is allowed and matches no child: with three children, 3 or more
    // hides them all except the ignored ones. A negative index counts as 0.
    displayNodeIndex = std::clamp(index, 0, count);
    for (int i = 0; i < count; ++i) {
        // Ignored children keep their state, even when the index names one of them.
        if (std::ranges::find(ignoreIndex, i) == ignoreIndex.end()) {
            GetNode().Child(static_cast<std::size_t>(i))->SetActive(i == displayNodeIndex);
        }
    }
}

// ---- in rows

void GridLayout2D::SetChildsLayout() {
    // At least one column, because the count is a divisor below.
    const int columns = std::max(1, m_FixColumnCount);
    int index = 0;
    for (const auto& child : GetNode().Children()) {
        // With three columns the fifth child has index 4, so column 1 and row 1; the default
        // spacing puts it at the start position plus {1, -1}.
        const int column = index % columns, row = index / columns;
        ++index;
        child->SetPosition(Vec3(m_StartPos + m_Spacing * Vec2{static_cast<float>(column), static_cast<float>(row)}));
        if (!m_NameFormat.empty()) {
            child->SetName(LanguageManager::FillPlaces(m_NameFormat, {std::to_string(column), std::to_string(row)}));
        }
    }
}

// ---- pictures

void SolidColor::SetSolidColor(bool isOpen) {
    if (auto* const image = GetNode().Get<engine::Image>()) {
        // `isOpen` switches the black shape on, not the picture: true tints the image black.
        image->SetColor(isOpen ? Color{0, 0, 0, 1} : Color{});
    }
}

void Rotate::Step() {
    constexpr float kSpeed = 100; // degrees a second
    // The remainder keeps the angle below a full turn, so it doesn't grow and lose precision: 359
    // plus 2 gives 1.
    GetNode().SetTurn(std::fmod(GetNode().Turn() + kSpeed * engine::Clock::Get().Delta(), 360.0F));
}

void SetRandomPic::NextRandomPic() {
    const std::vector<const engine::Picture*> pictures = ExtendMethods::GetRandElement(picGroups).sprites;
    // Pictures and images are paired by index. A set of another size is logged and dropped as a
    // whole, and the images keep what they had.
    if (pictures.size() != targetImages.size()) {
        LLog::e("", "序列帧数量不匹配");
        return;
    }
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        targetImages[i]->SetPicture(pictures[i]);
    }
}

// ---- texts in turn

void LoopText::Validate() {
    GameBase::Validate();
    if (!TextComponent) {
        TextComponent = GetNode().Get<engine::Text>();
    }
}

void LoopText::Shown() {
    GameBase::Shown();
    // Gives the text at the present index its full time again; the round doesn't go back to the
    // first text.
    ShowText();
}

void LoopText::Step() {
    if (engine::Clock::Get().IsOver(next_)) {
        ++displayIndex;
        ShowText();
    }
}

void LoopText::ShowText() {
    if (Settings.empty() || !TextComponent) {
        return;
    }
    // Wrapped here and not in Step, so that a start index set too high comes into range as well: 5
    // with three texts gives 2.
    displayIndex %= static_cast<int>(Settings.size());
    const LoopTextInfo& now = Settings[static_cast<std::size_t>(displayIndex)];
    next_ = engine::Clock::Get().Now() + now.displayTime;
    TextComponent->SetText(ExtendMethods::ToLanguage(now.text));
}

} // namespace cafe
