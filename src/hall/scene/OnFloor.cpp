/*
 * Declares the furniture component, whose behaviour stands in its class.
 */
#include "hall/scene/OnFloor.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(OnFloor);

} // namespace cafe
