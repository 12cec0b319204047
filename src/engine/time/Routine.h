#pragma once

#include "engine/base/Object.h"
#include "engine/base/Service.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

// What a routine may wait for. All waits but the last two end in the frame's routine step.
struct Seconds {
    float length; // of scaled game time; 0 is the next frame
};
struct RealSeconds {
    float length;
};
struct NextFrame {};
struct Until {
    // g++ 12 destroys what a plain record holds twice when it is made in a `co_await`; with a constructor it doesn't.
    template <class F>
    requires std::is_invocable_r_v<bool, F&> Until(F ask) : done(std::move(ask)) {}

    std::function<bool()> done; // asked once a frame, from the next frame on
};
struct NextFixedStep {};
struct EndOfFrame {}; // after drawing

class RoutineRun;

// A piece of game logic that takes its time:
//     Routine Pop_Gift::Open() { m_Lid->Play("Open"); co_await Seconds(0.5f); ShowContent(); }
// Give it its arguments by value; never write one as a lambda that captures.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine();

private:
    friend class RoutineRun;
    explicit Routine(Handle handle) : handle_(handle) {}

    Handle handle_;
};

// A routine under way. `Ref<RoutineRun>` tests false once it has ended.
class RoutineRun final : public Object {
public:
    // Nothing of it runs any more after the step that it may be executing now.
    void Stop() { stopped_ = true; }

private:
    friend class Routines;
    friend class Routine;
    friend struct Routine::promise_type;

    enum class Wait { Seconds, RealSeconds, Frame, Until, FixedStep, EndOfFrame };

    RoutineRun(Object& host, Routine routine);
    void Resume();

    Ref<Object> host_;
    Routine routine_;
    Routine::Handle innermost_;
    Wait wait_ = Wait::Frame;
    double until_ = 0;
    std::function<bool()> done_;
    std::uint64_t waitsSince_ = 0; // frame number; a wait never ends in the frame in which it began
    bool running_ = false;
    bool stopped_ = false;
};

// Lets the routines of all hosts go on. One ends with its host, when it is stopped, or with an error, which is logged.
class Routines : public Service<Routines> {
public:
    // Runs to the first wait at once. The answer is empty when the routine has ended by then.
    Ref<RoutineRun> Start(Object& host, Routine routine);
    void StopAllOf(const Object& host);

    void RunFixedStep() { Run(RoutineRun::Wait::FixedStep); }
    void RunFrame() { Run(RoutineRun::Wait::Frame); }
    void RunEndOfFrame() { Run(RoutineRun::Wait::EndOfFrame); }

    std::size_t Count() const { return runs_.size(); }

private:
    void Run(RoutineRun::Wait moment);
    static bool IsDue(const RoutineRun& run, RoutineRun::Wait moment);

    std::vector<std::unique_ptr<RoutineRun>> runs_;
    int depth_ = 0; // runs are removed only when no loop is under way
};

struct Routine::promise_type {
    RoutineRun* run = nullptr;
    std::coroutine_handle<promise_type> caller; // the routine that waits for this one
    std::exception_ptr error;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    struct GoBack {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) noexcept;
        void await_resume() noexcept {}
    };
    GoBack final_suspend() noexcept { return {}; }

    std::suspend_always await_transform(Seconds wait);
    std::suspend_always await_transform(RealSeconds wait);
    std::suspend_always await_transform(NextFrame wait);
    std::suspend_always await_transform(Until wait);
    std::suspend_always await_transform(NextFixedStep wait);
    std::suspend_always await_transform(EndOfFrame wait);

    struct RunInside {
        Routine inner;
        bool await_ready() { return false; }
        std::coroutine_handle<> await_suspend(Handle outer);
        void await_resume();
    };
    RunInside await_transform(Routine inner) { return {std::move(inner)}; }

private:
    std::suspend_always Wait(RoutineRun::Wait kind, double until = 0);
};

} // namespace engine
