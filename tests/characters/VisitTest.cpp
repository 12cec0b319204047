/*
 * Plays whole visits in a running hall and checks what each guest goes through until he is gone.
 * Visit steps the world frame by frame, writes down each change of state, answers wishes with a
 * tap and finally checks that the seats are free. The table test runs its visits one after another
 * in the same hall, so it puts computers, queue and smell back in order before each of them. The
 * other two tests stop at the wish itself and look at the game that is wanted and at its picture.
 */
#include "../QuietCafe.h"
#include "GuestsWorld.h"

#include "core/events/HallEvents.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/templates/ComponentType.h"
#include "goods/drops/DropAward.h"
#include "hall/decorations/HallDecController.h"
#include "hall/games/HallPCGamePurchaseOperation.h"
#include "hall/scene/HallCounterNode.h"

#include <ranges>

namespace cafe {

COMPONENT(TestMainView);

namespace {

struct VisitTest : GuestsWorld {
    // Runs on from visit to visit, so whoever compares it sets it to zero first.
    int announced = 0;
    // Holds the words of the last refusal, for the bubble and its guest are gone by the time a
    // test compares them.
    std::string lastWord;

    VisitTest() {
        MEventCentre::AddListener<OnReceivingCustomerArgs>(MEventType::OnReceivingCustomer,
                                                           {[this](const OnReceivingCustomerArgs&) { ++announced; }});
    }

    // All states that he goes through, with a tap on each wish.
    std::string Visit(const std::string& id, Condition why, const std::function<void(CustomerNode&)>& atWish = {}) {
        // The reference turns false when the guest's node is destroyed, and that ends the loop
        // below.
        const Ref<CustomerNode> guest = Customers().SpawnCustom(id, why);
        // Starting from "Born" keeps that state out of the list, which so begins with the first
        // state after it.
        std::string states, last = "Born";
        // Two minutes at 60 frames a second, 7200 frames, are the limit for one visit.
        for (int frame = 0; frame < 120 * 60 && guest; ++frame) {
            if (StateOf(guest) != last) {
                last = StateOf(guest);
                states += last + " ";
            }
            // While he walks the bubble moves with him, and a tap is aimed at one point of the
            // screen, so it waits until he stands.
            if (guest->Bubbles().IsGameBubble() && !guest->NavAgent()->IsStepping()) {
                if (atWish) {
                    // Comes before the tap, so that a case can break the computer or call him away
                    // while the wish is still open.
                    atWish(*guest);
                }
                TapWish(*guest);
                EXPECT_FALSE(guest->Bubbles().IsGameBubble());
            }
            if (guest->Bubbles().BubbleState() == BubblesNode_BulbleTypes::NotHaveLikeGameBubble) {
                lastWord =
                    guest->Bubbles().GetNode().FindDeep("NotHaveLikeGameBubble")->GetBelow<engine::Text>()->GetText();
            }
            Frames(1);
        }
        // A guest who is still here has used up the time, and the message names the state he is
        // stuck in.
        EXPECT_FALSE(guest) << "stands for ever in " << last;
        // Whoever leaves must free his seat, or the next guest would find it taken.
        for (Hall_PC_Site* const seat : HallPCController::Instance().HallPCGroups()->GetAllPC() | Seats) {
            EXPECT_EQ(seat->GetUseDecUser(), nullptr);
        }
        return states;
    }
    // Turns the references into plain pointers, so that the loops can name the seat's type.
    static constexpr auto Seats = std::views::transform([](const Ref<Hall_PC_Site>& seat) { return seat.Get(); });
    static void Break(CustomerNode& guest) {
        // The cast gives null unless he is using a PC seat, so call this only for a guest who sits
        // at one, as he does when he wishes for a game.
        dynamic_cast<Hall_PC_Site*>(guest.GetUsingDec())->GetRepareDamage()->GetDamagedInfo().SetDamaged();
    }
};

TEST_F(VisitTest, EveryKindOfVisitEndsAtTheDoor) {
    // Answers by a switch whether there is a beggar, but hands the leaving itself on to the real
    // code, so that the guest truly walks out.
    struct Vagrant : quiet::Customers {
        bool IsBegInScene() const override { return isThere; }
        engine::Routine OutBecauseBeg(Ref<engine::Node> guest) const override { return real.OutBecauseBeg(guest); }
        // Bound once, while the object is being built, so it is whatever Get() gave at that
        // moment.
        const api::Customers& real = Get();
        bool isThere = false;
    };
    api::StandIn<Vagrant> vagrant;
    const auto smell = [&](bool isThere) { vagrant.isThere = isThere; };
    QueueUpNode& line =
        *HallSceneNode::GetNode<HallCounterNode>(HallDecorateTypeEnum::Counter)->GetNode().GetBelow<QueueUpNode>();
    // Remembered because one case sets the limit to 0, and each round has to start from the usual
    // one.
    const int room = line.MaxQueue();
    // In states each name is followed by a space, as Visit writes them. The text in says is only
    // the beginning of the words, and an empty one demands that nothing was said.
    const struct {
        const char* name;
        const char* who;
        Condition why;
        std::function<void()> before;
        std::function<void(CustomerNode&)> atWish;
        const char* states;
        int announced;
        const char* says;
    } kVisits[] = {
        {"plays",
         "cus_1021",
         Condition::EnterByPublicity,
         {},
         {},
         "GotoBarCounter GotoPC UsePc UseSimpleConsume ExitHall ",
         1,
         ""},
        {"wants a game that isn't there",
         "cus_1026",
         Condition::EnterByPublicity,
         {},
         {},
         "GotoBarCounter GotoPC UsePc UseSimpleConsume ExitHall ",
         1,
         "没有"},
        {"sits at a broken computer",
         "cus_1021",
         Condition::EnterByPublicity,
         {},
         &Break,
         "GotoBarCounter GotoPC UsePc UseSimpleConsume ExitHall ",
         0,
         "电脑坏了"},
        {"is called away from his seat",
         "cus_1021",
         Condition::EnterByPublicity,
         {},
         [](CustomerNode& guest) { guest.SetBehaviourTransition_Bool(Condition::Exit); },
         "GotoBarCounter GotoPC UsePc ExitHall ",
         0,
         ""},
        {"comes by himself",
         "cus_1021",
         Condition::AutoEnter,
         {},
         {},
         "AutoEnterConside UseSimpleConsume Wander ExitHall ",
         0,
         ""},
        {"finds the line full",
         "cus_1021",
         Condition::EnterByPublicity,
         [&] { line.SetMaxQueue(0); },
         {},
         "GotoBarCounter UseSimpleConsume Wander ExitHall ",
         0,
         ""},
        {"can't stand the smell",
         "cus_1021",
         Condition::EnterByPublicity,
         [&] { smell(true); },
         {},
         "GotoBarCounter ExitHall ",
         0,
         ""},
        {"wants a VIP room that isn't there",
         "cus_1021",
         Condition::WantVIPRoom,
         {},
         {},
         "GotoVIPRoom ExitHall ",
         0,
         ""},
    };
    for (const auto& visit : kVisits) {
        SCOPED_TRACE(visit.name);
        // One case leaves a damaged computer behind, and the next guest might sit down at it.
        for (Hall_PC_Site* const seat : HallPCController::Instance().HallPCGroups()->GetAllPC() | Seats) {
            const HallPCDamagedInfo& wear = seat->GetRepareDamage()->GetDamagedInfo();
            HallPCController::Instance().SetRepare(wear.type, wear.orientation);
        }
        line.SetMaxQueue(room);
        smell(false);
        if (visit.before) {
            // Has to follow the resets above, which would otherwise undo what the case prepares,
            // such as the limit of 0.
            visit.before();
        }
        announced = 0;
        lastWord.clear();
        // Visit returns after the guest has left or the time is up, so the counter and the words
        // compared below are complete.
        EXPECT_EQ(Visit(visit.who, visit.why, visit.atWish), visit.states);
        EXPECT_EQ(announced, visit.announced);
        EXPECT_TRUE(lastWord.starts_with(visit.says)) << lastWord;
        // Any text starts with an empty one, so the line above proves nothing for a silent visit.
        // This one does: there must be no words exactly when none are expected.
        EXPECT_EQ(lastWord.empty(), *visit.says == '\0');
    }
    // Looked at once for all visits together; a single drop is enough.
    EXPECT_FALSE(DropAward::All().empty()) << "nobody has paid";
}

TEST_F(VisitTest, AtMostFourWaitForGamesThatTheCafeDoesntHave) {
    // Five desks with a computer each, numbers 2 to 6, join those of the first hall, as eight
    // guests are to sit and wish.
    for (int desk = 2; desk <= 6; ++desk) {
        Own(Format("Dec_Desk{}_1", desk));
        Own(Format("Dec_PC{}_1", desk));
    }
    Frames(5);
    std::vector<Ref<CustomerNode>> guests;
    for (int i = 0; i < 8; ++i) {
        guests.push_back(
            Customers().SpawnCustom("cus_1026", Condition::EnterByPublicity)); // likes nothing that we have
        // The guests come four seconds apart and not in one crowd.
        Seconds(4);
    }
    int missing = 0;
    for (const Ref<CustomerNode>& guest : guests) {
        // Asserted, not just expected, for without a wish there is no game to ask about below.
        ASSERT_TRUE(Until([&] { return guest->Bubbles().IsGameBubble(); }, 60)) << "he would sit there for ever";
        // With 8 guests and 4 missing games the other 4 have to wish for something that is already
        // bought, although they don't like it.
        missing += GameDataManager::Record<PcGameUserData>().IsPurchased(guest->HopeGameID()) ? 0 : 1;
    }
    EXPECT_EQ(missing, 4);
}

TEST_F(VisitTest, AGameBoughtForAGuestLosesItsPadlock) {
    const Ref<CustomerNode> guest = Customers().SpawnCustom("cus_1026", Condition::EnterByPublicity);
    ASSERT_TRUE(Until([&] { return guest->Bubbles().IsGameBubble(); }, 60));
    // The same sprite is held across the purchase, so the open bubble itself must change and not a
    // later one.
    const auto& bubble = *guest->Bubbles().GetNode().FindDeep("PlayGameBubble")->Get<engine::Sprite>();
    EXPECT_EQ(bubble.GetPicture()->name, "bubble_wish_missing");
    // No frame runs between this call and the check, so the picture has to change within the call.
    HallPCGamePurchaseOperation(guest->HopeGameID()).SetClaimGoods();
    EXPECT_EQ(bubble.GetPicture()->name, "bubble_wish");
}

} // namespace
} // namespace cafe
