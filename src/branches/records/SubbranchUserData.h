#pragma once

#include "config/branch/SubbranchCfg.h"
#include "config/tables/SubbranchCfgs.h"
#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataRecoverPoint.h"

namespace cafe {

// How far the player is with a rival's store.
enum class EnemyStoreState { Lock, NeedPK, NeedBuy, Buy };
BOOST_DESCRIBE_ENUM(EnemyStoreState, Lock, NeedPK, NeedBuy, Buy)

struct SubbranchUserData_City_EnemyStore {
    EnemyStoreState State = EnemyStoreState::Lock;
    std::string PKID; // of the contest against it
    bool hasBuy = false;

    RECORD(SubbranchUserData_City_EnemyStore, State, PKID, hasBuy)
};

// A floor of a flagship store.
struct SubbranchUserData_City_Storefront {
    int level = 1;
    int index = 0;
    bool hasBuild = false;
    std::string id;                // of the StorefrontCfg that it was built as
    std::int64_t buildEndTime = 0; // while it is built or rises a level
    std::int64_t buildTimeMax = 0; // how many seconds that takes

    RECORD(SubbranchUserData_City_Storefront, level, index, hasBuild, id, buildEndTime, buildTimeMax)
};

// A city that is open. Its tries at the contest for contracts are points that come back.
struct SubbranchUserData_City final : IUserDataRecoverPointByTime {
    SubbranchUserData_City() = default;
    explicit SubbranchUserData_City(const SubbranchCfg& config); // as it is on the day when it opens

    std::string ID; // of its SubbranchCfg
    std::string flagshipName;
    std::vector<SubbranchUserData_City_Storefront> storefronts; // by floor
    std::vector<SubbranchUserData_City_EnemyStore> beatEnemys;  // the rivals that have been reached, by index
    bool isPlayUnlockAnim = false;
    bool hasBuyFlagShip = false;

    // ---- income; SubbranchPlaceAwardUtility has the rules
    std::int64_t offlineTime = 0; // since when nobody looks at its floors
    std::int64_t lastGetEnemysAwardTime = 0, curEnemyStoreAwardPerSec = 0, curEnemyStoreAward = 0;
    std::int64_t curCityStoreOfflineAward = 0;
    std::int64_t doubleAwardEndTimeStamps = 0;               // as it was noted;
    std::int64_t DoubleAwardEnd(std::int64_t now) const;     // as far as it counts now: 0 when it can't be true
    std::int64_t GetTargetCityDoubleAwardRemainTime() const; // in seconds

    // ---- rivals
    void AddBeatEnemys(const SubbranchUserData_City_EnemyStore& store); // the caller saves
    SubbranchUserData_City_EnemyStore* GetLastUserEnemyStore();         // null while none has been reached
    int GetLastUnlockEnemyIndex() const;                                // the highest that was bought; 0 without any

    // ---- tries. Who shows them listens to "UpdateChallengePkDebrisUI" (EventCenter).
    int PkSurplusNum = 0;
    std::int64_t lastRecoverTimestamp = 0;
    void SubPKNum();
    void AddPKCount(int count);
    int RecoverTimeRemain(); // seconds until the next one; also credits those that are due

    float GetRecoverCycle() const override;
    float GetRecoverMax() const override;
    float GetStoreMax() const override { return GetRecoverMax(); }
    float GetCurrentValue() const override { return static_cast<float>(PkSurplusNum); }
    void SetCurrentValue(float value) override { PkSurplusNum = static_cast<int>(value); }
    std::int64_t GetLastRecoverTimestamp() const override { return lastRecoverTimestamp; }
    void SetLastRecoverTimestamp(std::int64_t value) override { lastRecoverTimestamp = value; }
    void SaveData() override;

    RECORD(SubbranchUserData_City, ID, flagshipName, storefronts, beatEnemys, offlineTime, lastGetEnemysAwardTime,
           curEnemyStoreAwardPerSec, curEnemyStoreAward, curCityStoreOfflineAward, doubleAwardEndTimeStamps,
           isPlayUnlockAnim, hasBuyFlagShip, PkSurplusNum, lastRecoverTimestamp)

private:
    const PkDebrisCfgs& DebrisContest() const;
};

// Stamina for contests, for all cities together. Films may lift it above what comes back by itself.
struct Subbranch_Hp final : IUserDataRecoverPointByTime {
    float current = 0;
    std::int64_t lastRecoverTimestamp = 0;
    int getHPTime = 0; // films watched for it today
    std::int64_t lastResetGetHPTimeTimestamp = 0;

    float GetRecoverCycle() const override;
    float GetRecoverMax() const override;
    float GetStoreMax() const override;
    float GetCurrentValue() const override { return current; }
    void SetCurrentValue(float value) override { current = value; }
    std::int64_t GetLastRecoverTimestamp() const override { return lastRecoverTimestamp; }
    void SetLastRecoverTimestamp(std::int64_t value) override { lastRecoverTimestamp = value; }
    void SaveData() override;

    RECORD(Subbranch_Hp, current, lastRecoverTimestamp, getHPTime, lastResetGetHPTimeTimestamp)
};

struct SubbranchUserData_Assets {
    std::string id; // of the SubbranchAssetsCfg

    RECORD(SubbranchUserData_Assets, id)
};

// All that the player has built in the seven cities. Cities, floors and rivals are found by their place in a list.
struct SubbranchUserData final : BaseUserData<SubbranchUserData> {
    int unlockCityProgress = 0; // the last city that is open
    std::vector<SubbranchUserData_City> cities;
    Subbranch_Hp hp;
    std::vector<SubbranchUserData_Assets> assets;

    bool IsForntBuy(int city, int floor) const;
    bool IsEnemyBuy(int city, int index) const;

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    RECORD(SubbranchUserData, unlockCityProgress, cities, hp, assets)

private:
    void PutCitiesInPlace(TableFit& fit);
};

} // namespace cafe
