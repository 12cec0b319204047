#pragma once

#include "core/Common.h"
#include "engine/time/Clock.h"

#include <functional>
#include <utility>

namespace cafe {

struct ModelCountdownInfo {
    std::string dataID;
    std::int64_t nowTimeRemain = -1; // -1: not looked at yet
    std::int64_t maxTime = 0;
    double lastSyncedTime = -1; // the real time of the last change

    // For a bar that moves between two looks: runs on by itself.
    double GetNowTimeRemainLerped() const {
        return static_cast<double>(nowTimeRemain) - (engine::Clock::Get().Real() - lastSyncedTime);
    }
};

// Watches items that each count down on a clock of their own, and tells their screens. T is what names an item: an id,
// or a pointer that stays the same as long as it is watched.
template <class T>
class ModelCountdownObserver {
public:
    // Only the first call counts.
    void Init(std::function<std::string(const T&)> getID, std::function<std::int64_t(const T&)> getTimeRemain,
              std::function<std::int64_t(const T&)> maxTime, std::function<bool(const T&)> checkComplete,
              std::function<void()> saveHandler) {
        if (!Inited()) {
            getID_ = std::move(getID);
            getTimeRemain_ = std::move(getTimeRemain);
            maxTime_ = std::move(maxTime);
            checkComplete_ = std::move(checkComplete);
            saveHandler_ = std::move(saveHandler);
        }
    }
    bool Inited() const { return getID_ != nullptr; }

    // One that is watched already stays as it is.
    void Add(const T& observe) {
        if (Find(observe) == observed_.end()) {
            observed_.emplace_back(observe, ModelCountdownInfo{getID_(observe), -1, maxTime_(observe)});
        }
    }

    // One look at all: news of every changed time, then of those that are complete, then one save for them together.
    void UpdateTimesState() {
        std::vector<T> completed;
        for (std::size_t i = 0, count = observed_.size(); i < count; ++i) { // a listener may add more
            const T item = observed_[i].first;
            const std::int64_t remain = getTimeRemain_(item);
            if (std::exchange(observed_[i].second.nowTimeRemain, remain) != remain) {
                observed_[i].second.lastSyncedTime = engine::Clock::Get().Real();
                const ModelCountdownInfo info = observed_[i].second;
                onUpdateCountdown(info);
            }
            if (checkComplete_(item)) {
                completed.push_back(item);
            }
        }
        for (const T& item : completed) {
            onComplete(getID_(item));
            observed_.erase(Find(item));
        }
        if (!completed.empty() && saveHandler_) {
            saveHandler_();
        }
    }

    Listeners<const ModelCountdownInfo&> onUpdateCountdown;
    Listeners<const std::string&> onComplete;

private:
    auto Find(const T& observe) {
        return std::ranges::find(observed_, observe, &std::pair<T, ModelCountdownInfo>::first);
    }

    std::vector<std::pair<T, ModelCountdownInfo>> observed_;
    std::function<std::string(const T&)> getID_;
    std::function<std::int64_t(const T&)> getTimeRemain_, maxTime_;
    std::function<bool(const T&)> checkComplete_;
    std::function<void()> saveHandler_;
};

} // namespace cafe
