/*
 * Knows the hall's places and points and answers where things are. Validate gathers the decoration
 * places, the wander points and the floor from the nodes below; the lookups then work on these
 * lists and fall back to the entrance or an empty result when something isn't there. Random points
 * are drawn from the floor and tested against areas measured from the hall's middle. Places report
 * new furniture through FloorChanged, which leads to one scan in the next frame.
 */
#include "hall/scene/HallSceneNode.h"

#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

using engine::Node;

COMPONENT(HallSceneNode);

void HallSceneNode::Validate() {
    BaseSceneNode::Validate();
    // The lists are emptied first, so validating again doesn't enter anything twice.
    HallNodesList_.clear();
    for (BaseDecorateNode* const place : GetNode().GetAllBelow<BaseDecorateNode>(true)) {
        HallNodesList_.emplace_back(place);
    }
    WanderPoints_.clear();
    if (WanderPointsParent_) {
        for (const auto& point : WanderPointsParent_->Children()) {
            WanderPoints_.emplace_back(point.get());
        }
    }
    // A floor that is already set is kept; the search is only for when there is none.
    if (!floor_) {
        floor_ = GetNode().GetBelow<engine::PathGrid>(true);
    }
}

void HallSceneNode::Created() {
    BaseSceneNode::Created();
    // Decorations reach the hall through this pointer and do without it while it is null. A hall
    // created later takes the earlier one's place.
    instance_ = this;
}

// ---- decorations

// Where two share a kind the later one counts.
BaseDecorateNode* HallSceneNode::FindNode(HallDecorateTypeEnum decType) const {
    for (auto place = HallNodesList_.rbegin(); place != HallNodesList_.rend(); ++place) {
        if (*place && (*place)->CultivateType() == decType) {
            return place->Get();
        }
    }
    return nullptr;
}

void HallSceneNode::UpdateSkinPrefab() {
    for (const Ref<BaseDecorateNode>& place : HallNodesList_) {
        if (place) {
            place->UpdateSkinPrefab();
        }
    }
}

void HallSceneNode::ShowName() {
    // The cast gives null both when there is no sign and when the place is of another class, and
    // then nothing is written.
    if (auto* const sign = dynamic_cast<HallSignNode*>(FindNode(HallDecorateTypeEnum::Sign))) {
        sign->ShowName();
    }
}

std::array<HallSimpleConsumeNode*, 4> HallSceneNode::GetSimpleConsumes() const {
    const auto find = [this](HallDecorateTypeEnum type) {
        return dynamic_cast<HallSimpleConsumeNode*>(FindNode(type));
    };
    // The order is fixed, and a kind that the hall lacks leaves null in its position.
    return {find(HallDecorateTypeEnum::Coffeebar), find(HallDecorateTypeEnum::Foodcourt),
            find(HallDecorateTypeEnum::Snacks), find(HallDecorateTypeEnum::Drinks)};
}

// ---- points

Vec3 HallSceneNode::GetHallEnterExitPos() const {
    const auto* const entrance = dynamic_cast<HallEntranceNode*>(FindNode(HallDecorateTypeEnum::Entrance));
    // Without an entrance this is the default Vec3, and the idle points that fall back on it get
    // the same.
    return entrance != nullptr ? entrance->GetEnterPosition() : Vec3();
}

Vec3 HallSceneNode::ExpatriatesIdle() const {
    return ExpatriatesIdle_ ? ExpatriatesIdle_->WorldPosition() : GetHallEnterExitPos();
}

Vec3 HallSceneNode::SpCusIdlePos() const {
    return SpCusIdlePos_ ? SpCusIdlePos_->WorldPosition() : GetHallEnterExitPos();
}

std::vector<Vec3> HallSceneNode::PointsBelow(const Node* parent) {
    std::vector<Vec3> points;
    if (parent != nullptr) {
        for (const auto& point : parent->Children()) {
            points.push_back(point->WorldPosition());
        }
    }
    return points;
}

std::vector<Vec3> HallSceneNode::FindStaffPosition(std::string_view staffID) const {
    // An unknown staff id gives an empty list, as PointsBelow takes null.
    return PointsBelow(StaffPositions_ ? StaffPositions_->Find(staffID) : nullptr);
}

std::vector<Vec3> HallSceneNode::GetRubbishPos() const {
    return PointsBelow(RubbishPositions_.Get());
}

Vec2 HallSceneNode::GetWanderPoint_Rand() const {
    const Vec2 middle = GetNode().WorldPosition();
    if (floor_) {
        // The area is measured from the middle, so the middle is taken off for the test and put
        // back for the result. There is only one try; a point outside leads to a wander point,
        // moved by up to 0.1 each way.
        const Vec2 point = floor_->RandomPoint(false) - middle;
        if (wanderArea_.Contains(point)) {
            return middle + point;
        }
    }
    return GetWanderPoint_Rand({-0.1F, -0.1F}, {0.1F, 0.1F});
}

Vec2 HallSceneNode::GetWanderPoint_Rand(Vec2 offsetMin, Vec2 offsetMax) const {
    engine::Random& random = engine::Random::Get();
    // With no points to choose from, people head for the entrance.
    if (WanderPoints_.empty()) {
        return GetHallEnterExitPos();
    }
    const auto& point = WanderPoints_[static_cast<std::size_t>(random.Int(0, static_cast<int>(WanderPoints_.size())))];
    const float x = random.Float(offsetMin.x, offsetMax.x);
    return Vec2(point->WorldPosition()) + Vec2{x, random.Float(offsetMin.y, offsetMax.y)};
}

Vec2 HallSceneNode::GetWanderPoint_ScopeUI() const {
    constexpr int kTries = 100;
    const Vec2 middle = GetNode().WorldPosition();
    // Points are drawn until one lies in the area, above scopeBottom_ and under none of the hidden
    // rectangles. The limit keeps a floor that is nearly all covered from holding up the frame;
    // after 100 misses, or without a floor, the fixed fallback is used.
    for (int i = 0; floor_ && i < kTries; ++i) {
        const Vec2 point = floor_->RandomPoint(false) - middle;
        const bool isHidden = std::any_of(scopeHidden_.begin(), scopeHidden_.end(),
                                          [&](const Rect& button) { return button.Contains(point); });
        if (wanderArea_.Contains(point) && point.y > scopeBottom_ && !isHidden) {
            return middle + point;
        }
    }
    return middle + scopeFallback_;
}

// ---- the floor

// Furniture often changes several pieces at a time; the floor is looked at once afterwards.
void HallSceneNode::FloorChanged() {
    // While a scan is pending, further calls add nothing: three pieces changed in one frame give
    // one scan.
    if (!scan_) {
        scan_ = StartRoutine(ScanFloor());
    }
}

engine::Routine HallSceneNode::ScanFloor() {
    // The wait lets the rest of this frame's changes come in before the floor is read.
    co_await engine::NextFrame{};
    if (floor_) {
        floor_->Scan();
    }
}

} // namespace cafe
