/*
 * Hands a share on to the first fill bar on or below its node.
 */
#include "ui/widgets/SpriteSliderBar.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SpriteSliderBar);

} // namespace cafe
