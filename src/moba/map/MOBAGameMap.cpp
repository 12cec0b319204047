/*
 * Finds the places of both teams on a match's map and sets the drawing order of what stands there.
 * Validate gathers the towers into one list per team and gives every sorting group its first
 * order. Find and FindTarget only search those lists, so a tower added later is unknown until
 * Validate runs again.
 */
#include "moba/map/MOBAGameMap.h"

#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBATower);
COMPONENT(MOBAGameMap);

MOBAGameMap* MOBAGameMap::GetMap() {
    return engine::Scene::Get().Root().GetBelow<MOBAGameMap>();
}

void MOBAGameMap::Validate() {
    GameBase::Validate();
    const auto collect = [&](std::string_view side, std::vector<Ref<MOBATower>>& points) {
        points.clear();
        if (const engine::Node* const parent = GetNode().Find(side)) {
            for (MOBATower* const point : parent->GetAllBelow<MOBATower>(true)) {
                points.emplace_back(point);
            }
        }
    };
    collect("Blue", m_BlueMapPoints);
    collect("Red", m_RedMapPoints);
    for (engine::SortingGroup* const thing : GetNode().GetAllBelow<engine::SortingGroup>(true)) {
        SyncOrder(*thing);
    }
}

MOBATower* MOBAGameMap::Find(MOBATeamColorEnum team, ESportsMobaMapPos pos) const {
    if (team == MOBATeamColorEnum::Nil) {
        return nullptr;
    }
    // The spelling of the enumerator is the key: Tower_Top_1 is found only on a node of exactly
    // that name.
    const std::string_view name = engine::EnumName(pos);
    for (const Ref<MOBATower>& point : team == MOBATeamColorEnum::Blue ? m_BlueMapPoints : m_RedMapPoints) {
        if (point && point->GetNode().Name() == name) {
            return point.Get();
        }
    }
    return nullptr;
}

MOBATower* MOBAGameMap::FindTarget(MOBATeamColorEnum team, ESportsMobaMapPos pos) const {
    return Find(Opponent(team), pos);
}

void MOBAGameMap::SyncOrder(engine::SortingGroup& thing) const {
    constexpr float kRow = 6; // pixels; a finer one would sort the whole screen anew at every step of a member
    const Vec2 place = GetNode().FromWorld(thing.GetNode().WorldPosition());
    // A y of 13 lies in row 2 and gets order -2, a y of 5 gets 0 and so comes in front. Rounding
    // down keeps the rows below zero apart too: -1 lies in row -1, order 1.
    thing.SetOrder(-static_cast<int>(std::floor(place.y / kRow)));
}

} // namespace cafe
