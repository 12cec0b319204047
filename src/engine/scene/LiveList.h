#pragma once

#include "engine/base/Object.h"

#include <vector>

namespace engine {

// The components of one class that are live now, for those who ask too often to search the scene. The class joins in
// its `Shown` and leaves in its `Hidden`.
template <class T>
class LiveList {
public:
    static const std::vector<Ref<T>>& All() { return all_; }

    static void Join(T& component) { all_.emplace_back(component); }
    static void Leave(const T& component) {
        std::erase_if(all_, [&](const Ref<T>& each) { return !each || each == &component; });
    }

private:
    inline static std::vector<Ref<T>> all_;
};

} // namespace engine
