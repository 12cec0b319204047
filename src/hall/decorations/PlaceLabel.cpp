/*
 * Writes the name of a decoration's place and marks its desk on the small plan.
 */
#include "hall/decorations/PlaceLabel.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/HallDecExtends.h"

namespace cafe {

COMPONENT(PlaceLabel);

void PlaceLabel::Show(const HallDecorateCfg& piece) {
    name_->SetText(ExtendMethods::ToLanguage("UI_Tag_" + piece.dectype()));
    const int desk = HallDecExtends::PC_Desk_2_SceneIndex(HallDecExtends::DecType(piece));
    // Desks count from 1, so desk 1 takes places_[0]; at 0 or below the plan is hidden.
    plan_->SetActive(desk > 0);
    if (desk > 0) {
        mark_->SetAnchored(places_.at(static_cast<std::size_t>(desk - 1)));
    }
}

} // namespace cafe
