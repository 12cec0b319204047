/*
 * Opens a panel with an animation and destroys its whole node on Close. Validate looks up by name
 * only what isn't set, and Created then skips whichever part is still missing.
 */
#include "game/screens/Pop.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(Pop);

using namespace engine;

void Pop::Validate() {
    if (!panel_) {
        panel_ = GetNode().FindDeep("Panel");
    }
    if (!close_) {
        const Node* const close = GetNode().FindDeep("Close");
        close_ = close != nullptr ? close->Get<Button>() : nullptr;
    }
}

void Pop::Created() {
    if (close_) {
        close_->onClick.Add(this, &Pop::Close);
    }
    if (panel_) {
        PopIn(panel_);
    }
}

void Pop::Close() {
    GetNode().Destroy();
}

} // namespace cafe
