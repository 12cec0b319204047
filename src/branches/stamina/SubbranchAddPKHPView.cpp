/*
 * Writes what a film brings and how many are left today, and lends its two buttons to whoever
 * opens the window.
 */
#include "branches/stamina/SubbranchAddPKHPView.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchAddPKHPView);

using ExtendMethods::ToLanguage;

void SubbranchAddPKHPView::RefreshView(int stamina, int filmsLeft, int filmsADay) {
    m_Content2Txt->SetText(ToLanguage("体力+{0}", stamina));
    // The count left can be below zero if the daily number shrinks after films were watched; the
    // player then reads 0.
    m_Txt_RemainCount->SetText(ToLanguage("今日剩余次数:{0}/{1}", std::max(0, filmsLeft), filmsADay));
    m_AddHpBtnAds->SetRewardText("领取");
}

} // namespace cafe
