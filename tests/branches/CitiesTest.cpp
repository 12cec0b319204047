#include "../game/SavedGame.h"

#include "branches/managers/SubbranchShopManagerUtility.h"
#include "config/tables/ShopManagerCfgs.h"
#include "config/tables/SubbranchCfgs.h"
#include "drive/stage/Lineup.h"

namespace cafe {
namespace {

// The cities as the tables have them: none may be a dead end.
struct CitiesTest : SavedGame {
    CitiesTest() { EXPECT_EQ(Enter(), ""); }

    using Rival = std::pair<int, int>; // a city and its store, in the order in which they are bought

    // Of the rivals without whom that floor doesn't reach the level, the last one.
    static Rival NeededFor(const std::vector<std::string>& floorLevel) {
        Rival last{-1, 0};
        const int city = std::stoi(floorLevel.at(0)), floor = std::stoi(floorLevel.at(1));
        for (int level = 1; level < std::stoi(floorLevel.at(2)); ++level) {
            if (const auto* const gate = GameDataManager::SubbranchCfgs().FindGate(city, floor, level)) {
                last = std::max(last, Rival(std::stoi(gate->CondValue1.at(0)), std::stoi(gate->CondValue1.at(1))));
            }
        }
        return last;
    }
};

TEST_F(CitiesTest, NobodyAsksForWhatOnlyComesAfterHim) {
    for (const SubbranchCfg& city : GameDataManager::SubbranchCfgs().DesList()) {
        for (const SubbranchCfg_Unlocks& unlock : city.Unlocks) {
            if (unlock.Type == "unlcokCityFloorLevel") {
                EXPECT_LT(NeededFor(unlock.Value), Rival(city.OrderInMap, 0)) << city.ID;
            }
        }
        for (const SubbranchCfg_EnemyCfgs& store : city.EnemyCfgs) {
            if (!store.CondValue1.empty()) {
                EXPECT_LT(NeededFor(store.CondValue1), Rival(city.OrderInMap, store.Index)) << store.ID;
            }
        }
    }
}

// By the best managers, each in one round, without any luck in those that nobody knows.
TEST_F(CitiesTest, EveryRivalCanBeBeaten) {
    auto& team = SubbranchShopManagerUtility::User();
    for (const ShopManagerCfg& manager : GameDataManager::ShopManagerCfgs().DesList()) {
        team.AddShopManager(manager.ID);
        team.GetShopManagerByID(manager.ID)->level = static_cast<int>(manager.Lv.size());
    }
    for (const SubbranchCfg& city : GameDataManager::SubbranchCfgs().DesList()) {
        for (const SubbranchCfg_EnemyCfgs& store : city.EnemyCfgs) {
            const auto contest = SubbranchPKViewModel::AgainstRival(city.OrderInMap, store.Index);
            EXPECT_TRUE(drive::Lineup(contest).Wins()) << store.ID;
        }
    }
}

} // namespace
} // namespace cafe
