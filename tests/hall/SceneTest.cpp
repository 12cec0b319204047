/*
 * Tests the hall as a place: the bar and its line, the machines, where people may stand and walk,
 * and which room the camera rests on. Guests are sent in and frames pass until the hall has called
 * back, and the tests then compare the answers collected in strings, which also shows their order.
 * Since much of this takes an unknown number of frames, Until waits for a condition and gives up
 * after a bound.
 */
#include "../QuietCafe.h"
#include "HallWorld.h"

#include "core/events/HallEvents.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/templates/ComponentType.h"
#include "hall/decorations/HallDecController.h"
#include "hall/scene/HallCounterNode.h"
#include "ui/names/GameViewName.h"
#include "ui/names/GameViewSceneType.h"

namespace cafe {
namespace {

struct SceneTest : HallWorld {
    // Initialised after the base class, so the hall is already there when its counter is looked
    // up.
    HallCounterNode& counter = *HallSceneNode::GetNode<HallCounterNode>(HallDecorateTypeEnum::Counter);
    std::string served; // "1 yes, 2 no"

    void Ask(TestGuest& guest) {
        // The name is copied, because the guest may be gone by the time the answer comes.
        counter.UseDec(guest, {hall_.Get(), [this, name = guest.GetNode().Name()](bool isServed) {
                                   served += (served.empty() ? "" : ", ") + name + (isServed ? " yes" : " no");
                               }});
    }
    // The condition is looked at before the first frame and once more at the end, so a change in
    // the very last frame still counts.
    template <class F>
    bool Until(F condition, int frames = 600) {
        for (int i = 0; i < frames && !condition(); ++i) {
            Frames(1);
        }
        return condition();
    }
};

// ---- the bar

TEST_F(SceneTest, TheBarServesOneAfterTheOtherAndSendsWhoFindsNoRoomAway) {
    const int room = HallDecController::GetBarCounterQueueCountMax();
    for (int i = 1; i <= room + 1; ++i) {
        Ask(Guest(std::to_string(i)));
    }
    // No frame has passed yet: whoever finds the line full is told at once. With room for 5, the
    // sixth gets "6 no".
    EXPECT_EQ(served, Format("{} no", room + 1));
    EXPECT_EQ(HallDecController::GetCurrentBarCounterQueueCount(), room);

    EXPECT_TRUE(Until([&] { return served.ends_with("1 yes, 2 yes"); }));
    // Time enough for another guest to be served if a seat were wrongly given twice.
    Frames(300);
    EXPECT_TRUE(served.ends_with("1 yes, 2 yes")) << "both seats are taken: " << served;
    // Two have left for their seats and the third has moved from the line to the bar, so a line of
    // 5 would have 2 left.
    EXPECT_EQ(HallDecController::GetCurrentBarCounterQueueCount(), room - 3) << "the third stands at the bar";

    Hall_PC_Site& seat = *Seats().GetPC(1);
    seat.FinishUse(*seat.GetUseDecUser());
    EXPECT_TRUE(Until([&] { return served.ends_with("3 yes"); }));
}

TEST_F(SceneTest, WhoLeavesTheGameHoldsNobodyUp) {
    TestGuest &first = Guest("1"), &second = Guest("2"), &third = Guest("3"), &fourth = Guest("4");
    for (TestGuest* const guest : {&first, &second, &third, &fourth}) {
        Ask(*guest);
    }
    // The first has gone on to the bar, so only three of the four are counted in the line.
    ASSERT_TRUE(Until([&] { return counter.GetInQueueCount() == 3; }));
    first.GetNode().Destroy();  // at the bar
    second.GetNode().Destroy(); // at the head of the line
    // The two who left get no answer at all, neither yes nor no, and both seats go to the others.
    EXPECT_TRUE(Until([&] { return served == "3 yes, 4 yes"; })) << served;
}

// Stands for the café's main view.
struct TestView final : GameViewBase {
    void Opened() override {}
    void Closed() override {}

    FIELDS(TestView, GameViewBase)
};
COMPONENT(TestView);

TEST_F(SceneTest, APartWhoseNodeIsGoneFailsLikeARef) {
    std::string part = "seat";
    engine::Node& node = engine::Node::Make("Seat");
    // The string itself outlives the node here. The reference has to fail because of the node
    // alone.
    const PartRef<std::string> ref(part, node);
    EXPECT_EQ(*ref, "seat");
    node.Destroy();
    EXPECT_FALSE(ref);
    EXPECT_THROW(ref->clear(), std::exception);
}

TEST_F(SceneTest, InASmellyHallNobodyIsGivenASeat) {
    struct Vagrant : quiet::Customers {
        bool IsBegInScene() const override { return true; }
        engine::Routine OutBecauseBeg(Ref<engine::Node> guest) const override {
            guest->Get<IDecUser>()->PlayAnim("out");
            co_return;
        }
    };
    // Takes the place of the customers' side for as long as this object lives.
    const api::StandIn<Vagrant> vagrant;
    EXPECT_FALSE(HallDecController::IsSmelly()) << "nobody is in the hall";
    using engine::Doc;
    // The view needs a template before it can be loaded, and one with nothing but TestView is
    // enough for the hall to count as open.
    engine::Templates::Get().Add("GameView_Main", Doc::MakeMap({{"TestView", Doc::MakeMap({})}}));
    GameViewManager::Instance().GetOrLoad(GameViewName::GameView_Main)->OpenView();
    EXPECT_TRUE(HallDecController::IsSmelly());

    TestGuest& guest = Guest("1");
    Ask(guest);
    // The bar still answers yes, but the guest is shown out instead of being seated: "sits" is
    // missing from what he heard, and both seats stay free.
    EXPECT_TRUE(Until([&] { return served == "1 yes"; }));
    EXPECT_EQ(guest.heard, std::vector<std::string>{"out"});
    EXPECT_EQ(Seats().GetUseablePCs().size(), 2U);
}

// ---- lines

TEST_F(SceneTest, ALineMovesUpAndTellsEachOnce) {
    auto& line = *hall_->GetSimpleConsumes()[3]->Queue();
    // The line takes more guests than it has places to stand, so the fourth is accepted but not
    // yet sent anywhere.
    line.SetMaxQueue(4); // and three places
    std::string told;
    std::vector<TestGuest*> guests;
    for (const char* const name : {"a", "b", "c", "d"}) {
        guests.push_back(&Guest(name));
        const std::string who = name;
        // The first callback comes when he reaches a place in the line, the second when he leaves
        // it: plus if he was taken from the head, minus if he was taken out by name.
        EXPECT_TRUE(line.EnQueue(
            *guests.back(), {0,
                             {hall_.Get(), [&told, who] { told += who + " "; }},
                             {hall_.Get(), [&told, who](bool isServed) { told += who + (isServed ? "+ " : "- "); }}}));
    }
    EXPECT_FALSE(line.EnQueue(*guests[0])) << "twice";
    EXPECT_FALSE(line.EnQueue(Guest("e"))) << "full";
    Frames(10);
    EXPECT_EQ(told, "a b c ") << "there is no place for the fourth yet";
    EXPECT_EQ(line.DeQueue(*guests[1]), guests[1]);
    EXPECT_EQ(line.DeQueue(*guests[1]), nullptr);
    Frames(10);
    EXPECT_EQ(line.DeQueue(), guests[0]);
    Frames(10);
    // Taking out b gives "b-" and frees a place, so d arrives. Then a is taken from the head as
    // served. c moves up twice but is not announced again.
    EXPECT_EQ(told, "a b c b- d a+ ");
    EXPECT_EQ(line.IsQueueOf(*guests[2]), 0);
    EXPECT_EQ(line.IsQueueOf(*guests[3]), 1);
    guests[2]->GetNode().Destroy();
    // No frame passes in between: a guest whose node is gone is skipped as soon as somebody looks.
    EXPECT_EQ(line.Peek(), guests[3]);
}

TEST_F(SceneTest, AMachineSellsWhenItIsOwnedToOneAtATime) {
    const auto machines = hall_->GetSimpleConsumes(); // coffee, food, snacks, drinks
    EXPECT_EQ(machines[0]->GetFreeSite(), nullptr) << "not bought yet";
    auto* const site = machines[3]->GetFreeSite();
    ASSERT_NE(site, nullptr);
    TestGuest& guest = Guest();
    EXPECT_TRUE(site->StartUse(guest.GetNode()));
    // The site is taken even for the guest who has it already.
    EXPECT_FALSE(site->StartUse(guest.GetNode()));
    EXPECT_EQ(machines[3]->GetFreeSite(), nullptr);
    // He never finished his use, yet the site must not stay taken for ever.
    guest.GetNode().Destroy();
    EXPECT_EQ(machines[3]->GetFreeSite(), site) << "its guest has gone";

    int sold = 0;
    MEventCentre::AddListener<OnSoldCoffeeArgs>(MEventType::OnSoldCoffee, {hall_.Get(), [&](const auto&) { ++sold; }});
    Place("Dec_Coffeebar_1");
    auto* const coffee = machines[0]->GetFreeSite();
    ASSERT_NE(coffee, nullptr);
    coffee->StartUse(Guest().GetNode());
    coffee->FinishUse();
    // The second call finds nobody using the site and must not sell again.
    coffee->FinishUse();
    EXPECT_EQ(sold, 1);
}

// ---- places

TEST_F(SceneTest, PeopleStrollWhereTheyAreSeen) {
    const Vec3 door = hall_->GetHallEnterExitPos();
    EXPECT_NEAR(door.x, -2.62F, 0.01F);
    EXPECT_EQ(hall_->FindStaffPosition("staff_1003").size(), 6U);
    EXPECT_TRUE(hall_->FindStaffPosition("nobody").empty());
    // The points are random, so many are drawn. Strolling is allowed for x from -3.1 to 3.1 and y
    // from -4.7 to 2.4; the other kind of point must also avoid both lower corners.
    for (int i = 0; i < 500; ++i) {
        const Vec2 point = hall_->GetWanderPoint_Rand(), clear = hall_->GetWanderPoint_ScopeUI();
        EXPECT_TRUE((Rect{-3.1F, -4.7F, 6.2F, 7.1F}.Contains(point)));
        EXPECT_FALSE(std::abs(clear.x) > 2.2F && clear.y < -3.8F) << "below a button";
    }
}

TEST_F(SceneTest, FurnitureStandsInTheWayFromTheMomentItIsThere) {
    const auto& floor = *hall_->GetNode().GetBelow<engine::PathGrid>();
    const Vec2 place = hall_->FindNode(HallDecorateTypeEnum::Coffeebar)->GetNode().WorldPosition();
    EXPECT_TRUE(floor.IsFree(place));
    Place("Dec_Coffeebar_1");
    // The path grid needs a moment to take in what has been placed.
    Frames(2);
    EXPECT_FALSE(floor.IsFree(place));
}

TEST_F(SceneTest, InAFullHallAWayLeadsToEveryPostToAllRubbishAndToTheVipRoom) {
    for (int desk = 2; desk <= 6; ++desk) {
        Place(Format("Dec_Desk{}_1", desk));
    }
    Place("Dec_Coffeebar_1");
    Place("Dec_Foodcourt_1");
    Frames(2);
    std::vector<Vec3> places = hall_->GetRubbishPos();
    places.push_back(hall_->ExpatriatesIdle());
    places.push_back(hall_->GetNode().WorldPosition() + Vec3(3.15F, -2.6F));
    for (int role = 1002; role <= 1007; ++role) {
        std::ranges::copy(hall_->FindStaffPosition(Format("staff_{}", role)), std::back_inserter(places));
    }
    const auto& floor = *hall_->GetNode().GetBelow<engine::PathGrid>();
    for (const Vec2 place : places) {
        // The way has to end exactly at the place. One that stops at the nearest free spot would
        // not be empty either, so its last point is compared.
        const std::vector<Vec2> way = floor.FindPath(hall_->GetHallEnterExitPos(), place);
        EXPECT_TRUE(!way.empty() && way.back() == place) << place.x << ", " << place.y;
    }
}

TEST_F(SceneTest, LargerAreasAreDrawnMoreOften) {
    // In the last two rows the third number is not above the second, which leaves no area. The
    // result is 0 then and not a negative weight.
    struct {
        RandPointSetting area;
        int pow;
    } const cases[] = {
        {{{0, 0}, 0.5F, 1.5F, 0, 0.5F}, 5}, {{{0, 0}, 0, 2.5F, 0, 1}, 25}, {{{0, 0}, 0, 0.3F, 0, 0.1F}, 3},
        {{{0, 0}, 1, 1, 0, 1}, 0},          {{{0, 0}, 2, 1, 0, 1}, 0},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(each.area.GetPow(), each.pow);
    }
    for (int i = 0; i < 100; ++i) {
        const Vec2 point = cases[0].area.GetRandPoint();
        EXPECT_TRUE((Rect{-0.5F, 0, 2, 0.5F}.Contains(point)));
    }
}

// ---- the camera

struct TestRoom final : BaseSceneNode {
    GameViewSceneType ViewType() const override { return GameViewSceneType::VIPRoom; }
    void OnFocus() override { told += "+"; }
    void LoseFocust() override { told += "-"; }
    bool CanFocusThis() const override { return isOpen; }
    bool isOpen = true;
    std::string told;

    FIELDS(TestRoom, BaseSceneNode)
};

TEST_F(SceneTest, TheCameraComesToRestWhereThePlayerMayBe) {
    auto& here = engine::Node::Make("Here").Add<TestRoom>();
    auto& there = engine::Node::Make("There").Add<TestRoom>();
    there.GetNode().SetPosition(Vec2{6.4F, 0});
    // The way lists how far the move has come, from 0 for here to 1 for there. Here loses the
    // focus as soon as the move starts. Turning back or finding the other room closed gives it
    // back, "-+". Going over tells it a second time, "--", and the camera ends at 6.4.
    struct {
        const char* what;
        bool isOpen;
        std::vector<float> way;
        const char *here, *there;
        float camera;
    } const cases[] = {
        {"turned back", true, {0.5F, 0}, "-+", "", 0},
        {"closed", false, {1}, "-+", "", 0},
        {"gone over", true, {0.5F, 1}, "--", "+", 6.4F},
    };
    here.Focus();
    for (const auto& each : cases) {
        // Only this string is cleared. The other one stays empty until the last case, so its plus
        // is still there for the check at the end.
        here.told.clear();
        there.isOpen = each.isOpen;
        for (const float part : each.way) {
            BaseSceneNode::Move(&here, &there, part);
        }
        EXPECT_EQ(here.told, each.here) << each.what;
        EXPECT_EQ(there.told, each.there) << each.what;
        EXPECT_EQ(UIManager::UiCamera().GetNode().WorldPosition().x, each.camera) << each.what;
    }
    // Focus without a Move before it also has to take the focus from the other room.
    here.Focus();
    EXPECT_EQ(there.told, "+-") << "left with a leap";
}

} // namespace
} // namespace cafe
