#pragma once

#include "core/kinds/MOBARuneEnum.h"
#include "moba/ladder/MOBALadderChooseView.h"
#include "moba/ladder/MOBALadderTop10.h"
#include "moba/ladder/MOBARuneView.h"
#include "ui/PopBase.h"

namespace cafe {

class MOBAModel;

// The ranking ladder: rivals to challenge, the season's best ten, and the team's four strengths. What has happened
// since the last visit comes first: a better rank, lost defences, the bonus of a season that is over.
class Pop_MOBALadder final : public PopBase {
public:
    MOBALadderChooseView& LadderChoose() const { return *m_LadderChoose; }
    MOBARuneView& RuneView() const { return *m_RuneView; }
    engine::Toggle& RuneTag() const { return *m_RuneTag; }

    // Buttons from one page to the other.
    void OnClickTop10Button() { m_MOBALadderTop10->Focus(); }
    void OnClickLadderChooseButton() { m_LadderChoose->Focus(); }

protected:
    void Opened() override;
    void Closed() override;

private:
    void TellNews();
    void ShowPersons();
    void ShowSeason();
    void Challenge(int order, const MOBALadderPersonModel& enemy);

    void SetButtonByState();
    bool TryPopSeasonWeekBonus(); // false: there is nothing to claim

    void UpdateRuneRect();
    void updateRemainTimesView();
    void UpdateRuneLevelCallback(MOBARuneEnum type);

    Ref<MOBALadderChooseView> m_LadderChoose;
    Ref<MOBALadderTop10> m_MOBALadderTop10;
    Ref<MOBARuneView> m_RuneView;
    Ref<engine::Toggle> m_RuneTag;

    FIELDS(Pop_MOBALadder, PopBase, m_LadderChoose, m_MOBALadderTop10, m_RuneView, m_RuneTag, OnClickTop10Button,
           OnClickLadderChooseButton)
};

} // namespace cafe
