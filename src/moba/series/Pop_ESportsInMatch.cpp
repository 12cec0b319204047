/*
 * Shows the series being played. SetID may come before the pop opens or while it is open: the id
 * is stored in both cases, and drawing waits for Opened or happens at once.
 */
#include "moba/series/Pop_ESportsInMatch.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchSteps.h"
#include "moba/match/MOBAModel.h"

namespace cafe {

COMPONENT(Pop_ESportsInMatch);

void Pop_ESportsInMatch::SetID(std::string_view targetID) {
    _DataGroup = ESportsMatchDataGroup(targetID);
    if (IsOpening()) {
        UpdateData();
    }
}

void Pop_ESportsInMatch::Opened() {
    PopBase::Opened();
    UpdateData();
}

void Pop_ESportsInMatch::UpdateData() {
    if (!_DataGroup.IsEnable()) {
        return;
    }
    using ExtendMethods::ToLanguage;
    _ImageArea->SetData(_DataGroup);
    _ButtonArea->SetData(_DataGroup);
    _AwardsArea->SetData(_DataGroup);
    m_TotalBattleText->SetText(ToLanguage("{0}: {1}", ToLanguage("UI_BattleScore"), MOBAModel::GetBattlePointTotal()));
    const auto* const step = ESportsMatchSteps::FindMatch(*_DataGroup.config, _DataGroup.userData->GetOrderTimes());
    // Without a match for the current order the advice is emptied, so no old number stays.
    m_SuggestBattleText->SetText(
        step != nullptr ? ToLanguage("UI_MobaSelect_SuggestCombat_Format1", step->enemycombat()) : "");
    // Ends practice: this pop is about the series itself, and a flag left over from a practice
    // match would say otherwise.
    _DataGroup.userData->isPractice = false;
}

} // namespace cafe
