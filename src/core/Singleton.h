#pragma once

#include "core/Common.h"

namespace cafe {

// The game can begin anew without being closed, and a singleton ends with its game. One that serves the program, like
// the clock or the window manager, says so: `static constexpr bool kOutlivesGame = true;`
template <class T>
concept OutlivesGame = T::kOutlivesGame;

// Keeps the order in which singletons were made, to take them down the other way round. The next access makes new ones.
class Singletons {
public:
    static void Add(void (*dispose)(), bool outlivesGame);
    static void Remove(void (*dispose)());
    static void DisposeWithGame();
    // At the end of the program, and between two tests.
    static void DisposeAll();
};

// One object of its class, made when it is first asked for. Main thread only.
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
            Singletons::Add(&Dispose, OutlivesGame<T>);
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
