#pragma once

#include "pack/Kinds.h"
#include "pack/Picture.h"

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace pack {

Asset PackPicture(std::string name, int line, Picture picture);

// Writes the file that engine::BundleFile opens. The key comes back from ReadKey.
void WriteBundle(const std::filesystem::path& file, std::uint64_t key, const std::vector<Asset>& assets);

// The key of a sound bundle of today's version; 0 when there is none.
std::uint64_t ReadKey(const std::filesystem::path& file);

} // namespace pack
