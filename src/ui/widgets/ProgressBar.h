#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "engine/ui/FillBar.h"

namespace cafe {

// Full at 1, or empty.
enum class ProgressBarDirection { LeftToRight, RightToLeft };
BOOST_DESCRIBE_ENUM(ProgressBarDirection, LeftToRight, RightToLeft)

// Shows what is left of a time that runs on the game's clock, and disappears when it is over. Or any other part.
class ProgressBar final : public BaseMonoClass {
public:
    float Value() const { return m_Value; } // 0 to 1
    void SetValue(float value);
    void SetValue(float value, const std::string& strText);

    // `recycle` is how many seconds it takes in all. Nothing happens while the time isn't agreed on.
    void SetCountdownTime(std::int64_t endTimestamp, std::int64_t recycle);

    void Validate() override;
    void Shown() override;
    void Step() override;

private:
    void UpdateValue();

    Ref<engine::FillBar> m_Bar;   // the first one here or below where nothing is said
    Ref<engine::Text> m_TimeText; // may be missing
    ProgressBarDirection direction = ProgressBarDirection::LeftToRight;
    bool minutesOnly_ = false; // "90:00" instead of "1:30:00"

    float m_Value = 0;
    std::int64_t m_TimeStamp = -1; // of the end; -1: no time runs
    std::int64_t m_MaxValue = -1;
    std::int64_t shownSeconds_ = -1;

    FIELDS(ProgressBar, BaseMonoClass, m_Bar, m_TimeText, direction, minutesOnly_)
};

} // namespace cafe
