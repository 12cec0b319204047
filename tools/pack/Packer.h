#pragma once

#include "pack/ContentError.h"

#include <filesystem>
#include <vector>

namespace pack {

struct Job {
    std::filesystem::path content; // the folder with art/, screens/, ...
    std::filesystem::path out;     // gets Linux/<bundle>.pack and font.ttc; what was built before is kept in OUT.cache
    std::filesystem::path icons;
    std::filesystem::path font;
};

// Brings the packed files up to date. Mistakes in the content are returned, and then no bundle has been touched.
std::vector<ContentError> Pack(const Job& job);

} // namespace pack
