#pragma once

#include "engine/base/Doc.h"

#include <filesystem>
#include <string>

namespace pack {

// Reads a YAML file. Each value knows its line; one with a name is placed at the line of its name.
// Throws ContentError, also for a name that stands twice in the same map.
engine::Doc ReadYaml(const std::filesystem::path& file);

// The same for a text; `name` stands for the file in places and errors.
engine::Doc ReadYamlText(const std::string& text, const std::string& name);

} // namespace pack
