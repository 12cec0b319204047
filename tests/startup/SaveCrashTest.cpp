#include "SaveWorld.h"

#include <csignal>
#include <random>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

namespace cafe {
namespace {

// A second record, so that a pass has a middle in which it can end.
struct Diary final : BaseUserData<Diary> {
    int coins = 0;
    std::vector<std::string> days;

    RECORD(Diary, coins, days)
};

struct SaveCrashTest : SaveWorld {
    // Plays and saves without a pause until somebody pulls the plug.
    [[noreturn]] static void Play(int coins, std::atomic<int>& finished) {
        GameDataSaveBufferHelper::Start(std::chrono::milliseconds(0));
        Bag bag;
        Diary diary;
        while (true) {
            ++coins;
            bag.coins = diary.coins = coins;
            bag.filler.assign(static_cast<std::size_t>(coins % 3000), coins);
            diary.days.assign(static_cast<std::size_t>(coins % 50), std::to_string(coins));
            bag.SaveData();
            diary.SaveData();
            GameDataSaveBufferHelper::WriteAll();
            finished = coins;
        }
    }
};

TEST_F(SaveCrashTest, KilledAtAnyMoment) {
    void* const shared =
        mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    ASSERT_NE(shared, MAP_FAILED);
    auto& finished = *new (shared) std::atomic<int>(0);
    std::mt19937 random(1);

    constexpr int kRuns = 200;
    int coins = 0;
    for (int run = 0; run < kRuns || coins <= 20; ++run) { // more of them, and longer ones, where the disk is slow
        const pid_t game = fork();
        ASSERT_GE(game, 0);
        if (game == 0) {
            Play(coins, finished);
        }
        usleep(std::uniform_int_distribution<useconds_t>(0, run < kRuns ? 60'000 : 600'000)(random));
        ASSERT_EQ(kill(game, SIGKILL), 0);
        ASSERT_EQ(waitpid(game, nullptr, 0), game);

        NextRun();
        const Bag bag = SLTools::Load<Bag>();
        const Diary diary = SLTools::Load<Diary>();
        SCOPED_TRACE(run);
        ASSERT_EQ(Events(), "");
        ASSERT_EQ(bag.coins, diary.coins);
        for (const int saved : {bag.coins, diary.coins}) {
            ASSERT_GE(saved, finished);
            ASSERT_LE(saved, std::max<int>(finished, coins) + 1);
        }
        if (bag.coins > 0) {
            ASSERT_EQ(bag.filler, std::vector<std::int64_t>(static_cast<std::size_t>(bag.coins % 3000), bag.coins));
            ASSERT_EQ(diary.days, std::vector<std::string>(static_cast<std::size_t>(diary.coins % 50),
                                                           std::to_string(diary.coins)));
        }
        coins = std::max(bag.coins, diary.coins);
        finished = std::min(bag.coins, diary.coins);
    }
    munmap(shared, sizeof(std::atomic<int>));
}

} // namespace
} // namespace cafe
