/*
 * Lists a season's bonus in rows above one button, and the same for claiming with the order turned
 * round. Rows are built anew with each SetView, and the button's action waits in onClick until a
 * tap uses it up.
 */
#include "moba/ladder/StackPop_MOBASeasonBonus.h"

#include "config/LanguageManager.h"
#include "core/ExtendLists.h"
#include "engine/templates/ComponentType.h"
#include "moba/ladder/MOBASeasonBonsuRectView.h"
#include "moba/match/MOBAFactory.h"

namespace cafe {

COMPONENT(StackPop_MOBASeasonBonus);
COMPONENT(StackPop_MOBASeasonBonusClaim);

void StackPop_MOBASeasonBonus::Created() {
    StackPopBase::Created();
    // Emptied before the call, so a second tap finds no action, and one that the action itself
    // sets through SetButton is not lost.
    m_Button->onClick.Add(this, [this] { std::exchange(onClick, {})(); });
}

void StackPop_MOBASeasonBonus::SetView(const std::vector<MOBASeasonBonusRectModel>& models) {
    for (const auto& row : std::exchange(m_ShowingRect, {})) {
        row->Destroy();
    }
    for (const MOBASeasonBonusRectModel& model : models) {
        auto* const row = MOBAFactory::CreateGameObject<MOBASeasonBonsuRectView>("MOBASeasonBonsuRectView",
                                                                                 m_ScrollContent.Get(), "prefabs");
        if (row != nullptr) {
            row->SetView(ExtendMethods::ToLanguage("UI_MOBASeasonResult_EnterRank_Format1", model.enterRank),
                         model.goodsInRank, model.canClaim);
            m_ShowingRect.emplace_back(&row->GetNode());
        }
    }
}

void StackPop_MOBASeasonBonus::SetButton(std::string_view text, bool isEnable, Callback<> action) {
    // Without isEnable an action left from an earlier call is dropped as well.
    onClick = isEnable ? std::move(action) : Callback<>();
    if (isEnable) {
        m_Button->SetNormalText(text);
    } else {
        m_Button->SetDisableText(text);
    }
}

// Hides the base's method and is not virtual, so the order applies only when called on this type.
// The list is a copy, and the caller's keeps its order.
void StackPop_MOBASeasonBonusClaim::SetView(std::vector<MOBASeasonBonusRectModel> models) {
    // Negative ranks sort the largest first: 1, 10, 100 become 100, 10, 1.
    ExtendMethods::OrderBy(models, [](const MOBASeasonBonusRectModel& model) { return -model.enterRank; });
    StackPop_MOBASeasonBonus::SetView(models);
}

} // namespace cafe
