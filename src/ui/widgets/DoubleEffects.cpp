/*
 * Fills one or two columns with lines of effects. The overload for ids turns each id into a line
 * and hands over to the other one. That one gives all lines the same setter, whose wrapping,
 * alignment and height depend on whether both lists have content.
 */
#include "ui/widgets/DoubleEffects.h"

#include "core/ExtendLists.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(DoubleEffects);

void DoubleEffects::SetTexts(const std::vector<std::string>& currnet, const std::vector<std::string>& next,
                             int flexAbleRowCount) {
    const auto line = [](const std::string& id) { return UIDescriptionLinesInfo{id}; };
    SetTexts(ExtendMethods::Select(currnet, line), ExtendMethods::Select(next, line), flexAbleRowCount);
}

void DoubleEffects::SetTexts(std::vector<UIDescriptionLinesInfo> currnet, std::vector<UIDescriptionLinesInfo> next,
                             int flexAbleRowCount) {
    const bool areBoth = !currnet.empty() && !next.empty();
    // Captures by value, because the setter is stored in the lines and can outlive this call.
    const auto write = [=](CustomImageText& text) {
        text.SetWrap(areBoth);
        text.SetAlign(areBoth ? engine::TextAlign::Center : engine::TextAlign::Left);
        CustomImageTextUtility::SetFlexAbleRowCount(text, areBoth ? flexAbleRowCount : 1);
    };
    for (auto* const column : {&currnet, &next}) {
        for (UIDescriptionLinesInfo& line : *column) {
            line.setter = write;
        }
    }
    // If only `next` has lines, they go into the first column. If both lists are empty, that
    // column gets an empty list and so loses its old lines.
    AffectCurrent->SetText(areBoth || next.empty() ? currnet : next);
    if (areBoth) {
        AffectNext->SetText(next);
    }
    ExtendMethods::ToggleVisible(ShowIfHasNextLevel, areBoth);
}

} // namespace cafe
