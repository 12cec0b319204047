/*
 * Shows one area with its name and level, greyed while it is in a default state, and opens its
 * build screen on a click. The display is drawn afresh when the area type is set, when the item is
 * shown and when a level-up of this area is broadcast.
 */
#include "esports/areas/ESports_AreaSelect_Page1_Item.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/areas/StackPop_ESports_AreaBuild.h"

namespace cafe {

COMPONENT(ESports_AreaSelect_Page1_Item);

void ESports_AreaSelect_Page1_Item::Created() {
    GameBase::Created();
    _Button->onClick.Add(this, &ESports_AreaSelect_Page1_Item::OnClick);
}

void ESports_AreaSelect_Page1_Item::Shown() {
    GameBase::Shown();
    // Hidden removes this listener, so a level-up in between goes unheard; the Refresh below makes
    // up for it.
    MEventCentre::AddListener<OnESportsAreaLevelUpArgs>(this, MEventType::OnESportsAreaLevelUp,
                                                        {this, &ESports_AreaSelect_Page1_Item::OnAreaLevelUp});
    Refresh();
}

void ESports_AreaSelect_Page1_Item::Hidden() {
    GameBase::Hidden();
    MEventCentre::RemoveListener(this);
}

void ESports_AreaSelect_Page1_Item::SetAreaType(ESportsAreaTypeEnum areaType) {
    _AreaType = areaType;
    Refresh();
}

void ESports_AreaSelect_Page1_Item::OnAreaLevelUp(const OnESportsAreaLevelUpArgs& args) {
    if (args._DecType == _AreaType) {
        Refresh();
    }
}

void ESports_AreaSelect_Page1_Item::Refresh() {
    const ESportsAreaDataGroup area(_AreaType);
    // Without a row the item keeps its earlier look; this also covers a type that has no saved
    // entry.
    if (area._Intensify == nullptr) {
        return;
    }
    const bool isBuilt = !ESportsAreaController::GetIsDefaultArea(area._Config->id());
    m_Grey->SetActive(!isBuilt);
    level_->SetActive(isBuilt);
    _Lv->SetText(ExtendMethods::ToLanguage("UI_Level_Format", area._Intensify->totallevel()));
    _Name->SetText(ExtendMethods::ToLanguage(area._Config->nameid()));
}

void ESports_AreaSelect_Page1_Item::OnClick() {
    StackPop_ESports_AreaBuild::Show(_AreaType);
}

} // namespace cafe
