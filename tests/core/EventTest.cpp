/*
 * Sends events through the static MEventCentre and checks who hears them, in what order and with
 * which record. Listeners are added either on their own or under an owner, who has one place for
 * each event and can drop all of them together. The hearers note what reached them in counters and
 * strings, and mistakes show in the log. The list of listeners is shared by the whole program, so
 * each test starts from what CoreWorld's destructor leaves behind.
 */
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "core/events/HallEvents.h"

#include "CoreWorld.h"

namespace cafe {
namespace {

struct Hearer final : Object {
    int news = 0;
    std::string heard;
    void News() { ++news; }
    // Adds 100 where News adds 1, so the sum tells which of the two was called.
    void Other() { news += 100; }
    void Game(const OnLevelUpSucArgs& args) { heard += "game " + args.ID + " "; }
    void Guest(const OnReceivingCustomerArgs& args) { heard += "guest " + args.CustomerID + " "; }
};

struct EventTest : CoreWorld {
    Hearer hearer, other;
};

TEST_F(EventTest, ABroadcastReachesThoseWhoListenedWhenItBegan) {
    std::string heard;
    // These two have names because the callback that is removed must be the one that was added.
    const Callback<> late(&hearer, [&] { heard += "late "; });
    const Callback<> leaving(&hearer, [&] { heard += "leaving "; });
    MEventCentre::AddListener(MEventType::OnGameInited_NoArgs,
                              {&hearer, [&] {
                                   // The list changes in the middle of a broadcast. The round
                                   // under way still calls `leaving` and doesn't call `late`; the
                                   // change shows in the next round.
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

    // Even RemoveAll doesn't cut short the broadcast that it is called from: News still hears the
    // first one. The second finds nobody, so the count stays at 1.
    MEventCentre::AddListener(MEventType::OnOpenFlagship, {&hearer, [] { MEventCentre::RemoveAll(); }});
    MEventCentre::AddListener(MEventType::OnOpenFlagship, {&hearer, &Hearer::News});
    MEventCentre::Broadcast(MEventType::OnOpenFlagship);
    MEventCentre::Broadcast(MEventType::OnOpenFlagship);
    EXPECT_EQ(hearer.news, 1);
}

// Each listener gets the record type it was added with, and none of this may log an error.
TEST_F(EventTest, EventsOfOneNumberAreToldApartByTheirRecords) {
    MEventCentre::AddListener<OnReceivingCustomerArgs>(MEventType::OnReceivingCustomer, {&hearer, &Hearer::Guest});
    MEventCentre::AddListener<OnLevelUpSucArgs>(MEventType::OnLevelUpSuc, {&hearer, &Hearer::Game});
    MEventCentre::Broadcast(MEventType::OnReceivingCustomer, OnReceivingCustomerArgs{"li", "chess"});
    MEventCentre::Broadcast(MEventType::OnLevelUpSuc, OnLevelUpSucArgs{"go"});
    EXPECT_EQ(hearer.heard, "guest li game go ");
    EXPECT_EQ(TakeLog(), "");
}

TEST_F(EventTest, AnotherRecordThanItsOwnIsAnErrorAndDoesNothing) {
    using enum MEventType;
    // Four broadcasts and three additions whose record is wrong, left out, or given to an event
    // that has none.
    const std::pair<std::function<void()>, const char*> cases[] = {
        {[] { MEventCentre::Broadcast(OnAppAFK, OnLevelUpSucArgs{"go"}); }, "OnAppAFK is used with OnLevelUpSucArgs"},
        {[] { MEventCentre::Broadcast(OnAppAFK); }, "OnAppAFK is used without its record"},
        {[] { MEventCentre::Broadcast(OnOpenFlagship, OnAppAFKArgs{}); }, "OnOpenFlagship is used with OnAppAFKArgs"},
        {[] { MEventCentre::Broadcast(OnLevelUpSuc, OnEarnPrivateRoomArgs(1)); }, "OnLevelUpSuc is used with OnEarn"},
        {[&] {
             MEventCentre::AddListener(OnLevelUpSuc, {&hearer, &Hearer::News});
         },
         "OnLevelUpSuc is used without"},
        {[&] {
             MEventCentre::AddListener(&hearer, OnLevelUpSuc, {&hearer, &Hearer::News});
         },
         "OnLevelUpSuc is used without"},
        {[&] {
             MEventCentre::AddListener<OnLevelUpSucArgs>(OnAppAFK, {&hearer, &Hearer::Game});
         },
         "OnAppAFK is used with"},
    };
    // Without this listener the broadcast of OnOpenFlagship with a wrong record would have nobody
    // to reach, and a count of 0 would prove nothing.
    MEventCentre::AddListener(OnOpenFlagship, {&hearer, &Hearer::News});
    for (const auto& [mistake, error] : cases) {
        mistake();
        EXPECT_TRUE(Logged(error)) << error;
    }
    EXPECT_EQ(hearer.news, 0);

    // The refused listener hasn't used up its owner's one place.
    MEventCentre::AddListener<OnLevelUpSucArgs>(&hearer, OnLevelUpSuc, {&hearer, &Hearer::Game});
    MEventCentre::Broadcast(OnLevelUpSuc, OnLevelUpSucArgs{"go"});
    EXPECT_EQ(hearer.heard, "game go ");
}

TEST_F(EventTest, AnOwnerHasOneListenerForAnEventAndDropsAllAtOnce) {
    MEventCentre::AddListener(&hearer, MEventType::OnOpenFlagship, {&hearer, &Hearer::News});
    // The owner's place for this event is taken, so Other is refused and the broadcast below adds
    // 1, not 101.
    MEventCentre::AddListener(&hearer, MEventType::OnOpenFlagship, {&hearer, &Hearer::Other});
    EXPECT_TRUE(Logged("添加了重复监听OnOpenFlagship"));
    MEventCentre::AddListener<OnLevelUpSucArgs>(&hearer, MEventType::OnLevelUpSuc, {&hearer, &Hearer::Game});
    MEventCentre::AddListener(&other, MEventType::OnOpenFlagship, {&other, &Hearer::News});
    // A listener with a null owner isn't added: other.news ends at 2 after two broadcasts, with no
    // 100 in it.
    MEventCentre::AddListener(nullptr, MEventType::OnOpenFlagship, {&other, &Hearer::Other});
    MEventCentre::Broadcast(MEventType::OnOpenFlagship);
    EXPECT_EQ(hearer.news, 1);

    // Drops the owner's listeners for both events in one call and leaves those of `other` alone.
    MEventCentre::RemoveListener(&hearer);
    MEventCentre::Broadcast(MEventType::OnOpenFlagship);
    MEventCentre::Broadcast(MEventType::OnLevelUpSuc, OnLevelUpSucArgs{"go"});
    EXPECT_EQ(hearer.news, 1);
    EXPECT_EQ(hearer.heard, "");
    EXPECT_EQ(other.news, 2);
}

TEST_F(EventTest, AnEventIsClearedForNewListeners) {
    const auto listen = [&] {
        MEventCentre::AddListener(&hearer, MEventType::OnOpenFlagship, {&hearer, &Hearer::News});
        MEventCentre::Broadcast(MEventType::OnOpenFlagship);
    };
    listen();
    MEventCentre::RemoveAllListeners(MEventType::OnOpenFlagship);
    MEventCentre::Broadcast(MEventType::OnOpenFlagship);
    EXPECT_EQ(hearer.news, 1);
    // Clearing the event must also free the owner's place. If it were still taken, this second
    // addition would be refused and the count would stay at 1.
    listen();
    EXPECT_EQ(hearer.news, 2);
}

TEST_F(EventTest, TheSameListenerIsRefused) {
    MEventCentre::AddListener(MEventType::OnOpenFlagship, {&hearer, &Hearer::News});
    // Without an owner several listeners may share an event, as in the first test, but the same
    // object with the same method counts once.
    MEventCentre::AddListener(MEventType::OnOpenFlagship, {&hearer, &Hearer::News});
    EXPECT_TRUE(Logged("Your try to add same delegate : type = OnOpenFlagship , callback = "));
    MEventCentre::Broadcast(MEventType::OnOpenFlagship);
    EXPECT_EQ(hearer.news, 1);
}

} // namespace
} // namespace cafe
