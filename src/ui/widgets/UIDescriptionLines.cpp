/*
 * Shows a list of texts as lines copied from one hidden pattern, and reuses those copies for later
 * lists. SetText first hides the lines in use and resets used_, then takes one line for each text
 * that isn't empty, so the first used_ entries of lines_ are the ones on show. Each line gets its
 * style, its text and, where wanted, a button.
 */
#include "ui/widgets/UIDescriptionLines.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(UIDescriptionLine);
COMPONENT(UIDescriptionLines);

// ---- a line

void UIDescriptionLine::Validate() {
    GameBase::Validate();
    if (!Text) {
        Text = GetNode().GetBelow<CustomImageText>(true);
    }
}

void UIDescriptionLine::SetText(const std::string& text, UIDescriptionLineStyle style,
                                const std::function<void(CustomImageText&)>& setter) {
    SetStyle(style);
    // Runs after the style and before the words, so a setter may replace the colour that the style
    // has just chosen.
    if (setter) {
        setter(*Text);
    }
    Text->SetText(text);
}

void UIDescriptionLine::SetStyle(UIDescriptionLineStyle style) {
    // The colour is kept before the first change; read later, it could already be NotMeetColor.
    if (!defaultColor_) {
        defaultColor_ = Text->GetColor();
    }
    Text->SetColor(style == UIDescriptionLineStyle::Style_Default ? *defaultColor_ : NotMeetColor);
    if (DiffrentStyle) {
        DiffrentStyle->Display(style);
    }
}

// ---- all of them

void UIDescriptionLines::Validate() {
    GameBase::Validate();
    if (!VisibleNode && GetNode().ChildCount() > 0) {
        VisibleNode = GetNode().Child(0)->Get<UIDescriptionLine>();
    }
    // The pattern itself stays hidden; Take switches on its copies.
    if (VisibleNode) {
        VisibleNode->GetNode().SetActive(false);
    }
}

void UIDescriptionLines::SetText(const std::vector<UIDescriptionLinesInfo>& infos) {
    if (infos.empty()) {
        return;
    }
    SetClearTexts();
    for (const UIDescriptionLinesInfo& info : infos) {
        const std::string text = ExtendMethods::ToLanguage(info.textID);
        if (text.empty()) {
            continue;
        }
        UIDescriptionLine& line = Take();
        line.SetText(text, info.displayStyle, info.setter);
        if (!info.onClick.IsEmpty()) {
            UIManager::AddButton(&line.GetNode())->onClick.Add(info.onClick);
        }
    }
}

void UIDescriptionLines::SetText(const std::vector<std::string>& textIDs,
                                 const std::function<void(CustomImageText&)>& setter) {
    std::vector<UIDescriptionLinesInfo> infos;
    for (const std::string& id : textIDs) {
        infos.push_back({id, UIDescriptionLineStyle::Style_Default, setter});
    }
    SetText(infos);
}

void UIDescriptionLines::SetClearTexts() {
    for (std::size_t i = 0; i < used_; ++i) {
        if (lines_[i]) {
            lines_[i]->GetNode().SetActive(false);
            // A reused line would otherwise still answer taps with the callback of its former
            // text.
            if (auto* const button = lines_[i]->GetNode().Get<engine::Button>()) {
                button->Destroy();
            }
        }
    }
    used_ = 0;
}

// Lines are kept for the next texts.
UIDescriptionLine& UIDescriptionLines::Take() {
    // Lines whose node is gone are dropped first, so that the index below can't land on an empty
    // reference.
    std::erase_if(lines_, [](const auto& line) { return !line; });
    if (used_ == lines_.size()) {
        engine::Node& made = engine::Templates::Get().Copy(VisibleNode->GetNode(), VisibleNode->GetNode().Parent());
        lines_.emplace_back(made.Get<UIDescriptionLine>());
    }
    UIDescriptionLine& line = *lines_[used_++];
    line.GetNode().SetActive(true);
    return line;
}

} // namespace cafe
