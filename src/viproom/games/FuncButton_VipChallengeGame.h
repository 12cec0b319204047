#pragma once

#include "ui/widgets/FuncButton.h"
#include "ui/widgets/UITimerTraceInfo.h"

namespace cafe {

// The way to the game of the day, with the plays that are left. Without any it offers more of them.
class FuncButton_VipChallengeGame final : public FuncButton<FuncButton_VipChallengeGame> {
public:
    void Created() override;

private:
    void OnClickButton() override;
    void Refresh();

    Ref<engine::Text> m_ChallengeTimeText;
    Ref<UITimerTraceInfo> m_TimerTraceInfo;

    FIELDS(FuncButton_VipChallengeGame, BaseFuncButton, m_ChallengeTimeText, m_TimerTraceInfo)
};

} // namespace cafe
