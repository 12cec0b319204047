#include "PlatformWorld.h"

#include "platform/EventCenter.h"
#include "platform/Loom.h"
#include "platform/TimeMgr.h"

#include <latch>

namespace cafe {
namespace {

struct BusTest : PlatformWorld {
    std::string heard;

    EventCenter::Action Say(const std::string& what) {
        return {&owner, [this, what](const std::any&) { heard += what; }};
    }
    std::string Send(std::string_view name) {
        heard.clear();
        EventCenter::SendEvent(name);
        return heard;
    }
};

TEST_F(BusTest, ListenersComeAndGoWhileTheyAreTold) {
    Owner other;
    EventCenter::AddEvent(&owner, "BuySkin",
                          {&owner, [this](const std::any&) {
                               heard += 'a';
                               EventCenter::RemoveEvent(&owner); // must not cost the next one his news
                               EventCenter::AddEvent(&owner, "BuySkin", Say("d"));
                           }});
    EventCenter::AddEvent(&other, "BuySkin", Say("b"));
    EventCenter::AddEvent(&other, "BuySkin", Say("b"));
    EXPECT_EQ(Send("BuySkin"), "abbd");
    EXPECT_EQ(Send("BuySkin"), "bbd");
    {
        Owner brief;
        EventCenter::AddEvent(&brief, "BuySkin", Say("c"));
        EventCenter::AddEvent(nullptr, "BuySkin", Say("?"));
        EXPECT_EQ(Send("BuySkin"), "bbdc");
    }
    EXPECT_EQ(Send("BuySkin"), "bbd");
    EventCenter::SetEvent(&owner, "BuySkin", Say("e"));
    EXPECT_EQ(Send("BuySkin"), "e");
    EXPECT_EQ(Send("GameViewMainOpen"), "");
}

TEST_F(BusTest, NewsBringWhatBelongsToThem) {
    EventCenter::AddEvent(&owner, "IDFA",
                          {&owner, [this](const std::any& args) { heard += std::any_cast<std::string>(args); }});
    EventCenter::AddEvent(&owner, EventCenterName::PlayAd,
                          {&owner, [this](const std::any& args) { heard += std::any_cast<bool>(args) ? "+" : "-"; }});
    EventCenter::SendEvent(EventCenterName::IDFA, "id");
    EventCenter::SendEvent("PlayAd", true);
    EXPECT_EQ(heard, "id+");
}

TEST_F(BusTest, TimedTasks) {
    TimeMgr& tasks = TimeMgr::Instance();
    const auto say = [this](char what) { return Callback<>(&owner, [this, what] { heard += what; }); };
    const Callback<> often = say('.');
    tasks.AddTask(0.01F, true, often); // once a frame, no more
    tasks.AddTask(1, false, {&owner, [&] {
                                 heard += '!';
                                 tasks.RemoveTask(often);
                             }});
    tasks.AddTask(1, false, say('?'));
    const auto twice = std::make_shared<TimeTask>(TimeTask{0.5, 0.5, false, say('h')});
    tasks.AddTask(twice);
    tasks.AddTask(twice);
    Frames(59);
    EXPECT_EQ(heard.size(), 60U);
    EXPECT_EQ(heard.find('h'), 30U);
    heard.clear();
    Frames(60);
    EXPECT_EQ(heard, ".!?");
    EXPECT_FALSE(tasks.RemoveTask(often));
}

// A result of one worker mustn't be lost because that of another can't be used.
TEST_F(BusTest, WorkersHandOverToTheMainThread) {
    const auto here = std::this_thread::get_id();
    constexpr int kJobs = 9; // one more than there are workers
    std::latch begun(kJobs - 1);
    int done = 0;
    for (int i = 0; i < kJobs; ++i) {
        Loom::RunAsync([&, i] {
            if (i < kJobs - 1) {
                begun.arrive_and_wait();
            }
            Loom::QueueOnMainThread([&, i] {
                EXPECT_EQ(std::this_thread::get_id(), here);
                ++done;
                if (i == 0) {
                    throw std::runtime_error("unreadable");
                }
            });
        });
    }
    EXPECT_EQ(done, 0);
    EXPECT_TRUE(Until([&] { return done == kJobs; }));
    EXPECT_TRUE(Logged("unreadable"));

    Loom::QueueOnMainThread([&] { Loom::QueueOnMainThread([&] { done = 0; }); });
    Frames(1);
    EXPECT_EQ(done, kJobs);
    Frames(1);
    EXPECT_EQ(done, 0);
}

} // namespace
} // namespace cafe
