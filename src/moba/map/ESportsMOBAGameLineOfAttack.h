#pragma once

#include "moba/map/MOBAGameMap.h"

#include <vector>

namespace cafe {

// Where a member fights.
enum class MOBATMemberLocationTypeEnum { Top = 0, Middle = 1, Bottom = 2, Jungle = 3 };
BOOST_DESCRIBE_ENUM(MOBATMemberLocationTypeEnum, Top, Middle, Bottom, Jungle)

// The towers of the own team that such a member walks to, the next one at the end. Empty for a member without a team.
std::vector<Ref<MOBATower>> GetLineOfAttack(const MOBAGameMap& map, MOBATMemberLocationTypeEnum type,
                                            MOBATeamColorEnum team);

} // namespace cafe
