#pragma once

#include "engine/base/Service.h"

#include <cstdint>
#include <random>

namespace engine {

// The one source of chance, so that a run can be repeated from its seed.
class Random : public Service<Random> {
public:
    explicit Random(std::uint32_t seed) : engine_(seed) {}
    void Seed(std::uint32_t seed) { engine_.seed(seed); }

    // A whole number from `low` up to, but not including, `high`; `low` when there is none.
    int Int(int low, int high) {
        return high <= low ? low : low + static_cast<int>(engine_() % static_cast<std::uint32_t>(high - low));
    }
    // Both ends included.
    float Float(float low, float high) {
        return low + (high - low) * (static_cast<float>(engine_() >> 8) / static_cast<float>(0xFFFFFF));
    }
    std::uint32_t Bits() { return static_cast<std::uint32_t>(engine_()); }

private:
    std::mt19937 engine_;
};

} // namespace engine
