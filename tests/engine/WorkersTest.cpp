/*
 * Runs jobs on three threads and checks that their callbacks, like posted calls, come back on the
 * test's own thread, and only when RunPosted is called there. RunAll plays the frame loop, so
 * answers from preferences and bundles also arrive inside it. The later tests write, reopen and
 * damage files in the fixture's folder, to see what a reader finds after a late change, a torn
 * file or a failed write.
 */
#include "../TestFolder.h"

#include "TestWorld.h"
#include "engine/files/Bundles.h"
#include "engine/files/Files.h"
#include "engine/files/Preferences.h"
#include "engine/files/Workers.h"

#include <gtest/gtest.h>

#include <chrono>
#include <fstream>
#include <future>
#include <stdexcept>
#include <thread>

namespace engine {
namespace {

namespace fs = std::filesystem;

struct WorkersTest : testing::Test {
    fs::path folder = TestFolder("workers");
    Workers workers{3};

    // Sleeping alone would never end the wait, since callbacks need this thread to run them. The
    // counts checked right after it rely on IsIdle staying false while a callback is still
    // waiting.
    void RunAll() {
        while (!workers.IsIdle()) {
            workers.RunPosted();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
};

TEST_F(WorkersTest, ResultsComeToTheMainThreadAndAnErrorLosesNothing) {
    ExpectError("the disk is full");
    const std::thread::id here = std::this_thread::get_id();
    int done = 0, elsewhere = 0;
    // Each job writes its own element, so no lock is needed. With a vector of bool, neighbours
    // would share memory and the threads would race.
    std::vector<int> results(50);
    for (int i = 0; i < 50; ++i) {
        workers.Run(
            [&, i] {
                results[i] = std::this_thread::get_id() == here ? 0 : 1;
                // Jobs 0, 10, 20, 30 and 40 throw after storing their result. Their callbacks must
                // come all the same, which is why done reaches 50 and not 45.
                if (i % 10 == 0) {
                    throw std::runtime_error("the disk is full");
                }
            },
            [&, i] {
                EXPECT_EQ(std::this_thread::get_id(), here);
                elsewhere += results[i];
                ++done;
            });
    }
    // Jobs may already have finished here, but no callback can have run before the first
    // RunPosted.
    EXPECT_EQ(done, 0);
    RunAll();
    EXPECT_EQ(done, 50);
    EXPECT_EQ(elsewhere, 50);
}

TEST_F(WorkersTest, WhatIsPostedWhileTheOthersRunWaitsForTheNextFrame) {
    std::string said;
    workers.Post([&] {
        said += "1";
        workers.Post([&] { said += "3"; });
    });
    workers.Post([&] { said += "2"; });
    workers.RunPosted();
    EXPECT_EQ(said, "12");
    workers.RunPosted();
    EXPECT_EQ(said, "123");
}

TEST_F(WorkersTest, PreferencesSurviveTheRunAndABrokenFile) {
    ExpectError("can't be read and is left aside");
    const fs::path file = folder / "preferences.json";
    {
        Preferences preferences(file);
        preferences.SetInt("volume", 7);
        preferences.Flush();
        preferences.SetInt("volume", 8); // while the first is being written
        preferences.Set("name", "小\"城\n");
        preferences.Flush();
        RunAll();
        preferences.Flush();
        RunAll();
        EXPECT_NE(ReadFile(file).value_or("").find("\"8\""), std::string::npos);
        // No Flush follows, so the next block finds this value only if the end of the object
        // writes it.
        preferences.Set("late", "yes"); // just before the end
    }
    {
        const Preferences preferences(file);
        EXPECT_EQ(preferences.GetInt("volume"), 8);
        EXPECT_EQ(preferences.GetText("name"), "小\"城\n");
        EXPECT_EQ(preferences.GetText("late"), "yes");
        // The stored text isn't a number, so the default is returned.
        EXPECT_EQ(preferences.GetInt("name", 3), 3);
    }
    std::ofstream(file) << "{\"volume\": ";
    EXPECT_EQ(Preferences(file).GetInt("volume", 5), 5);
}

TEST_F(WorkersTest, PreferencesAreWrittenAtOnceAndNotAgain) {
    const fs::path file = folder / "preferences.json";
    {
        Preferences preferences(file);
        std::promise<void> end;
        const std::shared_future<void> hasEnded = end.get_future();
        // One blocked job for each of the three workers: the flushed write can't start before end
        // is set. With a larger pool this number must grow too.
        for (int i = 0; i < 3; ++i) {
            workers.Run([hasEnded] { hasEnded.wait(); });
        }
        preferences.Set("name", "old");
        preferences.Flush(); // behind the others
        preferences.Set("name", "new");
        // Has to write on the calling thread, because waiting for the blocked pool would never
        // end.
        preferences.WriteNow();
        EXPECT_NE(ReadFile(file).value_or("").find("new"), std::string::npos);
        // Neither the old write, once its turn comes, nor the end of preferences may replace this
        // text.
        WriteFile(file, "{}"); // the next game's
        end.set_value();
        RunAll();
    }
    EXPECT_EQ(ReadFile(file), "{}");
}

TEST_F(WorkersTest, ABundleThatIsMissingOrBrokenIsToldToAllWhoWait) {
    ExpectError("torn.pack");
    ExpectError("missing.pack");
    std::ofstream(folder / "torn.pack") << "CBND and then nothing";
    Bundles bundles(folder);
    // The second Load comes before the first is answered. Both callbacks must hear of the failure,
    // in the order they asked.
    for (const char* const name : {"torn", "missing"}) {
        std::string heard;
        bundles.Load(name, [&](bool found) { heard += found ? "a+" : "a-"; });
        bundles.Load(name, [&](bool found) { heard += found ? "b+" : "b-"; });
        EXPECT_EQ(heard, "");
        RunAll();
        EXPECT_EQ(heard, "a-b-") << name;
    }
}

TEST_F(WorkersTest, AFileIsReplacedWholeOrNotAtAll) {
    const fs::path file = folder / "save";
    EXPECT_EQ(WriteFile(file, "old"), "");
    fs::create_directory(folder / "save.new"); // so that it can't be written beside
    EXPECT_NE(WriteFile(file, "new"), "");
    EXPECT_EQ(ReadFile(file), "old");
    EXPECT_NE(WriteFile(folder / "no/such/folder", "x"), "");
}

} // namespace
} // namespace engine
