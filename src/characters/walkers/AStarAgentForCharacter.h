#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/path/PathAgent.h"
#include "hall/scene/INavCharacterBridge.h"

#include <deque>

namespace cafe {

// Walks somebody through the hall, around the furniture, from one place to the next, and shows it: the legs keep step
// with the floor, and he turns where he goes.
//
// Every order ends with one of its callbacks, whatever comes in between; who gave none for failure waits until there is
// a way. In a routine:
//
//     co_await walker->GoTo(place);          // there, or there is no way
class AStarAgentForCharacter : public GameBase, public INavCharacterBridge {
public:
    enum class Facing { Side, Here, Away }; // as the people's animations count them

    // ---- ways
    void InitNavAgent(Vec3 firstPos, engine::Node* characterForMove = nullptr) override;
    using INavCharacterBridge::AddDestination;
    // `immediate` changes nothing: who walks gets there first.
    void AddDestination(Vec2 destination, Callback<> arriveCallback, Callback<> onFail, bool immediate) override;
    // What he was on his way to fails.
    void SetMovePoint(Vec2 destination, Callback<> arriveCallback) override;
    // Forgets the places that wait; he still walks to the one that he is on his way to.
    void SetStop() override;
    engine::Until GoTo(Vec2 destination);
    // Waits until he has nowhere to go any more.
    engine::Until Arrival();

    bool IsMoving() const override { return isWalking_; }
    bool IsIdle() const { return !isWalking_ && m_NavQueue.empty() && !IsStepping(); }
    bool IsEnable() const override { return m_IsEnable; }
    void SetNavEnable(bool isEnable) override;
    void UsePcNavEnable(bool isEnable) override { SetNavEnable(isEnable); }
    // For somebody who will never walk again. His ways fail, now and later.
    void RemoveAgentComponent();

    // He walks on the grid that he stands on, unless he is given one. A place far off it can't be reached.
    void SetGrid(engine::PathGrid* grid);
    // Where he could stand, as near to that point as can be; nothing without a grid.
    std::optional<Vec2> NearestPoint(Vec2 world) const;
    // To the place that he is on his way to; those after it don't count.
    float RemainingDistance() const { return m_Agent ? m_Agent->RemainingDistance() : 0; }

    void SetMoveSpeed(float speed) override; // units a second
    void SetPosition(Vec3 destination) override;

    // ---- looks
    void SetCharacterModelForMove(engine::Node* model) override { m_CharacterModelForMove = model; }
    void SetModelAnimator(engine::Animator* animatorOnModel) override;
    // Where somebody looks who stands.
    void Face(Facing facing);
    // A state of the model; at the end of a step aside, if he makes one.
    void Play(std::string_view state);
    // His node was put elsewhere: into a chair, or out of one. The figure makes that step as people do, from where it
    // stood, and then takes the pose that it has now.
    void StepFrom(Vec2 worldPlace);
    bool IsStepping() const { return behind_ != Vec2{}; }
    void SetAnimatorParams_MoveSpeed(float speed);
    void SetAnimatorParams_VelocityX(float x);
    bool IsUseVipMove = false; // he walks on the spot: standing doesn't stop his legs

    void Step() override;

protected:
    engine::PathAgent* Agent() const { return m_Agent.Get(); }
    // He stands, and nobody hears of it.
    void SetCurrentNavStop();
    // He looks for his way anew, from where he stands: to the same place, or to that one in its stead.
    void SetOutAgain(std::optional<Vec2> destination = std::nullopt);
    // Where he really goes when he is sent there.
    virtual Vec2 Aim(Vec2 destination) { return destination; }
    virtual void OnArrived() {}
    virtual void OnNoWay(Vec2 /*destination*/, const Callback<>& /*arriveCallback*/) {}

private:
    struct NavInfo {
        Vec2 destination;
        std::vector<Callback<>> callBacks; // of all who have sent him there
        std::vector<Callback<>> onFails;

        void Add(const Callback<>& arrive, const Callback<>& fail);
    };
    void Depart(NavInfo info);
    void Arrived();
    void Failed();
    void TryAgain();
    void End(std::vector<Callback<>> NavInfo::*which);
    void StepAside();
    void ShowBehind();
    void ShowVelocity(Vec2 velocity);

    static constexpr float kIgnoreMoveThreshold = 0.01F; // so near is there
    static constexpr float kPause = 1;                   // before he tries again where there was no way

    Ref<engine::PathAgent> m_Agent;
    Ref<engine::Node> m_CharacterModelForMove; // the own node when none is given
    Ref<engine::Animator> characterAnimator_;
    std::deque<NavInfo> m_NavQueue;
    NavInfo m_NavMovingInfo; // while he walks
    bool isWalking_ = false;
    bool IsInited = false;
    bool m_IsEnable = false;

    Vec2 shownVelocity_;
    Vec2 behind_; // where the figure is, seen from its node
    std::string pose_;
    float stride_ = 1; // so far do the legs and hops of the walking clip carry in a second

    FIELDS(AStarAgentForCharacter, GameBase, stride_)
};

} // namespace cafe
