#pragma once

#include "engine/base/Object.h"
#include "engine/templates/Value.h"

#include <memory>

namespace engine {

class Animator;

// What the game does while an animator is in a state. Each animator has its own object for each state, as long as it
// lives, so the object's identity may name timers and routines. All steps run in the animator's own step.
class StateBehaviour : public Object {
public:
    virtual void OnEnter(Animator&) {}
    virtual void OnStep(Animator&) {} // each frame, from the one in which the state is entered
    virtual void OnExit(Animator&) {}

    // What controllers know of such a class.
    struct Type {
        std::string_view name;
        std::unique_ptr<StateBehaviour> (*make)(const Doc& fields, Node& node);
    };
    static const Type* Find(std::string_view name);
    static bool Register(Type type);

    FIELDS(StateBehaviour, Object)
};

// Stands once in the .cpp of each class that a controller may name: STATE_BEHAVIOUR(Expatriates_Exit);
#define STATE_BEHAVIOUR(Class)                                                                                         \
    [[maybe_unused]] static const bool kStateBehaviour##Class =                                                        \
        ::engine::StateBehaviour::Register({#Class, &::engine::detail::MakeStateBehaviour<Class>})

namespace detail {

template <class T>
std::unique_ptr<StateBehaviour> MakeStateBehaviour(const Doc& fields, Node& node) {
    auto made = std::make_unique<T>();
    for (const auto& [name, value] : fields.Members()) {
        bool known = false;
        ForEachField(*made, [&, &name = name, &value = value](std::string_view field, auto& member) {
            if (field == name || (field.ends_with('_') && field.substr(0, field.size() - 1) == name)) {
                known = true;
                value::Read(value, member, Filling{node, node});
            }
        });
        if (!known) {
            throw ContentMistake(value, "no field " + name);
        }
    }
    return made;
}

} // namespace detail
} // namespace engine
