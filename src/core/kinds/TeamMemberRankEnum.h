#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Ranks of a team member, from the lowest.
enum class TeamMemberRankEnum {
    Nil = 0,
    TheHeroicBronze = 10,
    UnyieldingSilver = 20,
    TheGloryOfTheGold = 30,
    LuxuriousPlatinum = 40,
    BrightDiamond = 50,
    MasterChallenger = 60,
    TheStrongestKing = 70,
};
BOOST_DESCRIBE_ENUM(TeamMemberRankEnum, Nil, TheHeroicBronze, UnyieldingSilver, TheGloryOfTheGold, LuxuriousPlatinum,
                    BrightDiamond, MasterChallenger, TheStrongestKing)

} // namespace cafe
