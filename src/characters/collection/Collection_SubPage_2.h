#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/pages/BaseSubPage.h"

namespace cafe {

// A trophy, with the day on which it was first won.
class Collection_Page_2_Element final : public GameBase, public IScrollViewItem {
public:
    void UpdateItem(int index, const std::any& data) override; // an `api::Matches::Won`

    // "2023-7-5", in UTC.
    static std::string GetTime(std::int64_t timestamp);

private:
    Ref<engine::Node> _RenderRect;
    Ref<engine::Text> _Name, _GetDay;
    Ref<engine::Image> _Icon;
    Ref<engine::Node> mascot_; // keeps the last trophy of all company

    FIELDS(Collection_Page_2_Element, GameBase, _RenderRect, _Name, _Icon, _GetDay, mascot_)
};

// The trophies, two on a shelf, in the order in which they were won.
class Collection_SubPage_2 final : public BaseSubPage {
public:
    void UpdateItem();

protected:
    const ScrollViewDatas& ProvideDatas() override { return _Datas; }
    void OnPageSelected() override { UpdateItem(); }

private:
    Ref<engine::Text> m_TextTrophyTag;
    Ref<engine::Node> m_ShowIfEmpty;
    Ref<engine::Node> niches_; // for the trophies to come
    ScrollViewDatas _Datas;

    FIELDS(Collection_SubPage_2, BaseSubPage, m_TextTrophyTag, m_ShowIfEmpty, niches_)
};

} // namespace cafe
