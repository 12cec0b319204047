#pragma once

#include "characters/walkers/AStarAgentForCharacter.h"

namespace cafe {

// Walks a member over a match's map, on the map's own grid. Unlike those in the hall he can be stopped at once, keeps
// clear of the others' targets, stands while he is paused, and tells when he has nothing to do.
class NavAgentForCharacter final : public AStarAgentForCharacter {
public:
    // Only the first call counts. He is put on the grid as soon as there is one.
    void InitNavAgent(Vec3 firstPos, engine::Node* characterForMove = nullptr) override;
    using INavCharacterBridge::AddDestination;
    // `immediate` stops him first.
    void AddDestination(Vec2 destination, Callback<> arriveCallback, Callback<> onFail, bool immediate) override;
    // Forgets also the place that he is on his way to; its callbacks never come.
    void SetStop() override;
    // The way that he is on ends there.
    void SetPosition(Vec3 destination) override;

    void SetOnMoveUpdate(Callback<Vec2> onUpdate) override { onUpdatePosition_ = std::move(onUpdate); }
    void SetAnyNavFailHandler(Callback<Vec3, Callback<>> handler) override { anyNavFail_ = std::move(handler); }
    void SetTargetOnDull(Callback<INavCharacterBridge&> navHandle) override { onDull_ = std::move(navHandle); }

    void Shown() override;
    void Destroyed() override;
    void Step() override;

protected:
    Vec2 Aim(Vec2 destination) override;
    void OnArrived() override;
    void OnNoWay(Vec2 destination, const Callback<>& arriveCallback) override;
    void OnPauseToggle() override;

private:
    void TryPlaceCharacterOnNavMesh();
    void CheckDull();

    Callback<Vec2> onUpdatePosition_;
    Callback<Vec3, Callback<>> anyNavFail_;
    Callback<INavCharacterBridge&> onDull_;
    bool isPlaced_ = false;
    bool navOriginEnable_ = false; // before the pause
    float dullTimer_ = 0;
    bool isDull_ = false; // for good

    FIELDS(NavAgentForCharacter, AStarAgentForCharacter)
};

struct NavUtility {
    // Null when the node has none, and none is to be made.
    static engine::PathAgent* GetAgent(engine::Node& node, bool createPreinstallIfNull);
    static void SetNavAgentDefatul(engine::PathAgent& agent);
    // Puts him on the free point of his grid that is nearest to that one. False without a grid.
    static bool MoveToNearestMesh(engine::PathAgent* agent, Vec2 hopePos);
};

} // namespace cafe
