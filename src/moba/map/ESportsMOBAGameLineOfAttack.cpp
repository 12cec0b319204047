/*
 * Gives the towers that a member visits, by his lane and team, in a list to be used up from its
 * back.
 */
#include "moba/map/ESportsMOBAGameLineOfAttack.h"

#include <map>

namespace cafe {

std::vector<Ref<MOBATower>> GetLineOfAttack(const MOBAGameMap& map, MOBATMemberLocationTypeEnum type,
                                            MOBATeamColorEnum team) {
    using enum ESportsMobaMapPos;
    // Written backwards: on the top lane Tower_Top_1 comes first, then Tower_Top_3. The jungle
    // goes middle, bottom, middle again, top.
    static const std::map<MOBATMemberLocationTypeEnum, std::vector<ESportsMobaMapPos>> kLines{
        {MOBATMemberLocationTypeEnum::Top, {Tower_Top_3, Tower_Top_1}},
        {MOBATMemberLocationTypeEnum::Middle, {Tower_Middle_3, Tower_Middle_1}},
        {MOBATMemberLocationTypeEnum::Bottom, {Tower_Bottom_3, Tower_Bottom_1}},
        {MOBATMemberLocationTypeEnum::Jungle, {Tower_Top_2, Tower_Middle_2, Tower_Bottom_2, Tower_Middle_2}},
    };
    std::vector<Ref<MOBATower>> line;
    if (team != MOBATeamColorEnum::Nil) {
        for (const ESportsMobaMapPos pos : kLines.at(type)) {
            // An empty result is kept in the line; the walking state skips it.
            line.emplace_back(map.Find(team, pos));
        }
    }
    return line;
}

} // namespace cafe
