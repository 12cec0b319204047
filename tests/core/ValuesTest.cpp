/*
 * Checks pools, observed values and countdowns by comparing a written record of what they did. The
 * fixture holds that record in one string: the pool's helper and the listeners append words to it,
 * and a test takes the text out with std::exchange, so the next comparison covers just what came
 * later. Tests move time themselves, by setting the clock or running frames, so idle times and
 * tenths of a second come out exact.
 */
#include "core/CountdownValueBufferTool.h"
#include "core/ModelCountdownObserver.h"
#include "core/ModelProperty.h"
#include "core/SimpleObjectPool.h"
#include "core/TimerManager.h"

#include "CoreWorld.h"

#include <map>

namespace cafe {
namespace {

struct ValuesTest : CoreWorld {
    // The owner under which the tests register their listeners. As a member of the fixture it
    // outlives the local objects that call them.
    struct Hearer final : Object {
    } hearer;
    std::string heard;
};

// Objects are numbers; what happens to them is written down.
struct Helper final : IObjectPoolHelper<int> {
    // The pool owns the helper, but the notes belong to the fixture, so they can still be read
    // once the pool is disposed of.
    explicit Helper(std::string& notes) : notes_(notes) {}
    int getInstance(const std::string& resName) override {
        notes_ += "new " + resName + " ";
        return ++made_;
    }
    void destroy(const int& instance) override { notes_ += "end" + std::to_string(instance) + " "; }
    void resetBeforeSpawn(const int& instance) override { notes_ += "on" + std::to_string(instance) + " "; }
    void disableBeforeUnspawn(const int& instance) override { notes_ += "off" + std::to_string(instance) + " "; }

private:
    std::string& notes_;
    int made_ = 0;
};

TEST_F(ValuesTest, APoolHandsOutWhatCameBack) {
    SimpleObjectPool<int> pool(std::make_unique<Helper>(heard), 1);
    const auto first = pool.Spawn("a"), second = pool.Spawn("a");
    EXPECT_EQ(std::exchange(heard, ""), "new a on1 new a on2 ");
    // The pool has room for one idle object. Number 1 is switched off and kept; number 2 finds the
    // place taken and is destroyed without being switched off.
    EXPECT_TRUE(pool.UnSpawn(first));
    EXPECT_TRUE(pool.UnSpawn(second)); // no room for it
    EXPECT_EQ(std::exchange(heard, ""), "off1 end2 ");

    // The first owner gives it back again, late: the new one keeps it.
    const auto third = pool.Spawn("a");
    EXPECT_EQ(third.instance, first.instance);
    // Both handles hold instance 1, so the instance alone can't tell the pool whose return this
    // is. The old handle has to fail and leave the new loan counted.
    EXPECT_FALSE(pool.UnSpawn(first));
    EXPECT_EQ(pool.ActiveCount(), 1U);
    EXPECT_NE(pool.Spawn("a").instance, third.instance);
    pool.Dispose();
    EXPECT_EQ(heard, "on1 new a on3 end1 end3 ");
    EXPECT_FALSE(pool.UnSpawn(third));
}

TEST_F(ValuesTest, APoolForgetsANameThatNobodyUses) {
    // The map runs through its keys in rising order, so the wait of 0 comes first. With it, Update
    // destroys nothing, however long the objects lie idle.
    for (const auto& [wait, ends] : std::map<float, const char*>{{5, "end2 end1 "}, {0, ""}}) {
        SimpleObjectPool<int> pool(std::make_unique<Helper>(heard), 10, wait);
        const auto first = pool.Spawn("a"), second = pool.Spawn("a");
        const double start = Clock().Now();
        pool.UnSpawn(first);
        Clock().SetNow(start + 4);
        pool.UnSpawn(second);
        heard.clear();
        Clock().SetNow(start + 6);
        pool.Update();
        // Object 1 has been idle for 6 seconds, more than the wait of 5, but object 2 for just 2.
        // At 9 seconds the later return has had its 5 as well, and both go.
        EXPECT_EQ(heard, ""); // the younger one keeps both
        Clock().SetNow(start + 9);
        pool.Update();
        EXPECT_EQ(heard, ends);
    }
}

TEST_F(ValuesTest, APropertyTellsOfEveryWriting) {
    ModelProperty<int> score(3);
    int news = 0;
    score.onValueChanged.Add(&hearer, [&] { ++news; });
    // Writing 3 over 3 is news too. The write of 4 is silent until UpdateValue tells of it, which
    // makes two.
    score.SetValue(3);
    score.SetValueNotListenter(4);
    score.UpdateValue();
    EXPECT_EQ(news, 2);
    EXPECT_EQ(score.Value(), 4);
}

TEST_F(ValuesTest, ACountdownTableTellsChangesThenEndsThenSavesOnce) {
    std::map<std::string, std::int64_t> left{{"a", 2}, {"b", 1}, {"c", 0}};
    const auto itself = [](const std::string& item) { return item; };
    const auto remain = [&](const std::string& item) { return left[item]; };
    ModelCountdownObserver<std::string> table;
    table.Init(
        itself, remain, [](const std::string&) { return 9; }, [&](const std::string& item) { return left[item] <= 0; },
        [&] { heard += "save"; });
    table.Init({}, {}, {}, {}, {}); // only the first one counts
    table.onUpdateCountdown.Add(&hearer, [&](const ModelCountdownInfo& info) {
        heard += info.dataID + std::to_string(info.nowTimeRemain) + "/" + std::to_string(info.maxTime) + " ";
    });
    table.onComplete.Add(&hearer, [&](const std::string& id) {
        heard += "end " + id + " ";
        table.Add("d"); // may be watched from here on
    });
    for (const char* item : {"a", "b", "c", "a"}) {
        table.Add(item);
    }
    left["d"] = 5;
    // In the first pass c is already at 0 and ends; d, added by that very call, waits for the
    // second pass. Unchanged items stay silent, and two ends in one pass still save once.
    const char* const passes[] = {"a2/9 b1/9 c0/9 end c save", "d5/9 ", "", "a0/9 b0/9 end a end b save", ""};
    for (const char* pass : passes) {
        table.UpdateTimesState();
        EXPECT_EQ(std::exchange(heard, ""), pass);
        // This compares addresses, not texts. Should both empty literals share one address, the
        // last pass sets the zeros again, which changes nothing.
        if (pass == passes[2]) {
            left["a"] = left["b"] = 0;
        }
    }
}

TEST_F(ValuesTest, ABufferedValueMovesByItself) {
    float truth = 30;
    int questions = 0;
    const auto ask = [&] {
        ++questions;
        return truth;
    };
    const auto show = [&](CountdownValueBufferTool& tool) {
        char text[16];
        std::snprintf(text, sizeof text, "%.1f ", tool.GetValue());
        heard += text;
    };
    auto tool = CountdownValueBufferTool::Create("", ask, {&hearer, show}, 1);
    heard.clear();
    questions = 0;
    // The value falls by 1 a second and is shown every tenth, or six frames: 18 frames give three
    // texts.
    Frames(18);
    EXPECT_EQ(std::exchange(heard, ""), "29.9 29.8 29.7 ");
    truth = 20;
    Frames(42);
    // After 60 frames the one-second interval is over. The single question brings 20, and the same
    // step takes off its tenth, hence 19.9 right after 29.1.
    EXPECT_EQ(questions, 1);
    EXPECT_TRUE(heard.ends_with("29.1 19.9 ")) << heard;

    // Pausing ends all questions, also right after a start.
    tool->PauseRecord();
    tool->StartRecord(1);
    tool->PauseRecord();
    Frames(10);
    questions = 0;
    heard.clear();
    Frames(120);
    EXPECT_EQ(questions, 0);
    EXPECT_EQ(heard, "");
    EXPECT_EQ(TimerManager::Instance().Count(), 0U);

    // For whole seconds, only their changes count.
    tool->onlyCallUpdateOnChangedOfInt = true;
    tool->isGrowthValue = true;
    tool->StartRecord(5);
    heard.clear();
    // In 150 frames, or 2.5 seconds, the value grows from 20 to 22.5 and passes two whole numbers.
    // The next question would be due after 5 seconds.
    Frames(150);
    EXPECT_EQ(heard, "21.0 22.0 ");
    tool.reset();
    Frames(2);
    EXPECT_EQ(TimerManager::Instance().Count(), 0U);
}

} // namespace
} // namespace cafe
