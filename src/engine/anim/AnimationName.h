#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// The name of a state, layer or parameter, as a number that is quickly found. Texts become one by themselves;
// a name that is used each frame may be kept: `static constexpr AnimationName kSpeed = "moveSpeed";`
struct AnimationName {
    constexpr AnimationName(std::string_view name) : text(name), hash(Hash(name)) {}
    constexpr AnimationName(const char* name) : AnimationName(std::string_view(name)) {}
    AnimationName(const std::string& name) : AnimationName(std::string_view(name)) {}

    std::string_view text;
    std::uint32_t hash;

    static constexpr std::uint32_t Hash(std::string_view name) {
        std::uint32_t hash = 2166136261U;
        for (const char letter : name) {
            hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619U;
        }
        return hash;
    }
};

} // namespace engine
