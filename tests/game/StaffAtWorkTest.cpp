/*
 * Lets the staff work, rest and walk in a running hall and watches their places, animations and
 * bubbles, mostly by waiting with Within for a state to come or to stay away. The fixture stops
 * the stream of customers, so a test brings in its own guests or switches the stream on again. The
 * later tests follow the repairman, whose repairs are paid from a store of points that refills
 * with time. Several of them restart, close or kill the game midway and compare the seat, the
 * points and the shift afterwards.
 */
#include "StaffWorld.h"

#include "api/Staff.h"
#include "characters/special/SpecialCustomerNode.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "goods/GoodsFactory.h"
#include "hall/floor/DropAwardNode.h"
#include "hall/floor/RubbishNode.h"
#include "hall/scene/HallSceneNode.h"
#include "hall/street/OutsideController.h"
#include "startup/saves/GameDataSaveBufferHelper.h"

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

namespace cafe {
namespace {

struct StaffAtWorkTest : StaffWorld {
    StaffAtWorkTest() { View().ToggleAutoEnterCustomer(false); }

    // The behaviour may not be there right after the spawn, so up to a second is played until it
    // is. The result is null if it hasn't come by then.
    static Ref<SpecialCustomer_Overwrite_Template> Visit(const std::string& id) {
        const auto* const visitor = dynamic_cast<SpecialCustomerNode*>(Customers().SpawnSpecialCustom(id));
        Within(1, [&] { return visitor->BehaviourImplement() != nullptr; });
        return visitor->BehaviourImplement();
    }
    // A staff node exists even for somebody outside, so being inside is asked first; then he must
    // stand within 0.2 of the first position the scene gives for him.
    static bool IsAtPost(const std::string& id) {
        const Vec2 post = HallSceneNode::GetInstance()->FindStaffPosition(id).front();
        return Staff(id).IsInside() && (Staff(id).Place() - post).Length() < 0.2F;
    }
    static bool IsTalking(const std::string& id) {
        return Staff(id).IsInside() && Staff(id).Bubbles().BubbleState() == BubblesNode::Types::ChatBubble;
    }

    // The first seat is broken, and the player has sent for the repairman.
    void CallRepairman() const {
        // The half seconds between the steps give the mark and then the pop time to appear before
        // they are tapped.
        Do("cause breakdown");
        Do("step 0.5");
        Do("tap Mark");
        Do("step 0.5");
        Do("tap Man");
    }

    // Another process sends for him, and is killed when `isTime` says so, with everything written.
    template <class F>
    void KillDuringRepair(F isTime) {
        // The child process plays on the same saves and the parent waits for its death, then opens
        // the game from what the child has written. A failed assertion leaves only this helper,
        // with the game still closed, so the caller has to check for fatal failures.
        Close(); // no thread may be running at a fork
        const pid_t player = fork();
        ASSERT_GE(player, 0);
        if (player == 0) {
            Open();
            GameDataSaveBufferHelper::Start(std::chrono::milliseconds(0));
            CallRepairman();
            // 1800 frames, half a minute at 60 a second, are the limit for the moment to come.
            for (int frame = 0; frame < 60 * 30; ++frame) {
                engine::Engine::Get().Frame();
                if (isTime()) {
                    // SIGKILL can't be caught and runs no cleanup, so whatever should be on disk
                    // has to be written before it.
                    GameDataSaveBufferHelper::WriteAll();
                    raise(SIGKILL);
                }
            }
            // A child that missed its moment must not return into the test run of its parent. It
            // ends here without exit handlers, and its normal exit fails the signal check below.
            _exit(1);
        }
        int status = 0;
        ASSERT_EQ(waitpid(player, &status, 0), player);
        ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "its time never came";
        Open();
    }
};

TEST_F(StaffAtWorkTest, EachWorksOnShiftAndNotAtRest) {
    using IsDone = std::function<bool()>;
    // giveWork sets up the work and returns the question whether it is done. restsInside tells the
    // two kinds of rest apart: playing "Rest" in the hall, or leaving it.
    const struct {
        std::string id;
        std::function<IsDone()> giveWork;
        bool restsInside;
    } kRoles[] = {
        {kAdmin,
         [] {
             // The guest must first ask with his bubble; otherwise its absence would look like
             // finished work.
             const Ref<CustomerNode> guest = Customers().SpawnCustom(Customers().GetRandCustomer_FromCanCome(),
                                                                     CustomerBehaviorCondition::EnterByPublicity);
             EXPECT_TRUE(Within(30, [&] { return guest->Bubbles().IsGameBubble(); }));
             return [guest] { return !guest->Bubbles().IsGameBubble() && IsDoing(kAdmin, "WorkLoop"); };
         },
         true},
        {kCleaner,
         [] {
             // A Ref turns false once its node is gone, so this is done only if both pieces are
             // seen picked while both still exist. They lie about 0.8 apart, and the second must
             // be picked before the first vanishes.
             RubbishNode::CreateRubbish(Vec2{-2, 1.6F});
             const Ref<RubbishNode> first = RubbishNode::All().back();
             RubbishNode::CreateRubbish(Vec2{-1.5F, 1});
             const Ref<RubbishNode> near = RubbishNode::All().back();
             return [first, near] { return first && first->WasPicked() && near && near->WasPicked(); };
         },
         false},
        {kAttendant, [] { return [] { return IsDoing(kAttendant, "Work"); }; }, false},
        {kSalesperson,
         [] {
             EXPECT_FALSE(api::Staff::Get().IsSalespersonWorking());
             return [] {
                 return api::Staff::Get().IsSalespersonWorking() && IsDoing(kSalesperson, "WorkLoop") &&
                        IsAtPost(kSalesperson);
             };
         },
         false},
        {kCashier,
         [this] {
             const Ref<DropAward> payment =
                 GoodsFactory::CreateDropAwardInstance(DropAbleAwardType::Coins, 777, {1, 0});
             // The purse is read when the work is given. Other income may be added, so at least
             // 777 more is asked for, along with the payment being gone.
             return [this, payment, before = Coins()] { return !payment && Coins() >= before + 777; };
         },
         false},
        {kGuard,
         [] {
             const auto vagrant = Visit("special_cus_2004");
             return [vagrant] { // he doesn't go by himself while the guard stands beside him
                 return vagrant && vagrant->HasExit() &&
                        (Vec2(vagrant->GetGameObject()->WorldPosition()) - Staff(kGuard).Place()).Length() < 2;
             };
         },
         true},
    };
    for (const auto& role : kRoles) {
        SCOPED_TRACE(role.id);
        Hire(role.id);
        SendToRest(role.id);
        Do("step 1");
        // The work is given only after he has settled into his rest, so that nothing begun on
        // shift can count. For eight seconds it must stay undone, and after the call to work it
        // must get done.
        ASSERT_TRUE(
            Within(20, [&] { return role.restsInside ? IsDoing(role.id, "Rest") : !Staff(role.id).IsInside(); }));
        const IsDone isDone = role.giveWork();
        EXPECT_FALSE(Within(8, isDone));
        SendToWork(role.id);
        EXPECT_TRUE(Within(30, isDone));
        // Back to rest, so that he isn't on shift while the next role is tried.
        SendToRest(role.id);
    }
}

TEST_F(StaffAtWorkTest, TheyGreetAndSayGoodbyeOnceAShift) {
    // Hire isn't used here, as it plays a second of its own. Counted from the order, the greeting
    // comes between the fourth and the sixth second.
    Do("cause " + kSalesperson);
    EXPECT_FALSE(Within(4, [] { return IsTalking(kSalesperson); }));
    EXPECT_TRUE(Within(2, [] { return IsTalking(kSalesperson); }));
    Do("step 4");
    // Once the greeting has faded, ten seconds at the post without another word show that it isn't
    // repeated.
    EXPECT_FALSE(Within(10, [] { return IsTalking(kSalesperson) || !IsAtPost(kSalesperson); }));

    SendToRest(kSalesperson);
    // The goodbye comes two to four seconds after the shift ends, and only then does he have to be
    // gone.
    EXPECT_FALSE(Within(2, [] { return IsTalking(kSalesperson); }));
    EXPECT_TRUE(Within(2, [] { return IsTalking(kSalesperson); }));
    EXPECT_TRUE(Within(10, [] { return !Staff(kSalesperson).GetNode().IsActive(); }));
}

TEST_F(StaffAtWorkTest, WhoseRestEndsOnTheWayOutComesBack) {
    for (const auto side : {HallPCOrientationEnum::Top, HallPCOrientationEnum::Bottom}) {
        Seats().SetIsDamaged(HallDecorateTypeEnum::PC1, side, true); // no seat calls for him
    }
    Hire(kAttendant);
    ASSERT_TRUE(Within(15, [] { return IsAtPost(kAttendant); }));
    SendToRest(kAttendant);
    // His rest is taken back when he has left his post but may not yet be outside, so he has to
    // turn round.
    ASSERT_TRUE(Within(5, [] { return !IsAtPost(kAttendant); }));
    SendToWork(kAttendant);
    Do("step 2");
    EXPECT_TRUE(Within(25, [] { return IsAtPost(kAttendant); }));
}

TEST_F(StaffAtWorkTest, NobodyGlides) {
    View().ToggleAutoEnterCustomer(true);
    std::map<std::string, int> frames{{kCleaner, 0}, {kAttendant, 0}, {kSalesperson, 0}, {kGuard, 0}, {kCashier, 0}};
    for (const auto& [id, count] : frames) {
        Hire(id);
    }
    Do("cause rubbish");
    Do("cause special_cus_2001");
    for (int frame = 0; frame < 170 * 60; ++frame) { // a shift, a rest, and the way back in
        engine::Engine::Get().Frame();
        for (auto& [id, count] : frames) {
            const engine::Animator& figure = *Staff(id).RoleTransAnimator();
            const bool walks = figure.StateName().starts_with("Move") && figure.GetFloat("moveSpeed") > 0;
            // Counts frames in a row in which the agent moves without a walking animation; one
            // good frame resets it. Five in a row pass, about 0.08 seconds at 60 a second, for the
            // change between animations, and the sixth fails.
            count = Staff(id).NavAgent()->IsMoving() && !walks ? count + 1 : 0;
            ASSERT_LT(count, 6) << id << " " << figure.StateName() << " in frame " << frame;
        }
    }
}

TEST_F(StaffAtWorkTest, TheGuardLeavesTheHarmlessAloneButWaitsWithHisRest) {
    Hire(kGuard);
    const auto guide = Visit("special_cus_2002");
    Do("step 2");
    SendToRest(kGuard);
    // The record says rest already, but the guard's own behaviour stays on shift while the
    // harmless guest is in the hall.
    EXPECT_FALSE(Within(10, [] { return !IsOnShift(kGuard) || !IsAtPost(kGuard); }));

    // Somebody whom he chases is gone at a stroke.
    const auto vagrant = Visit("special_cus_2004");
    ASSERT_TRUE(Within(20, [] { return !IsAtPost(kGuard); }));
    // Destroyed without an exit, the vagrant leaves the guard in the middle of a chase. The guide
    // has to be sent off as well, since his presence holds up the rest.
    vagrant->GetGameObject()->Destroy();
    guide->SetExit();
    EXPECT_TRUE(Within(15, [] { return IsAtPost(kGuard) && IsDoing(kGuard, "Rest"); }));
}

TEST_F(StaffAtWorkTest, TheyGoOnWhenTheirWorkIsTakenOrTheHallIsRefurnished) {
    for (const std::string& id : {kAdmin, kCleaner, kCashier}) {
        Hire(id);
    }
    const Ref<StaffNode> admin = Staff(kAdmin);
    // The desk point receives both a coin drop and rubbish before the furniture changes, while the
    // other two pieces lie elsewhere and are taken away by hand.
    const Vec2 bar = admin->Place(), desk{2.24F, -3.3F};
    const Ref<DropAward> taken = GoodsFactory::CreateDropAwardInstance(DropAbleAwardType::Coins, 5, {1, -2});
    const Ref<DropAward> buried = GoodsFactory::CreateDropAwardInstance(DropAbleAwardType::Coins, 5, desk);
    RubbishNode::CreateRubbish(Vec2{0, -1});
    RubbishNode::CreateRubbish(desk);
    const Ref<RubbishNode> swept = RubbishNode::All().front(), left = RubbishNode::All().back();
    Do("step 1");
    dynamic_cast<DropAwardNode&>(*taken).PickUp();
    swept->PickRubbish(true);
    for (const char* const piece : {"Dec_Counter_2", "Dec_Desk2_1", "Dec_Desk3_1", "Dec_Desk6_1"}) {
        Own(piece);
    }
    // Cashier and cleaner must lose their first targets without getting stuck, and still clear
    // what lies at the desk point.
    EXPECT_TRUE(Within(25, [&] { return !buried && !left; }));
    // The Ref would be false if her node had been destroyed along with the replaced counter. She
    // must also stand where she stood before.
    ASSERT_TRUE(admin) << "she went with the old counter";
    EXPECT_LT((admin->Place() - bar).Length(), 0.01F);
}

// ---- the repairman

TEST_F(StaffAtWorkTest, ARepairTakesHimAndAPoint) {
    CallRepairman();
    EXPECT_TRUE(Has("StackPop_StaffInfo")) << "where he is hired";
    Do("restart");
    Do("enter");
    Hire(kRepairman);
    // He is hired now, but the store is empty, so the order doesn't set him to work. The 1300
    // seconds added below bring two points.
    CallRepairman();
    EXPECT_FALSE(Staff(kRepairman).IsWorking()) << "a new café has no points";
    Do("enter");
    Do("clock +1300");
    CallRepairman();
    ASSERT_EQ(Points().CurrentValue, 2);

    // A second order on his way doesn't take him from the first.
    bool wasDiverted = false;
    // The callback would run if he took this order, so the flag has to stay false until the first
    // seat is whole.
    GameFactoryManager::Find<StaffFactory>()->CreateStaffRepareMan({0, 0}, {[&] { wasDiverted = true; }}, {});
    ASSERT_TRUE(Within(15, [] { return IsDoing(kRepairman, "Work"); }));
    const Hall_PC_Site& seat = *Seats().GetPC(1);
    EXPECT_LT((Staff(kRepairman).Place() - seat.GetReparingPos()).Length(), 0.3F);
    // The repair itself takes between 5.5 and 6.5 seconds from the start of his work animation,
    // and one of the two points is gone after it.
    EXPECT_FALSE(Within(5.5, [&] { return !IsBroken(seat); }));
    EXPECT_TRUE(Within(1, [&] { return !IsBroken(seat); }));
    EXPECT_FALSE(wasDiverted);
    EXPECT_EQ(Points().CurrentValue, 1);

    // On his way out he turns round, and he works on while the player is in the street.
    Seats().SetIsDamaged(HallDecorateTypeEnum::PC1, HallPCOrientationEnum::Bottom, true);
    // Seat 2 is the bottom side of the same desk. It is ordered directly, without the pop, and
    // uses up the last point.
    Seats().CallRepairman(*Seats().GetPC(2)->GetRepareDamage());
    OutsideController::Instance().OpenOutView();
    EXPECT_TRUE(Within(20, [] { return !IsBroken(*Seats().GetPC(2)); }));
    EXPECT_TRUE(Within(15, [] { return !Staff(kRepairman).IsInside(); }));
    EXPECT_EQ(Points().CurrentValue, 0);
}

TEST_F(StaffAtWorkTest, ARepairFromAFullStoreComesBackThoughTheGameIsClosed) {
    Hire(kRepairman);
    Do("clock +100000");
    Do("step 0.1");
    const float all = Points().CurrentValue;
    EXPECT_EQ(all, Points().GetRecoverMax());
    CallRepairman();
    ASSERT_TRUE(Within(25, [] { return !IsBroken(*Seats().GetPC(1)); }));
    Do("step 0.1");
    EXPECT_EQ(Points().CurrentValue, all - 1);

    // The cycle is read while the game is open. Starting the closed game one cycle later must
    // bring back the one point spent, up to the full store again.
    const auto cycle = static_cast<int>(Points().GetRecoverCycle());
    Close();
    options.begins = *options.begins + cycle;
    Open();
    Do("step 0.1");
    EXPECT_EQ(Points().CurrentValue, all);
}

TEST_F(StaffAtWorkTest, TheOpenPopSeesARepairComeBack) {
    Hire(kRepairman);
    Do("cause breakdown");
    Do("step 0.5");
    Do("tap Mark");
    Do("step 0.5");
    // Each round adds one recovery cycle, and the step of over a second lets the open pop catch
    // up. The line about the next point shows at 0/2 and 1/2 and is gone at 2/2.
    for (const int count : {0, 1, 2}) {
        EXPECT_TRUE(Has(Format("{}/2", count)));
        EXPECT_EQ(Has("后 +1"), count < 2);
        Do(Format("clock +{}", Points().GetRecoverCycle()));
        Do("step 1.1");
    }
}

// Four desks, everybody new at work, no films: most seats earn.
TEST_F(StaffAtWorkTest, RepairsKeepPaceWithWear) {
    for (int desk = 1; desk <= 4; ++desk) {
        Own(Format("Dec_Desk{}_1", desk));
        Own(Format("Dec_PC{}_1", desk));
    }
    std::vector<Hall_PC_Site*> seats = Seats().GetUseablePCs();
    ASSERT_EQ(seats.size(), 8);
    // The eight seats start with 0, 30, 60 and so on up to 210 uses, so that they don't wear out
    // together.
    for (std::size_t i = 0; i < seats.size(); ++i) { // as if the café had been open for a while
        const HallPCDamagedInfo wear = seats[i]->GetRepareDamage()->GetDamagedInfo();
        Seats().SetUseTimes(wear.type, wear.orientation, static_cast<int>(30 * i));
    }
    for (const std::string& id : {kAdmin, kCleaner, kAttendant, kSalesperson, kRepairman, kCashier}) {
        Hire(id);
    }
    View().ToggleAutoEnterCustomer(true);
    constexpr int kLooks = 180;
    int broken = 0;
    for (int look = 0; look < kLooks; ++look) {
        Do("step 15");
        for (Hall_PC_Site* const seat : seats) {
            broken += IsBroken(*seat);
            // A new order waits until no repairman is under way and a whole point is there, so one
            // seat is ordered at a time.
            if (IsBroken(*seat) && Seats().ReparingStaff() == nullptr && Points().CurrentValue >= 1) {
                Seats().CallRepairman(*seat->GetRepareDamage());
            }
        }
    }
    // 180 looks at 8 seats, 15 seconds apart, make 1440 samples over 45 minutes. Fewer than 720
    // may find a broken seat, but at least one must, or wear would not have been tested.
    EXPECT_GT(broken, 0);
    EXPECT_LT(broken, kLooks * std::ssize(seats) / 2);
}

TEST_F(StaffAtWorkTest, AnEndInTheMiddleOfShiftAndRepairCostsNothing) {
    Hire(kRepairman);
    Hire(kCashier);
    StaffModel::SetAddepareManCount(1);
    const std::int64_t shiftEnd = Entry(kCashier).Skill.benefitEndTimestamp;
    // Both ways of ending are tried with the same single point. The broken-off repair must leave
    // the seat broken and the point unspent, which is why the second round, and the full repair
    // after it, can still be ordered.
    for (const bool isClosed : {false, true}) {
        SCOPED_TRACE(isClosed);
        CallRepairman();
        ASSERT_TRUE(Within(15, [] { return IsDoing(kRepairman, "Work"); }));
        if (isClosed) {
            Start();
        } else {
            Do("restart");
        }
        Do("enter");
        Do("step 2");
        EXPECT_TRUE(IsBroken(*Seats().GetPC(1)));
        EXPECT_EQ(Points().CurrentValue, 1);
        EXPECT_EQ(Entry(kCashier).Skill.benefitEndTimestamp, shiftEnd);
        EXPECT_TRUE(Has("Staff_" + kCashier));
    }
    CallRepairman();
    EXPECT_TRUE(Within(25, [] { return !IsBroken(*Seats().GetPC(1)); }));
}

TEST_F(StaffAtWorkTest, AfterAKillTheShiftGoesOnAndAPointIsGoneOnlyForAWholeSeat) {
    Hire(kRepairman);
    Hire(kCashier);
    StaffModel::SetAddepareManCount(1);
    // A copy, since the game is closed and opened again before the comparison.
    const StaffSkill shift = Entry(kCashier).Skill;
    // The kills fall when he has come in, when he is at work, and as soon as the seat is whole.
    const std::array<bool (*)(), 3> moments{[] { return Staff(kRepairman).IsInside(); },
                                            [] { return IsDoing(kRepairman, "Work"); },
                                            [] { return !IsBroken(*Seats().GetPC(1)); }};
    for (std::size_t moment = 0; moment < moments.size(); ++moment) {
        SCOPED_TRACE(moment);
        ASSERT_NO_FATAL_FAILURE(KillDuringRepair(moments[moment]));
        Do("step 2");
        const bool isBroken = IsBroken(*Seats().GetPC(1));
        // The first two kills must leave the seat broken. After the last either state will do, as
        // long as the point matches it: 1 with a broken seat, 0 with a whole one.
        EXPECT_TRUE(isBroken || moment == moments.size() - 1);
        EXPECT_EQ(Points().CurrentValue, isBroken ? 1 : 0);
        EXPECT_FALSE(Staff(kRepairman).IsInside());
        EXPECT_EQ(Entry(kCashier).Skill.benefitEndTimestamp, shift.benefitEndTimestamp);
        EXPECT_EQ(Entry(kCashier).Skill.benefitEndCD, shift.benefitEndCD);
        EXPECT_TRUE(IsOnShift(kCashier));
    }
}

} // namespace
} // namespace cafe
