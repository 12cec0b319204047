#include "SavedGame.h"

#include "config/tables/HallDecoratCfgs.h"
#include "goods/GoodsFactory.h"
#include "goods/purchases/BasePurchaseOperation.h"
#include "hall/decorations/HallDecorationUserData.h"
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
};

TEST_F(KillTest, WhatIsOwnedIsPaidAndWhatIsPaidIsOwned) {
    ASSERT_EQ(Enter(), "");
    Do("goods goods_gold +1000000");
    const std::int64_t wealth = Wealth(), ownedAtFirst = Owned();
    std::mt19937 random(1);
    for (int run = 0; run < 15; ++run) {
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
        usleep(std::uniform_int_distribution<useconds_t>(5'000, 80'000)(random));
        int status = 0;
        ASSERT_EQ(kill(player, SIGKILL), 0);
        ASSERT_EQ(waitpid(player, &status, 0), player);
        ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "it had ended by itself";

        ASSERT_EQ(Enter(), "") << "a killed game leaves no lock behind";
        ASSERT_EQ(Wealth(), wealth);
    }
    EXPECT_GT(Owned(), ownedAtFirst);
}

} // namespace
} // namespace cafe
