/*
 * Checks which guests may come, how they are drawn, which game they wish for, how new ones are
 * introduced and how their speech bubbles behave. The GuestBookTest cases work on the
 * configuration tables and the player's records, or spawn guests and let time pass. Where another
 * part of the game matters, a local struct overrides one answer of a quiet default, and
 * api::StandIn puts it in place. Thoughts adds one guest with his bubbles, and its tests tell
 * apart which bubble he has and whether it can be seen.
 */
#include "../QuietCafe.h"
#include "GuestsWorld.h"

#include "characters/base/SpokenBubble.h"
#include "characters/customers/CustomerController.h"
#include "characters/customers/CustomerUserData.h"
#include "characters/customers/behaviours/CustomerBehaviour_UsePC_Model.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "engine/draw/Camera.h"
#include "goods/bag/BagGoodsOperation.h"
#include "ui/names/PopName.h"

namespace cafe {
namespace {

using GuestBookTest = GuestsWorld;

TEST_F(GuestBookTest, WhoMayComeOnceMayAlwaysCome) {
    const auto mayCome = [](CustomConfigFilter& filter) {
        std::string all;
        for (const CustomerCfg* const customer : filter.GetUnlock()) {
            // Drops the four characters of "cus_", so the expected lists stay short. They also fix
            // the order in which the filter answers.
            all += customer->id().substr(4) + " ";
        }
        return all;
    };
    CustomConfigFilter filter(GameDataManager::CustomerCfgs().SimpleCustomers());
    EXPECT_EQ(mayCome(filter), "1021 1001 ");
    GoodsBagUtility::VIP().Add(8);
    // 8 members let 1002 in, and the purchase below adds 1003 to 1005. Each answer keeps those
    // before it.
    EXPECT_EQ(mayCome(filter), "1021 1001 1002 ");
    GameDataManager::Record<PcGameUserData>().BuyItem("pcgame_1002");
    EXPECT_EQ(mayCome(filter), "1021 1001 1002 1003 1004 1005 ");
    GoodsBagUtility::VIP().ReleaseItem(8);
    // A new filter after the members are gone: the first one might merely remember its own answer,
    // while this one can know the guests only from what was kept outside it.
    CustomConfigFilter later(GameDataManager::CustomerCfgs().SimpleCustomers());
    EXPECT_EQ(mayCome(later), "1021 1001 1002 1003 1004 1005 ");
}

TEST_F(GuestBookTest, NobodyAsksForAGameThatCannotBeBoughtYet) {
    auto& games = GameDataManager::Record<PcGameUserData>();
    const auto valuesOf = [](const auto& conditions, std::string_view type) {
        std::vector<std::string> values;
        for (const CfgCondition& condition : conditions) {
            if (condition.type() == type) {
                // assign replaces what was there, so with two conditions of the same type the last
                // one counts.
                values.assign(condition.value().begin(), condition.value().end());
            }
        }
        return values;
    };
    const auto membersFor = [](const std::string& game) {
        // Level 1 is the purchase itself. A game whose first level asks for something other than
        // members needs 0 of them.
        const GameLVs& first = *PcGameLevels::Find(*GameDataManager::PcGameCfgs().FindConfig(game), 1);
        return first.leveluptype() == "needVIP" ? std::stoi(first.levelupvalue()) : 0;
    };
    for (const CustomerCfg& guest : GameDataManager::CustomerCfgs().SimpleCustomers()) {
        // Starts each guest with new game records, or the games bought for the one before would
        // make his wishes look possible.
        games._GamesInfo = {};
        games.OnLoadFailAndNew();
        // As early as he may come.
        int members = 0;
        // Buys what a game depends on before the game itself, however deep that goes, and keeps
        // the highest number of members met on the way. It is a std::function because it calls
        // itself, and it ends only if the conditions don't run in a circle.
        const std::function<void(const std::string&)> own = [&](const std::string& game) {
            std::ranges::for_each(valuesOf(GameDataManager::PcGameCfgs().FindConfig(game)->finds(), "unlockGame"), own);
            games.BuyItem(game);
            members = std::max(members, membersFor(game));
        };
        std::ranges::for_each(valuesOf(guest.come(), "unlockGame"), own);
        for (const std::string& needed : valuesOf(guest.come(), "needVIP")) {
            members = std::max(members, std::stoi(needed));
        }
        for (const std::string& liked : guest.likegameids()) {
            // A wish is fair if he comes with the game already bought, or if it is unlocked and
            // his own conditions bring enough members. A guest who comes at 5 members may not ask
            // for a game that needs 8.
            EXPECT_TRUE(games.IsPurchased(liked) || (games.IsUnlock(liked) && members >= membersFor(liked)))
                << guest.id() << " asks for " << liked;
        }
    }
}

TEST_F(GuestBookTest, DrawsEndAndAnswerWhatThereIs) {
    // The text says that drawing a random guest ran into an endless loop. Asking for 9 where two
    // may come has to give up with this error and answer the two it has.
    ExpectError("获得随机客人 死循环");
    EXPECT_EQ(Customers().GetRandCustomer_FromCanCome(2).size(), 2U);
    EXPECT_EQ(Customers().GetRandCustomer_FromCanCome(0).size(), 0U);
    EXPECT_EQ(Customers().GetRandCustomer_FromCanCome(9).size(), 2U); // no more may come
    EXPECT_TRUE(Logged("死循环"));
    // The filter leaves one guest, so asking for two gives one and not the same one twice.
    EXPECT_EQ(Customers().GetRandCustomer_FromCanCome(2, [](std::string_view id) { return id == "cus_1001"; }),
              std::vector<std::string>{"cus_1001"});
    EXPECT_EQ(Customers().SpawnCustom(""), nullptr);
    EXPECT_TRUE(Customers().HallCustoms().empty());
}

TEST_F(GuestBookTest, WhoIsHereAlreadyComesAsOftenAsHisWeightSays) {
    Customers().SpawnCustom("cus_1021");
    int students = 0;
    for (int i = 0; i < 2000; ++i) {
        students += Customers().GetRandCustomer_FromCanCome() == "cus_1021";
    }
    // The weights are 30 for him and 24 for the other, so about 1111 of 2000 draws are his. Being
    // in the hall must not lower that. The spread of such a count is about 22, which makes 100
    // wide enough for chance.
    EXPECT_NEAR(students, 2000 * 30 / (30 + 24), 100);
}

TEST_F(GuestBookTest, InANewCafeTheStudentLeavesTheFirstGameOut) {
    struct Statistics : quiet::Goals {
        std::int64_t guests = 0;
        std::int64_t ReceptionCount() const override { return guests; }
    };
    api::StandIn<Statistics> statistics;
    GameDataManager::Record<PcGameUserData>().BuyItem("pcgame_1002");
    // With another game to like, cus_1021 wishes for the first one only when both guests and
    // members have reached 10. To settle for it, 10 members are enough even with 9 guests. With
    // nothing else to like, or for cus_1001, neither number matters.
    const struct {
        const char* id;
        bool likesAnother;
        int guests, members;
        bool wishesFirst, settlesForFirst;
    } kCases[] = {
        {"cus_1001", true, 0, 0, true, true},    {"cus_1021", false, 0, 0, true, true},
        {"cus_1021", true, 10, 9, false, false}, {"cus_1021", true, 9, 10, false, true},
        {"cus_1021", true, 10, 10, true, true},
    };
    for (const auto& c : kCases) {
        SCOPED_TRACE(Format("{}, {} guests, {} members", c.id, c.guests, c.members));
        CustomerCfg kind;
        kind.set_id(c.id);
        kind.add_likegameids("pcgame_1001");
        if (c.likesAnother) {
            kind.add_likegameids("pcgame_1002");
        }
        statistics.guests = c.guests;
        // Members are only ever added, so the cases have to be in rising order of members: 0, 0,
        // 9, 10, 10.
        if (const std::int64_t more = c.members - GoodsBagUtility::VIP().GetGoodsCount(); more > 0) {
            GoodsBagUtility::VIP().Add(more);
        }
        bool wishesFirst = false;
        // The wish is drawn at random, so one draw proves nothing. Forty draws must bring the
        // first game at least once, or not at all.
        for (int i = 0; i < 40; ++i) {
            wishesFirst |= CustomerBehaviour_UsePC_Model::GetNewHopeGameID(kind) == "pcgame_1001";
        }
        EXPECT_EQ(wishesFirst, c.wishesFirst);
        EXPECT_EQ(CustomerBehaviour_UsePC_Model::GetBuyGameID(kind) == "pcgame_1001", c.settlesForFirst);
    }
}

TEST_F(GuestBookTest, TheFirstOfAKindIsIntroducedOnceTheTimeIsKnown) {
    const auto isKnown = [] {
        return GameDataManager::Record<CustomerUserData>().GetOrNewCustomer("cus_1021")->IsCome;
    };
    const auto isShown = [] { return PopManager::Instance().IsOpening(PopName::Pop_NewCusEnter); };
    // While the time isn't known, a visit must neither mark the guest as come nor show the pop.
    // Otherwise the later visit would no longer count as his first.
    GetServerTime::Instance().SetKnown(false);
    Customers().SpawnCustom("cus_1021");
    Seconds(6);
    EXPECT_FALSE(isKnown() || isShown());
    GetServerTime::Instance().SetKnown(true);
    Customers().SpawnCustom("cus_1021");
    // The second visit comes before the pop is shown, and must not queue another one.
    Customers().SpawnCustom("cus_1021");
    EXPECT_TRUE(isKnown());
    Seconds(4);
    // Not there after 4 seconds but there after 6, so the pop waits for a moment in between. The
    // mark above is set at once.
    EXPECT_FALSE(isShown());
    Seconds(2);
    EXPECT_TRUE(isShown());
    Seconds(1);
    PopManager::Instance().Close(PopName::Pop_NewCusEnter);
    Seconds(6);
    // Six seconds would be enough for a second pop, had the second visit asked for one.
    EXPECT_FALSE(isShown());

    // One who had to wait behind another pop doesn't follow the player into the branch stores.
    struct Stores : quiet::Branches {
        bool IsOnShow() const override { return isOn; }
        bool isOn = true;
    };
    // An open bag holds the introduction of cus_1022 back, so it is still waiting when the stores
    // come on show.
    PopManager::Instance().Open(PopName::Pop_Bag);
    Customers().SpawnCustom("cus_1022");
    Seconds(6);
    api::StandIn<Stores> stores;
    PopManager::Instance().Close(PopName::Pop_Bag);
    Seconds(10);
    EXPECT_FALSE(isShown());
    // The waiting pop was only put off: it appears once the stores are left, and having been shown
    // it takes IsNew away.
    stores.isOn = false;
    Seconds(6);
    EXPECT_TRUE(isShown());
    Seconds(1);
    EXPECT_FALSE(GameDataManager::Record<CustomerUserData>().GetOrNewCustomer("cus_1022")->IsNew);
}

TEST_F(GuestBookTest, AGuestOfTheVipRoomStrollsOnItsFloor) {
    struct OpenRoom : quiet::VipRoom {
        // Takes any guest, so that the room has no reason to turn him away.
        bool ReceiveGuest(CustomerNode&) const override { return true; }
    };
    const api::StandIn<OpenRoom> room;
    using engine::Doc;
    engine::Templates::Get().Add("TestVipFloor", Doc::MakeMap({{"PathGrid", Doc::MakeMap({})}}));
    engine::Node& floor = engine::Templates::Get().Make("TestVipFloor", &Hall().GetNode());
    floor.SetSize({8, 10}); // larger than the part that is for strolling
    floor.SetWorldPosition({7.5F, 0, 0});
    // Comes after the size and the place are set, so that the grid is made for the floor as it
    // will be used.
    floor.Get<engine::PathGrid>()->Scan();
    const Ref<CustomerNode> guest = Customers().SpawnCustom_ToVIPRoom("cus_1021");
    ASSERT_TRUE(Until([&] { return StateOf(guest) == "GotoVIPRoom"; }));
    // The grid of this floor has to be set before he is put on it, since he came in with the
    // hall's.
    guest->GetNode().Get<engine::PathAgent>()->SetGrid(floor.Get<engine::PathGrid>());
    guest->NavAgent()->InitNavAgent({7, 0, 0});
    for (int stroll = 0; stroll < 5; ++stroll) {
        // Each wait ends when a stroll is done, so the place is read where he has arrived and not
        // on the way.
        ASSERT_TRUE(Until(guest->VipRoomWander().done)) << stroll;
        const Vec2 place = guest->GetNode().WorldPosition();
        EXPECT_TRUE(place.x > 3.7F && place.y > -4.1F && place.y < 2.5F) << place.x << " " << place.y;
    }
}

TEST_F(GuestBookTest, SomebodyWhoIsGoneBeforeHisLooksComeLeavesNothingBehind) {
    // A first guest comes and goes before the count, so that nodes which a first visit creates for
    // good don't look like leftovers.
    Customers().SpawnCustom("cus_1021")->GetNode().Destroy();
    Frames(1);
    const std::size_t before = engine::Scene::Get().NodeCount();
    CustomerNode* const guest = Customers().SpawnCustom("cus_1021");
    guest->LoadSkin("Person_gamer"); // changes his clothes at the door
    guest->GetNode().Destroy();
    // Asked for after Destroy but before the next frame, so these looks have nobody to belong to.
    // Neither they nor the ones still under way may leave a node.
    guest->LoadSkin("Person_rocker");
    Frames(5);
    EXPECT_EQ(engine::Scene::Get().NodeCount(), before);
}

struct Thoughts : GuestsWorld {
    using Types = BubblesNode_BulbleTypes;
    // Has to stand before bubbles, which is initialised from it. Both are references into the
    // hall, so they hold only as long as the guest does.
    CustomerNode& guest = *Customers().SpawnCustom("cus_1021");
    BubblesNode& bubbles = guest.Bubbles();
};

TEST_F(Thoughts, OneAtATimeAndAWishStays) {
    // The text says that a game bubble is playing. It is logged when small talk is tried over a
    // wish.
    ExpectError("正在播放游戏气泡");
    // Each step goes on from the bubble the one before left, so their order matters. A word is
    // there after 3.3 seconds and gone by 3.7. The second word is checked 5.3 seconds after the
    // first began, which shows that the time starts again.
    const struct {
        const char* name;
        std::function<void()> happens;
        float seconds;
        Types shown;
    } kSteps[] = {
        {"a word", [&] { bubbles.ShowBubble_Chat("Chat_Wait1"); }, 3.3F, Types::ChatBubble},
        {"is over after a while", [] {}, 0.4F, Types::NoBubble},
        {"a word", [&] { bubbles.ShowBubble_Chat("Chat_Wait1"); }, 2, Types::ChatBubble},
        {"another one begins anew", [&] { bubbles.ShowBubble_Chat("Chat_Wait2"); }, 3.3F, Types::ChatBubble},
        {"a wish takes its place", [&] { bubbles.ShowBubble_PlayGame(nullptr, true, "pcgame_1002"); }, 9,
         Types::PlayGameBubble},
        {"and stays", [&] { bubbles.ShowBubble_Chat("Chat_Wait1"); }, 1, Types::PlayGameBubble},
        {"until it is tapped", [&] { bubbles.ClickGameBubble(); }, 0, Types::NoBubble},
        {"anger", [&] { bubbles.ShowBubble_Dispoint(1); }, 0.9F, Types::DisPointBubble},
        {"passes", [] {}, 0.2F, Types::NoBubble},
        {"the last word",
         [&] {
             bubbles.ShowBubble_NoLike("!");
             // Locked after the word is shown, so that HideBubble has no effect and 9 seconds
             // don't end it either.
             bubbles.SetLockBubble(true);
             bubbles.HideBubble();
         },
         9, Types::NotHaveLikeGameBubble},
        {"can't be followed", [&] { bubbles.ShowBubble_Chat("Chat_Wait1"); }, 1, Types::NotHaveLikeGameBubble},
    };
    for (const auto& step : kSteps) {
        SCOPED_TRACE(step.name);
        step.happens();
        Seconds(step.seconds);
        EXPECT_EQ(bubbles.BubbleState(), step.shown);
        // The nodes are found by the names of the enum values, so renaming either one breaks this.
        // NoBubble needs a node as well.
        EXPECT_TRUE(bubbles.GetNode().FindDeep(engine::EnumName(step.shown))->IsActive());
    }
}

TEST_F(Thoughts, WordsStayOnTheScreenWhereverHeWalks) {
    bubbles.ShowBubble_NoLike("Nothing for me here, so I'm off again.");
    const engine::Node& words = *bubbles.GetNode().FindDeep("NotHaveLikeGameBubble")->FindDeep("Body");
    const Rect view = engine::Camera::Main().View();
    const float middle = view.Min().x + view.width / 2;
    constexpr float kSwelling = 0.05F;
    // 0.4 from either side the text would reach over the edge if it stayed centred on him. The
    // middle comes again to see that it also finds its way back.
    for (const float x : {middle, view.Min().x + 0.4F, view.Min().x + view.width - 0.4F, middle}) {
        guest.GetNode().SetWorldPosition(Vec3(x, 0, 0));
        // Gives the bubble time to follow him before its place is read.
        Frames(2);
        const Rect seen = words.WorldRect();
        EXPECT_GE(seen.Min().x, view.Min().x - kSwelling) << x;
        EXPECT_LE(seen.Min().x + seen.width, view.Min().x + view.width + kSwelling) << x;
    }
}

TEST_F(Thoughts, SmallTalkGivesWayToAWishAndComesBack) {
    CustomerNode& neighbour = *Customers().SpawnCustom("cus_1001");
    guest.GetNode().SetWorldPosition(Vec3(0, 0, 0));
    // Close enough for the two bubbles to cover each other.
    neighbour.GetNode().SetWorldPosition(Vec3(0.1F, 0.1F, 0));
    bubbles.ShowBubble_Chat("Chat_Wait1");
    const auto& words = *bubbles.GetNode().GetBelow<SpokenBubble>();
    Seconds(0.5F);
    EXPECT_TRUE(words.IsSeen());
    neighbour.Bubbles().ShowBubble_PlayGame(nullptr, false, "pcgame_1001");
    Seconds(0.1F);
    EXPECT_FALSE(words.IsSeen());
    neighbour.Bubbles().ClickGameBubble();
    // Only 1.1 seconds have passed since the word began, less than it lasts, so it can come back.
    // At the last check it is 1.3, so it is hidden by the neighbour and hasn't simply run out.
    Seconds(0.5F);
    EXPECT_TRUE(words.IsSeen());
    neighbour.Bubbles().ShowBubble_NoLike("Nothing for me here.");
    Seconds(0.2F);
    EXPECT_FALSE(words.IsSeen()) << "and to somebody who tells why he leaves";
    EXPECT_TRUE(neighbour.GetNode().GetBelow<SpokenBubble>()->IsSeen());
}

TEST_F(Thoughts, TwoWhoSayTheSameAreReadOnce) {
    CustomerNode& other = *Customers().SpawnCustom("cus_1001");
    guest.GetNode().SetWorldPosition(Vec3(0, 0, 0));
    // 3 apart, so that a hidden bubble is due to the same words and not to a lack of room.
    other.GetNode().SetWorldPosition(Vec3(0, -3, 0));
    const auto isSeen = [](CustomerNode& who) { return who.GetNode().GetBelow<SpokenBubble>()->IsSeen(); };
    for (const char* const answer : {"Chat_Wait1", "Chat_Wait2"}) {
        bubbles.ShowBubble_Chat("Chat_Wait1");
        other.Bubbles().ShowBubble_Chat(answer);
        Seconds(0.5F);
        // Adds the two answers, so it doesn't matter which of the two is the one that stays.
        EXPECT_EQ(isSeen(guest) + isSeen(other), std::string_view(answer) == "Chat_Wait1" ? 1 : 2);
    }
}

TEST_F(Thoughts, HangLowerOverSomebodyWhoSitsBehindADesk) {
    Seconds(0.5F);
    for (const char* const pose : {"Front", "Back", "Front", "Idle"}) {
        guest.PlayAnim(pose);
        bubbles.ShowBubble_Chat("Chat_Wait1");
        // Read without a frame in between, so the bubble has to be lowered within the call that
        // shows it. Only Front lowers it, and the second Front shows that Back has not left it
        // stuck.
        EXPECT_EQ(bubbles.GetNode().Anchored().y < 0, pose == std::string("Front")) << pose;
    }
}

TEST_F(Thoughts, TheStaffsTapIsNotThePlayers) {
    std::string heard;
    struct Tutorial : quiet::Guide {
        void OnTouchGameBubble(std::string_view missing) const override { *heard += Format("player {} ", missing); }
        std::string* heard = nullptr;
    };
    api::StandIn<Tutorial> tutorial;
    tutorial.heard = &heard;
    bubbles.onClickGameBubble.Add(&bubbles, [&] { heard += "tap "; });
    bubbles.ShowBubble_PlayGame(nullptr, true, "pcgame_1002");
    bubbles.WangGuanClick();
    // The first tap has taken the wish away, so this one finds nothing and adds no second "tap".
    bubbles.WangGuanClick();
    EXPECT_EQ(std::exchange(heard, ""), "tap ");
    bubbles.ShowBubble_PlayGame(nullptr, true, "pcgame_1002");
    bubbles.ClickGameBubble();
    // The player's tap reaches the listeners first and the guide after them, with the game he
    // wished for. exchange empties the string, so each check sees only its own taps.
    EXPECT_EQ(std::exchange(heard, ""), "tap player pcgame_1002 ");
}

} // namespace
} // namespace cafe
