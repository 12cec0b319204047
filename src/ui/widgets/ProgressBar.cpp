/*
 * Shows a share between 0 and 1 on a fill bar, set either directly or by a countdown.
 * SetCountdownTime stores the end and the whole length, and UpdateValue works out the rest from
 * the server's time in each Step. While no end is stored, UpdateValue returns early and leaves
 * directly set values alone.
 */
#include "ui/widgets/ProgressBar.h"

#include "core/ExtendMethods.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "platform/Tools.h"
#include "startup/GameDataManager.h"

#include <cmath>

namespace cafe {

COMPONENT(ProgressBar);

void ProgressBar::Validate() {
    BaseMonoClass::Validate();
    if (!m_Bar) {
        m_Bar = GetNode().GetBelow<engine::FillBar>(true);
    }
}

void ProgressBar::SetValue(float value) {
    m_Value = std::clamp(value, 0.0F, 1.0F);
    if (m_Bar) {
        // Only the bar is mirrored: a value of 0.3 from right to left fills it to 0.7, while
        // Value() still says 0.3.
        m_Bar->SetValue(direction == ProgressBarDirection::LeftToRight ? m_Value : 1 - m_Value);
    }
}

void ProgressBar::SetValue(float value, const std::string& strText) {
    if (m_TimeText) {
        m_TimeText->SetText(strText);
    }
    SetValue(value);
}

void ProgressBar::SetCountdownTime(std::int64_t endTimestamp, std::int64_t recycle) {
    std::int64_t now = 0;
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    m_TimeStamp = endTimestamp;
    // The length is a divisor later, so it is at least 1.
    m_MaxValue = std::max<std::int64_t>(recycle, 1);
    // No running time has -1 seconds left, so the text is written anew even if the seconds are the
    // same as before.
    shownSeconds_ = -1;
    // A countdown that ran out has switched the node off. The new end is stored first because
    // Shown already calls UpdateValue.
    GetNode().SetActive(true);
    UpdateValue();
}

void ProgressBar::Shown() {
    BaseMonoClass::Shown();
    UpdateValue();
}

void ProgressBar::Step() {
    UpdateValue();
}

void ProgressBar::UpdateValue() {
    std::int64_t now = 0;
    if (m_TimeStamp < 0 || !GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    const std::int64_t left = m_TimeStamp - now;
    if (left <= 0) {
        GetNode().SetActive(false);
        return;
    }
    // The text changes once a second at most, though this runs in each step.
    if (left != shownSeconds_ && m_TimeText) {
        m_TimeText->SetText(minutesOnly_ ? ExtendMethods::ToMinSecond(left) : Tools::FormatTime1(left, false));
    }
    shownSeconds_ = left;
    // The bar moves between the seconds, too.
    const double real = engine::Clock::Get().Real() + 1e-6, part = real - std::floor(real);
    // With 30 of 60 seconds left and the clock at 12.25, the bar gets (30 - 0.25) / 60, about
    // 0.496. The tiny addition above keeps a clock just short of a full second from giving a part
    // of almost 1.
    SetValue(static_cast<float>((static_cast<double>(left) - part) / static_cast<double>(m_MaxValue)));
}

} // namespace cafe
