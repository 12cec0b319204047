/*
 * These tests let the save buffer write on its own thread and check what reaches the files, and
 * when. A copy enters through AddBuffer or SaveData, HandOver closes the frame it belongs to, and
 * a timed pass or WriteAll then writes it. Ledger counts the writings and can hold one up, while
 * Bag shows the content. The buffer has to be started first, since it keeps nothing while it is
 * stopped.
 */
#include "SaveWorld.h"

#include <atomic>
#include <future>

namespace cafe {
namespace {

using namespace std::chrono_literals;
using SaveThreadTest = SaveWorld;

// Counts how often it is written, and may take its time.
struct Ledger final : ISaveable {
    // The counter is only referred to, so it must outlive each copy given to the buffer. Without a
    // future, end is not valid and ToJson returns at once.
    Ledger(std::string fileName, std::atomic<int>& writes, std::shared_future<void> mayEnd = {})
        : name(std::move(fileName)), written(writes), end(std::move(mayEnd)) {}

    std::string_view DefaultFileName() const override { return name; }
    void BeforeSave() override {}
    std::string ToJson() const override {
        // Counted before the wait, so that a test can see that writing has begun. The other way
        // round, the slow test would wait for a count that only its own later set_value could
        // bring.
        ++written;
        if (end.valid()) {
            end.wait();
        }
        return "{}";
    }

    std::string name;
    // Atomic, because the writing thread counts while the test reads.
    std::atomic<int>& written;
    std::shared_future<void> end;
};

void WaitUntil(const std::function<bool()>& done) {
    while (!done()) {
        std::this_thread::sleep_for(1ms);
    }
}

TEST_F(SaveThreadTest, OnlyTheLatestCopyIsWritten) {
    GameDataSaveBufferHelper::Start(100ms);
    // A second start must do no harm; the counts below would show a file written twice.
    GameDataSaveBufferHelper::Start(100ms);
    std::atomic<int> bag = 0, shelf = 0;
    for (int i = 0; i < 10; ++i) {
        // Ten copies for each name, but a later one replaces the one still waiting, so both counts
        // end at 1.
        GameDataSaveBufferHelper::AddBuffer(std::make_unique<Ledger>("Bag", bag));
        GameDataSaveBufferHelper::AddBuffer(std::make_unique<Ledger>("Shelf", shelf));
    }
    GameDataSaveBufferHelper::HandOver();
    WaitUntil([&] { return shelf > 0; });
    GameDataSaveBufferHelper::WriteAll(); // waits for the pass, and finds nothing left to do
    EXPECT_EQ(bag, 1);
    EXPECT_EQ(shelf, 1);
}

TEST_F(SaveThreadTest, NothingIsWrittenBeforeItsFrameHasEnded) {
    // Without a pause between passes, only the missing HandOver can hold "Now" back.
    GameDataSaveBufferHelper::Start(0ms);
    std::atomic<int> earlier = 0, now = 0;
    GameDataSaveBufferHelper::AddBuffer(std::make_unique<Ledger>("Earlier", earlier));
    GameDataSaveBufferHelper::HandOver();
    GameDataSaveBufferHelper::AddBuffer(std::make_unique<Ledger>("Now", now));
    WaitUntil([&] { return earlier > 0; });
    // Gives the writer ample time to take the copy too early. WriteAll then writes it without any
    // HandOver.
    std::this_thread::sleep_for(50ms);
    EXPECT_EQ(now, 0);
    GameDataSaveBufferHelper::WriteAll();
    EXPECT_EQ(now, 1);
}

TEST_F(SaveThreadTest, ACopyIsTakenAtOnce) {
    GameDataSaveBufferHelper::Start(1ms);
    Bag bag = MakeBag(1);
    for (int i = 1; i <= 100; ++i) {
        bag.coins = i;
        bag.filler.assign(100, i);
        bag.SaveData();
        GameDataSaveBufferHelper::HandOver();
        // If the writer used the live bag instead of a copy, the file could hold -1 and an empty
        // filler. The last round saved 100 coins and a hundred times 100.
        bag.coins = -1; // belongs to the next save
        bag.filler.clear();
    }
    GameDataSaveBufferHelper::WriteAll();
    NextRun();
    EXPECT_EQ(SLTools::Load<Bag>().coins, 100);
    EXPECT_EQ(SLTools::Load<Bag>().filler, std::vector<std::int64_t>(100, 100));
}

// While a file is being written, for however long, the game saves on.
TEST_F(SaveThreadTest, TheGameNeverWaitsForAFile) {
    GameDataSaveBufferHelper::Start(1ms);
    std::promise<void> diskWakesUp;
    std::atomic<int> slow = 0;
    GameDataSaveBufferHelper::AddBuffer(std::make_unique<Ledger>("Slow", slow, diskWakesUp.get_future().share()));
    GameDataSaveBufferHelper::HandOver();
    // From here on the writer is stuck inside ToJson until the promise is kept.
    WaitUntil([&] { return slow > 0; });

    Bag bag = MakeBag(5);
    bag.filler.assign(2000, 7);
    auto fastest = 1s / 1.0;
    for (int i = 0; i < 200; ++i) {
        const auto start = std::chrono::steady_clock::now();
        bag.SaveData();
        GameDataSaveBufferHelper::HandOver();
        // The fastest of 200 rounds is taken, so that a moment in which the system runs something
        // else doesn't decide the result.
        fastest = std::min<std::chrono::duration<double>>(fastest, std::chrono::steady_clock::now() - start);
    }
    EXPECT_LT(fastest, 100us);
    // This must come before WriteAll, which waits for the pass that is held up.
    diskWakesUp.set_value();
    GameDataSaveBufferHelper::WriteAll();
    EXPECT_EQ(SLTools::Load<Bag>().coins, 5);
}

TEST_F(SaveThreadTest, NothingIsKeptWhileItIsStopped) {
    MakeBag(1).SaveData();
    GameDataSaveBufferHelper::Start(1h);
    MakeBag(2).SaveData();
    GameDataSaveBufferHelper::Clear();
    MakeBag(3).SaveData();
    GameDataSaveBufferHelper::WriteAll();
    // Bag 1 came before the start, Clear dropped bag 2, and bag 3 came after it. An empty content
    // also stands for a file that doesn't exist.
    EXPECT_EQ(Content("Bag"), "");

    GameDataSaveBufferHelper::Start(1h);
    MakeBag(4).SaveData();
    GameDataSaveBufferHelper::WriteAll();
    EXPECT_EQ(SLTools::Load<Bag>().coins, 4);
}

TEST_F(SaveThreadTest, BadDataIsReportedOnceAndAnErrorExitSavesNoMore) {
    // The two messages differ only after their first 255 characters. The report is cut there, so
    // the second looks like the first and is not sent again.
    const std::string start(255, 'x');
    SLTools::OnExcMsg(start + "ab");
    SLTools::OnExcMsg(start + "cd");
    EXPECT_EQ(Events(), "存档异常 _异常数据=" + start + "\n");

    GameDataSaveBufferHelper::Start(1h);
    MakeBag(1).SaveData();
    // The bag is still waiting at this point, and the error exit keeps even WriteAll from writing
    // it.
    SLTools::ErrorExit("no way on");
    GameDataSaveBufferHelper::WriteAll();
    EXPECT_EQ(Events(), "存档异常 _退出游戏=no way on\n");
    EXPECT_EQ(Content("Bag"), "");
}

TEST_F(SaveThreadTest, ARecordThatCantBeCopiedIsReportedOnce) {
    GameDataSaveBufferHelper::Start(1h);
    // BeforeSave throws for this owner. SaveData must not pass that on to its caller, and the
    // second failure of the same record adds no report.
    MakeBag(1, "thief").SaveData();
    MakeBag(2, "thief").SaveData();
    EXPECT_EQ(Events(), "存档异常 触发条件=存档Clone失败_Bag\n");
    GameDataSaveBufferHelper::WriteAll();
    EXPECT_EQ(Content("Bag"), "");
}

} // namespace
} // namespace cafe
