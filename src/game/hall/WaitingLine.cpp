/*
 * Finds places in a line and the spots that belong to them.
 */
#include "game/hall/WaitingLine.h"

#include "engine/templates/ComponentType.h"

#include <algorithm>

namespace cafe {

COMPONENT(WaitingLine);

// Whoever isn't in the line gets its length, the place that End uses.
int WaitingLine::PlaceOf(const engine::Object& who) const {
    return static_cast<int>(std::find(people_.begin(), people_.end(), who.Id()) - people_.begin());
}

engine::Vec2 WaitingLine::Spot(int place) const {
    const engine::Vec2 first = GetNode().WorldPosition();
    return first + gap_ * static_cast<float>(place);
}

} // namespace cafe
