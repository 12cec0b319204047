#include "SavedGame.h"

#include "branches/records/SubbranchUserData.h"
#include "config/tables/HallDecoratCfgs.h"
#include "goods/GoodsFactory.h"
#include "goods/GoodsID.h"
#include "goods/purchases/BasePurchaseOperation.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/shop/BuyFitmentFactory.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/GameDataSaveBufferHelper.h"

#include <csignal>
#include <numeric>
#include <random>
#include <sys/wait.h>
#include <unistd.h>

namespace cafe {
namespace {

// What somebody buys again and again. It lies in another record than what it is paid with.
struct Spree {
    const char* player;
    std::string_view coin; // nothing but shopping changes how many there are
    std::int64_t (*owned)();
    bool (*take)(std::int64_t index); // one more of them

    friend void PrintTo(const Spree& spree, std::ostream* out) { *out << spree.player; }
};

std::vector<SubbranchUserData_City_Storefront>& Floors() {
    return GameDataManager::Record<SubbranchUserData>().cities.front().storefronts;
}

const Spree kSprees[] = {
    {"new", GoodsID::ID_GOLD,
     [] { return std::ssize(GameDataManager::Record<HallDecorationUserData>().GetList_Purchased()); },
     [](std::int64_t index) {
         const auto& pieces = GameDataManager::HallDecoratCfgs().DesList();
         return GameDataManager::Record<HallDecorationUserData>().AddDec(
             pieces.at(static_cast<std::size_t>(index) % pieces.size()).id(), false);
     }},
    {"late", GoodsID::ID_MOBADEBRIS,
     [] {
         return std::accumulate(Floors().begin(), Floors().end(), std::int64_t(0),
                                [](std::int64_t sum, const auto& floor) { return sum + floor.level; });
     },
     [](std::int64_t index) {
         ++Floors().at(static_cast<std::size_t>(index % 5)).level;
         GameDataManager::Record<SubbranchUserData>().SaveData();
         return true;
     }},
};

// The game is killed in the middle of a shopping spree, again and again.
struct KillTest : SavedGame {
    static constexpr std::int64_t kPrice = 100;

    // Coins, and the price of everything that is owned.
    std::int64_t Wealth(const Spree& spree) const { return Count(std::string(spree.coin)) + kPrice * spree.owned(); }

    // One piece a frame, while the save thread writes without a pause. Tells through the pipe when it begins.
    [[noreturn]] void Shop(const Spree& spree, int pipe) {
        if (Enter().empty()) {
            GameDataSaveBufferHelper::Start(std::chrono::milliseconds(0));
            close(pipe);
            for (std::int64_t index = 0; index < 1000; ++index) {
                const std::int64_t before = spree.owned();
                CallbackPurchaseOperation({DefaultConsume(spree.coin, kPrice)}, {}, [&] {
                    if (!spree.take(index)) {
                        return false;
                    }
                    usleep(10'000); // it is there and not yet paid: most kills hit this moment
                    return true;
                }).Purchase();
                if (spree.owned() > before) {
                    engine::Engine::Get().Frame();
                }
            }
            pause();
        }
        _exit(1);
    }

    // Buys in the real pop and plays on. All that was saved by then reaches the files, and nothing else does.
    [[noreturn]] void Order(const std::string& id, const std::vector<const char*>& script) {
        if (Enter().empty()) {
            BuyFitmentFactory::OpenBuyFitment(id);
            Do("step 0.3");
            if (Tap("Buttons/Buy") &&
                std::ranges::all_of(script, [&](auto line) { return Answer(line).ends_with("ok"); }) &&
                GameDataSaveBufferHelper::WriteAll()) {
                raise(SIGKILL);
            }
        }
        _exit(1);
    }
};

struct KillSpreeTest : KillTest, testing::WithParamInterface<Spree> {};

TEST_P(KillSpreeTest, WhatIsOwnedIsPaidAndWhatIsPaidIsOwned) {
    const Spree& spree = GetParam();
    if (spree.player == std::string_view("late")) {
        std::filesystem::copy(CAFE_LATE_SAVE, options.saves);
    }
    ASSERT_EQ(Enter(), "");
    Do(Format("goods {} +1000000", spree.coin));
    const std::int64_t wealth = Wealth(spree), ownedAtFirst = spree.owned();
    std::mt19937 random(1);
    constexpr int kRuns = 15;
    for (int run = 0; run < kRuns || spree.owned() == ownedAtFirst; ++run) { // more and longer where the disk is slow
        SCOPED_TRACE(run);
        Close(); // no thread may be running at a fork
        int shopping[2];
        ASSERT_EQ(pipe(shopping), 0);
        const pid_t player = fork();
        ASSERT_GE(player, 0);
        if (player == 0) {
            Shop(spree, shopping[1]);
        }
        close(shopping[1]);
        char nothing = 0;
        ASSERT_EQ(read(shopping[0], &nothing, 1), 0);
        close(shopping[0]);
        usleep(std::uniform_int_distribution<useconds_t>(5'000, run < kRuns ? 80'000 : 800'000)(random));
        int status = 0;
        ASSERT_EQ(kill(player, SIGKILL), 0);
        ASSERT_EQ(waitpid(player, &status, 0), player);
        ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "it had ended by itself";

        ASSERT_EQ(Enter(), "") << "a killed game leaves no lock behind";
        ASSERT_EQ(Wealth(spree), wealth);
    }
}

INSTANTIATE_TEST_SUITE_P(, KillSpreeTest, testing::ValuesIn(kSprees),
                         [](const auto& each) { return each.param.player; });

TEST_F(KillTest, ADeliveryGoesOnFromWhereItWas) {
    using enum HallDecStateEnum;
    const struct {
        const char* id;
        std::vector<const char*> script;
        HallDecStateEnum state;
    } cases[] = {
        {"Dec_Desk1_2", {}, Deliver},
        {"Dec_PC1_2", {"step 0.1", "tap Hurry", "await FilmScreen"}, Deliver}, // in the middle of its film
        {"Dec_Ground_2", {"clock +60", "step 0.1"}, HasBuy},
        {"Dec_Wall_2", {"clock +60", "step 0.1", "tap Buttons/Use"}, Using},
    };
    ASSERT_EQ(Enter(), "");
    Do("goods goods_gold +100000");
    Do("goods goods_vip +200");
    for (const auto& each : cases) {
        SCOPED_TRACE(each.id);
        const HallDecorateCfg& piece = *GameDataManager::HallDecoratCfgs().FindConfig(each.id);
        const std::int64_t coins = Coins() - piece.buyconsumes(0).goodscount();
        const std::int64_t members = Count("goods_vip") + piece.buyawards(0).goodscount();
        Close();
        const pid_t player = fork();
        ASSERT_GE(player, 0);
        if (player == 0) {
            Order(each.id, each.script);
        }
        int status = 0;
        ASSERT_EQ(waitpid(player, &status, 0), player);
        ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "it didn't get that far";

        ASSERT_EQ(Enter(), "");
        EXPECT_EQ(Coins(), coins);
        EXPECT_EQ(Count("goods_vip"), members);
        EXPECT_EQ(HallDecorationUserData::CheckState(each.id), each.state);
    }
    Do("clock +600");
    Do("step 0.1");
    EXPECT_EQ(HallDecorationUserData::CheckState(cases[0].id), HasBuy);
    EXPECT_EQ(HallDecorationUserData::CheckState(cases[1].id), HasBuy);
}

// The device was three days ahead, and somebody has put it right since.
TEST_F(KillTest, AWrongClockCostsNoDay) {
    constexpr std::int64_t kDay = 86400;
    const auto freeSponsors = [this]() -> int& { return Record<DailyUserData>()._DailySponsor._FreeTimesRemain; };
    ASSERT_EQ(Enter(), "");
    Close();
    const std::int64_t today = *options.begins;
    options.begins = today + 3 * kDay;
    ASSERT_EQ(Enter(), "");
    ASSERT_TRUE(GameDataSaveBufferHelper::WriteAll()); // it notes which day has begun
    Kill();
    for (int day = 0; day < 4; ++day) {
        Close();
        options.begins = today + day * kDay;
        ASSERT_EQ(Enter(), "");
        Do("step 2");
        EXPECT_EQ(freeSponsors(), 3) << day;
        freeSponsors() = 0;
        Record<DailyUserData>().SaveData();
    }
}

} // namespace
} // namespace cafe
