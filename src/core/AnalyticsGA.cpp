/*
 * Turns each event into one line of text and keeps the lines in a single list that all threads
 * share under a mutex. OnEvent appends, and TakeEvents hands the list over and leaves it empty.
 */
#include "core/AnalyticsGA.h"

#include <mutex>

namespace cafe {
namespace {

constexpr std::size_t kKept = 1000; // nobody may ever ask

struct Events {
    std::mutex lock;
    std::vector<std::string> latest;
};
Events& All() {
    static Events events;
    return events;
}

} // namespace

void AnalyticsGA::OnEvent(const std::string& actionId, const Parameters& parameters) {
    std::string event = actionId;
    for (const auto& [key, value] : parameters) {
        event += " " + key + "=" + value;
    }
    const std::lock_guard guard(All().lock);
    std::vector<std::string>& latest = All().latest;
    if (latest.size() >= kKept) {
        // At 1000 lines the oldest 500 go at once, so the remaining ones aren't moved for every
        // new event.
        latest.erase(latest.begin(), latest.begin() + kKept / 2);
    }
    latest.push_back(std::move(event));
}

std::vector<std::string> AnalyticsGA::TakeEvents() {
    const std::lock_guard guard(All().lock);
    return std::exchange(All().latest, {});
}

} // namespace cafe
