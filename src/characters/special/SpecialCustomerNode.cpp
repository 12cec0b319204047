/*
 * Carries a special customer from his id to his exit. The id gives the config and counts the
 * visit, the skin is loaded while he is invisible, and its arrival creates his role, fades him in
 * and sets the animator going. The role then makes use of the walks, the exclamation call and the
 * click hint offered here. WalkOut ends the visit with a way to the door, a fade and the removal
 * of the node.
 */
#include "characters/special/SpecialCustomerNode.h"

#include "characters/customers/CustomerController.h"
#include "characters/customers/CustomerFactory.h"
#include "characters/special/DailySpecialCustomerModel.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SpecialCustomerNode);

using engine::Routine;

namespace {
constexpr float kVisitorFade = 0.25F;
} // namespace

void SpecialCustomerNode::Created() {
    CharacterNode::Created();
    m_Button->onClick.Add(this, [this] { onClick(); });
    // Added once for his whole life; each later call only resets the flag and waits for it.
    m_Bubble->onClickExclamation.Add(this, [this] { isCalled_ = true; });
    veil_->SetAlpha(0);
}

void SpecialCustomerNode::AfterReadID() {
    const CustomerCfg* const config = GameDataManager::CustomerCfgs().FindConfig(ReadID());
    if (config == nullptr) {
        // An empty id removes him as well, but without an error in the log.
        if (!ReadID().empty()) {
            LLog::e("", "特殊客人读取配置失败，ID=" + ReadID());
        }
        GetNode().Destroy();
        return;
    }
    // Counted before the skin is there, so a visitor who is removed later for want of a role has
    // been counted too.
    DailySpecialCustomerModel::CountVisit(ReadID());
    LoadSkin(config->itemprefab());
}

// A pupil changes his looks in the middle of his visit.
void SpecialCustomerNode::OnReplacedSkin(engine::Node&) {
    // Later skins stop here: a second role would lose the state of the first, and the visit would
    // be announced twice.
    if (BehaviourImplement_) {
        return;
    }
    BehaviourImplement_ = CustomerFactory::NewSpecialCustomBehaviour(ReadID());
    if (!BehaviourImplement_) {
        LLog::e("特殊客人", "no role for " + ReadID());
        GetNode().Destroy();
        return;
    }
    InitNav();
    engine::FadeTo(veil_, 1, kVisitorFade);
    // The role must exist by now, because the animator's first state calls it. Speed and fade are
    // set up before that as well.
    SetBehaviourTransition_Bool(Condition::Ready);
    CustomerController::Instance().SetCusCome(ReadID());
}

// Speeding the hall up doesn't hurry a visitor.
void SpecialCustomerNode::InitNav() {
    NavAgent()->SetMoveSpeed(ExtendMethods::ToFloat(GameDataManager::GameSetting().charmovespeed()));
}

void SpecialCustomerNode::SetBehaviourTransition_Bool(Condition condition, bool value) {
    m_BehaviorFSM->SetBool(engine::EnumName(condition), value);
}

void SpecialCustomerNode::ToggleClickHint(bool isVisible) {
    m_ClickHintAnim->SetActive(isVisible);
    m_Button->GetNode().SetActive(isVisible);
}

// ---- walks

Routine SpecialCustomerNode::IWaitForMove(Vec2 pos) {
    co_await NavAgent()->GoTo(pos);
}

Routine SpecialCustomerNode::IWaitForMoveWanderPos() {
    // Without a hall the routine ends at once, and whoever awaits it goes on from the same spot.
    if (const HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        co_await IWaitForMove(hall->GetWanderPoint_ScopeUI());
    }
}

Routine SpecialCustomerNode::IWaitForMoveWanderPosByScope() {
    if (const HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        co_await IWaitForMove(hall->GetWanderPoint_Rand());
    }
}

Routine SpecialCustomerNode::IWaitForClickExclamation() {
    // Cleared before the bubble shows, so a tap on an earlier call doesn't answer this one.
    isCalled_ = false;
    m_Bubble->ShowBubble_Exclamation();
    co_await engine::Until([this] { return isCalled_; });
}

Routine SpecialCustomerNode::IWaitForEnterHallAndClicked(std::string playState) {
    constexpr Vec2 kTowardsUs{-0.125F, -0.1F};
    if (const HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        co_await IWaitForMove(hall->SpCusIdlePos());
    }
    // A short second walk, counted from where the first one ended: (2, 1) leads to (1.875, 0.9).
    co_await IWaitForMove(Vec2(GetNode().WorldPosition()) + kTowardsUs);
    PlayAnim(playState.empty() ? "Idle" : playState);
    co_await IWaitForClickExclamation();
}

void SpecialCustomerNode::Hurry(float times) {
    if (engine::Animator* const figure = RoleTransAnimator()) {
        figure->SetSpeed(times);
    }
    // The factor applies to the speed he has at this moment, so 1.5 with a factor of 2 becomes 3.
    // The figure's animation gets the factor itself.
    NavAgent()->SetMoveSpeed(GetNode().Get<engine::PathAgent>()->Speed() * times);
}

void SpecialCustomerNode::WalkOut() {
    engine::Routines::Get().Start(*this, IWalkOut()); // goes on after the hall was hidden
}

Routine SpecialCustomerNode::IWalkOut() {
    PlayAnim("Idle");
    AStarAgentForCharacter& walker = *NavAgent();
    // Navigation is switched on before a goal is set, whatever state the role left it in.
    walker.SetNavEnable(true);
    if (const HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        // Ends a walk that may still be under way, so that he heads for the door and not for his
        // old goal.
        walker.SetStop();
        walker.SetMovePoint(hall->GetHallEnterExitPos(), {});
        co_await walker.Arrival();
    }
    engine::FadeTo(veil_, 0, kVisitorFade);
    // The removal gets the same quarter second as the fade, so he is still there while it runs.
    // Without a hall he fades where he stands.
    GetNode().Destroy(kVisitorFade);
}

} // namespace cafe
