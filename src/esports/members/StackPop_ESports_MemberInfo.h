#pragma once

#include "esports/members/ESports_MemberCondition.h"
#include "esports/members/TeamMemberBattlePointUI.h"
#include "esports/members/TeamMemberLevelUpConsumeUI.h"
#include "esports/members/TeamMemberRankUpAnim.h"
#include "esports/members/UITeamMemberInfo.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// One member of the team, over the page with all of them: how good he is, and what lifts him to the next level.
class StackPop_ESports_MemberInfo final : public StackPopBase {
public:
    void SetID(std::string_view memberID);
    void UpdateInfo();
    const std::string& ReadID() const { return _ReadID; }
    const PreinstallButton& LevelUpButton() const { return *m_Button1; }

    PopName ParentPop() const override { return PopName::Pop_ESports_AreaAndTeamMember; }
    void Created() override;
    void Shown() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    engine::Routine WatchWait();
    void UpdateButtons();
    void OfferFilm(bool isNearlyPaid);

    void OnClickButton();
    void SetClearLevelUpCD(const std::string& memberID);
    void OnClickButtonAds();
    void LevelUpByAds(const std::string& memberID);

    void ShowLevelUp(TeamMemberRankEnum prevRank, TeamMemberRankEnum newRank);
    void SetUpdateRank(TeamMemberRankEnum prevRank, TeamMemberRankEnum newRank);

    Ref<UITeamMemberInfo> _MemberInfo;
    Ref<TeamMemberBattlePointUI> m_TeamMemberBattlePointUI;
    Ref<TeamMemberLevelUpConsumeUI> m_LevelUpConsume;
    Ref<ESports_MemberCondition> m_ConditionArea;
    Ref<DisplayObjectGroup> m_LevelMaxDis;
    Ref<PreinstallButton> m_Button1, m_Button2; // pays, or ends the wait; a film for missing experience
    Ref<engine::Node> m_ProgressBar;            // of the wait
    Ref<engine::Animator> m_LevelUpAnim;
    Ref<TeamMemberRankUpAnim> _RankUpAnim;
    Ref<engine::Node> rankImage_; // steps aside for that

    std::string _ReadID;
    bool m_IsInCd = false; // as the buttons show it
    double levelledUpAt_ = -1;

    FIELDS(StackPop_ESports_MemberInfo, StackPopBase, _MemberInfo, m_TeamMemberBattlePointUI, m_LevelUpConsume,
           m_ConditionArea, m_LevelMaxDis, m_Button1, m_Button2, m_ProgressBar, m_LevelUpAnim, _RankUpAnim, rankImage_)
};

} // namespace cafe
