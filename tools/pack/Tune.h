#pragma once

#include "pack/Samples.h"

#include <filesystem>

namespace pack {

// Plays a tune in ABC notation on sampled instruments: two channels.
// One that goes round is exactly as long as its bars, and what still rings after the last bar rings in the first one,
// so it can do so for hours. Any other rings out. Throws ContentError.
Samples PlayTune(const std::filesystem::path& source, bool round);

} // namespace pack
