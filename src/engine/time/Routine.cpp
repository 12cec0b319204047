/*
 * Runs coroutines that wait for time, frames or conditions. `Start` runs one to its first wait at
 * once; from then on `Run` resumes those that are due at the given moment. A routine and those it
 * awaits share one `RoutineRun`, which holds the current wait and the innermost handle, the one to
 * resume. An error climbs to the awaiting routine, and what leaves the outermost is logged.
 */
#include "engine/time/Routine.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace engine {
namespace {

void Tell(const Ref<Object>& host, const std::exception& error) {
    log::Error("routine", "{}{}", host ? host->Whereabouts() + ": " : "", error.what());
}

} // namespace

Routine::~Routine() {
    if (handle_) {
        handle_.destroy();
    }
}

std::coroutine_handle<> Routine::promise_type::GoBack::await_suspend(Handle ended) noexcept {
    promise_type& promise = ended.promise();
    // Without a caller this was the outermost routine, and control returns to
    // `RoutineRun::Resume`. Otherwise the caller goes on at once, within the same `Resume`.
    if (!promise.caller) {
        return std::noop_coroutine();
    }
    promise.run->innermost_ = promise.caller;
    return promise.caller;
}

std::coroutine_handle<> Routine::promise_type::RunInside::await_suspend(Handle outer) {
    promise_type& promise = inner.handle_.promise();
    // Has to be set before the inner body starts, for its first wait is written through `run`.
    // With `innermost_` changed as well, the next `Resume` goes straight to the inner routine.
    promise.run = outer.promise().run;
    promise.caller = outer;
    promise.run->innermost_ = inner.handle_;
    return inner.handle_;
}

void Routine::promise_type::RunInside::await_resume() {
    // Thrown at the place where the outer routine awaits, so that it can catch the error there.
    if (inner.handle_.promise().error) {
        std::rethrow_exception(inner.handle_.promise().error);
    }
}

std::suspend_always Routine::promise_type::Wait(RoutineRun::Wait kind, double until) {
    run->wait_ = kind;
    run->until_ = until;
    // `IsDue` compares this, so that a wait doesn't end in the frame in which it began.
    run->waitsSince_ = Clock::Get().FrameNumber();
    return {};
}

std::suspend_always Routine::promise_type::await_transform(Seconds wait) {
    return Wait(RoutineRun::Wait::Seconds, Clock::Get().Now() + static_cast<double>(wait.length));
}
std::suspend_always Routine::promise_type::await_transform(RealSeconds wait) {
    return Wait(RoutineRun::Wait::RealSeconds, Clock::Get().Real() + static_cast<double>(wait.length));
}
std::suspend_always Routine::promise_type::await_transform(NextFrame) {
    return Wait(RoutineRun::Wait::Frame);
}
std::suspend_always Routine::promise_type::await_transform(Until wait) {
    run->done_ = std::move(wait.done);
    return Wait(RoutineRun::Wait::Until);
}
std::suspend_always Routine::promise_type::await_transform(NextFixedStep) {
    return Wait(RoutineRun::Wait::FixedStep);
}
std::suspend_always Routine::promise_type::await_transform(EndOfFrame) {
    return Wait(RoutineRun::Wait::EndOfFrame);
}

RoutineRun::RoutineRun(Object& host, Routine routine)
    : host_(host), routine_(std::move(routine)), innermost_(routine_.handle_) {
    // The promise keeps this address, so a run must not move in memory; `Routines` holds each by
    // pointer.
    routine_.handle_.promise().run = this;
}

void RoutineRun::Resume() {
    running_ = true;
    // May change `innermost_` on the way, so whether all is over is asked of the outermost handle
    // below.
    innermost_.resume();
    running_ = false;
    if (!routine_.handle_.done()) {
        return;
    }
    stopped_ = true;
    if (const std::exception_ptr error = routine_.handle_.promise().error) {
        try {
            std::rethrow_exception(error);
        } catch (const std::exception& e) {
            Tell(host_, e);
        }
    }
}

Ref<RoutineRun> Routines::Start(Object& host, Routine routine) {
    runs_.push_back(std::unique_ptr<RoutineRun>(new RoutineRun(host, std::move(routine))));
    // Stays valid even if the routine starts others and `runs_` grows, as only the pointers move.
    // The answer is null when the routine is over before its first wait.
    RoutineRun& run = *runs_.back();
    run.Resume();
    return run.stopped_ ? nullptr : Ref<RoutineRun>(run);
}

void Routines::StopAllOf(const Object& host) {
    for (const auto& run : runs_) {
        if (run->host_.Id() == host.Id()) {
            run->Stop();
        }
    }
}

bool Routines::IsDue(const RoutineRun& run, RoutineRun::Wait moment) {
    using Wait = RoutineRun::Wait;
    // Fixed steps and the end of a frame need only the right kind of wait, so a routine can go on
    // in several fixed steps of one frame.
    if (moment != Wait::Frame) {
        return run.wait_ == moment;
    }
    // Even a wait of 0 seconds lasts until the next frame. At scale 1, 0.05 s begun in frame 10
    // end in frame 13.
    if (run.waitsSince_ == Clock::Get().FrameNumber()) {
        return false;
    }
    switch (run.wait_) {
    case Wait::Seconds:
        return Clock::Get().IsOver(run.until_);
    case Wait::RealSeconds:
        return Clock::Get().Real() + 1e-6 >= run.until_;
    case Wait::Frame:
        return true;
    case Wait::Until:
        return run.done_();
    default:
        return false;
    }
}

void Routines::Run(RoutineRun::Wait moment) {
    // A resumed routine may lead to another `Run`. Only the outermost call erases, or the indices
    // of the loops around it would shift.
    ++depth_;
    const std::size_t count = runs_.size(); // those that start meanwhile have run to their first wait already
    for (std::size_t i = 0; i < count; ++i) {
        RoutineRun& run = *runs_[i];
        if (run.running_ || run.stopped_) {
            continue;
        }
        // A routine whose host is gone is not resumed, since its body may still use the host.
        if (!run.host_) {
            run.Stop();
            continue;
        }
        try {
            if (IsDue(run, moment)) {
                run.Resume();
            }
        } catch (const std::exception& e) { // from the condition that it waits for
            Tell(run.host_, e);
            run.Stop();
        }
    }
    if (--depth_ == 0) {
        // One that is still running stays until a later call, for erasing it would destroy the
        // coroutine while it executes.
        std::erase_if(runs_, [](const auto& run) { return run->stopped_ && !run->running_; });
    }
}

} // namespace engine
