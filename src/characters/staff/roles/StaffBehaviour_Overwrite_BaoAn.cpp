/*
 * Runs the guard's chase and his way back to the post. Each step on shift goes through the special
 * visitors, and for each bad one still there awaits first the run, then the blow; when nobody is
 * left to hunt he gives up and goes home. focusTarget_ ties the parts together: the chase reads it
 * through Quarry, and while it is set the base class puts off his rest. thiefLeave_ tells whether
 * he has already been sent home.
 */
#include "characters/staff/roles/StaffBehaviour_Overwrite_BaoAn.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/special/SpecialCustomerNode.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "core/ReflectTools.h"
#include "engine/anim/Moves.h"
#include "hall/scene/HallSceneNode.h"

namespace cafe {

using engine::Routine;

INHERIT(IStaffBehaviour, StaffBehaviour_Overwrite_BaoAn);

void StaffBehaviour_Overwrite_BaoAn::OnBorn() {
    Staff().NavAgent()->SetMoveSpeed(2);
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    const std::vector<Vec3> posts = hall != nullptr ? hall->FindStaffPosition(kID) : std::vector<Vec3>();
    // Without a hall or a post in it, the place where he was born becomes his post.
    idlePos_ = posts.empty() ? Staff().Place() : Vec2(posts.front());
    Staff().ComeIn();
    BackToIdlePos();
}

Routine StaffBehaviour_Overwrite_BaoAn::IDoOnPerLoop() {
    // During a hunt thiefLeave_ is false, so the pose of the chase isn't overwritten.
    if (thiefLeave_ && Staff().NavAgent()->IsIdle()) {
        Staff().PlayAnim(SkillState() == WorkState::Rest ? "Rest" : "Idle");
    }
    if (!StaffUsingSkill()) {
        co_return;
    }
    // By place: others may come while he runs.
    const auto& visitors = GameFactoryManager::Find<CustomerFactory>()->SpecialCustomers();
    focusTarget_ = nullptr;
    bool isHunting = false;
    for (std::size_t i = 0; i < visitors.size(); ++i) {
        auto* const role = visitors[i] ? visitors[i]->BehaviourImplement() : nullptr;
        if (role == nullptr || role->HasExit()) {
            continue;
        }
        // Harmless visitors are set too; that alone is enough to hold back his rest.
        focusTarget_ = role;
        if (role->IsBadGuy()) {
            thiefLeave_ = false;
            co_await ITraceTarget();
            co_await IAttackTheif();
            // A target that is still not leaving after the blow keeps the hunt open, and the next
            // step goes after it again.
            isHunting |= Quarry() != nullptr;
        }
    }
    // Once he has been sent home thiefLeave_ is true, so a quiet step doesn't send him again.
    if (!isHunting && !thiefLeave_) {
        co_await IGiveUp();
    }
}

// ---- the chase

const engine::Node* StaffBehaviour_Overwrite_BaoAn::Quarry() const {
    return focusTarget_ && !focusTarget_->HasExit() ? focusTarget_->GetGameObject() : nullptr;
}

// He runs to where the other one stood, and looks up now and then.
Routine StaffBehaviour_Overwrite_BaoAn::ITraceTarget() {
    constexpr Vec2 kBeside{0.5F, 0.1F};
    constexpr float kLook = 0.3F, kLost = 2, kReach = 1;
    AStarAgentForCharacter& legs = *Staff().NavAgent();
    std::optional<Vec2> chasePoint;
    // Quarry is asked anew after each pause, since the visitor may leave or vanish while he runs.
    // The blow then finds no quarry either and ends at once.
    while (const engine::Node* const quarry = Quarry()) {
        const Vec2 place = quarry->WorldPosition();
        if (chasePoint && legs.IsIdle() && (place - Staff().Place()).Length() <= kReach) {
            break;
        }
        // The path is renewed only when he has stopped or the quarry is more than 2 from the chase
        // point. For a quarry at (3, 0) that point is (3.5, 0.1): at (5, 0) it is about 1.5 away
        // and the path stays, at (6, 0) about 2.5 and he gets a new one.
        if (!chasePoint || legs.IsIdle() || (place - *chasePoint).Length() > kLost) {
            chasePoint = place + kBeside;
            legs.SetMovePoint(*chasePoint, {});
        }
        co_await engine::Seconds(kLook);
    }
}

Routine StaffBehaviour_Overwrite_BaoAn::IAttackTheif() {
    constexpr float kSwing = 0.8F;
    if (Quarry() == nullptr) {
        co_return;
    }
    engine::Punch(Staff(), 0.1F, 0.3F);
    Staff().PlayAnim("Attack", true);
    Staff().TurnTo(Quarry()->WorldPosition());
    co_await engine::Seconds(kSwing);
    // The swing takes 0.8 seconds, in which the target may have gone.
    if (Quarry() != nullptr) {
        focusTarget_->SetExpelPerson();
    }
}

// ---- back to his post

Routine StaffBehaviour_Overwrite_BaoAn::IGiveUp() {
    constexpr float kLookAfter = 1;
    Staff().PlayAnim("Idle");
    co_await engine::Seconds(kLookAfter);
    BackToIdlePos();
}

void StaffBehaviour_Overwrite_BaoAn::BackToIdlePos() {
    constexpr float kNear = 0.124F;
    thiefLeave_ = true;
    // Letting go of the target lets the next check of his shift send him to rest.
    focusTarget_ = nullptr;
    Staff().NavAgent()->SetMovePoint(idlePos_, {&Staff(), [this] {
                                                    // If the walk ends 0.124 or more from the post, he
                                                    // is put exactly on it.
                                                    if ((Staff().Place() - idlePos_).Length() >= kNear) {
                                                        Staff().NavAgent()->SetPosition(idlePos_);
                                                    }
                                                }});
}

} // namespace cafe
