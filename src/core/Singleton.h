#pragma once

#include "core/Common.h"

namespace cafe {

// Keeps the order in which singletons were made, to take them down the other way round.
class Singletons {
public:
    static void Add(void (*dispose)());
    static void Remove(void (*dispose)());
    // At the end of the game, and between two games in tests. The next access makes new ones.
    static void DisposeAll();
};

// One object of its class for the whole run, made when it is first asked for. Main thread only.
//
//     class ConditionHelper final : public Singleton<ConditionHelper> {
//         friend class Singleton<ConditionHelper>;
//         ConditionHelper() = default;
template <class T>
class Singleton : public Object {
public:
    static T& Instance() {
        if (instance_ == nullptr) {
            instance_ = new T();
            Singletons::Add(&Dispose);
            instance_->OnSingletonInit();
        }
        return *instance_;
    }
    static bool Exists() { return instance_ != nullptr; }

    // Forgets it, so that the next access makes a new one.
    static void Dispose() {
        if (instance_ != nullptr) {
            Singletons::Remove(&Dispose);
            delete std::exchange(instance_, nullptr);
        }
    }

    // Right after it was made.
    virtual void OnSingletonInit() {}

private:
    inline static T* instance_ = nullptr;
};

} // namespace cafe
