/*
 * Measures and changes samples in place.
 */
#include "pack/Samples.h"

#include <algorithm>
#include <cmath>

namespace pack {

float Peak(const Samples& samples) {
    float peak = 0;
    for (const float sample : samples) {
        peak = std::max(peak, std::abs(sample));
    }
    return peak;
}

void Amplify(Samples& samples, float factor) {
    for (float& sample : samples) {
        sample *= factor;
    }
}

void CutSilence(Samples& samples) {
    // With a peak of 0.5, all below 0.001 is cut from the end. When everything is 0, nothing is
    // below the limit and nothing is cut.
    const float least = Peak(samples) / 500;
    while (!samples.empty() && std::abs(samples.back()) < least) {
        samples.pop_back();
    }
}

void GoRound(Samples& samples, std::size_t length) {
    // With a length of 4, sample 5 is added to sample 1. A longer tail goes round several times.
    for (std::size_t i = length; i < samples.size(); ++i) {
        samples[i % length] += samples[i];
    }
    samples.resize(length);
}

} // namespace pack
