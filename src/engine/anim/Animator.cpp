/*
 * Ties a node to its controller and answers what is asked from outside: playing and queueing
 * states, parameters, added events and replaced clips. Load makes a run for each layer and a value
 * for each parameter, Bind then finds the nodes that the clips move, and Shown starts the first
 * states. Runs, values and parts are indexed like the layers, parameters and paths of `graph_`, so
 * they must be renewed together with it. Without a graph there are no runs, which is why a run
 * that was found is enough to show that `graph_` can be used.
 */
#include "engine/anim/Animator.h"

#include "engine/anim/Animations.h"
#include "engine/base/Log.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace engine {

COMPONENT(Animator);

namespace {

// Names are returned by reference, so the empty answer has to outlive the call.
const std::string kNothing;

// "Head/Hat": the nearest Head below, and its child.
Node* FindPart(Node& top, std::string_view path) {
    if (path.empty()) {
        return &top;
    }
    // A path that fits directly from the top goes before any deeper search.
    if (Node* const direct = top.Find(path)) {
        return direct;
    }
    const std::size_t slash = path.find('/');
    // Only the first name is searched for at any depth. Of "Arms/Left/Hand", "Arms" may be far
    // below, but "Left/Hand" must then be found from there. Without a slash the first name is the
    // whole path.
    Node* const first = top.FindDeep(path.substr(0, slash));
    return first == nullptr || slash == std::string_view::npos ? first : first->Find(path.substr(slash + 1));
}

} // namespace

// ---- coming and going

void Animator::Created() {
    Load();
}

// Drops all that counts by the indexes of the old graph before the new one is used. `graph_` is
// set first, so it no longer points into `own_` when that is freed. `parts_` stays; Rebind clears
// it beforehand.
void Animator::Load() {
    graph_ = controller_.empty() ? nullptr : Animations::Get().FindController(controller_, variant_);
    own_.reset();
    added_.clear();
    cleared_.clear();
    values_.clear();
    runs_.clear();
    begins_ = true;
    if (graph_ == nullptr) {
        return;
    }
    for (const Controller::Parameter& parameter : graph_->parameters) {
        values_.push_back(parameter.start);
    }
    for (const Controller::Layer& layer : graph_->layers) {
        Run& run = runs_.emplace_back();
        for (const Controller::State& state : layer.states) {
            // Each state gets its list, even an empty one, so that `run.code` has the same indexes
            // as the states of the layer. Code that can't be made is logged and left out, and the
            // rest of the state still works.
            auto& code = run.code.emplace_back();
            for (const Controller::Code& each : state.code) {
                try {
                    code.push_back(each.type->make(each.fields, GetNode()));
                } catch (const ContentMistake& mistake) {
                    log::Error("animator", "{}: {}", GetNode().Path(), mistake.what());
                }
            }
        }
    }
    Bind();
}

// Needed after Load and after each Override, since another clip can bring new paths and more
// tracks.
void Animator::Bind() {
    std::size_t tracks = 0;
    for (const Controller::Motion& motion : graph_->motions) {
        tracks = std::max(tracks, motion.parts.size());
    }
    for (Run& run : runs_) {
        // Room for the motion with the most tracks, whichever plays: with motions of 3, 7 and 5
        // parts each run gets 7.
        run.before.resize(tracks);
    }
    parts_.resize(graph_->paths.size());
    for (std::size_t i = 0; i < parts_.size(); ++i) {
        Part& part = parts_[i];
        const std::string& path = graph_->paths[i];
        // A part that is already found keeps its `rest` and its remembered bits. Taking the
        // position again while a clip moves the node would make the moved place the rest. A path
        // without a node stays empty and is tried again at the next Bind.
        if (part.node) {
            continue;
        }
        Node* const node = FindPart(GetNode(), path);
        if (node != nullptr) {
            part = {node, node->Get<Graphic>(), node->Get<AlphaGroup>(), node->Anchored(), node->Anchored()};
        }
    }
}

void Animator::SetController(std::string name) {
    controller_ = std::move(name);
    Rebind();
}

// With `parts_` empty, Bind searches for every node again and takes its present position as the
// rest. If the animator isn't live, `begins_` stays set by Load and the start waits for Shown.
void Animator::Rebind() {
    parts_.clear();
    rests_.clear();
    Load();
    if (IsLive()) {
        Shown();
    }
}

void Animator::Shown() {
    // Without `begins_` the runs are left alone and go on from where they stood.
    if (!begins_ || graph_ == nullptr) {
        return;
    }
    begins_ = false;
    for (std::size_t i = 0; i < runs_.size(); ++i) {
        runs_[i].seen = false;
        runs_[i].queue.clear();
        // `start_` counts for the first layer only. If there is no such state, FindState warns and
        // the layer's own start is taken.
        const int chosen = i == 0 && !start_.empty() ? FindState(start_, 0) : -1;
        Start(i, chosen >= 0 ? chosen : graph_->layers[i].start, 0, false);
    }
}

// Switched off and on again by itself, an animator goes on; only with its node hidden the scene is over.
void Animator::Hidden() {
    // A start that is still due stays due, also with `keepsState_`, which only prevents a new one.
    begins_ = begins_ || (!keepsState_ && !GetNode().IsActive());
}

// ---- asked from outside

int Animator::FindState(const AnimationName& state, int layer) const {
    // No warning here: this is how a hidden animator quietly ignores Play and Queue. A wrong layer
    // or state on a live one is logged.
    if (!IsLive() || graph_ == nullptr) {
        return -1;
    }
    const int index = RunOf(layer) != nullptr ? graph_->layers[static_cast<std::size_t>(layer)].Find(state) : -1;
    if (index < 0) {
        log::Warning("animator", "{}: {} has no state {} on layer {}", GetNode().Path(), graph_->name, state.text,
                     layer);
    }
    return index;
}

void Animator::Play(AnimationName state, int layer, float normalizedTime) {
    if (const int index = FindState(state, layer); index >= 0) {
        // Cleared only when the state was found, so a wrong name leaves the queue as it was.
        runs_[static_cast<std::size_t>(layer)].queue.clear();
        Start(static_cast<std::size_t>(layer), index, normalizedTime, true);
    }
}

void Animator::Play(AnimationName state, AnimationName layer, float normalizedTime) {
    Play(state, graph_ != nullptr ? graph_->FindLayer(layer) : -1, normalizedTime);
}

bool Animator::PlayAnywhere(AnimationName state, float normalizedTime) {
    for (std::size_t i = 0; i < runs_.size(); ++i) {
        // HasState logs nothing, while Play would warn for each layer that lacks the state.
        if (HasState(state, static_cast<int>(i))) {
            Play(state, static_cast<int>(i), normalizedTime);
            return true;
        }
    }
    return false;
}

void Animator::PlayAll(float normalizedTime) {
    // The conditions are asked on each turn, so the loop ends if a start has hidden the animator
    // or changed its layers.
    for (std::size_t i = 0; i < runs_.size() && IsLive(); ++i) {
        if (!runs_[i].isEmpty) {
            Start(i, runs_[i].state, normalizedTime, false);
        }
    }
}

void Animator::Queue(AnimationName state, int layer, float delay) {
    if (const int index = FindState(state, layer); index >= 0) {
        Run& run = runs_[static_cast<std::size_t>(layer)];
        if (run.queue.empty()) {
            // Only the first in the queue sets the frame; a later one must not make it wait from
            // the beginning again.
            run.queuedIn = Clock::Get().FrameNumber();
        }
        run.queue.push_back({index, delay});
    }
}

// The run is stopped before its properties are restored, and the other layers are shown last, so
// that their values end up on top of the restored ones.
void Animator::Empty(int layer) {
    if (!IsLive() || RunOf(layer) == nullptr) {
        return;
    }
    Run& run = runs_[static_cast<std::size_t>(layer)];
    run.queue.clear();
    run.isEmpty = run.over = true;
    run.motion = -1;
    // Moves on though no state starts, so that it differs from `entered`, the last start that the
    // state's code has heard of.
    ++run.entry;
    // Goes through all states of the layer, not just the current one: a state that played earlier
    // may have moved something that the last one doesn't touch.
    for (const Controller::State& state : graph_->layers[static_cast<std::size_t>(layer)].states) {
        for (const Controller::Choice& choice : state.choices) {
            Restore(graph_->motions[static_cast<std::size_t>(choice.motion)]);
        }
    }
    for (Run& other : runs_) { // they may move the same things
        Show(other, true);
    }
}

// Null for a negative layer or one past the end. Callers check this before they index the layers
// of the graph, which are as many as the runs.
const Animator::Run* Animator::RunOf(int layer) const {
    return layer >= 0 && static_cast<std::size_t>(layer) < runs_.size() ? &runs_[static_cast<std::size_t>(layer)]
                                                                        : nullptr;
}

const AnimationClip* Animator::ClipOf(const Run& run) const {
    return run.motion >= 0 ? graph_->motions[static_cast<std::size_t>(run.motion)].clip : nullptr;
}

bool Animator::HasState(AnimationName state, int layer) const {
    return RunOf(layer) != nullptr && graph_->layers[static_cast<std::size_t>(layer)].Find(state) >= 0;
}

bool Animator::IsPlaying(AnimationName state, int layer) const {
    const Run* const run = RunOf(layer);
    // Empty leaves the old number in `state`, so `isEmpty` has to be asked as well.
    return run != nullptr && !run->isEmpty && graph_->layers[static_cast<std::size_t>(layer)].Find(state) == run->state;
}

const std::string& Animator::StateName(int layer) const {
    const Run* const run = RunOf(layer);
    return run != nullptr && !run->isEmpty
               ? graph_->layers[static_cast<std::size_t>(layer)].states[static_cast<std::size_t>(run->state)].name
               : kNothing;
}

const std::string& Animator::ClipName(int layer) const {
    const Run* const run = RunOf(layer);
    const AnimationClip* const clip = run != nullptr ? ClipOf(*run) : nullptr;
    return clip != nullptr ? clip->name : kNothing;
}

float Animator::ClipLength(int layer) const {
    const Run* const run = RunOf(layer);
    const AnimationClip* const clip = run != nullptr ? ClipOf(*run) : nullptr;
    return clip != nullptr ? clip->length : 0;
}

float Animator::NormalizedTime(int layer) const {
    const Run* const run = RunOf(layer);
    const float length = ClipLength(layer);
    // After 2 loops, at 0.3 seconds of a clip of 1.2, this is 2 + 0.25 = 2.25. A layer without a
    // clip, or with one of no length, counts as at its end.
    return run == nullptr ? 0 : length > 0 ? static_cast<float>(run->loops + run->time / length) : 1;
}

bool Animator::IsOver(int layer) const {
    const Run* const run = RunOf(layer);
    // A layer that doesn't exist is over, so that nothing waits for it forever.
    return run == nullptr || run->over;
}

// Keeps the name of the state that plays now and ends the wait as soon as another one plays, the
// clip is over, or the animator is hidden or gone. Since only names are compared, starting the
// same state anew doesn't end it.
Until EndOf(Ref<Animator> animator, int layer) {
    const std::string state = animator ? animator->StateName(layer) : "";
    return {[=] {
        return !animator || !animator->IsLive() || animator->IsOver(layer) || animator->StateName(layer) != state;
    }};
}

// ---- parameters

void Animator::Set(const AnimationName& name, double value) {
    // Also gives a controller that wasn't found another chance, as its bundle may have come since.
    if (graph_ == nullptr && !controller_.empty()) {
        Load(); // before it is shown for the first time
    }
    const int index = graph_ != nullptr ? graph_->FindParameter(name) : -1;
    if (index >= 0) {
        values_[static_cast<std::size_t>(index)] = value;
    } else if (std::find(missing_.begin(), missing_.end(), name.hash) == missing_.end()) {
        // The hash is kept and not the text, which is only a view and may be gone after the call.
        missing_.push_back(name.hash);
        log::Warning("animator", "{}: {} has no parameter {}", GetNode().Path(), controller_, name.text);
    }
}

// An unknown parameter reads as 0, so GetBool gives false, and nothing is logged.
double Animator::Value(const AnimationName& name) const {
    const int index = graph_ != nullptr ? graph_->FindParameter(name) : -1;
    return index >= 0 ? values_[static_cast<std::size_t>(index)] : 0;
}

// ---- clips of its own

float Animator::Length(std::string_view clip) const {
    const int motion = graph_ != nullptr ? graph_->FindMotion(clip) : -1;
    return motion >= 0 ? graph_->motions[static_cast<std::size_t>(motion)].clip->length : 0;
}

void Animator::AddEvent(std::string_view clip, float seconds, Callback<> callback) {
    const int motion = graph_ != nullptr ? graph_->FindMotion(clip) : -1;
    if (motion < 0) {
        log::Warning("animator", "{}: {} has no clip {}", GetNode().Path(), controller_, clip);
        return;
    }
    // The end is worked out here: for a clip of 0.8 seconds, `kEnd` is stored as 0.8.
    added_.push_back({motion, static_cast<double>(seconds == kEnd ? Length(clip) : seconds), std::move(callback)});
}

// An unknown clip gives -1, which no added event has, so nothing is erased. Events that are added
// afterwards are kept.
void Animator::ClearEvents(std::string_view clip) {
    const int motion = graph_ != nullptr ? graph_->FindMotion(clip) : -1;
    std::erase_if(added_, [&](const Added& added) { return added.motion == motion; });
    cleared_.push_back(motion);
}

void Animator::Override(std::string_view clip, std::string_view other) {
    const int motion = graph_ != nullptr ? graph_->FindMotion(clip) : -1;
    const AnimationClip* const found = Animations::Get().FindClip(other);
    if (motion < 0 || found == nullptr) {
        log::Warning("animator", "{}: {} can't replace {}", GetNode().Path(), other, clip);
        return;
    }
    // The graph belongs to Animations and is shared, so the first override makes a copy and later
    // ones change that. The copy has the same indexes, so runs and values still fit.
    if (!own_) {
        own_ = std::make_unique<Controller>(*graph_);
        graph_ = own_.get();
    }
    own_->Replace(motion, *found);
    Bind();
    // Comes after Bind, which finds the nodes of the new clip, and keeps what their properties
    // were so that Restore can bring it back.
    Remember(graph_->motions[static_cast<std::size_t>(motion)]);
    for (Run& run : runs_) {
        // -1 is the value of a run that hasn't been shown yet. Runs with this motion thus count as
        // not shown and don't keep the old clip's pose; their time goes on.
        run.shown = run.motion == motion ? -1 : run.shown;
    }
}

} // namespace engine
