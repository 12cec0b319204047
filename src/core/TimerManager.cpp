/*
 * Keeps timers in numbered places, with `places_` leading from a key to its place and `due_`
 * holding the ring time under the same number. Adding and destroying only fill queues; `Update`
 * works off the removals, then the additions, then rings what is due. Pausing and resuming change
 * a placed timer at once, but don't reach one that still waits in `added_`.
 */
#include "core/TimerManager.h"

#include "engine/Engine.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"

#include <limits>

namespace cafe {
namespace {

// Later than any moment, so free, paused and finished places all fail the one comparison in
// `Update`.
constexpr double kNever = std::numeric_limits<double>::infinity();

double Now() {
    return engine::Clock::Get().Now();
}

} // namespace

std::string HashKey::Create(const Object* obj, std::string_view keyAppend) {
    if (obj == nullptr) {
        return "";
    }
    const auto fourDigits = [] { return engine::Random::Get().Int(1000, 10000); };
    const int own = fourDigits();
    return keyAppend.empty() ? Format("{}{}{}", obj->Id(), own, fourDigits())
                             : Format("{}{}{}", obj->Id(), own, keyAppend);
}

void TimerManager::OnSingletonInit() {
    // Without an engine nothing is registered, and timers move only when somebody calls `Update`.
    if (engine::Engine::Exists()) {
        engine::Engine::Get().timers.Add(this, &TimerManager::Update);
    }
}

bool TimerManager::AddTimer(std::string_view key, double duration, Callback<> handler) {
    return Add(key, duration, std::move(handler), false);
}

bool TimerManager::AddTimerRepeat(std::string_view key, double duration, Callback<> handler) {
    return Add(key, duration, std::move(handler), true);
}

bool TimerManager::Add(std::string_view key, double duration, Callback<> handler, bool repeats) {
    if (key.empty() || duration < 0) {
        return false;
    }
    // Of several additions of a key before the next `Update` the last one counts; a timer already
    // placed runs on until then.
    std::erase_if(added_, [&](const Timer& other) { return other.key == key; });
    added_.push_back({std::string(key), std::move(handler), Now(), duration, repeats});
    return true;
}

void TimerManager::Update() {
    // Removals come first, so a key that was destroyed and then added again keeps its new timer. A
    // key listed twice isn't found the second time.
    for (const std::string& key : removed_) {
        if (const std::size_t place = Find(key); place != kNone) {
            Remove(place);
        }
    }
    removed_.clear();
    if (!added_.empty()) {
        Join();
    }
    const double now = Now() + 1e-6; // a frame's length isn't exact
    for (std::size_t i = 0; i < due_.size(); ++i) {
        if (due_[i] > now) {
            continue;
        }
        // What a handler adds or destroys only goes into the queues, so `i` still means the same
        // timer after the call.
        const Callback<> handler = timers_[i].handler;
        handler();
        if (timers_[i].repeats && handler) {
            // Due at 10 with a period of 5 but rung at 10.3, it rings next at 15.3.
            timers_[i].start = Now();
            Arm(i);
        } else {
            due_[i] = kNever;
            removed_.push_back(timers_[i].key);
        }
    }
}

// New keys join at the end; a known key keeps its place.
void TimerManager::Join() {
    // With 10 keys this happens from 37 places on. The order stays, but places move, so `places_`
    // and `due_` are written anew. Finished timers are gone by now, so arming all again wakes none
    // of them.
    if (timers_.size() > 2 * places_.size() + 16) { // mostly free places: close up
        std::erase_if(timers_, [](const Timer& timer) { return timer.key.empty(); });
        due_.resize(timers_.size());
        for (std::size_t i = 0; i < timers_.size(); ++i) {
            places_.find(timers_[i].key)->second = i;
            Arm(i);
        }
    }
    for (Timer& timer : added_) {
        // The size before growing is the number of the new place; both rows must then grow
        // together.
        const auto [found, isNew] = places_.try_emplace(timer.key, timers_.size());
        if (isNew) {
            timers_.emplace_back();
            due_.push_back(kNever);
        }
        timers_[found->second] = std::move(timer);
        Arm(found->second);
    }
    added_.clear();
}

// Needed after each change to a timer's start, duration or pause, because `Update` looks only at
// `due_`.
void TimerManager::Arm(std::size_t place) {
    const Timer& timer = timers_[place];
    due_[place] = timer.key.empty() || timer.breakStart >= 0 ? kNever : timer.start + timer.duration;
}

void TimerManager::Remove(std::size_t place) {
    // Must come before the next line, which empties the key. The place itself stays, so the other
    // numbers remain valid.
    places_.erase(timers_[place].key);
    timers_[place] = {};
    due_[place] = kNever;
}

std::size_t TimerManager::Find(std::string_view key) const {
    const auto found = places_.find(key);
    return found == places_.end() ? kNone : found->second;
}

template <class F>
void TimerManager::ForPrefix(std::string_view prefix, F&& change) {
    for (std::size_t i = 0; i < timers_.size(); ++i) {
        if (!timers_[i].key.empty() && timers_[i].key.starts_with(prefix)) {
            change(timers_[i].key);
        }
    }
}

void TimerManager::BreakTimer(std::string_view key) {
    const std::size_t place = Find(key);
    // A second pause is ignored, else the time since the first would count as run.
    if (place != kNone && timers_[place].breakStart < 0) {
        timers_[place].breakStart = Now();
        Arm(place);
    }
}

void TimerManager::ResumeTimer(std::string_view key) {
    const std::size_t place = Find(key);
    if (place != kNone && timers_[place].breakStart >= 0) {
        // Started at 10 for 5 seconds, paused at 12 and resumed at 20, it gets the start 18 and
        // rings at 23, after the 3 seconds that were left.
        timers_[place].start += Now() - timers_[place].breakStart;
        timers_[place].breakStart = -1;
        Arm(place);
    }
}

void TimerManager::BreakTimerWithPrefix(std::string_view prefix) {
    ForPrefix(prefix, [&](const std::string& key) { BreakTimer(key); });
}

void TimerManager::ResumeTimerWithPrefix(std::string_view prefix) {
    ForPrefix(prefix, [&](const std::string& key) { ResumeTimer(key); });
}

bool TimerManager::Destroy(std::string_view key) {
    const std::size_t place = Find(key);
    if (place == kNone) {
        return false;
    }
    // Until the next `Update` the timer is still found, and one destroyed by a handler can still
    // ring in that frame if its turn comes later.
    removed_.emplace_back(key);
    return true;
}

void TimerManager::ClearTimerWithPrefix(std::string_view prefix) {
    ForPrefix(prefix, [&](const std::string& key) { removed_.push_back(key); });
}

void TimerManager::DestroyAll() {
    ClearTimerWithPrefix("");
}

double TimerManager::GetTimerLeft(std::string_view key) const {
    const std::size_t place = Find(key);
    if (place == kNone) {
        return 0;
    }
    const Timer& timer = timers_[place];
    // While paused, the time left stands still at the moment of the pause.
    const double now = timer.breakStart >= 0 ? timer.breakStart : Now();
    return std::max(0.0, timer.start + timer.duration - now);
}

double TimerManager::GetTimerLeftWithPrefix(std::string_view prefix) const {
    // The first by place, not the one that rings soonest.
    for (const Timer& timer : timers_) {
        if (!timer.key.empty() && timer.key.starts_with(prefix)) {
            return GetTimerLeft(timer.key);
        }
    }
    return 0;
}

} // namespace cafe
