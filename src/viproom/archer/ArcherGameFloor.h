#pragma once

#include "core/GameBase.h"

namespace cafe {

// A floor of the tower with two stops, right and left. From each a ladder leads on: the first to the other stop, the
// second to the next floor. Places are those of the world.
class ArcherGameFloor final : public BaseMonoClass {
public:
    void Created() override; // each looks different

    Vec2 IdlePos(int ladder) const { return At(IsSecond(ladder) ? "Idle2" : "Idle1"); }
    // From the foot of a ladder of this floor to the next stop.
    std::vector<Vec2> WayUp(int ladder, const ArcherGameFloor& nextFloor) const;
    float GetLadderHight(int ladder) const;

private:
    static bool IsSecond(int ladder) { return ladder % 2 != 0; }
    Vec2 At(std::string_view point) const;

    std::vector<std::string> m_Preinstall; // templates of what stands there, with the six points of the way
    Ref<engine::Node> m_PreinstallParent;
    Ref<engine::Node> layout_;

    FIELDS(ArcherGameFloor, BaseMonoClass, m_Preinstall, m_PreinstallParent)
};

} // namespace cafe
