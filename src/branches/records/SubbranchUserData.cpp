/*
 * Keeps the player's cities, their tries and the shared stamina, and fits a loaded save to the
 * tables. Tries and stamina recover through the same helper, which works on them by way of the
 * overridden getters and setters, and both are saved with the one record that holds them all. The
 * repairs build on each other: unknown cities go first, then the rest get their places, and only
 * then are progress, rivals and floors checked by index.
 */
#include "branches/records/SubbranchUserData.h"

#include "branches/Subbranch.h"
#include "config/LanguageManager.h"
#include "config/tables/StorefrontCfgs.h"
#include "config/tables/SubbranchAssetsCfgs.h"
#include "core/MEventCentre.h"
#include "core/Saturating.h"
#include "core/events/BranchEvents.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(SubbranchUserData);

using Tries = UserDataRecoverPointByTimeExtendMethods;

// ---- a city

SubbranchUserData_City::SubbranchUserData_City(const SubbranchCfg& config)
    : ID(config.ID), flagshipName(ExtendMethods::ToLanguage(config.SubbranchNameID)),
      PkSurplusNum(DebrisContest().MaxPkNum) {}

// One that lies too far ahead was noted under a clock that was wrong. It stays as it is: today's clock may be the wrong
// one.
std::int64_t SubbranchUserData_City::DoubleAwardEnd(std::int64_t now) const {
    constexpr std::int64_t kMonth = 30 * 86'400;
    // An end that has passed gives a negative rest and is returned unchanged. One that lies 40
    // days ahead (3,456,000 seconds) exceeds the month of 2,592,000, so it counts only if
    // DoubleIncomeLimit is at least 864,000.
    const std::int64_t left = Minus(doubleAwardEndTimeStamps, now);
    return left <= kMonth + Subbranch::Setting().DoubleIncomeLimit ? doubleAwardEndTimeStamps : 0;
}

std::int64_t SubbranchUserData_City::GetTargetCityDoubleAwardRemainTime() const {
    const std::int64_t now = GameDataManager::NowTimeStamp();
    // An end that is past, or that doesn't count, would give a negative number here, so both
    // become 0.
    return std::max<std::int64_t>(0, Minus(DoubleAwardEnd(now), now));
}

void SubbranchUserData_City::AddBeatEnemys(const SubbranchUserData_City_EnemyStore& store) {
    beatEnemys.push_back(store);
    if (store.hasBuy) {
        // The event carries the length of the list with the new store in it: the third rival gives
        // 3. A store that is added before it is bought raises no event.
        MEventCentre::Broadcast(MEventType::OnSubbranchBuyEnemyStore,
                                OnSubbranchBuyEnemyStoreArgs{static_cast<int>(beatEnemys.size())});
    }
}

SubbranchUserData_City_EnemyStore* SubbranchUserData_City::GetLastUserEnemyStore() {
    // The pointer leads into the vector, and the next AddBeatEnemys may invalidate it.
    return beatEnemys.empty() ? nullptr : &beatEnemys.back();
}

int SubbranchUserData_City::GetLastUnlockEnemyIndex() const {
    const auto last =
        std::find_if(beatEnemys.rbegin(), beatEnemys.rend(), [](const auto& each) { return each.hasBuy; });
    // The search runs from the end, and the distance to rend is the index plus one. With four
    // rivals of which 0 and 1 are bought, the distance is 2 and the result 1. A result of 0 may
    // mean the first store or none, so ask IsEnemyBuy to tell them apart.
    return last != beatEnemys.rend() ? static_cast<int>(beatEnemys.rend() - last) - 1 : 0;
}

// ---- its tries

const PkDebrisCfgs& SubbranchUserData_City::DebrisContest() const {
    // The fallback is static because a reference to it is returned. The constructor calls this
    // function too, which works because ID is declared before PkSurplusNum and is therefore set by
    // then.
    static const PkDebrisCfgs kNone;
    const SubbranchCfg* const config = GameDataManager::SubbranchCfgs().FindConfig(ID);
    return config != nullptr && !config->PkDebrisCfgs.empty() ? config->PkDebrisCfgs.front() : kNone;
}

float SubbranchUserData_City::GetRecoverCycle() const {
    // At least one second, so that a table value of 0 can't make a cycle without length.
    return static_cast<float>(std::max(1, DebrisContest().ResetCD));
}

float SubbranchUserData_City::GetRecoverMax() const {
    return static_cast<float>(DebrisContest().MaxPkNum);
}

void SubbranchUserData_City::SubPKNum() {
    Tries::UpdateInfo(*this); // stops the clock of a full store, or the time before would bring this one back
    // At 0 the count stays at 0 and nothing is reported, so a caller who must refuse has to look
    // at PkSurplusNum beforehand.
    PkSurplusNum = std::max(0, PkSurplusNum - 1);
    Tries::UpdateInfo(*this); // the next one is on its way from now on
    SaveData();
}

void SubbranchUserData_City::AddPKCount(int count) {
    // Zero and negative counts change nothing, and neither the event nor the save follows.
    if (count > 0) {
        Tries::AddCurrentValue(*this, static_cast<float>(count));
        EventCenter::SendEvent("UpdateChallengePkDebrisUI");
        SaveData();
    }
}

int SubbranchUserData_City::RecoverTimeRemain() {
    const int before = PkSurplusNum;
    Tries::UpdateInfo(*this);
    // The event goes out only when the count has changed. A listener that asks for the remaining
    // time again therefore doesn't set off one event after another.
    if (PkSurplusNum != before) {
        EventCenter::SendEvent("UpdateChallengePkDebrisUI");
    }
    return Tries::RecoverTimeRemain(*this);
}

void SubbranchUserData_City::SaveData() {
    Subbranch::User().SaveData();
}

// ---- stamina

float Subbranch_Hp::GetRecoverCycle() const {
    return static_cast<float>(std::max(1, Subbranch::Setting().PowerRecoverTime));
}

float Subbranch_Hp::GetRecoverMax() const {
    return static_cast<float>(Subbranch::Setting().PowerLimit);
}

float Subbranch_Hp::GetStoreMax() const {
    // This ceiling is separate from the recovery limit above, whereas a city's tries use one
    // number for both.
    return static_cast<float>(Subbranch::Setting().PowerMaxValue);
}

void Subbranch_Hp::SaveData() {
    Subbranch::User().SaveData();
}

// ---- all of them

bool SubbranchUserData::IsForntBuy(int city, int floor) const {
    // A floor without an entry counts as not built.
    const auto* const storefront = Subbranch::GetCityStorefrontUserData(city, floor);
    return storefront != nullptr && storefront->hasBuild;
}

bool SubbranchUserData::IsEnemyBuy(int city, int index) const {
    const auto* const store = Subbranch::GetEnemyStoreUserData(city, index);
    return store != nullptr && store->hasBuy;
}

bool SubbranchUserData::IsPlausible() const {
    // Only lower bounds are tested, and a record without cities passes. Upper bounds depend on the
    // tables and are left to FitToTables.
    return hp.current >= 0 && std::ranges::all_of(cities, [](const SubbranchUserData_City& city) {
               return city.PkSurplusNum >= 0 && city.curEnemyStoreAward >= 0 && city.curCityStoreOfflineAward >= 0 &&
                      std::ranges::all_of(city.storefronts, [](const auto& floor) { return floor.level >= 1; });
           });
}

// Cities are found by their place, so none may slip into that of another: where one is missing, it opens anew.
void SubbranchUserData::PutCitiesInPlace(TableFit& fit) {
    std::vector<SubbranchUserData_City> inPlace;
    std::size_t open = 0;
    for (const SubbranchCfg& config : GameDataManager::SubbranchCfgs().DesList()) {
        const auto city = std::ranges::find(cities, config.ID, &SubbranchUserData_City::ID);
        inPlace.push_back(city != cities.end() ? *city : SubbranchUserData_City(config));
        // Remembers the length up to the last city that was in the save. With A, B, C, D in the
        // table and C, A in the save, the list grows to A, new B, C, new D, open ends at 3, and
        // the resize cuts D off again.
        open = city != cities.end() ? inPlace.size() : open;
    }
    inPlace.resize(open);
    // Only the ids are compared, in order and number, so a save that is already right keeps its
    // list and gets no warning. A second entry with the same id makes the lengths differ and is
    // dropped.
    if (!std::ranges::equal(inPlace, cities, {}, &SubbranchUserData_City::ID, &SubbranchUserData_City::ID)) {
        fit.Warn("the cities are back in their order");
        cities = std::move(inPlace);
    }
}

void SubbranchUserData::FitToTables(TableFit& fit) {
    // Has to precede the loops below: they use the config of each city without a null test.
    fit.SetAsideUnknown(&SubbranchUserData::cities, GameDataManager::SubbranchCfgs());
    PutCitiesInPlace(fit);
    fit.SetAsideUnknown(&SubbranchUserData::assets, GameDataManager::SubbranchAssetsCfgs());
    // Needs the final number of cities: three allow 0 to 2, and an empty list allows only 0.
    fit.Clamp(unlockCityProgress, 0, std::max(0, static_cast<int>(cities.size()) - 1), "unlockCityProgress");
    for (std::size_t i = 0; i < cities.size(); ++i) {
        for (SubbranchUserData_City_EnemyStore& rival : cities[i].beatEnemys) {
            if (rival.hasBuy && rival.State != EnemyStoreState::Buy) { // a state that this version doesn't know
                fit.Warn(Format("a rival's store in {} belongs to the player", cities[i].ID));
                rival.State = EnemyStoreState::Buy;
            }
        }
        for (std::size_t floor = 0; floor < cities[i].storefronts.size(); ++floor) {
            // Finds the floor anew by its two indices in whichever record is passed in, which a
            // stored reference could not do.
            const auto floorIn = [ i, floor ](auto& all) -> auto& {
                return all.cities.at(i).storefronts.at(floor);
            };
            const SubbranchUserData_City_Storefront& storefront = floorIn(*this);
            const std::string what = Format("{}, floor {}", cities[i].ID, floor);
            fit.ClampLevel<SubbranchUserData>([floorIn](auto& all) -> int& { return floorIn(all).level; },
                                              Subbranch::LIMIT_BUILD_LEVEL, what);
            const std::vector<std::string>& kinds =
                GameDataManager::SubbranchCfgs().FindConfig(cities[i].ID)->AllowStorefrontID;
            // Only a built floor needs a kind that the table knows. It gets the first one its city
            // allows; a city that allows none leaves the id as it is.
            if (storefront.hasBuild && GameDataManager::StorefrontCfgs().FindConfig(storefront.id) == nullptr &&
                !kinds.empty()) {
                fit.StandIn<SubbranchUserData>([floorIn](auto& all) -> std::string& { return floorIn(all).id; },
                                               kinds.front(), storefront.id);
            }
        }
    }
}

} // namespace cafe
