/*
 * Builds single tutorial steps from templates made on the spot and runs them in a group whose own
 * step is switched off. Put makes a node and Step the part that ties it to the group; StartAndWait
 * starts the group and waits beyond the director's patience, after which the step must still be
 * there and then end by its own means. The last two tests leave the steps aside and check how
 * things are lifted in front of the mask and put back.
 */
#include "../GameWorld.h"
#include "engine/draw/DrawOrder.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "guide/tips/FloatGuideMaskObjectInfo.h"
#include "guide/tutorials/BaseGuidePoint.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

using engine::Doc;
using engine::Node;

struct ToggleStep final : BaseGuidePoint {
    Routine OnStartGuide_Loop() override {
        // Goes on once the toggle is on, and SetNext then ends the step; a toggle that is on
        // already holds nothing up.
        co_await IWaitUntilClickToggle(toggle, "cguide_2302");
        SetNext();
    }

    Ref<engine::Toggle> toggle;

    FIELDS(ToggleStep, BaseGuidePoint)
};
// Makes the step known under its name, by which the templates below ask for it.
COMPONENT(ToggleStep);

// What the game's own tutorials don't use, in a tutorial whose own step is away.
struct StepsTest : GameWorld {
    StepsTest() {
        Do("enter");
        Do("cause regulars");
        // Marked as seen before the guided entry, which would otherwise begin with it.
        GuideManager::SetGuideComplete(GuideGroupType::FirstHall);
        Do("enter guided");
        engine::Scene::Get().Root().FindDeep("GuideBranchDouble")->SetActive(false);
    }

    static GuideManager& Guide() { return GuideManager::Instance(); }
    static Node& Put(const std::string& name, Doc doc) {
        engine::Templates::Get().Add(name, std::move(doc));
        Node& node = engine::Templates::Get().Make(name, UIManager::WindowParent());
        node.SetActive(true);
        return node;
    }
    static Node& PutControl(const char* type, std::vector<Doc::Member> parts = {}) {
        // The button or toggle draws nothing by itself, so it gets a touchable image that a tap
        // can meet.
        parts.push_back({"Image", Doc::MakeMap({{"touchable", Doc::MakeText("yes")}})});
        parts.push_back({type, Doc::MakeMap({})});
        Node& control = Put("Control", Doc::MakeMap(std::move(parts)));
        control.SetSize({80, 80});
        return control;
    }
    static Doc::Member Step(const char* type, std::vector<Doc::Member> fields = {}) {
        fields.push_back({"m_GuideGroupType", Doc::MakeText("Subbranch4")});
        return {type, Doc::MakeMap(std::move(fields))};
    }
    // Longer than the director would look on without a way on.
    void StartAndWait() const {
        Guide().StartGuide(GuideGroupType::Subbranch4);
        Do(Format("step {}", GuideManager::kLongestDeadEnd + 1));
        ASSERT_TRUE(Guide().IsGuiding());
    }
    void ExpectEndByItself() const {
        Do("step 1.2");
        EXPECT_FALSE(Guide().IsGuiding());
        // An end by the director would leave these words in the log, so their absence shows that
        // the step ended by itself.
        EXPECT_EQ(Do("log").find("passed over"), std::string::npos);
    }
    bool IsInFront(const Node& node) const {
        Do("step 0.6");
        const engine::Graphic* const front = engine::DrawOrder::Get().Pick(node.WorldRect().Center());
        // The topmost graphic at the centre may also belong to a child, as a label on a button
        // does, and still counts as the node.
        return front != nullptr && (&front->GetNode() == &node || front->GetNode().IsBelow(node));
    }
    static Node& Shop() { return *UIManager::WindowParent()->FindDeep("Shop"); }
};

TEST_F(StepsTest, AStepThatOnlySpeaksEndsWithHerLastLine) {
    Put("Word", Doc::MakeMap({Step("CGuide_Speak")}));
    StartAndWait();
    EXPECT_TRUE(Guide().CharacterTips()->IsTalking());
    Do("follow");
    ExpectEndByItself();
}

TEST_F(StepsTest, AClickStepEndsWithItsOwnButtonOnly) {
    // The dot names the node itself, so the step waits for the button it sits on.
    PutControl("Button", {Step("GuidePoint_Click", {{"_Button", Doc::MakeText(".")}})});
    StartAndWait();
    EXPECT_FALSE(Tap("Shop"));
    Do("follow once");
    ExpectEndByItself();
}

TEST_F(StepsTest, AToggleStepEndsWhenTheTabIsOnAndAtOnceIfItIsAlready) {
    auto* const tab = PutControl("Toggle").Get<engine::Toggle>();
    for (const char* const name : {"First", "Again"}) {
        // Both steps wait for the same tab: the one tap below ends the first, and the second finds
        // it on and must end without another.
        Put(name, Doc::MakeMap({Step("ToggleStep")})).Get<ToggleStep>()->toggle = tab;
    }
    StartAndWait();
    EXPECT_FALSE(tab->IsOn());
    Do("follow once");
    EXPECT_TRUE(tab->IsOn());
    ExpectEndByItself();
}

TEST_F(StepsTest, WhatIsMovedIntoTheMaskComesBackToItsPlace) {
    Node& shop = Shop();
    // Parent and index together, since a node that returns to its parent at another index would be
    // drawn in a different order.
    const auto place = [&] { return std::tuple(shop.Parent(), shop.SiblingIndex()); };
    const auto before = place();
    const Vec2 where = shop.WorldPosition();
    Guide().Mask()->ToggleMaskVisible(true);
    FloatGuideMaskObjectInfo_RectTransform moved(shop, *Guide().Mask());
    for (const bool isOn : {true, false}) {
        isOn ? moved.HeilightOn() : moved.HeilightOff();
        EXPECT_EQ(IsInFront(shop), isOn);
        // The place on the screen must hold in both states; the small margin is for rounding when
        // the position is worked out under another parent.
        EXPECT_LT((Vec2(shop.WorldPosition()) - where).Length(), 0.01F);
    }
    EXPECT_EQ(place(), before);
}

TEST_F(StepsTest, GroupsThatAreLiftedTwiceComeDownAtOnce) {
    auto& group = Shop().Add<engine::SortingGroup>();
    // An order other than zero, so that a mere reset would not look like a return to the old
    // value.
    group.SetOrder(5);
    group.SetSortsForItself(true);
    Guide().Mask()->ToggleMaskVisible(true);
    FloatGuideMaskObjectInfo_SortingGroup lifted(Shop(), *Guide().Mask(), {&group});
    lifted.HeilightOn();
    // The second call must not take the lifted values for the original ones, or HeilightOff would
    // restore those instead of 5 and the default layer.
    lifted.HeilightOn();
    EXPECT_TRUE(IsInFront(Shop()));
    lifted.HeilightOff();
    EXPECT_FALSE(IsInFront(Shop()));
    EXPECT_EQ(std::pair(group.Order(), group.Layer()), std::pair(5, engine::SortingLayer::Default));
}

} // namespace
} // namespace cafe
