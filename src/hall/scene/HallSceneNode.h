#pragma once

#include "engine/path/PathGrid.h"
#include "hall/scene/BaseDecorateNode.h"
#include "hall/scene/HallSimpleConsumeNode.h"
#include "hall/seats/Hall_PCGroup.h"
#include "ui/BaseSceneNode.h"
#include "ui/names/GameViewSceneType.h"

#include <array>

namespace cafe {

// The hall: every place for decorations, and the points to which people go.
class HallSceneNode final : public BaseSceneNode {
public:
    // Null before the main view is made. It stays while other views cover the hall.
    static HallSceneNode* GetInstance() { return instance_.Get(); }

    // The place of that kind; null when there is none, or none of that class.
    BaseDecorateNode* FindNode(HallDecorateTypeEnum decType) const;
    template <class T>
    static T* GetNode(HallDecorateTypeEnum decType) {
        const HallSceneNode* const hall = GetInstance();
        return hall != nullptr ? dynamic_cast<T*>(hall->FindNode(decType)) : nullptr;
    }
    using BaseSceneNode::GetNode;
    const std::vector<Ref<BaseDecorateNode>>& GetAllDecorateNode() const { return HallNodesList_; }
    // To be called after the hall's skin was put on or taken off.
    void UpdateSkinPrefab();
    void ShowName(); // the café's, after the player gave it one

    Hall_PC_Groups* PCGroups() const { return m_Hall_PC_Groups.Get(); }
    engine::Node* PlaceAward() const { return m_PlaceAwardNode.Get(); } // the bubble of the hall's income
    // Coffee bar, food court, snacks, drinks; null where one is missing.
    std::array<HallSimpleConsumeNode*, 4> GetSimpleConsumes() const;

    // ---- where people go
    Vec3 GetHallEnterExitPos() const;
    Vec3 ExpatriatesIdle() const;
    Vec3 SpCusIdlePos() const; // where a visitor waits with his offer
    // A member of the staff walks along these to his work; none when there is no way for him.
    std::vector<Vec3> FindStaffPosition(std::string_view staffID) const;
    std::vector<Vec3> GetRubbishPos() const;
    // Anywhere on the floor; near one of some points; clear of the screen's buttons.
    Vec2 GetWanderPoint_Rand() const;
    Vec2 GetWanderPoint_Rand(Vec2 offsetMin, Vec2 offsetMax) const;
    Vec2 GetWanderPoint_ScopeUI() const;

    // Something came, went or moved that stands in the way.
    void FloorChanged();

    // ---- neighbours
    BaseSceneNode* Left() const override { return m_Left.Get(); }
    BaseSceneNode* Right() const override { return m_Right.Get(); }
    void SetNeighbours(BaseSceneNode* left, BaseSceneNode* right) {
        m_Left = left;
        m_Right = right;
    }
    GameViewSceneType ViewType() const override { return GameViewSceneType::Hall; }

    void Validate() override;
    void Created() override;

private:
    static std::vector<Vec3> PointsBelow(const engine::Node* parent);
    engine::Routine ScanFloor();

    inline static Ref<HallSceneNode> instance_;

    std::vector<Ref<BaseDecorateNode>> HallNodesList_;
    std::vector<Ref<engine::Node>> WanderPoints_;
    Ref<engine::Node> WanderPointsParent_, ExpatriatesIdle_, StaffPositions_, RubbishPositions_;
    Ref<engine::Node> m_PlaceAwardNode, SpCusIdlePos_;
    Ref<Hall_PC_Groups> m_Hall_PC_Groups;
    Ref<engine::PathGrid> floor_;
    Ref<BaseSceneNode> m_Left, m_Right;

    // Where people may stroll, in units of the world from the hall's middle.
    Rect wanderArea_{-3.4F, -5.5F, 6.8F, 7.9F};
    float scopeBottom_ = -4;        // lower down the bar of the screen begins
    std::vector<Rect> scopeHidden_; // below the buttons of the screen
    Vec2 scopeFallback_{-0.85F, 1.51F};

    Ref<engine::RoutineRun> scan_;

    FIELDS(HallSceneNode, BaseSceneNode, HallNodesList_, WanderPoints_, WanderPointsParent_, ExpatriatesIdle_,
           m_PlaceAwardNode, StaffPositions_, RubbishPositions_, m_Hall_PC_Groups, floor_, wanderArea_, scopeBottom_,
           scopeHidden_, scopeFallback_, SpCusIdlePos_)
};

} // namespace cafe
