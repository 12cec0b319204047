/*
 * Passes reports to one receiver, or keeps them in a list until there is one. Failure and Deed
 * both go through Send; Join hands over what has waited, and TakeWaiting empties the same list
 * into lines of text. One mutex guards the receiver and the list.
 */
#include "platform/Reports.h"

#include "core/Common.h"

#include <mutex>

namespace cafe {
namespace {

struct ReportList {
    // With 1000 waiting a further report is dropped, until Join or TakeWaiting empties the list.
    static constexpr std::size_t kMostWaiting = 1000; // the first ones tell the cause

    std::mutex lock;
    Reports::Receiver receiver = nullptr;
    std::vector<Reports::Report> waiting;

    static ReportList& Get() {
        static ReportList list;
        return list;
    }

    void Send(Reports::Report report) {
        const std::lock_guard guard(lock);
        if (receiver != nullptr) {
            // The lock is held during the call: a receiver that sent a report itself would lock
            // the same mutex twice on one thread.
            receiver(report);
        } else if (waiting.size() < kMostWaiting) {
            waiting.push_back(std::move(report));
        }
    }
};

} // namespace

void Reports::Failure(std::string id, std::string key, std::string value) {
    ReportList::Get().Send({Kind::Failure, std::move(id), std::move(key), std::move(value)});
}

void Reports::Deed(std::string id, std::string key, std::string value) {
    ReportList::Get().Send({Kind::Deed, std::move(id), std::move(key), std::move(value)});
}

void Reports::Join(Receiver receiver) {
    ReportList& list = ReportList::Get();
    const std::lock_guard guard(list.lock);
    list.receiver = receiver;
    if (receiver != nullptr) {
        // The lock stays held for the whole loop, so a new report from another thread can't
        // overtake the old ones.
        for (const Report& report : std::exchange(list.waiting, {})) {
            receiver(report);
        }
    }
}

std::vector<std::string> Reports::TakeWaiting() {
    ReportList& list = ReportList::Get();
    const std::lock_guard guard(list.lock);
    std::vector<std::string> lines;
    for (const Report& report : std::exchange(list.waiting, {})) {
        lines.push_back(Format("{} {}={}", report.id, report.key, report.value));
    }
    return lines;
}

} // namespace cafe
