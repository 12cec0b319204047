#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>

namespace engine {

// Writes an opaque picture, 32 bits a pixel, red first. Answers an empty text, or what went wrong.
std::string SavePng(const std::filesystem::path& file, std::span<const std::uint32_t> pixels, int width, int height);

} // namespace engine
