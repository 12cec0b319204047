/*
 * Gives the rest of the branch code one place to read the tables and the player's record of the
 * branch stores. Cities, floors and rivals are addressed by number, and the lookups by number
 * answer null when there is no such entry. The counting methods build on these lookups and so
 * treat an unknown city as zero. Pointers to user data lead into the records themselves, so
 * changes through them change the player's game.
 */
#include "branches/Subbranch.h"

#include "config/LanguageManager.h"
#include "config/tables/StorefrontCfgs.h"
#include "config/tables/SubbranchAssetsCfgs.h"
#include "config/tables/SubbranchSettingsCfgs.h"
#include "core/FindAt.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

int CountRivals(int city, bool (*counts)(const SubbranchUserData_City_EnemyStore&)) {
    const SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    if (data == nullptr) {
        return 0;
    }
    // An older table may have had more of them.
    const auto known =
        std::min(data->beatEnemys.size(), static_cast<std::size_t>(Subbranch::GetEnemyStoreConfigCount(city)));
    return static_cast<int>(std::ranges::count_if(std::span(data->beatEnemys).first(known), counts));
}

} // namespace

// ---- the tables

const SubbranchSettingsCfg& Subbranch::Setting() {
    return GameDataManager::SubbranchSettingsCfgs().DesList().at(0);
}

const SubbranchCfg* Subbranch::GetCityConfig(int city) {
    return GameDataManager::SubbranchCfgs().FindCity(city);
}

const SubbranchCfg_FlagshipCfgs* Subbranch::GetCityStorefrontConfig(int city, int floor) {
    return GameDataManager::SubbranchCfgs().FindFloor(city, floor);
}

const SubbranchCfg_EnemyCfgs* Subbranch::GetEnemyStore(int city, int index) {
    return GameDataManager::SubbranchCfgs().FindEnemyStore(city, index);
}

int Subbranch::GetEnemyStoreConfigCount(int city) {
    const SubbranchCfg* const config = GetCityConfig(city);
    return config != nullptr ? static_cast<int>(config->EnemyCfgs.size()) : 0;
}

const PkDebrisCfgs* Subbranch::GetGathering(int city) {
    const SubbranchCfg* const config = GetCityConfig(city);
    // Only the first gathering of a city is used; null when the city is unknown or has none.
    return config != nullptr && !config->PkDebrisCfgs.empty() ? &config->PkDebrisCfgs.front() : nullptr;
}

const StorefrontCfg* Subbranch::GetStorefonrtConfig(std::string_view id) {
    return GameDataManager::StorefrontCfgs().FindConfig(id);
}

std::vector<const SubbranchAssetsCfg*> Subbranch::GetAssetsConfigByPageType(int page) {
    // The list is a copy, so erasing from it leaves the table whole. The pointers in it still lead
    // to the table's rows.
    std::vector<const SubbranchAssetsCfg*> assets = GameDataManager::SubbranchAssetsCfgs().GetListCopy();
    std::erase_if(assets, [&](const SubbranchAssetsCfg* asset) { return asset->Page != page; });
    return assets;
}

// ---- the player's game

SubbranchUserData& Subbranch::User() {
    return GameDataManager::Record<SubbranchUserData>();
}

SubbranchUserData_City* Subbranch::GetCityUserData(int city) {
    return FindAt(User().cities, city);
}

SubbranchUserData_City_Storefront* Subbranch::GetCityStorefrontUserData(int city, int floor) {
    SubbranchUserData_City* const data = GetCityUserData(city);
    return data != nullptr ? FindAt(data->storefronts, floor) : nullptr;
}

SubbranchStoreFrontAward* Subbranch::GetStoreFrontAwardUserData(int city, int floor) {
    auto& record = GameDataManager::Record<SubbranchStoreFrontAwardUserData>();
    auto& awards = record.SubbranchStoreFrontAwards;
    // Awards name their city by its enum name, while floors are numbered, so both must match.
    const auto award = std::ranges::find_if(awards, [&](const SubbranchStoreFrontAward& each) {
        return each.floorIndex == floor && each.cityId == CityName(city);
    });
    if (award != awards.end()) {
        return &*award;
    }
    // An award is only made for a floor that has a record; otherwise a wrong number would leave a
    // stray entry in the save.
    if (GetCityStorefrontUserData(city, floor) == nullptr) {
        return nullptr;
    }
    // Adding may move the awards in memory, so don't keep a pointer from an earlier call across
    // this one.
    awards.push_back({.cityId = std::string(CityName(city)), .floorIndex = floor});
    record.SaveData();
    return &awards.back();
}

SubbranchUserData_City_EnemyStore* Subbranch::GetEnemyStoreUserData(int city, int index) {
    SubbranchUserData_City* const data = GetCityUserData(city);
    return data != nullptr ? FindAt(data->beatEnemys, index) : nullptr;
}

int Subbranch::GetEnemyStoreHasBuyCount(int city) {
    return CountRivals(city, [](const auto& store) { return store.hasBuy; });
}

int Subbranch::GetEnemyStoreHasBeatSuccCount(int city) {
    // Relies on the order of the states: each one after NeedPK counts as beaten, so a new state
    // has to be placed with care.
    return CountRivals(city, [](const auto& store) { return store.State > EnemyStoreState::NeedPK; });
}

bool Subbranch::GetIfBuyAllEnemy(int city) {
    // The record is checked first, since an unknown city would otherwise pass with 0 bought of 0.
    // A known city without rivals in the table does count as complete.
    return GetCityUserData(city) != nullptr && GetEnemyStoreHasBuyCount(city) >= GetEnemyStoreConfigCount(city);
}

std::string Subbranch::GetFlagshipName(int city) {
    const SubbranchUserData_City* const data = GetCityUserData(city);
    // The player's own name goes first. Without one the city needs a row in the table, as its name
    // is taken from there.
    return data != nullptr && !data->flagshipName.empty()
               ? data->flagshipName
               : ExtendMethods::ToLanguage(GetCityConfig(city)->SubbranchNameID);
}

bool Subbranch::HasAsset(std::string_view id) {
    return std::ranges::find(User().assets, id, &SubbranchUserData_Assets::id) != User().assets.end();
}

std::string_view Subbranch::CityName(int city) {
    // The city's number is the value of its enumerator, so reordering that enum would change which
    // city a saved name or number means.
    return engine::EnumName(static_cast<SubbranchCityOrderInMapEnum>(city));
}

int Subbranch::CityOf(std::string_view name) {
    // Goes the opposite way to CityName, through the same enum.
    auto city = SubbranchCityOrderInMapEnum::ChengDu;
    engine::ParseEnum(name, city);
    return static_cast<int>(city);
}

void Subbranch::Statistics(int step) {
    constexpr int kWayIn = static_cast<int>(MStatisticsEnum::Main::进入分店);
    constexpr int kLastStore = static_cast<int>(MStatisticsEnum::Main::北京旗舰店开启);
    const auto mission = [](int number) { return static_cast<MStatisticsEnum::Main>(number); };
    // Steps count from 1: step 1 starts the way in, step 2 completes it and starts the next
    // mission. This needs the missions between the two constants to have consecutive values.
    const int begun = kWayIn + step - 1;
    // Steps outside the range, such as 0 or one past the last store, report nothing.
    if (begun < kWayIn || begun > kLastStore) {
        return;
    }
    // The first step has no mission of this range before it that could be completed.
    if (begun > kWayIn) {
        MStatistics::OnMission_Main_Complete(mission(begun - 1));
    }
    MStatistics::OnMission_Main_Start(mission(begun));
    // No later step would complete the last mission, so it is started and completed in one go.
    if (begun == kLastStore) {
        MStatistics::OnMission_Main_Complete(mission(begun));
    }
}

} // namespace cafe
