/*
 * Checks the round function buttons of the hall and the side panel. The first tests let collected
 * things fly to whichever button is the current instance of its class, and count how often the
 * arrival callback runs. The others cover a button locked by the number of members, a panel that a
 * tap beside it closes, and the sound switch. Flights and panels take time, so the checks between
 * the waits depend on how much has passed in sum.
 */
#include "../QuietCafe.h"
#include "WidgetWorld.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "ui/MessageText.h"
#include "ui/widgets/FloatPannel.h"
#include "ui/widgets/FuncButtonUnlockByVIP.h"
#include "ui/widgets/FuncButtons.h"

namespace cafe {
namespace {

// Passes itself to the template, so its Instance and the flights to it belong to this class alone.
class FuncButton_Test final : public FuncButton<FuncButton_Test> {
public:
    int clicks = 0;

private:
    void OnClickButton() override { ++clicks; }

    FIELDS(FuncButton_Test, BaseFuncButton)
};
COMPONENT(FuncButton_Test);

class FuncButtonTest : public WidgetWorld {
protected:
    FuncButtonTest() { Add("Counter_Test", "RoundButton", "FuncButton_Test"); }
};

TEST_F(FuncButtonTest, CollectedThingsFlyIntoTheOneThatIsShown) {
    int arrived = 0;
    const Callback<> arrive = [&arrived] { ++arrived; };
    engine::Node& coin = engine::Node::Make("Coin");
    // Without a button there is no flight, but the callback must still run, or what hangs on the
    // arrival would never happen.
    FuncButton_Test::MoveToWithEffect(&coin, arrive); // there is none
    EXPECT_EQ(arrived, 1);

    auto& button = Show<FuncButton_Test>("Counter_Test");
    auto& second = Show<FuncButton_Test>("Counter_Test");
    // The one shown last is the instance, and hiding the earlier one doesn't change that.
    EXPECT_EQ(FuncButton_Test::Instance(), &second);
    button.GetNode().SetActive(false);
    EXPECT_EQ(FuncButton_Test::Instance(), &second);
    second.GetNode().SetAnchored({100, 0});
    coin.SetWorldPosition({-2, 0});
    FuncButton_Test::MoveToWithEffect(&coin, arrive);
    Wait(0.25);
    // The button 100 units to the right lies at 1 in the world, so half the way from -2 is (-2 +
    // 1) / 2 = -0.5.
    EXPECT_NEAR(coin.WorldPosition().x, -0.5F, 0.06F); // half the way, straight on
    EXPECT_EQ(arrived, 1);
    Wait(0.3);
    EXPECT_EQ(arrived, 2);
    Wait(0.45);
    // About a second after the start the button has swollen from the arrival, and then it goes
    // back to its size.
    EXPECT_NEAR(second.GetNode().Scale().x, 1.1F, 0.01F);
    Wait(0.6);
    EXPECT_FLOAT_EQ(second.GetNode().Scale().x, 1);
    Tap(second.GetNode());
    EXPECT_EQ(second.clicks, 1);
}

TEST_F(FuncButtonTest, PartsOfAThingFlyTogether) {
    using engine::Doc;
    // The parcel names its children A and B as the parts that fly; a thing without that component,
    // like Plain below, has no parts to send.
    const auto part = Doc::MakeMap({{"size", Doc::MakeList({Doc::MakeText("10"), Doc::MakeText("10")})}});
    engine::Templates::Get().Add(
        "Parcel",
        Doc::MakeMap({{"FlyToUINeedCloneChildItem",
                       Doc::MakeMap({{"m_NeedClones", Doc::MakeList({Doc::MakeText("A"), Doc::MakeText("B")})}})},
                      {"children", Doc::MakeMap({{"A", part}, {"B", part}})}}));
    Show<FuncButton_Test>("Counter_Test");
    int arrived = 0;
    const Callback<> arrive = [&arrived] { ++arrived; };
    const Ref<engine::Node> plain = engine::Node::Make("Plain"), parcel = Make("Parcel");
    parcel->SetActive(true);
    FuncButton_Test::AnimOverMoveToWithEff(0.2F, plain.Get(), arrive);
    // Nothing flies from a plain thing: the callback runs at once, and the thing itself is left
    // alone.
    EXPECT_EQ(arrived, 1);
    FuncButton_Test::AnimOverMoveToWithEff(0.2F, parcel.Get(), arrive);
    Wait(1.6);
    EXPECT_EQ(arrived, 1);
    EXPECT_TRUE(parcel);
    Wait(0.3);
    // Two parts have landed, but the callback has run once for the whole parcel, which is
    // destroyed afterwards.
    EXPECT_EQ(arrived, 2);
    EXPECT_TRUE(plain);
    EXPECT_FALSE(parcel);

    const Ref<engine::Node> late = Make("Parcel");
    late->SetActive(true);
    FuncButton_Test::AnimOverMoveToWithEff(0.2F, late.Get(), arrive);
    // The target goes within the delay of 0.2 seconds, before the flight has begun.
    FuncButton_Test::Instance()->GetNode().Destroy();
    Wait(0.1);
    EXPECT_FALSE(late) << "nothing is left hanging over the next screen";
}

TEST_F(FuncButtonTest, OpensWithEnoughMembers) {
    using engine::Doc;
    // Names the child that is seen as long as the button is locked.
    Add("Bag_Test", "RoundButton", "FuncButtonUnlockByVIP", {{"m_ShowWhenLocking", Doc::MakeText("Lock")}},
        {{"Lock", Doc::MakeMap({{"image", Doc::MakeText("lock")}})}});
    auto& lock = Show<FuncButtonUnlockByVIP>("Bag_Test");
    const engine::Node& picture = *lock.GetNode().Find("Lock");
    lock.Init(20, "Msg_UnlockBag_NeedVIP_Format1");
    EXPECT_TRUE(picture.IsActive());
    // The true makes a locked button say why, and the number given to Init stands in the message.
    EXPECT_FALSE(lock.IsUnlock(true));
    EXPECT_EQ(UIManager::Instance()->floatText->GetNode().GetBelow<engine::Text>()->GetText(), "会员达到 20 人后开放");
    // The new count alone must open the lock; nothing else is called and no frame passes.
    SetGoods("goods_vip", 20);
    EXPECT_FALSE(picture.IsActive());
    EXPECT_TRUE(lock.IsUnlock(true));
}

TEST_F(FuncButtonTest, TheSidePanelClosesWithATapBeside) {
    const api::StandIn<quiet::Notifications> nothingToOffer;
    Add("PanelWithBell", "SidePanel", "FloatPannel",
        {{"m_LocalNotificationButton", engine::Doc::MakeText("Notifications")}},
        {{"Notifications", engine::Doc::MakeMap({{"use", engine::Doc::MakeText("SideButton")}})}});
    auto& panel = Show<FloatPannel>("PanelWithBell");
    EXPECT_TRUE(IsHallFree());
    panel.Turn();
    Wait(0.4);
    EXPECT_FALSE(panel.GetNode().FindDeep("Notifications")->IsActive());
    Tap({-250, 0});
    // The state changes with the tap, while the panel itself stays active until it has moved out.
    EXPECT_FALSE(panel.IsOn());
    Wait(0.4);
    EXPECT_FALSE(panel.GetNode().Find("Panel")->IsActive());
    EXPECT_TRUE(IsHallFree());
    // On, off and on again within one frame: the closing in between must not switch the panel off
    // later.
    panel.Turn();
    panel.Turn();
    panel.Turn();
    Wait(0.4);
    EXPECT_TRUE(panel.GetNode().Find("Panel")->IsActive());
}

TEST_F(FuncButtonTest, TheSoundButtonSwitchesAllSoundsAndShowsIt) {
    auto& button = Show<FuncButton_Audio>("AudioButton");
    // Each tap prepares the next round, and the third leaves the sound off, so that the call from
    // the settings has something to change.
    for (const bool isOn : {true, false, true}) {
        EXPECT_EQ(MAudioManager::Instance().SoundIsOpen(), isOn);
        EXPECT_EQ(button.GetNode().FindDeep("IsOn")->IsActive(), isOn);
        EXPECT_EQ(button.GetNode().FindDeep("IsOff")->IsActive(), !isOn);
        Tap({0, 0});
    }
    FuncButton_Audio::SetToggleSound(true); // in the settings
    EXPECT_TRUE(button.GetNode().FindDeep("IsOn")->IsActive());
}

} // namespace
} // namespace cafe
