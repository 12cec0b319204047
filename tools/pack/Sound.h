#pragma once

#include <cstddef>
#include <filesystem>
#include <vector>

namespace pack {

// Makes the Ogg Vorbis file of a sound: `*.abc` is a tune that goes round, `*.fx.abc` a jingle, `*.fx.yaml` a noise.
// The same source gives the same bytes. Throws ContentError.
std::vector<std::byte> BuildSound(const std::filesystem::path& source);

} // namespace pack
