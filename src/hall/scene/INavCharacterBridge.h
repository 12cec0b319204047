#pragma once

#include "core/Common.h"

namespace engine {
class Animator;
class Node;
} // namespace engine

namespace cafe {

// How somebody is sent about, whatever walks him.
class INavCharacterBridge {
public:
    // `characterForMove` is the node that is seen to walk; without one the walker's own.
    virtual void InitNavAgent(Vec3 firstPos, engine::Node* characterForMove = nullptr) = 0;
    virtual bool IsMoving() const = 0;
    virtual bool IsEnable() const = 0;

    // Places are walked to one after the other. `arriveCallback` comes at once for somebody who stands there already;
    // `onFail` when there is no way. A place that is given while walking is switched off waits until it is on again.
    virtual void AddDestination(Vec2 destination, Callback<> arriveCallback, Callback<> onFail, bool immediate) = 0;
    void AddDestination(Vec2 destination, Callback<> arriveCallback, bool immediate) {
        AddDestination(destination, std::move(arriveCallback), {}, immediate);
    }
    // Goes there at once, before all places that wait.
    virtual void SetMovePoint(Vec2 destination, Callback<> arriveCallback) = 0;
    // Forgets the places that wait.
    virtual void SetStop() = 0;

    virtual void SetNavEnable(bool isEnable) = 0;
    virtual void UsePcNavEnable(bool isEnable) = 0; // around sitting down and getting up
    virtual void SetMoveSpeed(float speed) = 0;
    virtual void SetPosition(Vec3 destination) = 0;

    virtual void SetCharacterModelForMove(engine::Node* model) = 0;
    virtual void SetModelAnimator(engine::Animator* animatorOnModel) = 0;

    // Only those on a match's map tell of these: the velocity in each frame of a walk; a place to which no way leads,
    // with the callback that waits for it; that he has stood about for long.
    virtual void SetOnMoveUpdate(Callback<Vec2> /*onUpdate*/) {}
    virtual void SetAnyNavFailHandler(Callback<Vec3, Callback<>> /*handler*/) {}
    virtual void SetTargetOnDull(Callback<INavCharacterBridge&> /*navHandle*/) {}

protected:
    ~INavCharacterBridge() = default;
};

} // namespace cafe
