#pragma once

#include "TestWorld.h"

#include "engine/files/Bundles.h"
#include "engine/text/Fonts.h"

namespace engine {

// A world in which texts can be measured and drawn.
struct TextWorld : TestWorld {
    Bundles bundles{"/nowhere"};
    Fonts fonts{"/usr/share/fonts/truetype/wqy/wqy-microhei.ttc"};
};

} // namespace engine
