#pragma once

#include "core/MAudioManager.h"
#include "engine/draw/Camera.h"

namespace cafe {

// For what happens in a room by itself: somebody who looks elsewhere doesn't hear it.
inline MAudioManager::Effect PlaySoundInSight(const engine::Node& source, std::string_view name) {
    const Vec3 place = source.WorldPosition();
    const bool isInSight = engine::Camera::Main().View().Contains({place.x, place.y});
    return isInSight ? MAudioManager::Instance().PlaySound(name) : MAudioManager::Effect();
}

} // namespace cafe
