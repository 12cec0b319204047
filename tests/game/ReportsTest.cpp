/*
 * Plays the game through text commands and counts how often a given piece of text turns up in what
 * the command "events" answers. Each count covers the stretch since the one before, so the order
 * of deeds and questions decides what a test proves.
 */
#include "HallPlayer.h"

namespace cafe {
namespace {

// What the analytics hear of a game that is played.
class ReportsTest : public HallPlayer {
protected:
    // How often the events since the last question tell that.
    int TimesTold(const std::string& what) const {
        // A count of 0 is thus also a way to show that a stretch of play was silent.
        Do("step 0.1");
        const std::string events = Do("events");
        int times = 0;
        for (std::size_t at = events.find(what); at != std::string::npos; at = events.find(what, at + 1)) {
            ++times;
        }
        return times;
    }
};

TEST_F(ReportsTest, AScreenThatOffersAFilmSaysSoOnceEachTimeItOpens) {
    Do("goods goods_vip +30");
    Do("step 2");
    for (int opening = 0; opening < 2; ++opening) {
        Do("enter");
        Do("tap ExtraCoin");
        EXPECT_EQ(TimesTold("show_button view_reason=额外收益弹窗 | channel=corvel diamond="), 1) << opening;
    }
}

TEST_F(ReportsTest, AGameBegunAnewRepeatsNoMarkAndStillHearsItsMembers) {
    Do("goods goods_vip +150");
    EXPECT_EQ(TimesTold("mission_complete id=新手引导_会员达到150"), 1);
    Do("restart");
    Do("enter");
    Do("goods goods_vip +1");
    // The marks add up over the restart: 150 + 1 is still short of the next one and says nothing,
    // while the 50 that follow make 201 and pass 200.
    EXPECT_EQ(TimesTold("mission_"), 0);
    Do("goods goods_vip +50");
    EXPECT_EQ(TimesTold("mission_complete id=新手引导_会员达到200"), 1);

    Open();
    EXPECT_EQ(TimesTold("level level=1"), 0);
}

} // namespace
} // namespace cafe
