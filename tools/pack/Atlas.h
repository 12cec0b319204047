#pragma once

#include "pack/Picture.h"

#include <span>
#include <vector>

namespace pack {

struct Page {
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;
};

// Puts a bundle's pictures onto as few pages as possible, and notes in their entries where they lie. Where one page
// isn't enough, pictures that stand together in the list stay together.
std::vector<Page> FillPages(std::span<Picture> pictures);

} // namespace pack
