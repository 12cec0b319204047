#pragma once

#include "branches/contest/PKCourse.h"
#include "branches/contest/PKEventIcons.h"
#include "branches/contest/PKRoundResultAnim.h"
#include "branches/contest/PKStartTopBottomInfo.h"
#include "branches/contest/PkCharacter.h"
#include "branches/contest/SubbranchPKViewTopSelectMemberItem.h"
#include "engine/ui/RecyclingList.h"

namespace cafe {

// How the player leaves a contest.
enum class PKResultClickBtn {
    Succ,    // won
    Fail,    // lost
    FailGo1, // lost, and off to the managers
    FailGo2, // lost, and once more
};
BOOST_DESCRIBE_ENUM(PKResultClickBtn, Succ, Fail, FailGo1, FailGo2)

// A contest from the first greeting to the cup: the player chooses his team, and then who fights which round.
class SubbranchPKView final : public GameBase {
public:
    // The win counts from `onWon` on, in the last round; `endCall` comes when the player has seen all.
    void RefreshView(const SubbranchPKViewModel& model, Callback<> onWon, Callback<PKResultClickBtn> endCall);

    bool StartAnimEnd() const { return !canTouchObj->IsActive(); } // it's the player's turn

    void Created() override;
    void Started() override { StartRoutine(Play()); }

private:
    using Place = SubbranchPKViewTopSelectMemberItem;
    using Member = SubbranchPKViewModel::Member;

    engine::Routine Play();
    engine::Routine PlayRound();
    engine::Routine AnnounceRound();
    void OnPKEnd();

    // ---- the team
    void ShowMembers();
    void FillCard(int index, engine::Node& card);
    void OnClickCard(const Member& member);
    void ShowTeam();
    void OnClickPlace(Place& place);
    void Pick(Place& place);
    void PickFirst();

    void SetTouchEnable(bool isEnabled);

    // ---- moments of the animations
    void PlaySoundEffectStartFight();
    void AnimCallPlaySoundStamps();

    // ---- buttons
    void Btn_Sort();
    void Btn_PreparePK();
    void Btn_StartPK();
    void Btn_SkipSelectShopManager();
    void Btn_OnSucc();
    void Btn_OnFail() { onEndCall_(PKResultClickBtn::Fail); }
    void Btn_OnFailGo1() { onEndCall_(PKResultClickBtn::FailGo1); }
    void Btn_OnFailGo2() { onEndCall_(PKResultClickBtn::FailGo2); }

    Ref<engine::Node> canTouchObj;          // takes all taps while something is shown
    Ref<engine::Animator> m_Animator;       // choosing or battling
    Ref<engine::Animator> m_Frame_Animator; // the stage
    Ref<engine::RecyclingList> scrollView;
    std::vector<Ref<Place>> topItems; // from left to right
    Ref<engine::Text> m_SortText, m_TeamText;
    Ref<PKStartTopBottomInfo> m_StartEnemy, m_StartSelf;
    Ref<PKEventIcons> m_eventIcons;
    Ref<PkCharacter> m_Enemy, m_Self;
    Ref<engine::Node> nobody_; // where the player's next one will stand
    Ref<PKRoundResultAnim> mRoundResultAnim;
    Ref<engine::Image> m_RoundImg;   // the title of the next round
    Ref<engine::Node> m_Fight;       // what the player can do in a round
    Ref<engine::Node> m_Won, m_Lost; // the buttons at the end

    SubbranchPKViewModel model_;
    Callback<> onWon_;
    Callback<PKResultClickBtn> onEndCall_;
    PKCourse course_;
    std::vector<Ref<Place>> places_; // a place for each round
    std::vector<Member> team_;       // who was chosen, in that order
    std::vector<Member> listed_;
    PKEventType sort_ = PKEventType::PKEventBusiness;
    bool isReady_ = false;     // the team stands
    bool isAutomatic_ = false; // the rest goes by itself
    bool isFighting_ = false;
    Ref<Place> picked_;

    FIELDS(SubbranchPKView, GameBase, canTouchObj, m_Animator, m_Frame_Animator, scrollView, topItems, m_SortText,
           m_TeamText, m_StartEnemy, m_StartSelf, m_eventIcons, m_Enemy, m_Self, nobody_, mRoundResultAnim, m_RoundImg,
           m_Fight, m_Won, m_Lost, PlaySoundEffectStartFight, AnimCallPlaySoundStamps, Btn_Sort, Btn_PreparePK,
           Btn_StartPK, Btn_SkipSelectShopManager, Btn_OnSucc, Btn_OnFail, Btn_OnFailGo1, Btn_OnFailGo2)
};

} // namespace cafe
