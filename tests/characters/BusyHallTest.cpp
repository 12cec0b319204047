/*
 * Runs the hall for 3600 simulated seconds with random arrivals, taps, vanished guests and broken
 * seats, and checks its rules frame by frame. Each second Arrive, Tap and GoWrong stir things up,
 * then 60 frames pass with Watch after each, and ReadErrors goes through what was logged. The map
 * of seen guests lasts for the whole run, while the names of those sent away excuse errors for one
 * second only. At the end arrivals stop, and the hall has to empty and give back its seats and
 * queue places.
 */
#include "GuestsWorld.h"

#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/base/Random.h"
#include "hall/decorations/HallDecController.h"
#include "hall/scene/HallCounterNode.h"

#include <cmath>
#include <map>
#include <sstream>

namespace cafe {
namespace {

// An hour in a café where everything is open, everybody comes, and a lot goes wrong.
struct BusyHallTest : GuestsWorld {
    struct Seen {
        double came;
        Vec2 figure;
    };
    // Keyed by guest id and never erased, so its size at the end counts the guests who ever had a
    // figure.
    std::map<std::uint64_t, Seen> seen;
    std::vector<std::string> sentAway; // in this second
    engine::Random& chance = engine::Random::Get();

    template <class F>
    static void ForGuests(F call) {
        // Goes over a copy, because a call may destroy a guest or send him off and so change the
        // list. An empty Ref is skipped.
        for (const Ref<CustomerNode>& guest : std::vector(Customers().HallCustoms())) {
            if (guest) {
                call(*guest);
            }
        }
    }

    void Arrive() {
        // The queue holds back only the guests who come by publicity; the automatic ones below are
        // tried however long it is.
        const bool hasRoom = HallDecController::GetCurrentBarCounterQueueCount() <
                             HallDecController::GetBarCounterIgnoreAutoCustomerWhenQueueCount();
        if (hasRoom && chance.Int(0, 100) < 55) {
            Customers().SpawnCustom(Customers().GetRandCustomer_FromCanCome(), Condition::EnterByPublicity);
        }
        if (chance.Int(0, 100) < 8) {
            Customers().SpawnCustom(Customers().GetRandCustomer_FromCanCome(), Condition::AutoEnter);
        }
    }
    void Tap() {
        ForGuests([&](CustomerNode& guest) {
            if (guest.Bubbles().IsGameBubble() && chance.Int(0, 100) < 40) {
                guest.Bubbles().ClickGameBubble();
            }
        });
    }
    void GoWrong() {
        ForGuests([&](CustomerNode& guest) {
            const int fate = chance.Int(0, 2000);
            if (fate == 0) {
                guest.GetNode().Destroy();
            } else if (fate == 1) {
                // Noted before the change of state, so that the name is there for ReadErrors even
                // if the error comes at once.
                sentAway.push_back(guest.GetNode().Name());
                guest.SetBehaviourTransition_Bool(Condition::Exit);
            }
        });
        // Counts on from PC1, so the desks have to follow each other in the enum.
        const auto desk =
            static_cast<HallDecorateTypeEnum>(static_cast<int>(HallDecorateTypeEnum::PC1) + chance.Int(0, 6));
        const auto side = static_cast<HallPCOrientationEnum>(chance.Int(0, 2));
        // About one pick in twenty breaks a seat and the others mend one, so broken seats stay
        // few.
        if (chance.Int(0, 20) == 0) {
            HallPCController::Instance().SetIsDamaged(desk, side, true);
        } else {
            HallPCController::Instance().SetRepare(desk, side);
        }
    }

    // Only somebody who was sent away just as he got a seat may fail to reach it.
    void ReadErrors() {
        // A line has to end with the name of a guest sent away in this same second and the words
        // for being unable to use a decoration. Any other line fails.
        std::istringstream errors(TakeErrors());
        for (std::string line; std::getline(errors, line);) {
            const auto isHis = [&](const std::string& name) { return line.ends_with(name + "无法使用装饰"); };
            ASSERT_TRUE(std::ranges::any_of(sentAway, isHis)) << line;
        }
        sentAway.clear();
    }

    // Not only at its edge.
    static bool IsInFurniture(Vec2 place) {
        constexpr float kEdge = 0.06F;
        const auto* const floor = engine::Scene::Get().FindFirst<engine::PathGrid>();
        const auto isFree = [&](float x, float y) { return floor->IsFree(place + Vec2{x, y}); };
        // All five points have to be blocked: the place itself and four corners 0.06 away on both
        // axes. One free corner makes it an edge, and a place outside the floor isn't furniture at
        // all.
        return floor->GetNode().WorldRect().Contains(place) && !isFree(0, 0) && !isFree(kEdge, kEdge) &&
               !isFree(-kEdge, kEdge) && !isFree(kEdge, -kEdge) && !isFree(-kEdge, -kEdge);
    }

    // Nobody jumps, walks through furniture, waits for ever, or stands in somebody else.
    void Watch() {
        constexpr float kFastest = 0.08F; // of a frame: a step aside while he walks on
        std::vector<std::pair<Vec2, std::string>> waiting;
        ForGuests([&](CustomerNode& guest) {
            if (guest.RoleInstance() == nullptr) {
                return;
            }
            const Vec2 figure = guest.RoleInstance()->WorldPosition();
            // The first sight stores the present place, so way is 0 then; later frames measure
            // from the frame before. The time isn't touched again, which makes the 400 below a
            // limit on his whole stay.
            const auto [known, isNew] = seen.try_emplace(guest.Id(), Seen{Clock().Now(), figure});
            const float way = (figure - known->second.figure).Length();
            ASSERT_LE(way, kFastest) << guest.BehaviorState()->StateName() << " at " << figure.x << ", " << figure.y;
            known->second.figure = figure;
            // Stepping aside is let through, and so is standing still, where way is 0. Only real
            // walking has to keep out of furniture.
            const bool isWalking = guest.NavAgent()->IsMoving() && !guest.NavAgent()->IsStepping();
            ASSERT_FALSE(isWalking && way > 0 && IsInFurniture(figure)) << figure.x << ", " << figure.y;
            ASSERT_LT(Clock().Now() - known->second.came, 400) << guest.BehaviorState()->StateName();
            // Compares him with those found earlier in this frame, so each pair is measured once.
            if (guest.BehaviorState()->IsPlaying("GotoBarCounter") && guest.NavAgent()->IsIdle()) {
                for (const auto& [other, name] : waiting) {
                    ASSERT_GT((other - figure).Length(), 0.3F) << name << " and " << guest.ReadID();
                }
                waiting.emplace_back(figure, guest.ReadID());
            }
        });
    }
};

TEST_F(BusyHallTest, NobodyStandsForEverAndNoSeatStaysTaken) {
    for (int desk = 2; desk <= 6; ++desk) {
        Own(Format("Dec_Desk{}_1", desk));
        Own(Format("Dec_PC{}_1", desk));
    }
    for (const char* const counter : {"Coffeebar", "Foodcourt", "Snacks"}) {
        Own(Format("Dec_{}_1", counter));
    }
    constexpr int kSeconds = 3600;
    // A failed ASSERT leaves only the function or lambda it stands in, so both loops ask
    // HasFatalFailure before they go on.
    for (int second = 0; second < kSeconds && !HasFatalFailure(); ++second) {
        Arrive();
        Tap();
        GoWrong();
        for (int frame = 0; frame < 60 && !HasFatalFailure(); ++frame) {
            Frames(1);
            Watch();
        }
        ReadErrors();
    }
    // Automatic arrivals alone would give about 288, 8 in 100 over 3600 seconds, so 600 needs the
    // guests by publicity too.
    EXPECT_GT(seen.size(), 600U) << "the café should be full of life";

    // Nobody comes any more.
    for (int second = 0; second < 300 && !Customers().HallCustoms().empty(); ++second) {
        // A wish stays until it is tapped, so without this a guest could wait on it and never
        // leave.
        Tap();
        Seconds(1);
    }
    ForGuests([](const CustomerNode& guest) { ADD_FAILURE() << guest.BehaviorState()->StateName(); });
    // Guests destroyed in a seat or a queue never left in the ordinary way. A user or a count that
    // remains here means that such a place wasn't given back.
    for (const Ref<Hall_PC_Site>& seat : HallPCController::Instance().HallPCGroups()->GetAllPC()) {
        EXPECT_EQ(seat->GetUseDecUser(), nullptr) << seat->GetNode().Path();
    }
    for (HallSimpleConsumeNode* const counter : Hall().GetSimpleConsumes()) {
        EXPECT_EQ(counter->Queue()->Count(), 0);
        EXPECT_NE(counter->GetFreeSite(), nullptr);
    }
    EXPECT_EQ(HallDecController::GetCurrentBarCounterQueueCount(), 0);
}

} // namespace
} // namespace cafe
