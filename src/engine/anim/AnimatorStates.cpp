/*
 * Decides which state each layer is in, moves its time on, and calls the events and state code
 * that fall due. Step runs the layers in order, and StepLayer takes one through its queue, the
 * choice of clip, the passing of time, the transitions, the state's code and finally Show. Start
 * changes the state and raises run.entry; Enter later tells the state code about it and copies
 * that number to run.entered. Since events and state code may start another state or end the
 * animator, callers compare run.entry with the number they noted and check IsLive before they go
 * on.
 */
#include "engine/anim/Animator.h"

#include "engine/base/Log.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <utility>

namespace engine {
namespace {

constexpr double kTiny = 1e-5; // 0.5 s are 30 frames, whatever the rounding

// An error in the game's code ends this call, not the animation.
template <class F>
void Guarded(const Node& node, F&& call) {
    // Only exceptions derived from std::exception are caught; they are logged with the path of the
    // node.
    try {
        call();
    } catch (const std::exception& e) {
        log::Error("animator", "{}: {}", node.Path(), e.what());
    }
}

} // namespace

// ---- from state to state

void Animator::Start(std::size_t layer, int state, float normalizedTime, bool fades) {
    Run& run = runs_[layer];
    const Controller::State& entered = graph_->layers[layer].states[static_cast<std::size_t>(state)];
    // Entering the same state again keeps this false, so the clip isn't chosen afresh and a
    // scattered state doesn't jump to its own beat.
    const bool isNew = state != run.state || run.entry == 0 || run.isEmpty;
    run.isEmpty = false;
    run.state = state;
    ++run.entry;
    // These come before Choose, because the parameter that picks the clip may be among them.
    for (const auto& [parameter, value] : entered.sets) {
        values_[static_cast<std::size_t>(parameter)] = value;
    }
    // StepLayer compares this with the current frame and doesn't move time on in the frame of the
    // start, so the opening pose is seen.
    run.frame = Clock::Get().FrameNumber();
    // Before its first step a run has shown nothing to fade from, so it begins at full weight.
    Choose(run, entered, isNew, fades && run.seen);
    const AnimationClip* const clip = ClipOf(run);
    const double length = clip != nullptr ? static_cast<double>(clip->length) : 0;
    auto part = static_cast<double>(normalizedTime);
    if (entered.scattered && isNew) {
        part += OwnBeat();
    }
    // A looping clip keeps the fraction, so 1.25 begins at 0.25 of the length; other clips stop at
    // their ends, so 1.25 becomes 1.
    part = clip != nullptr && clip->loop ? part - std::floor(part) : std::clamp(part, 0.0, 1.0);
    run.time = part * length;
    run.loops = 0;
    // A state without a clip is over at once, which lets a transition on `over` leave it at the
    // next check.
    run.over = run.time + kTiny >= length && (clip == nullptr || !clip->loop);
    Show(run, true);
}

// The part of a clip where this animator begins when a crowd shouldn't move in step: no two neighbours are close.
double Animator::OwnBeat() const {
    const double beat = static_cast<double>(GetNode().Number()) * 0.618034;
    return beat - std::floor(beat);
}

// The clip that fits the parameter now.
void Animator::Choose(Run& run, const Controller::State& state, bool restarts, bool fades) {
    int motion = state.choices.empty() ? -1 : state.choices[0].motion;
    for (const Controller::Choice& choice : state.choices) {
        // The choices are sorted by `from`, so the last one reached wins. With clips from 0 and
        // 0.1, a parameter of 0.05 takes the first and 0.1 the second; below the lowest `from` the
        // first one still plays.
        if (state.chooser >= 0 && choice.from <= values_[static_cast<std::size_t>(state.chooser)] + kTiny) {
            motion = choice.motion;
        }
    }
    if (motion == run.motion && !restarts) {
        return;
    }
    run.motion = motion;
    run.fade = run.fadeLeft = fades && motion >= 0 ? state.fade : 0;
    if (motion < 0) {
        return;
    }
    const Controller::Motion& next = graph_->motions[static_cast<std::size_t>(motion)];
    if (std::any_of(next.parts.begin(), next.parts.end(), [&](std::uint16_t part) { return !parts_[part].node; })) {
        Bind(); // perhaps it has come meanwhile
    }
    // Has to come before anything of the new motion is written, or the saved values would be
    // animated ones.
    Remember(next);
    for (std::size_t i = 0; i < next.parts.size() && run.fade > 0; ++i) {
        // Takes the values as they stand now, even halfway through another fade, so the new fade
        // begins without a jump.
        run.before[i] = Read(parts_[next.parts[i]], next.clip->tracks[i].property);
    }
}

void Animator::Step() {
    const float passed = Clock::Get().Delta();
    for (std::size_t i = 0; i < runs_.size() && IsLive(); ++i) {
        StepLayer(i, passed);
    }
}

void Animator::StepLayer(std::size_t layer, float passed) {
    Run& run = runs_[layer];
    run.seen = true;
    if (!run.queue.empty()) {
        StepQueue(layer, passed);
    }
    // Start may have been called outside the step, or by the queue just above; the state code
    // hears of it here, before time moves on.
    if ((run.entered != run.entry && !Enter(layer)) || run.isEmpty) {
        return;
    }
    const Controller::State& state = graph_->layers[layer].states[static_cast<std::size_t>(run.state)];
    if (state.choices.size() > 1) {
        const int before = run.motion;
        Choose(run, state, false, true);
        if (run.motion != before) {
            run.time = state.scattered ? OwnBeat() * static_cast<double>(ClipOf(run)->length) : 0;
            // Makes Show write the whole new clip, including its single-key tracks.
            run.shown = -1;
        }
    }
    if (run.frame != Clock::Get().FrameNumber()) {
        const float speed =
            speed_ * (state.speedParameter < 0
                          ? state.speed
                          : static_cast<float>(values_[static_cast<std::size_t>(state.speedParameter)]));
        // Fades run on unscaled time: neither the speed of the animator nor that of the state
        // changes how long they last.
        run.fadeLeft = std::max(0.0F, run.fadeLeft - passed);
        const std::uint32_t entry = run.entry;
        Advance(run, static_cast<double>(passed * std::max(0.0F, speed)));
        if (!IsLive() || run.entry != entry) {
            return; // an event has started something else
        }
    }
    // A new state is entered in the same step, so its OnStep and its pose follow at once.
    if (Follow(layer) && !Enter(layer)) {
        return;
    }
    const auto& code = run.code[static_cast<std::size_t>(run.state)];
    // Stops as soon as one of them starts another state, since `code` belongs to the state that
    // was current before the loop.
    for (std::size_t i = 0; i < code.size() && run.entered == run.entry && IsLive(); ++i) {
        Guarded(GetNode(), [&] { code[i]->OnStep(*this); });
    }
    if (IsLive()) {
        Show(run, false);
    }
}

void Animator::StepQueue(std::size_t layer, float passed) {
    Run& run = runs_[layer];
    Queued& next = run.queue.front();
    const bool waitsForEnd = next.delay == kEnd;
    // Only the front entry counts down, and not in the frame it was queued. At speed 2, a delay of
    // 0.5 is down to 0.3 after 0.1 s.
    if (!waitsForEnd && run.queuedIn != Clock::Get().FrameNumber()) {
        next.delay = std::max(0.0F, next.delay - passed * std::max(0.0F, speed_));
    }
    if (waitsForEnd ? run.over : static_cast<double>(next.delay) <= kTiny) {
        // Copied out first, because `next` refers into the queue and is gone after the erase.
        const int state = next.state;
        run.queue.erase(run.queue.begin());
        Start(layer, state, 0, true);
    }
}

void Animator::Advance(Run& run, double passed) {
    const AnimationClip* const clip = ClipOf(run);
    const double length = clip != nullptr ? static_cast<double>(clip->length) : 0;
    if (length <= 0) {
        run.over = true;
        return;
    }
    double from = run.time, to = run.time + passed;
    if (clip->loop) {
        // One turn for each completed pass, so a long frame skips no events. With length 1, from
        // 0.9 and 1.3 passed, `to` is 2.2: the turns fire what lies after 0.9 up to 1, then a
        // whole pass, and 0.2 is left for the call below.
        while (to + kTiny >= length) {
            ++run.loops;
            run.over = true;
            run.time = 0;
            if (!Fire(run, from, length)) {
                return;
            }
            from = -2 * kTiny; // the next pass begins with what happens at 0
            // The tolerance may end a pass slightly early, which would leave a time below 0.
            to = std::max(0.0, to - length);
        }
    } else if (to + kTiny >= length) {
        to = length;
        run.over = true;
    }
    run.time = to;
    // A clip that rests at its end has `to` equal to `from`, so its last event isn't called again.
    if (to > from) {
        Fire(run, from, to);
    }
}

// Tells the code of the states that one ends and another begins; false when that has led elsewhere already.
bool Animator::Enter(std::size_t layer) {
    Run& run = runs_[layer];
    const std::uint32_t entry = run.entry;
    // Marked before any code runs, so a Start from within that code is seen as a new entry.
    run.entered = entry;
    // run.coded is the state whose code was last told. States passed through between two calls of
    // Enter are skipped, and a state that restarts gets OnExit and then OnEnter.
    const int left = std::exchange(run.coded, run.isEmpty ? -1 : run.state);
    const auto tell = [&](int state, void (StateBehaviour::*step)(Animator&)) {
        const auto& code = run.code[static_cast<std::size_t>(state)];
        for (std::size_t i = 0; i < code.size(); ++i) {
            Guarded(GetNode(), [&] { ((*code[i]).*step)(*this); });
        }
    };
    if (left >= 0) {
        tell(left, &StateBehaviour::OnExit);
    }
    if (run.entry == entry && IsLive() && !run.isEmpty) {
        tell(run.coded, &StateBehaviour::OnEnter);
    }
    // Advance leaves out events at its starting time, so those that lie exactly there are called
    // here.
    return run.entry == entry && IsLive() && Fire(run, run.time - 2 * kTiny, run.time);
}

bool Animator::Follow(std::size_t layer) {
    const Controller::Layer& graph = graph_->layers[layer];
    const Run& run = runs_[layer];
    const Controller::Transition* taken = nullptr;
    for (const Controller::Transition& transition : graph.fromAny) {
        // These come before the state's own transitions but can't lead to the state that already
        // plays; a state's own transition can.
        if (taken == nullptr && transition.target != run.state && Holds(transition, run)) {
            taken = &transition;
        }
    }
    for (const Controller::Transition& transition : graph.states[static_cast<std::size_t>(run.state)].transitions) {
        if (taken == nullptr && Holds(transition, run)) {
            taken = &transition;
        }
    }
    if (taken == nullptr) {
        return false;
    }
    for (const Controller::Condition& condition : taken->conditions) {
        const auto parameter = static_cast<std::size_t>(condition.parameter);
        if (condition.parameter >= 0 && graph_->parameters[parameter].kind == Controller::Kind::Trigger) {
            // Only the triggers named by the taken transition are used up. The values are shared
            // by the layers, so a later layer finds them at 0 in the same step.
            values_[parameter] = 0;
        }
    }
    Start(layer, taken->target, 0, true);
    return true;
}

bool Animator::Holds(const Controller::Transition& transition, const Run& run) const {
    using Test = Controller::Condition::Test;
    // The first condition that fails decides; a transition without conditions holds.
    for (const Controller::Condition& condition : transition.conditions) {
        const double value = condition.parameter >= 0 ? values_[static_cast<std::size_t>(condition.parameter)] : 0;
        const double wanted = condition.value;
        const bool holds = condition.test == Test::Is        ? value != 0
                           : condition.test == Test::IsNot   ? value == 0
                           : condition.test == Test::Less    ? value < wanted
                           : condition.test == Test::Greater ? value > wanted
                           : condition.test == Test::AtLeast ? value >= wanted
                           : condition.test == Test::AtMost  ? value <= wanted
                           : condition.test == Test::Equal   ? value == wanted
                           : condition.test == Test::Unequal ? value != wanted
                                                             : run.over;
        if (!holds) {
            return false;
        }
    }
    return true;
}

// ---- events

bool Animator::Fire(const Run& run, double from, double to) {
    const AnimationClip* const clip = ClipOf(run);
    const std::uint32_t entry = run.entry;
    const int motion = run.motion;
    const auto isDue = [&](double time) { return time > from + kTiny && time <= to + kTiny; };
    if (clip != nullptr && !clip->events.empty() &&
        std::find(cleared_.begin(), cleared_.end(), motion) == cleared_.end()) {
        for (const AnimationClip::Event& event : clip->events) {
            if (isDue(static_cast<double>(event.time))) {
                Call(event);
                if (!IsLive() || run.entry != entry) {
                    return false;
                }
            }
        }
    }
    for (std::size_t i = 0; i < added_.size(); ++i) {
        if (added_[i].motion == motion && isDue(added_[i].time)) {
            added_[i].callback();
            if (!IsLive() || run.entry != entry) {
                return false;
            }
        }
    }
    return true;
}

void Animator::Call(const AnimationClip::Event& event) {
    events(event.method);
    // Looks on its own node first and then up through the parents. The first component that has
    // the method and isn't gone takes the call, and nobody else gets it; if none is found, nothing
    // more happens.
    for (const Node* node = &GetNode(); node != nullptr; node = node->Parent()) {
        for (const auto& component : node->Components()) {
            const ComponentType* const type = ComponentType::Of(*component);
            const ComponentType::Method* const method = type != nullptr ? type->FindMethod(event.method) : nullptr;
            if (method != nullptr && !component->IsGone()) {
                Guarded(GetNode(), [&] { method->call(*component, Doc::MakeText(event.argument)); });
                return;
            }
        }
    }
}

} // namespace engine
