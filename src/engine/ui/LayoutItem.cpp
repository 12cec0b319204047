/*
 * Changes to these settings are reported as changed content only when a value really differs, so
 * repeating a call starts no new layout.
 */
#include "engine/ui/LayoutItem.h"

#include "engine/templates/ComponentType.h"

namespace engine {

COMPONENT(LayoutItem);
COMPONENT(FitContent);

void LayoutItem::SetIgnored(bool ignored) {
    if (ignored != ignored_) {
        ignored_ = ignored;
        GetNode().ContentChanged();
    }
}

void LayoutItem::SetMin(Vec2 size) {
    if (size != min_) {
        min_ = size;
        GetNode().ContentChanged();
    }
}

void FitContent::SetFits(Axis axis, bool fits) {
    bool& own = axis == Axis::X ? width_ : height_;
    if (own != fits) {
        own = fits;
        GetNode().ContentChanged();
    }
}

void FitContent::Shown() {
    // Layout climbs and descends only through nodes marked like this.
    GetNode().SetArranges(true);
}

} // namespace engine
