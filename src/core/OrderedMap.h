#pragma once

#include "core/JsonUtil.h"

namespace cafe {

// A few entries by id, in the order in which they came; saved like any map. Entries move when one is added, so nobody
// keeps a pointer to one.
template <class T>
class OrderedMap {
public:
    using key_type = std::string;
    using mapped_type = T;

    const T* Find(std::string_view key) const {
        for (const auto& [name, value] : entries_) {
            if (name == key) {
                return &value;
            }
        }
        return nullptr;
    }
    T* Find(std::string_view key) { return const_cast<T*>(std::as_const(*this).Find(key)); }
    T& Add(std::string_view key, T value) { return entries_.emplace_back(key, std::move(value)).second; }

    auto begin() { return entries_.begin(); }
    auto end() { return entries_.end(); }
    auto begin() const { return entries_.begin(); }
    auto end() const { return entries_.end(); }
    std::size_t size() const { return entries_.size(); }
    void clear() { entries_.clear(); }

    // For reading and copying records.
    void insert_or_assign(std::string key, T value) {
        if (T* const there = Find(key)) {
            *there = std::move(value);
        } else {
            Add(key, std::move(value));
        }
    }
    template <class Place>
    auto try_emplace(const Place&, const std::string& key) {
        Add(key, T());
        return end() - 1;
    }

private:
    std::vector<std::pair<std::string, T>> entries_;
};

namespace detail {
template <class T>
struct IsMapType<OrderedMap<T>> : std::true_type {};
} // namespace detail

} // namespace cafe
