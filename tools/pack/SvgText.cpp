/*
 * Reads and writes small pieces of SVG source as plain strings, without an XML tree. Taking an
 * attribute removes it from the map, so a caller can pick out what it handles and let Written put
 * the rest back into a tag. Ids can get a prefix, and a colour becomes a filter that is written
 * out as text.
 */
#include "pack/SvgText.h"

#include "engine/base/HexColor.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

namespace pack {
namespace {

// Written puts values between double quotes, so these three characters are enough. Values have to
// come unescaped: "&amp;" would turn into "&amp;amp;".
std::string Escaped(std::string_view text) {
    std::string out;
    for (const char c : text) {
        out += c == '&' ? "&amp;" : c == '<' ? "&lt;" : c == '"' ? "&quot;" : std::string(1, c);
    }
    return out;
}

} // namespace

std::optional<float> TakeNumber(std::string_view& text) {
    const auto skipBlanks = [&] { text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size())); };
    skipBlanks();
    float number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars also reads "inf" and "nan", which no length can be.
    if (error != std::errc() || !std::isfinite(number)) {
        return std::nullopt;
    }
    text.remove_prefix(static_cast<std::size_t>(end - text.data()));
    skipBlanks();
    return number;
}

std::string Take(Attributes& attributes, const char* name) {
    const auto node = attributes.extract(name);
    return node ? node.mapped() : std::string();
}

float TakeNumber(Attributes& attributes, const char* name, float standard) {
    const std::string text = Take(attributes, name);
    std::string_view rest = text;
    // A missing attribute leaves rest empty and passes with the standard; "12px" leaves "px"
    // behind and is refused.
    const auto number = text.empty() ? standard : TakeNumber(rest);
    if (!number || !rest.empty()) {
        throw std::runtime_error(engine::Format("{}=\"{}\"", name, text));
    }
    return *number;
}

std::string Written(const Attributes& attributes) {
    std::string text;
    for (const auto& [name, value] : attributes) {
        text += engine::Format(" {}=\"{}\"", name, Escaped(value));
    }
    return text;
}

void OwnIds(std::string& text, std::string_view owner, const std::set<std::string>* ids) {
    for (const std::string_view before : {"id=\"", "id='", "url(#", "href=\"#", "href='#"}) {
        for (auto at = text.find(before); at != std::string::npos; at = text.find(before, at)) {
            at += before.size();
            // With the owner "a", url(#glow) becomes url(#a-glow). The id ends at the next quote
            // or bracket, and without a set every id matches.
            if (ids == nullptr || ids->contains(text.substr(at, text.find_first_of("\"')", at) - at))) {
                text.insert(at, engine::Format("{}-", owner));
            }
        }
    }
}

std::string ColorFilter(const std::string& color, std::string_view id, float reach) {
    const auto tint = color.starts_with('#') ? engine::HexColor(color.substr(1)) : std::nullopt;
    if (!tint) {
        throw std::runtime_error(engine::Format("color=\"{}\" isn't one like \"#4aa8ff\"", color));
    }
    // The region is a square around the origin: a reach of 50 gives x -50 and width 100. The
    // matrix multiplies each channel by the tint's; without sRGB this would happen in linear light
    // and give other shades.
    return engine::Format("<filter id=\"{}\" x=\"{}\" y=\"{}\" width=\"{}\" height=\"{}\" "
                          "filterUnits=\"userSpaceOnUse\" color-interpolation-filters=\"sRGB\">"
                          "<feColorMatrix values=\"{} 0 0 0 0 0 {} 0 0 0 0 0 {} 0 0 0 0 0 {} 0\"/></filter>",
                          id, -reach, -reach, 2 * reach, 2 * reach, tint->r, tint->g, tint->b, tint->a);
}

} // namespace pack
