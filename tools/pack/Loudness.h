#pragma once

#include "pack/Samples.h"

#include <span>

namespace pack {

// A sound as people hear it: bass and treble of the same strength don't seem as loud as the voice between them
// (K-weighting). Takes left and right in turn.
Samples Weighted(const Samples& pairs);

// How loud weighted samples are, in LUFS: decibels below the loudest that there is. 1 more can just be heard, 10 more
// sound twice as loud.
double Loudness(std::span<const float> weighted);
// The same of the loudest 0.4 seconds, or of all when it is shorter.
double LoudestMoment(const Samples& weighted);

// Without what a phone's or laptop's speaker can't play, below 250 Hz.
Samples OnSmallSpeaker(const Samples& pairs);

} // namespace pack
