#pragma once

#include <string>
#include <vector>

namespace pack {

// Runs an installed program, without a shell between, and gives back all that it said.
// Throws std::runtime_error when it isn't there or ends with a status above `worst`.
std::string RunProgram(const std::vector<std::string>& arguments, int worst = 0);

} // namespace pack
