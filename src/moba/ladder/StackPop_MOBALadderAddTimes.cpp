/*
 * Offers another ladder try for a film and reports at the close whether one was watched. SetTimes
 * decides whether the button does anything, and a film watched to its reward closes the pop by
 * itself.
 */
#include "moba/ladder/StackPop_MOBALadderAddTimes.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "services/adverts/AdsPlayManager.h"

namespace cafe {

COMPONENT(StackPop_MOBALadderAddTimes);

void StackPop_MOBALadderAddTimes::Created() {
    StackPopBase::Created();
    m_Button->onClick.Add(this, &StackPop_MOBALadderAddTimes::OnClickButton);
}

void StackPop_MOBALadderAddTimes::Opened() {
    StackPopBase::Opened();
    // Cleared at each opening, or a film from the last time would be reported again.
    m_IsWatchAds = false;
}

void StackPop_MOBALadderAddTimes::SetTimes(int remain, int max) {
    m_IsZeroTimes = remain < 1;
    m_NoTimes->SetActive(m_IsZeroTimes);
    m_TimesText->GetNode().SetActive(!m_IsZeroTimes);
    const Ref<engine::Text>& line = m_IsZeroTimes ? m_TimesText_0 : m_TimesText;
    // A negative remainder is shown as 0.
    line->SetText(ExtendMethods::ToLanguage("UI_MOBALadderRemainTimes_Format2", std::max(remain, 0), max));
    if (m_IsZeroTimes) {
        m_Button->SetDisableText("UI_MOBALadderAddTimes_Button");
    } else {
        m_Button->SetRewardText("UI_MOBALadderAddTimes_Button");
    }
}

void StackPop_MOBALadderAddTimes::OnClickButton() {
    if (!m_IsZeroTimes) {
        AdsPlayManager::Reward().Play({this, &StackPop_MOBALadderAddTimes::OnWatched}, "看广告补充天梯赛挑战资格");
    }
}

void StackPop_MOBALadderAddTimes::OnWatched() {
    // Must be set before Close, since Closed passes it on.
    m_IsWatchAds = true;
    Close();
}

void StackPop_MOBALadderAddTimes::Closed() {
    StackPopBase::Closed();
    // The slot is emptied before the call, so one callback hears of one close only.
    std::exchange(m_OnClose, {})(m_IsWatchAds);
}

} // namespace cafe
