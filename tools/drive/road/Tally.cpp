/*
 * Measures a walk by comparing the game's state after each action with what was seen before. Note
 * looks at the current goal, the next rival and cup, and the purses; when the day changes, it
 * first closes the old day's accounts. NoteOnSale supplies the prices against which idle money is
 * judged, and EndVisit counts the visits without a purchase. Tell prints the sums and leaves them
 * unchanged, so it can be called at any point of the walk.
 */
#include "drive/road/Tally.h"

#include "branches/Subbranch.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "drive/road/BranchStores.h"
#include "drive/road/Diary.h"
#include "drive/road/Errands.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "startup/GameDataManager.h"

#include <algorithm>
#include <numeric>
#include <ostream>

namespace drive {
namespace {

using namespace cafe;

constexpr double kWholeDay = 24 * 3600;

struct Currency {
    std::string_view id, name;
};
constexpr Currency kCurrencies[] = {
    {GoodsID::ID_GOLD, "coins"},       {GoodsID::ID_EXP, "experience"},    {GoodsID::ID_CHIP, "chips"},
    {GoodsID::ID_VIPGOLD, "VIP gold"}, {GoodsID::ID_MOBADEBRIS, "shards"}, {GoodsID::ID_Diamond, "diamonds"},
};

// Waits for a rival or a cup run on this clock, through absences too, while goals are timed in
// minutes played.
double Now() {
    return engine::Clock::Get().Real();
}

std::string NextRival() {
    // The newest city is the last one. The number of stores already bought there is also the index
    // of the next; with no city or no store left, the answer is empty.
    const int city = static_cast<int>(Subbranch::User().cities.size()) - 1;
    const auto* const rival =
        city < 0 ? nullptr : Subbranch::GetEnemyStore(city, Subbranch::GetEnemyStoreHasBuyCount(city));
    return rival != nullptr ? rival->ID : "";
}

// "3-5 9"
std::string Days(const std::vector<int>& days) {
    std::string all;
    for (std::size_t i = 0; i < days.size(); ++i) {
        const std::size_t first = i;
        // A day may occur twice, when two visits on it were in vain, so an equal day also
        // continues the run: 3, 4, 4, 5, 9 becomes " 3-5 9", and 4, 4 becomes " 4".
        while (i + 1 < days.size() && days[i + 1] <= days[i] + 1) {
            ++i;
        }
        all += days[first] == days[i] ? Format(" {}", days[i]) : Format(" {}-{}", days[first], days[i]);
    }
    return all;
}

} // namespace

void Tally::Note(int day, double minute) {
    minute_ = minute;
    // The old day must be closed before day_ changes, because EndDay files idle money under day_.
    // Zero means that no day has begun.
    if (day != day_) {
        if (day_ > 0) {
            EndDay();
        }
        day_ = day;
    }
    NoteGoal();
    NoteAims();
    NotePurses();
}

void Tally::NoteGoal() {
    const auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    // A goal is entered when its order is first seen. If it is done already at that look, it
    // counts as idle.
    if (chain.HasMission() && (goals_.empty() || goals_.back().order != chain.CurrentMissionOrder)) {
        goals_.push_back({.order = chain.CurrentMissionOrder, .minute = minute_, .isIdle = chain.HasDone()});
    }
    if (!goals_.empty() && !goals_.back().isDone) {
        Goal& goal = goals_.back();
        // Brought up to date at each look until the goal is done: one that appeared at minute 30
        // and is done at 42 took 12. If the chain has moved on between two looks, the former goal
        // keeps its last figure.
        goal.minutes = minute_ - goal.minute;
        goal.isDone = !chain.HasMission() || chain.HasDone();
    }
}

void Tally::NoteAims() {
    for (const SubbranchUserData_City& city : Subbranch::User().cities) {
        if (city.hasBuyFlagShip) {
            // The purses are still empty during the first Note, since they are filled after the
            // aims. Cities found then were his before the walk and get 0; later ones get the day,
            // and the first entry stays.
            cities_.try_emplace(city.ID, purses_.empty() ? 0 : day_);
        }
    }
    end_ = end_ == 0 && Diary::IsAtEnd() ? day_ : end_;
    const ESportsMatchCfg* const cup = NextCup();
    for (const auto& [kind, thing] :
         {std::pair("cup", cup != nullptr ? cup->id() : ""), std::pair("rival", NextRival())}) {
        Aim& aim = aims_[kind];
        if (aim.thing == thing) {
            continue;
        }
        // The aim has changed, so the old wait is over. It is kept if it lasted more than a day,
        // under the day on which it began; an empty aim was no wait.
        if (!aim.thing.empty() && Now() - aim.since > kWholeDay) {
            waits_.push_back({aim.thing, aim.day, (Now() - aim.since) / kWholeDay});
        }
        aim = {thing, Now(), day_};
    }
}

// ---- money

void Tally::NotePurses() {
    for (const Currency& currency : kCurrencies) {
        Purse& purse = purses_[currency.id];
        const std::int64_t held = GoodsBagUtility::GetGoods(currency.id).GetGoodsCount();
        // Only rises count as income. Held amounts of 100, 150, 120 and 130 give 50 + 0 + 10 = 60.
        // The first look has nothing to compare with and counts as 0, so that old savings don't
        // pass for earnings.
        purse.gained.front() += purse.held < 0 ? 0 : std::max<std::int64_t>(0, held - purse.held);
        purse.held = held;
    }
}

void Tally::NoteOnSale(const std::vector<Purchase>& wares) {
    for (auto& [id, purse] : purses_) {
        // Starts anew each time, so repeated calls don't add up. Diamonds begin with the price of
        // the branches, which the list of wares doesn't hold.
        purse.asked = id == GoodsID::ID_Diamond ? BranchStores::PriceOfAll() : 0;
        for (const Purchase& ware : wares) {
            purse.asked += ware.Price(id);
        }
    }
}

void Tally::EndDay() {
    ++days_;
    for (auto& [id, purse] : purses_) {
        const std::int64_t income = std::accumulate(purse.gained.begin(), purse.gained.end(), std::int64_t{0});
        // Needs three finished days to judge by. With gains of 200, 100 and 150, a purse of 500
        // lies idle if the wares ask for 400: it is more than the 450 earned and more than
        // everything costs.
        if (std::cmp_greater_equal(days_, purse.gained.size()) && purse.held > income && purse.held > purse.asked) {
            purse.idle.push_back(day_);
        }
        // The oldest day falls out: 200, 100, 150 becomes 0, 200, 100. The shift leaves the old
        // first value standing, so it must be cleared, or today's gains would count again
        // tomorrow.
        std::shift_right(purse.gained.begin(), purse.gained.end(), 1);
        purse.gained.front() = 0;
    }
}

// ---- what it comes to

void Tally::EndVisit(int purchases) {
    ++visits_;
    if (purchases == 0) {
        vainVisits_.push_back(day_);
    }
}

int Tally::IdleGoals() const {
    return static_cast<int>(std::ranges::count(goals_, true, &Goal::isIdle));
}

void Tally::Tell(std::ostream& out) const {
    if (!goals_.empty()) {
        TellGoals(out);
    }
    out << "cities ";
    for (const SubbranchUserData_City& city : Subbranch::User().cities) {
        const auto reached = cities_.find(city.ID);
        out << (reached == cities_.end() ? "" : Format(" {} {}", city.ID, reached->second));
    }
    out << (end_ > 0 ? Format(", all rivals {}", end_) : "") << "\nwaits  ";
    TellWaits(out);
    out << Format("\nvisits  {}, {} bought nothing: days{}\n", visits_, vainVisits_.size(), Days(vainVisits_));
    for (const Currency& currency : kCurrencies) {
        const auto purse = purses_.find(currency.id);
        if (purse != purses_.end() && !purse->second.idle.empty()) {
            out << Format("{} pile up: days{}\n", currency.name, Days(purse->second.idle));
        }
    }
}

void Tally::TellGoals(std::ostream& out) const {
    constexpr std::size_t kLongest = 5;
    out << Format("goals   {}, {} done when they appeared:", Goals(), IdleGoals());
    for (const Goal& goal : goals_) {
        out << (goal.isIdle ? Format(" {}", goal.order) : "");
    }
    std::vector<Goal> goals = goals_;
    // Sorts a copy, as the goals themselves must stay in order of appearance for NoteGoal, which
    // looks at the last. Goals of equal length keep that order here too.
    std::ranges::stable_sort(goals, std::greater(), &Goal::minutes);
    goals.resize(std::min(goals.size(), kLongest));
    out << "; the longest:";
    for (const Goal& goal : goals) {
        out << Format(" {} ({:.0f} min)", goal.order, goal.minutes);
    }
    out << '\n';
}

void Tally::TellWaits(std::ostream& out) const {
    // Waits that still go on are added to a copy, so that they are reported as unfinished now and
    // can still be entered with their full length later.
    std::vector<Wait> waits = waits_;
    for (const auto& [kind, aim] : aims_) {
        if (!aim.thing.empty() && Now() - aim.since > kWholeDay) {
            waits.push_back({aim.thing + " (not yet)", aim.day, (Now() - aim.since) / kWholeDay});
        }
    }
    for (const Wait& wait : waits) {
        out << Format(" {} from day {}: {:.1f} days;", wait.thing, wait.day, wait.days);
    }
}

} // namespace drive
