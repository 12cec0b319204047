/*
 * Makes a node touchable through the Graphic it has, and adds a TouchArea only where there is
 * none.
 */
#include "engine/ui/TouchArea.h"

#include "engine/templates/ComponentType.h"

namespace engine {

COMPONENT(TouchArea);

void TouchArea::Ensure(Node& node) {
    if (Graphic* const own = node.Get<Graphic>()) {
        own->SetTouchable(true);
    } else {
        node.Add<TouchArea>();
    }
}

} // namespace engine
