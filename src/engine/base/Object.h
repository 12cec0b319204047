#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>
#include <type_traits>

namespace engine {

// Something that others may point to without keeping it alive.
// Every object has an identity that is never used again, and `Ref`s to it test false from the moment it is gone.
// Main thread only.
class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    std::uint64_t Id() const { return id_; }
    // Gone for everybody else, though its memory may last until the end of the frame.
    bool IsGone() const { return gone_; }

    // What it is and where, for the log.
    virtual std::string Whereabouts() const;

    // How many objects there are now; leaks show here.
    static std::size_t Count();

protected:
    void SetGone();

private:
    template <class T>
    friend class Ref;

    std::uint64_t id_;
    std::uint32_t slot_;
    bool gone_ = false;

    RECORD(Object)
};

namespace detail {
// The identity that lives in each slot. In the header, because every use of a `Ref` looks here.
inline const std::uint64_t* livingIds = nullptr;
[[noreturn]] void ThrowMissing(const char* where);
} // namespace detail

// Points to an object as long as it is there. Using one that isn't is an error, which ends the step that made it.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) {
        if (object != nullptr) {
            const Object& base = *object;
            pointer_ = object;
            id_ = base.id_;
            slot_ = base.slot_;
        }
    }
    Ref(T& object) : Ref(&object) {}
    template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
        : Ref(static_cast<T*>(other.Get())) {}

    T* Get() const { return id_ != 0 && detail::livingIds[slot_] == id_ ? pointer_ : nullptr; }
    T* operator->() const {
        T* const object = Get();
        if (object == nullptr) {
            detail::ThrowMissing(__PRETTY_FUNCTION__);
        }
        return object;
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Get() != nullptr; }

    // The identity stays readable after the object is gone, so that what belonged to it can still be found.
    std::uint64_t Id() const { return id_; }
    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
    T* pointer_ = nullptr;
    std::uint64_t id_ = 0;
    std::uint32_t slot_ = 0;
};

} // namespace engine
