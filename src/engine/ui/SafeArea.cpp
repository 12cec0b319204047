/*
 * Holds the covered strips once for all SafeAreas and turns them into anchors at each LateStep, so
 * a later SetCovered reaches them without a call.
 */
#include "engine/ui/SafeArea.h"

#include "engine/draw/Camera.h"
#include "engine/templates/ComponentType.h"

namespace engine {

COMPONENT(SafeArea);

namespace {

Padding covered;

} // namespace

void SafeArea::SetCovered(const Padding& pixels) {
    covered = pixels;
}
const Padding& SafeArea::Covered() {
    return covered;
}

void SafeArea::LateStep() {
    const Vec2 window = Camera::ScreenSize();
    // Anchors are shares of the parent: 100 covered pixels at the top of a window 2000 high put
    // the upper one at 0.95.
    GetNode().SetAnchors({covered.left / window.x, covered.bottom / window.y},
                         {1 - covered.right / window.x, 1 - covered.top / window.y});
    GetNode().SetSizeDelta({});
    GetNode().SetAnchored({});
}

} // namespace engine
