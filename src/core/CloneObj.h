#pragma once

#include "core/JsonUtil.h"

namespace cafe {
namespace detail {

// Is T a type without pointers and records, whose own copy therefore shares nothing?
template <class T>
constexpr bool IsPlain() {
    if constexpr (IsVectorType<T>::value) {
        return IsPlain<typename T::value_type>();
    } else if constexpr (IsMapType<T>::value) {
        return IsPlain<typename T::mapped_type>();
    } else {
        return !IsPointerType<T>::value && !engine::HasFields<T>;
    }
}

template <class T>
void Clone(const T& from, T& to) {
    if constexpr (IsPlain<T>()) {
        to = from;
    } else if constexpr (IsPointerType<T>::value) {
        to = from ? T(new typename T::element_type()) : T();
        if (from) {
            Clone(*from, *to);
        }
    } else if constexpr (IsVectorType<T>::value) {
        to.clear();
        to.resize(from.size());
        for (std::size_t i = 0; i < from.size(); ++i) {
            Clone(from[i], to[i]);
        }
    } else if constexpr (IsMapType<T>::value) {
        to.clear();
        for (const auto& [key, value] : from) {
            Clone(value, to.try_emplace(to.end(), key)->second);
        }
    } else {
        using namespace boost::describe;
        boost::mp11::mp_for_each<describe_members<T, mod_any_access | mod_inherited>>(
            [&](auto member) { Clone(from.*member.pointer, to.*member.pointer); });
    }
}

} // namespace detail

// A copy that shares nothing with the original, also behind pointers. It has what the record would have after being
// saved and read again: its fields. Every save begins with one.
template <class T>
T CloneObj(const T& cloneTarget) {
    T copy{};
    detail::Clone(cloneTarget, copy);
    return copy;
}

namespace EngineExtensions {
using cafe::CloneObj;
}

} // namespace cafe
