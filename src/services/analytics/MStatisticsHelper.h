#pragma once

#include "core/Singleton.h"
#include "services/analytics/Properties.h"

#include <optional>

namespace cafe {

// The kinds of report that the game analytics know. Features call `TD_Event`; the rest serves `MStatistics`.
class MStatisticsHelper final : public Singleton<MStatisticsHelper> {
public:
    static constexpr bool kOutlivesGame = true;
    using Text = const std::string&;

    static void TD_SetAcount();
    static bool HasAccount() { return Instance().account_.has_value(); }
    // Nothing without an account, or when the player has been as high before.
    static void TD_Level(int level);

    // An event with one key. Any thread.
    static void TD_Event(Text id, Text key, const PropertyValue& value);
    // A manager of advertising conversions hears these too, under its own names. This build has none.
    inline static void (*conversionManager)(Text id, const Properties&) = nullptr;

    // Answers the order id.
    static std::string TD_ChargeRequest(Text contentID);
    static void TD_ChargeSuccess(Text orderID, Text contentID);
    static void BDT_ChargeRequest(Text contentID);

    static void TD_Mission_Begin(Text missionID);
    static void TD_Mission_Complete(Text missionID);

private:
    std::optional<std::string> account_; // the device's id
};

} // namespace cafe
