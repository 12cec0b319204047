/*
 * Shows the won trophies on shelves of two. Selecting the page reads the match history afresh,
 * cuts it into rows and sets the count, the empty notice and the niches. Each place then looks up
 * its match in the table for the name and icon, and takes the day from the history.
 */
#include "characters/collection/Collection_SubPage_2.h"

#include "api/Matches.h"
#include "config/Dates.h"
#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "core/TimeHelper.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(Collection_Page_2_Element);
COMPONENT(Collection_SubPage_2);

namespace {

bool HasAllTrophies() {
    // Only the numbers are compared, so this relies on the history naming each match once.
    return api::Matches::Get().History().size() == GameDataManager::ESportsMatchCfgs().DesList().size();
}

} // namespace

void Collection_Page_2_Element::UpdateItem(int, const std::any& data) {
    // A place without a trophy yields null here. With five trophies in all, the sixth place stays
    // free, and the mascot shows up there only after the fifth is won.
    const auto* const won = std::any_cast<api::Matches::Won>(&data);
    _RenderRect->SetActive(won != nullptr);
    mascot_->SetActive(won == nullptr && HasAllTrophies());
    if (won == nullptr) {
        return;
    }
    const ESportsMatchCfg* const match = GameDataManager::ESportsMatchCfgs().FindConfig(won->ID);
    // A win whose match is no longer found in the table shows neither name nor day.
    _Name->SetText(match != nullptr ? ExtendMethods::ToLanguage(match->trophynameid()) : "");
    _GetDay->SetText(match != nullptr ? GetTime(won->FirstCompleteTime) : "");
    if (match != nullptr) {
        _Icon->SetPicture(GameFactoryManager::LoadIcon(match->trophyiconresname()));
    }
}

std::string Collection_Page_2_Element::GetTime(std::int64_t timestamp) {
    const std::optional<std::tm> day = DateTimeExtension::ToDateTime(timestamp);
    // The fallback for a time that can't be converted, in the same form without leading zeros.
    return day ? ExtendMethods::ToDate(*day) : "1970-1-1";
}

void Collection_SubPage_2::UpdateItem() {
    const std::vector<api::Matches::Won> history = api::Matches::Get().History();
    _Datas = ScrollViewSubGroup::ToRows(ScrollViewDatas(history.begin(), history.end()), 2);
    m_ShowIfEmpty->SetActive(history.empty());
    niches_->SetActive(!HasAllTrophies());
    m_TextTrophyTag->SetText(ExtendMethods::ToLanguage("UI_Collection_Page2_Tag_Format2", history.size(),
                                                       GameDataManager::ESportsMatchCfgs().DesList().size()));
}

} // namespace cafe
