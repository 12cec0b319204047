/*
 * Gives each feature's interface a body that answers at once and changes nothing. Questions get
 * false, zero, an empty value or null, with a few exceptions where such an answer would mean
 * something else. Actions have empty bodies, so callbacks passed to them are dropped. The structs
 * hold no state and don't depend on one another, so a test can replace a single one.
 */
#pragma once

#include "api/Branches.h"
#include "api/Club.h"
#include "api/Customers.h"
#include "api/Decorations.h"
#include "api/Expatriates.h"
#include "api/Goals.h"
#include "api/Goods.h"
#include "api/Guide.h"
#include "api/Matches.h"
#include "api/Notifications.h"
#include "api/Staff.h"
#include "api/VipRoom.h"

#include <limits>

// A café in which nothing has happened yet, for tests: one that needs a certain answer derives from the feature's
// struct here, and puts that in place with `api::StandIn`.
namespace cafe::quiet {

// Every method here is const, as in the other structs. A derived one that counts calls or keeps
// arguments therefore needs mutable fields or a reference to something outside.
struct Branches : api::Branches {
    bool IsOnShow() const override { return false; }
    int CityOnShow() const override { return 0; }
    int UnlockCityProgress() const override { return 0; }
    bool IsEnemyStoreBought(int, std::string_view) const override { return false; }
    int BoughtEnemyStores() const override { return 0; }
    // No value is not the same as level 0: a test for a floor that exists has to give a number.
    std::optional<int> FloorLevel(int, int) const override { return std::nullopt; }
    bool HasFloorBelow(int) const override { return false; }
    bool HasCity(int) const override { return false; }
    int ShopManagerCount() const override { return 0; }
    engine::Callback<> AddDebris(std::string_view, std::int64_t, api::PiecesFrom) const override { return {}; }
    // The callback is never run, so code that goes on from it stops here; a test of that code has
    // to override this and call it.
    void CloseAndGoToHall(engine::Callback<>) const override {}
    engine::Node* HallButton() const override { return nullptr; }
    void LeadToCity(int) const override {}
    void LeadToFloor(int, int) const override {}
    void LeadToRivals(int, bool) const override {}
    void LeadToManagers(int) const override {}
    void LeadToRecruiting(int) const override {}
};

// A locked club without members or areas. Ranks and levels have no value, whereas the cooldown is
// a plain number and gives 0, as nothing is being levelled up.
struct Club : api::Club {
    bool IsUnlock() const override { return false; }
    std::optional<TeamMemberRankEnum> MemberRank(std::string_view) const override { return std::nullopt; }
    std::optional<int> AreaTotalLevel(ESportsAreaTypeEnum) const override { return std::nullopt; }
    int LongestLevelUpCD() const override { return 0; }
    std::optional<int> MemberLevel(std::string_view) const override { return std::nullopt; }
    void OpenAreaPage() const override {}
    void OpenMemberPage() const override {}
    engine::Node* AreaItem(ESportsAreaTypeEnum) const override { return nullptr; }
    engine::Node* MemberItem(std::string_view) const override { return nullptr; }
};

struct Customers : api::Customers {
    bool IsBegInScene() const override { return false; }
    // The co_return makes this body a coroutine. It ends without a wait and leaves the node alone,
    // so a caller that awaits it goes straight on.
    engine::Routine OutBecauseBeg(Ref<engine::Node>) const override { co_return; }
    // No value stands for no such customer to come; 0 would read as one who is due now.
    std::optional<std::int64_t> NextSpecialCustomerSeconds() const override { return std::nullopt; }
};

// Nothing is owned, delivered or in use, and UseDecoration refuses. A test that needs one in place
// should override these together, so that the answers agree.
struct Decorations : api::Decorations {
    bool HasDecoration(std::string_view) const override { return false; }
    bool IsDelivered(std::string_view) const override { return false; }
    std::string GetUsedDecoration(HallDecorateTypeEnum) const override { return {}; }
    std::int64_t GetPurchasedAwardTotal(AffectTypeEnum) const override { return 0; }
    bool UseDecoration(std::string_view) const override { return false; }
};

struct Expatriates : api::Expatriates {
    bool IsCompeted(std::string_view) const override { return false; }
    // With nobody away there is no time to give, and 0 would read as someone returning now.
    std::optional<std::int64_t> SecondsUntilFirstReturns() const override { return std::nullopt; }
};

// OnReception counts nothing, so ReceptionCount stays at 0 however often guests are received.
struct Goals : api::Goals {
    bool IsMissionClaimable(std::string_view) const override { return false; }
    bool IsAchievementClaimable(std::string_view) const override { return false; }
    void OnReception() const override {}
    std::int64_t ReceptionCount() const override { return 0; }
    void OnClaimBringGoods(const std::vector<DefaultGoods>&) const override {}
    void OnClaimMOBAGameGoods(std::string_view, const std::vector<DefaultGoods>&) const override {}
};

// Every kind of goods counts 0, so code that checks a price against it finds the player without
// money.
struct Goods : api::Goods {
    std::int64_t GetGoodsCount(std::string_view) const override { return 0; }
    void LiftCurrencies(bool) const override {}
};

struct Guide : api::Guide {
    bool IsGuiding() const override { return false; }
    void StartFirstGuide() const override {}
    // The one true among these answers: with false, code that waits for the first guide would hold
    // back, though IsGuiding says that none is running.
    bool IsFirstGuideOver() const override { return true; }
    void ShowHandTip(engine::Vec2, int) const override {}
    void HideHandTip() const override {}
    void RestartHints() const override {}
    std::int64_t MenuHintTime() const override { return 0; }
    std::string_view HintedGameID() const override { return {}; }
    void OnOpenStreet() const override {}
    void OnPickUpDrop() const override {}
    void OnOpenMissionPop() const override {}
    void OnTouchGameBubble(std::string_view) const override {}
};

struct Matches : api::Matches {
    bool IsPlaying() const override { return false; }
    std::string ExcutingMatchID() const override { return {}; }
    bool HasHistory(std::string_view) const override { return false; }
    // The greatest int is the worst place there can be. A condition such as ranking <= 3 fails
    // with it, while 0 would pass as better than first.
    int BestRanking() const override { return std::numeric_limits<int>::max(); }
    int Ranking() const override { return std::numeric_limits<int>::max(); }
    std::int64_t BattlePointTotal() const override { return 0; }
    std::string GetMaxMatchID() const override { return {}; }
    void OpenSelectPop() const override {}
    // Negative, as 0 would be a real delay that is already over.
    std::int64_t GetMinAttackDelaySecond() const override { return -1; }
    std::vector<Won> History() const override { return {}; }
};

// Not offered, so code that asks first has nothing to go on with.
struct Notifications : api::Notifications {
    bool IsOffered() const override { return false; }
};

struct Staff : api::Staff {
    void CheckStaffEnable() const override {}
    void SetWorking(bool) const override {}
    bool IsSalespersonWorking() const override { return false; }
    int LongestLevelUpCD() const override { return 0; }
    bool IsRepairmanPurchased() const override { return false; }
    void ShowRepairmanInfo() const override {}
    // There are no points to read behind this, so a test whose code uses them has to supply an
    // object.
    IUserDataRecoverPointByTime* RepairPoints() const override { return nullptr; }
    // Neither callback is run and no node comes back, so a repair that waits for the repairman
    // never goes on.
    engine::Node* CallRepairman(Vec2, Callback<>, Callback<>) const override { return nullptr; }
};

struct VipRoom : api::VipRoom {
    bool IsUnlock() const override { return false; }
    bool IsMiniGameRun() const override { return false; }
    int GetAlreadyNum(std::string_view) const override { return 0; }
    void AddPlayGameMaxCount(int) const override {}
    // Refused, and the guest isn't touched, so the caller still has to find him something to do.
    bool ReceiveGuest(CustomerNode&) const override { return false; }
    engine::Node* GameButton() const override { return nullptr; }
};

} // namespace cafe::quiet
