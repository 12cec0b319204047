/*
 * Forks a child that saves in a tight loop, kills it with SIGKILL after a random delay, and lets
 * the parent, as the next run, load what is on disk. The first test compares two records that
 * carry the same number, the last one the files of whole games that replace one another. The test
 * between them forks nothing and follows the alert and the first opening across restarts. The
 * child reports through the save folder and, in the first test, through a counter in shared
 * memory.
 */
#include "SaveWorld.h"

#include "startup/saves/TempUserData.h"
#include "startup/saves/UserDataModel.h"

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
            // Both records carry the number of the pass, so a pair from two different passes shows
            // as unequal coins.
            bag.coins = diary.coins = coins;
            // The lengths vary with the number: pass 2999 writes 2999 entries, pass 3001 just one.
            // Files shrink as well as grow.
            bag.filler.assign(static_cast<std::size_t>(coins % 3000), coins);
            diary.days.assign(static_cast<std::size_t>(coins % 50), std::to_string(coins));
            bag.SaveData();
            diary.SaveData();
            GameDataSaveBufferHelper::WriteAll();
            // Stored after WriteAll has returned; a kill between the two leaves it one pass behind
            // the disk.
            finished = coins;
        }
    }
};

TEST_F(SaveCrashTest, KilledAtAnyMoment) {
    // Mapped as shared before the fork. An ordinary variable would be copied for the child, and
    // the parent would not see its progress.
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
        // kill just sends the signal. Waiting for the child's end keeps it from writing while the
        // parent reads.
        ASSERT_EQ(waitpid(game, nullptr, 0), game);

        NextRun();
        const Bag bag = SLTools::Load<Bag>();
        const Diary diary = SLTools::Load<Diary>();
        SCOPED_TRACE(run);
        ASSERT_EQ(Events(), "");
        ASSERT_EQ(bag.coins, diary.coins);
        for (const int saved : {bag.coins, diary.coins}) {
            // If the child began at 7 and died after writing pass 8 but before storing it,
            // finished is still 7, and 7 and 8 are both accepted.
            ASSERT_GE(saved, finished);
            ASSERT_LE(saved, std::max<int>(finished, coins) + 1);
        }
        if (bag.coins > 0) {
            ASSERT_EQ(bag.filler, std::vector<std::int64_t>(static_cast<std::size_t>(bag.coins % 3000), bag.coins));
            ASSERT_EQ(diary.days, std::vector<std::string>(static_cast<std::size_t>(diary.coins % 50),
                                                           std::to_string(diary.coins)));
        }
        coins = std::max(bag.coins, diary.coins);
        // The counter may be one behind, so it is raised to what was found. The next run may not
        // fall below that.
        finished = std::min(bag.coins, diary.coins);
    }
    munmap(shared, sizeof(std::atomic<int>));
}

// The player has asked for another game, and the program ends.
TEST_F(SaveCrashTest, TheNextStartSaysWhichGameIsHere) {
    using Alert = SLTools::Alert;
    // Asks for a game, then asks again or takes the request back, and lets the game come if
    // hasCome is set. Returns the alert found two starts later.
    const auto alertAfter = [&](bool isStillAwaited, bool hasCome) {
        SLTools::AwaitGame(true);
        SLTools::AwaitGame(isStillAwaited);
        EXPECT_TRUE(!hasCome || SLTools::Replace({{"UserDataModel", "{}"}}));
        NextRun();
        NextRun(); // before he could read it
        const Alert alert = SLTools::TakeAlert();
        NextRun();
        EXPECT_FALSE(SLTools::HasAlert());
        EXPECT_EQ(SLTools::TakeFirstOpening(), hasCome); // he has read it, and went no further
        NextRun();
        EXPECT_FALSE(SLTools::TakeFirstOpening());
        return alert;
    };
    EXPECT_EQ(alertAfter(true, false), Alert::GameKept);
    EXPECT_EQ(alertAfter(true, true), Alert::GameReplaced);
    EXPECT_EQ(alertAfter(false, false), Alert::None);

    // Here the game comes before the request, so the request is still open at the end: GameKept,
    // although there is a first opening.
    EXPECT_TRUE(SLTools::Replace({{"UserDataModel", "{}"}}));
    SLTools::AwaitGame(true); // yet another
    NextRun();
    EXPECT_TRUE(SLTools::TakeFirstOpening());
    NextRun(); // before he could read it
    EXPECT_EQ(SLTools::TakeAlert(), Alert::GameKept);
}

// Another game comes from the cloud, again and again, and each has other records.
TEST_F(SaveCrashTest, KilledWhileAnotherGameTakesThePlaceOfThisOne) {
    const auto gameOf = [](int number) {
        std::map<std::string, std::string> game{
            {"UserDataModel", Format(R"({{"Name": "{}"}})", number)},
            {"TempUserData", Format(R"({{"datas": {{"game": "{}"}}}})", number)},
        };
        // Only even games have this file. If it is still there after game 5 has replaced game 4,
        // the two are mixed.
        if (number % 2 == 0) {
            game["SettingModel"] = "{}";
        }
        return game;
    };
    // A kill may come before the child's first Replace; game 0 is then found, which fits last = 0.
    ASSERT_TRUE(SLTools::Replace(gameOf(0)));
    std::mt19937 random(1);
    constexpr int kRuns = 150;
    int last = 0, replaced = 0;
    for (int run = 0; run < kRuns || replaced < 10; ++run) {
        SCOPED_TRACE(run);
        const pid_t game = fork();
        ASSERT_GE(game, 0);
        if (game == 0) {
            for (int number = last + 1;; ++number) {
                SLTools::Replace(gameOf(number));
                SLTools::Save(SLTools::Load<UserDataModel>()); // there are older copies now
                SLTools::Save(SLTools::Load<UserDataModel>());
            }
        }
        usleep(std::uniform_int_distribution<useconds_t>(0, run < kRuns ? 40'000 : 400'000)(random));
        ASSERT_EQ(kill(game, SIGKILL), 0);
        ASSERT_EQ(waitpid(game, nullptr, 0), game);

        NextRun();
        const std::string name = SLTools::Load<UserDataModel>().Name;
        ASSERT_EQ(SLTools::Load<TempUserData>().Get("game"), name);
        ASSERT_EQ(std::filesystem::exists(File("SettingModel")), std::stoi(name) % 2 == 0);
        if (std::filesystem::exists(File("Backup/UserDataModel"))) { // where a broken file would be replaced from
            // Without the main file the name has to come from the copy, which must belong to the
            // same game and not to the one before.
            std::filesystem::remove(File("UserDataModel"));
            ASSERT_EQ(SLTools::Load<UserDataModel>().Name, name);
        }
        ASSERT_GE(std::stoi(name), last);
        replaced += std::stoi(name) > last ? 1 : 0;
        last = std::stoi(name);
    }
}

} // namespace
} // namespace cafe
