/*
 * Leads one figure through its time in the hall: it gets its looks, then its behaviour, walks in,
 * speaks, works and leaves. Walks and repairs are routines that wait for the navigation agent, for
 * a tween or for seconds to pass. `isInside_` decides whether a walk must first show him, and
 * leaving clears it and hides the node after a fade. A hidden node would end routines tied to it
 * in the usual way, so those that must outlast this go through Run.
 */
#include "characters/staff/StaffNode.h"

#include "characters/staff/StaffFactory.h"
#include "characters/staff/StaffModel.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/StaffCfgs.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"
#include "hall/scene/HallSceneNode.h"
#include "hall/seats/HallPCController.h"

namespace cafe {

using engine::Routine;

COMPONENT(StaffNode);

void StaffNode::AfterReadID() {
    GetNode().SetName("Staff_" + ReadID());
    if (NavAgent() == nullptr) {
        LLog::e("", "未能正确获取Nav组件, ID = " + ReadID());
        return;
    }
    // Begins unseen and inactive, in keeping with `isInside_`, so that the first walk shows him.
    veil_->SetAlpha(0);
    GetNode().SetActive(false);
    // Relies on the factory, which creates no figure for an id without a record.
    LoadSkin(StaffModel::FindStaffConfig(ReadID())->itemprefab());
}

void StaffNode::OnReplacedSkin(engine::Node&) {
    // A later change of looks keeps the behaviour that he has, so Born is called once.
    if (behaviour_ != nullptr) {
        return;
    }
    behaviour_ = StaffFactory::NewBehaviour(ReadID());
    if (behaviour_ == nullptr) {
        LLog::e("员工", "Get Behaviour Fail , ID = " + ReadID());
        return;
    }
    behaviour_->Born(*this);
}

// `StartRoutine` would end it when his node is hidden.
Ref<engine::RoutineRun> StaffNode::Run(Routine routine) {
    return engine::Routines::Get().Start(*this, std::move(routine));
}

// ---- poses

bool StaffNode::PlayAnim(std::string_view stateName, bool force) {
    const engine::Animator* const figure = RoleTransAnimator();
    if (figure == nullptr || !figure->HasState(stateName)) {
        return false;
    }
    if (force || !figure->IsPlaying(stateName)) {
        // The class name is needed: without it this method would call itself.
        CharacterNode::PlayAnim(stateName);
    }
    return true;
}

void StaffNode::ToggleStaffWorkState(bool isWorking) {
    if (engine::Animator* const figure = RoleTransAnimator()) {
        figure->SetBool("work", isWorking);
    }
}

// Everybody is drawn working to the left.
void StaffNode::TurnTo(Vec2 place) {
    if (engine::Node* const figure = RoleInstance()) {
        // A scale of -1 mirrors him. Standing at x 3 he is mirrored for a place at 5, but not for
        // one at 1 or straight above him.
        figure->SetScale(Vec3(place.x > Place().x ? -1.0F : 1.0F, 1, 1));
    }
}

void StaffNode::Say(std::string words, float delay) {
    // New words take the place of those still waiting, and empty ones only cancel them. The bubble
    // opens when the delay is over, not at once.
    if (speech_) {
        speech_->Kill();
    }
    if (!words.empty()) {
        speech_ = engine::Hold(this, delay).OnDone(this, [this, words] { m_Bubble->ShowBubble_Chat(words); });
    }
}

// ---- through the door

void StaffNode::Fade(float alpha, Callback<> done) {
    constexpr float kFade = 0.35F;
    // A fade out left running would hide him at its end, even if he has come back in meanwhile.
    if (fade_) {
        fade_->Kill();
    }
    fade_ = engine::FadeTo(veil_, alpha, kFade).OnDone(std::move(done));
}

void StaffNode::ComeIn() {
    // Does something only for one who is outside, so walks can call it without asking first.
    if (!std::exchange(isInside_, true)) {
        GetNode().SetActive(true);
        Fade(1);
    }
}

Routine StaffNode::IWaitForMoveToOutside(std::string speak) {
    constexpr float kParting = 2, kLook = 0.25F;
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    if (hall == nullptr || !isInside_) {
        co_return;
    }
    Say(std::move(speak), kParting);
    co_await IWaitForMove(hall->GetHallEnterExitPos());
    PlayAnim("Idle");
    // `speech_` stands for words whose delay still runs, the bubble for those being shown. Both
    // must be over before he may vanish.
    while (speech_ || m_Bubble->BubbleState() != BubblesNode::Types::NoBubble) { // he has the last word
        co_await engine::Seconds(kLook);
    }
    // Cleared before the fade and not after it, so that a new walk during the fade finds him
    // outside and brings him back into view.
    isInside_ = false; // five who rest would crowd the doormat
    Fade(0, {this, [this] { GetNode().SetActive(false); }});
}

void StaffNode::ExitHall() {
    if (!exit_) {
        exit_ = Run(IExitHall());
    }
}

Routine StaffNode::IExitHall() {
    co_await IWaitForMoveToOutside("");
    // The others are destroyed, but not before the fade has ended. The repairman's node stays,
    // hidden, and the factory hands it out again.
    if (ReadID() != GoodsID::ID_STAFF_REPAIRMAN) {
        co_await engine::EndOf(fade_);
        GetNode().Destroy();
    }
}

// ---- in the hall

engine::Until StaffNode::IWaitForMove(Vec2 pos) {
    ComeIn();
    // This isn't a coroutine, so the new goal is set at the call itself and not only when somebody
    // waits for the result.
    NavAgent()->SetMovePoint(pos, {});
    return NavAgent()->Arrival();
}

Routine StaffNode::IWaitForMoveWanderPos() {
    if (const HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        co_await IWaitForMove(hall->GetWanderPoint_Rand());
    }
}

Routine StaffNode::IWaitForMoveToWorkPos(std::string speak) {
    constexpr float kGreeting = 4;
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    if (hall == nullptr) {
        co_return;
    }
    // Called here as well as in the walk, because without a post there is no walk to bring him in.
    ComeIn();
    Say(std::move(speak), kGreeting);
    const std::vector<Vec3> posts = hall->FindStaffPosition(ReadID());
    if (!posts.empty()) {
        co_await IWaitForMove(posts.front());
    }
}

// ---- a repair

void StaffNode::SetRepaireWork(Vec2 place, float duration, Callback<> onWorkStart, Callback<> onWorkComplete) {
    if (exit_) { // he turns round
        // Emptied as it is stopped, so that ExitHall can start a new way out after this job.
        std::exchange(exit_, nullptr)->Stop();
    }
    // Set before the routine starts, so that the factory sees him as busy from the order on, also
    // while he is still walking.
    isWorking_ = true;
    Run(IRepair(place, duration, std::move(onWorkStart), std::move(onWorkComplete)));
}

Routine StaffNode::IRepair(Vec2 place, float duration, Callback<> onWorkStart, Callback<> onWorkComplete) {
    co_await IWaitForMove(place);
    PlayAnim("Work", true);
    // With no seat under repair he keeps the side to which he was turned.
    if (const Hall_PC_Site_Damaged* const seat = HallPCController::Instance().ReparingPC()) {
        TurnTo(seat->GetNode().WorldPosition());
    }
    onWorkStart();
    co_await engine::Seconds(duration);
    // Cleared before the callback, which may give him the next job at once. In that case the flag
    // is true again at the test below, and he stays instead of leaving.
    isWorking_ = false;
    PlayAnim("Idle");
    onWorkComplete();
    if (!isWorking_) {
        ExitHall();
    }
}

} // namespace cafe
