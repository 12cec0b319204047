/*
 * Keeps one list, shared by all agents, of who is heading where. An agent asks for a point clear
 * of the others' targets, enters the answer, and takes it out when his way ends.
 */
#include "characters/walkers/NavAvoidHelper.h"

#include "characters/walkers/NavAgentForCharacter.h"

namespace cafe {

void NavAvoidHelper::Regist(NavAgentForCharacter& agent, Vec2 position) {
    for (Destination& each : Instance().navDestinations_) {
        if (each.agent == &agent) {
            each.target = position;
            return;
        }
    }
    Instance().navDestinations_.push_back({&agent, position});
}

void NavAvoidHelper::Unregist(const NavAgentForCharacter& agent) {
    std::erase_if(Instance().navDestinations_, [&](const Destination& each) {
        return !each.agent || each.agent == &agent; // one who is being destroyed has no reference any more
    });
}

Vec2 NavAvoidHelper::GetPosition(Vec2 origin, float flick) {
    std::vector<Destination>& all = Instance().navDestinations_;
    // Disabled agents lose their entry for good here; they aren't just passed over.
    std::erase_if(all, [](const Destination& each) { return !each.agent || !each.agent->IsEnable(); });
    for (const Destination& each : all) {
        const Vec2 away = origin - each.target;
        // With flick 0.1, a point 0.04 from a target ends 0.14 from it. The next target is
        // measured from the shifted point. Distance 0 would divide by zero.
        if (const float distance = away.Length(); distance > 0 && distance < flick) {
            origin += away * (flick / distance);
        }
    }
    return origin;
}

std::vector<Vec2> NavAvoidHelper::GetAllPos() {
    std::vector<Vec2> targets;
    for (const Destination& each : Instance().navDestinations_) {
        targets.push_back(each.target);
    }
    return targets;
}

} // namespace cafe
