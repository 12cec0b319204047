#pragma once

#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataRecoverPoint.h"

namespace cafe {

// The VIP room: whether it is open, which game is played there today, and how often the player may still play.
struct VipRoomUserData final : BaseUserData<VipRoomUserData>, IUserDataRecoverPointByTime {
    bool IsUnlock = false;

    // ---- the game of the day
    std::string VipGameID;                   // empty: it has yet to be drawn
    std::int64_t LastRefreshVipGameTime = 0; // in unix seconds; from then on another one is drawn
    void CheckAutoResetGameID();
    void ResetGameID();

    // ---- plays. One comes back every `GameSetting.VIPgamereload` seconds. Who shows them listens to
    // "UpdateChallengeGameUI" (EventCenter).
    int PlayGameMaxCount = 2;
    int SurplusPlayGameNum = 2;
    std::int64_t lastRecoverTimestamp = 0;
    int DefaultPlayGameMaxCount = 2;
    // A play was spent, and its prizes aren't the player's yet: when the program ends now, the play comes back.
    bool isPlayOwed = false;
    void AddPlayGameMaxCount(int value); // for good. The plays that are left stay as they are
    void AddPlayGameCount(int value);
    void CutPlayGameCount(int value);
    int RecoverTimeRemain(); // seconds until the next one; also credits those that are due

    float GetRecoverCycle() const override;
    float GetRecoverMax() const override { return static_cast<float>(PlayGameMaxCount); }
    float GetStoreMax() const override { return GetRecoverMax(); }
    float GetCurrentValue() const override { return static_cast<float>(SurplusPlayGameNum); }
    void SetCurrentValue(float value) override { SurplusPlayGameNum = static_cast<int>(value); }
    std::int64_t GetLastRecoverTimestamp() const override { return lastRecoverTimestamp; }
    void SetLastRecoverTimestamp(std::int64_t value) override { lastRecoverTimestamp = value; }
    void SaveData() override { AnyUserData::SaveData(); }

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    RECORD(VipRoomUserData, IsUnlock, VipGameID, LastRefreshVipGameTime, PlayGameMaxCount, SurplusPlayGameNum,
           lastRecoverTimestamp, DefaultPlayGameMaxCount, isPlayOwed)
};

} // namespace cafe
