#pragma once

#include "branches/map/SubbranchFloatPanel.h"
#include "engine/text/Text.h"
#include "goods/screens/GoodsItems.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// The diamonds that wait in a city, and how long its income is doubled yet.
class SubbranchAwardView final : public GameBase {
public:
    // Hidden while nothing waits.
    void RefreshView(int city, std::int64_t diamonds);

private:
    void SetRemainDoubleTime(std::int64_t remainTime);

    Ref<engine::Text> m_CityName;
    Ref<GoodsItems> m_Goods;
    Ref<engine::Node> m_DoubleAwardObj, m_NoDoubleAwardObj;
    Ref<engine::Text> m_DoubleAwardTxt;

    FIELDS(SubbranchAwardView, GameBase, m_CityName, m_Goods, m_DoubleAwardObj, m_NoDoubleAwardObj, m_DoubleAwardTxt)
};

// The panel with the income of all cities. A film brings all of it, doubled.
class SubbranchAwardsView final : public GameBase {
public:
    SubbranchFloatPanel& FloatPanel() const { return *m_FloatPanel; }
    PreinstallButton& AdsButton() const { return *m_AdsButton; }

    void InitView(std::string_view buttonText, Callback<> onClickAds);
    void RefreshView();

private:
    std::vector<Ref<SubbranchAwardView>> m_Cities; // in the order of the map
    Ref<PreinstallButton> m_AdsButton;
    Ref<SubbranchFloatPanel> m_FloatPanel;
    Ref<engine::Node> nothing_; // shown while no city has anything

    FIELDS(SubbranchAwardsView, GameBase, m_Cities, m_AdsButton, m_FloatPanel, nothing_)
};

} // namespace cafe
