/*
 * Connects the questions of api::Branches to the code of the branch stores. What the player has is
 * read from his records through Subbranch, what is on screen comes from the view controllers, and
 * the ways to a place are passed on to BranchWays. The answering object keeps nothing itself, so
 * each call looks at the present state.
 */
#include "api/Branches.h"

#include "branches/BranchWays.h"
#include "branches/SubbranchFactory.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/map/FuncButton_Subbranch.h"
#include "branches/map/SubbranchMapViewController.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"

namespace cafe {
namespace {

struct BranchAnswers final : api::Branches {
    // ---- what the player has
    bool IsOnShow() const override {
        // The branches count as on show when the map, a flagship store or the rivals' view is
        // open; one is enough.
        return SubbranchMapViewController::Instance().IsOpen() ||
               SubbranchFlagshipStoreViewController::Instance().IsOpen() ||
               SubbranchEnemyStoreMapViewController::Instance().IsOpen();
    }
    int CityOnShow() const override {
        const auto& store = SubbranchFlagshipStoreViewController::Instance();
        // The rivals' view has no city of its own here: it belongs to the one that the flagship
        // controller holds.
        if (store.IsOpen() || SubbranchEnemyStoreMapViewController::Instance().IsOpen()) {
            return store.CurrentCity().value_or(0);
        }
        // On the map it is the furthest city with a flagship store. With progress 3 and stores in
        // 0 and 1, it tries 3 and 2 and stops at 1. City 0 is taken without a check, and 0 is also
        // the answer when nothing is on show, so ask IsOnShow to tell these apart.
        int city = IsOnShow() ? UnlockCityProgress() : 0;
        while (city > 0 && !HasCity(city)) {
            --city;
        }
        return city;
    }
    int UnlockCityProgress() const override { return Subbranch::User().unlockCityProgress; }
    bool IsEnemyStoreBought(int city, std::string_view pkID) const override {
        const SubbranchUserData_City* const there = Subbranch::GetCityUserData(city);
        // Compares the rival's PKID, not its place in the list; a city without a record has none
        // bought.
        return there != nullptr && std::ranges::any_of(there->beatEnemys, [&](const auto& store) {
                   return store.hasBuy && store.PKID == pkID;
               });
    }
    int BoughtEnemyStores() const override {
        int bought = 0;
        for (int city = 0; city < static_cast<int>(Subbranch::User().cities.size()); ++city) {
            bought += Subbranch::GetEnemyStoreHasBuyCount(city);
        }
        return bought;
    }
    std::optional<int> FloorLevel(int city, int floor) const override {
        const SubbranchUserData_City_Storefront* const store = Subbranch::GetCityStorefrontUserData(city, floor);
        // A floor can have a record before it is built, so the record alone doesn't give it a
        // level.
        return store != nullptr && store->hasBuild ? std::optional(store->level) : std::nullopt;
    }
    bool HasFloorBelow(int level) const override {
        return std::ranges::any_of(Subbranch::User().cities, [level](const SubbranchUserData_City& city) {
            // Strictly lower: with floors at 3 and 5, asking for 3 gives false and for 4 gives
            // true.
            return std::ranges::any_of(city.storefronts, [level](const auto& floor) { return floor.level < level; });
        });
    }
    bool HasCity(int city) const override {
        const SubbranchUserData_City* const there = Subbranch::GetCityUserData(city);
        // A record of the city isn't enough; its flagship store must be bought too.
        return there != nullptr && there->hasBuyFlagShip;
    }
    int ShopManagerCount() const override { return static_cast<int>(SubbranchShopManagerUtility::User().mgrs.size()); }
    Callback<> AddDebris(std::string_view goodsID, std::int64_t count, api::PiecesFrom from) const override {
        return SubbranchFactory::AddDebris(goodsID, count, from);
    }

    // ---- where to
    void CloseAndGoToHall(Callback<> then) const override {
        SubbranchMapViewController::Instance().CloseAndGoToHall(std::move(then));
    }
    engine::Node* HallButton() const override {
        const auto* const button = FuncButton_Subbranch::Instance();
        // Null while there is no such button, so callers have to check.
        return button != nullptr ? &button->GetNode() : nullptr;
    }
    void LeadToCity(int city) const override { BranchWays::ToCity(city); }
    void LeadToFloor(int city, int floor) const override { BranchWays::ToFloor(city, floor); }
    void LeadToRivals(int city, bool forDebris) const override { BranchWays::ToRivals(city, forDebris); }
    void LeadToManagers(int city) const override { BranchWays::ToManagers(city); }
    void LeadToRecruiting(int city) const override { BranchWays::ToRecruiting(city); }
};
// Registers while statics are initialised. Static initialisers in other files can't rely on it,
// since Get throws until this has run.
ANSWERS(Branches, BranchAnswers);

} // namespace
} // namespace cafe
