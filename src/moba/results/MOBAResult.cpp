/*
 * Only registers the component; its accessors are in the header.
 */
#include "moba/results/MOBAResult.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBAResult);

} // namespace cafe
