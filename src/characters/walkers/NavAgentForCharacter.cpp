/*
 * Lets a walker exist before his grid does: Step tries each frame to place him, and once that
 * works he sets out again. Aim enters his target with NavAvoidHelper; arrival, failure, a stop and
 * his destruction take it out again. NavUtility finds or makes the path agent that all this needs.
 */
#include "characters/walkers/NavAgentForCharacter.h"

#include "characters/walkers/NavAvoidHelper.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace cafe {

COMPONENT(NavAgentForCharacter);

void NavAgentForCharacter::InitNavAgent(Vec3 firstPos, engine::Node* characterForMove) {
    if (Agent() != nullptr) {
        return;
    }
    NavUtility::GetAgent(GetNode(), true);
    AStarAgentForCharacter::InitNavAgent(firstPos, characterForMove);
    // Needs the agent that the base has set up by now, for it is used there unchecked.
    TryPlaceCharacterOnNavMesh();
}

// Until there is a grid his orders wait.
void NavAgentForCharacter::TryPlaceCharacterOnNavMesh() {
    isPlaced_ = NavUtility::MoveToNearestMesh(Agent(), GetNode().WorldPosition());
    Agent()->SetEnabled(isPlaced_ && IsEnable());
    if (isPlaced_) {
        SetOutAgain();
    }
}

void NavAgentForCharacter::Shown() {
    AStarAgentForCharacter::Shown();
    // The next Step places him anew and sends him on from there.
    isPlaced_ = false; // the map may be another by now
}

void NavAgentForCharacter::Destroyed() {
    if (NavAvoidHelper::Exists()) {
        NavAvoidHelper::Unregist(*this);
    }
    AStarAgentForCharacter::Destroyed();
}

// ---- ways

void NavAgentForCharacter::AddDestination(Vec2 destination, Callback<> arriveCallback, Callback<> onFail,
                                          bool immediate) {
    if (immediate) {
        SetStop();
    }
    AStarAgentForCharacter::AddDestination(destination, std::move(arriveCallback), std::move(onFail), immediate);
}

void NavAgentForCharacter::SetStop() {
    // The base's SetStop drops only the places that wait, so the walk itself has to be ended here.
    SetCurrentNavStop();
    NavAvoidHelper::Unregist(*this);
    AStarAgentForCharacter::SetStop();
}

void NavAgentForCharacter::SetPosition(Vec3 destination) {
    AStarAgentForCharacter::SetPosition(destination);
    // Makes this spot the goal of a way under way, or he would walk on to the old one.
    SetOutAgain(Vec2(destination));
}

Vec2 NavAgentForCharacter::Aim(Vec2 destination) {
    constexpr float kApart = 0.1F;
    // His own old target must go first, or it would push the new one away. What is entered below
    // is the shifted point, so that others keep clear of where he really goes.
    NavAvoidHelper::Unregist(*this);
    const Vec2 target = NavAvoidHelper::GetPosition(destination, kApart);
    NavAvoidHelper::Regist(*this, target);
    return target;
}

void NavAgentForCharacter::OnArrived() {
    NavAvoidHelper::Unregist(*this);
}

void NavAgentForCharacter::OnNoWay(Vec2 destination, const Callback<>& arriveCallback) {
    NavAvoidHelper::Unregist(*this);
    anyNavFail_(destination, arriveCallback);
}

void NavAgentForCharacter::OnPauseToggle() {
    if (IsPause()) {
        navOriginEnable_ = IsEnable();
    }
    // Who was disabled before the pause stays so after it, unless he was enabled in the meantime.
    SetNavEnable(!IsPause() && (navOriginEnable_ || IsEnable()));
}

// ---- each frame

void NavAgentForCharacter::Step() {
    if (Agent() == nullptr) {
        return;
    }
    if (!isPlaced_) {
        TryPlaceCharacterOnNavMesh();
    }
    AStarAgentForCharacter::Step();
    // While he is disabled the dull timer keeps its value; it neither runs nor starts over.
    if (!IsEnable()) {
        return;
    }
    if (IsMoving()) {
        onUpdatePosition_(Agent()->Velocity());
    }
    CheckDull();
}

void NavAgentForCharacter::CheckDull() {
    constexpr float kDull = 30;
    // Only idle time in one stretch counts: a single frame with something to do sets it back to 0.
    dullTimer_ = IsIdle() ? dullTimer_ + engine::Clock::Get().Delta() : 0;
    if (dullTimer_ >= kDull && !std::exchange(isDull_, true)) {
        onDull_(*this);
    }
}

// ---- setting one up

engine::PathAgent* NavUtility::GetAgent(engine::Node& node, bool createPreinstallIfNull) {
    auto* agent = node.Get<engine::PathAgent>();
    if (agent == nullptr && createPreinstallIfNull) {
        agent = &node.Add<engine::PathAgent>();
        SetNavAgentDefatul(*agent);
    }
    return agent;
}

void NavUtility::SetNavAgentDefatul(engine::PathAgent& agent) {
    agent.SetSpeed(1);
    agent.SetRadius(0.05F);
}

bool NavUtility::MoveToNearestMesh(engine::PathAgent* agent, Vec2 hopePos) {
    const std::optional<Vec2> point = agent != nullptr ? agent->NearestPoint(hopePos) : std::nullopt;
    if (point) {
        agent->GetNode().SetWorldPosition(GameBase::GetSyncDeepPos(*point));
    }
    return point.has_value();
}

} // namespace cafe
