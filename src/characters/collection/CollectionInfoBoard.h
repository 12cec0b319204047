#pragma once

#include "characters/customers/CustomerUserData.h"
#include "engine/draw/Image.h"
#include "ui/widgets/UIDescriptionLines.h"

#include <optional>

namespace cafe {

// A guest's portrait, name and story, and what brings him here. Of one who hasn't come yet only that, and his shape.
class CollectionInfoBoard final : public GameBase {
public:
    void SetID(std::string_view targetID);
    void UpdateItem();
    void SetWindow(bool isUnlock, std::string_view iconResName, std::string_view nameID, std::string_view desID,
                   const std::vector<std::string>& desLines);

    // Who is known is shown in his colours, others as a black shape.
    static void ShowPortrait(engine::Image& image, const engine::Picture* portrait, bool isKnown);

private:
    Ref<engine::Image> _Icon;
    Ref<engine::Text> m_NameText, m_DesContent;
    Ref<UIDescriptionLines> _Description;
    Ref<engine::Node> reasons_;             // over the lines, where they say what brings him
    Ref<engine::Node> panel_;               // of the pop around it, as high as the board needs it:
    float bareHeight_ = 0, lineHeight_ = 0; // without a line, and more for each
    std::optional<CusDataGroup> m_CusData;

    FIELDS(CollectionInfoBoard, GameBase, _Icon, m_NameText, m_DesContent, _Description, reasons_, panel_, bareHeight_,
           lineHeight_)
};

} // namespace cafe
