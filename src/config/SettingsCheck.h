#pragma once

#include <stdexcept>
#include <string>
#include <vector>

class GameSetting;
class NewMOBAGameSetting;

namespace cafe {

// The tables can't carry a game; the text names the fields.
struct ConfigError : std::runtime_error {
    using runtime_error::runtime_error;
};

// The game takes entries of the settings by their place and divides by some of them. What it would stumble over is
// answered as "GameSettings SpCusBegParams: 2 entries are needed, not 1".
std::vector<std::string> FindFaults(const GameSetting& settings);
std::vector<std::string> FindFaults(const NewMOBAGameSetting& settings);

} // namespace cafe
