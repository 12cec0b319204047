#include "drive/road/BranchOffers.h"

#include "branches/Subbranch.h"
#include "branches/assets/SubbranchAssetsView.h"
#include "branches/income/SubbranchFormula.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/rivals/RivalStorePurchase.h"
#include "config/LanguageManager.h"
#include "config/tables/SubbranchCfgs.h"
#include "drive/Finder.h"
#include "drive/road/BranchRoutes.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/GameDataManager.h"

namespace drive {

using namespace cafe;

namespace {

bool IsGateOpen(int city, int floor, int level) {
    const auto* const gate = GameDataManager::SubbranchCfgs().FindGate(city, floor, level);
    return gate == nullptr || (ConditionHelper::IsMeetCondition(ConditionView(gate->CondType1, gate->CondValue1)) &&
                               ConditionHelper::IsMeetCondition(ConditionView(gate->CondType2, gate->CondValue2)));
}

void AddFloors(int city, std::vector<BranchOffer>& all) {
    const std::int64_t now = GameDataManager::NowTimeStamp();
    for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
        const auto* const data = Subbranch::GetCityStorefrontUserData(city, floor);
        const SubbranchCfg_FlagshipCfgs& config = *Subbranch::GetCityStorefrontConfig(city, floor);
        if (data == nullptr) {
            return;
        }
        const bool hasKind = floor + 1 < Subbranch::kFloors || Subbranch::GetIfBuyAllEnemy(city);
        if (!data->hasBuild && !hasKind) {
            return; // the last kind of store is for who has taken over the city
        }
        if (!data->hasBuild) {
            all.push_back({config.BuildPrice, 0, [city, floor] {
                               return GoToFloor(city, floor, "Floor/Room/Free/Button/Build",
                                                {"Kinds/1/Build", "Kinds/2/Build", "Kinds/3/Build", "Kinds/4/Build",
                                                 "Kinds/5/Build", "Kinds/6/Build"});
                           }});
            return;
        }
        if (data->buildEndTime > now || data->level >= Subbranch::LIMIT_BUILD_LEVEL ||
            !IsGateOpen(city, floor, data->level)) {
            continue;
        }
        const auto rate = [&](int level) {
            return static_cast<double>(SubbranchFormula::GetPerAwardWithBuff(city, floor, level)) /
                   static_cast<double>(SubbranchFormula::GetSecondDelay(config, level));
        };
        const std::int64_t price = SubbranchFormula::GetlevelupPrice(config, data->level);
        const double more = std::max(1e-6, rate(data->level + 1) - rate(data->level));
        all.push_back({price, static_cast<double>(price) / more,
                       [city, floor] { return GoToFloor(city, floor, "Signs/Button", {}); }});
    }
}

void AddRival(int city, std::vector<BranchOffer>& all) {
    const int next = Subbranch::GetEnemyStoreHasBuyCount(city);
    const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(city, next);
    const auto* const data = Subbranch::GetEnemyStoreUserData(city, next);
    if (store == nullptr || data == nullptr || data->State != EnemyStoreState::NeedBuy) {
        return;
    }
    const std::vector<ConditionView> needs = RivalStorePurchase::ConditionsOf(*store);
    if (ConditionHelper::GetNotMeetCondition(needs) == nullptr) {
        all.push_back({store->Price, 0, [city, store] { return Go(AtRivals(city, {store->Name, "Buy"})); }});
    } else if (const auto floor = RivalStorePurchase::MissingFloor(*store)) {
        const auto* const there = Subbranch::GetCityStorefrontUserData(floor->city, floor->floor);
        if (there != nullptr && there->hasBuild) {
            all.push_back({SubbranchFormula::GetlevelupPrice(
                               *Subbranch::GetCityStorefrontConfig(floor->city, floor->floor), there->level),
                           0, [floor] { return GoToFloor(floor->city, floor->floor, "Signs/Button", {}); }});
        }
    }
}

void AddAssets(int city, std::vector<BranchOffer>& all) {
    if (GoodsBagUtility::Reputation().GetGoodsCount() < Subbranch::Setting().ReputionUnlockMaket) {
        return;
    }
    const char* const tabs[] = {"Tabs/First", "Tabs/Second", "Tabs/Third"};
    for (int page = 0; page < std::ssize(tabs); ++page) {
        for (const SubbranchAssetsCfg* const asset : Subbranch::GetAssetsConfigByPageType(page)) {
            if (SubbranchAssetsView::StateOf(*asset) != SubbranchAssetState::OnSale) {
                continue;
            }
            all.push_back({asset->ItemPrice, 0, [city, asset, tab = tabs[page]]() -> std::optional<std::string> {
                               const engine::Node* const card =
                                   FindShown(Quoted(ExtendMethods::ToLanguage(asset->ItemName)));
                               return card != nullptr ? TapOn(*card->Parent()->Find("Buy"))
                                                      : Go(InStore(city, {"Tabs/Assets", tab}));
                           }});
        }
    }
}

} // namespace

std::int64_t Diamonds() {
    return GoodsBagUtility::Diamond().GetGoodsCount();
}

double DiamondsASecond() {
    double rate = 0.01;
    for (int city = 0; std::cmp_less(city, Subbranch::User().cities.size()); ++city) {
        rate += static_cast<double>(Subbranch::GetCityUserData(city)->curEnemyStoreAwardPerSec);
        for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
            rate += SubbranchShopManagerUtility::GetUsing(city, floor) != nullptr
                        ? SubbranchFormula::GetPerSecOfflineAwardWithBuff(city, floor)
                        : 0;
        }
    }
    return rate;
}

std::optional<BranchOffer> BestOffer(int city, bool isLeaving) {
    std::vector<BranchOffer> all;
    AddFloors(city, all);
    AddRival(city, all);
    AddAssets(city, all);
    const BranchOffer* goal = nullptr;
    const BranchOffer* level = nullptr;
    for (const BranchOffer& offer : all) {
        const BranchOffer*& best = offer.payback == 0 ? goal : level;
        const bool isBetter =
            best == nullptr || (offer.payback == 0 ? offer.price < best->price : offer.payback < best->payback);
        best = isBetter && (offer.payback == 0 || offer.price <= Diamonds()) ? &offer : best;
    }
    if (goal != nullptr && goal->price <= Diamonds()) {
        return *goal;
    }
    constexpr double kUntilHeIsBack = 8 * 3600;
    const double patience = goal == nullptr || isLeaving
                                ? kUntilHeIsBack
                                : static_cast<double>(goal->price - Diamonds()) / DiamondsASecond();
    return level != nullptr && level->payback < patience ? std::optional(*level) : std::nullopt;
}

} // namespace drive
