/*
 * Runs animators on small node trees and checks, frame by frame, what their clips, states, layers
 * and events do. A test writes a description as nested braces, stores it under a name, and makes
 * an animator that looks it up by that name. The components and state code used here append to one
 * shared string, which the fixture clears at its start and Take empties. Sixty frames make one
 * second, so a length of 0.1 is six frames.
 */
#include "TestWorld.h"

#include "engine/anim/Animations.h"
#include "engine/anim/Animator.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

#include <chrono>
#include <gtest/gtest.h>

namespace engine {

// Shared by the whole file because Ear and Writer have no constructor that could be handed a
// string; Writer is made from its name in a description.
static std::string heard;

// Hears the events of clips.
class Ear : public Component {
public:
    void Ring(std::string what) { heard += "ring:" + what + " "; }

private:
    // Listing Ring here lets a clip's event find it by name: "Ring start" calls it with "start",
    // and plain "Ring" with an empty text.
    FIELDS(Ear, Component, Ring)
};
COMPONENT(Ear);

// Writes down how its state runs.
class Writer : public StateBehaviour {
public:
    std::string word;

    void OnEnter(Animator&) override { heard += word + "+ "; }
    void OnStep(Animator&) override { heard += word + ". "; }
    void OnExit(Animator&) override { heard += word + "- "; }

    FIELDS(Writer, StateBehaviour, word)
};
STATE_BEHAVIOUR(Writer);

namespace {

// A description as it would be written: {{"scale", "0 1, 1 2"}}.
struct Written {
    Doc doc;
    // Both constructors convert implicitly, which is what lets texts and maps nest without naming
    // the type. Empty braces make an empty map.
    Written(const char* text) : doc(Doc::MakeText(text)) {}
    Written(std::initializer_list<std::pair<const char*, Written>> members) {
        std::vector<Doc::Member> all;
        for (const auto& [name, value] : members) {
            all.emplace_back(name, value.doc);
        }
        doc = Doc::MakeMap(std::move(all));
    }
};
using Pairs = std::initializer_list<std::pair<const char*, Written>>;

struct AnimatorTest : testing::Test {
    // Members are built in the order they are declared, so the world exists before the nodes below
    // are made in it.
    TestWorld world;
    Animations animations;
    Node& top = Node::Make("Top");
    Node& arm = Node::Make("Arm", &top);

    AnimatorTest() { heard.clear(); }
    static std::string Take() { return std::exchange(heard, ""); }
    void Write(const char* name, Pairs what) { animations.Add(name, Written(what).doc); }
    Animator& Make(const char* controller) {
        // The node is hidden while it is set up, so the animator starts with its controller in
        // place and shows its first moment on activation.
        top.SetActive(false);
        Animator& animator = top.Add<Animator>();
        animator.SetController(controller);
        top.SetActive(true);
        return animator;
    }
};

TEST_F(AnimatorTest, AClipMovesChildrenAtExactTimes) {
    arm.SetAnchored({3, 4});
    Write("Wave", {{"Arm rotate", "0 0, 0.1 60 Linear, 0.2 0 Linear"},
                   {"Arm move", "0 0 0, 0.2 2 0 Linear"},
                   {"Missing/One rotate", "45"},
                   {"scale", "2"},
                   {"Arm active", "0 yes, 0.15 no"}});
    Animator& animator = Make("Wave");
    EXPECT_EQ(top.Scale().x, 2) << "shown right from the first moment";
    EXPECT_FLOAT_EQ(animator.ClipLength(), 0.2F);
    // The arm turns 60 degrees in 0.1 seconds, so 10 a frame. Index 0 is the state after the first
    // frame: index 5 is 0.1 seconds, index 8 is 0.15, where the arm is switched off, and index 11
    // is 0.2, the end. The track for a node that doesn't exist disturbs none of this.
    const float expected[] = {10, 20, 30, 40, 50, 60, 50, 40, 30, 20, 10, 0, 0};
    for (int frame = 0; frame < 13; ++frame) {
        world.Frame();
        EXPECT_NEAR(arm.Rotation(), expected[frame], 1e-3) << frame;
        EXPECT_EQ(arm.IsActiveSelf(), frame < 8) << frame;
        EXPECT_EQ(animator.IsOver(), frame >= 11) << frame;
    }
    // Moves are offsets from where the node stood: 3 and 4 plus 2 and 0.
    EXPECT_EQ(arm.Anchored(), (Vec2{5, 4}));
    arm.SetAnchored({10, 10});
    // The last argument is a share of the length, so 1 jumps straight to the end. The offset of 2
    // now starts from 10.
    animator.Play("Wave", 0, 1);
    EXPECT_EQ(arm.Anchored(), (Vec2{12, 10})) << "a new place is where it moves from";
    arm.SetRotation(7);
    const std::uint64_t look = world.scene.LookVersion();
    world.Frames(10);
    EXPECT_EQ(arm.Rotation(), 7) << "a clip that has ended touches nothing";
    // An unchanged version shows that the ended clip didn't even write equal values, which would
    // count as a change of look.
    EXPECT_EQ(world.scene.LookVersion(), look);
}

TEST_F(AnimatorTest, ParametersLeadFromStateToState) {
    Write("Shot", {{"length", "0.1"}});
    Write("Person",
          {{"parameters", {{"Sitting", "no"}, {"Mood", "0"}, {"speed", "1.0"}, {"Hit", "trigger"}}},
           {"states",
            {{"Idle", {{"set", {{"Mood", "0"}}}, {"to", {{"Sit", "Sitting"}, {"Cheer", "Mood >= 3, !Sitting"}}}}},
             {"Sit", {{"to", {{"Idle", "!Sitting"}}}}},
             {"Cheer", {{"clip", "Shot"}, {"to", {{"Idle", "over"}}}}},
             {"Hurt", {{"clip", "Shot"}, {"to", {{"Idle", "over"}}}}}}},
           {"any", {{"Hurt", "Hit"}}}});
    Animator& animator = Make("Person");
    // Gives the first letter of the state after each frame, so a whole course can be compared as
    // one word.
    const auto course = [&](int frames) {
        std::string names;
        for (int i = 0; i < frames; ++i) {
            world.Frame();
            names += animator.StateName()[0];
        }
        return names;
    };
    EXPECT_EQ(course(2), "II");
    animator.SetBool("Sitting", true);
    EXPECT_EQ(animator.StateName(), "Idle") << "in its own step, not in the caller's";
    EXPECT_EQ(course(3), "SSS");
    animator.SetTrigger("Hit");
    // Hurt lasts the six frames of its clip. Then comes one frame of Idle, since the step that
    // leaves Hurt doesn't go on to Sit, and Sitting is still true.
    EXPECT_EQ(course(9), "HHHHHHISS") << "a trigger counts once, a bool stays";
    animator.SetBool("Sitting", false);
    EXPECT_EQ(course(1), "I");
    animator.SetInteger("Mood", 3);
    EXPECT_EQ(animator.GetInteger("Mood"), 3);
    // Entering Idle sets Mood to 0. Without that, the 3 would still hold after six frames and lead
    // straight back to Cheer.
    EXPECT_EQ(course(9), "CCCCCCIII") << "and the idle state has calmed the mood";
    animator.SetBool("Nonsense", true); // a line in the log
    EXPECT_FALSE(animator.HasParameter("Nonsense"));
}

TEST_F(AnimatorTest, StateCodeRunsInTheAnimatorsStep) {
    // State and parameter share the name Exit on purpose of the check: in a "to" entry the left
    // side is the state, the right side the condition.
    Write("Life", {{"parameters", {{"Exit", "no"}}},
                   {"states",
                    {{"Born", {{"Writer", {{"word", "born"}}}, {"to", {{"Exit", "Exit"}}}}},
                     {"Exit", {{"Writer", {{"word", "exit"}}}}}}}});
    Animator& animator = Make("Life");
    EXPECT_EQ(Take(), "") << "whoever made it still fills it";
    world.Frames(2);
    EXPECT_EQ(Take(), "born+ born. born. ");
    animator.SetBool("Exit", true);
    world.Frame();
    EXPECT_EQ(Take(), "born- exit+ exit. ");
    animator.Play("Born");
    EXPECT_EQ(Take(), "");
    world.Frame();
    // Play waits for the animator's step. There Born is entered, but its condition already holds,
    // so it is left before its own OnStep runs.
    EXPECT_EQ(Take(), "exit- born+ born- exit+ exit. ") << "the parameter still says so";
    top.SetActive(false);
    animator.SetBool("Exit", false);
    world.Frames(5);
    // Hiding calls no OnExit, and the parameter can still be set meanwhile. It has to be, or Born
    // would be left again later.
    EXPECT_EQ(Take(), "");
    top.SetActive(true);
    EXPECT_TRUE(animator.IsPlaying("Born"));
}

TEST_F(AnimatorTest, EventsReachMethodsAndListenersOncePerPass) {
    Write("Steps",
          {{"length", "0.1"}, {"loop", "yes"}, {"events", {{"0", "Ring start"}, {"0.05", "Ring"}, {"end", "Tick"}}}});
    top.Add<Ear>();
    Animator& animator = Make("Steps");
    animator.events.Add(&top, [](const std::string& name) { heard += name + " "; });
    animator.AddEvent("Steps", Animator::kEnd, Callback<>(&top, [] { heard += "mine "; }));
    world.Frames(2);
    // The listeners of the animator hear an event's name before the method of that name is called.
    // No component has a method Tick, so that event reaches listeners alone.
    EXPECT_EQ(Take(), "Ring ring:start ");
    world.Frames(2);
    EXPECT_EQ(Take(), "Ring ring: ");
    world.Frames(2);
    // The sixth frame ends the pass and begins the next: the end events come first, then the event
    // at 0.
    EXPECT_EQ(Take(), "Tick mine Ring ring:start ");
    EXPECT_NEAR(animator.NormalizedTime(), 1, 1e-4);
    world.Frames(600);
    EXPECT_NEAR(animator.NormalizedTime(), 101, 1e-3);
    // 600 frames are 100 further passes. The count starts exactly at a pass's beginning, after its
    // "start", so each adds the same words in the order written here.
    EXPECT_EQ(Take().size(), 100 * std::string("Ring ring: Tick mine Ring ring:start ").size());
    animator.ClearEvents("Steps");
    // A callback may hide the very node whose animator is calling it.
    animator.AddEvent("Steps", 0.05F, Callback<>(&top, [&] { animator.GetNode().SetActive(false); }));
    world.Frames(20);
    EXPECT_EQ(Take(), "");
}

TEST_F(AnimatorTest, QueuedStatesFollowAfterTheirDelayOrAtTheEnd) {
    Write("Start", {{"length", "0.2"}});
    Write("Loop", {{"loop", "yes"}, {"length", "0.1"}});
    Write("Laser", {{"states", {{"Off", {}}, {"Start", {}}, {"Loop", {}}}}});
    Animator& animator = Make("Laser");
    // Counts the frames until a state plays and gives up at 99, which therefore stands for a state
    // that didn't come.
    const auto framesUntil = [&](const char* state) {
        int frames = 0;
        for (; frames < 99 && !animator.IsPlaying(state); ++frames) {
            world.Frame();
        }
        return frames;
    };
    animator.Play("Start");
    animator.Queue("Loop", 0, 0.5F);
    animator.Queue("Start", 0, 0.05F);
    animator.Queue("Off");
    // A delay counts from the beginning of the state before it, not from its end: Loop comes after
    // 30 frames although Start lasts just 12. Start then follows 3 frames into Loop.
    EXPECT_EQ(framesUntil("Loop"), 30);
    EXPECT_EQ(framesUntil("Start"), 3);
    // Without a delay the state plays to its end, which takes 12 frames, and the change follows
    // one frame later.
    EXPECT_EQ(framesUntil("Off"), 13) << "its last moment has been seen";

    animator.SetSpeed(2);
    animator.Queue("Loop", 0, 0.5F);
    // Delays run at the animator's speed, so 0.5 seconds at double speed take 15 frames.
    EXPECT_EQ(framesUntil("Loop"), 15);
    animator.Queue("Off", 0, 0.1F);
    animator.Play("Start");
    // Play drops whatever was queued on its layer before.
    EXPECT_EQ(framesUntil("Off"), 99) << "forgotten";
}

TEST_F(AnimatorTest, AnEmptiedLayerLeavesThingsAsTheyWereBeforeIt) {
    arm.SetRotation(5);
    Write("Breathe", {{"loop", "yes"}, {"scale", "2"}});
    Write("Shoot", {{"loop", "yes"}, {"length", "1"}, {"Arm rotate", "90"}, {"Arm active", "no"}, {"scale", "3"}});
    Write("Gunner", {{"states", {{"Breathe", {}}}},
                     {"layers", {{"Gun", {{"states", {{"Shoot", {{"Writer", {{"word", "s"}}}}}}}}}}}});
    Animator& animator = Make("Gunner");
    world.Frame();
    EXPECT_EQ(arm.Rotation(), 90);
    Take();

    animator.Queue("Shoot", 1, 0.05F);
    // Emptying also drops the queued Shoot, which would otherwise begin again within the ten
    // frames below.
    animator.Empty(1);
    // The restored values are those from before the layer took hold, here the 5 set at the top.
    // Scale goes to 2 instead, because the lower layer still writes it.
    EXPECT_EQ(arm.Rotation(), 5);
    EXPECT_TRUE(arm.IsActiveSelf());
    EXPECT_EQ(top.Scale().x, 2) << "the other layer goes on";
    world.Frames(10);
    EXPECT_EQ(Take(), "s- ");
    EXPECT_EQ(animator.StateName(1), "");
    EXPECT_FALSE(animator.IsPlaying("Shoot", 1));

    // An empty layer counts delays as well: 0.5 seconds are 30 frames, so frame 29 still shows the
    // old rotation.
    animator.Queue("Shoot", 1, 0.5F);
    world.Frames(29);
    EXPECT_EQ(arm.Rotation(), 5);
    world.Frame();
    EXPECT_EQ(arm.Rotation(), 90);
    EXPECT_EQ(Take(), "s+ s. ");
}

TEST_F(AnimatorTest, LayersPlaySideBySideAndCanBeScrubbed) {
    Write("Far", {{"loop", "yes"}, {"rotate", "0 0, 10 100 Linear"}});
    Write("Near", {{"loop", "yes"}, {"Arm rotate", "0 0, 10 100 Linear"}});
    Write("Map", {{"states", {{"Far", {}}}}, {"layers", {{"Parallax2", {{"states", {{"Near", "Near"}}}}}}}});
    Animator& animator = Make("Map");
    // At speed 0 the picture changes just when a test asks for a place in the clip.
    animator.SetSpeed(0);
    struct Case {
        float time, shown;
    };
    // Places are shares of the length, and a looping clip wraps them both ways: 1.5 shows the same
    // as 0.5, and -0.25 the same as 0.75.
    for (const Case& c : {Case{0.25F, 25}, Case{0.5F, 50}, Case{1.5F, 50}, Case{-0.25F, 75}}) {
        animator.Play("Near", "Parallax2", c.time);
        EXPECT_NEAR(arm.Rotation(), c.shown, 1e-3) << c.time;
        world.Frames(3);
        EXPECT_NEAR(arm.Rotation(), c.shown, 1e-3) << c.time;
    }
    EXPECT_EQ(top.Rotation(), 0);
    animator.PlayAll(0.1F);
    EXPECT_NEAR(top.Rotation(), 10, 1e-3);
    EXPECT_TRUE(animator.PlayAnywhere("Near"));
    EXPECT_FALSE(animator.PlayAnywhere("Nowhere"));
    EXPECT_EQ(animator.ClipName(1), "Near");
}

TEST_F(AnimatorTest, HiddenItStandsStillAndThenBeginsAnew) {
    Write("Pop", {{"states", {{"Open", {{"scale", "0 0, 0.1 1"}}}, {"Other", {{"length", "1"}}}}}});
    Animator& animator = Make("Pop");
    world.Frames(8);
    EXPECT_EQ(top.Scale().x, 1);
    top.SetActive(false);
    // Hiding the node forgets its state, so what is asked for while hidden is lost too: Open
    // begins anew, with scale 0 before a frame has run.
    animator.Play("Other"); // not remembered
    world.Frames(5);
    top.SetActive(true);
    EXPECT_EQ(animator.StateName(), "Open");
    EXPECT_EQ(top.Scale().x, 0);
    world.Frames(3);
    // This switches off the component, not the node, and that keeps the place in the clip.
    animator.SetEnabled(false);
    const float scale = top.Scale().x;
    world.Frames(5);
    animator.SetEnabled(true);
    EXPECT_EQ(top.Scale().x, scale) << "switched off by itself, it goes on";
}

TEST_F(AnimatorTest, ATemplateChoosesTheStateItBeginsWith) {
    Write("Guest", {{"states", {{"Stand", {{"scale", "1"}}}, {"Sit", {{"scale", "2"}}}}}});
    Templates templates;
    templates.Add("Sitting", Written({{"Animator", {{"controller", "Guest"}, {"start", "Sit"}}}}).doc);
    Node& guest = templates.Show("Sitting", nullptr);
    // The second visit shows that the written start holds again after the node was hidden in
    // another state.
    for (int visit = 0; visit < 2; ++visit) {
        guest.SetActive(true);
        world.Frame();
        EXPECT_EQ(guest.Scale().x, 2);
        guest.Get<Animator>()->Play("Stand");
        guest.SetActive(false);
    }
}

TEST_F(AnimatorTest, FadesAndChoosesClipsByAParameter) {
    Write("Stand", {{"Arm rotate", "0"}});
    Write("Walk", {{"Arm rotate", "40"}});
    Write("Person", {{"parameters", {{"moveSpeed", "0.0"}}},
                     {"fade", "0.1"},
                     {"states", {{"Move", {{"clip", {{"by", "moveSpeed"}, {"0", "Stand"}, {"0.1", "Walk"}}}}}}}});
    Animator& animator = Make("Person");
    world.Frames(2);
    animator.SetFloat("moveSpeed", 1);
    world.Frame();
    // The fade takes six frames. An even one would stand at 6.7 after the first, so staying below
    // 5 demands a gentle start; halfway, after three frames, it is at 20.
    EXPECT_LT(arm.Rotation(), 5);
    world.Frames(2);
    EXPECT_NEAR(arm.Rotation(), 20, 0.1);
    world.Frames(3);
    EXPECT_EQ(arm.Rotation(), 40);
    EXPECT_TRUE(animator.IsPlaying("Move"));
    // The parameter chooses Stand again, but the override puts Walk in its place, so the arm stays
    // at 40.
    animator.Override("Stand", "Walk");
    animator.SetFloat("moveSpeed", 0);
    world.Frames(10);
    EXPECT_EQ(arm.Rotation(), 40);
}

TEST_F(AnimatorTest, SaysWhatIsWrongWithAClip) {
    const std::pair<const char*, Written> cases[] = {
        {"unknown word", {{"Arm jump", "0 1"}}},
        {"2 values", {{"Arm rotate", "0 1 2"}}},
        {"times have to rise", {{"rotate", "1 1, 0 2"}}},
        {"a number is expected", {{"rotate", "0 one"}}},
        {"no clip Lost", {{"use", "Lost"}}},
        {"circle", {{"use", "Circle"}}},
        {"no state B", {{"states", {{"A", {{"to", {{"B", "over"}}}}}}}}},
        {"no parameter X", {{"states", {{"A", {{"to", {{"A", "X > 1"}}}}}}}}},
        {"unknown word or state behaviour Lost", {{"states", {{"A", {{"Lost", {}}}}}}}},
    };
    for (const auto& [message, what] : cases) {
        // Adding under the same name replaces the description before it. It also makes the case
        // that uses "Circle" refer to itself.
        animations.Add("Circle", what.doc);
        EXPECT_NE(animations.Check("Circle").find(message), std::string::npos)
            << message << ": " << animations.Check("Circle");
    }
}

// A busy hall: 60 people, each with ten joints that move in every frame.
TEST_F(AnimatorTest, SixtyWalkersCostNearlyNothing) {
    std::vector<std::string> names;
    for (int i = 0; i < 10; ++i) {
        names.push_back("Joint" + std::to_string(i) + " rotate");
    }
    std::vector<Doc::Member> tracks{{"loop", Doc::MakeText("yes")}};
    for (const std::string& name : names) {
        tracks.emplace_back(name, Doc::MakeText("0 -20, 0.2 10, 0.4 20, 0.6 -20"));
    }
    animations.Add("Walk", Doc::MakeMap(tracks));
    for (int person = 0; person < 60; ++person) {
        Node& node = Node::Make("Person");
        // The joints are made while the person is hidden, so they exist when the animator starts.
        node.SetActive(false);
        for (int i = 0; i < 10; ++i) {
            Node::Make("Joint" + std::to_string(i), &node);
        }
        node.Add<Animator>().SetController("Walk");
        node.SetActive(true);
    }
    world.Frames(100);
    // The shortest of twenty averages is taken, as other work on the machine can only lengthen a
    // round. Starting from 1 ms is harmless: if no round beats it, the limit below fails anyway.
    double best = 1;
    for (int round = 0; round < 20; ++round) {
        const auto start = std::chrono::steady_clock::now();
        for (int i = 0; i < 50; ++i) {
            // Advances the clock and runs the steps directly instead of calling Frame, so the
            // measured time covers these two alone.
            world.clock.Advance();
            world.scene.RunSteps();
        }
        const std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - start;
        best = std::min(best, passed.count() / 50);
    }
    RecordProperty("ms", std::to_string(best));
    EXPECT_LT(best, 0.25) << "ms a frame; 0.05 on a quiet machine";
}

} // namespace
} // namespace engine
