#pragma once

#include "core/GameBase.h"
#include "engine/time/Routine.h"

#include <any>

namespace cafe {

// Hidden until its decoration is bought; from then on it stands in the way. For pieces without a footprint of their
// own.
class AStartHallObstacles final : public BaseMonoClass {
public:
    void Regist();

    void Destroyed() override;

private:
    void OnBuyHallItem(const std::any& id);
    void Block();

    std::string m_ID;

    FIELDS(AStartHallObstacles, BaseMonoClass, m_ID)
};

// What blocks the hall's floor beside its furniture; above all the doorway of the VIP room, until that has a bar.
class AStartObstacles final : public BaseMonoClass {
public:
    void Started() override;
    void Destroyed() override;

private:
    engine::Routine IRegist();
    void UpdateVipRoomObstacles();

    Ref<engine::Node> m_VipRoomObstacles;
    std::vector<Ref<AStartHallObstacles>> m_obstacles;

    FIELDS(AStartObstacles, BaseMonoClass, m_VipRoomObstacles, m_obstacles)
};

} // namespace cafe
