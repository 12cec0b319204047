/*
 * Measures the sounds in a folder of bundles and lays the results out as a text table, one row for
 * each sound. Each is decoded twice in a row: the first pass gives length, peak and loudness, both
 * together show how well the end meets the beginning.
 */
#include "pack/Listen.h"

#include "engine/base/Log.h"
#include "engine/files/BundleFile.h"
#include "engine/sound/ClipStream.h"
#include "pack/Loudness.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <set>

namespace pack {
namespace {

// Appends and never clears, which Describe uses to put the second pass behind the first. The
// stream counts pairs of left and right, hence twice as many floats.
void Read(engine::ClipStream& stream, Samples& samples) {
    std::array<float, 4096> piece;
    while (const std::size_t pairs = stream.Read(piece)) {
        samples.insert(samples.end(), piece.begin(), piece.begin() + static_cast<std::ptrdiff_t>(2 * pairs));
    }
}

// Takes a sound that is played twice. The sharpest bend where they meet, against the sharpest elsewhere: above 1 it
// ticks.
double Seam(const Samples& twice) {
    // Index of the first sample of the second pass. With 2000 samples it is 1000, and i from 996
    // to 1003 counts as the seam: two pairs on either side.
    const std::size_t middle = twice.size() / 2;
    // Starts above zero so that silence gives 0 and not a division by zero.
    float elsewhere = 1e-6F, seam = 0;
    for (std::size_t i = 2; i + 2 < twice.size(); ++i) {
        float& sharpest = i + 4 >= middle && i < middle + 4 ? seam : elsewhere;
        // Neighbours of one channel lie two apart. A straight line such as 0.1, 0.2, 0.3 gives 0;
        // a jump like 0.5, 0.5, 0 gives 0.5.
        sharpest = std::max(sharpest, std::abs(twice[i - 2] - 2 * twice[i] + twice[i + 2]));
    }
    return seam / elsewhere;
}

std::string Describe(const std::string& name, std::span<const std::byte> bytes) {
    engine::ClipStream stream(bytes);
    if (!stream.IsOpen()) {
        return name + " can't be read\n";
    }
    Samples samples;
    Read(stream, samples);
    Samples twice = samples;
    stream.Seek(0);
    Read(stream, twice);
    const Samples weighted = Weighted(samples);
    return fmt::format("{:42}{:8.2f}{:8.1f}{:8.1f}{:8.1f}{:8.1f}{:8.2f}\n", name, stream.Length(),
                       20 * std::log10(Peak(samples)), Loudness(weighted), LoudestMoment(weighted),
                       Loudness(Weighted(OnSmallSpeaker(samples))), Seam(twice));
}

} // namespace

std::string DescribeSounds(const std::filesystem::path& bundles) {
    std::string table = fmt::format("{:42}{:>8}{:>8}{:>8}{:>8}{:>8}{:>8}\n", "", "seconds", "peak", "LUFS", "loudest",
                                    ">250 Hz", "seam");
    // A directory comes in no particular order; the set sorts the paths, so that two tables can be
    // compared.
    std::set<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(bundles)) {
        files.insert(entry.path());
    }
    for (const auto& file : files) {
        std::string error;
        const auto bundle = engine::BundleFile::Open(file, error);
        if (bundle == nullptr) {
            return error + '\n';
        }
        std::vector<std::string> names = bundle->Names("sound");
        std::ranges::sort(names);
        for (const std::string& name : names) {
            table += Describe(name, *bundle->Find("sound", name));
        }
    }
    return table;
}

} // namespace pack
