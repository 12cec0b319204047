/*
 * Enters the club's screen and checks what its buttons show and where they lead. The match button
 * is followed through a whole series by changing the record and sending the matching events, and
 * the other buttons are tapped one after the other.
 */
#include "ClubWorld.h"

#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "esports/series/ESportsMatchUserData.h"

namespace cafe {
namespace {

struct ClubButtonsTest : ClubWorld {
    ClubButtonsTest() { Do("enter club"); }
};

TEST_F(ClubButtonsTest, TheMatchButtonFollowsTheSeries) {
    auto& matches = Record<ESportsMatchUserData>();
    EXPECT_TRUE(Has("\"报名\""));
    matches.SetEnroll("match_1002");
    // The record is changed directly, so the test sends the event that belongs to the change
    // itself.
    MEventCentre::Broadcast(MEventType::OnESportsMatchEnroll, OnESportsMatchEnrollArgs{"match_1002"});
    EXPECT_NE(Do("tree Match").find("\"比赛 1/"), std::string::npos);
    EXPECT_EQ(Do("tree Match").find("Clock"), std::string::npos) << "it can begin at once";

    matches.SetCompleteStep();
    MEventCentre::Broadcast(MEventType::OnESportsMatchComplete, OnESportsMatchCompleteArgs{"match_1002", false, true});
    EXPECT_NE(Do("tree Match").find("\"比赛 2/"), std::string::npos);
    EXPECT_NE(Do("tree Match").find("\"10:00\""), std::string::npos);
    // The button showed 10:00, which is 600 seconds. The step afterwards gives the countdown time
    // to notice.
    Do("clock +600");
    Do("step 1.5");
    EXPECT_EQ(Do("tree Match").find("Clock"), std::string::npos);

    matches.ResetMatch(); // lost
    EXPECT_TRUE(Has("\"报名\""));
}

// Each leads to its own place, and the two pages of a pop aren't mixed up.
TEST_F(ClubButtonsTest, EachLeadsToItsPlace) {
    Do("cause won_match_1002");
    // The button, and something that can be seen once its place is open.
    const std::pair<const char*, const char*> cases[] = {
        {"Team", "全队战力"}, {"Trophy", "trophy_match_1002"}, {"Sponsor", "offer_street"}};
    for (const auto& [button, seen] : cases) {
        Do(Format("tap {}", button));
        Do("step 0.5");
        EXPECT_TRUE(Has(seen)) << button;
        Do("enter");
    }
}

} // namespace
} // namespace cafe
