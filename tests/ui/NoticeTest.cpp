/*
 * Checks what the game tells the player in passing: banners that queue up, short messages in the
 * middle, and bubbles that explain a thing. Banners are shown one at a time and may be held back
 * by a message or a running game, so most tests add some, let time pass and read which topic is
 * up. Others compare places on the screen, since neither banners nor messages may cover a pop.
 */
#include "../QuietCafe.h"
#include "WidgetWorld.h"

#include "core/KeyValueTools.h"
#include "core/TimerManager.h"
#include "startup/saves/TempUserData.h"
#include "ui/MessageText.h"
#include "ui/names/PopName.h"
#include "ui/widgets/UIFloatingLabel.h"
#include "ui/widgets/UINotification.h"

namespace cafe {
namespace {

class NoticeTest : public WidgetWorld {
protected:
    // The banner's tests begin in a game that has already reported its start.
    NoticeTest() { MEventCentre::Broadcast(MEventType::OnGameInited_NoArgs); }

    static UINotification& Banner() { return *UIManager::Instance()->UINotification; }
    static std::string Shown() { return TextOf(Banner().GetNode(), "Banner/Topic"); }
};

TEST_F(NoticeTest, BannersComeOneAfterTheOtherAndOnlyOnce) {
    std::string left;
    for (const char* const id : {"FG_1", "FG_2", "FG_1x"}) {
        UINotificationPlayInfo info{id, id, "found"};
        info.onComplete = [&left, id] { left += id; };
        Banner().Add(info);
    }
    const auto isSecond = [](const UINotificationPlayInfo& info) { return info.topic == "FG_2"; };
    EXPECT_TRUE(Banner().HasNeedInfo(isSecond));
    Wait(0.1);
    EXPECT_EQ(Shown(), "FG_1");
    TimerManager::Instance().DestroyAll(); // a new start of the game doesn't stop them
    Wait(3.6);
    EXPECT_EQ(Shown(), "FG_2");
    EXPECT_EQ(left, "FG_1");
    // FG_2 is on show and no longer waits, so the search finds it only when the second argument
    // includes the current one.
    EXPECT_FALSE(Banner().HasNeedInfo(isSecond));
    EXPECT_TRUE(Banner().HasNeedInfo(isSecond, true));

    // Ends FG_2 early, whose callback still runs, and drops the waiting FG_1x without calling
    // back.
    Banner().ClearnAll(true);
    Wait(0.4);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(left, "FG_1FG_2");
    // FG_1 has been shown and its id is remembered, so this one is passed over. An empty id is
    // never remembered and may come again.
    Banner().Add({"FG_1", "again"});
    Banner().Add({"", "nameless"});
    Wait(0.1);
    EXPECT_EQ(Shown(), "nameless"); // and leaves no mark
    EXPECT_EQ(KeyValueTools::GetString("", "none"), "none");
}

TEST_F(NoticeTest, WhatThePlayerHasSeenToIsNoNewsAnyMore) {
    bool isBought = false;
    Banner().Add({.id = "", .topic = "a desk"});
    Banner().Add({.id = "", .topic = "a computer", .isOld = [&] { return isBought; }});
    Banner().Add({.id = "", .topic = "a game"});
    Wait(0.1);
    // Changes while the desk is still on show: isOld has to be asked when the turn comes, not when
    // the banner is added.
    isBought = true;
    Wait(3.6);
    EXPECT_EQ(Shown(), "a game");
}

TEST_F(NoticeTest, APopNeitherTakesABannerAwayNorKeepsItWaiting) {
    Add("Pop_Bag", "PopFrame", "TestPop");
    Banner().Add({"", "news"});
    Banner().Add({"", "advice"});
    Wait(0.5);
    PopManager::Instance().Open(PopName::Pop_Bag);
    Wait(1.5);
    // The news has been up for 2 seconds here and gives way before 3, pop or no pop.
    EXPECT_EQ(Shown(), "news");
    Wait(1);
    EXPECT_EQ(Shown(), "advice");
}

TEST_F(NoticeTest, MessagesAndBannersHideNothingOfAPop) {
    Add("Pop_Bag", "PopFrame", "TestPop");
    const engine::Node& message = UIManager::Instance()->floatText->GetNode();
    const engine::Node& banner = *Banner().GetNode().Find("Banner");
    UIManager::ShowMessageCenter("Gallery_Yes");
    Wait(0.5);
    // Where a message lies without a pop; it must come back to exactly this place at the end.
    const Rect home = message.WorldRect();
    auto* const pop = PopManager::Instance().Open(PopName::Pop_Bag);
    for (const Vec2 size : {Vec2{616, 968}, Vec2{616, 824}, Vec2{540, 440}}) { // the shop, most pops, small ones
        engine::Node& panel = *pop->GetNode().Find("Panel");
        panel.SetSize(size);
        panel.SetPosition(Vec2{0, size.y > 900 ? -36.0F : 4.0F});
        Banner().Add({"", "news"});
        UIManager::ShowMessageCenter("Gallery_Yes");
        Wait(0.5);
        const Rect inner = panel.Find("Inner")->WorldRect();
        // A rect's y is its lower edge, so the message has its middle below the inner part of the
        // panel, and the banner's top may reach over that edge by 0.05 at most.
        EXPECT_LT(message.WorldRect().Center().y, inner.y) << size.y;
        EXPECT_LT(banner.WorldRect().Top(), inner.y + 0.05F) << size.y;
        // Lets the message and the banner go, so that the next size is met by new ones.
        Wait(3.5);
    }
    Banner().LieHigh(pop->GetNode()); // as if its buttons were down there
    Wait(0.1);
    EXPECT_GT(banner.WorldRect().y, 0);
    pop->Close();
    UIManager::ShowMessageCenter("Gallery_Yes");
    Wait(0.5);
    EXPECT_EQ(message.WorldRect(), home);
}

TEST_F(NoticeTest, TheNewsMakeWayForMessagesAndLoseNoTime) {
    const auto* const seen = Banner().GetNode().Get<engine::AlphaGroup>();
    const engine::Node& message = UIManager::Instance()->floatText->GetNode();
    Banner().Add({"", "news"});
    Wait(1);
    EXPECT_EQ(seen->Alpha(), 1);
    UIManager::ShowMessageCenter("Gallery_Yes");
    Wait(1);
    // The banner turns invisible instead of leaving, and the message takes its place with the same
    // upper edge.
    EXPECT_EQ(seen->Alpha(), 0);
    EXPECT_FLOAT_EQ(message.WorldRect().Top(), Banner().GetNode().WorldRect().Top());
    Wait(2);
    // 4 seconds after it was added the news is still there, though a banner is otherwise replaced
    // before that: the time behind the message doesn't count.
    EXPECT_EQ(seen->Alpha(), 1);
    EXPECT_EQ(Shown(), "news");

    Banner().ClearnAll(true);
    Wait(0.5);
    UIManager::ShowMessageCenter("Gallery_Yes");
    Banner().Add({"", "more news"});
    Wait(2);
    // The message was there first, so the banner isn't started until it has gone.
    EXPECT_EQ(Shown(), "");
    Wait(0.5);
    EXPECT_EQ(Shown(), "more news");
}

TEST_F(NoticeTest, BannersWaitForTheEndOfAGame) {
    struct Arcade : quiet::VipRoom {
        bool IsMiniGameRun() const override { return isOn; }
        bool isOn = true;
    };
    struct Arena : quiet::Matches {
        bool IsPlaying() const override { return isOn; }
        bool isOn = true;
    };
    // Both stand in for their features until the end of the test, and each reports a running game
    // at first.
    api::StandIn<Arcade> arcade;
    api::StandIn<Arena> arena;
    Banner().Add({"", "news"});
    Wait(1);
    EXPECT_EQ(Shown(), "");
    arcade.isOn = false;
    Wait(1);
    // One game has ended but the other still runs, and either is enough to hold the banner back.
    EXPECT_EQ(Shown(), "");
    arena.isOn = false;
    Wait(0.1);
    EXPECT_EQ(Shown(), "news");
}

TEST_F(NoticeTest, MessagesFitTheirWordsAndLetTapsThrough) {
    const engine::Node& message = UIManager::Instance()->floatText->GetNode();
    UIManager::ShowMessageCenter("Gallery_Yes");
    Wait(0.5);
    const Vec2 small = message.Size();
    EXPECT_TRUE(message.IsActive());
    EXPECT_TRUE(IsHallFree());
    std::string sentence;
    for (int i = 0; i < 40; ++i) {
        sentence += "金币不够";
    }
    // 40 times 4 characters don't fit into one line, so the box must grow in height while its
    // width stays within 640.
    UIManager::ShowMessageCenter(sentence);
    EXPECT_GT(message.Size().y, 2 * small.y);
    EXPECT_LE(message.Size().x, 640);
    Wait(4); // it takes longer to read
    EXPECT_TRUE(message.IsActive());
    // A tap anywhere sends the message away before its time.
    Tap({0, 300});
    Wait(0.4);
    EXPECT_FALSE(message.IsActive());
}

TEST_F(NoticeTest, ABubbleOpensByItselfOnceAndClosesWithAnyTap) {
    // The bubble opens by itself as long as nothing is saved under this key.
    Add("Explained", "InfoBubble", "UIFloatingLabel", {{"m_AutoShowIfKeyNotSave", engine::Doc::MakeText("seen")}});
    for (const bool isFirst : {true, false}) {
        auto& label = Show<UIFloatingLabel>("Explained");
        const engine::Node& bubble = *label.GetNode().Find("Bubble");
        Wait(0.5);
        EXPECT_EQ(bubble.IsActive(), isFirst);
        if (!isFirst) {
            Tap(label.GetNode());
            Wait(0.5);
            EXPECT_TRUE(bubble.IsActive());
        }
        Tap({0, -300});
        Wait(0.5);
        EXPECT_FALSE(bubble.IsActive());
        // The second round gets a new label, so only the saved key can tell it that the bubble has
        // been seen.
        label.GetNode().DestroyNow();
    }
    EXPECT_EQ(GameDataManager::Record<TempUserData>().Get("seen"), "1");
}

} // namespace
} // namespace cafe
