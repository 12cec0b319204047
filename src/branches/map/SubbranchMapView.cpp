/*
 * Holds the map window together: the city buttons, the roads between them and the awards panel.
 * InitView wires the taps and sets up each city, so it has to run before the first RefreshView. A
 * city's number is its index in m_Cities, and the calls pass that number on unchanged.
 */
#include "branches/map/SubbranchMapView.h"

#include "branches/Subbranch.h"
#include "core/FindAt.h"
#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"
#include "ui/UIManager.h"
#include "ui/WindowManager.h"
#include "ui/names/WindowName.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

COMPONENT(SubbranchMapView);

void SubbranchMapView::Prepare() {
    // The node is made only for the loading that this causes, and is destroyed before it can be
    // seen.
    if (engine::Node* const land = AssetBundleManager::Instance().MakeNode(Subbranch::ab_map, "SubbranchMapView")) {
        land->DestroyNow();
    }
}

SubbranchMapView* SubbranchMapView::OpenWindow() {
    return WindowManager::Instance().Open<SubbranchMapView>(WindowName::SubbranchMapView, Subbranch::ab_map);
}

void SubbranchMapView::CloseWindow() {
    WindowManager::Instance().RemoveInstance(WindowName::SubbranchMapView);
}

void SubbranchMapView::InitView(Callback<> onClickLeftButton, Callback<> onClickRightButton,
                                Callback<int> onClickCity) {
    if (const UIManager* const root = UIManager::Instance(); root != nullptr && root->UINotification) {
        root->UINotification->LieLow(GetNode()); // there is a city where they would be
    }
    m_LeftButton->onClick.Add(std::move(onClickLeftButton));
    m_RightButton->onClick.Add(std::move(onClickRightButton));
    for (int city = 0; std::cmp_less(city, m_Cities.size()); ++city) {
        GetMapZoneView(city)->Init(city);
        // Each button keeps its own copy of the city number and of the callback, as both outlive
        // this loop.
        GetMapZoneView(city)->Button().onClick.Add(this, [city, onClickCity] { onClickCity(city); });
    }
}

SubbranchMapCityItemView* SubbranchMapView::GetMapZoneView(int city) const {
    const Ref<SubbranchMapCityItemView>* const view = FindAt(m_Cities, city);
    return view != nullptr ? view->Get() : nullptr;
}

void SubbranchMapView::RefreshView() {
    for (int city = 0; std::cmp_less(city, m_Cities.size()); ++city) {
        GetMapZoneView(city)->RefreshView();
        TogglePath(city, Subbranch::GetCityUserData(city) != nullptr);
    }
    m_SubbranchAwardsView->RefreshView();
}

void SubbranchMapView::TogglePath(int city, bool isOn) {
    // The first city has no road, so the index is one lower: city 1 switches m_MapPath[0], while
    // city 0 looks for -1 and nothing happens.
    if (const Ref<engine::Node>* const path = FindAt(m_MapPath, city - 1)) {
        (*path)->SetActive(isOn);
    }
}

} // namespace cafe
