/*
 * Numbers the rooms in steps of ten, with zero for none, and describes their names to Boost so
 * that generic code can match the two.
 */
#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Rooms of the eSports club.
enum class ESportsAreaTypeEnum {
    Nil = 0,
    SponsorArea = 10,
    SreenArea = 20,
    TrophyArea = 30,
    TacticArea = 40,
    ReactionArea = 50,
    CoachArea = 60,
    TeamMemberArea = 70,
    PTArea = 80,
    ReplayArea = 90,
};
BOOST_DESCRIBE_ENUM(ESportsAreaTypeEnum, Nil, SponsorArea, SreenArea, TrophyArea, TacticArea, ReactionArea, CoachArea,
                    TeamMemberArea, PTArea, ReplayArea)

} // namespace cafe
