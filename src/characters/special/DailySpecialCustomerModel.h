#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace cafe {

// Keeps today's list of visitors: who has come, how many more may, and when the next is due.
struct DailySpecialCustomerModel {
    static int GetLimitEnterTimes();
    static int GetRemainTimes();
    // In seconds; none without the agreed time.
    static std::optional<std::int64_t> GetNextCustomerApearTimeRemain();
    // One more comes by himself. False when none may, or without the agreed time.
    static bool RecordSpCusEnter();

    // Every visit of a kind counts, whoever brought it about.
    static void CountVisit(const std::string& id);
    static int ComeTimes(std::string_view id);
};

} // namespace cafe
