#pragma once

#include "engine/anim/Controller.h"
#include "engine/base/Callback.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/SortingGroup.h"
#include "engine/scene/Node.h"
#include "engine/time/Routine.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

// Plays the clips of a controller on its node and the children, and runs the code of the controller's states.
// Both happen in its own step, once a frame, also where nothing is drawn.
//
// Hidden, it stands still and ignores `Play`, but parameters can be set. Shown again it begins anew with the start
// state, as screens expect it, or goes on where it was (`keepsState`).
class Animator final : public Component {
public:
    static constexpr float kEnd = -1;

    // What each event of a clip calls, in addition to the method of that name on this node or above.
    Listeners<const std::string&> events;

    // ---- states. A layer is a number or a name; the first one is 0.
    // From a part of the clip on (times above 1 wrap where it loops); also when that state plays already.
    void Play(AnimationName state, int layer = 0, float normalizedTime = 0);
    void Play(AnimationName state, AnimationName layer, float normalizedTime = 0);
    // On the first layer that has such a state; false when none has.
    bool PlayAnywhere(AnimationName state, float normalizedTime = 0);
    // The current state of each layer at this moment; with speed 0 it stays there.
    void PlayAll(float normalizedTime);
    // Plays it so many seconds from now, or from the start of what is queued before it; with kEnd, when that is over.
    // `Play` and `Empty` forget what is queued on their layer.
    void Queue(AnimationName state, int layer = 0, float delay = kEnd);
    // No state plays there until the next is asked for, and what its clips have moved is as it was before them.
    void Empty(int layer = 0);

    bool HasState(AnimationName state, int layer = 0) const;
    bool IsPlaying(AnimationName state, int layer = 0) const;
    const std::string& StateName(int layer = 0) const; // empty on an empty layer
    const std::string& ClipName(int layer = 0) const;  // empty when none plays
    float ClipLength(int layer = 0) const;             // of the clip that plays now
    float NormalizedTime(int layer = 0) const;         // each loop counts 1
    bool IsOver(int layer = 0) const;                  // has reached the clip's end, or once in a loop

    float Speed() const { return speed_; }
    void SetSpeed(float speed) { speed_ = speed; }

    // ---- parameters. One that the controller doesn't have is named in the log, once.
    bool HasParameter(AnimationName name) const { return graph_ != nullptr && graph_->FindParameter(name) >= 0; }
    void SetBool(AnimationName name, bool value) { Set(name, value ? 1 : 0); }
    void SetInteger(AnimationName name, int value) { Set(name, value); }
    void SetFloat(AnimationName name, float value) { Set(name, static_cast<double>(value)); }
    void SetTrigger(AnimationName name) { Set(name, 1); } // until a transition has used it
    bool GetBool(AnimationName name) const { return Value(name) != 0; }
    int GetInteger(AnimationName name) const { return static_cast<int>(Value(name)); }
    float GetFloat(AnimationName name) const { return static_cast<float>(Value(name)); }

    // ---- clips of this animator; others that share the controller keep theirs
    float Length(std::string_view clip) const; // 0 when the controller has no such clip
    // Each time the clip gets there (kEnd: to its end).
    void AddEvent(std::string_view clip, float seconds, Callback<> callback);
    void ClearEvents(std::string_view clip); // also the written ones
    // The other clip plays wherever this one did.
    void Override(std::string_view clip, std::string_view other);

    void SetController(std::string name);
    // Looks for the children again, forgets all parameters, and begins anew.
    void Rebind();

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Step() override;

private:
    struct Part { // something that clips move
        Ref<Node> node;
        Ref<Graphic> graphic;
        Ref<AlphaGroup> group;
        Vec2 rest, put;               // where the node is without `move`, and where `move` has put it
        std::uint32_t remembered = 0; // a bit for each property that has a `Rest`
    };
    struct Queued {
        int state;
        float delay;
    };
    struct Rest { // what a property was before any clip moved it
        std::uint16_t part;
        Animated property;
        AnimationClip::Key key;
    };
    struct Run { // of a layer
        int state = 0, motion = -1;
        std::uint32_t entry = 0, entered = 0; // counts the starts of states, and those that code has heard of
        int coded = -1;                       // the state whose code runs
        std::uint64_t frame = 0;              // in which it was started
        double time = 0, shown = -1;
        int loops = 0;
        bool over = false;
        bool isEmpty = false;
        std::vector<Queued> queue;
        std::uint64_t queuedIn = 0; // the frame from which the first of them waits
        bool seen = false;          // in some pose, so that the next one may fade in from it
        float fade = 0, fadeLeft = 0;
        std::vector<std::array<float, 4>> before;                       // for each track: what it fades from
        std::vector<std::vector<std::unique_ptr<StateBehaviour>>> code; // by state
    };
    struct Added {
        int motion;
        double time;
        Callback<> callback;
    };

    void Load();
    void Bind();
    void Set(const AnimationName& name, double value);
    double Value(const AnimationName& name) const;
    int FindState(const AnimationName& state, int layer) const; // -1 when it can't be played
    const Run* RunOf(int layer) const;
    const AnimationClip* ClipOf(const Run& run) const;

    void Start(std::size_t layer, int state, float normalizedTime, bool fades);
    void Choose(Run& run, const Controller::State& state, bool restarts, bool fades);
    double OwnBeat() const;
    void StepLayer(std::size_t layer, float passed);
    void StepQueue(std::size_t layer, float passed);
    void Advance(Run& run, double passed);
    bool Enter(std::size_t layer);
    bool Follow(std::size_t layer);
    bool Holds(const Controller::Transition& transition, const Run& run) const;
    // Events after `from` up to `to`; false when one of them started something else.
    bool Fire(const Run& run, double from, double to);
    void Call(const AnimationClip::Event& event);

    void Show(Run& run, bool all);
    void Remember(const Controller::Motion& motion);
    void Restore(const Controller::Motion& motion);
    static std::array<float, 4> Read(Part& part, Animated property);
    static void Write(Part& part, Animated property, const std::array<float, 4>& value);
    static void Write(Part& part, Animated property, const AnimationClip::Key& key);

    std::string controller_, variant_;
    std::string start_; // the state of the first layer to begin with, in place of the controller's
    float speed_ = 1;
    bool keepsState_ = false;

    const Controller* graph_ = nullptr;
    std::unique_ptr<Controller> own_; // after an override
    std::vector<double> values_;      // of the parameters
    std::vector<Part> parts_;
    std::vector<Rest> rests_;
    std::vector<Run> runs_;
    std::vector<Added> added_;
    std::vector<int> cleared_; // motions whose written events are off
    std::vector<std::uint32_t> missing_;
    bool begins_ = true; // anew when shown

    FIELDS(Animator, Component, controller_, variant_, start_, speed_, keepsState_)
};

// To be waited for in a routine: the end of the state that plays now, or of the animator.
Until EndOf(Ref<Animator> animator, int layer = 0);

} // namespace engine
