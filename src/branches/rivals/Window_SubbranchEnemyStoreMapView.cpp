/*
 * Shows the rival stores of one city. InitCity takes a city node and puts it under the window's
 * own content node, and GetView then looks places up by name within it, so the city has to be set
 * first. Once started, the window runs a routine that has the controller refresh the total award,
 * and SetAwardInfo draws such a total as text and as a bar.
 */
#include "branches/rivals/Window_SubbranchEnemyStoreMapView.h"

#include "branches/EachSecond.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "core/ExtendMethods.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(Window_SubbranchEnemyStoreMapView);

void Window_SubbranchEnemyStoreMapView::Started() {
    WindowBase::Started();
    auto& map = SubbranchEnemyStoreMapViewController::Instance();
    StartRoutine(EachSecond({&map, &SubbranchEnemyStoreMapViewController::RefreshTheCityEnemyTotalAward}));
}

void Window_SubbranchEnemyStoreMapView::InitCity(engine::Node& cityGroup) {
    // The former city goes before the field is overwritten, for afterwards the window has no
    // reference left to remove it by.
    if (m_CityGroupInstance) {
        m_CityGroupInstance->Destroy();
    }
    m_CityGroupInstance = cityGroup;
    cityGroup.SetParent(*m_CityGroupCotent);
    cityGroup.SetActive(true);
}

SubbranchEnemyStoreMapItemView* Window_SubbranchEnemyStoreMapView::GetView(std::string_view placeName) const {
    engine::Node* const place = m_CityGroupInstance ? m_CityGroupInstance->Find(placeName) : nullptr;
    return place != nullptr ? place->Get<SubbranchEnemyStoreMapItemView>() : nullptr;
}

void Window_SubbranchEnemyStoreMapView::SetAwardInfo(std::int64_t current, std::int64_t max) {
    award_->SetActive(max > 0);
    m_GetAwardUIEff->SetActive(current <= 0);
    m_EnemyAewardInfo->SetText(Format("{}/{}", ExtendMethods::ToBigNumStr(current), ExtendMethods::ToBigNumStr(max)));
    // The casts keep the fraction: 30 of 120 fills 0.25 of the bar, where whole numbers would give
    // 0. Without room the bar stays empty and nothing is divided by zero.
    awardBar_->SetValue(max > 0 ? static_cast<float>(current) / static_cast<float>(max) : 0);
}

void Window_SubbranchEnemyStoreMapView::BackToFlagship() {
    SubbranchEnemyStoreMapViewController::Instance().GoToFlagship();
}

} // namespace cafe
