#include "ClubWorld.h"

#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "esports/training/GetESportsMemberTrainAwardsOperation.h"
#include "esports/training/Pop_ESports_Train.h"
#include "esports/training/SetESportsMemberTrainOperation.h"

namespace cafe {
namespace {

struct TrainingTest : ClubWorld {
    using Model = ESportsTeamMemberTrainModel;

    TrainingTest() {
        Build(Area::ReplayArea, "ReplayArea_1"); // 120 seconds for 10 experience
        Build(Area::TacticArea, "TacticArea_1"); // 4 hours for 450
    }

    static bool Start(int member, Area area) {
        return SetESportsMemberTrainOperation(Member(member).ID, area).StartTrain();
    }
    static bool Claim(Area area) { return GetESportsMemberTrainAwardsOperation(area).ClaimAwards(); }
    static std::string Who(Area area) { return Model::GetUsingMemberID(area); }
};

TEST_F(TrainingTest, OneAreaOneMemberOneAward) {
    std::string heard;
    MEventCentre::AddListener<OnESportsMemberTrainStartArgs>(
        MEventType::OnESportsMemberTrainStart,
        [&](const auto& args) { heard += args.MemberID.back() + std::string("+ "); });
    MEventCentre::AddListener<OnESportsMemberTrainCompleteArgs>(
        MEventType::OnESportsMemberTrainComplete,
        [&](const auto& args) { heard += Format("{}-{} ", args.MemberID.back(), args.expAwardsCount); });
    const std::int64_t experience = Count("goods_exp");

    EXPECT_FALSE(Claim(Area::ReplayArea)) << "nobody is there";
    EXPECT_FALSE(Start(0, Area::SponsorArea)) << "nobody can train there";
    EXPECT_FALSE(Start(0, Area::PTArea)) << "nobody has built it";
    EXPECT_TRUE(Start(0, Area::ReplayArea));
    EXPECT_FALSE(Start(0, Area::ReplayArea)) << "a second press";
    EXPECT_FALSE(Start(0, Area::TacticArea)) << "he is busy";
    EXPECT_FALSE(Start(1, Area::ReplayArea)) << "it is taken";
    EXPECT_TRUE(Start(1, Area::TacticArea));

    Do("clock +119");
    EXPECT_FALSE(Claim(Area::ReplayArea));
    Do("clock +1");
    EXPECT_TRUE(Model::GetIfAnyAwards(Member(0).ID));
    EXPECT_FALSE(Start(0, Area::ReplayArea)) << "first the award";
    EXPECT_TRUE(Claim(Area::ReplayArea));
    EXPECT_FALSE(Claim(Area::ReplayArea)) << "a second press";
    EXPECT_EQ(Count("goods_exp"), experience + 10);
    EXPECT_EQ(Who(Area::ReplayArea), "");
    EXPECT_EQ(Who(Area::TacticArea), Member(1).ID);
    EXPECT_EQ(heard, "1+ 2+ 1-10 ");
    EXPECT_TRUE(Start(0, Area::ReplayArea)) << "a beginner needs no rest";
}

TEST_F(TrainingTest, ItGoesOnWhileTheGameIsClosedAndStandsAboveJumpingClocks) {
    ASSERT_TRUE(Start(0, Area::ReplayArea));
    ASSERT_EQ(Enter(), "");
    const int left = Model::GetTrainTimeRemain(Member(0).ID);
    EXPECT_LE(left, 120);
    Do("clock +50");
    EXPECT_NEAR(Model::GetTrainTimeRemain(Member(0).ID), left - 50, 1);

    Do("clock -86400"); // it was a day fast: he doesn't train for a day
    EXPECT_EQ(Model::GetTrainTimeRemain(Member(0).ID), 120);
    Do("clock off");
    EXPECT_FALSE(Claim(Area::ReplayArea));
    EXPECT_FALSE(Start(1, Area::TacticArea)) << "and nothing is due to him";
    EXPECT_FALSE(Model::GetIfAnyAwards(Member(1).ID));
    Do("clock on");
    ASSERT_EQ(Enter(), "");
    Do("clock +120");
    EXPECT_TRUE(Claim(Area::ReplayArea));

    // The next one isn't cut to the length of the last.
    ASSERT_TRUE(Start(0, Area::TacticArea));
    EXPECT_EQ(Model::GetTrainTimeRemain(Member(0).ID), 14400);
}

TEST_F(TrainingTest, ARestFollowsFromTheSixthLevelOn) {
    Member(0).Level = 6;
    for (int round = 0; round < 2; ++round) {
        ASSERT_TRUE(Start(0, Area::ReplayArea));
        Do("clock +120");
        ASSERT_TRUE(Claim(Area::ReplayArea));
        EXPECT_EQ(UserDataCDExtendMethod::GetCDTimeRemain(&Member(0).TrainCD), 60);
        Do("clock +60");
        EXPECT_FALSE(Model::GetIfTrainCD(Member(0).ID));
    }
    Do("clock -3600"); // doesn't bring it back, nor the training
    Do("step 1.1");
    EXPECT_FALSE(Model::GetIfTraining(Member(0).ID) || Model::GetIfTrainCD(Member(0).ID));
    Do("clock +3600");

    // Without any seconds it is over at once, also after a longer one.
    auto& level = const_cast<ESportsAreaCfg_Intensifys&>(*ESportsAreaDataGroup(Area::ReplayArea)._Intensify);
    level.set_traintime("0");
    Member(0).Level = 1;
    ASSERT_TRUE(Start(0, Area::ReplayArea));
    EXPECT_TRUE(Claim(Area::ReplayArea));
    EXPECT_FALSE(Model::GetIfTraining(Member(0).ID) || Model::GetIfTrainCD(Member(0).ID));
}

// As a player does it, and not always in good order.
TEST_F(TrainingTest, APlayerTrainsHisTeam) {
    Member(1).Level = 6;
    Have("item1005", 2);
    EXPECT_FALSE(GoodsBagUtility::GetGoods("item1005").UseItem(1)) << "nobody trains";
    const std::int64_t experience = Count("goods_exp");
    Pop_ESports_Train::Show(Area::ReplayArea);
    Pop_ESports_Train::Show(Area::ReplayArea); // a double tap
    Do("step 0.5");
    Do("tap Choose");
    Do("step 0.5");
    Do("tap Second/Send");
    Do("step 0.5");
    EXPECT_EQ(Who(Area::ReplayArea), Member(1).ID);
    EXPECT_FALSE(Has("Second")) << "the list is closed";

    // Something out of the strip ends it.
    Do("tap Cell");
    Do("step 0.5");
    Do("tap Bottom/Use");
    Do("step 1.5");
    EXPECT_EQ(Count("item1005"), 1);
    Do("tap Claim");
    Do("hold Choose 0.05"); // the other half of a double tap
    Do("step 0.5");
    EXPECT_EQ(Count("goods_exp"), experience + 10);
    EXPECT_FALSE(Has("Second")) << "he didn't mean that";

    // He rests, until a film wakes him.
    Do("advert watch");
    Do("tap Choose");
    Do("step 0.5");
    EXPECT_FALSE(Tap("Second/Send"));
    Do("tap Second/Wake");
    Do("await Second/Send");
    Do("tap Second/Send");
    Do("step 0.5");
    EXPECT_EQ(Who(Area::ReplayArea), Member(1).ID);
    Do("clock +120");
    Do("await Claim"); // by itself
    Do("tap Close");
    Do("step 0.5");
    EXPECT_FALSE(Has("Bottom_Bag"));
}

} // namespace
} // namespace cafe
