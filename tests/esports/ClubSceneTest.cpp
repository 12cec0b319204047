/*
 * Walks into the club's room and compares what stands there with what the record says. Open writes
 * an unlocked club into the record and restarts the game, and GoThere leads the player from the
 * hall to the room. The helpers turn the scene into short texts, such as who sits at the desks,
 * who trains and which picture an area has. Some changes are made while the player is in the hall,
 * and the room has to catch up when he returns.
 */
#include "ClubWorld.h"

#include "characters/customers/CustomerController.h"
#include "core/KeyValueTools.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "esports/scene/ESportsPCSite.h"
#include "esports/scene/ESportsSceneNode.h"
#include "esports/series/ESportsMatchUserData.h"
#include "esports/training/SetESportsMemberTrainOperation.h"

namespace cafe {
namespace {

struct ClubSceneTest : ClubWorld {
    static ESportsSceneNode& Club() { return *ESportsSceneNode::GetInstance(); }
    // Reads the picture that is really shown, which can lag behind the area's ID in the record.
    static std::string Art(Area area) { return Club().FindArea(area)->AnimInstance()->GetNode().Name(); }
    // Who can be seen there, and what he does.
    static std::string Seen(const TeamMemberNode* member) {
        // The last character of the ID tells the members apart: "3 Drum" is the one whose ID ends
        // in 3, in the state Drum. An empty text means nobody is there.
        return member == nullptr ? ""
                                 : Format("{} {}", member->ReadID().back(), member->RoleTransAnimator()->StateName());
    }
    static std::string Trains(Area area) { return Seen(Club().FindArea(area)->UsingMember()); }
    static std::string AtDesks() {
        std::string all;
        // One character for each desk, in scene order, so "12-45" means that the third is empty.
        for (const ESportsPCSite* const site : Club().GetNode().GetAllBelow<ESportsPCSite>()) {
            all += site->CharInSite() != nullptr ? site->CharInSite()->ReadID().back() : '-';
        }
        return all;
    }
    // After the paper has written about it, and without new guests, who would introduce themselves.
    void GoThere() const {
        CustomerController::Instance().StartScene(Club().GetNode());
        Do("step 3");
        Do("enter");
        Do("tap ZoneLeft/Way");
        Do("step 1");
    }
    // Reaches the state after the opening without pressing Unlock or paying. The restart at the
    // end makes the scene start from the saved record. With Nil, just the coach's and the team's
    // areas are built.
    void Open(Area area = Area::Nil, const std::string& state = "") {
        if (area != Area::Nil) {
            Build(area, state);
        }
        Record<ESportsUserData>().SetIsUnlock(true);
        Build(Area::CoachArea, "CoachArea_1");
        Build(Area::TeamMemberArea, "TeamMemberArea_1");
        Record<ESportsUserData>().SaveData();
        EXPECT_EQ(Enter(), "");
    }
};

TEST_F(ClubSceneTest, OpensOnceForMembersAndCoins) {
    std::string heard;
    MEventCentre::AddListener(MEventType::OnESportsUnlock_NoArgs, [&] { heard += "open "; });
    MEventCentre::AddListener<OnESportsAreaChangedArgs>(MEventType::OnESportsAreaChanged,
                                                        [&](const auto& args) { heard += args._CurAreaID + " "; });
    const auto press = [&](std::int64_t coins, std::int64_t members) {
        Have("goods_gold", coins);
        Have("goods_vip", members);
        Do("tap Unlock");
        Do("step 0.1");
    };
    GoThere();
    // One member too few, then one coin too few. Both must leave the club closed and the coins
    // untouched.
    press(15000, 149);
    press(14999, 150);
    EXPECT_FALSE(Record<ESportsUserData>().GetIsUnlock());
    EXPECT_EQ(Coins(), 14999);

    // The desks have come some other way: nobody builds them twice.
    Build(Area::TeamMemberArea, "TeamMemberArea_1");
    press(15000, 150);
    EXPECT_TRUE(Record<ESportsUserData>().GetIsUnlock());
    // TeamMemberArea_1 was there already, so only the coach's corner reports a change.
    EXPECT_EQ(heard, "open CoachArea_1 ");
    EXPECT_TRUE(Has("电竞俱乐部开张了！")) << "and not only that the coach's corner is new";
    EXPECT_EQ(Coins(), 0);

    // A finger that was faster than the sheets.
    Have("goods_gold", 15000);
    // Calls the handler directly, as a tap might no longer reach the button. There are coins
    // enough again, so only the club's being open can stop a second payment.
    Club().GetNode().FindDeep("Unlock")->Get<UIButton>()->onClick();
    EXPECT_EQ(heard, "open CoachArea_1 ");
    EXPECT_EQ(Coins(), 15000);
    EXPECT_FALSE(Has("Unlock"));

    EXPECT_EQ(Enter(), "");
    GoThere();
    EXPECT_FALSE(Has("Unlock"));
    EXPECT_EQ(AtDesks(), "12345");
}

TEST_F(ClubSceneTest, ShowsWhatWasBuilt) {
    Open();
    GoThere();
    EXPECT_EQ(Art(Area::ReplayArea), "Area_ReplayArea_0");
    Have("goods_gold", 1000000);
    Do("tap ReplayArea/Sign");
    // Answer instead of Do, because it doesn't matter here whether the second tap still finds the
    // sign.
    Answer("tap ReplayArea/Sign"); // a quick finger
    Do("step 1");
    Do("tap Purchase");
    Do("step 1");
    EXPECT_EQ(Art(Area::ReplayArea), "Area_ReplayArea_1");
    EXPECT_EQ(Answer("enter"), "ok") << "no pop is left";

    const auto levelUp = [](Area area) { return ESportsAreaLevelUpPurchaseOperation(area).Purchase(); };
    EXPECT_TRUE(levelUp(Area::ReplayArea));
    EXPECT_EQ(Art(Area::ReplayArea), "Area_ReplayArea_1") << "a level within the state";

    // Built from the hall, while the club rests.
    Do("tap ZoneRight/Way");
    Do("step 1");
    EXPECT_TRUE(levelUp(Area::PTArea));
    // The record has PTArea_1 by now, but the picture isn't exchanged while the player is in the
    // hall. The next GoThere brings it up to date.
    EXPECT_EQ(Art(Area::PTArea), "Area_PTArea_0");
    GoThere();
    EXPECT_EQ(Art(Area::PTArea), "Area_PTArea_1");
}

// Older games kept the series that were won among the preferences.
TEST_F(ClubSceneTest, TheShelfHasTheCupsOfOlderGamesToo) {
    Do("cause won_match_1001");
    // This series exists among the preferences alone, under its own ID, while match_1001 was won
    // in the usual way. The shelf has to join both sources: two cups, and no third.
    KeyValueTools::SetString("match_1003", ESportsMatchUserDataHistoryArgs{.ID = "match_1003", .CompleteTimes = 1});
    EXPECT_TRUE(Record<ESportsMatchUserData>().MatchIsWin("match_1003"));
    Open(Area::TrophyArea, "TrophyArea_1");
    GoThere();
    EXPECT_NE(Do("tree Cup1").find("trophy_match_1003"), std::string::npos);
    EXPECT_NE(Do("tree Cup2").find("trophy_match_1001"), std::string::npos);
    EXPECT_FALSE(Has("Cup3"));
}

TEST_F(ClubSceneTest, WhoTrainsLeavesHisDesk) {
    Open(Area::ReactionArea, "ReactionArea_1");
    GoThere();
    EXPECT_EQ(AtDesks(), "12345");
    // Places count from 0, so Member(2) is the one whose ID ends in 3, and the third desk becomes
    // empty.
    ASSERT_TRUE(SetESportsMemberTrainOperation(Member(2).ID, Area::ReactionArea).StartTrain());
    Do("step 0.2");
    EXPECT_EQ(AtDesks(), "12-45");
    EXPECT_EQ(Trains(Area::ReactionArea), "3 Drum");

    // Still there after a look at the hall, and after a night.
    Do("tap ZoneRight/Way");
    Do("step 1");
    GoThere();
    EXPECT_EQ(Trains(Area::ReactionArea), "3 Drum");
    // A restart, so the training must come from the save and not from the scene.
    EXPECT_EQ(Enter(), "");
    GoThere();
    EXPECT_EQ(AtDesks(), "12-45");
    EXPECT_EQ(Trains(Area::ReactionArea), "3 Drum");

    // He waits with what he has learnt until it is taken, with one tap and no pop.
    Do("clock +3600");
    Do("step 1");
    EXPECT_EQ(Trains(Area::ReactionArea), "3 Drum");
    // Read after the training has ended but before the tap, so that the 150 can only come from
    // claiming.
    const std::int64_t experience = Count("goods_exp");
    Do("tap ReactionArea/Handle/Looks/ClickToClaim");
    Do("step 0.2");
    EXPECT_EQ(Count("goods_exp"), experience + 150);
    EXPECT_EQ(Trains(Area::ReactionArea), "");
    EXPECT_EQ(AtDesks(), "12345");
}

} // namespace
} // namespace cafe
