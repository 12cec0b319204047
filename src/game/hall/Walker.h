#pragma once

#include "engine/anim/Animator.h"
#include "engine/path/PathAgent.h"

#include <string>
#include <string_view>

namespace cafe {

// Somebody who walks about the hall: customers, staff, guests. The node has the place, a child the looks.
class Walker final : public engine::Component {
public:
    enum class Facing { Side, Here, Away }; // as the people's animations count them

    // How the person looks: "student" is the template Person_student.
    void Dress(std::string_view look);
    const std::string& Look() const { return look_; }

    // Around the furniture, or straight on: into a chair, through the door.
    engine::Until GoTo(engine::Vec2 place);
    engine::Until StepTo(engine::Vec2 place);
    bool IsWalking() const { return isStepping_ || agent_->IsWalking(); }

    // Where somebody looks who stands.
    void Face(Facing facing);
    // One of the states that people know: "Front", "Drink", "Idle".
    void Play(std::string_view state);

    void Created() override;
    void Step() override;

private:
    void ShowVelocity(engine::Vec2 velocity);
    engine::Until Arrival();

    engine::Ref<engine::PathAgent> agent_;
    engine::Ref<engine::Animator> animator_;
    engine::Ref<engine::Node> figure_;
    std::string look_;
    bool isStepping_ = false;
    engine::Vec2 stepTarget_, shownVelocity_;

    FIELDS(Walker, engine::Component, look_)
};

} // namespace cafe
