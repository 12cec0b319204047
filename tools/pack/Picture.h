#pragma once

#include "engine/files/BundleFile.h"
#include "pack/Svg.h"

#include <cstdint>
#include <vector>

namespace pack {

inline constexpr int kLargestPage = 4096;

// A drawn picture on its page. Its pixels are those of the drawn part and of a border around it that filtering
// mixes in at the edges: transparent, or a continuation where the picture reaches its own end.
// It is shown at half and a quarter of its size, too. So the drawn part starts at an even pixel, which keeps it sharp
// at half the size, and the whole takes a multiple of four pixels, which leaves none over at a quarter.
struct Picture {
    static constexpr int kBorder = 2;
    static constexpr int kMultiple = 4;

    engine::PictureEntry entry; // all but its name and the number of its page
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels; // red in the lowest byte; alpha not multiplied in
};

// Throws ContentError when the picture is too large or empty.
Picture Draw(const Svg& svg);

} // namespace pack
