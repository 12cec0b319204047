#pragma once

#include "core/GameBase.h"

#include <string>

namespace cafe {

// On top of a decoration's template: where people stand who use it.
class HallAndVIPRoom_DecPrefab final : public GameBase {
public:
    int LimitUserCount() const { return LimitUserCount_; } // at a time
    const std::vector<Ref<engine::Node>>& UsingSlots() const { return UsingSlots_; }
    const std::string& UseDecActionName() const { return UseDecActionName_; } // how they look meanwhile
    engine::Node* MoveArriveTarget() const { return MoveArriveTarget_.Get(); }

    // Where staff work here; null when nobody does.
    engine::Node* GetStaffWorkTrans() const { return m_StaffWorkPos.Get(); }
    void SetStaffWorkPos(engine::Node* pos) { m_StaffWorkPos = pos; }

    // The hall's income is shown over the counter.
    void Started() override;

private:
    std::string UseDecActionName_;
    Ref<engine::Node> MoveArriveTarget_;
    int LimitUserCount_ = 1;
    std::vector<Ref<engine::Node>> UsingSlots_;
    Ref<engine::Node> m_StaffWorkPos, m_PlaceAwardPoint;

    FIELDS(HallAndVIPRoom_DecPrefab, GameBase, UseDecActionName_, MoveArriveTarget_, LimitUserCount_, UsingSlots_,
           m_StaffWorkPos, m_PlaceAwardPoint)
};

} // namespace cafe
