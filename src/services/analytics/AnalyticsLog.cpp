#include "services/analytics/AnalyticsLog.h"

#include <deque>
#include <mutex>

namespace cafe {
namespace {

struct LatestEntries {
    std::mutex lock;
    std::deque<AnalyticsLog::Entry> entries;

    static LatestEntries& Get() {
        static LatestEntries latest;
        return latest;
    }
};

void AppendProperties(std::string& line, const Properties& properties) {
    for (const auto& [key, value] : properties) {
        line += " " + key + "=" + PropertyText(value);
    }
}

} // namespace

std::string AnalyticsLog::Entry::Line(bool withCommon) const {
    std::string line = name;
    AppendProperties(line, properties);
    if (withCommon && !common.empty()) {
        line += " |";
        AppendProperties(line, common);
    }
    return line;
}

void AnalyticsLog::Add(Entry entry) {
    LatestEntries& latest = LatestEntries::Get();
    const std::lock_guard guard(latest.lock);
    if (latest.entries.size() == kKept) {
        latest.entries.pop_front();
    }
    latest.entries.push_back(std::move(entry));
}

std::vector<AnalyticsLog::Entry> AnalyticsLog::Take() {
    LatestEntries& latest = LatestEntries::Get();
    const std::lock_guard guard(latest.lock);
    std::deque<Entry> taken = std::exchange(latest.entries, {});
    return {std::move_iterator(taken.begin()), std::move_iterator(taken.end())};
}

std::vector<std::string> AnalyticsLog::TakeLines(bool withCommon) {
    std::vector<std::string> lines;
    for (const Entry& entry : Take()) {
        lines.push_back(entry.Line(withCommon));
    }
    return lines;
}

} // namespace cafe
