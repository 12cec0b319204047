#pragma once

#include "core/Singleton.h"

#include <vector>

namespace cafe {

class NavAgentForCharacter;

// Where the members on a match's map are going, so that no two end on one spot.
class NavAvoidHelper final : public Singleton<NavAvoidHelper> {
public:
    static void Regist(NavAgentForCharacter& agent, Vec2 position);
    static void Unregist(const NavAgentForCharacter& agent);
    // Each target that is nearer than `flick` pushes the point so much further away, the oldest first.
    static Vec2 GetPosition(Vec2 origin, float flick);
    static std::vector<Vec2> GetAllPos();

private:
    struct Destination {
        Ref<NavAgentForCharacter> agent;
        Vec2 target;
    };
    std::vector<Destination> navDestinations_;
};

} // namespace cafe
