#pragma once

#include <cstddef>
#include <vector>

namespace pack {

// Sound as numbers between -1 and 1; with two channels, left and right in turn.
using Samples = std::vector<float>;

constexpr int kRate = 44100; // a second, for each channel

// The loudest that a sound may get; packing it may add a little.
constexpr float kPeak = 0.7F;

float Peak(const Samples& samples);
void Amplify(Samples& samples, float factor);

// Silence at the end is only a waste.
void CutSilence(Samples& samples);

// Cuts a sound that goes round to its length. What still rings after its end rings in its start.
void GoRound(Samples& samples, std::size_t length);

} // namespace pack
