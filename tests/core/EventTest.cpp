#include "core/MEventCentre.h"

#include "CoreWorld.h"

namespace cafe {
namespace {

struct GameArgs {
    int level;
};
struct CustomerArgs {
    int seat;
};

struct Hearer final : Object {
    int news = 0, level = 0;
    void News() { ++news; }
    void Other() { news += 100; }
    void Game(const GameArgs& args) { level = args.level; }
};

struct EventTest : CoreWorld {
    Hearer hearer, other;
};

TEST_F(EventTest, ABroadcastReachesThoseWhoListenedWhenItBegan) {
    std::string heard;
    const Callback<> late(&hearer, [&] { heard += "late "; });
    const Callback<> leaving(&hearer, [&] { heard += "leaving "; });
    MEventCentre::AddListener(MEventType::OnGameInited_NoArgs,
                              {&hearer, [&] {
                                   heard += "first ";
                                   MEventCentre::RemoveListener(MEventType::OnGameInited_NoArgs, leaving);
                                   MEventCentre::AddListener(MEventType::OnGameInited_NoArgs, late);
                               }});
    MEventCentre::AddListener(MEventType::OnGameInited_NoArgs, leaving);
    MEventCentre::Broadcast(MEventType::OnGameInited_NoArgs);
    EXPECT_EQ(heard, "first leaving ");
    heard.clear();
    MEventCentre::Broadcast(MEventType::OnGameInited_NoArgs);
    EXPECT_EQ(heard, "first late ");

    MEventCentre::AddListener(MEventType::OnAppAFK, {&hearer, [] { MEventCentre::RemoveAll(); }});
    MEventCentre::AddListener(MEventType::OnAppAFK, {&hearer, &Hearer::News});
    MEventCentre::Broadcast(MEventType::OnAppAFK);
    MEventCentre::Broadcast(MEventType::OnAppAFK);
    EXPECT_EQ(hearer.news, 1);
}

TEST_F(EventTest, EventsOfOneNumberAreToldApartByTheirRecords) {
    MEventCentre::AddListener(MEventType::OnReceivingCustomer, {&hearer, &Hearer::News});
    MEventCentre::AddListener<GameArgs>(MEventType::OnLevelUpSuc, {&hearer, &Hearer::Game});
    MEventCentre::Broadcast(MEventType::OnReceivingCustomer, CustomerArgs{3});
    EXPECT_EQ(hearer.news + hearer.level, 0);
    MEventCentre::Broadcast(MEventType::OnLevelUpSuc, GameArgs{7});
    EXPECT_EQ(hearer.level, 7);
    EXPECT_EQ(hearer.news, 0);
    MEventCentre::Broadcast(MEventType::OnLevelUpSuc);
    EXPECT_EQ(hearer.news, 1);
}

TEST_F(EventTest, AnOwnerHasOneListenerForAnEventAndDropsAllAtOnce) {
    MEventCentre::AddListener(&hearer, MEventType::OnAppAFK, {&hearer, &Hearer::News});
    MEventCentre::AddListener(&hearer, MEventType::OnAppAFK, {&hearer, &Hearer::Other});
    EXPECT_TRUE(Logged("添加了重复监听OnAppAFK"));
    MEventCentre::AddListener<GameArgs>(&hearer, MEventType::OnLevelUpSuc, {&hearer, &Hearer::Game});
    MEventCentre::AddListener(&other, MEventType::OnAppAFK, {&other, &Hearer::News});
    MEventCentre::AddListener(nullptr, MEventType::OnAppAFK, {&other, &Hearer::Other});
    MEventCentre::Broadcast(MEventType::OnAppAFK);
    EXPECT_EQ(hearer.news, 1);

    MEventCentre::RemoveListener(&hearer);
    MEventCentre::Broadcast(MEventType::OnAppAFK);
    MEventCentre::Broadcast(MEventType::OnLevelUpSuc, GameArgs{7});
    EXPECT_EQ(hearer.news, 1);
    EXPECT_EQ(hearer.level, 0);
    EXPECT_EQ(other.news, 2);
}

TEST_F(EventTest, TheSameListenerIsRefused) {
    MEventCentre::AddListener(MEventType::OnAppAFK, {&hearer, &Hearer::News});
    MEventCentre::AddListener(MEventType::OnAppAFK, {&hearer, &Hearer::News});
    EXPECT_TRUE(Logged("Your try to add same delegate : type = OnAppAFK , callback = "));
    MEventCentre::Broadcast(MEventType::OnAppAFK);
    EXPECT_EQ(hearer.news, 1);
}

} // namespace
} // namespace cafe
