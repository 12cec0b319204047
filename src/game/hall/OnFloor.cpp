/*
 * Makes OnFloor known as a component through the COMPONENT macro.
 */
#include "game/hall/OnFloor.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(OnFloor);

} // namespace cafe
