/*
 * Fills the card of one series with its trophy picture, translated name and won mark. The mark is
 * set both ways at each call, so a card reused for another series loses the old one.
 */
#include "moba/series/ESportsSelectMatch_ImageArea_ScrollItem.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(ESportsSelectMatch_ImageArea_ScrollItem);

void ESportsSelectMatch_ImageArea_ScrollItem::SetData(const ESportsMatchDataGroup& series) {
    _Icon->SetPicture(GameFactoryManager::LoadIcon(series.config->trophyiconresname()));
    _NameText->SetText(ExtendMethods::ToLanguage(series.config->nameid()));
    _ShowIfWinner->SetActive(series.userData->FindHistory(series.readID) != nullptr);
}

} // namespace cafe
