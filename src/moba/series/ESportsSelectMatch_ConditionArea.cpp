/*
 * Shows one of two views of a series, chosen by its history: the needs for enrolling, or the title
 * with the day of the first win. The two nodes are switched in opposite ways, so a page that is
 * reused for another series doesn't keep the old view.
 */
#include "moba/series/ESportsSelectMatch_ConditionArea.h"

#include "config/Dates.h"
#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "core/TimeHelper.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchSteps.h"
#include "goods/conditions/ConditionHelper.h"
#include "moba/match/MOBAModel.h"

namespace cafe {

COMPONENT(ESportsSelectMatch_ConditionArea);

void ESportsSelectMatch_ConditionArea::SetData(const ESportsMatchDataGroup& series) {
    const ESportsMatchUserDataHistoryArgs* const history = series.userData->FindHistory(series.readID);
    needs_->SetActive(history == nullptr);
    m_CompletionTiemText->GetNode().SetActive(history != nullptr);
    if (history == nullptr) {
        ShowNeeds(*series.config);
        return;
    }
    std::string text = ExtendMethods::ToLanguage("UI_GotChampionship");
    if (const auto day = DateTimeExtension::ToDateTime(history->FirstCompleteTime);
        day && history->FirstCompleteTime > 0) { // nobody may have known the time
        text += "\n" + ExtendMethods::ToDate(*day);
    }
    m_CompletionTiemText->SetText(text);
}

void ESportsSelectMatch_ConditionArea::ShowNeeds(const ESportsMatchCfg& series) {
    std::vector<UIDescriptionLinesInfo> lines;
    for (const DefaultConditioin& condition : ESportsMatchSteps::GetEnrollCondition(series)) {
        lines.push_back(ConditionHelper::ToLine(condition));
    }
    _Descriptions->SetClearTexts(); // the page may have shown a series that asks for more
    _Descriptions->SetText(lines);
    const std::string advice = ExtendMethods::ToLanguage("UI_MobaSelect_SuggestCombat_Format1", series.suggestcombat());
    // The flag compares the team's total with the advised one, and equality counts as met: with
    // 1000 advised, 1000 gives true and 999 gives false.
    advice_->SetText({UIDescriptionLines::Convert(MOBAModel::GetBattlePointTotal() >= series.suggestcombat(),
                                                  ExtendMethods::ToLanguage("UI_MobaSelect_Stake_Format1", advice))});
}

} // namespace cafe
