#pragma once

#include "branches/rivals/SubbranchEnemyStoreMapItemView.h"
#include "engine/ui/FillBar.h"
#include "ui/WindowBase.h"

namespace cafe {

// The map of a city with its rivals' stores. Each place is a node that bears the name of its store.
class Window_SubbranchEnemyStoreMapView final : public WindowBase {
public:
    void InitCity(engine::Node& cityGroup); // in place of the last one
    // Null: the map has no such place.
    SubbranchEnemyStoreMapItemView* GetView(std::string_view placeName) const;
    // What the bought stores have earned, and how much there is room for. Without any room there is nothing to see.
    void SetAwardInfo(std::int64_t current, std::int64_t max);

    void Started() override;

private:
    void BackToFlagship();

    Ref<engine::Node> m_CityGroupCotent, m_CityGroupInstance;
    Ref<engine::Node> award_;
    Ref<engine::Text> m_EnemyAewardInfo;
    Ref<engine::FillBar> awardBar_;
    Ref<engine::Node> m_GetAwardUIEff; // while nothing waits there

    FIELDS(Window_SubbranchEnemyStoreMapView, WindowBase, m_CityGroupCotent, award_, m_EnemyAewardInfo, awardBar_,
           m_GetAwardUIEff, BackToFlagship)
};

} // namespace cafe
