/*
 * Plays thousands of random steps against the bag and compares it with a simple second account
 * after each of them. Step draws an action; the action changes ledger_ by the ledger's own rules,
 * calls the game and checks its answer, and then the test reads the game's counts and things back.
 * A further account, told_, starts from a snapshot and follows the events, so a change without its
 * event shows up too. saved_ is the state at the last write and becomes the truth again when a run
 * is killed.
 */
#include "GoodsWorld.h"

#include "core/events/HallEvents.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "goods/AwardHelper.h"
#include "goods/purchases/BasePurchaseOperation.h"
#include "goods/use/UseGoodsOperation.h"
#include "startup/saves/TempUserData.h"

#include <limits>
#include <random>

namespace cafe {
namespace {

struct Tonic final : IUseConsumeRealize {
    bool CanUse() override { return true; }
    bool Use() override { return works; }
    // Static, so that a test can switch the effect without holding the object the game asks.
    inline static bool works;
};
USE_EFFECT("item7", Tonic);

constexpr std::int64_t kLargest = std::numeric_limits<std::int64_t>::max();

// What a careful accountant writes down beside the game. He knows nothing of how the game does it.
struct Ledger {
    std::map<std::string, std::int64_t> counts;
    std::map<std::string, std::string> owned;

    static std::int64_t Limit(const std::string& id) {
        // Has to agree with the table made in LedgerTest's constructor: item5, item15 and so on up
        // to item115 have a MaxNumber of 5, and a MaxNumber of 0 means no limit.
        return id.starts_with("item") && id.back() == '5' ? 5 : kLargest; // stacks of five
    }
    static bool IsKnown(const std::string& id) { return id != "desk" && id != "unknown"; }

    std::int64_t Count(const std::string& id) const {
        // Looked up without making an entry: an entry of 0 would take one of the 100 places and
        // make the maps differ from the game's.
        const auto found = counts.find(id);
        return found == counts.end() ? 0 : found->second;
    }
    void Give(const std::string& id, std::int64_t count) {
        const std::int64_t now = Count(id);
        // A kind keeps its place once it has been given, even when its count falls back to 0. A
        // new kind needs one of the 100 places.
        const bool hasPlace = counts.contains(id) || counts.size() < 100;
        // Compared by subtraction, because now + count could overflow: after one gift of 2^62
        // there is room for 2^62 - 1, so a second such gift is refused. A gift that doesn't fit is
        // refused whole: with 3 of item5, giving 4 leaves 3 and doesn't fill up to 5.
        if (count != 0 && IsKnown(id) && hasPlace && count <= Limit(id) - now) {
            counts[id] = now + count;
        }
    }
    bool Take(const std::string& id, std::int64_t count) {
        // Taking 0 counts as a failure, and so does taking more than there is; neither changes
        // anything.
        const bool can = count > 0 && Count(id) >= count;
        if (can) {
            counts[id] -= count;
        }
        return can;
    }
    bool CanPay(const std::vector<DefaultConsume>& price) const {
        std::map<std::string, std::int64_t> sums;
        for (const DefaultConsume& each : price) {
            // Entries of one kind are added up before they are compared: with 100 coins, 60 and 60
            // fail at the second entry, where the sum is 120.
            const std::int64_t sum = sums[each.GetGoodsID()] += each.Count();
            // A kind that never came into the bag can't be paid with, not even when the price is
            // 0.
            if (!counts.contains(each.GetGoodsID()) || Count(each.GetGoodsID()) < sum) {
                return false;
            }
        }
        return true;
    }

    friend bool operator==(const Ledger&, const Ledger&) = default;
};

class LedgerTest : public GoodsWorld {
protected:
    LedgerTest() {
        std::string items;
        for (const char* const id : {"goods_gold", "goods_vip", "goods_exp", "goods_coin", "goods_chip",
                                     "goods_mobadebris", "goods_reputation", "goods_diamond"}) {
            items += Format("inBagItemCfgs {{ ID: '{}' ItemType: 'Currency' }}", id);
        }
        for (int i = 0; i < 120; ++i) { // more kinds than the bag has places
            items += Format("inBagItemCfgs {{ ID: 'item{}' MaxNumber: {} }}", i, i % 10 == 5 ? 5 : 0);
        }
        Table<PB_InBagItemCfgs>(items);
        // The base class has already started a run with its own small table; the new one is used
        // from this second run on.
        NextRun();
        Listen();
        ledger_ = saved_ = Read();
    }

    // What the game has.
    static Ledger Read() {
        Ledger game;
        for (const auto& [id, item] : Bag().Items) {
            game.counts[id] = item.Count;
        }
        for (int i = 0; i < 10; ++i) {
            // An empty text means that the thing isn't owned, so it is left out, as the ledger
            // leaves it out.
            if (const std::string what = GameDataManager::Record<TempUserData>().Get(Thing(i)); !what.empty()) {
                game.owned[Thing(i)] = what;
            }
        }
        return game;
    }
    static std::string Thing(int number) { return Format("thing{}", number); }

    int Number(int low, int high) { return std::uniform_int_distribution(low, high)(random_); }
    std::string AnyGoods() {
        static constexpr const char* kUsual[] = {"goods_gold", "goods_vip", "goods_diamond", "item5", "item7", "item8"};
        // Out of 20 draws, 15 fall on the six usual kinds, so that these are given, taken and paid
        // again and again. Three go to any of the 120 items, which fills the bag in time, and two
        // to ids that the bag's table doesn't have.
        const int draw = Number(0, 19);
        return draw == 0   ? "unknown"
               : draw == 1 ? "desk"
               : draw < 5  ? Format("item{}", Number(0, 119))
                           : kUsual[draw % 6];
    }
    std::int64_t AnyCount() {
        const int draw = Number(0, 99);
        // One draw in a hundred is 2^62, two of which don't fit into 64 bits; nine are 0, fifty
        // are small and forty go up to 2000.
        return draw == 0 ? 1 + kLargest / 2 : draw < 10 ? 0 : draw < 60 ? Number(1, 6) : Number(1, 2000);
    }
    // A price or a prize; often so much that it is just too much, or that two entries are.
    std::vector<DefaultGoods> AnyGoodsList() {
        std::vector<DefaultGoods> list;
        for (int i = Number(0, 3); i > 0; --i) {
            // After the first entry, one in three repeats the id before it, to try prices that
            // name a kind twice.
            const std::string id = list.empty() || Number(0, 2) > 0 ? AnyGoods() : list.back().GetGoodsID();
            // Stays close to what is there: of 100 coins, 100 / 1 + 1 asks for one too many, and
            // two entries of 100 / 2 + 1 make 102 together.
            const std::int64_t part = ledger_.Count(id) / Number(1, 3) + Number(0, 1);
            // The cap keeps the ledger's sums and doubled awards far from overflow, even when a
            // kind holds 2^62 or more.
            list.emplace_back(id, Number(0, 1) == 0 ? Number(0, 300) : std::min<std::int64_t>(part, 1'000'000'000));
        }
        return list;
    }

    // Counts told by events have to add up, too.
    void Listen() {
        MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(
            MEventType::OnBagGoodsItemCountChanged, [this](const OnBagGoodsItemCountChangedArgs& change) {
                // The count before the change must be the one the earlier events led to, so a lost
                // or doubled event is noticed at the next one for these goods.
                EXPECT_EQ(change.prevCount, told_.Count(change.goodsID)) << change.goodsID;
                told_.counts[change.goodsID] = change.currentCount;
            });
        told_ = Read();
    }

    void Step();
    void Give();
    void Take();
    void Buy();
    void WatchFilm();
    void Use();
    void Save();
    void Leave();

    // The fixed seed lets a failure come back at the same step. Another standard library may draw
    // other numbers, as uniform_int_distribution isn't the same everywhere.
    std::mt19937 random_{7};
    Ledger ledger_, saved_, told_;
    std::vector<std::function<void(bool)>> films_; // that run now, and how they end
    std::string did_;
    std::map<std::string, int> times_;
};

// Something that can be owned once. The player may tap twice, and it may not work.
void LedgerTest::Buy() {
    const std::string thing = Thing(Number(0, 9));
    const std::vector<DefaultConsume> price = AnyGoodsList();
    const int members = Number(0, 3) == 0 ? Number(0, 3000) : 0;
    const bool works = Number(0, 4) > 0;
    CallbackPurchaseOperation purchase(price, {{ConditionTypeEnum::needVIP, std::to_string(members)}}, [&] {
        TempUserData& owned = GameDataManager::Record<TempUserData>();
        // The action itself refuses a thing that is owned. So the second tap on the same purchase
        // fails and must not cost anything.
        if (!works || !owned.Get(thing).empty()) {
            return false;
        }
        owned.Set(thing, "1");
        return true;
    });
    for (int tap = Number(1, 2); tap > 0; --tap) {
        // Worked out from the ledger alone, before the game is asked, and anew for each tap, since
        // the first may have spent the money.
        const bool expected =
            ledger_.Count("goods_vip") >= members && ledger_.CanPay(price) && works && !ledger_.owned.contains(thing);
        if (expected) {
            ledger_.owned[thing] = "1";
            for (const DefaultConsume& each : price) {
                ledger_.Take(each.GetGoodsID(), each.Count());
            }
        }
        EXPECT_EQ(purchase.Purchase(), expected);
        did_ = expected ? "bought" : "refused";
    }
    if (Number(0, 9) == 0) { // it is worn out, so that there is always something to buy
        GameDataManager::Record<TempUserData>().Set(thing, "");
        ledger_.owned.erase(thing);
    }
}

// It pays the rest of a price, or doubles an award, when it is seen to its end. Meanwhile the game goes on.
void LedgerTest::WatchFilm() {
    // At most four films run at once; with four, the oldest has to end.
    if (films_.size() > 3 || (!films_.empty() && Number(0, 1) == 0)) {
        const auto film = films_.front();
        films_.erase(films_.begin());
        film(Number(0, 2) > 0);
        return;
    }
    if (Number(0, 1) == 0) {
        const std::int64_t price = Number(100, 2000);
        films_.emplace_back([this, price](bool isSeen) {
            did_ = isSeen ? "film paid" : "film left";
            if (isSeen) {
                // The rest is reckoned when the film ends, because the coins may have changed
                // since it began. With no coins at all, both sides refuse to take 0.
                const std::int64_t rest = std::min(GoodsBagUtility::Coin().GetGoodsCount(), price);
                GoodsBagUtility::Coin().ReleaseItem(rest);
                ledger_.Take("goods_gold", std::min(ledger_.Count("goods_gold"), price));
            }
        });
    } else {
        films_.emplace_back([this, goods = AnyGoodsList()](bool isSeen) {
            did_ = isSeen ? "film doubled" : "film left";
            GetGoodsAwardsOperation claim(goods);
            claim.mul = isSeen ? 2 : 1;
            // A claim succeeds when there is anything in the list, even if the bag has no room for
            // it.
            EXPECT_EQ(claim.ClaimAwards(), !goods.empty());
            for (const DefaultGoods& each : goods) {
                // Given entry by entry, so one that doesn't fit doesn't hold back the others.
                ledger_.Give(each.GetGoodsID(), each.Count() * claim.mul);
            }
        });
    }
    did_ = "film began";
}

void LedgerTest::Give() {
    const std::string id = AnyGoods();
    const std::int64_t count = AnyCount(), before = ledger_.Count(id);
    ledger_.Give(id, count);
    // Add answers true exactly when the count has changed. One call in ten passes a negative
    // number, which has to act like the positive one: Add(-5) gives 5, so the ledger is told count
    // either way.
    EXPECT_EQ(GoodsBagUtility::GetGoods(id).Add(Number(0, 9) == 0 ? -count : count), ledger_.Count(id) != before);
    did_ = "given";
}

void LedgerTest::Take() {
    const std::string id = AnyGoods();
    const std::int64_t count = AnyCount();
    EXPECT_EQ(GoodsBagUtility::GetGoods(id).ReleaseItem(count), ledger_.Take(id, count));
    did_ = "taken";
}

void LedgerTest::Use() {
    const std::string id = AnyGoods();
    const std::int64_t count = Number(0, 6);
    Tonic::works = Number(0, 1) == 0;
    // The ledger takes last, after it is clear that the effect works and belongs to these goods;
    // otherwise it would pay for a use that failed. Using 0 pieces fails as well.
    const bool isUsed = Tonic::works && id == "item7" && ledger_.Take(id, count);
    EXPECT_EQ(GoodsBagUtility::GetGoods(id).UseItem(count), isUsed);
    did_ = isUsed ? "used" : "kept";
}

// The thread that saves wakes up; or the game begins anew on what there is.
void LedgerTest::Save() {
    GameDataSaveBufferHelper::WriteAll();
    saved_ = ledger_;
    did_ = "saved";
    if (Number(0, 3) == 0) {
        // Neither ledger_ nor told_ is touched: all has just been written, so the new beginning
        // must bring back the same counts.
        GameDataManager::StopRun();
        GoodsBagUtility::Clear();
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
        did_ = "begun anew";
    }
}

// Closed, or killed: then what wasn't written yet has never happened.
void LedgerTest::Leave() {
    const bool isKilled = Number(0, 1) == 0;
    // When killed, the ledger falls back to the last save; when closed, the save catches up with
    // the ledger, since NextRun wrote everything.
    NextRun(isKilled);
    (isKilled ? ledger_ : saved_) = isKilled ? saved_ : ledger_;
    // A film that was running will never end now, so it neither costs nor gives anything.
    films_.clear();
    Listen();
    did_ = isKilled ? "killed" : "closed";
}

void LedgerTest::Step() {
    // Out of 1000 draws five leave the game, so 6000 steps do so about 30 times, half of them
    // killed. The rare actions keep just enough share to pass the minimum of 10 at the end.
    const int draw = Number(0, 999);
    if (draw < 300) {
        Give();
    } else if (draw < 500) {
        Take();
    } else if (draw < 750) {
        Buy();
    } else if (draw < 880) {
        WatchFilm();
    } else if (draw < 980) {
        Use();
    } else if (draw < 995) {
        Save();
    } else {
        Leave();
    }
    ++times_[did_];
}

TEST_F(LedgerTest, EveryCoinIsAccountedFor) {
    ExpectError("ID不合法");
    ExpectError("id为unknown");
    ExpectError("数据缓存为空");
    constexpr int kSteps = 6000;
    // Stops at the first failure, because once game and ledger differ, the steps after it would
    // fail for the same reason.
    for (int step = 0; step < kSteps && !HasFailure(); ++step) {
        Step();
        const Ledger game = Read();
        ASSERT_EQ(game.counts, ledger_.counts) << "step " << step << ": " << did_;
        ASSERT_EQ(game.owned, ledger_.owned) << "step " << step << ": " << did_;
        ASSERT_EQ(told_.counts, ledger_.counts) << "step " << step << ": " << did_;
    }
    // Makes sure that the random steps really came to each of these ends; without that, a pass
    // would say little.
    for (const char* const what : {"given", "taken", "bought", "refused", "film paid", "film doubled", "film left",
                                   "used", "kept", "saved", "begun anew", "killed", "closed"}) {
        EXPECT_GE(times_[what], 10) << what;
    }
    EXPECT_EQ(ledger_.counts.size(), 100U); // the bag did get full
}

} // namespace
} // namespace cafe
