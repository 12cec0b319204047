/*
 * Logs how far a driven player has come and collects the promises the game has broken to him. Note
 * moves the played minutes on, then compares the mission, the milestones, the shop and the
 * branches with what was remembered from before. A change of mission, shop or branches renews
 * lastSuccess_, on which IsStuck rests. The waits are gathered on the way, and Close, which has to
 * come last, tells the longest.
 */
#include "drive/road/Diary.h"

#include "api/Branches.h"
#include "api/Club.h"
#include "api/Matches.h"
#include "api/VipRoom.h"
#include "branches/Subbranch.h"
#include "characters/staff/StaffUserData.h"
#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "config/tables/StaffCfgs.h"
#include "config/tables/SubbranchCfgs.h"
#include "config/tables/TutorialMissionCfgs.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "drive/road/BranchStores.h"
#include "drive/road/Errands.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/street/HallOutSideUserData.h"
#include "moba/match/MOBAModel.h"
#include "startup/GameDataManager.h"

#include <algorithm>
#include <limits>
#include <ostream>

namespace drive {
namespace {

using namespace cafe;

// The mission that opens the second city. The chain has led him through everything by then, and only keeps him company.
const TutorialMissionCfg& LastOfNewcomer() {
    return *GameDataManager::TutorialMissionCfgs().FindConfig("guide_67");
}

auto HiredStaff() {
    auto& staff = GameDataManager::Record<StaffUserData>();
    return std::ranges::count_if(GameDataManager::StaffCfgs().DesList(),
                                 [&](const StaffCfg& person) { return staff.GetBuyLv(person.id()) > 0; });
}

bool HasBoughtAnything() {
    const auto& owned = GameDataManager::Record<HallDecorationUserData>().GetList_Purchased();
    // The starting pieces don't count: with 6 defaults, a list of 7 is a purchase and one of 6
    // isn't.
    return std::ssize(owned) > GameDataManager::GameSetting().defaultdecorationsids_size();
}
bool MayOpenBranches() {
    return api::Matches::Get().HasHistory(GameDataManager::GameSetting().unlockbranchcondition());
}

// The city is a template argument so that each instance is a function without parameters, as
// Milestone::isReached needs it.
template <SubbranchCityOrderInMapEnum City>
bool HasCity() {
    return api::Branches::Get().HasCity(static_cast<int>(City));
}

// What a player is promised: the latest day for it, and on that day so many minutes that he has played in all.
struct Milestone {
    const char* name;
    bool (*isReached)();
    int day;
    // Without a limit of its own a row is late by its day only, for no minute exceeds this one.
    double minute = std::numeric_limits<double>::max();
    bool forFilms = false; // only to those who watch them
};
using enum SubbranchCityOrderInMapEnum;
constexpr Milestone kMilestones[] = {
    {"the first purchase", HasBoughtAnything, 1, 2},
    {"the first of the staff", [] { return HiredStaff() > 0; }, 1, 5},
    {"all of the staff", [] { return HiredStaff() == std::ssize(GameDataManager::StaffCfgs().DesList()); }, 1, 60},
    {"a better street", [] { return GameDataManager::Record<HallOutSideUserData>().Level > 1; }, 1, 60},
    {"the club", [] { return api::Club::Get().IsUnlock(); }, 1, 60},
    {"the first series of matches", [] { return !api::Matches::Get().ExcutingMatchID().empty(); }, 1, 60},
    {"the ladder", MOBAModel::IsUnlock, 2},
    {"the VIP room", [] { return api::VipRoom::Get().IsUnlock(); }, 3},
    {"the way to the branch stores", MayOpenBranches, 5},
    {"the last mission of a newcomer", [] { return !Diary::IsNewcomer(); }, 14},
    {"the second city", HasCity<XiAn>, 12},
    {"the third city", HasCity<WuHan>, 19},
    {"the fourth city", HasCity<ShenZhen>, 26},
    {"the fifth city", HasCity<GuangZhou>, 33},
    {"the sixth city", HasCity<ShangHai>, 40},
    {"the last city", HasCity<BeiJing>, 46},
    {"the last rival", Diary::IsAtEnd, 50},
    {"the last rival, thanks to films", Diary::IsAtEnd, 43, std::numeric_limits<double>::max(), true},
};
// Of 80 goals 8 idle ones still pass, as 8 * 10 > 80 is false; 9 don't.
constexpr int kIdleAmong = 10; // one goal in so many may be done when it appears

// Hours from the one before: until the same visit of the next day ends. The next city may take a day more.
double LongestStand(const TutorialMissionCfg& mission) {
    const bool isCity = mission.actiontype() == engine::EnumName(ActionConditionTypeEnum::OpenFlagship);
    return isCity ? 48.35 : 24.35;
}

} // namespace

void Diary::Write(const std::string& line) {
    const auto held = [](std::string_view goods) { return GoodsBagUtility::GetGoods(goods).GetGoodsCount(); };
    out_ << Format("day {:2}  minute {:5.1f}  coins {:8}  members {:5}  strength {:4}  {}\n", day_, minute_,
                   held(GoodsID::ID_GOLD), held(GoodsID::ID_VIP), MOBAModel::GetBattlePointTotal(), line)
         << std::flush;
}

// The minutes have to be added first, since all that follows is dated by minute_. The mission is
// checked at each call, the rest at most once in 0.1 minutes, which is 6 seconds of play.
void Diary::Note(double minutes, bool isQuiet) {
    minute_ += minutes;
    NoteMission();
    if (minute_ >= nextLook_) {
        constexpr double kLooks = 0.1;
        nextLook_ = minute_ + kLooks;
        NoteMilestones();
        LookIntoShop();
        LookAtBranches();
    }
    tally_.Note(day_, minute_);
    Count(quiet_, minutes, isQuiet);
    Count(poor_, minutes, !canBuy_);
}

bool Diary::IsNewcomer() {
    return GameDataManager::Record<TutorialMissionUserData>().CurrentMissionOrder <= LastOfNewcomer().order();
}

bool Diary::IsAtEnd() {
    return Subbranch::GetIfBuyAllEnemy(static_cast<int>(BeiJing));
}

void Diary::NoteMission() {
    const auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    const double now = engine::Clock::Get().Real();
    constexpr double kHour = 3600;
    const auto* const last =
        mission_ != 0 ? GameDataManager::TutorialMissionCfgs().GetMissionByOrder(mission_) : nullptr;
    // This comes before the check for a new mission, so that one that ended too late since the
    // last call is still reported. It goes by the clock, not by minutes played: at pace 1 an
    // ordinary mission may stand for 24.35 * 3600 = 87660 seconds.
    if (last != nullptr && now - missionSince_ > LongestStand(*last) * kHour * pace_) {
        Break(Format("mission {} stands for too long", mission_));
        // The term starts anew, or the same mission would be reported again at the very next call.
        missionSince_ = now;
    }
    if (chain.CurrentMissionOrder == mission_) {
        return;
    }
    mission_ = chain.CurrentMissionOrder;
    missionSince_ = now;
    lastSuccess_ = minute_;
    Write(chain.HasMission() ? Format("mission {}: {}", mission_, ExtendMethods::ToLanguage(chain.Mission()->nameid()))
                             : "no more missions");
}

void Diary::NoteMilestones() {
    // Has to be asked before the resize, which fills noted_ for good. It is true only in the first
    // look of a diary that begins after day 1: what is reached by then, or past its day, is put
    // down as Reached without a line or a complaint.
    const bool hasWalkedBefore = noted_.empty() && day_ > 1;
    noted_.resize(std::size(kMilestones));
    for (std::size_t i = 0; i < noted_.size(); ++i) {
        const Milestone& milestone = kMilestones[i];
        if (noted_[i] == Noted::Reached || (milestone.forFilms && !likesFilms_)) {
            continue;
        }
        // The pace stretches the day, but not the minute. At pace 1.5 a promise for day 5 holds
        // until 7.5, so it is late from day 8 on.
        const double latest = milestone.day * pace_;
        if (milestone.isReached() || (hasWalkedBefore && day_ > latest)) {
            noted_[i] = Noted::Reached;
            if (!hasWalkedBefore) {
                Write(Format("* {}", milestone.name));
            }
        } else if (noted_[i] == Noted::Nothing &&
                   (day_ > latest || (day_ == milestone.day && minute_ > milestone.minute))) {
            // Keeps the complaint from being repeated; a later look can still turn it into
            // Reached, with a line of its own.
            noted_[i] = Noted::Late;
            Break(Format("{} comes late", milestone.name));
        }
    }
}

void Diary::Break(const std::string& promise) {
    Write("! " + promise);
    broken_ += (broken_.empty() ? "" : "; ") + promise;
}

// Whatever he buys in the café, something else is on sale afterwards, or the same has another price. For diamonds he
// gets levels.
void Diary::LookIntoShop() {
    const std::vector<Purchase> wares = Purchases();
    tally_.NoteOnSale(wares);
    canBuy_ = std::ranges::any_of(wares, &Purchase::CanPay) || BranchStores::CanBuy();
    std::string onSale = BranchStores::Levels();
    for (const Purchase& ware : wares) {
        onSale += Format("{} {} ", ware.id, ware.Coins());
    }
    // Ids and prices in one string serve as a fingerprint, so a new price for the next level shows
    // as well as a new ware. Several purchases between two looks count as one.
    if (onSale != onSale_) {
        onSale_ = std::move(onSale);
        ++bought_;
        lastSuccess_ = minute_;
    }
}

void Diary::LookAtBranches() {
    std::string now = BranchStores::Estate();
    // Estate decides whether anything has changed; Worth is only what gets written.
    if (now != branches_) {
        branches_ = std::move(now);
        lastSuccess_ = minute_;
        Write("  " + BranchStores::Worth());
    }
}

void Diary::EndVisit() {
    // The tally needs the count before the next line sets it back to 0 for the following visit.
    tally_.EndVisit(bought_);
    Write(Format("he leaves, and has bought something {} times", std::exchange(bought_, 0)));
}

bool Diary::IsStuck() const {
    constexpr double kPatience = 60; // minutes
    return minute_ - lastSuccess_ > kPatience;
}

// A wait that goes on is a single entry: the first waiting step opens it, later ones add to it,
// and a step without waiting ends it. As minute_ already includes the step, one of 0.5 minutes
// that ends at 10.5 began at 10.
void Diary::Count(Waits& waits, double minutes, bool isWaiting) const {
    if (isWaiting && !waits.isWaiting) {
        waits.all.push_back({day_, mission_, minute_ - minutes, 0});
    }
    if (isWaiting) {
        waits.all.back().minutes += minutes;
    }
    waits.isWaiting = isWaiting;
}

void Diary::Close() {
    // The share of idle goals is judged only when the tally has at least as many goals as the
    // order of the newcomer's last mission.
    if (tally_.Goals() >= LastOfNewcomer().order() && tally_.IdleGoals() * kIdleAmong > tally_.Goals()) {
        Break(Format("{} of {} missions are done when they appear", tally_.IdleGoals(), tally_.Goals()));
    }
    constexpr std::size_t kTold = 5;
    for (Waits* const waits : {&quiet_, &poor_}) {
        // Sorted in place, longest first: from here on back() isn't the latest wait any more, so
        // Count must not go on with these lists.
        std::ranges::stable_sort(waits->all, std::greater(), &Wait::minutes);
        // A plain resize to 5 would fill up a shorter list with empty waits.
        waits->all.resize(std::min(waits->all.size(), kTold));
        for (const Wait& wait : waits->all) {
            out_ << Format("{:4.1f} minutes with {}: day {}, minute {:.0f}, mission {}\n", wait.minutes, waits->what,
                           wait.day, wait.begin, wait.mission);
        }
    }
    tally_.Tell(out_);
}

} // namespace drive
