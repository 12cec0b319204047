#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::optional<std::string> ReadFile(const std::filesystem::path& path);

// Written beside and renamed: whoever reads sees the old file or the new one, whole, whatever happens in between.
// Answers an empty text, or what went wrong.
std::string WriteFile(const std::filesystem::path& path, std::string_view content);

} // namespace engine
