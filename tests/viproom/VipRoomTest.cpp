/*
 * Plays the VIP room through from a saved game: buying it, furnishing it, guests who come for its
 * places, and its income. The fixture's constructor enters the hall and clears it of guests. Tests
 * that need a bought room then call Open, which writes the purchase and the pieces into the
 * records and begins again. A guest's state changes with game time, so the tests call one guest
 * with Visit and poll him with Await. A Ref to a guest turns empty once he is destroyed, so the
 * same handle tells both what he does and that he has left.
 */
#include "../game/SavedGame.h"

#include "characters/customers/CustomerController.h"
#include "characters/customers/CustomerFactory.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/GameSettings.h"
#include "core/MEventCentre.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/path/PathGrid.h"
#include "engine/scene/Scene.h"
#include "esports/series/ESportsMatchUserData.h"
#include "goods/use/UseGoodsOperation.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/income/PlaceAward.h"
#include "hall/scene/HallSceneNode.h"
#include "mainview/GameView_Main.h"
#include "startup/saves/UserDataModel.h"
#include "ui/GameViewManager.h"
#include "ui/names/GameViewName.h"
#include "viproom/VipRoomUserData.h"
#include "viproom/room/UnlockVipRoomPurchaseOperation.h"
#include "viproom/room/VIPRoomSceneNode.h"
#include "viproom/room/VIPRoomSeats.h"

namespace cafe {
namespace {

struct VipRoomTest : SavedGame {
    using Condition = CustomerBehaviorCondition;

    // The work is in a void method because gtest's ASSERT macros return from their function, which
    // a constructor doesn't allow. A failure here keeps the test body from running, while one in
    // the Begin that Open calls ends only Begin.
    VipRoomTest() { Begin(); }

    // Nobody comes but those whom a test calls, and nobody introduces himself.
    void Begin() {
        ASSERT_EQ(Enter(), "");
        CustomerController::Instance().StartScene(Room().GetNode());
        GameViewManager::Instance()
            .GetActive<GameView_Main>(GameViewName::GameView_Main)
            ->ToggleAutoEnterCustomer(false);
        Do("step 3");
        // Goes over a copy of the list, since destroying a guest may change the factory's own.
        for (const Ref<CustomerNode>& guest : std::vector(Customers().HallCustoms())) {
            guest->GetNode().Destroy();
        }
        Do("enter");
    }

    // Dereferenced unchecked, so the hall must have been entered. It is looked up at each call, so
    // nobody holds on to a room from before a later Begin.
    static VIPRoomSceneNode& Room() { return *VIPRoomSceneNode::GetInstance(); }
    static CustomerFactory& Customers() { return *GameFactoryManager::Find<CustomerFactory>(); }
    static HallDecorationUserData& Decorations() { return Record<HallDecorationUserData>(); }

    // Wins the needed series in the records, without a match being played. SetCompleteAllMatch
    // names no series, so the enrolment comes first.
    void WinSeries() {
        auto& matches = Record<ESportsMatchUserData>();
        matches.SetEnroll(VIPRoomSceneNode::kNeededSeries);
        matches.SetCompleteAllMatch();
    }
    // Bought, with these pieces beside the bar.
    void Open(std::initializer_list<const char*> pieces) {
        // The flag alone, without the purchase operation: no coins or cup are needed, and no bar
        // is put in either, which the test of the room without a bar relies on.
        Record<VipRoomUserData>().IsUnlock = true;
        // The qualified call takes the base class's SaveData, whatever the record's own class
        // declares under that name.
        Record<VipRoomUserData>().AnyUserData::SaveData();
        for (const char* const piece : pieces) {
            Use(piece);
        }
        Begin();
    }
    // Gives the piece first and then puts it to use. Tests also call this while a guest is seated,
    // to swap the piece under him.
    static void Use(const std::string& piece) {
        Decorations().AddDec(piece, false);
        UseHallDecOperation(piece).Use();
    }
    // The guest is picked at random from those who can come, so no test may count on who he is.
    Ref<CustomerNode> Visit() const {
        return Customers().SpawnCustom(Customers().GetRandCustomer_FromCanCome(), Condition::WantVIPRoom);
    }

    // Seconds until it is so; -1 when that takes too long.
    template <class F>
    float Await(F isSo, float longest = 90) const {
        // Looks before it steps, so what is already so gives 0, and what comes with the third step
        // gives about 0.3. The sum of tenths isn't exact in a float, so times are compared with a
        // tolerance. There is no look after the last step.
        for (float waited = 0; waited < longest; waited += 0.1F) {
            if (isSo()) {
                return waited;
            }
            Do("step 0.1");
        }
        return -1;
    }
    static std::string StateOf(const Ref<CustomerNode>& guest) {
        return guest ? guest->BehaviorState()->StateName() : "gone";
    }
    // Also false for a guest who is gone, so waiting for !IsSeated ends when he vanishes too; the
    // tests check afterwards what became of him.
    static bool IsSeated(const Ref<CustomerNode>& guest) { return StateOf(guest) == "UseVipConsume"; }
    // What he does there.
    static std::string Pose(const Ref<CustomerNode>& guest) { return guest->RoleTransAnimator()->StateName(); }
};

TEST_F(VipRoomTest, OpensOnceForACupAndCoins) {
    int opened = 0;
    MEventCentre::AddListener(MEventType::OnVipRoomUnlock_NoArgs, [&] { ++opened; });
    const std::int64_t price = GameDataManager::GameSetting().unlockviproom();
    // Taps twice in a row and returns the coins left, so that a second purchase would show in the
    // balance.
    const auto press = [&] {
        Do("tap Unlock");
        Answer("tap Unlock"); // an impatient finger
        Do("step 0.2");
        return Coins();
    };
    Do("tap ZoneRight");
    Do("step 1");
    // The difference may be negative: with a price of 1000 and 5000 coins it reads "+-4001", and
    // the goods command skips the one plus and takes the rest as a number.
    Do(Format("goods goods_gold +{}", price - 1 - Coins()));
    EXPECT_EQ(press(), price - 1) << "without the cup";
    WinSeries();
    EXPECT_EQ(press(), price - 1) << "a coin too few";
    EXPECT_FALSE(Record<VipRoomUserData>().IsUnlock);
    EXPECT_FALSE(Decorations().HasDecoration(VIPRoomSceneNode::kFirstBar));

    // On top of price - 1 this makes twice the price. The double tap could pay for two rooms, and
    // then 0 would be left instead of the price.
    Do(Format("goods goods_gold +{}", price + 1));
    EXPECT_EQ(press(), price);
    EXPECT_TRUE(Record<VipRoomUserData>().IsUnlock);
    EXPECT_EQ(opened, 1);
    EXPECT_EQ(Decorations().GetUsedDecoration(HallDecorateTypeEnum::BarcounterZone), VIPRoomSceneNode::kFirstBar);
    EXPECT_FALSE(Has("Unlock"));

    // There are coins enough for another, so the refusal can only come from the room being bought
    // already.
    UnlockVipRoomPurchaseOperation again;
    EXPECT_FALSE(again.Purchase());
    EXPECT_EQ(Coins(), price);
}

TEST_F(VipRoomTest, ARoomWithoutABarGetsItAtTheNextStart) {
    Open({});
    EXPECT_EQ(Decorations().GetUsedDecoration(HallDecorateTypeEnum::BarcounterZone), VIPRoomSceneNode::kFirstBar);
    EXPECT_FALSE(Decorations().FindDec(VIPRoomSceneNode::kFirstBar)->IsDelivering());
}

TEST_F(VipRoomTest, AGuestHasHisTurnAndGoesHome) {
    Open({"VIPDec_TV_1"});
    // Found after Open, whose Begin enters the hall anew; a pointer from before might belong to an
    // older scene.
    const auto* const seat = VIPRoomSceneNode::Find<VIPRoomTVGameNode>();
    const Ref<CustomerNode> guest = Visit();
    // Await gives -1 on a timeout, so "at least 0" means that it happened at all.
    ASSERT_GE(Await([&] { return IsSeated(guest); }), 0);
    EXPECT_TRUE(guest->GetNode().IsBelow(seat->GetNode()));
    EXPECT_TRUE(seat->IsPersonUse());
    EXPECT_NEAR(Await([&] { return !IsSeated(guest); }), 31, 0.3F); // UseTime, and a second for getting up
    EXPECT_FALSE(seat->IsPersonUse());
    EXPECT_EQ(StateOf(guest), "ExitHall");
    EXPECT_FALSE(guest->GetNode().IsBelow(seat->GetNode()));
    EXPECT_GE(Await([&] { return !guest; }), 0) << "he is still there";
}

TEST_F(VipRoomTest, AReplacedPieceKeepsItsGuest) {
    Open({"VIPDec_ArcadeLeft_1"});
    const auto* const seat = VIPRoomSceneNode::Find<VIPRoomArcadeVRGameNode>(
        [](const auto& place) { return place.CultivateType() == HallDecorateTypeEnum::ArcadeVRGameLeft; });
    const Ref<CustomerNode> guest = Visit();
    ASSERT_GE(Await([&] { return IsSeated(guest); }), 0);
    Do("step 10");
    // He is moved from the old piece to the new one, and his size in the world must survive the
    // change of parent.
    const Vec2 size = guest->GetNode().WorldScale();
    Use("VIPDec_ArcadeLeft_2");
    Do("step 0.2");
    ASSERT_TRUE(guest);
    // The seat stays the same object while its Instance is the new piece, so this shows that he
    // was carried over.
    EXPECT_TRUE(guest->GetNode().IsBelow(*seat->Instance()));
    EXPECT_EQ(Pose(guest), "Dance");                                         // what the new one is for
    // 30 seconds of use less the 10 before the swap and the 0.2 after it leave 19.8; a turn begun
    // afresh would take 30.
    EXPECT_NEAR(Await([&] { return Pose(guest) != "Dance"; }), 19.8F, 0.4F); // it is still the same turn
    Use("VIPDec_ArcadeLeft_3");                                              // while he gets up
    EXPECT_NEAR(Await([&] { return !IsSeated(guest); }), 1, 0.3F);
    ASSERT_TRUE(guest);
    EXPECT_EQ(guest->GetNode().WorldScale().x, size.x);
    EXPECT_FALSE(seat->IsPersonUse());
}

TEST_F(VipRoomTest, WhoFindsNothingToDoStrollsFourTimesAndGoes) {
    Open({});
    std::vector<Ref<CustomerNode>> guests{Visit(), Visit(), Visit()};
    std::map<std::uint64_t, bool> isWalking;
    std::map<std::uint64_t, int> ways;
    EXPECT_GE(Await([&] {
                  bool hasAnyWaited = false;
                  for (const Ref<CustomerNode>& guest : guests) {
                      if (StateOf(guest) == "GotoVIPRoom") {
                          hasAnyWaited = true;
                          // Stores whether he moves now and yields whether he moved at the last
                          // look, so each start counts once: still, moving, moving, still, moving
                          // makes 2. A guest not seen before counts as still.
                          const bool was = std::exchange(isWalking[guest->Id()], guest->NavAgent()->IsMoving());
                          ways[guest->Id()] += !was && isWalking[guest->Id()] ? 1 : 0;
                      }
                  }
                  // Each guest must have been seen in that state, or the first look, before anyone
                  // has reached it, would end the wait.
                  return !hasAnyWaited && ways.size() == guests.size();
              }),
              0);
    for (const auto& [guest, count] : ways) {
        // One way to the bar and four strolls.
        EXPECT_EQ(count, 5); // to the bar first
    }
    EXPECT_GE(
        Await([&] { return std::ranges::none_of(guests, [](const auto& guest) { return static_cast<bool>(guest); }); }),
        0);
}

// Whatever becomes of a guest, the next one finds the place free.
TEST_F(VipRoomTest, NoPlaceStaysTaken) {
    Open({"VIPDec_TV_1"});
    const auto* const seat = VIPRoomSceneNode::Find<VIPRoomTVGameNode>();
    const struct {
        const char* what;
        bool isSeated;
        std::function<void(CustomerNode&)> fate;
    } cases[] = {
        {"gone on his way", false, [](CustomerNode& guest) { guest.GetNode().Destroy(); }},
        {"called away on his way", false,
         [](CustomerNode& guest) { guest.SetBehaviourTransition_Bool(Condition::Exit); }},
        {"gone from his seat", true, [](CustomerNode& guest) { guest.GetNode().Destroy(); }},
        {"called away from his seat", true,
         [](CustomerNode& guest) { guest.SetBehaviourTransition_Bool(Condition::Exit); }},
    };
    // The cases share one room and one seat, so a place left taken by one guest would also spoil
    // the next case.
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        const Ref<CustomerNode> guest = Visit();
        // The place is already taken while he is on his way, so that is the moment to strike for a
        // guest who isn't seated yet.
        ASSERT_GE(Await([&] { return each.isSeated ? IsSeated(guest) : seat->IsPersonUse(); }), 0);
        each.fate(*guest);
        // A little more than the 31 seconds that a whole turn takes.
        EXPECT_GE(Await([&] { return !seat->IsPersonUse(); }, 35), 0);
        EXPECT_GE(Await([&] { return !guest; }), 0);
    }
}

TEST_F(VipRoomTest, WhereThereIsNoWayNobodyWaitsForEver) {
    Open({"VIPDec_TV_1"});
    auto* const seat = VIPRoomSceneNode::Find<VIPRoomTVGameNode>();
    // A fence around the only thing to do.
    const Vec2 middle = seat->GetNode().WorldPosition();
    // Offsets from the middle and sizes. The upper bar covers x from -1.8 to 1.8 and y from 1.5 to
    // 1.7, the right one x from 1.6 to 1.8 and y from -1.7 to 1.7, so they overlap at the corners
    // and leave no gap.
    for (const auto& [at, size] : {std::pair{Vec2{0, 1.6F}, Vec2{3.6F, 0.2F}},
                                   {Vec2{0, -1.6F}, Vec2{3.6F, 0.2F}},
                                   {Vec2{1.7F, 0}, Vec2{0.2F, 3.4F}},
                                   {Vec2{-1.7F, 0}, Vec2{0.2F, 3.4F}}}) {
        engine::Node& fence = engine::Node::Make("Fence", &Room().GetNode());
        fence.SetSize(size);
        fence.SetWorldPosition(Vec3(middle + at));
        fence.Add<engine::PathObstacle>();
    }
    // The fence went up after the hall was entered, so the hall has to be told before a guest
    // looks for a way.
    HallSceneNode::GetInstance()->FloorChanged();
    Do("step 0.1");
    const Ref<CustomerNode> guest = Visit();
    EXPECT_GE(Await([&] { return StateOf(guest) == "ExitHall"; }), 0);
    EXPECT_FALSE(seat->IsPersonUse());
    EXPECT_GE(Await([&] { return !guest; }), 0);
}

TEST_F(VipRoomTest, TheIncomeIsTakenOnce) {
    Open({"VIPDec_TV_1"});
    Do("enter");
    Do("tap ZoneRight");
    Do("step 1");
    // Ten minutes, which at two a minute make the 20 expected below.
    Do("clock +600");
    Do("step 15.1");
    // Both are read before the bubble is tapped, since taking the income changes them.
    const std::int64_t before = Count("goods_coin"), waits = Record<UserDataModel>().VIPPlaceAward.awardCount;
    EXPECT_EQ(waits, 20); // two pieces with one a minute each
    Do("tap Income/Bubble");
    Do("step 0.5");
    Do("tap Take");
    // A second tap that paid again would give 40 instead of 20.
    Answer("tap Take");
    Do("step 0.5");
    EXPECT_EQ(Count("goods_coin"), before + waits);
    EXPECT_EQ(Record<UserDataModel>().VIPPlaceAward.awardCount, 0);
    EXPECT_FALSE(Tap("Income/Bubble"));
}

} // namespace
} // namespace cafe
