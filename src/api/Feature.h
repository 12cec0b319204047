#pragma once

#include "core/ClassName.h"
#include "engine/base/Wiring.h"

#include <stdexcept>
#include <string_view>
#include <utility>

namespace cafe::api {

// The one way up. Each header of this folder lists what one feature answers to those below it, and the feature does so
// in one place, in a .cpp:
//
//     struct StreetAnswers final : api::Street {
//         int Level() const override { return GameDataManager::Record<HallOutSideUserData>().Level; }
//     };
//     ANSWERS(Street, StreetAnswers);
//
// Ask with `api::Street::Get().Level()`. Answers keep no state: that lies in the feature's records and singletons.
template <class T>
class Feature {
public:
    using Questions = T;

    static const T& Get() {
        if (current_ == nullptr) {
            throw std::logic_error("nobody answers for api::" + ClassName(typeid(T)));
        }
        return *current_;
    }

    // Called by ANSWERS.
    static bool Register(const T& answers, std::string_view name) {
        if (current_ != nullptr) {
            return engine::Wiring::Twice("feature", name);
        }
        current_ = &answers;
        return true;
    }

protected:
    ~Feature() = default;

private:
    template <class>
    friend class StandIn;

    inline static const T* current_ = nullptr;
};

// Answers in a feature's place for as long as it lives: for tests and the pattern book.
template <class Answers>
class StandIn final : public Answers {
public:
    StandIn() : before_(std::exchange(Asked::current_, this)) {}
    ~StandIn() { Asked::current_ = before_; }
    StandIn(const StandIn&) = delete;
    StandIn& operator=(const StandIn&) = delete;

private:
    using Asked = Feature<typename Answers::Questions>;

    const typename Answers::Questions* before_;
};

#define ANSWERS(Name, Class)                                                                                           \
    static const Class k##Class;                                                                                       \
    [[maybe_unused]] static const bool kIsAsked##Class = ::cafe::api::Name::Register(k##Class, #Name)

} // namespace cafe::api
