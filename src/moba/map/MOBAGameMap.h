#pragma once

#include "engine/draw/SortingGroup.h"
#include "moba/map/MOBATower.h"
#include "moba/match/MOBAModel.h"

namespace cafe {

constexpr MOBATeamColorEnum Opponent(MOBATeamColorEnum team) {
    return team == MOBATeamColorEnum::Blue  ? MOBATeamColorEnum::Red
           : team == MOBATeamColorEnum::Red ? MOBATeamColorEnum::Blue
                                            : MOBATeamColorEnum::Nil;
}

// The battlefield of a match: all places of both teams.
class MOBAGameMap final : public GameBase {
public:
    // The map that is on show; null without a match.
    static MOBAGameMap* GetMap();

    // Null when the team has no such place.
    MOBATower* Find(MOBATeamColorEnum team, ESportsMobaMapPos pos) const;
    MOBATower* FindTarget(MOBATeamColorEnum team, ESportsMobaMapPos pos) const; // its opponent's place

    // Who stands lower on the map is drawn in front. To be called for whatever moves on it.
    void SyncOrder(engine::SortingGroup& thing) const;

    void Validate() override;

private:
    std::vector<Ref<MOBATower>> m_BlueMapPoints, m_RedMapPoints; // all below the children "Blue" and "Red"

    FIELDS(MOBAGameMap, GameBase, m_BlueMapPoints, m_RedMapPoints)
};

} // namespace cafe
