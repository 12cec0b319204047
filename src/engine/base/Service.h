#pragma once

#include <cassert>

namespace engine {

// One part of the running engine that everybody may reach: `Clock::Get().Now()`.
// The engine creates its services in order and takes them down in reverse; a test makes a new engine and starts clean.
template <class T>
class Service {
public:
    static T& Get() {
        assert(current_ != nullptr);
        return static_cast<T&>(*current_);
    }
    static bool Exists() { return current_ != nullptr; }

    Service(const Service&) = delete;
    Service& operator=(const Service&) = delete;

protected:
    Service() {
        assert(current_ == nullptr);
        current_ = this;
    }
    ~Service() { current_ = nullptr; }

private:
    inline static Service* current_ = nullptr;
};

} // namespace engine
