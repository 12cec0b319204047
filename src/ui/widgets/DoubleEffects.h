#pragma once

#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

// What something does now beside what it will do on the next level. Without both there is a single column.
class DoubleEffects final : public GameBase {
public:
    // `flexAbleRowCount`: room for at least so many rows a line, so that both columns stay side by side.
    void SetTexts(const std::vector<std::string>& currnet, const std::vector<std::string>& next,
                  int flexAbleRowCount = 0);
    void SetTexts(std::vector<UIDescriptionLinesInfo> currnet, std::vector<UIDescriptionLinesInfo> next,
                  int flexAbleRowCount = 0);

private:
    Ref<UIDescriptionLines> AffectCurrent, AffectNext;
    std::vector<Ref<engine::Node>> ShowIfHasNextLevel;

    FIELDS(DoubleEffects, GameBase, AffectCurrent, AffectNext, ShowIfHasNextLevel)
};

} // namespace cafe
