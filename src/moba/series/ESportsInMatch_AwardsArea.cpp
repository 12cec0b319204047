/*
 * Chooses between two sets of awards, depending on whether the next step of the series was won
 * before, and fills only the one that is shown.
 */
#include "moba/series/ESportsInMatch_AwardsArea.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchSteps.h"

namespace cafe {

COMPONENT(ESportsInMatch_AwardsArea);

void ESportsInMatch_AwardsArea::SetData(const ESportsMatchDataGroup& series) {
    const int order = series.userData->GetOrderTimes();
    // If step 2 is the furthest one won, step 3 is a first win and step 2 isn't.
    const bool isFirstWin = series.userData->GetWinMaxIndex() < order;
    m_NormalObj->SetActive(isFirstWin);
    m_PassObj->SetActive(!isFirstWin);
    if (!isFirstWin) {
        m_PassAwrdsTopic->SetText(ExtendMethods::ToLanguage("UI_PopESporstSponsor_AwardsGrid_Topc"));
        m_PassItemsGroup->SetGoods(ESportsMatchSteps::GetPracticePreview(*series.config));
        return;
    }
    _AwardsTopic->SetText(ExtendMethods::ToLanguage("UI_ESportsInMatch_AwardsTopic"));
    // Without a matching step the goods stay as they were.
    if (const ESportsMatchCfg_Matches* const step = ESportsMatchSteps::FindMatch(*series.config, order)) {
        _ItemsGroup->SetGoods(ESportsMatchSteps::GetAwards(*step));
    }
}

} // namespace cafe
