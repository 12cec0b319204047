/*
 * Puts obstacles into the save folder, such as full disks, folders in the place of files, links to
 * themselves and a FIFO, and checks what the next run loads. Coins and pieces always add up to
 * kWealth when a purchase is whole, so a half-written one shows in the sum. Most tests go the same
 * way: Begin leaves a game with one piece, an obstacle is set or something removed, a new state is
 * saved, and after NextRun PaidPieces loads both records and checks the sum.
 */
#include "SaveWorld.h"

#include <sys/stat.h>
#include <thread>

namespace cafe {
namespace {

namespace fs = std::filesystem;

// What the bag's coins were spent on.
struct Stock final : BaseUserData<Stock> {
    int pieces = 0;

    RECORD(Stock, pieces)
};

// Every obstacle here stops root, too.
struct SaveFailureTest : SaveWorld {
    static constexpr int kWealth = 10;

    // Hands over both halves of one state, for instance 8 coins and 2 pieces. They reach the disk
    // together with the next batch.
    static void Own(int pieces) {
        Stock stock;
        stock.pieces = pieces;
        MakeBag(kWealth - pieces).SaveData();
        stock.SaveData();
    }
    // A game with one piece, and a good copy of everything.
    void Begin(std::chrono::milliseconds pause = std::chrono::hours(1)) {
        StartAgain();
        // With the default of an hour the tests call WriteAll themselves; 0ms is for the test that
        // leaves the writing to the thread.
        GameDataSaveBufferHelper::Start(pause);
        // Two rounds: the state with 0 pieces becomes the older copy, the one with 1 piece is
        // current. A purchase that is lost falls back to 1.
        for (int pieces = 0; pieces < 2; ++pieces) {
            Own(pieces);
            ASSERT_TRUE(GameDataSaveBufferHelper::WriteAll());
        }
    }
    static int PaidPieces() {
        const int pieces = SLTools::Load<Stock>().pieces;
        EXPECT_EQ(SLTools::Load<Bag>().coins + pieces, kWealth);
        return pieces;
    }

    // A folder that isn't empty: no file can be made in its place, or renamed to it.
    void Block(const std::string& name) const {
        fs::remove_all(File(name));
        fs::create_directories(File(name) / "in the way");
    }
    // Opening /dev/full succeeds and writing to it fails for want of space, so this stops the
    // write, whereas Block on the same name stops the open.
    void FillDisk(const std::string& name) const { fs::create_symlink("/dev/full", File(name + ".new")); }
};

TEST_F(SaveFailureTest, APurchaseIsThereWholeOrNotAtAll) {
    const struct {
        const char* what;
        const char* obstacle; // to be removed afterwards
        std::function<void()> obstruct;
        bool isWritten;
        // 1 where the batch itself could not be put in place, since nothing then tells of the
        // purchase. 2 once Unfinished is there, because the next start completes the files from
        // it.
        int piecesAfterAKill;
    } cases[] = {
        {"write: the batch", "Unfinished.new", [&] { FillDisk("Unfinished"); }, false, 1},
        {"write: the first file", "Bag.new", [&] { FillDisk("Bag"); }, false, 2},
        {"write: the second file", "Stock.new", [&] { FillDisk("Stock"); }, false, 2},
        {"open: the batch", "Unfinished.new", [&] { Block("Unfinished.new"); }, false, 1},
        {"open: the second file", "Stock.new", [&] { Block("Stock.new"); }, false, 2},
        {"rename: the batch", "Unfinished", [&] { Block("Unfinished"); }, false, 1},
        {"rename: the second file", "Stock", [&] { Block("Stock"); }, false, 2},
        {"backup: a full disk", "Backup/Bag.new", [&] { FillDisk("Backup/Bag"); }, true, 2},
        {"backup: a file in the folder's place", "Backup",
         [&] {
             fs::remove_all(File("Backup"));
             SetContent("Backup", "");
         },
         true, 2},
    };
    for (const auto& each : cases) {
        // A kill is played by going to the next run without another WriteAll. Closing calls it
        // once more, and it must still have the records that failed.
        for (const bool isKilled : {true, false}) {
            SCOPED_TRACE(Format("{}, then {}", each.what, isKilled ? "killed" : "closed"));
            Begin();
            each.obstruct();
            Own(2);
            EXPECT_EQ(GameDataSaveBufferHelper::WriteAll(), each.isWritten);
            // A failed backup is reported as well, though WriteAll returns true for it.
            EXPECT_NE(Events(), "");
            fs::remove_all(File(each.obstacle));
            if (!isKilled) {
                EXPECT_TRUE(GameDataSaveBufferHelper::WriteAll());
            }
            NextRun();
            EXPECT_EQ(PaidPieces(), isKilled ? each.piecesAfterAKill : 2);
            EXPECT_FALSE(fs::exists(File("Unfinished")));
        }
    }
}

TEST_F(SaveFailureTest, ABatchOutlastsAStartOnADiskThatIsStillFull) {
    Begin();
    Block("Stock.new");
    Own(2);
    EXPECT_FALSE(GameDataSaveBufferHelper::WriteAll());
    // Stock.new is still blocked, and the main file holds 1 piece. The 2 expected below can come
    // only from the batch.
    NextRun();
    EXPECT_EQ(PaidPieces(), 2);

    // A newer copy replaces the batch's, which must not come back at the next start.
    EXPECT_FALSE(SLTools::Save(MakeBag(kWealth - 2, "Wang")));
    fs::remove_all(File("Stock.new"));
    NextRun();
    EXPECT_EQ(PaidPieces(), 2);
    // The batch from before carried the owner Li; finding him here would mean that it was played
    // back over the newer bag.
    EXPECT_EQ(SLTools::Load<Bag>().owner, "Wang");
}

TEST_F(SaveFailureTest, TheThreadTriesAgainByItselfWithoutSpinning) {
    using namespace std::chrono_literals;
    Begin(0ms);
    Block("Unfinished.new");
    const auto start = std::chrono::steady_clock::now();
    Own(2);
    GameDataSaveBufferHelper::HandOver();
    while (!SLTools::KeepsFailing()) {
        std::this_thread::sleep_for(1ms);
    }
    std::this_thread::sleep_for(250ms);
    const auto tries = std::ranges::count(Events(), '\n');
    // Each failed try leaves one line. After 437 ms the limit is 4 + 2 = 6 tries, which a loop
    // without a pause would soon exceed.
    EXPECT_LE(tries, (std::chrono::steady_clock::now() - start) / 100ms + 2);

    // Read before the obstacle goes. Afterwards the thread could write first, and the loop below
    // would wait for a change that had already happened.
    const std::string before = Content("Stock");
    fs::remove_all(File("Unfinished.new"));
    while (Content("Stock") == before || SLTools::KeepsFailing()) {
        std::this_thread::sleep_for(1ms);
    }
    NextRun();
    EXPECT_EQ(PaidPieces(), 2);
}

TEST_F(SaveFailureTest, WhatSomebodyRemovesComesBackWithTheNextSave) {
    const struct {
        const char* what;
        std::function<void()> remove;
    } cases[] = {
        {"the folder", [&] { fs::remove_all(File("")); }},
        {"what lies in it",
         [&] {
             fs::remove(File("Bag"));
             fs::remove(File("Stock"));
             fs::remove_all(File("Backup"));
         }},
        {"the folder, for an empty one",
         [&] {
             fs::remove_all(File(""));
             fs::create_directory(File(""));
         }},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        Begin();
        NextRun(); // this run has only read them
        SLTools::Load<Bag>();
        SLTools::Load<Stock>();
        each.remove();
        // Only the bag is handed over, yet PaidPieces also expects the stock's 1 piece. The save
        // has to bring back records that this run merely loaded.
        EXPECT_TRUE(SLTools::Save(MakeBag(kWealth - 1, "Wang")));
        // This run must hold the lock on the folder that is there now, even where the one it began
        // with was removed.
        EXPECT_TRUE(engine::FolderLock(File("")).IsRefused()) << "another game could begin there";
        NextRun();
        EXPECT_EQ(PaidPieces(), 1);
        EXPECT_EQ(SLTools::Load<Bag>().owner, "Wang");
    }
}

TEST_F(SaveFailureTest, AFileThatCantBeOpenedIsNotBrokenAndNothingIsWrittenAnyMore) {
    const auto loop = [&](const std::string& name) { fs::create_symlink(File(name), File(name)); };
    const struct {
        const char* file;
        std::function<void(const std::string&)> replace;
    } cases[] = {
        {"Bag", loop},
        {"Bag", [&](const std::string& name) { Block(name); }},
        {"Bag", [&](const std::string& name) { fs::create_symlink("/not/mounted", File(name)); }},
        {"Bag", [&](const std::string& name) { mkfifo(File(name).c_str(), 0600); }},
        {"Backup/Bag",
         [&](const std::string& name) {
             loop(name);
             SetContent("Bag", "broken"); // else nobody needs the copy
         }},
        {"Unfinished", loop},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        Begin();
        const std::string stock = Content("Stock");
        // Makes room, since a link or FIFO can't be created over an existing file. For Unfinished
        // there may be nothing to remove, which is no error.
        fs::remove(File(each.file));
        each.replace(each.file);
        NextRun();
        SLTools::Load<Bag>();
        EXPECT_EQ(SLTools::Unreadable(), File(each.file));
        // The file may be whole behind the obstacle, so the player isn't told of a loss.
        EXPECT_FALSE(SLTools::HasAlert());

        EXPECT_FALSE(SLTools::Save(MakeBag(500)));
        // The stock's own file is in order, but saving it would part it from a bag that nobody
        // could read.
        EXPECT_FALSE(SLTools::Save(Stock()));
        // symlink_status looks at the link itself and doesn't follow it: the obstacle must not
        // have been replaced by a new file.
        EXPECT_FALSE(fs::is_regular_file(fs::symlink_status(File(each.file))));
        EXPECT_EQ(Content("Stock"), stock);
    }
}

} // namespace
} // namespace cafe
