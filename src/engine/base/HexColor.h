/*
 * Reads a colour from text, given either as hex digits or as a name. Both ways must match the
 * whole text and otherwise give an empty optional instead of some default colour, so a caller can
 * try one after the other. A leading "#" or a space makes either fail.
 */
#pragma once

#include "engine/base/Math.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <optional>
#include <string_view>
#include <utility>

namespace engine {

// "RRGGBB" or "RRGGBBAA"; none for anything else.
inline std::optional<Color> HexColor(std::string_view digits) {
    std::uint32_t number = 0;
    const char* const end = digits.data() + digits.size();
    const auto [read, error] = std::from_chars(digits.data(), end, number, 16);
    // Parsing stops at the first character that is no hex digit, so "FF00GG" leaves `read` before
    // the end. Eight digits just fill the 32 bits.
    if (error != std::errc() || read != end || (digits.size() != 6 && digits.size() != 8)) {
        return std::nullopt;
    }
    // "FF800080" splits into FF8000 and an alpha of 128 / 255, about 0.5.
    return digits.size() == 6 ? Color::Hex(number) : Color::Hex(number >> 8U, static_cast<float>(number & 255U) / 255);
}

// "orange", in capitals or not. None for a name that isn't known.
inline std::optional<Color> NamedColor(std::string_view name) {
    static constexpr std::pair<std::string_view, std::uint32_t> kNames[] = {
        {"aqua", 0x00FFFF},    {"black", 0x000000},    {"blue", 0x0000FF},      {"brown", 0xA52A2A},
        {"cyan", 0x00FFFF},    {"darkblue", 0x0000A0}, {"fuchsia", 0xFF00FF},   {"gray", 0x808080},
        {"green", 0x008000},   {"grey", 0x808080},     {"lightblue", 0xADD8E6}, {"lime", 0x00FF00},
        {"magenta", 0xFF00FF}, {"maroon", 0x800000},   {"navy", 0x000080},      {"olive", 0x808000},
        {"orange", 0xFFA500},  {"purple", 0x800080},   {"red", 0xFF0000},       {"silver", 0xC0C0C0},
        {"teal", 0x008080},    {"white", 0xFFFFFF},    {"yellow", 0xFFFF00},
    };
    // Only the given text is lowered, so names in the table must be lower case. The cast is needed
    // because tolower is undefined for negative chars.
    const auto isSame = [](char a, char b) { return std::tolower(static_cast<unsigned char>(a)) == b; };
    for (const auto& [known, rgb] : kNames) {
        if (std::ranges::equal(name, known, isSame)) {
            return Color::Hex(rgb);
        }
    }
    return std::nullopt;
}

} // namespace engine
