/*
 * Walks a character along paths to one destination after another and keeps his animation in step.
 * Orders pass through Depart to the path agent, whose answer comes back through Arrived or Failed
 * to End, which tells the waiting callbacks and starts the next in the queue. Step copies the
 * agent's velocity to the animator every time it changes. Apart from walking, StepFrom lets the
 * drawing slide from an old place to the node while the agent is off. InitNavAgent must come
 * before any order.
 */
#include "characters/walkers/AStarAgentForCharacter.h"

#include "core/LLog.h"
#include "engine/anim/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace cafe {

COMPONENT(AStarAgentForCharacter);

using engine::Animator;
using engine::Node;

// ---- ways

void AStarAgentForCharacter::InitNavAgent(Vec3 firstPos, Node* characterForMove) {
    m_Agent = GetNode().GetOrAdd<engine::PathAgent>();
    m_CharacterModelForMove = characterForMove;
    GetNode().SetWorldPosition(GetSyncDeepPos(firstPos));
    m_IsEnable = IsInited = true;
}

void AStarAgentForCharacter::NavInfo::Add(const Callback<>& arrive, const Callback<>& fail) {
    // Empty callbacks and ones already listed are left out, so repeating an order doesn't call its
    // callback twice.
    const auto add = [](std::vector<Callback<>>& list, const Callback<>& callback) {
        if (!callback.IsEmpty() && std::find(list.begin(), list.end(), callback) == list.end()) {
            list.push_back(callback);
        }
    };
    add(callBacks, arrive);
    add(onFails, fail);
}

void AStarAgentForCharacter::AddDestination(Vec2 destination, Callback<> arriveCallback, Callback<> onFail,
                                            bool /*immediate*/) {
    if (!IsInited) {
        LLog::f("", "NavCharacter 需要初始化");
    }
    const auto isThere = [&](Vec2 place) { return (place - destination).Length() <= kIgnoreMoveThreshold; };
    // The order to compare with is the last one he will carry out: the end of the queue, else the
    // present walk, else none. Joining an earlier one would call back before the later walks are
    // done.
    NavInfo* const last = !m_NavQueue.empty() ? &m_NavQueue.back() : isWalking_ ? &m_NavMovingInfo : nullptr;
    if (last != nullptr && isThere(last->destination)) {
        last->Add(arriveCallback, onFail);
        return;
    }
    // Only an idle character can be there already; one who walks will have left by the time the
    // order's turn comes.
    if (last == nullptr && isThere(GetNode().WorldPosition())) {
        arriveCallback();
        return;
    }
    NavInfo info{destination, {}, {}};
    info.Add(arriveCallback, onFail);
    if (last != nullptr) {
        m_NavQueue.push_back(std::move(info));
    } else {
        Depart(std::move(info));
    }
}

void AStarAgentForCharacter::SetMovePoint(Vec2 destination, Callback<> arriveCallback) {
    if (!IsInited) {
        LLog::f("", "NavCharacter 需要初始化");
    }
    // Unlike AddDestination, this replaces the present walk and leaves the queue alone. The same
    // destination only gains a callback, and the walk isn't begun again.
    if (isWalking_ && (m_NavMovingInfo.destination - destination).Length() <= kIgnoreMoveThreshold) {
        m_NavMovingInfo.Add(arriveCallback, {});
        return;
    }
    // Taken out before Depart overwrites the present order, and called after it, so a callback
    // finds the new walk under way and may change it.
    const std::vector<Callback<>> disappointed =
        isWalking_ ? std::move(m_NavMovingInfo.onFails) : std::vector<Callback<>>();
    NavInfo info{destination, {}, {}};
    info.Add(arriveCallback, {});
    Depart(std::move(info));
    for (const Callback<>& onFail : disappointed) {
        onFail();
    }
}

void AStarAgentForCharacter::SetStop() {
    // The queue is emptied before anybody is told, so orders added by a callback go into a fresh
    // one. The present walk goes on.
    for (const NavInfo& info : std::exchange(m_NavQueue, {})) {
        for (const Callback<>& onFail : info.onFails) {
            onFail();
        }
    }
}

void AStarAgentForCharacter::SetCurrentNavStop() {
    // Drops the walk without calling anybody, neither on arrival nor on failure. The queue stays,
    // and isn't started from here.
    isWalking_ = false;
    m_NavMovingInfo = {};
    if (m_Agent) {
        m_Agent->Stop();
    }
}

void AStarAgentForCharacter::RemoveAgentComponent() {
    // The agent is cleared first. Orders that End takes from the queue then fail in Depart one
    // after another, until the queue is empty and everybody has been told.
    if (const Ref<engine::PathAgent> agent = std::exchange(m_Agent, nullptr)) {
        agent->Stop();
        agent->Destroy();
    }
    ShowVelocity({});
    if (isWalking_) {
        End(&NavInfo::onFails);
    }
}

void AStarAgentForCharacter::Depart(NavInfo info) {
    isWalking_ = true;
    m_NavMovingInfo = std::move(info);
    // With no agent the order fails at once, inside the call, so the caller's onFail may run
    // before AddDestination returns.
    if (!m_Agent) {
        LLog::i("", Format("无法向移动 ({}, {}) ", m_NavMovingInfo.destination.x, m_NavMovingInfo.destination.y));
        End(&NavInfo::onFails);
        return;
    }
    m_Agent->GoTo(Aim(m_NavMovingInfo.destination), {this, &AStarAgentForCharacter::Arrived},
                  {this, &AStarAgentForCharacter::Failed});
}

void AStarAgentForCharacter::SetOutAgain(std::optional<Vec2> destination) {
    if (isWalking_) {
        // Without a destination the same walk is ordered again from where he stands now, with its
        // callbacks kept.
        m_NavMovingInfo.destination = destination.value_or(m_NavMovingInfo.destination);
        Depart(std::move(m_NavMovingInfo));
    }
}

void AStarAgentForCharacter::Arrived() {
    OnArrived();
    End(&NavInfo::callBacks);
}
void AStarAgentForCharacter::Failed() {
    const std::vector<Callback<>>& waiting = m_NavMovingInfo.callBacks;
    // OnNoWay may give a new order, so the state is looked at again after it.
    OnNoWay(m_NavMovingInfo.destination, waiting.empty() ? Callback<>() : waiting.front());
    if (!isWalking_ || m_Agent->IsWalking()) { // he was given another order
        return;
    }
    // Somebody who waits for arrival but gave no onFail would never hear of the failure, so the
    // walk is tried again after a pause. With an onFail, or nobody waiting, the order ends and the
    // queue moves on.
    const bool isAwaited = m_NavMovingInfo.onFails.empty() && !m_NavMovingInfo.callBacks.empty();
    if (isAwaited) {
        engine::Hold(this, kPause).OnDone(this, &AStarAgentForCharacter::TryAgain);
    } else {
        End(&NavInfo::onFails);
    }
}
void AStarAgentForCharacter::TryAgain() {
    // The order may have been dropped or begun anew during the pause.
    if (isWalking_ && !m_Agent->IsWalking()) {
        Depart(std::move(m_NavMovingInfo));
    }
}

// Whoever is told may send him on.
void AStarAgentForCharacter::End(std::vector<Callback<>> NavInfo::*which) {
    // The order is taken out and the walk marked as over before the calls, so a callback can give
    // a new order without touching the list being run through.
    const NavInfo ended = std::exchange(m_NavMovingInfo, {});
    isWalking_ = false;
    for (const Callback<>& callback : ended.*which) {
        callback();
    }
    // If a callback has already sent him off, the queue waits until that walk ends.
    if (!isWalking_ && !m_NavQueue.empty()) {
        NavInfo next = std::move(m_NavQueue.front());
        m_NavQueue.pop_front();
        Depart(std::move(next));
    }
}

engine::Until AStarAgentForCharacter::Arrival() {
    // The wait also ends when the character is gone, so nobody waits on him for good.
    return {[self = Ref<AStarAgentForCharacter>(this)] { return !self || self->IsIdle(); }};
}

engine::Until AStarAgentForCharacter::GoTo(Vec2 destination) {
    AddDestination(destination, {}, {}, false);
    return Arrival();
}

void AStarAgentForCharacter::SetNavEnable(bool isEnable) {
    m_IsEnable = isEnable;
    if (!m_Agent) {
        return;
    }
    if (!isEnable) {
        SetOutAgain(); // he may start from elsewhere when he goes on
    }
    // During a step aside the agent stays off; StepAside turns it on at the end if m_IsEnable
    // allows.
    m_Agent->SetEnabled(isEnable && !IsStepping());
}

void AStarAgentForCharacter::SetGrid(engine::PathGrid* grid) {
    GetNode().GetOrAdd<engine::PathAgent>().SetGrid(grid);
}

std::optional<Vec2> AStarAgentForCharacter::NearestPoint(Vec2 world) const {
    return m_Agent ? m_Agent->NearestPoint(world) : std::nullopt;
}

void AStarAgentForCharacter::SetMoveSpeed(float speed) {
    if (m_Agent) {
        m_Agent->SetSpeed(speed);
        shownVelocity_ = {};
    }
}

void AStarAgentForCharacter::SetPosition(Vec3 destination) {
    GetNode().SetWorldPosition(GetSyncDeepPos(destination));
}

// ---- looks

void AStarAgentForCharacter::SetModelAnimator(Animator* animatorOnModel) {
    characterAnimator_ = animatorOnModel;
    // Forgetting the shown velocity makes the next moving Step pass its values to the new
    // animator.
    shownVelocity_ = {};
}

void AStarAgentForCharacter::Step() {
    if (!m_Agent) {
        return;
    }
    Vec2 velocity = m_Agent->IsEnabled() ? m_Agent->Velocity() : Vec2{};
    if (IsStepping()) {
        // behind_ leads from the node to the drawing, so the drawing moves against it at the
        // agent's speed: behind (3, 4) at speed 2 gives (-1.2, -1.6). This is worked out before
        // StepAside, which may bring behind_ to zero and so the divisor too.
        velocity = behind_ * (-m_Agent->Speed() / behind_.Length());
        // Standing still is skipped only once it has been shown; the first step after a stop goes
        // on, to tell the animator.
        StepAside();
    } else if (velocity == Vec2{} && shownVelocity_ == Vec2{}) {
        return;
    }
    if (m_Agent->IsEnabled()) {
        const Vec3 place = GetSyncDeepPos(GetNode().WorldPosition());
        GetNode().SetWorldPosition(place);
        if (m_CharacterModelForMove) {
            m_CharacterModelForMove->SetWorldPosition(place);
        }
    }
    if (velocity != shownVelocity_) {
        ShowVelocity(velocity);
    }
}

void AStarAgentForCharacter::ShowVelocity(Vec2 velocity) {
    shownVelocity_ = velocity;
    // With IsUseVipMove a stop isn't passed on, so the animator keeps its last speed and
    // direction.
    if (!characterAnimator_ || (IsUseVipMove && velocity == Vec2{})) {
        return;
    }
    const float speed = velocity.Length();
    SetAnimatorParams_MoveSpeed(speed);
    // Strides per second, with the animator's own speed divided out: speed 3 with stride 1.5 and
    // animator speed 1 gives 2. The floor of 0.1 keeps a halted animator from dividing by zero.
    characterAnimator_->SetFloat("pace", speed > 0 ? speed / stride_ / std::max(characterAnimator_->Speed(), 0.1F) : 1);
    if (velocity == Vec2{}) {
        return;
    }
    // Somebody who goes at a slant keeps the side that he shows.
    constexpr float kClearly = 1.25F;
    const bool wasSideways = characterAnimator_->GetInteger("Direction") == static_cast<int>(Facing::Side);
    // For a velocity of (1, 1.1), one who shows his side compares 1.25 with 1.1 and keeps it,
    // while one who doesn't compares 0.8 and keeps his facing too. Without the margin he would
    // flicker near the diagonal.
    const float across = std::abs(velocity.x) * (wasSideways ? kClearly : 1 / kClearly);
    const bool isSideways = across > std::abs(velocity.y);
    Face(isSideways ? Facing::Side : velocity.y > 0 ? Facing::Away : Facing::Here);
    // The mirroring must follow Face, which sets the scale back to 1.
    if (isSideways && velocity.x > 0) { // everybody is drawn walking to the left
        characterAnimator_->GetNode().SetScale(Vec3(-1, 1, 1));
    }
}

void AStarAgentForCharacter::SetAnimatorParams_MoveSpeed(float speed) {
    if (characterAnimator_) {
        characterAnimator_->SetFloat("moveSpeed", speed);
    }
}

void AStarAgentForCharacter::SetAnimatorParams_VelocityX(float x) {
    if (characterAnimator_) {
        characterAnimator_->SetFloat("velocityX", x);
    }
}

void AStarAgentForCharacter::Face(Facing facing) {
    if (!characterAnimator_) {
        return;
    }
    characterAnimator_->GetNode().SetScale(1);
    characterAnimator_->SetInteger("Direction", static_cast<int>(facing));
    if (facing == Facing::Away && characterAnimator_->IsPlaying("Idle")) {
        characterAnimator_->Play("MoveAway"); // who idles looks at us
    }
}

void AStarAgentForCharacter::Play(std::string_view state) {
    // While he steps aside the pose is only remembered, and StepAside plays it at the end. A later
    // call replaces an earlier one.
    if (IsStepping()) {
        pose_ = state;
    } else if (characterAnimator_) {
        characterAnimator_->GetNode().SetScale(1);
        characterAnimator_->PlayAnywhere(state);
        shownVelocity_ = {}; // the pose may have set another speed
    }
}

// ---- steps aside

void AStarAgentForCharacter::StepFrom(Vec2 worldPlace) {
    const bool wasStepping = IsStepping(); // called away before he had quite sat down
    // The node is at the new place already, and the drawing starts from the old one. From (2, 0)
    // to a node at (5, 0) the way is (-3, 0); if (1, 0) was left of an earlier step, it is (-2,
    // 0), so the drawing doesn't jump.
    const Vec2 way = worldPlace + behind_ - Vec2(GetNode().WorldPosition());
    if (!characterAnimator_ || !m_Agent || (!wasStepping && way.Length() <= kIgnoreMoveThreshold)) {
        return;
    }
    // On a second call the pose is kept from the first, or the Idle of the step itself would be
    // remembered instead.
    if (!wasStepping) {
        pose_ = characterAnimator_->StateName();
        characterAnimator_->Play("Idle");
        shownVelocity_ = {};
    }
    m_Agent->SetEnabled(false);
    behind_ = way;
    if (way.Length() > kIgnoreMoveThreshold) {
        ShowBehind();
    } else {
        StepAside(); // he is there already
    }
}

void AStarAgentForCharacter::StepAside() {
    const float length = behind_.Length(), left = length - m_Agent->Speed() * engine::Clock::Get().Delta();
    // Shortened by the distance covered: length 5 at speed 2 over 0.5 seconds leaves 4, so behind_
    // is scaled by 0.8. Overshooting ends at exactly zero, which ends the step.
    behind_ = left > 0 ? behind_ * (left / length) : Vec2{};
    ShowBehind();
    if (!IsStepping()) {
        m_Agent->SetEnabled(m_IsEnable);
        // behind_ is zero by now, so Play reaches the animator instead of storing the pose again.
        Play(std::exchange(pose_, ""));
    }
}

void AStarAgentForCharacter::ShowBehind() {
    if (characterAnimator_) {
        // The offset is kept in world units and the drawing's position is local, hence the
        // division: 2 at a world scale of 2 becomes 1.
        characterAnimator_->GetNode().SetPosition(behind_ / GetNode().WorldScale().y);
    }
}

} // namespace cafe
