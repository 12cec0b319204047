/*
 * Builds a Controller from a document, or from a single clip, and turns its names into indices
 * that the animator can use directly. The Reader takes the parameters and the common fade first,
 * because states refer to both, then the document itself as layer 0 and the entries of `layers`
 * after it. Within a layer the states are read before the transitions between them. Wrong names
 * and unknown words throw ContentMistake at the place in the document, so no half-read controller
 * is returned. Clips enter through AddMotion, which also collects the paths they move.
 */
#include "engine/anim/Controller.h"

#include "engine/anim/Animations.h"
#include "engine/templates/Value.h"

#include <algorithm>
#include <cctype>

namespace engine {
namespace {

// Compares hashes only, and the first match wins, so of two entries with the same name the later
// one is never found.
template <class List>
int IndexOf(const List& list, std::uint32_t hash) {
    for (std::size_t i = 0; i < list.size(); ++i) {
        if (list[i].hash == hash) {
            return static_cast<int>(i);
        }
    }
    return -1;
}

// Reads one controller.
class Reader {
public:
    Reader(std::string name, const Doc& doc) : doc_(doc) { out_.name = std::move(name); }

    Controller Read() {
        const Doc* const layers = doc_.Find("layers");
        if (const Doc* const parameters = doc_.Find("parameters")) {
            for (const auto& [name, start] : parameters->Members()) {
                AddParameter(name, start);
            }
        }
        if (const Doc* const fade = doc_.Find("fade")) {
            fade_ = static_cast<float>(value::Number(*fade));
        }
        // The document is its own base layer, so `states`, `any` and `start` may stand at the top
        // level.
        AddLayer("Base Layer", doc_);
        if (layers != nullptr) {
            for (const auto& [name, layer] : layers->Members()) {
                AddLayer(name, layer);
            }
        }
        return std::move(out_);
    }

private:
    // How a value is written tells its kind: 1.0, 1, yes, trigger.
    void AddParameter(const std::string& name, const Doc& start) {
        const std::string& text = value::ReadText(start);
        Controller::Parameter made{name, AnimationName::Hash(name), Controller::Kind::Trigger, 0};
        if (text == "yes" || text == "no" || text == "true" || text == "false") {
            made.kind = Controller::Kind::Bool;
            made.start = value::Truth(start) ? 1 : 0;
        } else if (text != "trigger") {
            // The point alone decides: 0.0 is a Float and 0 an Integer. A trigger keeps its start
            // of 0, which means not set.
            made.kind = text.find('.') == std::string::npos ? Controller::Kind::Integer : Controller::Kind::Float;
            made.start = value::Number(start);
        }
        out_.parameters.push_back(std::move(made));
    }

    int Parameter(const Doc& where, std::string_view name) const {
        const int found = out_.FindParameter(name);
        if (found < 0) {
            throw ContentMistake(where, Format("no parameter {}", name));
        }
        return found;
    }

    void AddLayer(const std::string& name, const Doc& doc) {
        Controller::Layer layer{name, AnimationName::Hash(name), 0, {}, {}};
        const Doc* const states = doc.Find("states");
        if (states == nullptr) {
            throw ContentMistake(doc, "a layer without states");
        }
        for (const Doc& state : states->Items()) { // a plain list: each plays the clip of its name
            layer.states.push_back(ReadState(value::ReadText(state), Doc()));
        }
        for (const auto& [state, description] : states->Members()) {
            layer.states.push_back(ReadState(state, description));
        }
        if (layer.states.empty()) {
            throw ContentMistake(*states, "a layer without states");
        }
        // Transitions wait until all states are known, so that one may lead to a state written
        // further down. Index i fits both lists, because the loop above added the states in the
        // order of the members.
        for (std::size_t i = 0; i < states->Members().size(); ++i) {
            if (const Doc* const to = states->Members()[i].second.Find("to")) {
                layer.states[i].transitions = ReadTransitions(*to, layer);
            }
        }
        if (const Doc* const any = doc.Find("any")) {
            layer.fromAny = ReadTransitions(*any, layer);
        }
        // Without `start`, the layer begins in its first state.
        if (const Doc* const start = doc.Find("start")) {
            layer.start = State(*start, value::ReadText(*start), layer);
        }
        for (const auto& [key, item] : doc.Members()) {
            if (key != "states" && key != "any" && key != "start" &&
                (&doc != &doc_ || (key != "parameters" && key != "layers" && key != "fade"))) {
                throw ContentMistake(item, "unknown word " + key);
            }
        }
        out_.layers.push_back(std::move(layer));
    }

    static int State(const Doc& where, std::string_view name, const Controller::Layer& layer) {
        const int found = layer.Find(name);
        if (found < 0) {
            throw ContentMistake(where, Format("no state {}", name));
        }
        return found;
    }

    Controller::State ReadState(const std::string& name, const Doc& doc) {
        Animations& animations = Animations::Get();
        // fade_ is the default for the state, and its own `fade` replaces it. The three values of
        // -1 and 1 before it mean no deciding parameter and normal speed.
        Controller::State state{name, AnimationName::Hash(name), {}, -1, 1, fade_, false, -1, {}, {}, {}};
        std::vector<Doc::Member> inner; // a clip that is written right here
        // A state written as plain text is short for one with just a `clip`.
        const Doc* clip = doc.IsText() ? &doc : nullptr;
        for (const auto& [key, item] : doc.Members()) {
            if (key == "clip") {
                clip = &item;
            } else if (key == "speed") {
                const std::string& text = value::ReadText(item);
                // A letter at the front means a parameter that gives the speed, anything else a
                // number. The cast is needed because isalpha is undefined for negative values.
                if (std::isalpha(static_cast<unsigned char>(text[0])) != 0) {
                    state.speedParameter = Parameter(item, text);
                } else {
                    state.speed = static_cast<float>(value::Number(item));
                }
            } else if (key == "fade") {
                state.fade = static_cast<float>(value::Number(item));
            } else if (key == "set") {
                for (const auto& [parameter, value] : item.Members()) {
                    const bool isTruth = value.Text() == "yes" || value.Text() == "no";
                    state.sets.emplace_back(Parameter(value, parameter),
                                            isTruth ? value::Truth(value) : value::Number(value));
                }
            } else if (key == "scattered") {
                state.scattered = value::Truth(item);
            } else if (const StateBehaviour::Type* const type = StateBehaviour::Find(key)) {
                state.code.push_back({type, item});
            } else if (AnimationClip::IsWord(key)) {
                inner.emplace_back(key, item);
            } else if (key != "to") {
                throw ContentMistake(item, "unknown word or state behaviour " + key);
            }
        }
        // The sources of a clip in order: a map of choices, a named clip, one written in the
        // state, and last a clip with the state's own name. If none of them is there, choices
        // stays empty and nothing plays.
        if (clip != nullptr && clip->IsMap()) {
            ReadChoices(*clip, state);
        } else if (clip != nullptr) {
            state.choices.push_back({0, out_.AddMotion(animations.Clip(*clip))});
        } else if (!inner.empty()) {
            Doc written = Doc::MakeMap(std::move(inner));
            // Gives the new map the place of the state, so that mistakes found in it point to the
            // right line.
            written.SetPlace(doc.File(), doc.Line());
            // A Motion holds only a pointer, so the clip is handed to Animations to keep instead
            // of staying a local.
            state.choices.push_back({0, out_.AddMotion(animations.Keep(AnimationClip::Read(name, written)))});
        } else if (animations.HasClip(name)) {
            state.choices.push_back({0, out_.AddMotion(animations.Clip(Doc::MakeText(name)))});
        }
        return state;
    }

    // {by: moveSpeed, 0: Person_Stand, 0.1: Person_Walk}
    void ReadChoices(const Doc& doc, Controller::State& state) {
        for (const auto& [from, item] : doc.Members()) {
            if (from == "by") {
                state.chooser = Parameter(item, value::ReadText(item));
            } else {
                const double value = value::Number(Doc::MakeText(from));
                state.choices.push_back({value, out_.AddMotion(Animations::Get().Clip(item))});
            }
        }
        if (state.chooser < 0 || state.choices.empty()) {
            throw ContentMistake(doc, "`by` and clips are expected");
        }
        // Animator::Choose takes the last choice reached, so they must ascend, in whatever order
        // they were written. Among equal numbers the stable sort keeps the written order, and the
        // later one wins.
        std::stable_sort(state.choices.begin(), state.choices.end(),
                         [](const auto& a, const auto& b) { return a.from < b.from; });
    }

    std::vector<Controller::Transition> ReadTransitions(const Doc& doc, const Controller::Layer& layer) const {
        std::vector<Controller::Transition> all;
        for (const auto& [target, when] : doc.Members()) {
            const int state = State(when, target, layer);
            // Each entry of a list becomes a transition of its own to the same target, so one that
            // holds is enough. Commas within an entry join conditions that must all hold.
            if (when.IsList()) { // any of these
                for (const Doc& one : when.Items()) {
                    all.push_back({state, ReadConditions(one)});
                }
            } else {
                all.push_back({state, ReadConditions(when)});
            }
        }
        return all;
    }

    // "Mood > 3, !Sitting, over"
    std::vector<Controller::Condition> ReadConditions(const Doc& doc) const {
        using Test = Controller::Condition::Test;
        // The longer signs come first because the search takes the first one contained in the
        // text. With `>` ahead of `>=`, "Mood>=3" would split into "Mood" and "=3".
        constexpr std::pair<std::string_view, Test> kTests[] = {
            {">=", Test::AtLeast}, {"<=", Test::AtMost}, {"!=", Test::Unequal}, {"==", Test::Equal},
            {">", Test::Greater},  {"<", Test::Less},    {"=", Test::Equal}};
        std::vector<Controller::Condition> all;
        std::string text = value::ReadText(doc);
        std::erase(text, ' ');
        for (std::size_t at = 0; at < text.size();) {
            // Without a further comma, find gives npos and min turns it into the length.
            // "Mood>3,!Sitting,over" is cut at 6, 15 and 20, and then `at` is 21 and the loop
            // ends.
            const std::size_t end = std::min(text.find(',', at), text.size());
            const std::string one = text.substr(at, end - at);
            at = end + 1;
            // Checked before the parameters, so the bare word `over` means the end of the clip
            // even if a parameter has that name.
            if (one == "over") {
                all.push_back({Test::Over});
                continue;
            }
            if (one.starts_with('!')) {
                all.push_back({Test::IsNot, Parameter(doc, one.substr(1))});
                continue;
            }
            const auto* const test = std::find_if(std::begin(kTests), std::end(kTests), [&](const auto& t) {
                return one.find(t.first) != std::string::npos;
            });
            if (test == std::end(kTests)) {
                all.push_back({Test::Is, Parameter(doc, one)});
                continue;
            }
            const std::size_t sign = one.find(test->first);
            Doc number = Doc::MakeText(one.substr(sign + test->first.size()));
            number.SetPlace(doc.File(), doc.Line());
            all.push_back({test->second, Parameter(doc, one.substr(0, sign)), value::Number(number)});
        }
        // An empty text would give a transition that holds at once, so it is refused.
        if (all.empty()) {
            throw ContentMistake(doc, "when?");
        }
        return all;
    }

    const Doc& doc_;
    Controller out_;
    float fade_ = 0;
};

} // namespace

int Controller::Layer::Find(const AnimationName& state) const {
    return IndexOf(states, state.hash);
}
int Controller::FindParameter(const AnimationName& parameter) const {
    return IndexOf(parameters, parameter.hash);
}
int Controller::FindLayer(const AnimationName& layer) const {
    return IndexOf(layers, layer.hash);
}

// Compares the text of the clip's name, not a hash. After Replace two motions can share a clip,
// and the lower index is returned.
int Controller::FindMotion(const AnimationName& clip) const {
    for (std::size_t i = 0; i < motions.size(); ++i) {
        if (motions[i].clip->name == clip.text) {
            return static_cast<int>(i);
        }
    }
    return -1;
}

// Gives the index of the clip's motion and adds one only if this very clip, by address, isn't
// there yet. The clip has to outlive the controller's use of it.
int Controller::AddMotion(const AnimationClip& clip) {
    for (std::size_t i = 0; i < motions.size(); ++i) {
        if (motions[i].clip == &clip) {
            return static_cast<int>(i);
        }
    }
    Motion motion{&clip, {}};
    for (const AnimationClip::Track& track : clip.tracks) {
        const auto known = std::find(paths.begin(), paths.end(), track.path);
        // An unknown path gets the index it is about to take at the end of the list. With paths
        // Body and Head, tracks for Head and Arm give parts 1 and 2. The index is taken before
        // push_back, which makes `known` invalid; it has to fit 16 bits.
        motion.parts.push_back(static_cast<std::uint16_t>(known - paths.begin()));
        if (known == paths.end()) {
            paths.push_back(track.path);
        }
    }
    motions.push_back(std::move(motion));
    return static_cast<int>(motions.size()) - 1;
}

// States refer to motions by index, so overwriting the entry changes the clip in all of them. A
// newly added entry also remains at the end of the list, and the old clip's paths stay.
void Controller::Replace(int motion, const AnimationClip& clip) {
    const int added = AddMotion(clip);
    motions[static_cast<std::size_t>(motion)] = motions[static_cast<std::size_t>(added)];
}

Controller Controller::Read(std::string name, const Doc& doc) {
    return Reader(std::move(name), doc).Read();
}

Controller Controller::Of(const AnimationClip& clip) {
    Controller controller;
    controller.name = clip.name;
    const int motion = controller.AddMotion(clip);
    // The single choice has no deciding parameter, so Animator::Choose always takes it; there is
    // no fade and the speed is 1.
    State state{clip.name, AnimationName::Hash(clip.name), {{0, motion}}, -1, 1, 0, false, -1, {}, {}, {}};
    controller.layers.push_back({"Base Layer", AnimationName::Hash("Base Layer"), 0, {}, {}});
    controller.layers[0].states.push_back(std::move(state));
    return controller;
}

} // namespace engine
