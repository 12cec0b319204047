/*
 * Gives each tutorial a fixed value and, through Boost.Describe, a name that can be read at run
 * time.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace cafe {

// The tutorials. Saved by name.
enum class GuideGroupType {
    Null = 0, // none is playing
    FirstHall = 10,
    Deliver = 20,
    // Parts of one tutorial count up by one, as 30 and 31 here.
    Hardware = 30,
    Hardware2 = 31,
    ESports = 40,
    ESportsMatch = 50,
    Outside = 60,
    ExtraCoins = 70,
    Sponsor = 80,
    VipRoom_PlaceAward = 90,
    VipRoom_Purchase = 91,
    VipRoom_MiniGame = 92,
    MOBA_Ladder = 100,
    MOBA_Debrise = 110,
    Subbranch = 120,
    Subbranch2 = 121,
    Subbranch3 = 122,
    Subbranch4 = 123,
};
// A value left out of this list would still compile, but have no name to be saved under.
BOOST_DESCRIBE_ENUM(GuideGroupType, Null, FirstHall, Deliver, Hardware, Hardware2, ESports, ESportsMatch, Outside,
                    ExtraCoins, Sponsor, VipRoom_PlaceAward, VipRoom_Purchase, VipRoom_MiniGame, MOBA_Ladder,
                    MOBA_Debrise, Subbranch, Subbranch2, Subbranch3, Subbranch4)

} // namespace cafe
