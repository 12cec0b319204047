/*
 * Fills the row with all configured series and leads the player to the first one not yet won.
 * Opened builds the row first, which sets the focus, then starts the routine that scrolls to it
 * after a short wait.
 */
#include "moba/series/Pop_ESportsSelectMatch.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "engine/templates/ComponentType.h"
#include "moba/match/MOBAModel.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(Pop_ESportsSelectMatch);

void Pop_ESportsSelectMatch::Opened() {
    PopBase::Opened();
    InitScrollView();
    StartRoutine(IShowNext());
    using ExtendMethods::ToLanguage;
    m_TotalBattleText->SetText(ToLanguage("{0}: {1}", ToLanguage("UI_BattleScore"), MOBAModel::GetBattlePointTotal()));
}

void Pop_ESportsSelectMatch::InitScrollView() {
    std::vector<ESportsMatchDataGroup> everyMatchDatas;
    m_FocusIndex = -1;
    for (const ESportsMatchCfg& series : GameDataManager::ESportsMatchCfgs().DesList()) {
        if (m_FocusIndex < 0 && !MOBAModel::GetIfMatchComlete(series.id())) {
            // Taken before the series is added, so the size is its own index: with the first two
            // won, it is 2. The test for a negative focus keeps later series from replacing it.
            m_FocusIndex = static_cast<int>(everyMatchDatas.size());
        }
        everyMatchDatas.emplace_back(series.id());
    }
    _ScrollView->Show(std::move(everyMatchDatas), m_FocusIndex);
}

// The player sees the cups pass that he has won.
engine::Routine Pop_ESportsSelectMatch::IShowNext() {
    co_await engine::Seconds(0.1F);
    _ScrollView->SelectCell(m_FocusIndex);
}

ESportsSelectMatch_PagePrefab* Pop_ESportsSelectMatch::Find(std::string_view id) const {
    // Searches the pages that exist below this node at the moment, so callers have to test the
    // answer for null.
    const auto pages = GetNode().GetAllBelow<ESportsSelectMatch_PagePrefab>();
    const auto found = std::ranges::find(pages, id, [](const auto* page) { return std::string_view(page->ReadID()); });
    return found != pages.end() ? *found : nullptr;
}

} // namespace cafe
