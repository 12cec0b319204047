#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace cafe {

// Bytes as letters, for whoever takes only text.
struct Base64 {
    static std::string Encode(std::string_view bytes);
    // None when the text is no Base64. Blanks and line ends around it don't matter.
    static std::optional<std::string> Decode(std::string_view text);
};

} // namespace cafe
