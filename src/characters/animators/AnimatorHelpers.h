#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/anim/StateBehaviour.h"

#include <string>

// Small pieces that templates put between animations and the game.
namespace cafe {

// Hands an event of a clip on to whoever has asked for it.
class AnimationEventCall final : public BaseMonoClass {
public:
    Callback<> OnCall;

    void EventCall() { OnCall(); }
    // Plays that state first.
    void EventCallClipNameArg(const std::string& arg);

private:
    Ref<engine::Animator> m_Animator;

    FIELDS(AnimationEventCall, BaseMonoClass, m_Animator, EventCall, EventCallClipNameArg)
};

struct AnimatorClipsOverriderSetting {
    std::string originClipName, newClip;
    RECORD(AnimatorClipsOverriderSetting, originClipName, newClip)
};

// Gives one animator other clips than the rest that share its controller have.
class AnimatorClipsOverrider final : public BaseMonoClass {
public:
    void Shown() override;

private:
    Ref<engine::Animator> animator; // the one on its node where none is named
    std::vector<AnimatorClipsOverriderSetting> settings;
    bool Inited = false;

    FIELDS(AnimatorClipsOverrider, BaseMonoClass, animator, settings)
};

// Tells once that a state has begun, and once that it is over.
class AnimatorStateCompleteLsnBehaviour final : public engine::StateBehaviour {
public:
    Listeners<> onStart, onExit;

    void OnEnter(engine::Animator& animator) override;
    void OnExit(engine::Animator& animator) override;

private:
    bool isEnter = false;

    FIELDS(AnimatorStateCompleteLsnBehaviour, StateBehaviour, onStart, onExit)
};

} // namespace cafe
