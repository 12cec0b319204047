/*
 * Shows a row of decorations under the label of their place and a line with the effect of the
 * piece in use. Binding the row, showing it, and the events for using or gaining a decoration all
 * end in UpdateText, which works both out anew from RenderCfgs.
 */
#include "hall/shop/Menu_Page_1_HorizontalList.h"

#include "config/tables/HallDecoratCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(Menu_Page_1_HorizontalList);

namespace {

const HallDecorateCfg& PieceOf(const std::any& entry) {
    // This form of the cast throws for any other content, so the row must hold exactly `const
    // HallDecorateCfg*` entries.
    return *std::any_cast<const HallDecorateCfg*>(entry);
}

// Pieces that are put aside go on earning: income and its limits are those of all that the player owns here.
CfgCondition WithAllOwned(CfgCondition affect, const ScrollViewDatas& pieces) {
    using enum AffectTypeEnum;
    constexpr std::array kSummedUp{placeAward, placeAwardLimit, vipPlaceAward, vipPlaceAwardLimit};
    AffectTypeEnum type{};
    engine::ParseEnum(affect.type(), type);
    if (std::ranges::find(kSummedUp, type) == kSummedUp.end()) {
        return affect;
    }
    double total = 0;
    for (const std::any& entry : pieces) {
        if (GameDataManager::Record<HallDecorationUserData>().HasDecoration(PieceOf(entry).id())) {
            total += static_cast<double>(AffectHelper::GetValueTotal(PieceOf(entry).affects(), type));
        }
    }
    // The sum goes into the parameter's own copy, so the table's record stays unchanged. Owned
    // pieces worth 10 and 15 give "25"; a fraction would be cut off.
    affect.set_value(0, std::to_string(static_cast<std::int64_t>(total)));
    return affect;
}

} // namespace

void Menu_Page_1_HorizontalList::Created() {
    ScrollViewSubView::Created();
    MEventCentre::AddListener<OnUseDecoratSucArgs>(MEventType::OnUseDecoratSuc,
                                                   {this, [this](const auto&) { UpdateText(); }});
    MEventCentre::AddListener<OnAddDecoratSucArgs>(MEventType::OnAddDecoratSuc,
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
    // front() needs a row with entries, and a hidden row is caught up by Shown.
    if (RenderCfgs().empty() || !GetNode().IsActive()) {
        return;
    }
    _Topic->Show(PieceOf(RenderCfgs().front()));

    const auto inUse = std::ranges::find_if(RenderCfgs(), [](const auto& each) {
        return HallDecorationUserData::CheckState(PieceOf(each).id()) == HallDecStateEnum::Using;
    });
    // The end test has to come first, since inUse may be dereferenced only when a piece is in use.
    // Otherwise the line is emptied, so no text of an earlier row remains.
    const bool doesAnything = inUse != RenderCfgs().end() && !PieceOf(*inUse).affects().empty();
    effect_->SetText(
        doesAnything ? AffectHelper::ConvertToString(WithAllOwned(PieceOf(*inUse).affects(0), RenderCfgs())) : "");
}

} // namespace cafe
