#pragma once

#include "branches/map/SubbranchAwardsView.h"
#include "branches/map/SubbranchMapCityItemView.h"
#include "ui/WindowBase.h"

namespace cafe {

// The window with the map of the seven cities.
class SubbranchMapView final : public WindowBase {
public:
    // Reads the land. The first time that takes as long as all the rest, so let it have its own frame.
    static void Prepare();
    static SubbranchMapView* OpenWindow(); // null without its template
    static void CloseWindow();

    void InitView(Callback<> onClickLeftButton, Callback<> onClickRightButton, Callback<int> onClickCity);
    void RefreshView();
    // Null for a city that isn't on the map.
    SubbranchMapCityItemView* GetMapZoneView(int city) const;
    SubbranchAwardsView& AwardsView() const { return *m_SubbranchAwardsView; }

private:
    void TogglePath(int city, bool isOn);

    std::vector<Ref<SubbranchMapCityItemView>> m_Cities; // in the order of the map
    std::vector<Ref<engine::Node>> m_MapPath;  // the roads to those behind the first, shown once they are open
    Ref<UIButton> m_LeftButton, m_RightButton; // back to the hall; the income of all cities
    Ref<SubbranchAwardsView> m_SubbranchAwardsView;

    FIELDS(SubbranchMapView, WindowBase, m_Cities, m_MapPath, m_LeftButton, m_RightButton, m_SubbranchAwardsView)
};

} // namespace cafe
