#pragma once

#include "pack/IconSet.h"
#include "pack/PartSet.h"

#include <set>
#include <string>

namespace pack {

// Gradients, filters and shapes that every picture may refer to by id.
struct SharedDefs {
    std::string text;
    std::set<std::string> ids;
};

// A picture's source, ready to be drawn: with its icons, its parts and the shared definitions put in. Lengths in
// reference pixels.
struct Svg {
    std::string name; // of the file
    int line = 0;     // of its root element
    std::string text;
    float width = 0, height = 0;
    float density = 2; // pixels drawn for each of reference
    float pivotX = 0.5F, pivotY = 0.5F;
    float sliceLeft = 0, sliceTop = 0, sliceRight = 0, sliceBottom = 0;
};

// Both throw ContentError: for XML that is none, unknown icons and parts, and references to ids that nothing has.
SharedDefs ReadDefs(const std::string& text, const std::string& name, const IconSet& icons);
Svg ReadSvg(const std::string& text, const std::string& name, const IconSet& icons, const PartSet& parts,
            const SharedDefs& defs);

} // namespace pack
