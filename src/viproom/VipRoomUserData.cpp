/*
 * Keeps the saved state of the VIP room: the game of the day and the store of plays. The shared
 * recovery code does the counting over time through the getters and setters of the record, while
 * the methods here wrap it with saving and with the event that lets the UI redraw.
 */
#include "viproom/VipRoomUserData.h"

#include "config/tables/GameSettings.h"
#include "config/tables/VipGameCfgs.h"
#include "core/Saturating.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/saves/SaveRecord.h"
#include "viproom/DayStamp.h"

namespace cafe {

SAVE_RECORD(VipRoomUserData);

namespace {

using VipPlays = UserDataRecoverPointByTimeExtendMethods;

void TellPlays() {
    EventCenter::SendEvent("UpdateChallengeGameUI");
}

} // namespace

AT_MOMENT(Ready, [] {
    auto& room = GameDataManager::Record<VipRoomUserData>();
    // The flag is cleared before the play is added, so the save inside AddPlayGameCount holds both
    // and the play can't come back twice.
    if (std::exchange(room.isPlayOwed, false)) {
        room.AddPlayGameCount(1);
    }
});
AT_MOMENT(EachSecond, [] { VipPlays::GoOnAfterWrongClock(GameDataManager::Record<VipRoomUserData>()); });

// ---- the game of the day

void VipRoomUserData::CheckAutoResetGameID() {
    // A new record has the time 0, which lies in the past, so its first check resets it too.
    if (IsDayOver(LastRefreshVipGameTime)) {
        ResetGameID();
    }
}

void VipRoomUserData::ResetGameID() {
    VipGameID.clear();
    // Despite its name the field holds the end of the day, not the moment of the reset.
    LastRefreshVipGameTime = TimeHelper::GetServerTime_Next24();
    SaveData();
}

// ---- plays

float VipRoomUserData::GetRecoverCycle() const {
    return static_cast<float>(GameDataManager::GameSetting().vipgamereload());
}

void VipRoomUserData::AddPlayGameMaxCount(int value) {
    if (value < 1) {
        return;
    }
    DefaultPlayGameMaxCount = std::max(DefaultPlayGameMaxCount, 2);
    PlayGameMaxCount = Plus(PlayGameMaxCount, value);
    VipPlays::UpdateInfo(*this); // the next one is on its way from now on
    SaveData();
    TellPlays();
}

void VipRoomUserData::AddPlayGameCount(int value) {
    if (value >= 1) {
        VipPlays::AddCurrentValue(*this, static_cast<float>(value));
        SaveData();
        TellPlays();
    }
}

void VipRoomUserData::CutPlayGameCount(int value) {
    if (value >= 1) {
        VipPlays::UpdateInfo(*this); // stops the clock of a full store, or the time before would bring these back
        SurplusPlayGameNum -= value;
        VipPlays::UpdateInfo(*this);
        SaveData();
        TellPlays();
    }
}

int VipRoomUserData::RecoverTimeRemain() {
    const int before = SurplusPlayGameNum;
    VipPlays::UpdateInfo(*this);
    // This may be asked often, so the event goes out only when the update really credited a play.
    if (SurplusPlayGameNum != before) {
        TellPlays();
    }
    return VipPlays::RecoverTimeRemain(*this);
}

// ---- the save

bool VipRoomUserData::IsPlausible() const {
    return PlayGameMaxCount >= 0;
}

void VipRoomUserData::FitToTables(TableFit& fit) {
    // The limit comes from the record itself: 5 plays left with a maximum of 2 become 2.
    fit.Clamp(SurplusPlayGameNum, 0, PlayGameMaxCount, "SurplusPlayGameNum");
    if (!VipGameID.empty() && GameDataManager::VipGameCfgs().FindConfig(VipGameID) == nullptr) {
        fit.Change(VipGameID, "", "VipGameID");
    }
}

} // namespace cafe
