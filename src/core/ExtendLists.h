#pragma once

#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "engine/base/Random.h"

#include <array>
#include <ranges>

// Operations on lists of any kind: vectors, arrays, and the lists in records of tables.
namespace cafe::ExtendMethods {

template <class List>
using ItemOf = std::remove_cvref_t<decltype(*std::begin(std::declval<const List&>()))>;

template <class List>
int CountOf(const List& list) {
    return static_cast<int>(std::size(list));
}

template <class List, class F>
auto Select(const List& list, F select) {
    std::vector<std::remove_cvref_t<decltype(select(*std::begin(list)))>> selected;
    for (const auto& item : list) {
        selected.push_back(select(item));
    }
    return selected;
}

template <class List, class F>
std::vector<ItemOf<List>> Where(const List& list, F condition) {
    std::vector<ItemOf<List>> found;
    for (const auto& item : list) {
        if (condition(item)) {
            found.push_back(item);
        }
    }
    return found;
}

// The rows of a grid. With `appendNul` the last one is filled up with empty items.
template <class List>
std::vector<std::vector<ItemOf<List>>> CastSplit(const List& list, int splitLen, bool appendNul = false) {
    std::vector<std::vector<ItemOf<List>>> rows;
    for (const auto& item : list) {
        if (rows.empty() || CountOf(rows.back()) >= splitLen) {
            rows.emplace_back();
        }
        rows.back().push_back(item);
    }
    if (appendNul && !rows.empty() && CountOf(rows.back()) < splitLen) {
        rows.back().resize(static_cast<std::size_t>(splitLen));
    }
    return rows;
}

template <class T, class F>
std::vector<T>& Expand(std::vector<T>& list, int toCapacity, F make) {
    while (CountOf(list) < toCapacity) {
        list.push_back(make());
    }
    return list;
}

// Smallest first; equals stay as they are.
template <class List, class F>
List& OrderBy(List& list, F getOrder) {
    std::stable_sort(std::begin(list), std::end(list),
                     [&](const auto& a, const auto& b) { return getOrder(a) < getOrder(b); });
    return list;
}

// In a rising list of thresholds: the next one above a value, or the last one. Nothing for an empty list.
template <class List, class T, class F>
ItemOf<List> Next(const List& list, const T& value, F isLess) {
    ItemOf<List> next{};
    for (const auto& item : list) {
        next = item;
        if (isLess(value, item)) {
            break;
        }
    }
    return next;
}

// Where an item belongs in a list that rises by a whole number; -1 for an empty list.
template <class List, class T, class F>
int GetIndex(const List& orderList, const T& insert, F getCompare) {
    if (CountOf(orderList) == 0) {
        LLog::e("ExtendFunc GetIndex", "orderList.Count==0");
        return -1;
    }
    int index = 0;
    for (const auto& item : orderList) {
        if (getCompare(item) >= getCompare(insert)) {
            break;
        }
        ++index;
    }
    return index;
}

// The member so many places after `origin`, by value. Where there are fewer, `origin` itself.
template <class T>
T GetNextEnum(T origin, int next = 1) {
    std::vector<T> above;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<T>>([&](auto member) {
        if (member.value > origin) {
            above.push_back(member.value);
        }
    });
    std::ranges::sort(above);
    const auto place = static_cast<std::size_t>(std::max(next, 1) - 1);
    return place < above.size() ? above[place] : origin;
}

template <class List>
ItemOf<List> Last(const List& list, ItemOf<List> defaultValue = {}) {
    return CountOf(list) == 0 ? defaultValue : *std::prev(std::end(list));
}

// "3,1,2"; what is empty at the end is left out.
template <class List>
std::string GetString(const List& list, char split) {
    std::string text;
    for (const auto& item : list) {
        text += Format("{}{}", item, split);
    }
    text.erase(text.find_last_not_of(split) + 1);
    return text;
}

template <class Map, class Key>
typename Map::mapped_type TryGetValueSafely(const Map& dic, const Key& key,
                                            typename Map::mapped_type defaultValue = {}) {
    const auto found = dic.find(key);
    return found == dic.end() ? defaultValue : found->second;
}

// What isn't there yet is made and kept.
template <class Map, class Key, class F>
typename Map::mapped_type& TryGetOrNewDicValue(Map& dic, const Key& key, F newHandler) {
    const auto found = dic.find(key);
    return found == dic.end() ? dic.emplace(key, newHandler()).first->second : found->second;
}

// ---- by chance

// Nothing from an empty list.
template <class List>
ItemOf<List> GetRandElement(const List& list) {
    return CountOf(list) == 0 ? ItemOf<List>{} : *(std::begin(list) + engine::Random::Get().Int(0, CountOf(list)));
}

// Different ones; perhaps fewer than wanted.
template <class List>
std::vector<ItemOf<List>> GetRandElement(const List& list, int num) {
    std::vector<ItemOf<List>> found;
    for (int draw = 0; draw < 50 && CountOf(list) > 0 && CountOf(found) < num; ++draw) {
        ItemOf<List> item = GetRandElement(list);
        if (std::ranges::find(found, item) == found.end()) {
            found.push_back(std::move(item));
        }
    }
    return found;
}

// A whole number from the lower of two up to, but not including, the higher one.
template <class List>
int RandStr2Int(const List& str2) {
    if (CountOf(str2) != 2) {
        LLog::e("", Format("RandStr2Float 遇到长度不为2的数组 {}", CountOf(str2)));
    }
    std::array<int, 2> ends{};
    std::size_t place = 0;
    for (const auto& text : str2) {
        if (place < ends.size()) {
            ends[place++] = ToInt(text);
        }
    }
    return engine::Random::Get().Int(std::min(ends[0], ends[1]), std::max(ends[0], ends[1]));
}

} // namespace cafe::ExtendMethods
