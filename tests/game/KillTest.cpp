#include "SavedGame.h"

#include "config/tables/HallDecoratCfgs.h"
#include "goods/GoodsFactory.h"
#include "goods/purchases/BasePurchaseOperation.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/shop/BuyFitmentFactory.h"
#include "startup/saves/GameDataSaveBufferHelper.h"

#include <csignal>
#include <random>
#include <sys/wait.h>
#include <unistd.h>

namespace cafe {
namespace {

// The game is killed in the middle of a shopping spree, again and again.
struct KillTest : SavedGame {
    static constexpr std::int64_t kPrice = 100;

    // Coins, and the price of everything that is owned.
    std::int64_t Wealth() const { return Count("goods_gold") + kPrice * Owned(); }
    static std::int64_t Owned() { return std::ssize(Record<HallDecorationUserData>().GetList_Purchased()); }

    // One piece a frame, while the save thread writes without a pause. Tells through the pipe when it begins.
    [[noreturn]] void Shop(int pipe) {
        if (Enter().empty()) {
            GameDataSaveBufferHelper::Start(std::chrono::milliseconds(0));
            close(pipe);
            for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().DesList()) {
                CallbackPurchaseOperation({GoodsFactory::GetCoinConsume(kPrice)}, {}, [&] {
                    if (!Record<HallDecorationUserData>().AddDec(piece.id(), false)) {
                        return false;
                    }
                    usleep(10'000); // it is there and not yet paid: most kills hit this moment
                    return true;
                }).Purchase();
                if (Record<HallDecorationUserData>().GetList_Purchased().back().ID == piece.id()) {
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

TEST_F(KillTest, WhatIsOwnedIsPaidAndWhatIsPaidIsOwned) {
    ASSERT_EQ(Enter(), "");
    Do("goods goods_gold +1000000");
    const std::int64_t wealth = Wealth(), ownedAtFirst = Owned();
    std::mt19937 random(1);
    constexpr int kRuns = 15;
    for (int run = 0; run < kRuns || Owned() == ownedAtFirst; ++run) { // more, and longer ones, where the disk is slow
        SCOPED_TRACE(run);
        Close(); // no thread may be running at a fork
        int shopping[2];
        ASSERT_EQ(pipe(shopping), 0);
        const pid_t player = fork();
        ASSERT_GE(player, 0);
        if (player == 0) {
            Shop(shopping[1]);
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
        ASSERT_EQ(Wealth(), wealth);
    }
}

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

} // namespace
} // namespace cafe
