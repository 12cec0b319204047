/*
 * Keeps the counters behind recruiting and draws the person it brings. The day's turns sit in the
 * daily record and the countdown to the boss in the managers' record; whichever changes is saved
 * at once. GetShopManager() takes a pool from the caller and thins it out before the draw.
 */
#include "branches/managers/SubbranchFindShopManagerViewModel.h"

#include "branches/Subbranch.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "core/MathTools.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {

using Utility = SubbranchShopManagerUtility;

namespace {

DailySubbranchUserData& Today() {
    return GameDataManager::Record<DailyUserData>()._DailySubbranch;
}

bool IsComplete(const ShopManagerDebrisCfg& entry) {
    return Utility::HasAllPieces(entry.DebrisID);
}

} // namespace

// ---- counters

int SubbranchFindShopManagerViewModel::FreeTimesRemain() {
    return Today().freetimesRemain;
}

int SubbranchFindShopManagerViewModel::DayTimesRemain() {
    return Today().daytimesRemain;
}

int SubbranchFindShopManagerViewModel::Button2UnlockRemain() {
    return Utility::User().spClaimNeedNormal;
}

bool SubbranchFindShopManagerViewModel::ReleaseRemainTime() {
    if (Today().freetimesRemain < 1) {
        return false;
    }
    // A free turn is also one of the day's turns, so both go down: 2 free of 5 become 1 of 4. The
    // day's count isn't tested here; ClickNormal() does that first.
    --Today().freetimesRemain;
    --Today().daytimesRemain;
    GameDataManager::Record<DailyUserData>().SaveData();
    return true;
}

bool SubbranchFindShopManagerViewModel::ReleaseDayTime() {
    if (Today().daytimesRemain < 1) {
        return false;
    }
    --Today().daytimesRemain;
    GameDataManager::Record<DailyUserData>().SaveData();
    return true;
}

void SubbranchFindShopManagerViewModel::ReleaseSpClaim() {
    // Stops at zero and stays there until SetSpClaim() fills it again.
    if (Utility::User().spClaimNeedNormal > 0) {
        --Utility::User().spClaimNeedNormal;
        Utility::User().SaveData();
    }
}

void SubbranchFindShopManagerViewModel::SetSpClaim() {
    Utility::User().spClaimNeedNormal = Subbranch::Setting().UnlockBossHire;
    Utility::User().SaveData();
}

// ---- whom it brings

std::vector<ShopManagerDebrisCfg> SubbranchFindShopManagerViewModel::GetNormalPool() {
    // Without a manager the tables and their conditions are passed over: the pool is a single
    // entry made on the spot.
    if (Utility::User().mgrs.empty()) {
        ShopManagerDebrisCfg first;
        first.DebrisID = Subbranch::Setting().DefaultShopManager;
        return {first};
    }
    return Utility::GetDebrisPool1(false);
}

std::optional<ShopManagerDebrisCfg>
SubbranchFindShopManagerViewModel::GetShopManager(std::vector<ShopManagerDebrisCfg> pool) {
    if (pool.empty()) {
        return std::nullopt;
    }
    // Skipped when everybody is complete, or nobody would be left to draw. With weights 60, 30 and
    // 10 and the first complete, 30 and 10 remain, so the second comes three times in four. The
    // pool is a copy, and the caller's stays whole.
    if (!std::ranges::all_of(pool, IsComplete)) {
        std::erase_if(pool, IsComplete);
    }
    return MathTools::ChooseDataByWeight(pool, [](const ShopManagerDebrisCfg& entry) { return entry.Pow; });
}

} // namespace cafe
