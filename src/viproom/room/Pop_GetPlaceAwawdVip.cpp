/*
 * Writes the texts of the popup for the VIP room's income: the rate, what is stored against the
 * most that can be, and a hint with both limits.
 */
#include "viproom/room/Pop_GetPlaceAwawdVip.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "viproom/room/VIPRoomPlaceAwardNode.h"

namespace cafe {

COMPONENT(Pop_GetPlaceAwawdVip);
COMPONENT(VIPRoomPlaceAwardNode);

void Pop_GetPlaceAwawdVip::WriteTexts() {
    using ExtendMethods::ToLanguage;
    const GetPlaceAwardOperation operation(m_Style);
    const IPlaceAward& award = operation.Award();
    // Earned by the second but shown by the minute, in whole numbers: 0.02 a second makes 1.2,
    // shown as 1.
    const std::int64_t perMinute = std::llround(award.GetPerSecondAward() * 60), most = award.GetLimitAwardCount();
    m_AmountSpeedTxt->SetText(ToLanguage("UI_VIPRoomPlaceAwardIncome_Foramt1", perMinute));
    AmountTxt_->SetText(ToLanguage("UI_VIPRoomPlaceAwardStorage_Foramt2", CurrentAmount_, most));
    m_HintText->SetText(ToLanguage("UI_VIPRoomPlaceAwardlanguageTop2_Format2", perMinute, most));
}

} // namespace cafe
