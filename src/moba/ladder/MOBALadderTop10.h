#pragma once

#include "moba/ladder/MOBALadderTargetEnemyRectView.h"
#include "ui/pages/BaseSubPage.h"

namespace cafe {

// The season's best: three on the podium, the others in a list. The player's own card has the button for the bonus.
class MOBALadderTop10 final : public BaseSubPage {
public:
    void SetPersons(const std::vector<MOBALadderPersonModel>& models);
    void SetPersonEmpty(); // the season has only begun
    void SetPlayerInfo();
    void SetSeasonEndTime(std::string_view endTime) { m_LadderEndTime->SetText(endTime); }
    void SetSeasonButton(std::string_view lanID, const Callback<>& onClick) { m_Player->SetButton(lanID, onClick); }

    void OnBonusTaken() { m_RedPoint2->SetActive(false); }

    void Shown() override;

protected:
    void OnPageSelected() override;

private:
    engine::Routine ICountDown();
    void MClear();
    void MCheck();
    void SetRedPointActiveWhenNewBonusCreate();

    std::vector<Ref<engine::Node>> podium_; // of the first three
    Ref<engine::Node> m_EnemyRectLayout;
    Ref<engine::Node> m_IsPreparing;
    Ref<engine::Text> m_LadderEndTime, timeLeft_; // of the season
    Ref<MOBALadderTargetEnemyRectView> m_Player;
    // A new bonus waits: on the tab until it is opened, and on the other page's button until it is taken.
    Ref<engine::Node> m_RedPoint, m_RedPoint2;
    std::vector<Ref<engine::Node>> m_CreatedView;
    bool m_HasShowThisLifeTime = false;

    FIELDS(MOBALadderTop10, BaseSubPage, podium_, m_EnemyRectLayout, m_IsPreparing, m_LadderEndTime, timeLeft_,
           m_Player, m_RedPoint, m_RedPoint2)
};

} // namespace cafe
