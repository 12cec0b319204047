/*
 * Filters samples and turns their power into decibels. Weighted must run before Loudness or
 * LoudestMoment, which take its result as it is and don't filter themselves. All of it works on
 * left and right in turn at the rate kRate.
 */
#include "pack/Loudness.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace pack {
namespace {

// A filter of second order, for two channels at once.
class Biquad {
public:
    // The weights of the last three samples that came in, from the newest, and of the last two that went out.
    Biquad(double in0, double in1, double in2, double out1, double out2)
        : in0_(in0), in1_(in1), in2_(in2), out1_(out1), out2_(out2) {}

    // Lets pass what is higher.
    static Biquad High(double frequency, double resonance) {
        // The tangent makes up for the bending of frequencies in a digital filter, so that the
        // corner lies exactly at the given one. The input weights 1, -2, 1 add up to 0: a constant
        // offset is removed entirely.
        const double k = std::tan(std::numbers::pi * frequency / kRate);
        const double all = 1 + k / resonance + k * k;
        return {1 / all, -2 / all, 1 / all, 2 * (k * k - 1) / all, (1 - k / resonance + k * k) / all};
    }
    // Raises what is higher.
    static Biquad Shelf(double frequency, double resonance, double decibels) {
        const double k = std::tan(std::numbers::pi * frequency / kRate);
        // The gain rises from 1 at the bottom to `high` at the top: 4 decibels give 1.585.
        const double high = std::pow(10, decibels / 20), band = std::sqrt(high);
        const double all = 1 + k / resonance + k * k;
        return {(high + band * k / resonance + k * k) / all, 2 * (k * k - high) / all,
                (high - band * k / resonance + k * k) / all, 2 * (k * k - 1) / all, (1 - k / resonance + k * k) / all};
    }

    Samples Run(const Samples& pairs) const {
        Samples filtered(pairs.size());
        for (std::size_t channel = 0; channel < 2; ++channel) {
            // What earlier samples leave for the next two outputs. It starts anew for each
            // channel, so left never leaks into right, and is double because rounding errors would
            // be fed back.
            double first = 0, second = 0;
            for (std::size_t i = channel; i < pairs.size(); i += 2) {
                const double in = pairs[i], out = in0_ * in + first;
                first = in1_ * in - out1_ * out + second;
                second = in2_ * in - out2_ * out;
                filtered[i] = static_cast<float>(out);
            }
        }
        return filtered;
    }

private:
    double in0_, in1_, in2_, out1_, out2_;
};

} // namespace

// The numbers are those of ITU-R BS.1770.
Samples Weighted(const Samples& pairs) {
    return Biquad::High(38.135, 0.5003).Run(Biquad::Shelf(1681.97, 0.7072, 4).Run(pairs));
}

double Loudness(std::span<const float> weighted) {
    double power = 0;
    for (const float sample : weighted) {
        power += static_cast<double>(sample) * sample;
    }
    // The size counts both channels, so times 2 gives the sum of their mean squares: 0.01 in each
    // makes 0.02, which is -17.7. The tiny addend keeps silence at about -120.7 instead of minus
    // infinity.
    return 10 * std::log10(power * 2 / static_cast<double>(weighted.size()) + 1e-12) - 0.691;
}

double LoudestMoment(const Samples& weighted) {
    // Counted in floats of both channels: a rate of 48000 would give 38400 for 0.4 seconds and
    // steps of 4800, or 0.05 seconds.
    constexpr std::size_t kMoment = kRate * 2 / 5 * 2, kStep = kMoment / 8;
    if (weighted.size() <= kMoment) {
        return Loudness(weighted);
    }
    double loudest = -120;
    for (std::size_t i = 0; i + kMoment <= weighted.size(); i += kStep) {
        loudest = std::max(loudest, Loudness(std::span(weighted).subspan(i, kMoment)));
    }
    return loudest;
}

Samples OnSmallSpeaker(const Samples& pairs) {
    // Two filters in a row fall twice as steeply as one. Their gains at 250 Hz, 0.5412 and 1.3066,
    // multiply to 0.707, the usual 3 decibels down at the corner.
    return Biquad::High(250, 1.3066).Run(Biquad::High(250, 0.5412).Run(pairs));
}

} // namespace pack
