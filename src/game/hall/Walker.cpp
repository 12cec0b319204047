/*
 * Moves a person's node through the hall and shows the movement on a child figure. GoTo leaves the
 * way to the PathAgent, StepTo heads straight for a point, and starting one ends the other. Step
 * then turns the current velocity into place, depth, facing and animation. Created has to run
 * first, since it fetches the agent that the walking methods use.
 */
#include "game/hall/Walker.h"

#include "engine/base/Log.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "engine/time/Clock.h"
#include "game/hall/OnFloor.h"

namespace cafe {

COMPONENT(Walker);

using namespace engine;

void Walker::Created() {
    agent_ = GetNode().GetOrAdd<PathAgent>();
    if (!look_.empty()) {
        Dress(look_);
    }
    const Vec2 place = GetNode().WorldPosition();
    GetNode().SetWorldPosition(Vec3(place, FloorDepth(place)));
}

void Walker::Dress(std::string_view look) {
    if (figure_) {
        figure_->Destroy();
    }
    look_ = look;
    Node& figure = Templates::Get().Show(Format("Person_{}", look), &GetNode());
    figure.SetFirstSibling();
    figure_ = figure;
    animator_ = figure.GetOrAdd<Animator>();
}

// ---- ways

Until Walker::Arrival() {
    // Holds a Ref, not a bare this, so a walker destroyed on the way counts as arrived.
    return {[self = Ref<Walker>(this)] { return !self || !self->IsWalking(); }};
}

Until Walker::GoTo(Vec2 place) {
    isStepping_ = false;
    agent_->GoTo(place);
    return Arrival();
}

Until Walker::StepTo(Vec2 place) {
    agent_->Stop();
    isStepping_ = true;
    stepTarget_ = place;
    return Arrival();
}

void Walker::Step() {
    Vec2 velocity = agent_->Velocity();
    Vec2 place = GetNode().WorldPosition();
    if (isStepping_) {
        const Vec2 way = stepTarget_ - place;
        const float length = way.Length(), step = agent_->Speed() * Clock::Get().Delta();
        // The last step lands exactly on the target: with 0.5 left and steps of 0.2, it goes 0.2,
        // 0.2, then 0.1. A length of 0 ends here too, before anything divides by it.
        isStepping_ = length > step;
        velocity = isStepping_ ? way * (agent_->Speed() / length) : Vec2{};
        place = isStepping_ ? place + way * (step / length) : stepTarget_;
    } else if (velocity == Vec2{} && shownVelocity_ == Vec2{}) {
        return;
    }
    GetNode().SetWorldPosition(Vec3(place, FloorDepth(place)));
    if (velocity != shownVelocity_) {
        ShowVelocity(velocity);
    }
}

// ---- looks

void Walker::ShowVelocity(Vec2 velocity) {
    shownVelocity_ = velocity;
    animator_->SetFloat("moveSpeed", velocity.Length());
    if (velocity == Vec2{}) {
        return;
    }
    const bool isSideways = std::abs(velocity.x) > std::abs(velocity.y);
    Face(isSideways ? Facing::Side : velocity.y > 0 ? Facing::Away : Facing::Here);
    // Has to follow Face, which resets the scale and would undo the mirroring.
    if (isSideways && velocity.x > 0) { // everybody is drawn walking to the left
        figure_->SetScale(Vec3(-1, 1, 1));
    }
}

void Walker::Face(Facing facing) {
    figure_->SetScale(1);
    animator_->SetInteger("Direction", static_cast<int>(facing));
}

void Walker::Play(std::string_view state) {
    figure_->SetScale(1);
    animator_->Play(state);
}

} // namespace cafe
