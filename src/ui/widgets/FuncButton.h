#pragma once

#include "core/GameBase.h"
#include "engine/anim/Tween.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A button of the main screen with a task of its own: it opens a feature, or counts what the player has.
class BaseFuncButton : public GameBase {
public:
    void Validate() override;
    void Created() override;

    // What is collected flies into it, and it pulses. A button that isn't shown takes everything at once.
    engine::NewTween MoveInto(engine::Node* forMove);
    void TakeWithEffect(engine::Node* forMove, Callback<> callback);
    void TakePartsWithEffect(float delay, engine::Node* forMove, Callback<> callback);
    void Lift(bool isTop);

protected:
    virtual void OnClickButton() = 0;
    virtual void OnDownButton() {}
    virtual void OnUpButton() {}
    virtual engine::Node& GetMoveTarget() { return GetNode(); }

private:
    engine::NewTween Pulse();

    Ref<UIButton> Button; // the one on this node where nothing is said
    Vec3 moveTargetScale_;

    FIELDS(BaseFuncButton, GameBase, Button)
};

// The children of a collected thing that fly to the counter.
class FlyToUINeedCloneChildItem final : public GameBase {
public:
    const std::vector<Ref<engine::Node>>& GetNeedCloneTrans() const { return m_NeedClones; }

private:
    std::vector<Ref<engine::Node>> m_NeedClones;

    FIELDS(FlyToUINeedCloneChildItem, GameBase, m_NeedClones)
};

// Gives each kind of function button its own way to the one that is shown now:
//
//     class FuncButton_Gold final : public FuncButton<FuncButton_Gold> { ... FIELDS(FuncButton_Gold, BaseFuncButton) };
//     FuncButton_Gold::MoveToWithEffect(coin, {this, &X::Count});
template <class T, class Base = BaseFuncButton>
class FuncButton : public Base {
public:
    static T* Instance() { return instance_.Get(); }

    // Everything is well without a button, too: `callback` is called at once.
    static void MoveToWithEffect(engine::Node* forMove, Callback<> callback = {}) {
        instance_ ? instance_->TakeWithEffect(forMove, callback) : callback();
    }
    static void AnimOverMoveToWithEff(float delay, engine::Node* forMove, Callback<> callback = {}) {
        instance_ ? instance_->TakePartsWithEffect(delay, forMove, callback) : callback();
    }
    // In front of the pops, so that the player sees what he has; and back.
    static void SetFloatTop(bool isTop) {
        if (instance_) {
            instance_->Lift(isTop);
        }
    }

    void Shown() override {
        instance_ = static_cast<T*>(this);
        Base::Shown(); // which may hide it again
    }
    void Hidden() override {
        Base::Hidden();
        if (instance_.Id() == this->Id()) {
            instance_ = nullptr;
        }
    }

private:
    inline static Ref<T> instance_; // the last one shown
};

} // namespace cafe
