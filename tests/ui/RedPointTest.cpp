#include "../QuietCafe.h"
#include "WidgetWorld.h"

#include "core/events/GoalEvents.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "ui/redpoint/BaseRedPointReceiver.h"
#include "ui/redpoint/RedPointCheck.h"
#include "ui/redpoint/RedPointUserData.h"
#include "ui/widgets/UIButton.h"

namespace cafe {
namespace {

using engine::Doc;

class RedPointTest : public WidgetWorld {
protected:
    RedPointTest() { Dots().Init(); }
    static RedPointManager& Dots() { return RedPointManager::Instance(); }
    // Keeps the order of the record, with a space after each dot, so the comparisons also check
    // the order of lighting.
    static std::string Saved() {
        std::string saved;
        for (const RedPointDataArgs& dot : GameDataManager::Record<RedPointUserData>()._RedPoints) {
            saved += dot.Group + "_" + dot.Condition + " ";
        }
        return saved;
    }

    // A node with one receiver or more, each with a dot of its own.
    struct Receiver {
        const char *kind, *group, *condition;
        // Matters in a mutex group, where 0 keeps the dot dark.
        int priority = 0;
    };
    // Builds one node that carries the receivers given and has one child per receiver as its dot.
    // Dots come in the order of the receivers, so digit n of Lit belongs to receiver n.
    static engine::Node& Receive(const std::vector<Receiver>& receivers, bool isMutex = false) {
        std::vector<Doc::Member> node{{"TouchArea", Doc::MakeMap({})}, {"UIButton", Doc::MakeMap({})}}, dots;
        for (const Receiver& each : receivers) {
            // Taken before the dot is added, so names start at Dot0. The receiver and the child
            // must use the same name to find each other.
            const std::string dot = Format("Dot{}", dots.size());
            node.emplace_back(each.kind, Doc::MakeMap({{"Group", Doc::MakeText(each.group)},
                                                       {"Condition", Doc::MakeText(each.condition)},
                                                       {"Priority", Doc::MakeText(std::to_string(each.priority))},
                                                       {"RedPoint", Doc::MakeText(dot)}}));
            dots.emplace_back(dot, Doc::MakeMap({}));
        }
        if (isMutex) {
            node.emplace_back("RedPointReceiverMutexGroup", Doc::MakeMap({}));
        }
        node.emplace_back("children", Doc::MakeMap(dots));
        // Each call overwrites the template of the last one, so the node is made from it straight
        // away.
        engine::Templates::Get().Add("Receivers", Doc::MakeMap(node));
        engine::Node& made = Make("Receivers");
        made.SetSize({100, 100});
        made.SetActive(true);
        return made;
    }
    // One digit for each child: "01" means that the second dot alone is active.
    static std::string Lit(const engine::Node& node) {
        std::string lit;
        for (const auto& dot : node.Children()) {
            lit += dot->IsActive() ? '1' : '0';
        }
        return lit;
    }

    // Just one mission is claimable. Changing today stands for the next day.
    struct Missions : quiet::Goals {
        bool IsMissionClaimable(std::string_view id) const override { return id == today; }
        std::string today = "mission_1";
    };
    api::StandIn<Missions> missions_;
};

TEST_F(RedPointTest, KeepsWhatIsLit) {
    Dots().SetRedPointActive(RedPointGroup::NewGameFind, "pcgame_1", true);
    Dots().SetRedPointActive(RedPointGroup::NewGameFind, "", true); // names nothing
    Dots().SetRedPointActive(RedPointGroup::MissionComplete, "mission_1", true);
    Dots().SetRedPointActive(RedPointGroup::NewGameFind, "pcgame_2", true);
    // Switching off takes the dot out of the record instead of keeping it as unlit, so pcgame_2 is
    // missing below.
    Dots().SetRedPointActive(RedPointGroup::NewGameFind, "pcgame_2", false);
    EXPECT_EQ(Saved(), "NewGameFind_pcgame_1 MissionComplete_mission_1 ");

    missions_.today = "mission_2";                                             // the next day
    EXPECT_TRUE(Dots().IsHaveRedPointByGroup(RedPointGroup::MissionComplete)); // nobody has looked yet
    // Init drops mission_1, which can't be claimed any more, and leaves the dot of the found game
    // alone.
    Dots().Init();
    EXPECT_FALSE(Dots().IsHaveRedPointByGroup(RedPointGroup::MissionComplete));
    EXPECT_TRUE(Dots().IsRedPointActive(RedPointGroup::NewGameFind, "pcgame_1"));
    // ANY is saved like any other condition.
    Dots().SetRedPointActive(RedPointGroup::Ladder, "ANY", true);
    EXPECT_EQ(Saved(), "NewGameFind_pcgame_1 Ladder_ANY ");
}

TEST_F(RedPointTest, EventsLightThem) {
    struct Deliveries : quiet::Decorations {
        // Already owned, so when it is found later no dot of its own is lit, just those of the
        // menu and the tab.
        bool HasDecoration(std::string_view id) const override { return id == "VIPDec_Bar_1001"; }
        // Both count as delivered, yet only "mine" lights a dot. "his" is missing here and lights
        // nothing.
        bool IsDelivered(std::string_view id) const override { return id == "mine" || id == "Dec_Counter_1"; }
    };
    const api::StandIn<Deliveries> deliveries;
    struct Case {
        const char* what;
        std::function<void()> happens;
        std::string lit;
    };
    // The expected text is the whole record, so a dot too many fails as well. Finding a game
    // lights three: its own, the menu button's and its tab's. The computer that comes with its
    // desk lights the last two alone.
    const Case cases[] = {
        {"a mission of today",
         [] {
             MEventCentre::Broadcast(MEventType::OnMissionProgressUpdate,
                                     OnMissionProgressUpdateArgs{"mission_1", true});
         },
         "MissionComplete_mission_1 "},
        {"half of it",
         [] {
             // The same mission as above, but reported as not complete.
             MEventCentre::Broadcast(MEventType::OnMissionProgressUpdate,
                                     OnMissionProgressUpdateArgs{"mission_1", false});
         },
         ""},
        {"an old one",
         [] {
             // Complete, but not the mission that can be claimed today.
             MEventCentre::Broadcast(MEventType::OnMissionProgressUpdate,
                                     OnMissionProgressUpdateArgs{"mission_9", true});
         },
         ""},
        {"a parcel", [] { MEventCentre::Broadcast(MEventType::OnDeliverComplete, OnDeliverCompleteArgs{"mine"}); },
         "DeliverComplete_mine ButtonMenuAny_ANY "},
        {"somebody else's",
         [] { MEventCentre::Broadcast(MEventType::OnDeliverComplete, OnDeliverCompleteArgs{"his"}); }, ""},
        {"a counter that needed no truck",
         [] { MEventCentre::Broadcast(MEventType::OnDeliverComplete, OnDeliverCompleteArgs{"Dec_Counter_1"}); }, ""},
        {"a game", [] { MEventCentre::Broadcast(MEventType::OnGameIsFinded, OnGameIsFindedArgs{"pcgame_1001"}); },
         "NewGameFind_pcgame_1001 ButtonMenuAny_ANY TabPcGameAny_ANY "},
        {"staff", [] { MEventCentre::Broadcast(MEventType::OnStaffIsFinded, OnStaffIsFindedArgs{"staff_1001"}); },
         "NewStaffFind_staff_1001 ButtonMenuAny_ANY TabStaffAny_ANY "},
        {"a computer comes with its desk",
         [] { MEventCentre::Broadcast(MEventType::OnDecIsFinded, OnDecIsFindedArgs{"Dec_PC2_2"}); },
         "ButtonMenuAny_ANY TabDecAny_ANY "},
        {"furniture", [] { MEventCentre::Broadcast(MEventType::OnDecIsFinded, OnDecIsFindedArgs{"Dec_Counter_2"}); },
         "NewDecFind_Dec_Counter_2 ButtonMenuAny_ANY TabDecAny_ANY "},
        {"a bar that came with its room",
         [] { MEventCentre::Broadcast(MEventType::OnDecIsFinded, OnDecIsFindedArgs{"VIPDec_Bar_1001"}); },
         "ButtonMenuAny_ANY TabDecAny_ANY "},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        // The record and the listeners are emptied before Init, which puts the listeners back.
        // Otherwise dots of the case before would show up in this one.
        GameDataManager::Record<RedPointUserData>()._RedPoints.clear();
        MEventCentre::RemoveAll(); // as a new start of the game does
        Dots().Init();
        each.happens();
        EXPECT_EQ(Saved(), each.lit);
    }
}

TEST_F(RedPointTest, ReceiversShowThem) {
    // Goes through Boradcast, which reaches receivers on nodes and also keeps the state for those
    // that ask later.
    const auto light = [](const char* id, bool on = true) { Dots().Boradcast(RedPointGroup::NewDecFind, id, on); };
    engine::Node& simple = Receive({{"RedPointReceiverSimple", "NewDecFind", "a"}});
    engine::Node& click = Receive({{"RedPointReceiverClick", "NewDecFind", "a"}});
    // The two texts are joined: the first digit is the simple receiver, the second the clicked
    // one.
    EXPECT_EQ(Lit(simple) + Lit(click), "00");
    light("b");
    EXPECT_EQ(Lit(simple) + Lit(click), "00");
    light("a");
    EXPECT_EQ(Lit(simple) + Lit(click), "11");
    // The click puts out the dot itself, not just its picture on this node, so the simple receiver
    // goes dark too.
    click.Get<UIButton>()->Click();
    EXPECT_EQ(Lit(simple) + Lit(click), "00");

    light("a");
    // This kind puts its dot out as soon as it is on show, for every receiver of the same
    // condition.
    engine::Node& meet = Receive({{"RedPointReceiverMeet", "NewDecFind", "a"}});
    EXPECT_EQ(Lit(simple) + Lit(meet), "00"); // it was seen
    light("a");
    EXPECT_EQ(Lit(simple) + Lit(meet), "00");    // and still is
    // "b" was lit near the start, when nobody here listened for it. The receiver has to look up
    // the kept state when its condition changes.
    RedPointManager::SetCondition(&simple, "b"); // the row shows something else now
    EXPECT_EQ(Lit(simple), "1");
    // While inactive the node misses the change, so it has to read the state again when it comes
    // back.
    simple.SetActive(false);
    light("b", false);
    simple.SetActive(true);
    EXPECT_EQ(Lit(simple), "0");
}

TEST_F(RedPointTest, OfSeveralTheMostImportantShows) {
    struct Case {
        const char* what;
        std::vector<Receiver> receivers;
        std::string lit;
    };
    // As soon as one receiver of the group is lit, the dot with the highest priority shows, even
    // if its own condition is unlit. In the first case "a" is lit with priority 1, and the dot of
    // "b" with priority 2 appears: "01". A single receiver with priority 0 stays dark although "a"
    // is lit.
    const Case cases[] = {
        {"the lower one is lit",
         {{"RedPointReceiverSimple", "NewDecFind", "a", 1}, {"RedPointReceiverClick", "NewDecFind", "b", 2}},
         "01"},
        {"one without a dot of its own",
         {{"RedPointReceiverSimple", "NewDecFind", "a", 1}, {"RedPointReceiverPass", "NewDecFind", "", 5}},
         "01"},
        {"nothing is lit",
         {{"RedPointReceiverSimple", "NewDecFind", "b", 1}, {"RedPointReceiverPass", "NewDecFind", "", 2}},
         "00"},
        {"no priority", {{"RedPointReceiverSimple", "NewDecFind", "a"}}, "0"},
    };
    // Lit before any receiver exists, so they must pick it up when they are made.
    Dots().SetRedPointActive(RedPointGroup::NewDecFind, "a", true);
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        EXPECT_EQ(Lit(Receive(each.receivers, true)), each.lit);
    }
}

} // namespace
} // namespace cafe
