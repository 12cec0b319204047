#include "pack/Sound.h"

#include "pack/ContentError.h"
#include "pack/Files.h"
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

// Music stays in the background: on average 20 dB below the loudest that a sound may be.
constexpr double kMusicLoudness = 0.08;

void SetLoudness(Samples& tune) {
    double power = 0;
    for (const float sample : tune) {
        power += sample * sample;
    }
    const double loudness = std::sqrt(power / static_cast<double>(tune.size()));
    Amplify(tune, static_cast<float>(std::min(kMusicLoudness / loudness, double{kPeak} / Peak(tune))));
}

std::vector<std::byte> Encode(const Samples& samples, int channels, const char* quality) {
    std::vector<std::int16_t> raw(samples.size());
    std::ranges::transform(samples, raw.begin(), [](float sample) {
        return static_cast<std::int16_t>(std::lround(std::clamp(sample, -1.0F, 1.0F) * 32767));
    });
    const TemporaryFolder folder;
    const auto from = folder / "sound.raw";
    const auto to = folder / "sound.ogg";
    const std::span<const std::byte> bytes = std::as_bytes(std::span(raw));
    WriteFile(from, {&bytes, 1});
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
            return Encode(MakeEffect(ReadYaml(source)), 1, "3");
        }
        Samples tune = PlayTune(source);
        SetLoudness(tune);
        return Encode(tune, 2, "1");
    } catch (const ContentError&) {
        throw;
    } catch (const std::runtime_error& e) {
        throw ContentError(source, 0, e.what());
    }
}

} // namespace pack
