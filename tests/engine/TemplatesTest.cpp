/*
 * Describes screens as small JSON trees, registers them as templates and checks the nodes and
 * components that come out when they are shown. Most tests build on one template, "Panel", and
 * vary what its user says about it. The rest deal with references inside a template, with
 * mistakes, which Check lists and Show survives, and with clicks that find their method by name.
 */
#include "ScreenWorld.h"
#include "engine/draw/Image.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/FillBar.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// Counts its calls, each by what it was given.
class Doorbell final : public Component {
public:
    std::string rung;

private:
    void Ring(std::string who) { rung += who; }

    // Listing Ring here is what lets a template's "Ring me" reach it: the first word names the
    // method, the rest is handed over as its argument.
    FIELDS(Doorbell, Component, Ring)
};
COMPONENT(Doorbell);

struct TemplatesTest : testing::Test {
    ScreenWorld world;

    void SetUp() override {
        // Each offer maps a word for the user to a place inside: the path of a node, then a field
        // of it or of one of its components. So "level": 0.5 ends up as the value of the FillBar
        // on Bar. "holds" names the node that takes in the user's own children.
        world.Add("Panel", R"({
            "size": [200, 100],
            "offers": {"title": "Ribbon/Title text", "level": "Bar FillBar.value", "mark": "Mark text"},
            "holds": "Inner",
            "children": {
                "Inner": {"size": [180, 80]},
                "Ribbon": {"children": {"Title": {"text": "?"}}},
                "Bar": {"size": [100, 20], "FillBar": {}, "children": {"Fill": {"anchor": "stretch"}}},
                "Mark": {"text": "new", "active": "no"}}})");
    }
};

TEST_F(TemplatesTest, AUserOfATemplateSaysOnlyWhatIsDifferent) {
    Node& panel = world.Show(R"({
        "use": "Panel", "title": "Staff", "level": 0.5,
        "children": {"Row": {"size": [10, 10]}, "Ribbon/Star": {"size": [5, 5]}, "Ribbon/Title": {"font": 40}}})");
    // Title is reached twice, by the offer for its text and by its path for the font. Both must
    // last, neither replacing the whole node.
    EXPECT_EQ(panel.Find("Ribbon/Title")->Get<Text>()->GetText(), "Staff");
    EXPECT_EQ(panel.Find("Ribbon/Title")->Get<Text>()->FontSize(), 40);
    EXPECT_EQ(panel.Find("Bar")->Get<FillBar>()->Value(), 0.5F);
    EXPECT_NE(panel.Find("Inner/Row"), nullptr) << "goes where the panel holds things";
    EXPECT_NE(panel.Find("Ribbon/Star"), nullptr) << "goes where its name says";
    EXPECT_FALSE(panel.Find("Mark")->IsActive());
}

TEST_F(TemplatesTest, AUserOfATemplateLeavesOutWhatIsNothingToHim) {
    // A null takes away what the template has under that name, be it a whole node or one component
    // of a node that stays.
    Node& panel = world.Show(R"({"use": "Panel", "children": {"Ribbon": null, "Bar": {"FillBar": null}}})");
    EXPECT_EQ(panel.Find("Ribbon"), nullptr);
    EXPECT_EQ(panel.Find("Bar")->Get<FillBar>(), nullptr);
}

TEST_F(TemplatesTest, APartThatWaitsHiddenAppearsWhenItIsWanted) {
    // Mark is inactive in the template; filling its offer is enough to wake it, with no word about
    // "active" from the user.
    EXPECT_TRUE(world.Show(R"({"use": "Panel", "mark": "hot"})").Find("Mark")->IsActive());
}

// A template's own references mean its own nodes, whatever its user calls it.
TEST_F(TemplatesTest, AUsersNameForANodeCatchesNoReferenceInside) {
    world.Add("Gauge", R"({"FillBar": {"fill": "Level"}, "children": {"Glass": {"children": {"Level": {}}}}})");
    Node& screen = world.Show(R"({"children": {"Level": {"use": "Gauge"}}})");
    // Two nodes are called Level, the gauge itself and its fill. The value has to move the anchor
    // of the inner one.
    screen.Find("Level")->Get<FillBar>()->SetValue(0.5F);
    EXPECT_EQ(screen.Find("Level/Glass/Level")->AnchorMax().x, 0.5F);
}

// What is missing is named and seen; everything around it works.
TEST_F(TemplatesTest, AMistakeCostsOnlyItsOwnPart) {
    world.Add("Snake", R"({"use": "Panel", "title": "Ss", "children": {"Tail": {"use": "Snake"}}})");
    world.Add("Screen", R"({"children": {
        "Lost": {"use": "Nobody", "size": [70, 30], "title": "?", "Doorbell": {},
                 "children": {"Bell": {"size": [9, 9]}, "Ribbon/Title": {"font": 40}}},
        "Snake": {"use": "Snake"},
        "Found": {"use": "Panel", "title": "Here", "children": {"Nowhere/Star": {}, "Row": {"size": [5, 5]}}}}})");
    // One entry for each part: a template that doesn't exist, one that contains itself, and a
    // child under a path that isn't there. The title and the path given to Lost find no target
    // either, but add no entries of their own.
    EXPECT_EQ(Templates::Get().Check("Screen").size(), 3U);
    Node& screen = Templates::Get().Show("Screen", world.canvas);
    EXPECT_NE(screen.Find("Lost/Bell"), nullptr);
    EXPECT_NE(screen.Find("Lost")->Get<Doorbell>(), nullptr);
    EXPECT_EQ(screen.Find("Lost")->Get<Image>()->Bounds().width, 70) << "something to see";
    // The outer Snake is built in full; only the one inside it, which would go on without end, is
    // the mistake.
    EXPECT_EQ(screen.Find("Snake/Ribbon/Title")->Get<Text>()->GetText(), "Ss");
    EXPECT_EQ(screen.Find("Found/Ribbon/Title")->Get<Text>()->GetText(), "Here");
    EXPECT_NE(screen.Find("Found/Inner/Row"), nullptr);
}

TEST_F(TemplatesTest, AnUnknownComponentIsNamedWhereItWasWritten) {
    // Built by hand rather than from JSON so that the component's entry carries a file and a line,
    // which the message must begin with.
    Doc wrong = Doc::MakeMap({});
    wrong.SetPlace(std::make_shared<std::string>("offers.yaml"), 7);
    world.templates.Add("Offer", Doc::MakeMap({{"use", Doc::MakeText("Panel")}, {"NoSuchClass", wrong}}));
    EXPECT_EQ(Templates::Get().Check("Offer"), std::vector<std::string>{"offers.yaml:7: no component NoSuchClass"});
}

TEST_F(TemplatesTest, ClicksReachTheNearestMethodAlsoInACopy) {
    world.Add("Door", R"({"Doorbell": {}, "children": {"Bell": {"size": [9, 9], "Button": {"onClick": "Ring me"}}}})");
    Node& street = world.Show(R"({"children": {"Door": {"use": "Door"}}})");
    Node& door = *street.Find("Door");
    // The click goes up from Bell to the nearest node with a Ring method. In the copy that must be
    // the copy's own Doorbell, so the original's stays empty.
    Node& copy = Templates::Get().Copy(door, &street);
    copy.SetActive(true);
    copy.Find("Bell")->Get<Button>()->Click();
    EXPECT_EQ(copy.Get<Doorbell>()->rung, "me");
    EXPECT_EQ(door.Get<Doorbell>()->rung, "");
}

} // namespace
} // namespace engine
