/*
 * Holds the set of kinds that have been put back, and lets a kind be written while it is in that
 * set. Restore enters a kind, Changed and Keep look for it, and Close takes it out after a last
 * write. A save before Restore or after Close therefore can't replace the list in the record.
 */
#include "hall/floor/HallFloor.h"

#include "core/LLog.h"
#include "core/TimerManager.h"
#include "engine/draw/Camera.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"

namespace cafe {

void HallFloor::Restore(const Kind& kind) {
    if (restored_.contains(kind.type)) {
        return;
    }
    for (const auto& lying : GameDataManager::Record<SerializeSceneObjectUserData>().Deserialize(kind.type)) {
        Callback<>([&] { kind.create(lying.SerializeInfo); })();
    }
    // Entered after the loop, so that the Changed calls of pieces appearing meanwhile are ignored;
    // the one Keep below writes them together.
    restored_.insert(kind.type);
    Keep(kind);
}

Vec2 HallFloor::WithinReach(Vec2 saved) {
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    if (hall == nullptr) {
        return saved;
    }
    const Vec2 fromMiddle = saved - Vec2(hall->GetNode().WorldPosition());
    if (std::abs(fromMiddle.x) <= engine::Camera::kReferenceWidth / 2 &&
        std::abs(fromMiddle.y) <= engine::Camera::kReferenceHeight / 2) {
        return saved;
    }
    LLog::w("saves", Format("something lay outside the hall, at {} {}", saved.x, saved.y));
    return hall->GetWanderPoint_ScopeUI();
}

void HallFloor::Changed(const Kind& kind) {
    if (restored_.contains(kind.type)) {
        // The timer holds the kind by reference, so a Kind has to outlive the frame, as a static
        // one does.
        TimerManager::Instance().AddTimer(Format("HallFloor{}", kind.type), 0, {this, [this, &kind] { Keep(kind); }});
    }
}

void HallFloor::Keep(const Kind& kind) {
    if (restored_.contains(kind.type)) {
        GameDataManager::Record<SerializeSceneObjectUserData>().Replace(kind.type, kind.all());
    }
}

void HallFloor::Close(const Kind& kind) {
    Keep(kind);
    restored_.erase(kind.type);
}

} // namespace cafe
