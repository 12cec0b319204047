#pragma once

#include <filesystem>
#include <string>

namespace pack {

// A table of all packed sounds, measured: to listen with the eyes. Takes the folder with the bundles.
std::string DescribeSounds(const std::filesystem::path& bundles);

} // namespace pack
