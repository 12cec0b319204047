#pragma once

#include "engine/base/Math.h"

#include <charconv>
#include <optional>
#include <string_view>

namespace engine {

// "RRGGBB" or "RRGGBBAA"; none for anything else.
inline std::optional<Color> HexColor(std::string_view digits) {
    std::uint32_t number = 0;
    const char* const end = digits.data() + digits.size();
    const auto [read, error] = std::from_chars(digits.data(), end, number, 16);
    if (error != std::errc() || read != end || (digits.size() != 6 && digits.size() != 8)) {
        return std::nullopt;
    }
    return digits.size() == 6 ? Color::Hex(number) : Color::Hex(number >> 8U, static_cast<float>(number & 255U) / 255);
}

} // namespace engine
