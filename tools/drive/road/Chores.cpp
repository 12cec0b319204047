/*
 * Turns the saved records and the state of the rooms into a list of errands, each with a way to a
 * place and what to do there. Chores gathers them in a fixed order through helpers that append to
 * the same list or test a condition; Repair answers its one errand separately. Games and practice
 * are listed when a mission asks for them or their prize helps to buy something in `wares`, so the
 * caller has to pass current purchases. Nothing is tapped here, and no list is kept between calls.
 */
#include "drive/road/Errands.h"

#include "api/Club.h"
#include "api/VipRoom.h"
#include "characters/customers/CustomerFactory.h"
#include "characters/staff/StaffUserData.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/GoodsAffectInESportsCfgs.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "engine/scene/Scene.h"
#include "esports/ESportsUserData.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "esports/members/TeamMemberUserData.h"
#include "esports/series/ESportsMatchUserData.h"
#include "esports/sponsors/NewSponsorController.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "esports/training/Pop_ESports_Train.h"
#include "esports/training/UseGoodsRealize_ReleaseTrainTime.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/computers/PCComponentController.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/hunt/HardwareGameUserData.h"
#include "hall/income/PlaceAward.h"
#include "hall/seats/HallPCController.h"
#include "hall/street/OutsideController.h"
#include "moba/ladder/StackPop_MOBARune.h"
#include "moba/match/MOBAController.h"
#include "moba/series/ESportsSelectMatch_ScrollView.h"
#include "startup/GameDataManager.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/redpoint/RedPointManager.h"
#include "viproom/VipRoomUserData.h"

#include <algorithm>

namespace drive {
namespace {

using namespace cafe;
using Kind = ActionConditionTypeEnum;
using Room = GameViewSceneType;

// Coins on the counter that are worth a tap: what gathers in some minutes.
bool HasEarned(const IPlaceAward& income) {
    constexpr float kSeconds = 600;
    // At 0.5 a second the limit is 300 coins. The lower bound of 1 matters for an income near
    // zero: without it, an empty counter would reach a limit of 0 and he would go for nothing.
    const float worth = std::max(income.GetPerSecondAward() * kSeconds, 1.0F);
    return static_cast<float>(PlaceAwardExtendMethod::CheckAwardCount(income).value_or(0)) >= worth;
}

bool CanRepair() {
    auto& staff = GameDataManager::Record<StaffUserData>();
    const HallPCController& seats = HallPCController::Instance();
    // All four must hold: a repairman is hired, he has at least one point to spend, he isn't busy
    // with another computer, and something is damaged.
    return staff.GetBuyLv(GoodsID::ID_STAFF_REPAIRMAN) > 0 && staff.xiuligong.GetCurrentValue() >= 1 &&
           seats.ReparingPC() == nullptr && seats.GetDamagedCount() > 0;
}

// What was delivered, and is finer than what stands in its place.
void AddArrivals(std::vector<Errand>& all) {
    const auto& owned = GameDataManager::Record<HallDecorationUserData>();
    for (const HallDecorationUserDataArgs& piece : owned.GetList_Purchased()) {
        const HallDecorateCfg* const row = GameDataManager::HallDecoratCfgs().FindConfig(piece.ID);
        // The greater ID counts as the finer piece. One without a row in the table is passed over,
        // because the way to it is made from that row.
        if (row != nullptr && !piece.IsDelivering() && owned.GetUsedDecoration(piece.DecType()) < piece.ID) {
            all.push_back({Kind::Nil, piece.ID, ToPiece(*row), {"Buttons/Use"}});
        }
    }
}

using Training = ESportsTeamMemberTrainModel;

// The most that a level of the team's strengths will still take of it.
std::int64_t KeptForStrengths(const std::string& id) {
    std::int64_t most = 0;
    for (const DefaultConsume& price : StackPop_MOBARune::GetCostsToCome()) {
        // The largest single price counts, not the sum: for 5, 8 and 3 of the same goods, 8 are
        // kept. Goods that no level asks for give 0.
        most = price.GetGoodsID() == id ? std::max(most, price.Count()) : most;
    }
    return most;
}

// Something in the bag makes it shorter, and wouldn't be spent on its last minutes.
bool CanShorten(ESportsAreaTypeEnum area, const std::string& trainee) {
    const ESportsAreaCfg_Intensifys* const level = ESportsAreaDataGroup(area)._Intensify;
    // Without a level the whole time is 0, and then any time left is enough in the comparison
    // below.
    const int whole = level != nullptr ? ExtendMethods::ToInt(level->traintime()) : 0;
    const auto isWorthIt = [&](const std::string& id) {
        const int saves =
            ExtendMethods::ToInt(GameDataManager::GoodsAffectInESportsCfgs().FindConfig(id)->reducetraintime());
        // Only what exceeds the kept amount may go: with 8 kept he needs 9. At least half of what
        // the item can really save must still remain: if it saves 3600 of a training of 1800, the
        // smaller counts, and it is used while 900 or more are left.
        return GoodsBagUtility::GetGoods(id).GetGoodsCount() > KeptForStrengths(id) &&
               Training::GetTrainTimeRemain(trainee) >= std::min(saves, whole) / 2;
    };
    return std::ranges::any_of(UseGoodsRealize_ReleaseTrainTime::GetUseableGoodsWithType(area), isWorthIt);
}

void AddTrainings(std::vector<Errand>& all) {
    const auto& team = GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers;
    // Free is a member who neither trains, nor has an award to claim, nor is resting. This doesn't
    // depend on the area, so it is found once before the loop.
    const bool isAnyFree = std::ranges::any_of(team, [](const TeamMemberUserDataArgs& member) {
        return !Training::GetIfTraining(member.ID) && !Training::GetIfAnyAwards(member.ID) &&
               !Training::GetIfTrainCD(member.ID);
    });
    for (const auto& [area, entry] : GameDataManager::Record<ESportsUserData>()._ESportsAreaDatas) {
        const std::string name(engine::EnumName(area)), trainee = Training::GetUsingMemberID(area);
        // Awards come first, as a finished trainee still holds the area. At most one errand is
        // added for each area.
        if (Training::GetIfAnyAwards(trainee)) {
            all.push_back({Kind::Nil, name, {Room::ESports, {name + "/Handle/Looks/ClickToClaim"}}, {}});
        } else if (trainee.empty() && isAnyFree && Training::GetCanTrain(ESportsAreaDataGroup(area))) {
            all.push_back(
                {Kind::Train, name, {Room::ESports, {name + "/Handle/Looks/ClickToHandle"}}, {"Choose", "Send"}});
        } else if (Training::GetIfTraining(trainee) && CanShorten(area, trainee)) {
            const Pop_ESports_Train* const pop = Pop_ESports_Train::GetOpen();
            // Unless the window is open for this very area, the errand has nothing to do at its
            // end and just leads there; with it open, the next list adds the use of the item.
            const bool isThere =
                pop != nullptr && pop->CurrentSelectType() == area; // another area's bag looks the same
            all.push_back({Kind::Nil,
                           name,
                           {Room::ESports, {name + "/Handle/Looks/Training"}},
                           isThere ? std::vector<Stop>{"Cell", "Bottom/Use"} : std::vector<Stop>{}});
        }
    }
}

void AddMatch(std::vector<Errand>& all, std::vector<Stop> doing) {
    all.push_back({Kind::Competition, "", {Room::ESports, {"Match"}}, std::move(doing)});
}

// The team plays on when it has rested.
void AddSeries(std::vector<Errand>& all) {
    auto& record = GameDataManager::Record<ESportsMatchUserData>();
    // Less than one second of rest counts as over.
    if (record.IsMatching() && UserDataCDExtendMethod::GetCDTimeRemain(&record._NextMatchCD) < 1) {
        AddMatch(all, {"Start/Button"});
    }
}

// Something on sale costs that.
bool IsOfUse(const std::vector<Purchase>& wares, std::string_view goodsID) {
    return std::ranges::any_of(wares, [&](const Purchase& ware) { return ware.Price(goodsID) > 0; });
}

// Something on sale could be his but for what practice may bring.
bool IsWorthPractising(const std::vector<Purchase>& wares, const ESportsMatchCfg& series) {
    const auto isPrize = [&series](const DefaultConsume& cost) {
        // Gold is ruled out even if practice can bring it, so a ware that lacks gold is never a
        // reason to practise.
        return cost.GetGoodsID() != GoodsID::ID_GOLD &&
               std::ranges::find(series.practice(), cost.GetGoodsID(), &ESportsMatchCfg_Practice::maygetgoods) !=
                   series.practice().end();
    };
    return std::ranges::any_of(wares, [&isPrize](const Purchase& ware) {
        std::vector<DefaultConsume> missing;
        ConsumeHelper::CheckConsume(ware.ware->GetPurchaseConsume(), &missing);
        // The test for an empty list is needed because all_of is true of nothing, and a ware that
        // he can already pay for would count. If a ware lacks a prize of this series and something
        // else too, practice alone won't do and it is left out.
        return !missing.empty() && std::ranges::all_of(missing, isPrize) && ware.IsAllowed();
    });
}

// The way to its page from the one where he last was.
const char* ArrowTo(const ESportsMatchCfg& series) {
    const auto* const pages = engine::Scene::Get().FindFirst<ESportsSelectMatch_ScrollView>();
    // The page is the distance from the start of the table, so `series` must be the table's own
    // element and not a copy. From page 2 to page 4 the answer is Next, from page 5 it is Last.
    const auto page = &series - GameDataManager::ESportsMatchCfgs().DesList().data();
    return pages != nullptr && pages->SelectedIndex() < page ? "Next" : "Last";
}

// Without a series, and while it can't enter the next one, it practises: for a mission in the first cup, which costs
// next to nothing, otherwise in the latest that it has won and that doesn't cost him much. There is no end to that.
void AddPractice(const std::vector<Purchase>& wares, std::vector<Errand>& all) {
    constexpr std::int64_t kTrifle = 10; // so many practices in his purse
    auto& record = GameDataManager::Record<ESportsMatchUserData>();
    // Once he can pay for the entry to a series, practice would only delay it. While one is
    // running, AddSeries has its turn instead.
    const bool mayEnter = std::ranges::any_of(
        wares, [](const Purchase& ware) { return ware.kind == Kind::GetChampion && ware.CanPay(); });
    if (record.IsMatching() || mayEnter) {
        return;
    }
    const bool isMission = IsAskedFor(Kind::Competition);
    // A fee may take a tenth of his gold at most: with 5000 he practises for up to 500.
    const std::int64_t most = GoodsBagUtility::GetGoods(GoodsID::ID_GOLD).GetGoodsCount() / kTrifle;
    const ESportsMatchCfg* cup = nullptr;
    for (const ESportsMatchCfg& series : GameDataManager::ESportsMatchCfgs().DesList()) {
        const bool isOpen = record.MatchIsWin(series.id()) && ExtendMethods::ToLong(series.practiceneedcoin()) <= most;
        // For a mission the first open cup stays; otherwise each later one replaces it. If the
        // first three are open, a mission gets the first and a pastime the third.
        cup = isOpen && (cup == nullptr || !isMission) ? &series : cup;
    }
    // For a mission the prize doesn't matter. Otherwise just the chosen cup is tested, and an
    // earlier one with a more useful prize isn't considered.
    if (cup != nullptr && (isMission || IsWorthPractising(wares, *cup))) {
        AddMatch(all, {ArrowTo(*cup), "Card_" + cup->id() + "/Enter/Button"});
        // This marks the errand that AddMatch has just appended, so nothing may be added between
        // the two.
        all.back().isPastime = true;
    }
}

bool CanGreetSponsor() {
    return NewSponsorController::GetCurrentFreeCount() > 0 && NewSponsorController::GetRecoverNextTimeRemain() < 1;
}

// Who loses on the ladder is out of the cup that he plays for.
bool CanClimbLadder() {
    return MOBAModel::IsUnlock() && MOBAController::Instance().model.MOBALadderRremainTimes.Value() > 0 &&
           !GameDataManager::Record<ESportsMatchUserData>().IsMatching();
}

// All that he can have; for a mission a few will do.
bool HasFlyers() {
    constexpr int kFew = 3;
    // Outside a mission he waits for the full number; with one, 3 are enough.
    return OutsideController::GetIfRecoverFull() ||
           (IsAskedFor(Kind::Publicity) && OutsideController::Instance().GetFlyerCount() >= kFew);
}

template <class Record>
bool HasPlay() {
    auto& plays = GameDataManager::Record<Record>();
    // The points come back with time, so they are brought up to date before they are read;
    // otherwise an old count could hide a play that is ready.
    UserDataRecoverPointByTimeExtendMethods::UpdateInfo(plays);
    return plays.GetCurrentValue() >= 1;
}

} // namespace

std::optional<Errand> Repair() {
    return CanRepair() ? std::optional(Errand{Kind::Nil, "repair", {Room::Hall, {"Mark"}}, {"Man"}}) : std::nullopt;
}

std::vector<Errand> Chores(const std::vector<Purchase>& wares) {
    std::vector<Errand> all;
    // A game is worth playing if a mission asks for that kind or if something on sale costs its
    // prize.
    const auto pays = [&wares](Kind kind, std::string_view prize) { return IsAskedFor(kind) || IsOfUse(wares, prize); };
    const RedPointManager& dots = RedPointManager::Instance();
    if (HasEarned(HallPlaceAward())) {
        all.push_back({Kind::Nil, "income", {Room::Hall, {"PlaceAward/Bubble"}}, {"Take"}});
    }
    if (api::VipRoom::Get().IsUnlock() && HasEarned(VIPPlaceAward())) {
        all.push_back({Kind::Nil, "VIP gold", {Room::VIPRoom, {"Income/Bubble"}}, {"Take"}});
    }
    AddArrivals(all);
    if (dots.IsHaveRedPointByGroup(RedPointGroup::MissionComplete)) {
        // Missions and achievements share one screen under two tabs, so just one of them is listed
        // at a time, and achievements wait until no mission is left to claim.
        all.push_back({Kind::Nil, "today's missions", {Room::Hall, {"Missions", "Tag_1"}}, {"Row/Claim"}});
    } else if (dots.IsHaveRedPointByGroup(RedPointGroup::AchieveComplete)) {
        all.push_back({Kind::Nil, "achievements", {Room::Hall, {"Missions", "Tag_2"}}, {"Row/Claim"}});
    }
    // The club's records are looked at only once it is unlocked. AddSeries needs a running series,
    // while the ladder and practice need there to be none, so they never stand in the same list.
    if (api::Club::Get().IsUnlock()) {
        AddTrainings(all);
        AddSeries(all);
    }
    if (PCComponentController::Instance().IsFuncUnlock(false) && HasPlay<HardwareGameUserData>() &&
        pays(Kind::PlayHardwareGame, GoodsID::ID_CHIP)) {
        all.push_back({Kind::PlayHardwareGame, "", {Room::Hall, {"Computers"}}, {"Hunt"}});
    }
    if (api::Club::Get().IsUnlock() && CanClimbLadder() && pays(Kind::LadderComplete_Any, GoodsID::ID_MOBADEBRIS)) {
        all.push_back({Kind::LadderComplete_Any,
                       "",
                       {Room::ESports, {"Ladder", "RivalsTab"}},
                       {"MOBALadderTargetEnemyRectView/Play"}});
    }
    if (api::Club::Get().IsUnlock() && CanGreetSponsor()) {
        all.push_back({Kind::Nil, "sponsor", {Room::ESports, {"Sponsor"}}, {"Normal/Accept"}});
    }
    if (api::VipRoom::Get().IsUnlock() && HasPlay<VipRoomUserData>() && pays(Kind::PlayVIPGame, GoodsID::ID_VIPGOLD)) {
        all.push_back({Kind::PlayVIPGame, "", {Room::VIPRoom, {}}, {"VipGames", "StartGameButton"}});
    }
    // Flyers bring customers, so they are kept while the queue has no room for more.
    if (HasFlyers() && !CustomerFactory::IsCustomerQueueFull(false)) {
        all.push_back({Kind::Publicity, "", {Room::Hall, {"Street"}}, {}, true});
    }
    if (api::Club::Get().IsUnlock()) {
        // Practice is added last, after every other errand.
        AddPractice(wares, all);
    }
    return all;
}

} // namespace drive
