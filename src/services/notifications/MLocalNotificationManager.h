#pragma once

#include "core/Singleton.h"

#include <optional>

class LocalNotificationCfg;

namespace cafe {

// Messages that call the player back, and asking him to allow them.
class MLocalNotificationManager final : public Singleton<MLocalNotificationManager> {
public:
    void Init(); // any number of times

    // Without a delay the row's own counts. One below a second sends nothing, nor does one that nobody will wait for.
    void Add(std::string_view configID, std::optional<std::int64_t> delay = {});
    void Add(const LocalNotificationCfg& config, std::optional<std::int64_t> delay = {});
    void RemoveAll();
    static void SendFakerNotifi();
    static void RmFakerNotifi();

    bool GetIsOpenNotification() const;
    void TurnToNotificationSetting();

    void OpenNotificationPop();  // by itself
    void OpenNotificationPop2(); // by its button
    void CheckAutoPopAtFirst();  // once for each player
    void SetAllRedPoint(bool isOn);

    bool awardsClaimed() const { return GetLocalData(kBonusKey); }
    void SetAwardsClaimed(bool isClaimed) { SetLocalData(kBonusKey, isClaimed); }

private:
    static constexpr std::string_view kBonusKey = "LocalNotification_Bonus";
    static constexpr std::string_view kAutoPopKey = "LocalNotification_AutoPop";

    static bool GetLocalData(std::string_view key);
    static void SetLocalData(std::string_view key, bool isOn);
    void OnClickNotification(int id);
};

} // namespace cafe
