#pragma once

#include "engine/scene/Node.h"

namespace cafe {

// Points to one side of something that lives on a node, like a `Ref`: null from the moment the node is gone,
// and an error to use then.
template <class T>
class PartRef {
public:
    PartRef() = default;
    PartRef(T& part, engine::Node& node) : part_(&part), node_(node) {}

    T* Get() const { return node_ ? part_ : nullptr; }
    T* operator->() const {
        T* const part = Get();
        if (part == nullptr) {
            engine::detail::ThrowMissing(__PRETTY_FUNCTION__);
        }
        return part;
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Get() != nullptr; }

    bool Is(const T& part) const { return Get() == &part; }

private:
    T* part_ = nullptr;
    Ref<engine::Node> node_;
};

} // namespace cafe
