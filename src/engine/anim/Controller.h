#pragma once

#include "engine/anim/AnimationClip.h"
#include "engine/anim/AnimationName.h"
#include "engine/anim/StateBehaviour.h"

#include <string>
#include <utility>
#include <vector>

namespace engine {

// States, what plays in them, and when one leads to another. Written beside the clips; shared by all animators that
// follow it:
//
//     Person:
//       parameters: {moveSpeed: 0.0, Sitting: no, Hit: trigger}
//       fade: 0.12
//       states:
//         Idle: Person_Stand
//         Sit:  {clip: Person_Sit, to: {Idle: "!Sitting"}}
//         Win:  {to: {Idle: over}}
//       any: {Hurt: Hit}
struct Controller {
    enum class Kind : std::uint8_t { Float, Integer, Bool, Trigger };
    struct Parameter {
        std::string name;
        std::uint32_t hash;
        Kind kind;
        double start;
    };
    struct Condition {
        enum class Test : std::uint8_t { Is, IsNot, Less, Greater, AtLeast, AtMost, Equal, Unequal, Over };
        Test test;
        int parameter = -1;
        double value = 0;
    };
    struct Transition {
        int target;
        std::vector<Condition> conditions; // all of them
    };
    // A clip, as this controller plays it.
    struct Motion {
        const AnimationClip* clip;
        std::vector<std::uint16_t> parts; // for each track: which of `paths`
    };
    struct Choice {
        double from; // of the parameter that decides
        int motion;
    };
    struct Code {
        const StateBehaviour::Type* type;
        Doc fields;
    };
    struct State {
        std::string name;
        std::uint32_t hash;
        std::vector<Choice> choices; // none: nothing plays; the last one that is reached by the parameter plays
        int chooser = -1;
        float speed = 1, fade = 0;
        bool scattered = false; // begins somewhere in its clip, so that a crowd doesn't move in step
        int speedParameter = -1;
        std::vector<std::pair<int, double>> sets; // parameters and their values, when it begins
        std::vector<Transition> transitions;
        std::vector<Code> code;
    };
    struct Layer {
        std::string name;
        std::uint32_t hash;
        int start = 0;
        std::vector<State> states;
        std::vector<Transition> fromAny;

        int Find(const AnimationName& state) const; // -1: none
    };

    std::string name;
    std::vector<Parameter> parameters;
    std::vector<Motion> motions;
    std::vector<Layer> layers;
    std::vector<std::string> paths; // of all children that any clip moves

    int FindParameter(const AnimationName& parameter) const;
    int FindLayer(const AnimationName& layer) const;
    int FindMotion(const AnimationName& clip) const;
    int AddMotion(const AnimationClip& clip);
    void Replace(int motion, const AnimationClip& clip);

    // Throws ContentMistake.
    static Controller Read(std::string name, const Doc& doc);
    // One state that plays one clip.
    static Controller Of(const AnimationClip& clip);
};

} // namespace engine
