/*
 * Makes a packed sound from its source, whose file name decides how: as a tune, a jingle or an
 * effect. Tunes and jingles are played and brought to their loudness here; then Encode writes the
 * samples to a temporary folder, lets oggenc pack them and reads the result back.
 */
#include "pack/Sound.h"

#include "TemporaryFolder.h"
#include "pack/ContentError.h"
#include "pack/Files.h"
#include "pack/Loudness.h"
#include "pack/Program.h"
#include "pack/Synth.h"
#include "pack/Tune.h"
#include "pack/Yaml.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstring>
#include <span>

namespace pack {
namespace {

// In LUFS. Music stays in the background; a jingle stands out for a moment.
constexpr double kTuneLoudness = -20;
constexpr double kJingleLoudness = -15;

void SetLoudness(Samples& samples, double now, double wanted) {
    // Decibels become a factor: from -26 to -20 it is 10^(6 / 20), about 2. Where that would lift
    // the peak above kPeak, the smaller factor wins and the sound stays quieter than wanted.
    Amplify(samples, std::min(static_cast<float>(std::pow(10, (wanted - now) / 20)), kPeak / Peak(samples)));
}

Samples MakeTune(const std::filesystem::path& source) {
    Samples samples = PlayTune(source, true);
    SetLoudness(samples, Loudness(Weighted(samples)), kTuneLoudness);
    return samples;
}

// One channel is enough for something short.
Samples MakeJingle(const std::filesystem::path& source) {
    Samples both = PlayTune(source, false);
    Samples samples(both.size() / 2);
    for (std::size_t i = 0; i < samples.size(); ++i) {
        // The mean goes back into both channels too, because the loudness is measured on them and
        // has to be that of the mix.
        samples[i] = both[2 * i] = both[2 * i + 1] = (both[2 * i] + both[2 * i + 1]) / 2;
    }
    SetLoudness(samples, LoudestMoment(Weighted(both)), kJingleLoudness);
    CutSilence(samples);
    return samples;
}

std::vector<std::byte> Encode(const Samples& samples, int channels, const char* quality) {
    std::vector<std::int16_t> raw(samples.size());
    std::ranges::transform(samples, raw.begin(), [](float sample) {
        // Clamped first, since a larger value wouldn't fit into 16 bits.
        return static_cast<std::int16_t>(std::lround(std::clamp(sample, -1.0F, 1.0F) * 32767));
    });
    const TemporaryFolder folder("sound");
    const auto from = folder / "sound.raw";
    const auto to = folder / "sound.ogg";
    const std::span<const std::byte> bytes = std::as_bytes(std::span(raw));
    WriteFile(from, {&bytes, 1});
    // Raw samples have no header, so channels and rate must be given. The fixed serial number
    // keeps the bytes the same each time.
    RunProgram({"oggenc", "-Q", "--raw", "-C", std::to_string(channels), "-R", std::to_string(kRate), "-q", quality,
                "--serial", "1", "-o", to, from});
    const std::string packed = ReadFile(to);
    std::vector<std::byte> result(packed.size());
    std::memcpy(result.data(), packed.data(), packed.size());
    return result;
}

} // namespace

std::vector<std::byte> BuildSound(const std::filesystem::path& source) {
    try {
        if (source.extension() != ".abc") {
            return Encode(MakeEffect(ReadYaml(source)), 1, "5");
        }
        // For "win.fx.abc" the stem is "win.fx", and its extension ".fx" marks the jingle.
        if (source.stem().extension() == ".fx") {
            return Encode(MakeJingle(source), 1, "3");
        }
        return Encode(MakeTune(source), 2, "1");
    } catch (const ContentError&) {
        // Passes on unchanged, with the place it names; other errors get the source as theirs
        // below.
        throw;
    } catch (const std::runtime_error& e) {
        throw ContentError(source, 0, e.what());
    }
}

} // namespace pack
