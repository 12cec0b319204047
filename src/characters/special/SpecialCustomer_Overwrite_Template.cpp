/*
 * Carries a role from birth to exit. Born ties it to its node, starts the patience clock and calls
 * OnBorn, where a role starts its script through Run. Hits, lost patience or the script itself
 * lead to SetExit, which stops whatever Run has started and then calls OnExit. Run and SpCustomer
 * need the node that Born sets.
 */
#include "characters/special/SpecialCustomer_Overwrite_Template.h"

#include "api/VipRoom.h"
#include "characters/special/SpCusController.h"
#include "characters/special/SpecialCustomerNode.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/CustomerCfgs.h"
#include "core/LLog.h"
#include "engine/anim/Moves.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

using engine::Routine;

void SpecialCustomer_Overwrite_Template::Born(SpecialCustomerNode& node) {
    spCustomer_ = &node;
    node.ToggleClickHint(false);
    // SetExit here comes before OnBorn, so OnExit may be called on a role whose script never
    // began.
    if (node.RoleTransAnimator() == nullptr) {
        LLog::e("特殊客人", Format("Null {0} {1}", node.GetNode().Name(), "Animator"));
        SetExit();
        return;
    }
    node.RoleTransAnimator()->SetBool("work", true);
    Run(IKeepTime());
    OnBorn();
}

SpecialCustomerNode& SpecialCustomer_Overwrite_Template::SpCustomer() const {
    return *spCustomer_;
}

engine::Node* SpecialCustomer_Overwrite_Template::GetGameObject() const {
    return spCustomer_ ? &spCustomer_->GetNode() : nullptr;
}

// ---- his script

void SpecialCustomer_Overwrite_Template::Run(Routine routine) {
    runs_.push_back(engine::Routines::Get().Start(SpCustomer(), std::move(routine)));
}

bool SpecialCustomer_Overwrite_Template::WaitPlayerEnterHall() {
    return SpCusController::IsPlayerInHall() && !api::VipRoom::Get().IsMiniGameRun() &&
           !PopManager::Instance().IsOpening(PopName::Pop_NewCusEnter); // which tells what to do about him
}

// Looks before it waits, so it ends at once when he is watched already, and otherwise notices up
// to checkDelay seconds late.
Routine SpecialCustomer_Overwrite_Template::IWaitUntilWatched(float checkDelay) {
    while (!WaitPlayerEnterHall()) {
        co_await engine::Seconds(checkDelay);
    }
}

Routine SpecialCustomer_Overwrite_Template::IKeepTime() {
    constexpr float kTick = 0.3F;
    while (watchedTime_ < kPatience) {
        co_await engine::Seconds(kTick);
        // The state at the end of a tick decides for the whole tick, so kPatience takes about 400
        // watched ticks of 0.3 seconds.
        watchedTime_ += WaitPlayerEnterHall() ? kTick : 0;
    }
    // Read only once, when the time is up: KeepPatience may come at any moment before that.
    if (!isAttendedTo_) {
        OnOutOfPatience();
    }
}

// ---- hits

void SpecialCustomer_Overwrite_Template::SetExpelPerson() {
    if (hasExit_ || !spCustomer_) {
        return;
    }
    SetShakeEffect();
    if (spCustomer_->NavAgent()->IsMoving()) { // who is at work goes on with it, and must be seen to
        spCustomer_->PlayAnim("Hurt");
    }
    SpriteSliderBar& bar = spCustomer_->SliderBar();
    bar.GetNode().SetActive(true);
    // With 4 points the first hit fills the bar to 3/4 = 0.75; without the casts the division
    // would give 0.
    bar.SetFillamount(static_cast<float>(--hp_) / static_cast<float>(maxHP_));
    if (hp_ <= 0) {
        SetExit();
    }
}

void SpecialCustomer_Overwrite_Template::SetShakeEffect() const {
    engine::Node* const model = SpCustomer().RoleInstance();
    engine::CompleteTweens(model); // or the next shake would take the place beside his feet for his own
    engine::Shake(model, 0.1F, 0.3F, 10);
}

// ---- leaving

void SpecialCustomer_Overwrite_Template::SetExit() {
    if (hasExit_ || !spCustomer_) {
        return;
    }
    hasExit_ = true;
    // Emptied first, so nothing that happens while they stop can change the list being walked. The
    // run that called SetExit may be among them.
    for (const Ref<engine::RoutineRun>& run : std::exchange(runs_, {})) {
        if (run) {
            run->Stop();
        }
    }
    spCustomer_->ToggleClickHint(false);
    spCustomer_->SliderBar().GetNode().SetActive(false);
    spCustomer_->Bubble().HideBubble();
    spCustomer_->SetBehaviourTransition_Bool(SpecialCustomerBehaviourCondition::Exit);
    // Last, because HideBubble above would take the parting words away again.
    OnExit();
}

void SpecialCustomer_Overwrite_Template::LeaveByHimself() {
    // Set before SetExit, as ShowExitBubble reads it on the way out.
    isInitiativeExit_ = true;
    SetExit();
}

void SpecialCustomer_Overwrite_Template::ShowExitBubble() const {
    constexpr int kLoops = 3;
    const CustomerCfg& config = *GameDataManager::CustomerCfgs().FindConfig(ID());
    if (const std::string& talk = isInitiativeExit_ ? config.exittalk1() : config.exittalk2(); !talk.empty()) {
        SpCustomer().Bubble().ShowBubble_Chat(talk, kLoops);
    }
}

} // namespace cafe
