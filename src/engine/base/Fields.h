#pragma once

#include <boost/describe.hpp>

#include <string_view>
#include <type_traits>

// Names the members of a class, once, for templates, saved files and copies:
//
//     class Pop_Skin final : public PopBase {
//         Ref<Text> m_Left;
//         void Get();
//         FIELDS(Pop_Skin, PopBase, m_Left, Get)
//     };
//
// Methods may be named too: a template can then bind a button's click to them.
#define FIELDS(Class, Base, ...) BOOST_DESCRIBE_CLASS(Class, (Base), (), (), (__VA_ARGS__))

// The same for a plain record without a base.
#define RECORD(Class, ...) BOOST_DESCRIBE_CLASS(Class, (), (), (), (__VA_ARGS__))

// For an enum, after its definition: BOOST_DESCRIBE_ENUM(SortingLayer, Background, Default, UI)

namespace engine {

template <class T>
concept HasFields = boost::describe::has_describe_members<T>::value;

// Calls `visit(name, reference to the member)` for each field, those of base classes first, in the order of the list.
template <class T, class F>
void ForEachField(T& object, F&& visit) {
    using Plain = std::remove_const_t<T>;
    using Members =
        boost::describe::describe_members<Plain, boost::describe::mod_any_access | boost::describe::mod_inherited>;
    boost::mp11::mp_for_each<Members>(
        [&](auto member) { visit(std::string_view(member.name), object.*member.pointer); });
}

template <class E>
requires std::is_enum_v<E> std::string_view EnumName(E value) {
    return boost::describe::enum_to_string(value, "");
}

template <class E>
requires std::is_enum_v<E>
bool ParseEnum(std::string_view text, E& value) {
    bool found = false;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto member) {
        if (text == member.name) {
            value = member.value;
            found = true;
        }
    });
    return found;
}

} // namespace engine
