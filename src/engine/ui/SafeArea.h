#pragma once

#include "engine/ui/LayoutGroup.h"

namespace engine {

// Keeps its node off the edges of the window that the device covers, with a notch or round corners: as large as its
// parent without them.
class SafeArea final : public Component {
public:
    // The covered strips in pixels of the window; by whoever knows the device.
    static void SetCovered(const Padding& pixels);
    static const Padding& Covered();

    void Created() override { LateStep(); }
    void LateStep() override;

    FIELDS(SafeArea, Component)
};

} // namespace engine
