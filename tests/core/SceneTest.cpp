/*
 * Runs the scene helpers on a small tree of nodes: finding and walking nodes, flying icons,
 * rolling numbers, singletons and timed routines. Time moves only through Frames, 60 to the
 * second, so expected values can be worked out from the number of frames. Many expectations are
 * taken halfway and again a few frames after the end. The decimal mark and the speed of the game
 * are set through static calls, and the tests that change them put them back themselves.
 */
#include "core/CoroutineManager.h"
#include "core/DecimalMark.h"
#include "core/ExtendMethods.h"
#include "core/ExtendSearch.h"
#include "core/GameAccel.h"
#include "core/MonoSingleton.h"

#include "CoreWorld.h"

#include "engine/draw/Image.h"
#include "engine/draw/SortingGroup.h"
#include "engine/text/Text.h"

namespace cafe {
namespace {

using namespace ExtendMethods;
using namespace EngineExtensions;

// Members are built in the order of their declaration, so a parent has to stand before its
// children. The name x occurs twice, deep in the first branch and directly below Top, which tells
// a depth-first search from a breadth-first one.
struct SceneTest : CoreWorld {
    // Top has a (with b, which has x) and c, then x.
    Node& top = Node::Make("Top");
    Node& a = Node::Make("a", &top);
    Node& b = Node::Make("b", &a);
    Node& deepX = Node::Make("x", &b);
    Node& c = Node::Make("c", &top);
    Node& x = Node::Make("x", &top);
};

TEST_F(SceneTest, NodesAreFoundByName) {
    EXPECT_EQ(FindChild_ByName(top, "x"), &x);
    // This one goes down the first branch before looking at the neighbours and so meets the deeper
    // x.
    EXPECT_EQ(FindChildGameObjectByName(top, "x"), &deepX);
    // The node where the search starts counts too.
    EXPECT_EQ(FindChild_ByName(deepX, "x"), &deepX);
    EXPECT_EQ(FindChild_ByName(top, "y"), nullptr);
    EXPECT_EQ(GetFullPath(deepX), "Top/a/b/x");
    // The flag adds a closing slash.
    EXPECT_EQ(GetFullPath(a, true), "Top/a/");

    EXPECT_EQ(GetChild(&top, "a/b"), &b);
    EXPECT_EQ(GetChild(&top, "a/n/m"), nullptr);
    // The failed lookup before this made no node "n"; only the call with true below creates the
    // missing n and m.
    EXPECT_EQ(a.ChildCount(), 1U);
    EXPECT_EQ(GetFullPath(*GetChild(&top, "a/n/m", true)), "Top/a/n/m");
    EXPECT_EQ(GetChild(&top, ""), nullptr);
}

TEST_F(SceneTest, ASearchEndsWithTheFirstAnswer) {
    ExpectError("Component is null, type = Image");
    ExpectError("cann't find child transform y in Top");
    std::string seen;
    const auto find = [&](Node& node) {
        seen += node.Name();
        return node.Name() == "x" ? &node : nullptr;
    };
    EXPECT_EQ(BFSVisit(top, find), &x);
    // Level by level: Top, then a, c, x. The exchange empties the record for the depth-first
    // search, which goes Top, a, b, x.
    EXPECT_EQ(std::exchange(seen, ""), "Topacx");
    EXPECT_EQ(DFSVisit(top, find), &deepX);
    EXPECT_EQ(seen, "Topabx");
    EXPECT_EQ(BFSVisit(
                  top, [](Node&) { return 7; }, 7),
              7);
    top.SetActive(false);
    // Nodes that are switched off are found unless false is passed. Here Top is off, and with it
    // the whole tree.
    EXPECT_EQ(GetChildByName(top, "x"), &deepX);
    EXPECT_EQ(GetChildByName(top, "x", false), nullptr);

    auto& text = deepX.Add<engine::Text>();
    EXPECT_EQ(FindComponent<engine::Text>(top, "a/b/x"), &text);
    EXPECT_EQ(FindComponent_DFS<engine::Text>(top, "x"), &text);
    // Breadth first ends at the x below Top, which has no Image.
    EXPECT_EQ(FindComponent_BFS<engine::Image>(top, "x"), nullptr);
    EXPECT_EQ(FindComponent_DFS<engine::Image>(top, "y"), nullptr);
    EXPECT_EQ(FindComponent<engine::Image>(top, "y", false), nullptr);
    // Three searches failed but only two lines were written: the last one passed false and stays
    // silent.
    EXPECT_EQ(TakeLog(), "Component is null, type = Image\ncann't find child transform y in Top\n");
}

TEST_F(SceneTest, AWalkMayChangeTheTree) {
    ExpectError("ForeachAllSub-NoChild");
    std::string seen;
    ForeachAllSub(&top, [&](Node& node) {
        seen += node.Name();
        return &node == &a; // leaves out c and x beside it, not b and x below it
    });
    EXPECT_EQ(seen, "abx");
    ForeachAllSub(&c, [](Node&) { return false; });
    EXPECT_EQ(TakeLog(), "ForeachAllSub-NoChild\n");

    seen.clear();
    // The walk covers the children there were at its start. The "new" nodes made on the way aren't
    // visited, and c is destroyed before its turn comes.
    ForeachChild(top, [&](Node& node) {
        seen += node.Name();
        c.DestroyNow();
        Node::Make("new", &top);
    });
    EXPECT_EQ(seen, "ax");
    // Spares x and removes the rest, including the nodes just made.
    RemoveAllChild(top, &x);
    Frames(1);
    ASSERT_EQ(top.ChildCount(), 1U);
    EXPECT_EQ(top.Child(0), &x);
}

TEST_F(SceneTest, ACopyOfAnIconFliesToItsTarget) {
    x.SetPosition(Vec2{100, 200});
    c.SetPosition(Vec2{-50, 0});
    c.Add<engine::SortingGroup>().SetOrder(30);
    int done = 0;
    CopyFlyToTarget(x.Add<engine::Image>(), &c, nullptr, 1, {&top, [&] { ++done; }});
    ASSERT_EQ(top.ChildCount(), 4U);
    // A Ref turns false once its node is destroyed, which is checked further down; a plain
    // reference would dangle by then.
    const Ref<Node> copy = top.Child(3);
    EXPECT_TRUE(copy->IsActive());
    // One above the 30 of the target, so the icon is drawn over it.
    EXPECT_EQ(copy->Get<engine::SortingGroup>()->Order(), 31);
    EXPECT_EQ(Vec2(copy->WorldPosition()), (Vec2{100, 200}));
    EXPECT_EQ(copy->Scale().x, 0.5F);
    // After 55 frames the copy has arrived but is still there. Only in the next 10 is it destroyed
    // and the callback run.
    Frames(55);
    EXPECT_EQ(Vec2(copy->WorldPosition()), (Vec2{-50, 0}));
    EXPECT_EQ(done, 0);
    Frames(10);
    EXPECT_FALSE(copy);
    EXPECT_EQ(done, 1);

    a.Add<engine::ClipArea>(); // the window of a list
    // No parent is given. The copy is put below Top, outside the clip area of a, and not beside
    // its original in b, where it would be cut off on the way to c.
    CopyFlyToTarget(deepX.Add<engine::Image>(), &c, nullptr, 1);
    EXPECT_EQ(b.ChildCount(), 1U);
    EXPECT_EQ(top.ChildCount(), 4U);
}

TEST_F(SceneTest, NumbersRoll) {
    auto& text = x.Add<engine::Text>();
    TweenTextNumber(text, "100", "0", 1);
    Frames(30);
    // The roll slows down towards its end and has covered three quarters at half time: 100 - 75 =
    // 25.
    EXPECT_EQ(text.GetText(), "25");
    Frames(35);
    EXPECT_EQ(text.GetText(), "0");
    TweenTextBigNumber(text, 3400, "1.2K", "3.4K", 1);
    Frames(30);
    // 1200 + 0.75 * 2200 = 2850, shown as 2.8K because further digits are cut, not rounded.
    EXPECT_EQ(text.GetText(), "2.8K");
    Frames(35);
    EXPECT_EQ(text.GetText(), "3.4K");
}

TEST_F(SceneTest, ANumberThatChangesItsUnitRollsThroughTrueAmounts) {
    auto& text = x.Add<engine::Text>();
    // The steps are taken between real amounts, not between the numbers in front of the units.
    // From 1000 to 700 the middle is 1000 - 225 = 775; from 3400 to 3400000 it is 2550850, shown
    // as 2.5M.
    for (const auto& [from, to, middle] : {std::tuple("1.0K", 700, "775"),
                                           {"940", 1020, "1.0K"},
                                           {"999.9K", 2000000, "1.7M"},
                                           {"3.4K", 3400000, "2.5M"}}) {
        TweenTextBigNumber(text, to, from, ExtendMethods::ToBigNumStr(to), 1);
        Frames(30);
        EXPECT_EQ(text.GetText(), middle) << from;
        Frames(35);
        EXPECT_EQ(text.GetText(), ExtendMethods::ToBigNumStr(to));
    }
}

TEST_F(SceneTest, ANumberRollsInALanguageWithCommas) {
    auto& text = x.Add<engine::Text>();
    ExtendMethods::SetDecimalMark(',');
    TweenTextBigNumber(text, 3400, "1,2K", "3,4K", 1);
    Frames(30);
    // Put back before the check, since the mark is shared by whatever formats numbers afterwards.
    ExtendMethods::SetDecimalMark('.');
    EXPECT_EQ(text.GetText(), "2,8K");
}

class Manager final : public MonoSingleton<Manager> {
public:
    void OnSingletonInit() override { ++inits; }
    int inits = 0;
};
class Placed final : public MonoSingleton<Placed> {
public:
    // The last part names the node itself, the parts before it where it belongs. Top/a exists
    // already and is used as its parent.
    static constexpr const char* PathInHierarchy = "Top/a/Placed";
};

TEST_F(SceneTest, AManagerIsAdoptedOrMadeWhereItBelongs) {
    EXPECT_EQ(Manager::Instance().GetNode().Path(), "[MonoSingelton]/Manager");
    EXPECT_EQ(Placed::Instance().GetNode().Parent(), &a);
    EXPECT_EQ(Manager::Instance().inits, 1);
    // The first instance has to go before another can be adopted.
    Manager::Instance().Dispose();
    EXPECT_FALSE(Manager::Exists());
    // A component already lying in the scene becomes the instance instead of a new one, and is
    // initialised once like any other.
    auto& lying = c.Add<Manager>();
    EXPECT_EQ(&Manager::Instance(), &lying);
    EXPECT_EQ(lying.inits, 1);
}

// Doesn't end by itself. It keeps a reference to the counter, so the routine must be removed
// before the counter goes out of scope.
Routine Count(int& count) {
    while (true) {
        co_await Seconds(1);
        ++count;
    }
}

TEST_F(SceneTest, ARoutineTakesThePlaceOfItsNamesake) {
    CoroutineManager& routines = CoroutineManager::Instance();
    int first = 0, second = 0, fixed = 0, real = 0;
    routines.AddCoroutine("a", Count(first));
    routines.AddCoroutine("a", Count(second));
    // A period of 0.01 is shorter than the fixed step, so the callback gets steps of 0.02 and a
    // message says so.
    routines.AddUpdate("fixed", {&routines, [&](float step) { fixed += step == 0.02F ? 1 : 0; }}, 0.01F);
    EXPECT_TRUE(Logged("设定的更新频率0.01不会生效"));
    routines.AddUpdate("real", {&routines, [&](float step) { real += step == 1 ? 1 : 0; }}, 1);
    Clock().SetScale(0.5F);
    // 190 frames are 3.17 real seconds and 1.58 at half speed. The routine therefore counts once,
    // "real" three times, and the fixed steps number 1.58 / 0.02, about 79.
    Frames(190);
    EXPECT_EQ(first, 0);
    EXPECT_EQ(second, 1);
    EXPECT_EQ(real, 3);
    EXPECT_NEAR(fixed, 79, 1);
    routines.RemoveAll();
    Frames(190);
    EXPECT_EQ(second, 1);
}

TEST_F(SceneTest, ADelayedCallCanBeTakenBackByItsName) {
    CoroutineManager& routines = CoroutineManager::Instance();
    std::string calls;
    const auto call = [&](const char* name) { return Callback<>(&routines, [&calls, name] { calls += name; }); };
    routines.DelayStart("a", 1, call("replaced "));
    routines.DelayStart("a", 1, {&routines, [&] {
                                     calls += "a ";
                                     // Starts a call under its own name while it is running; the
                                     // new one must not be lost when the present one finishes.
                                     routines.DelayStart("a", 1, call("again "));
                                 }});
    routines.DelayStart("b", 1, call("removed "));
    routines.RemoveCoroutine("b");
    routines.DelayStartFrame(3, call("3 frames "));
    Frames(2);
    EXPECT_EQ(calls, "");
    Frames(2);
    EXPECT_EQ(calls, "3 frames ");
    Frames(130);
    EXPECT_EQ(calls, "3 frames a again ");
}

// Counts the wait in frames of the clock. The result is written through a reference, so the
// caller's variable must outlive the routine.
Routine Wait(int& frames) {
    const double start = engine::Clock::Get().Now();
    co_await WaitForSecondsGameAccelable(3);
    frames = static_cast<int>(std::lround((engine::Clock::Get().Now() - start) * 60));
}

TEST_F(SceneTest, SpeedingUpShortensWaits) {
    int frames = 0;
    CoroutineManager::Instance().AddCoroutine("a", Wait(frames));
    // One second of the three passes at normal speed. The other two take one second at double
    // speed, so 60 + 60 = 120 frames; the 70 below leave a margin.
    Frames(60);
    GameAccel::SetTimeScale(2);
    Frames(70);
    GameAccel::SetTimeScale(1);
    EXPECT_EQ(frames, 120);
}

} // namespace
} // namespace cafe
