#pragma once

#include "core/events/ClubEvents.h"
#include "moba/map/MOBATeamMemberAgent.h"

#include <span>

namespace cafe {

// The battlefield in the window of a match, on which five members of each team play it out by themselves.
class MOBALittleMapView final : public GameBase {
public:
    void Init();

    void StartSimulate(); // with new members, who start from their bases
    void FinishSimulate();
    // With `GameOver` those who lead storm the others' base, and it falls.
    void UpdateGameState(ESportsMatchGameStateEnum state);

    std::span<const Ref<MOBATeamMemberAgent>> GetEnemy(MOBATeamColorEnum myTeam) const;
    MOBAGameMap* GetMap() const { return m_Map.Get(); }

    void Step() override;

private:
    static void PlayAtBase(const Ref<MOBATower>& base, std::string_view state);

    Ref<MOBAGameMap> m_Map;
    Ref<engine::Node> m_TeamMemberParents;
    std::vector<Ref<MOBATeamMemberAgent>> m_Playrs, m_Enemys;
    Ref<MOBATower> m_BlueBornPos, m_RedBornPos;
    Vec2 scannedAt_; // where the map was when its ways were last looked at

    FIELDS(MOBALittleMapView, GameBase, m_Map, m_TeamMemberParents)
};

} // namespace cafe
