#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

// Records of what happens in the hall, the street and the VIP room.
namespace cafe {

class DefaultGoods;
enum class HallDecorateTypeEnum;
enum class PCComponentTypeEnum;

// ---- goods

struct OnBagGoodsItemCountChangedArgs {
    std::string goodsID;
    std::int64_t prevCount = 0;
    std::int64_t currentCount = 0;
    bool isEarned = true; // as far as it has risen; else it was the player's before
};
struct OnUseConsumeGoodsArgs {
    std::string ID;
};
// A payment was picked up from the floor, and is in the bag already.
struct OnPickUpDropNodeArgs {
    const DefaultGoods& goods;
};

// ---- furniture

// No place of the VIP room has a kind of its own: they are all in `HallDecorateTypeEnum`.
enum class VIPRoomDecorateTypeEnum { Null = 0 };

struct OnDecIsFindedArgs { // it may be bought from now on
    std::string Id;
};
struct OnDeliverCompleteArgs {
    std::string ID;
};
struct OnClearDeliverCDByAdsInMenuArgs {
    std::string ID;
};
struct OnAddDecoratSucArgs { // the player owns it
    std::string ID;
};
struct OnUseDecoratSucArgs { // it stands in its place
    std::string ID;
    HallDecorateTypeEnum _HallDecorateType{};
    VIPRoomDecorateTypeEnum _VipDecType = VIPRoomDecorateTypeEnum::Null;
};

// ---- games and computers

struct OnGameIsFindedArgs { // it may be bought from now on
    std::string ID;
};
struct OnGameCanLevelupArgs {
    std::string ID;
    bool CurrentCanLevelUp = false;
};
struct OnLevelUpSucArgs { // a game was bought or improved, by whatever means
    std::string ID;
};
struct OnPurchaseGameLvUpArgs { // the player paid for that
    std::string goodsID;
    int level = 0;
};
struct OnPCComponentLevelUpArgs {
    std::string itemID;
    PCComponentTypeEnum type{};
    int level = 0;
};

// ---- guests and staff

struct OnReceivingCustomerArgs { // he begins to play, because his bubble was tapped
    std::string CustomerID;
    std::string GameID;
};
struct OnSoldCoffeeArgs {};
struct OnSoldFoodcourtArgs {};
struct OnStaffIsFindedArgs { // he may be hired from now on
    std::string id;
};
struct OnStaffLevelUpArgs {
    std::string id;
};

// ---- the street

struct OnOutsideLevelChangedArgs {
    int CurLevel = 0;
};
struct OnGetOutCharSucArgs {}; // a passer-by took a flyer
struct OnPublicitySucArgs {};  // somebody came because of one

// ---- idle income

struct EarnHallPlaceAwardGoldArgs {
    explicit EarnHallPlaceAwardGoldArgs(std::int64_t value) : Value(std::max<std::int64_t>(0, value)) {}

    std::int64_t Value;
};
struct OnPlaceAwardChangedArgs {
    int prevAmount = 0;
    int nowAmount = 0;
};
struct OnGetPlaceAwardSucArgs {
    int getAmount = 0;
};

// ---- the VIP room

struct OnEarnPrivateRoomArgs {
    explicit OnEarnPrivateRoomArgs(int value) : Value(std::max(0, value)) {}

    int Value;
};
struct OnVipGameTopArgs {
    std::string id; // of the game
    int rank = 0;   // 1 is the best
};

} // namespace cafe
