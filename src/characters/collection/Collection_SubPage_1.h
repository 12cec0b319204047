#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/pages/BaseSubPage.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A guest of the collection. A tap tells more about him.
class Collection_Page_1_Element final : public GameBase, public IScrollViewItem {
public:
    void UpdateItem(int index, const std::any& data) override; // his id

    void Created() override;

private:
    void OnClick();

    Ref<engine::Text> _Name;
    Ref<engine::Image> _Icon, ground_;
    Ref<UIButton> _Button;
    std::vector<Color> grounds_; // of those who have come, by turns
    Color unknownGround_;
    std::string _ReadID; // empty: a spare place

    FIELDS(Collection_Page_1_Element, GameBase, _Name, _Icon, _Button, ground_, grounds_, unknownGround_)
};

// Every guest, three in a row, and how many of them have been here.
class Collection_SubPage_1 final : public BaseSubPage {
public:
    void UpdateItem();

protected:
    const ScrollViewDatas& ProvideDatas() override { return allCusData; }
    void OnPageSelected() override { UpdateItem(); }

private:
    Ref<engine::Text> m_TextCusTag;
    ScrollViewDatas allCusData;

    FIELDS(Collection_SubPage_1, BaseSubPage, m_TextCusTag)
};

} // namespace cafe
