#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "goods/Goods.h"
#include "ui/StackPopManager.h"
#include "ui/names/PopName.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// All that there is to tell about something for the bag. What a screen has no place for, its template leaves out.
class GoodsIntroduce final : public GameBase {
public:
    void SetID(std::string_view targetID);

private:
    void SetText(const Ref<engine::Text>& text, const std::string& words);
    void ShowDayLimit(int dayLimit, bool isNeeded);

    std::string m_ReadID;
    Ref<engine::Image> m_BgImg, m_Icon, m_DebrisIcon;
    Ref<engine::Text> m_Topic, m_Content;
    Ref<engine::Text> m_Text1, m_Text2, m_Text3; // what it does, where it comes from, how many came today
    Ref<engine::Node> m_Description3;            // the line with the last one
    Ref<engine::Node> m_AllGetTextGo;            // nothing needs any more of it

    FIELDS(GoodsIntroduce, GameBase, m_BgImg, m_Icon, m_DebrisIcon, m_Topic, m_Content, m_Text1, m_Text2, m_Text3,
           m_Description3, m_AllGetTextGo)
};

// One thing out of the bag, over whatever the player was looking at.
class StackPop_InBagItem final : public StackPopBase {
public:
    enum class Display { Use, OwnCount };
    BOOST_DESCRIBE_NESTED_ENUM(Display, Use, OwnCount)

    // With a button to use it, or only how many there are.
    static void Show(std::string_view goodsID, bool canUse);

    PopName ParentPop() const override { return PopName::Any; }
    void SetID(std::string_view targetID);
    // Only what does something can be used; of everything else it says how many there are.
    void SetUseButton(bool isVisible);
    const PreinstallButton& UseButton() const { return *m_UseButton; }

    void Created() override;

protected:
    void Opened() override { SetUseButton(false); }

private:
    void Use();

    Ref<GoodsIntroduce> m_GoodsIntroduce;
    Ref<PreinstallButton> m_UseButton;
    Ref<engine::Text> m_OwnCountText;
    Ref<DisplayObjectGroup> m_BottomGroup;
    std::vector<std::string> m_BigNumShowTypesOrID; // counted in short: "1.2K"
    std::string m_ReadID;

    FIELDS(StackPop_InBagItem, StackPopBase, m_GoodsIntroduce, m_UseButton, m_OwnCountText, m_BottomGroup,
           m_BigNumShowTypesOrID)
};

} // namespace cafe
