#include "hall/shop/Menu_Page_1_HorizontalList.h"

#include "config/tables/HallDecoratCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/decorations/HallDecorationUserData.h"

namespace cafe {

COMPONENT(Menu_Page_1_HorizontalList);

void Menu_Page_1_HorizontalList::Created() {
    ScrollViewSubView::Created();
    MEventCentre::AddListener<OnUseDecoratSucArgs>(MEventType::OnUseDecoratSuc,
                                                   {this, [this](const auto&) { UpdateText(); }});
}

void Menu_Page_1_HorizontalList::Shown() {
    ScrollViewSubView::Shown();
    UpdateText();
}

void Menu_Page_1_HorizontalList::UpdateItem(int index, const std::any& data) {
    ScrollViewSubView::UpdateItem(index, data);
    UpdateText();
}

void Menu_Page_1_HorizontalList::UpdateText() {
    if (RenderCfgs().empty() || !GetNode().IsActive()) {
        return;
    }
    const auto pieceOf = [](const std::any& entry) { return std::any_cast<const HallDecorateCfg*>(entry); };
    _Topic->Show(*pieceOf(RenderCfgs().front()));

    const auto inUse = std::ranges::find_if(RenderCfgs(), [&](const auto& each) {
        return HallDecorationUserData::CheckState(pieceOf(each)->id()) == HallDecStateEnum::Using;
    });
    const bool doesAnything = inUse != RenderCfgs().end() && !pieceOf(*inUse)->affects().empty();
    effect_->SetText(doesAnything ? AffectHelper::ConvertToString(pieceOf(*inUse)->affects(0)) : "");
}

} // namespace cafe
