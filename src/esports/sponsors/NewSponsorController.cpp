/*
 * Keeps today's sponsor numbers in the daily record and reads them from there at each call: the
 * free claims, the pause and the ordinary sponsors still needed before the exclusive one. An
 * ordinary claim goes through SetSponsorClaimed, which starts the pause and counts down. A
 * repeating timer then watches the pause and raises onClearCD when it has run out; ClearCD ends it
 * early and raises the same event.
 */
#include "esports/sponsors/NewSponsorController.h"

#include "config/tables/GameSettings.h"
#include "core/TimerManager.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {
namespace {

constexpr std::string_view kPause = "NewSponsorModelNextCD";

DailySponsor& Today() {
    return GameDataManager::Record<DailyUserData>()._DailySponsor;
}

} // namespace

int NewSponsorController::GetCurrentFreeCount() {
    return Today()._FreeTimesRemain;
}
void NewSponsorController::ReleaseFreeCount() {
    // Nothing here stops at 0, so the caller must have seen a count above 0. SetSponsorClaimed,
    // called after it, does the saving.
    --Today()._FreeTimesRemain;
}
void NewSponsorController::AddFreeSponsorTimes() {
    ++Today()._FreeTimesRemain;
    Today()._PublicCDInfo.SaveData();
}

// ---- the pause

int NewSponsorController::GetRecoverNextTimeRemain() {
    return UserDataCDExtendMethod::GetCDTimeRemain(&Today()._PublicCDInfo);
}

void NewSponsorController::SetIntoCD() {
    // Without the time no pause could end; the sponsor was there all the same.
    if (std::int64_t now = 0; GameDataManager::GetServerTimeStamp(now)) {
        UserDataCDExtendMethod::SetIntoCD(&Today()._PublicCDInfo,
                                          GameDataManager::GameSetting().sponsorpublicsecondcd());
    }
    ObserveCD();
}

void NewSponsorController::ClearCD() {
    // The timer goes first: left running, it would find the pause over at its next look and raise
    // onClearCD a second time.
    TimerManager::Instance().Destroy(kPause);
    UserDataCDExtendMethod::SetClearnCD(&Today()._PublicCDInfo);
    onClearCD();
}

// Looks at the clock each second, since that may be put right meanwhile.
void NewSponsorController::ObserveCD() {
    if (GetRecoverNextTimeRemain() < 1) {
        return;
    }
    TimerManager::Instance().AddTimerRepeat(kPause, 1, {this, [this] {
                                                            if (GetRecoverNextTimeRemain() < 1) {
                                                                TimerManager::Instance().Destroy(kPause);
                                                                onClearCD();
                                                            }
                                                        }});
}

// ---- claims

int NewSponsorController::GetSpSponsorNeedTimes() {
    return Today()._SpecialSponsorNeedNormal;
}

void NewSponsorController::SetSponsorClaimed(ESportsSponsorType type) {
    switch (type) {
    case ESportsSponsorType::NormalSponsor:
        SetIntoCD();
        // With 3 needed, three ordinary claims bring this to 0 and the exclusive offer opens.
        // Further ones take it below 0, which still means open, until an exclusive claim sets it
        // to the full number again.
        --Today()._SpecialSponsorNeedNormal;
        break;
    case ESportsSponsorType::ExclusiveSponsor:
        Today()._SpecialSponsorNeedNormal = GameDataManager::GameSetting().specialsponsorneedtimes();
        break;
    case ESportsSponsorType::None:
        return;
    }
    Today()._PublicCDInfo.SaveData();
}

} // namespace cafe
