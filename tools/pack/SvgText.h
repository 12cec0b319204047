#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>

namespace pack {

// Tools for SVG as text.

using Attributes = std::map<std::string, std::string>;

// The number at the front of the text, which is cut off with the blanks around it.
std::optional<float> TakeNumber(std::string_view& text);

// The value is taken out; without the attribute it is empty, or the standard. Throws std::runtime_error for what is no
// number.
std::string Take(Attributes& attributes, const char* name);
float TakeNumber(Attributes& attributes, const char* name, float standard);

// As they stand in a tag, each with a blank before it.
std::string Written(const Attributes& attributes);

// Gives ids a beginning of their own, so that they don't meet equal ones from elsewhere: these, or all.
void OwnIds(std::string& text, std::string_view owner, const std::set<std::string>* ids = nullptr);

// A filter that turns white into the colour, "#4aa8ff", and everything else darker, as the game colours a picture. It
// reaches as far from the origin as it is told. Throws std::runtime_error for another text.
std::string ColorFilter(const std::string& color, std::string_view id, float reach);

} // namespace pack
