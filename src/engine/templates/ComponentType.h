/*
 * Turns a described C++ class into a table that templates can use without knowing the class.
 * `COMPONENT` runs `Describe` while the program starts; that walks the class's Boost.Describe
 * members and wraps each field and method in a plain function that casts the component back to its
 * class. Later a field is read from a document, copied between components or a method called
 * through that table.
 */
#pragma once

#include "engine/templates/Value.h"

#include <functional>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace engine {

// Finds the counterparts when a living branch is copied.
using Counterparts = std::unordered_map<const Object*, Object*>;

// What templates know of a component class: its name, fields and methods.
struct ComponentType {
    struct Field {
        std::string_view name; // without the engine's trailing underscore
        void (*read)(Component& component, const Doc& doc, const Filling& filling);
        void (*copy)(const Component& from, Component& to, const Counterparts& counterparts);
    };
    struct Method {
        std::string_view name;
        void (*call)(Component& component, const Doc& argument);
    };

    std::string_view name;
    // Adds a new component of this class to the node and returns it.
    Component& (*add)(Node& node);
    std::vector<Field> fields;
    std::vector<Method> methods;

    const Field* FindField(std::string_view field) const;
    const Method* FindMethod(std::string_view method) const;

    static const ComponentType* Find(std::string_view name);
    static const ComponentType* Of(const Component& component);
    // False when the name is taken; the first registration then stays. The result exists so that a
    // static can be initialized with the call.
    static bool Register(ComponentType type, std::type_index index);
};

// Stands once in the .cpp of each component class that a template may use: COMPONENT(Pop_Skin);
#define COMPONENT(Class)                                                                                               \
    [[maybe_unused]] static const bool kRegistered##Class =                                                            \
        ::engine::ComponentType::Register(::engine::detail::Describe<Class>(#Class), typeid(Class))

namespace detail {

// Copies by kind: references are redirected into the new branch, lists go element by element,
// listeners look up their owners, and the rest is assigned. A type that fits none of these is left
// as it is in `to`.
template <class T>
void CopyField(const T& from, T& to, const Counterparts& counterparts) {
    if constexpr (value::IsRef<T>::value) {
        const auto found = counterparts.find(from.Get());
        // A target outside the copied branch has no counterpart, so the copy goes on pointing at
        // the same object; so does a null reference stay null.
        to = found == counterparts.end() ? from : T(dynamic_cast<typename value::IsRef<T>::Target*>(found->second));
    } else if constexpr (value::IsVector<T>::value) {
        to.resize(from.size());
        for (std::size_t i = 0; i < from.size(); ++i) {
            CopyField(from[i], to[i], counterparts);
        }
    } else if constexpr (std::is_same_v<T, Listeners<>>) {
        to.CopyFrom(from, [&](const Object* owner) {
            const auto found = counterparts.find(owner);
            return found == counterparts.end() ? nullptr : found->second;
        });
    } else if constexpr (std::is_copy_assignable_v<T>) {
        // The assignment also brings members that aren't described; the described ones are then
        // gone over again, since their references still point into the original.
        to = from;
        if constexpr (HasFields<T>) { // a record may point to something, too
            using namespace boost::describe;
            boost::mp11::mp_for_each<describe_members<T, mod_any_access | mod_inherited>>(
                [&](auto member) { CopyField(from.*member.pointer, to.*member.pointer, counterparts); });
        }
    }
}

template <class T, class Base, class... Argument>
void CallMethod(T& component, void (Base::*method)(Argument...), const Doc& argument) {
    if constexpr (sizeof...(Argument) == 0) {
        (component.*method)();
    } else {
        // The parameters are read into default-made values first. Each is read from the whole
        // argument, so two parameters would both see the same document.
        std::tuple<std::remove_cvref_t<Argument>...> values;
        const Filling filling{component.GetNode(), component.GetNode()};
        std::apply([&](auto&... each) { (value::Read(argument, each, filling), ...); }, values);
        std::apply([&](auto&... each) { (component.*method)(each...); }, values);
    }
}

template <class T>
ComponentType Describe(std::string_view name) {
    using namespace boost::describe;
    ComponentType type{name, [](Node& node) -> Component& { return node.Add<T>(); }, {}, {}};
    boost::mp11::mp_for_each<describe_members<T, mod_any_access | mod_inherited>>([&](auto member) {
        using Member = decltype(member);
        // A member `started_` is thus listed as `started`.
        std::string_view field = member.name;
        if (field.ends_with('_')) {
            field.remove_suffix(1);
        }
        // These lambdas capture nothing, or they couldn't become plain function pointers; the
        // member comes in through its type. The casts aren't checked, so a component must be of
        // the class its table describes.
        type.fields.push_back({field,
                               [](Component& component, const Doc& doc, const Filling& filling) {
                                   value::Read(doc, static_cast<T&>(component).*Member::pointer, filling);
                               },
                               [](const Component& from, Component& to, const Counterparts& counterparts) {
                                   CopyField(static_cast<const T&>(from).*Member::pointer,
                                             static_cast<T&>(to).*Member::pointer, counterparts);
                               }});
    });
    boost::mp11::mp_for_each<describe_members<T, mod_any_access | mod_inherited | mod_function>>([&](auto member) {
        using Member = decltype(member);
        type.methods.push_back({member.name, [](Component& component, const Doc& argument) {
                                    CallMethod(static_cast<T&>(component), Member::pointer, argument);
                                }});
    });
    return type;
}

} // namespace detail
} // namespace engine
