#pragma once

#include "ui/widgets/CustomImageText.h"
#include "ui/widgets/DisplayObjectGroup.h"

#include <functional>
#include <optional>

namespace cafe {

enum class UIDescriptionLineStyle { Style_Default = 0, Style_NotMeetCondition = 1 };
BOOST_DESCRIBE_ENUM(UIDescriptionLineStyle, Style_Default, Style_NotMeetCondition)

struct UIDescriptionLinesInfo {
    std::string textID; // or a finished text
    UIDescriptionLineStyle displayStyle = UIDescriptionLineStyle::Style_Default;
    std::function<void(CustomImageText&)> setter{}; // how it is written
    Callback<> onClick{};
};

// A line of a description. A requirement that isn't met stands there in another colour.
class UIDescriptionLine final : public GameBase {
public:
    void SetText(const std::string& text, UIDescriptionLineStyle style,
                 const std::function<void(CustomImageText&)>& setter = {});
    void SetStyle(UIDescriptionLineStyle style);

    void Validate() override;

private:
    Ref<CustomImageText> Text;
    Ref<DisplayObjectGroup> DiffrentStyle; // what else each style shows; may be missing
    Color NotMeetColor = Color::Hex(0xFF579C);
    std::optional<Color> defaultColor_; // the text's own

    FIELDS(UIDescriptionLine, GameBase, Text, DiffrentStyle, NotMeetColor)
};

// What something does or needs, a line each.
//
//     m_Needs->SetText({{"UI_NeedGold"}, UIDescriptionLines::Convert(isMet, ConditionHelper::ConvertToString(c))});
class UIDescriptionLines final : public GameBase {
public:
    // Lines without words are left out. Nothing to say leaves the old ones.
    void SetText(const std::vector<UIDescriptionLinesInfo>& infos);
    void SetText(const std::vector<std::string>& textIDs, const std::function<void(CustomImageText&)>& setter = {});
    void SetClearTexts();

    // A requirement, in the style that tells whether it is met.
    static UIDescriptionLinesInfo Convert(bool isMet, std::string requirement) {
        return {std::move(requirement),
                isMet ? UIDescriptionLineStyle::Style_Default : UIDescriptionLineStyle::Style_NotMeetCondition};
    }

    std::size_t Count() const { return used_; }

    void Validate() override;

private:
    UIDescriptionLine& Take();

    Ref<UIDescriptionLine> VisibleNode; // the pattern of all lines: the first child where nothing is said
    std::vector<Ref<UIDescriptionLine>> lines_;
    std::size_t used_ = 0;

    FIELDS(UIDescriptionLines, GameBase, VisibleNode)
};

} // namespace cafe
