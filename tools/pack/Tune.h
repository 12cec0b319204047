#pragma once

#include "pack/Samples.h"

#include <filesystem>

namespace pack {

// Plays a tune in ABC notation on sampled instruments: two channels.
// The result is exactly as long as its bars, and what still rings after the last bar rings in the first one,
// so it can go round for hours. Throws ContentError.
Samples PlayTune(const std::filesystem::path& source);

} // namespace pack
