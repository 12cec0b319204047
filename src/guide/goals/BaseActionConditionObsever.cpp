/*
 * Turns the action type of a goal into listeners for game events, and the events that concern the
 * goal into calls of AdProgress or SetProgress. Init arms it once: InitObsever reads the type and
 * the id, then asks the Watch methods in turn until one knows the type. These build on a few
 * helpers: Count and CountIf add one per event, CountRise adds an amount, CountState and Mirror
 * also look at how things stand now. Many listeners read id_ when their event comes, so it must
 * stay as it was set, and the object must live until DisInit.
 */
#include "guide/goals/BaseActionConditionObsever.h"

#include "api/Branches.h"
#include "api/Club.h"
#include "api/Decorations.h"
#include "api/Matches.h"
#include "api/VipRoom.h"
#include "characters/staff/StaffUserData.h"
#include "config/tables/SubbranchCfgs.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/Saturating.h"
#include "core/events/BranchEvents.h"
#include "core/events/ClubEvents.h"
#include "core/events/GoalEvents.h"
#include "core/events/HallEvents.h"
#include "core/kinds/ESportsAreaTypeEnum.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/computers/PcComponentUserData.h"
#include "hall/games/PcGameUserData.h"
#include "startup/GameDataManager.h"

#include <boost/algorithm/string/split.hpp>

namespace cafe {
namespace {

using Event = MEventType;

// Takes any number of arguments, none as well, so it fits events with and without a record.
constexpr auto kEveryEvent = [](const auto&...) { return true; };
constexpr int kTopFive = 5;
// The floor and rival goals below are all about this city.
constexpr int kFirstCity = static_cast<int>(SubbranchCityOrderInMapEnum::ChengDu);

// Level 0 becomes "no level", for which Mirror leaves the progress alone instead of writing 0 over
// it.
std::optional<int> LevelIfBought(int level) {
    return level > 0 ? std::optional(level) : std::nullopt;
}

bool HasAllDecorations(std::string_view list) {
    std::vector<std::string> ids;
    // Splits at commas only and trims nothing: "a, b" asks for "a" and for " b".
    boost::split(ids, list, [](char letter) { return letter == ','; });
    return std::ranges::all_of(ids, [](const std::string& id) { return api::Decorations::Get().HasDecoration(id); });
}

bool IsRivalBought(int index) {
    // The index counts from 0. Where the table has no such rival, the answer is false.
    const SubbranchCfg_EnemyCfgs* const rival = GameDataManager::SubbranchCfgs().FindEnemyStore(kFirstCity, index);
    return rival != nullptr && api::Branches::Get().IsEnemyStoreBought(kFirstCity, rival->PKID);
}

} // namespace

void BaseActionConditionObsever::Init() {
    // The flag is set before arming and DisInit doesn't reset it, so a goal that is to be watched
    // again needs a new observer.
    if (!std::exchange(inited_, true)) {
        InitObsever();
    }
}

void BaseActionConditionObsever::DisInit() {
    // On adds each listener with this object as its owner, so one call is enough to drop them.
    MEventCentre::RemoveListener(this);
}

void BaseActionConditionObsever::InitObsever() {
    // Init has set its flag by now: a goal that gets a place for its count later isn't armed by
    // calling Init again.
    if (!HasLocalData()) {
        return;
    }
    const std::string_view name = GetConfig().GetActionType();
    const std::optional<Type> type = ActionCondition::ParseType(name);
    if (!type) {
        LLog::e("配置文件", Format("在转化 ActionType 时遇到错误，填写的配置 = {} ,call:{}", name, ObserveID()));
        return;
    }
    // Must come before the Watch methods, some of which use id_ at once. An empty list of values
    // would throw here; both conditions in ActionCondition.h give at least two.
    id_ = GetConfig().GetActionValues().at(0);
    // Stops at the first method that knows the type. Such a method answers true even if it
    // couldn't read the id and armed nothing, so the message below is only for types that have no
    // case at all.
    const bool isWatched = WatchGoods(*type) || WatchHall(*type) || WatchPurchases(*type) || WatchClub(*type) ||
                           WatchVipRoom(*type) || WatchBranches(*type);
    if (!isWatched) {
        LLog::e("BaseActionConditionObsever", Format("没有对应的行为条件{}", name));
    }
}

std::int64_t BaseActionConditionObsever::Sum(std::int64_t progress, std::int64_t ad) {
    return Plus(progress, ad);
}

// ---- the ways to count

template <class Args, class F>
void BaseActionConditionObsever::On(MEventType event, F hear) {
    // Void stands for an event without a record, whose listener takes no argument.
    if constexpr (std::is_void_v<Args>) {
        MEventCentre::AddListener(this, event, {this, std::function<void()>(hear)});
    } else {
        MEventCentre::AddListener<Args>(this, event, {this, std::function<void(const Args&)>(hear)});
    }
}

template <class Args, class F>
void BaseActionConditionObsever::CountIf(MEventType event, F concerns) {
    // The test is copied into the listener, which runs long after this call has returned. Tests
    // must therefore capture local variables by value, as those below do with index, area and
    // rank.
    On<Args>(event, [this, concerns](const auto&... args) { CountNowIf(concerns(args...)); });
}

template <class Args>
void BaseActionConditionObsever::Count(MEventType event) {
    CountIf<Args>(event, kEveryEvent);
}

// One if it holds now, and one for each event at which it does.
template <class Args, class F>
void BaseActionConditionObsever::CountState(MEventType event, F concerns, const State& holds) {
    // What the goal asks for may have happened before it was armed, and then its event may not
    // come again.
    CountNowIf(holds());
    CountIf<Args>(event, [concerns, holds](const auto&... args) { return concerns(args...) && holds(); });
}

// The progress is that level, now and after each event.
template <class Args, class F>
void BaseActionConditionObsever::Mirror(MEventType event, F concerns, const Level& level) {
    // Sets the progress instead of adding to it, so looking twice does no harm: level 3 seen two
    // times is still 3.
    const auto look = [this, level] {
        if (const std::optional<int> now = level()) {
            SetProgress(*now);
        }
    };
    look();
    On<Args>(event, [concerns, look](const auto&... args) {
        if (concerns(args...)) {
            look();
        }
    });
}

void BaseActionConditionObsever::CountRise(std::string_view goodsID) {
    // The listener keeps the view, not a copy of the text, so what goodsID points at must outlive
    // it.
    On<OnBagGoodsItemCountChangedArgs>(Event::OnBagGoodsItemCountChanged, [this, goodsID](const auto& change) {
        // Only earned goods count, and by their amount: from 100 to 150 adds 50. Spending, or a
        // change not marked as earned, adds nothing.
        if (change.isEarned && change.currentCount > change.prevCount && change.goodsID == goodsID) {
            AdProgress(change.currentCount - change.prevCount);
        }
    });
}

void BaseActionConditionObsever::CountNowIf(bool holds) {
    if (holds) {
        AdProgress(1);
    }
}

std::optional<std::string> BaseActionConditionObsever::IdOfPair() const {
    // TargetActionCondition gives two values and ThreeValueActionCondition always three, so goals
    // of the second sort get nothing here.
    return GetConfig().GetActionValues().size() == 2 ? std::optional(id_) : std::nullopt;
}

template <class E>
std::optional<E> BaseActionConditionObsever::IdAs() const {
    // An id that can't be read is logged and gives nothing. The callers then arm no listener, but
    // still claim the type as theirs.
    if (E member{}; engine::ParseEnum(id_, member)) {
        return member;
    }
    LLog::e("配置文件", Format("goal {} is about {}, which isn't known", ObserveID(), id_));
    return std::nullopt;
}

// ---- what each type counts

bool BaseActionConditionObsever::WatchGoods(Type type) {
    switch (type) {
    case Type::EarnGold:
        CountRise(GoodsID::ID_GOLD);
        return true;
    case Type::EarnVip:
        CountRise(GoodsID::ID_VIP);
        return true;
    case Type::EarnVipGold:
        CountRise(GoodsID::ID_VIPGOLD);
        return true;
    case Type::DayGetDiamond:
        CountRise(GoodsID::ID_Diamond);
        return true;
    case Type::GetGoodse:
        // Having some already counts as one, however many there are: 5 in the bag add 1.
        CountNowIf(GoodsBagUtility::GetGoods(id_).GetGoodsCount() >= 1);
        CountIf<OnBagGoodsItemCountChangedArgs>(Event::OnBagGoodsItemCountChanged, [this](const auto& change) {
            // Each change that isn't a fall counts one, whatever its size: from 2 to 7 adds 1, not
            // 5. Unlike CountRise, it doesn't ask whether the goods were earned.
            return change.goodsID == id_ && change.currentCount >= change.prevCount;
        });
        return true;
    default:
        return false;
    }
}

bool BaseActionConditionObsever::WatchHall(Type type) {
    // For earnings the progress grows by the amount in the event, not by one per event.
    const auto addValue = [this](const auto& earned) { AdProgress(earned.Value); };
    switch (type) {
    case Type::CompleteDailyMission:
        Count<OnMissionClaimAwardArgs>(Event::OnMissionClaimAward);
        return true;
    case Type::ReceivingCustomer:
        Count<OnReceivingCustomerArgs>(Event::OnReceivingCustomer);
        return true;
    case Type::EarnHallPlaceAwardGold:
        On<EarnHallPlaceAwardGoldArgs>(Event::EarnHallPlaceAwardGold, addValue);
        return true;
    case Type::EarnPrivateRoom:
        On<OnEarnPrivateRoomArgs>(Event::OnEarnPrivateRoom, addValue);
        return true;
    case Type::SoldCoffee:
        Count<OnSoldCoffeeArgs>(Event::OnSoldCoffee);
        return true;
    case Type::SoldFoodcourt:
        Count<OnSoldFoodcourtArgs>(Event::OnSoldFoodcourt);
        return true;
    case Type::Publicity:
        Count<OnPublicitySucArgs>(Event::OnPublicitySuc);
        return true;
    case Type::Expatriates:
        Count<OnExpatriatesAcceptArgs>(Event::OnExpatriatesAccept);
        return true;
    case Type::PlayHardwareGame:
        Count(Event::OnPlayHardwareGame_NoArgs);
        return true;
    default:
        return false;
    }
}

bool BaseActionConditionObsever::WatchPurchases(Type type) {
    switch (type) {
    case Type::PurchaseDec:
        // A decoration owned before the goal was armed counts at once; the listener is for one
        // that is bought later.
        CountNowIf(api::Decorations::Get().HasDecoration(id_));
        CountIf<OnAddDecoratSucArgs>(Event::OnAddDecoratSuc, [this](const auto& dec) { return dec.ID == id_; });
        return true;
    case Type::BuyAllMidAutumn:
    case Type::BuyAllCthulhu:
        // Here id_ is a list of decorations separated by commas. The event tells of a single one,
        // so the whole list is checked each time. Nothing is counted while arming: a list that was
        // complete before counts only when the next decoration is added.
        if (IdOfPair()) {
            CountIf<OnAddDecoratSucArgs>(Event::OnAddDecoratSuc,
                                         [this](const auto&) { return HasAllDecorations(id_); });
        }
        return true;
    case Type::PurchaseGame:
        // The event only says when to look. The level comes from the record, which must be up to
        // date before the event is sent. The same goes for staff below.
        Mirror<OnPurchaseGameLvUpArgs>(
            Event::OnPurchaseGameLvUp, [this](const auto& game) { return game.goodsID == id_; },
            [this] { return LevelIfBought(GameDataManager::Record<PcGameUserData>().GetBuyLv(id_)); });
        return true;
    case Type::PurchaseStaff:
        Mirror<OnStaffLevelUpArgs>(
            Event::OnStaffLevelUp, [this](const auto& staff) { return staff.id == id_; },
            [this] { return LevelIfBought(GameDataManager::Record<StaffUserData>().GetBuyLv(id_)); });
        return true;
    case Type::PurchaseHardware: {
        PCComponentTypeEnum part = PCComponentTypeEnum::Nil;
        // An unknown part is left unwatched, yet the type counts as known, so InitObsever doesn't
        // report it as missing.
        if (!engine::ParseEnum(id_, part)) {
            return true;
        }
        // A part not built yet has no entry, and the progress stays as it is.
        if (const auto* const built = GameDataManager::Record<PcComponentUserData>().Find(part)) {
            SetProgress(built->Level);
        }
        On<OnPCComponentLevelUpArgs>(Event::OnPCComponentLevelUp, [this, part](const auto& bought) {
            if (bought.type == part) {
                // Takes the level from the event, unlike games and staff, so it doesn't depend on
                // when the record is written.
                SetProgress(bought.level);
            }
        });
        return true;
    }
    default:
        return false;
    }
}

bool BaseActionConditionObsever::WatchClub(Type type) {
    switch (type) {
    case Type::UnlockESports:
        CountNowIf(api::Club::Get().IsUnlock());
        Count(Event::OnESportsUnlock_NoArgs);
        return true;
    case Type::PurchaseESportsArea:
        if (const auto area = IdAs<ESportsAreaTypeEnum>()) {
            const auto isThere = [area](const auto& built) { return built._DecType == area; };
            const Level level = [area] { return api::Club::Get().AreaTotalLevel(*area); };
            // A change of an area and a rise of its level are separate events, and both lead to
            // the same look. Arming looks twice, which only sets the same level again.
            Mirror<OnESportsAreaChangedArgs>(Event::OnESportsAreaChanged, isThere, level);
            Mirror<OnESportsAreaLevelUpArgs>(Event::OnESportsAreaLevelUp, isThere, level);
        }
        return true;
    case Type::PurchaseTeamMember:
        Mirror<OnESportsMemberLvUpArgs>(
            Event::OnESportsMemberLvUp, [this](const auto& member) { return member.id == id_; },
            [this] { return api::Club::Get().MemberLevel(id_); });
        return true;
    case Type::Train:
        Count<OnESportsMemberTrainStartArgs>(Event::OnESportsMemberTrainStart);
        return true;
    case Type::Competition:
        Count<OnESportsMatchCompleteArgs>(Event::OnESportsMatchComplete);
        return true;
    case Type::GetChampion:
        // Matches finished before the goal was armed aren't looked up, so they don't count.
        CountIf<OnESportsMatchCompleteArgs>(Event::OnESportsMatchComplete, [this](const auto& match) {
            return match.IsCompleteAll && match.MatchID == id_;
        });
        return true;
    case Type::LadderComplete_Any:
        Count(Event::OnMOBALadderComplete_NoArgs);
        return true;
    case Type::LadderRankGreater:
        // The first value is a rank here, and a smaller one is better: for 10, a best ranking of 8
        // counts and 12 doesn't. It is read once, while arming. After that, each finished ladder
        // at which the condition holds adds one.
        CountState<void>(Event::OnMOBALadderComplete_NoArgs, kEveryEvent,
                         [rank = ExtendMethods::ToInt(id_)] { return api::Matches::Get().BestRanking() <= rank; });
        return true;
    default:
        return false;
    }
}

bool BaseActionConditionObsever::WatchVipRoom(Type type) {
    switch (type) {
    case Type::UnlockVIPRoom:
        // A room that is open already counts at once, as its unlocking won't be announced again
        // for this goal.
        CountNowIf(api::VipRoom::Get().IsUnlock());
        Count(Event::OnVipRoomUnlock_NoArgs);
        return true;
    case Type::PlayVIPGame:
        Count(Event::OnVipRoomPlayGame);
        return true;
    case Type::GetVipGameTop:
        // Without a pair of values game is empty, and no id equals an empty optional: the listener
        // is there but never counts.
        CountIf<OnVipGameTopArgs>(Event::VipGameRankingTop,
                                  [game = IdOfPair()](const auto& top) { return top.rank == 1 && top.id == game; });
        return true;
    case Type::GetVipGameTop5:
        CountIf<OnVipGameTopArgs>(Event::VipGameRankingTop, [game = IdOfPair()](const auto& top) {
            // The fifth place still counts, and so does the first.
            return top.rank <= kTopFive && top.id == game;
        });
        return true;
    default:
        return false;
    }
}

bool BaseActionConditionObsever::WatchBranches(Type type) {
    // "1" gives index 0 and "3" gives 2. Zero and negative numbers all end at -1, and raising them
    // to 0 first keeps the subtraction from overflowing. Only the floor and the rival goals use
    // the index.
    const int index = std::max(ExtendMethods::ToInt(id_), 0) - 1; // tables count floors and rivals from 1
    switch (type) {
    case Type::OpenFlagship:
        if (const auto city = IdAs<SubbranchCityOrderInMapEnum>()) {
            const auto isOpen = [city] { return LevelIfBought(api::Branches::Get().HasCity(static_cast<int>(*city))); };
            Mirror<void>(Event::OnOpenFlagship, kEveryEvent, isOpen);
            // Who lacks a little and watches a film for it isn't announced; but his diamonds go, there on the map.
            Mirror<OnBagGoodsItemCountChangedArgs>(
                Event::OnBagGoodsItemCountChanged,
                [](const auto& change) {
                    // Diamonds change in many places, so the city is looked up only while the
                    // branches are on show.
                    return change.goodsID == GoodsID::ID_Diamond && api::Branches::Get().IsOnShow();
                },
                isOpen);
        }
        return true;
    case Type::BuyChengDuStoreFront:
        // The event must be about this very floor, and the floor must then have a level: a goal
        // for "2" waits for index 1.
        CountState<OnBuySubbranchFloorArgs>(
            Event::OnSubbranchBuyFloor, [index](const auto& floor) { return floor.index == index; },
            [index] { return api::Branches::Get().FloorLevel(kFirstCity, index).has_value(); });
        return true;
    case Type::BuyChengDuEnemyStore:
        // The event's record isn't asked. IsRivalBought finds the rival by its index and looks up
        // whether it is owned.
        CountState<OnSubbranchBuyEnemyStoreArgs>(Event::OnSubbranchBuyEnemyStore, kEveryEvent,
                                                 [index] { return IsRivalBought(index); });
        return true;
    case Type::ShopMgrNum:
        // The progress is the number of managers itself. It doesn't go through LevelIfBought, so a
        // 0 is written as well.
        Mirror<void>(Event::OnAddShopManager, kEveryEvent, [] { return api::Branches::Get().ShopManagerCount(); });
        return true;
    // This type and those after it add one per event and ask for no id, so the first value of the
    // goal makes no difference to them.
    case Type::SubbranchPK:
        Count(Event::OnSubbranchPK);
        return true;
    case Type::SubbranchLvUpFloor:
        Count(Event::OnSubbranchLvUpFloor);
        return true;
    case Type::PKDebrisEnemyStore:
        Count(Event::OnSubbranckPKDebris);
        return true;
    case Type::LvUpShopMgr:
        Count(Event::OnLvUpShopMgr);
        return true;
    case Type::InviteShopMgr:
        Count(Event::OnInviteShopMgr);
        return true;
    default:
        return false;
    }
}

} // namespace cafe
