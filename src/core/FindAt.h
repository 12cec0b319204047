#pragma once

#include <cstddef>
#include <utility>

namespace cafe {

// The item at that place, counted from 0. Null: the list has no such place.
template <class List>
auto* FindAt(List& list, int index) {
    return index >= 0 && std::cmp_less(index, list.size()) ? &list[static_cast<std::size_t>(index)] : nullptr;
}

} // namespace cafe
