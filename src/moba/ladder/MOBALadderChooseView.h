#pragma once

#include "moba/ladder/MOBALadderTargetEnemyRectView.h"
#include "ui/pages/BaseSubPage.h"
#include "ui/widgets/UITimerTraceInfo.h"

namespace cafe {

// The rivals whom the player may challenge, and himself among them.
class MOBALadderChooseView final : public BaseSubPage {
public:
    // `onClick` hears the rival and his place among them, from 1.
    void ShowEnemys(const std::vector<MOBALadderPersonModel>& enemyModels, const MOBALadderPersonModel& playerModel,
                    const Callback<int, const MOBALadderPersonModel&>& onClick);
    void SetPlayerInfo();
    void SetTextTimeRemain(int remain) { m_RemainTimesText->SetText(std::to_string(remain)); }
    void SetPlusButton(bool visible, const Callback<>& onClick);
    void SetSeasonEndTime(std::string_view endTime) { m_LadderEndTime->SetText(endTime); }

    UIButton* GetFirstChallengeButton() const; // null when nobody is there

private:
    void MClear();

    Ref<engine::Text> m_LadderEndTime;
    Ref<engine::Text> m_RemainTimesText;
    Ref<engine::Node> m_EnemyRectLayout;
    Ref<UIButton> m_PlusButton;
    Ref<MOBALadderTargetEnemyRectView> m_Player; // above the list
    std::vector<Ref<MOBALadderTargetEnemyRectView>> m_CreatedView;
    Ref<MOBALadderTargetEnemyRectView> firstRival_;

    FIELDS(MOBALadderChooseView, BaseSubPage, m_LadderEndTime, m_RemainTimesText, m_EnemyRectLayout, m_PlusButton,
           m_Player)
};

} // namespace cafe
