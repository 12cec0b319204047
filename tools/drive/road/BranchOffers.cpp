/*
 * Collects what he could buy in his cities and chooses the best of it. Each Add function appends
 * offers with a price, a payback time and a function that finds the next step when it is called. A
 * payback of 0 marks a goal, something that opens the way further; the others are levels that earn
 * their price back in that many seconds. BestOffer takes the cheapest goal if he can pay it, and
 * otherwise a level that pays back before it would delay the goal.
 */
#include "drive/road/BranchOffers.h"

#include "branches/Subbranch.h"
#include "branches/appointing/ShopManagerLevelUpPurchaseOperation.h"
#include "branches/assets/SubbranchAssetsView.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchFormula.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/rivals/RivalStorePurchase.h"
#include "config/LanguageManager.h"
#include "config/tables/ShopManagerCfgs.h"
#include "config/tables/SubbranchCfgs.h"
#include "core/Saturating.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "drive/Finder.h"
#include "drive/road/BranchManagers.h"
#include "drive/road/BranchRoutes.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/GameDataManager.h"

namespace drive {

using namespace cafe;

namespace {

bool IsGateOpen(int city, int floor, int level) {
    const auto* const gate = GameDataManager::SubbranchCfgs().FindGate(city, floor, level);
    // A level without a gate is open; with one, both conditions have to be met.
    return gate == nullptr || (ConditionHelper::IsMeetCondition(ConditionView(gate->CondType1, gate->CondValue1)) &&
                               ConditionHelper::IsMeetCondition(ConditionView(gate->CondType2, gate->CondValue2)));
}

// Goes up the floors and ends at the first that isn't built, so at most one building per city is
// offered, the lowest.
void AddFloors(int city, std::vector<BranchOffer>& all) {
    const std::int64_t now = GameDataManager::NowTimeStamp();
    for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
        const auto* const data = Subbranch::GetCityStorefrontUserData(city, floor);
        const SubbranchCfg_FlagshipCfgs& config = *Subbranch::GetCityStorefrontConfig(city, floor);
        if (data == nullptr) {
            return;
        }
        const std::string what = Format("{} {}", Subbranch::CityName(city), floor);
        // The floors below the last need nothing more; the last needs all rivals of the city
        // bought.
        const bool hasKind = floor + 1 < Subbranch::kFloors || Subbranch::GetIfBuyAllEnemy(city);
        if (!data->hasBuild && !hasKind) {
            return; // the last kind of store is for who has taken over the city
        }
        if (!data->hasBuild) {
            // The 0 makes a new store a goal, not a level to be weighed by its earnings.
            all.push_back({what, city, config.BuildPrice, 0, [city, floor] {
                               return GoToFloor(city, floor, "Floor/Room/Free/Button/Build",
                                                {"Kinds/1/Build", "Kinds/2/Build", "Kinds/3/Build", "Kinds/4/Build",
                                                 "Kinds/5/Build", "Kinds/6/Build"});
                           }});
            return;
        }
        // Passes over this floor alone: those above it may still have a level to offer.
        if (data->buildEndTime > now || data->level >= Subbranch::LIMIT_BUILD_LEVEL ||
            !IsGateOpen(city, floor, data->level)) {
            continue;
        }
        const auto rate = [&](int level) {
            return static_cast<double>(SubbranchFormula::GetPerAwardWithBuff(city, floor, level)) /
                   static_cast<double>(SubbranchFormula::GetSecondDelay(config, level));
        };
        const std::int64_t price = SubbranchFormula::GetlevelupPrice(config, data->level);
        // The lower bound prevents a division by zero and keeps the payback above 0, so a level
        // isn't taken for a goal. A price of 6000 for a rise from 10 to 12 a second gives 3000
        // seconds; without a rise it gives 6000 / 1e-6, far beyond eight hours.
        const double more = std::max(1e-6, rate(data->level + 1) - rate(data->level));
        all.push_back({what, city, price, static_cast<double>(price) / more,
                       [city, floor] { return GoToFloor(city, floor, "Signs/Button", {}); }});
    }
}

void AddRival(int city, std::vector<BranchOffer>& all) {
    const int next = Subbranch::GetEnemyStoreHasBuyCount(city);
    const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(city, next);
    const auto* const data = Subbranch::GetEnemyStoreUserData(city, next);
    // The next rival is on offer once he is beaten and the conditions of his store are met.
    if (store != nullptr && data != nullptr && data->State == EnemyStoreState::NeedBuy &&
        ConditionHelper::IsMeetCondition(RivalStorePurchase::ConditionsOf(*store))) {
        // The step keeps the pointer to the store's entry, so the table must outlive the offer.
        all.push_back({store->ID, city, store->Price, 0, [city, store] {
                           return Go(AtRivals(city, {store->Name, "Buy"}));
                       }});
    }
}

void AddAssets(int city, std::vector<BranchOffer>& all) {
    if (GoodsBagUtility::Reputation().GetGoodsCount() < Subbranch::Setting().ReputionUnlockMaket) {
        return;
    }
    const char* const tabs[] = {"Tabs/First", "Tabs/Second", "Tabs/Third"};
    // The place of a tab in the array is also the page type that its assets are asked by.
    for (int page = 0; page < std::ssize(tabs); ++page) {
        for (const SubbranchAssetsCfg* const asset : Subbranch::GetAssetsConfigByPageType(page)) {
            if (SubbranchAssetsView::StateOf(*asset) != SubbranchAssetState::OnSale) {
                continue;
            }
            all.push_back({asset->ItemName, city, asset->ItemPrice, 0,
                           [city, asset, tab = tabs[page]]() -> std::optional<std::string> {
                               // Looked for when the step is wanted, not when the offer is made,
                               // because the screen has changed by then. The card is found by its
                               // translated name, and its button lies beside that name under the
                               // same parent.
                               const engine::Node* const card =
                                   FindShown(Quoted(ExtendMethods::ToLanguage(asset->ItemName)));
                               return card != nullptr ? TapOn(*card->Parent()->Find("Buy"))
                                                      : Go(InStore(city, {"Tabs/Assets", tab}));
                           }});
        }
    }
}

// Of the next city, once all rivals of the one before are his.
void AddFlagship(int city, std::vector<BranchOffer>& all) {
    const auto* const data = Subbranch::GetCityUserData(city);
    const SubbranchCfg* const config = Subbranch::GetCityConfig(city);
    // The config is read after the test for user data, so a city without such data offers nothing.
    if (data != nullptr && !data->hasBuyFlagShip && ConditionHelper::IsMeetCondition(config->Unlocks)) {
        const std::string name(Subbranch::CityName(city));
        all.push_back({name, city, config->UnlockPrice, 0, [name] {
                           return Go(OnMap({"At_" + name + "/" + name, "Buttons/Purchase"}));
                       }});
    }
}

// Whose level is too low yet for the next rival or the next city.
std::optional<RivalStorePurchase::Floor> WantedFloor(int latest) {
    // While the latest city has a rival left, the floor comes from the conditions of that rival's
    // store, and only after he is beaten. With no rival left, it comes from what the next city
    // asks for.
    const int next = Subbranch::GetEnemyStoreHasBuyCount(latest);
    if (const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(latest, next)) {
        const auto* const data = Subbranch::GetEnemyStoreUserData(latest, next);
        const bool isBeaten = data != nullptr && data->State == EnemyStoreState::NeedBuy;
        return isBeaten ? RivalStorePurchase::MissingFloor(*store) : std::nullopt;
    }
    const SubbranchCfg* const city = Subbranch::GetCityConfig(latest + 1);
    const auto* const missing = city != nullptr ? ConditionHelper::GetNotMeetCondition(city->Unlocks) : nullptr;
    // Of the unmet conditions, one about a floor's level can be met by building; another type
    // gives no floor.
    if (missing == nullptr || ConditionHelper::ParseType(missing->Type) != ConditionTypeEnum::unlcokCityFloorLevel) {
        return std::nullopt;
    }
    return RivalStorePurchase::Floor{ExtendMethods::ToInt(missing->Value[0]), ExtendMethods::ToInt(missing->Value[1])};
}

void AddWantedFloor(int latest, std::vector<BranchOffer>& all) {
    const auto floor = WantedFloor(latest);
    const auto* const data = floor ? Subbranch::GetCityStorefrontUserData(floor->city, floor->floor) : nullptr;
    if (data != nullptr && data->hasBuild && data->buildEndTime <= GameDataManager::NowTimeStamp()) {
        // A goal by its payback of 0, even if the level would earn little, because it holds up the
        // rival or the next city. It is listed under the latest city, though the floor may be in
        // another.
        all.push_back({Format("{} {}", Subbranch::CityName(floor->city), floor->floor), latest,
                       SubbranchFormula::GetlevelupPrice(*Subbranch::GetCityStorefrontConfig(floor->city, floor->floor),
                                                         data->level),
                       0, [floor] { return GoToFloor(floor->city, floor->floor, "Signs/Button", {}); }});
    }
}

// A better skill makes his floor earn more.
void AddManagers(int city, std::vector<BranchOffer>& all) {
    using Managers = SubbranchShopManagerUtility;
    for (const Managers::Placing& placing : Managers::User().placing) {
        const int at = Subbranch::CityOf(placing.city);
        const ShopManagerLevelUpPurchaseOperation level(placing.id);
        const auto* const floor = Subbranch::GetCityStorefrontUserData(at, placing.floor);
        // Skips managers whose skill has no effect on their floor. Being ready for a level is
        // tested before level.now and level.next are dereferenced below.
        if (!level.IsReadyForLevel() || floor == nullptr || !Managers::IsMadeFor(placing.id, floor->id) ||
            ConditionHelper::GetNotMeetCondition(level.GetPurchaseCondition()) != nullptr) {
            continue;
        }
        const ShopManagerCfg& manager = *GameDataManager::ShopManagerCfgs().FindConfig(placing.id);
        const double now = Managers::GetSkill(manager, *level.now).GetSkillDiamondBenefitMultiple();
        const double next = Managers::GetSkill(manager, *level.next).GetSkillDiamondBenefitMultiple();
        // The floor's income grows by the ratio of the two factors. At 100 a second, going from 2
        // to 2.5 brings 100 * 0.25 = 25 more, so a price of 50000 is back after 2000 seconds.
        const double more = SubbranchFormula::GetPerSecOfflineAwardWithBuff(at, placing.floor) * (next / now - 1);
        const std::int64_t price = level.GetDiamondPrice();
        // Bears the city whose list he is trained in, not the one he works in.
        all.push_back({placing.id, city, price, static_cast<double>(price) / std::max(1e-6, more),
                       [city, id = placing.id] { return BranchManagers::Train(city, id); }});
    }
}

} // namespace

std::int64_t Diamonds() {
    return GoodsBagUtility::Diamond().GetGoodsCount();
}

double DiamondsASecond() {
    // Starts above 0 because BestOffer divides by the rate.
    double rate = 0.01;
    for (int city = 0; std::cmp_less(city, Subbranch::User().cities.size()); ++city) {
        rate += static_cast<double>(Subbranch::GetCityUserData(city)->curEnemyStoreAwardPerSec);
        for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
            // A floor without a manager adds nothing to this rate.
            rate += SubbranchShopManagerUtility::GetUsing(city, floor) != nullptr
                        ? SubbranchFormula::GetPerSecOfflineAwardWithBuff(city, floor)
                        : 0;
        }
    }
    return rate;
}

namespace {

// Floors are offered in each city up to the latest; rivals, assets and managers just once, for the
// latest. With latest at -1 he has no city yet, and the flagship of city 0 is what remains.
std::vector<BranchOffer> AllOffers(int latest) {
    std::vector<BranchOffer> all;
    for (int city = 0; city <= latest; ++city) {
        AddFloors(city, all);
    }
    if (latest >= 0) {
        AddRival(latest, all);
        AddWantedFloor(latest, all);
        AddAssets(latest, all);
        AddManagers(latest, all);
    }
    AddFlagship(latest + 1, all);
    return all;
}

} // namespace

std::int64_t PriceOfAll(int latest) {
    std::int64_t sum = 0;
    for (const BranchOffer& offer : AllOffers(latest)) {
        // Plus instead of a bare +, since a signed sum that overflows is undefined.
        sum = Plus(sum, offer.price);
    }
    return sum;
}

std::int64_t UntilWantedFloorIsReady(int latest) {
    const auto floor = WantedFloor(latest);
    const auto* const data = floor ? Subbranch::GetCityStorefrontUserData(floor->city, floor->floor) : nullptr;
    // 0 stands for a finished floor as well as for no wanted floor.
    return data != nullptr ? std::max<std::int64_t>(0, data->buildEndTime - GameDataManager::NowTimeStamp()) : 0;
}

std::optional<BranchOffer> BestOffer(int latest, const std::set<int>& seen, bool isLeaving) {
    const auto& store = SubbranchFlagshipStoreViewController::Instance();
    // The city whose store is open, or the latest if none is.
    const int here = store.IsOpen() ? store.CurrentCity().value_or(latest) : latest;
    // Has to live until the end, as goal and level point into it; the caller gets a copy.
    const std::vector<BranchOffer> all = AllOffers(latest);
    const BranchOffer* goal = nullptr;
    for (const BranchOffer& offer : all) {
        goal = offer.payback == 0 && (goal == nullptr || offer.price < goal->price) ? &offer : goal;
    }
    // A goal he can pay goes first, even in a city that is in seen.
    if (goal != nullptr && goal->price <= Diamonds()) {
        return *goal;
    }
    constexpr double kUntilHeIsBack = 8 * 3600;
    // How long he would save for the goal. If 10000 are missing at 5 a second, that is 2000
    // seconds, and a level must pay back sooner than that or it would put the goal off. Without a
    // goal, or when he is leaving, the limit is 28800 seconds.
    const double patience = goal == nullptr || isLeaving
                                ? kUntilHeIsBack
                                : static_cast<double>(goal->price - Diamonds()) / DiamondsASecond();
    const BranchOffer* level = nullptr; // rather here than elsewhere
    // false sorts before true, so offers in this city come first and the shorter payback decides
    // among them.
    const auto order = [here](const BranchOffer& offer) { return std::pair(offer.city != here, offer.payback); };
    for (const BranchOffer& offer : all) {
        // The test for more than 0 keeps goals out, which were dealt with above.
        const bool isWorthIt = offer.payback > 0 && offer.price <= Diamonds() && offer.payback < patience;
        if (isWorthIt && !seen.contains(offer.city) && (level == nullptr || order(offer) < order(*level))) {
            level = &offer;
        }
    }
    return level != nullptr ? std::optional(*level) : std::nullopt;
}

} // namespace drive
