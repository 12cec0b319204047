/*
 * Reckons what floors and rivals' stores have earned from noted moments, lays it by, and pays it
 * into the bag. Two kinds of record work together: each floor's lastGetAwardTime, saved by
 * SaveFloors, and the city's data with offlineTime, the diamonds laid by and the rivals' share. A
 * change follows one order: reckon the amount from the old moments, move the moments forward,
 * save, then grant. Moving a moment first would lose what was earned before it.
 */
#include "branches/income/SubbranchPlaceAwardUtility.h"

#include "branches/income/SubbranchFormula.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "core/Saturating.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

// Multiplied by the plain rate, this gives an amount, not a time: while income is doubled, the
// limit is full after 6 hours.
constexpr std::int64_t kLongestAway = 12 * 60 * 60;

std::int64_t Doubled(std::int64_t amount, bool isDoubled) {
    return isDoubled ? Plus(amount, amount) : amount;
}

std::int64_t Grant(std::int64_t diamonds) {
    // Nothing is added to the bag for 0. The callers reset and save their records before they come
    // here, so being cut off in between can't pay the same diamonds twice.
    if (diamonds > 0) {
        GoodsBagUtility::Diamond().Add(diamonds);
    }
    return diamonds;
}

void SaveFloors() {
    // The floors' moments live in a record of their own, so saving the city's data doesn't save
    // them.
    GameDataManager::Record<SubbranchStoreFrontAwardUserData>().SaveData();
}

// Pays a floor up to that moment. One that is being built or rises a level begins only when that is done; any other
// moment ahead was noted under a wrong clock.
void PayUpTo(const SubbranchUserData_City_Storefront& floor, SubbranchStoreFrontAward& award, std::int64_t time) {
    // With time = 1000, a floor that is built until 1300 and noted at 1300 keeps its moment. One
    // noted at 1500 whose building ended at 800 is set back to 1000.
    const bool isBuilding = floor.buildEndTime > time && award.lastGetAwardTime > time;
    if (!isBuilding) {
        award.lastGetAwardTime = time;
    }
}

// Holds references into the records, so what a visitor does to award changes the player's data
// directly.
struct WorkingFloor {
    int floor;
    const SubbranchCfg_FlagshipCfgs& config;
    const SubbranchUserData_City_Storefront& data;
    SubbranchStoreFrontAward& award;
};

// Those that go on while nobody looks: each needs a manager.
template <class F>
void ForEachWorkingFloor(int city, F&& visit) {
    for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
        const SubbranchCfg_FlagshipCfgs* const config = Subbranch::GetCityStorefrontConfig(city, floor);
        const auto* const data = Subbranch::GetCityStorefrontUserData(city, floor);
        SubbranchStoreFrontAward* const award = Subbranch::GetStoreFrontAwardUserData(city, floor);
        // A floor that lacks its config or one of its records is passed over, so visitors can use
        // all four members without checks.
        if (config != nullptr && data != nullptr && award != nullptr &&
            SubbranchShopManagerUtility::GetUsing(city, floor) != nullptr) {
            visit(WorkingFloor{floor, *config, *data, *award});
        }
    }
}

// What it made since the player left or last took its diamonds, whichever was later.
std::int64_t MadeAway(int city, const WorkingFloor& floor, std::int64_t time) {
    const SubbranchUserData_City& data = *Subbranch::GetCityUserData(city);
    const std::int64_t start = std::max(data.offlineTime, floor.award.lastGetAwardTime);
    // Never below 0, as a floor that is still being built has its start ahead of time. The clamp
    // in the next step also needs an upper bound that isn't negative.
    const std::int64_t away = std::max<std::int64_t>(0, Minus(time, start));
    // The part of the absence that lay within the doubled time. Left at 1000, last paid at 1200,
    // now 2200 and doubled until 1500: start is 1200, away 1000 and doubled 300. At 2 diamonds a
    // second that makes 700 * 2 + 300 * 2 * 2 = 2600.
    const std::int64_t doubled = std::clamp<std::int64_t>(Minus(data.DoubleAwardEnd(time), start), 0, away);
    const float rate = SubbranchFormula::GetPerSecOfflineAwardWithBuff(city, floor.floor);
    return Plus(SubbranchFormula::ToCount(rate * static_cast<float>(away - doubled)),
                SubbranchFormula::ToCount(rate * static_cast<float>(doubled) * 2));
}

// What all floors made; those cycles that have begun go on.
std::int64_t TakeWholeCycles(int city, std::int64_t time) {
    std::int64_t sum = 0;
    ForEachWorkingFloor(city, [&](const WorkingFloor& floor) {
        // Must come before PayUpTo, which moves the moment that MadeAway starts from.
        sum = Plus(sum, MadeAway(city, floor, time));
        const std::int64_t cycle = SubbranchFormula::GetSecondDelay(floor.config, floor.data.level);
        // The seconds of the unfinished cycle. With a cycle of 60, last paid at 1000 and now 1130,
        // that is 10, and the floor's moment becomes 1120. For a floor whose moment lies ahead it
        // is 0, so the subtraction below leaves that moment as it is.
        const std::int64_t begun = std::max<std::int64_t>(0, Minus(time, floor.award.lastGetAwardTime)) % cycle;
        PayUpTo(floor.data, floor.award, time);
        floor.award.lastGetAwardTime -= begun;
    });
    // Set only after the loop, because MadeAway reads the old value for each floor.
    Subbranch::GetCityUserData(city)->offlineTime = time; // or what has begun would be paid for again and again
    return sum;
}

void TakeAllOfFloors(int city, std::int64_t time) {
    // Unlike TakeWholeCycles this drops the progress of unfinished cycles and leaves offlineTime
    // alone. It also clears what was laid by, so callers must read that first, and they do the
    // saving.
    ForEachWorkingFloor(city, [&](const WorkingFloor& floor) { PayUpTo(floor.data, floor.award, time); });
    Subbranch::GetCityUserData(city)->curCityStoreOfflineAward = 0;
}

std::int64_t SumOfBoughtRivals(int city, std::int64_t SubbranchCfg_EnemyCfgs::*benefit) {
    std::int64_t sum = 0;
    for (int i = 0; i < Subbranch::GetEnemyStoreConfigCount(city); ++i) {
        if (Subbranch::User().IsEnemyBuy(city, i)) {
            sum = Plus(sum, Subbranch::GetEnemyStore(city, i)->*benefit);
        }
    }
    return sum;
}

void TakeAllOfRivals(SubbranchUserData_City& data, std::int64_t time) {
    // What the rivals' stores earn after this moment isn't lost, even if the moment already lies
    // in the past.
    data.lastGetEnemysAwardTime = time;
    data.curEnemyStoreAward = 0;
}

// The limit is for what is made; nothing that was laid by is lost when a manager leaves.
std::int64_t LaidBy(int city, std::int64_t made) {
    const std::int64_t before = Subbranch::GetCityUserData(city)->curCityStoreOfflineAward;
    // With 500 laid by, 300 made and a limit of 600 the result is 600. With 900 laid by and the
    // same limit it stays 900.
    return std::max(before, std::min(Plus(before, made), SubbranchPlaceAwardUtility::GetOfflineFloorAwardLimit(city)));
}

} // namespace

// ---- away from a city's flagship store

std::int64_t SubbranchPlaceAwardUtility::GetOfflineFloorAwardLimit(int city) {
    // The rates are added up before the fraction is cut off, so two floors at 0.5 a second
    // together allow 43200. Without any manager the limit is 0.
    float rate = 0;
    ForEachWorkingFloor(city, [&](const WorkingFloor& floor) {
        rate += SubbranchFormula::GetPerSecOfflineAwardWithBuff(city, floor.floor);
    });
    return SubbranchFormula::ToCount(rate * static_cast<float>(kLongestAway));
}

std::int64_t SubbranchPlaceAwardUtility::GetCityFloorOfflineAward(int city, std::int64_t time) {
    std::int64_t sum = 0;
    ForEachWorkingFloor(city, [&](const WorkingFloor& floor) { sum = Plus(sum, MadeAway(city, floor, time)); });
    return std::min(sum, GetOfflineFloorAwardLimit(city));
}

std::int64_t SubbranchPlaceAwardUtility::GetTotalOfflineAwardAmount(int city, std::int64_t time) {
    return Subbranch::GetCityUserData(city) != nullptr ? Plus(LaidBy(city, GetCityFloorOfflineAward(city, time)),
                                                              GetPerCityEnemyStoreAwardTargetTime(city, time))
                                                       : 0;
}

bool SubbranchPlaceAwardUtility::GetIfAllowPopPlaceAward(int city) {
    std::int64_t now = 0;
    const SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    // The server's time has to be fetched before it is compared, and without it no pop is allowed.
    // With a threshold of 300 seconds and now = 10000, an offlineTime of 9699 is long enough ago,
    // 9700 isn't.
    return data != nullptr && GameDataManager::GetServerTimeStamp(now) &&
           data->offlineTime < now - Subbranch::Setting().OfflineAwardSecond;
}

bool SubbranchPlaceAwardUtility::CheckCityOfflineAwardCanGet(int city) {
    return GetIfAllowPopPlaceAward(city) && GetTotalOfflineAwardAmount(city, GameDataManager::NowTimeStamp()) > 0;
}

std::int64_t SubbranchPlaceAwardUtility::GetTotalOfflineAwardTipViewAmountAndReset(int city, std::int64_t time) {
    SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    if (data == nullptr) {
        return 0;
    }
    // Taken before TakeAllOfFloors clears the old amount; the new total is then put back as laid
    // by.
    const std::int64_t waiting = LaidBy(city, GetCityFloorOfflineAward(city, time));
    TakeAllOfFloors(city, time);
    data->curCityStoreOfflineAward = waiting;
    data->SaveData();
    SaveFloors();
    // The rivals' share is only read here. It stays in the record until ClaimShown takes it, so a
    // repeated call counts it again, and the pop subtracts what it already shows.
    return Plus(waiting, GetPerCityEnemyStoreAwardTargetTime(city, time));
}

std::int64_t SubbranchPlaceAwardUtility::GetCityOfflineAwardAllFloorAndReset(int city, std::int64_t time) {
    SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    if (data == nullptr) {
        return 0;
    }
    const std::int64_t made = TakeWholeCycles(city, time);
    // The limit applies to what is laid by, while the answer is the full amount made this time.
    data->curCityStoreOfflineAward = LaidBy(city, made);
    data->SaveData();
    SaveFloors();
    return made;
}

std::int64_t SubbranchPlaceAwardUtility::ClaimCityOfflineAwardAllFloor(int city, std::int64_t time) {
    SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    if (data == nullptr) {
        return 0;
    }
    const std::int64_t waiting = LaidBy(city, TakeWholeCycles(city, time));
    data->curCityStoreOfflineAward = 0;
    data->SaveData();
    SaveFloors();
    return Grant(waiting);
}

void SubbranchPlaceAwardUtility::ClaimShown(int city, std::int64_t diamonds, std::int64_t laidBy,
                                            std::int64_t rivalsUpTo) {
    SubbranchUserData_City& data = *Subbranch::GetCityUserData(city);
    // Only what the pop showed is deducted, so diamonds laid by since then stay: 500 less 300
    // leaves 200. The lower bound covers a record that was emptied in the meantime.
    data.curCityStoreOfflineAward = std::max<std::int64_t>(0, data.curCityStoreOfflineAward - laidBy);
    if (rivalsUpTo > 0) {
        TakeAllOfRivals(data, rivalsUpTo);
    }
    data.SaveData();
    Grant(diamonds);
}

std::int64_t SubbranchPlaceAwardUtility::WordMapClaimTotalAward(int city, bool isDoubled, std::int64_t time) {
    SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    if (data == nullptr) {
        return 0;
    }
    // Has to be reckoned before the two resets below, which wipe what it is made of.
    const std::int64_t waiting = GetTotalOfflineAwardAmount(city, time);
    TakeAllOfFloors(city, time);
    TakeAllOfRivals(*data, time);
    data->SaveData();
    SaveFloors();
    return Grant(Doubled(waiting, isDoubled));
}

void SubbranchPlaceAwardUtility::RecordOffline(int city) {
    std::int64_t now = 0;
    SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    // Without the server's time the old moment stays.
    if (data != nullptr && GameDataManager::GetServerTimeStamp(now)) {
        data->offlineTime = now;
        data->SaveData();
    }
}

// ---- a tap on a floor

std::int64_t SubbranchPlaceAwardUtility::ClaimAward(int city, int floor, bool isDoubled, std::int64_t time) {
    const SubbranchCfg_FlagshipCfgs* const config = Subbranch::GetCityStorefrontConfig(city, floor);
    const auto* const data = Subbranch::GetCityStorefrontUserData(city, floor);
    SubbranchStoreFrontAward* const award = Subbranch::GetStoreFrontAwardUserData(city, floor);
    // A moment ahead of now means that the floor hasn't begun to earn yet, so there is nothing to
    // tap for.
    if (config == nullptr || data == nullptr || award == nullptr || award->lastGetAwardTime > time) {
        return 0;
    }
    const std::int64_t each = SubbranchFormula::GetPerAwardWithBuff(city, floor);
    const std::int64_t cycle = SubbranchFormula::GetSecondDelay(*config, data->level);
    const std::int64_t elapsed = Minus(time, award->lastGetAwardTime);
    std::int64_t paidUpTo = time;
    std::int64_t amount = 0;
    if (elapsed < cycle) {
        // An unfinished cycle pays its share: 15 of 60 seconds at 100 diamonds give 25. The
        // doubled time in the city's record counts only for full cycles.
        amount = SubbranchFormula::ToCount(static_cast<float>(elapsed) / static_cast<float>(cycle) *
                                           static_cast<float>(each));
        amount = Doubled(amount, isDoubled);
    } else {
        const bool isWindowOpen = Subbranch::GetCityUserData(city)->DoubleAwardEnd(time) >= time;
        // However many cycles have passed, a tap pays one. Both doublings multiply, so 100 can
        // become 400.
        amount = Doubled(Doubled(each, isDoubled), isWindowOpen);
        if (SubbranchShopManagerUtility::GetUsing(city, floor) != nullptr) {
            // With 130 seconds gone and a cycle of 60, the manager's floor is paid up to 10
            // seconds ago. Without a manager the next cycle begins at the tap.
            paidUpTo = time - elapsed % cycle; // the cycle that has begun goes on
        }
    }
    // A tap that is too early to give a whole diamond leaves the moment alone, so the seconds go
    // on adding up.
    if (amount > 0) {
        award->lastGetAwardTime = paidUpTo;
        SaveFloors();
    }
    return Grant(amount);
}

// ---- the rivals' stores

std::int64_t SubbranchPlaceAwardUtility::GetCityEnemyAwardLimit(int city) {
    return SumOfBoughtRivals(city, &SubbranchCfg_EnemyCfgs::BenefitLimit);
}

std::int64_t SubbranchPlaceAwardUtility::GetPerCityEnemyStoreAwardTargetTime(int city, std::int64_t time) {
    const SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    if (data == nullptr) {
        return 0;
    }
    const std::int64_t limit = GetCityEnemyAwardLimit(city);
    const std::int64_t rate = data->curEnemyStoreAwardPerSec;
    // With a limit of 1000 and a rate of 30 this is 34 seconds, and 34 * 30 = 1020 is already past
    // the limit. Capping the time keeps the product small after a very long absence.
    const std::int64_t untilFull = rate > 0 ? limit / rate + 1 : 0; // more seconds than that change nothing
    // A moment that lies ahead of time counts as no time at all.
    const std::int64_t elapsed = std::clamp<std::int64_t>(Minus(time, data->lastGetEnemysAwardTime), 0, untilFull);
    return std::min(Plus(data->curEnemyStoreAward, Times(elapsed, rate)), limit);
}

std::int64_t SubbranchPlaceAwardUtility::ClaimEnemyPartStoreAward(int city, std::int64_t time, bool isDoubled) {
    const std::int64_t waiting = GetPerCityEnemyStoreAwardTargetTime(city, time);
    if (waiting > 0) {
        // A positive amount means that the city's record was found above, so it can be used
        // without a check.
        SubbranchUserData_City& data = *Subbranch::GetCityUserData(city);
        TakeAllOfRivals(data, time);
        data.SaveData();
    }
    return Grant(Doubled(waiting, isDoubled));
}

void SubbranchPlaceAwardUtility::UpdateAllEnemyStoreBenifet(std::int64_t time) {
    std::vector<SubbranchUserData_City>& cities = Subbranch::User().cities;
    for (int city = 0; std::cmp_less(city, cities.size()); ++city) {
        SubbranchUserData_City& data = cities[static_cast<std::size_t>(city)];
        // Settles the time up to now at the old rate, so it must come before the moment and the
        // rate are replaced. With 400 kept, 20 seconds at 10 make 600; only what follows is
        // reckoned at the new rate.
        data.curEnemyStoreAward = GetPerCityEnemyStoreAwardTargetTime(city, time);
        data.lastGetEnemysAwardTime = time;
        data.curEnemyStoreAwardPerSec = SumOfBoughtRivals(city, &SubbranchCfg_EnemyCfgs::BenefitDiamond);
    }
    Subbranch::User().SaveData();
}

} // namespace cafe
