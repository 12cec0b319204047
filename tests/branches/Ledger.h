/*
 * Keeps a second set of books beside the game and tells from them how many diamonds the player
 * must have. The caller reports each event with its time, and the ledger pays floors, absences and
 * rivals from stamps that say up to when each has been paid. Enter or Return must come before
 * calls that work on a floor, as these use the city in open_. Cycle lengths, incomes and managers
 * are read from the game at the moment of the call, so an event has to be reported before the
 * game's state changes under it.
 */
#pragma once

#include "branches/income/SubbranchFormula.h"
#include "branches/managers/SubbranchShopManagerUtility.h"

#include <array>
#include <optional>

namespace cafe {

// What a careful accountant would write down beside the game: from the player's doings and the clock alone, how many
// diamonds he must have. Of the game he takes only what a floor makes in a cycle, and who runs it.
class Ledger {
public:
    std::int64_t diamonds = 0;

    // ---- a flagship store is on the screen
    void Enter(int city, std::int64_t now) {
        open_ = city;
        // What an earlier visit offered and left is still in laidBy and in the rivals' stamps, so
        // the welcome can offer it again.
        offers_.clear();
        Return(now);
    }
    // Each second, and after each change of a floor: a manager takes what is ready, one cycle at most.
    void Look(std::int64_t now) {
        for (int floor = 0; open_ && floor < Subbranch::kFloors; ++floor) {
            // The manager is asked for first, so the game's record of a floor is only read where
            // somebody runs it. After 390 seconds with a cycle of 120 this pays once, and
            // TakeCycle leaves 30 seconds standing.
            if (HasManager(*open_, floor) && now - Paid(floor) >= Cycle(*open_, floor)) {
                TakeCycle(floor, now);
            }
        }
    }
    // Each second, in all cities: when the clock went back, works don't take longer for that.
    void LookAtWorks(std::int64_t now) {
        for (City& city : cities_) {
            for (Closed& works : city.works) {
                // Work of 10 seconds that was to end at 1010 ends at 910 once the clock says 900.
                // Only the end moves here, and Return brings the paid stamp after it.
                works.end = std::min(works.end, now + works.seconds);
            }
        }
    }
    void TapFloor(int floor, std::int64_t now) {
        // A cycle that isn't full pays nothing and goes on.
        if (now - Paid(floor) >= Cycle(*open_, floor)) {
            TakeCycle(floor, now);
        }
    }
    // It is closed for so long, and what it makes until then is paid. Before its level has changed.
    void Rise(int floor, std::int64_t price, int seconds, std::int64_t now) {
        diamonds -= price;
        if (seconds == 0) {
            // Without a closing time the paid stamp stays, so the cycle that has begun carries on
            // at the new level.
            Works(floor) = {now, 0};
            return;
        }
        const std::int64_t passed = now - Paid(floor), cycle = Cycle(*open_, floor);
        if (passed >= cycle) {
            TakeCycle(floor, now);
        } else {
            // The share of a cycle that has begun is paid without doubling: 60 of 120 seconds at
            // 33 come to 16.5 before ToCount makes it whole.
            diamonds += SubbranchFormula::ToCount(static_cast<float>(passed) / static_cast<float>(cycle) *
                                                  static_cast<float>(OneCycle(*open_, floor)));
        }
        Close(floor, seconds, now);
    }
    void Build(int floor, std::int64_t price, int seconds, std::int64_t now) {
        diamonds -= price;
        Close(floor, seconds, now);
    }
    void Leave(std::int64_t now) {
        // Away needs the open city, so it has to come before the reset.
        Away(now);
        open_.reset();
    }
    // Somebody calls, or he puts the game aside.
    void Away(std::int64_t now) {
        // With no store open nothing is stamped, and a city left earlier keeps the moment at which
        // its store was closed.
        if (open_) {
            cities_.at(*open_).awaySince = now;
        }
    }
    void Return(std::int64_t now) {
        if (!open_) {
            return;
        }
        // The welcome has to reckon with the stamps as they were when he left. Only then are the
        // ends of works corrected, and the paid stamps after them, so that no floor waits for a
        // moment that the corrected clock puts too far ahead.
        Welcome(now);
        LookAtWorks(now);
        for (int floor = 0; floor < Subbranch::kFloors; ++floor) { // the clock may have been wrong
            Paid(floor) = std::min(Paid(floor), std::max(now, Works(floor).end));
        }
        Look(now);
    }
    std::optional<int> Open() const { return open_; }

    // ---- the pop that welcomes him
    bool IsOffered() const { return !offers_.empty(); }
    void TakeOffer(bool isDoubled) {
        City& city = cities_.at(*open_);
        for (const Offer& offer : offers_) {
            diamonds += (isDoubled ? 2 : 1) * offer.diamonds;
            city.laidBy -= offer.laidBy;
            if (offer.withRivals) {
                // The rivals are paid up to when the offer was made, not up to now, so what they
                // earned while the pop stood open is still due.
                city.rivalsPaid = offer.when;
                city.rivalsKept = 0;
            }
        }
        offers_.clear();
    }
    void DeclineOffer() { offers_.clear(); }

    // ---- elsewhere
    void DoubleUntil(int city, std::int64_t time) { cities_.at(city).doubledUntil = time; }
    void Own(int city, std::int64_t now) { cities_.at(city).awaySince = now; }
    void TakeAllOnMap(int cities, std::int64_t now) {
        for (int i = 0; i < cities; ++i) {
            City& city = cities_.at(i);
            // Reckoned before any stamp moves, since the lines below set the city's books to now.
            // The map pays double.
            diamonds += 2 * (LaidBy(i, std::min(MadeAway(i, now), Limit(i))) + Rivals(i, now));
            PayFloors(i, now);
            city.laidBy = city.rivalsKept = 0;
            city.awaySince = city.rivalsPaid = now;
        }
    }
    void TakeRivals(int city, std::int64_t now) {
        // With nothing waiting the stamp stays. If the clock is behind it, moving it back would
        // let the same seconds be earned twice.
        if (const std::int64_t waiting = Rivals(city, now); waiting > 0) {
            diamonds += waiting;
            cities_.at(city).rivalsKept = 0;
            cities_.at(city).rivalsPaid = now;
        }
    }
    // All cities' rivals are reckoned up to now, and from now on so many are the player's.
    void CountRivals(std::int64_t now) {
        for (int i = 0; i < std::ssize(cities_); ++i) {
            City& city = cities_.at(i);
            // The old rate and stamp are needed here, so the sum is kept before either changes.
            // Otherwise a new rival would earn for time before he was bought.
            city.rivalsKept = Rivals(i, now);
            city.rivalsPaid = now;
            city.rivalsRate = 0;
            for (int rival = 0; rival < city.rivals; ++rival) {
                city.rivalsRate += Subbranch::GetEnemyStore(i, rival)->BenefitDiamond;
            }
        }
    }
    void BuyRival(int city, std::int64_t price, std::int64_t now) {
        diamonds -= price;
        // Counted first, so that CountRivals takes him into the new rate.
        ++cities_.at(city).rivals;
        CountRivals(now);
    }

private:
    // A floor is closed while it is built or rises a level.
    struct Closed {
        std::int64_t end = 0;
        int seconds = 0;
    };
    // laidBy is what the floors made during absences and nobody has taken. For the rivals,
    // rivalsKept is the sum up to rivalsPaid, and rivalsRate is what is added each second since.
    struct City {
        std::int64_t awaySince = 0, laidBy = 0, doubledUntil = 0;
        std::int64_t rivalsPaid = 0, rivalsKept = 0, rivalsRate = 0;
        int rivals = 0;
        std::array<std::int64_t, Subbranch::kFloors> paid{}; // up to when
        std::array<Closed, Subbranch::kFloors> works{};
    };
    // One part of the welcome. diamonds is what it pays, laidBy how much of that leaves the city's
    // store, and when the time up to which its rivals are settled.
    struct Offer {
        std::int64_t diamonds, laidBy, when;
        bool withRivals;
    };
    static constexpr int kCities = 7;
    // In seconds: ten minutes, and the twelve hours beyond which floors lay nothing more by.
    static constexpr std::int64_t kShortAbsence = 600, kLongestAway = 12 * 3600;

    std::int64_t& Paid(int floor) { return cities_.at(*open_).paid.at(floor); }
    Closed& Works(int floor) { return cities_.at(*open_).works.at(floor); }
    void Close(int floor, int seconds, std::int64_t now) {
        Works(floor) = {now + seconds, seconds};
        // Paid up to the end of the work, which lies ahead, so no income arises while the floor is
        // closed.
        Paid(floor) = now + seconds;
    }
    static bool HasManager(int city, int floor) {
        return SubbranchShopManagerUtility::GetUsing(city, floor) != nullptr;
    }
    static std::int64_t OneCycle(int city, int floor) { return SubbranchFormula::GetPerAwardWithBuff(city, floor); }
    static std::int64_t Cycle(int city, int floor) {
        return SubbranchFormula::GetSecondDelay(*Subbranch::GetCityStorefrontConfig(city, floor),
                                                Subbranch::GetCityStorefrontUserData(city, floor)->level);
    }
    static float Rate(int city, int floor) {
        return static_cast<float>(OneCycle(city, floor)) / static_cast<float>(Cycle(city, floor));
    }

    void TakeCycle(int floor, std::int64_t now) {
        // The last second of the doubling still counts.
        const bool isDoubled = cities_.at(*open_).doubledUntil >= now;
        diamonds += (isDoubled ? 2 : 1) * OneCycle(*open_, floor);
        // A manager starts the next cycle at once, so the seconds beyond whole cycles stay.
        // Without one the floor stood idle and begins afresh now.
        Paid(floor) = HasManager(*open_, floor) ? now - (now - Paid(floor)) % Cycle(*open_, floor) : now;
    }

    std::int64_t Limit(int city) const {
        float rate = 0;
        for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
            rate += HasManager(city, floor) ? Rate(city, floor) : 0;
        }
        // One floor at 33 in 120 seconds gives 0.275 * 43200 = 11880. Floors without a manager add
        // nothing.
        return SubbranchFormula::ToCount(rate * static_cast<float>(kLongestAway));
    }
    std::int64_t MadeAway(int city, std::int64_t now) const {
        const City& book = cities_.at(city);
        std::int64_t sum = 0;
        for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
            // The later of the two, so seconds already paid, or spent on works, are not counted
            // again.
            const std::int64_t since = std::max(book.awaySince, book.paid.at(floor));
            if (HasManager(city, floor) && now > since) {
                // The doubled part of the absence. If it began at 0, the doubling ends at 1800 and
                // now is 3600, it is 1800 seconds. The test for now > since above also keeps the
                // clamp's upper bound from falling below 0.
                const std::int64_t twice = std::clamp<std::int64_t>(book.doubledUntil - since, 0, now - since);
                sum += SubbranchFormula::ToCount(Rate(city, floor) * static_cast<float>(now - since - twice));
                sum += SubbranchFormula::ToCount(Rate(city, floor) * static_cast<float>(twice) * 2);
            }
        }
        return sum;
    }
    std::int64_t LaidBy(int city, std::int64_t made) const {
        const std::int64_t before = cities_.at(city).laidBy;
        // Additions stop at the limit, but what is there already stays even if the limit has sunk:
        // 990 laid by remain 990 once the last manager is gone and the limit is 0.
        return std::max(before, std::min(before + made, Limit(city)));
    }
    std::int64_t Rivals(int city, std::int64_t now) const {
        const City& book = cities_.at(city);
        std::int64_t limit = 0;
        for (int rival = 0; rival < book.rivals; ++rival) {
            limit += Subbranch::GetEnemyStore(city, rival)->BenefitLimit;
        }
        // A clock behind the stamp adds nothing and takes nothing away. The limit holds for all
        // bought rivals together.
        return std::min(limit, book.rivalsKept + std::max<std::int64_t>(0, now - book.rivalsPaid) * book.rivalsRate);
    }
    // Those that are being built stay as they are.
    void PayFloors(int city, std::int64_t now, bool keepsBegunCycles = false) {
        for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
            std::int64_t& paid = cities_.at(city).paid.at(floor);
            const bool isBuilding = cities_.at(city).works.at(floor).end > now && paid > now;
            if (HasManager(city, floor) && !isBuilding) {
                // With begun cycles kept, 390 seconds at a cycle of 120 leave the stamp 30 seconds
                // back. Floors without a manager keep theirs, since they still wait for a tap.
                paid = now - (keepsBegunCycles ? std::max<std::int64_t>(0, now - paid) % Cycle(city, floor) : 0);
            }
        }
    }

    void Welcome(std::int64_t now) {
        City& city = cities_.at(*open_);
        const std::int64_t made = MadeAway(*open_, now), rivals = Rivals(*open_, now);
        // Less than one diamond is no reason for a welcome, and all stamps stay, so the time goes
        // on counting.
        if (LaidBy(*open_, std::min(made, Limit(*open_))) + rivals < 1) {
            return;
        }
        // Exactly 600 seconds still count as short.
        const bool wasLong = city.awaySince < now - kShortAbsence;
        std::int64_t offered = 0, laidBy = 0;
        for (const Offer& offer : offers_) {
            offered += offer.diamonds;
            laidBy += offer.laidBy;
        }
        city.laidBy = LaidBy(*open_, wasLong ? std::min(made, Limit(*open_)) : made);
        PayFloors(*open_, now, !wasLong);
        if (wasLong) {
            // The offers still open already hold part of this sum, so only the difference is added
            // and coming back twice doesn't offer it twice.
            const std::int64_t fresh = city.laidBy + rivals - offered;
            offers_.push_back({fresh, city.laidBy - laidBy, now, fresh > 0});
            return;
        }
        city.awaySince = now;
        if (IsOffered()) {
            // A pop is still open, so the small sum joins it instead of being paid past it. The
            // rivals stay out and keep their stamp.
            offers_.push_back({made, city.laidBy - laidBy, now, false});
        } else {
            // A short absence needs no pop: the floors' sum goes straight to the diamonds and the
            // store is emptied.
            diamonds += std::exchange(city.laidBy, 0);
        }
    }

    std::array<City, kCities> cities_;
    std::vector<Offer> offers_;
    std::optional<int> open_;
};

} // namespace cafe
